import type { Reply } from '#net/messages'
import { type FighterRow, getFighter } from '#play/players'
import { asItems, DB } from '#state'

export type HeroRecord = Reply<'PARTNER_UPDATE_LIST'>['partnerInfos'][number]

/** The camp of spirits. A spirit's own camp is that of whom he is linked to. */
export const SPIRIT = 7
export const isSpirit = ({ tab }: { tab: { camp: number } }) => tab.camp === SPIRIT
/** Whoever is on loan can't be raised. */
export const LENT = '试用武将，无法操作'
/** The hero as he is now; nothing once he has been spent or has left. */
export const current = ({ vo }: { vo: { pid: number } }) => DB.ins.roleDB.getFighterInfo(vo.pid)
const SMALL_ICON = 4
const ICONS: Record<number, string> = { [SMALL_ICON]: 'campRes_json.campRes_SmallIcon' }

/** One hero as the game holds him: his record, and what the tables say of him. */
export class FighterInfo {
  /** In lineups: 0 free, 1 in another team, 2 in the one that is edited. */
  inArray = 0
  /** On expeditions: what is left of his life, from 0 to 1; -1 elsewhere. */
  discHp = -1
  constructor(public vo: HeroRecord) {}
  get _vo() {
    return this.vo
  }
  // Lists of hundreds read it many times for each: it is put together once.
  private row?: FighterRow
  private source?: object
  get tab() {
    const { tid } = this.vo
    const source = getFighter(tid)
    if (this.row?.id !== tid || this.source !== source) this.row = { ...source, id: tid } as FighterRow
    this.source = source
    return this.row!
  }
  get camp(): number {
    const { camp } = this.tab
    return camp === SPIRIT ? (DB.ins.roleDB?.getFighterInfo(this.vo.linkPid)?.camp ?? SPIRIT) : camp
  }
  get level() {
    return this.vo.level
  }
  get fighterName() {
    return this.tab.name
  }
  get quality() {
    return this.tab.quality ?? 0
  }
  get attr() {
    return this.vo.attributes.flatMap((value, key) => (value ? { key, value } : []))
  }
  attributes2 = () => asItems(this.attr)
  getPower = () => this.vo.fightValue
  getCampRes = (kind: number) => `${ICONS[kind] ?? 'common_json.smallcamp_'}${this.camp}`

  /** What he has of a tier of talents, which is called by its stars; nothing before it is unlocked. */
  getTalentByStar(star: number) {
    return this.vo.mifa?.find(({ key }) => key === star)
  }
  getTalentById(talent: number) {
    return this.vo.mifa?.find(({ value }) => value === talent)
  }
  /** Tiers open from below. */
  getTalentCanUnlock(star: number) {
    const below = Object.keys(this.tab.mifaLib ?? {}).map(Number)
    return below.every((tier) => tier <= 0 || tier >= star || !!this.getTalentByStar(tier))
  }
  updateTalent(data: HeroRecord['mifa']) {
    this.vo.mifa = data
  }
}
