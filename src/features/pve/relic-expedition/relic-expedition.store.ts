import { PASS } from '#features/commerce/battle-pass/kinds'
import { withHp } from '#features/pve/land/wounds'
import type { Reply } from '#net/messages'
import { DB, defineTable, factorNumbers, type Item, rowsOf } from '#state'
import { BOX, GUESTS, POWERS } from './rules'

export const { getVestige, getVestigeTier, vestigeRows } = defineTable<{
  id: number
  name: string
  tier: Record<number, { id: number; para: number; hero: string; power: number; rewards: Item[] }>
}>()('vestige', 'tier')
/** What traders have, and for how much. */
const { getVestigeSell } = defineTable<{ sell: Item[]; cost: Item[] }>()('vestigeSell')
type Lent = Reply<'VESTIGE_HIRE_PARTNER_INFO'>['hirePartnerInfo'][number]

/** A road through the desert to an old capital: passes to force with the same heroes, chests, and traders. */
export class RelicDB {
  relicInfo?: Reply<'VESTIGE_INFO'>
  /** The halt whose trader is asked. */
  selStage = 0
  hireNum = 0
  readonly assistTimes = GUESTS
  supportPids: readonly number[] = []
  hpList: Reply<'VESTIGE_MONSTER_HP_INFO'>['info'] = []
  /** Who holds the pass that is fought for. */
  enemy = ''
  /** The player wants no more of the fights than their results. */
  isJump = false

  get way() {
    return getVestige(this.relicInfo?.difficulty ?? 0)
  }
  get tiers() {
    return rowsOf(this.way?.tier)
  }
  /** The next halt; one more than there are once the road is gone. */
  get nextStage() {
    return this.relicInfo?.thisTierId ?? 1
  }
  isOver = () => this.nextStage > this.tiers.length
  isUnderWay = () => !!this.relicInfo?.difficulty && !this.isOver()
  tierAt = (tier: number) => getVestigeTier(this.relicInfo?.difficulty ?? 0, tier)
  isBox = (tier: number) => this.tierAt(tier)?.para === BOX
  getNeed = (difficulty: number) => factorNumbers(POWERS)[2 * difficulty - 1] ?? 0
  getBoxTabById = getVestigeSell
  hasTrader = (tier: number) => !!this.relicInfo?.lastTier.includes(String(tier))

  private lent({ tableId: tid, level, star: stars, fightValue }: Lent) {
    return DB.ins.roleDB.lend({ tid, level, stars, fightValue })
  }
  /** Who can fight here, with what is left of each. */
  getFighters() {
    const { partnerHpInfo = [], currentHirePartnerInfo = [] } = this.relicInfo ?? {}
    const hp = new Map(partnerHpInfo.map((text) => text.split('_').map(Number) as [pid: number, percent: number]))
    return withHp([...currentHirePartnerInfo.map((one) => this.lent(one)), ...DB.ins.newRoleDB.getSortCards(true)], hp)
  }
  checkPassRed = () => !!DB.ins.battlePassDB?.checkBattlePassRed(PASS.relic)
  checkRed = () => !!this.relicInfo && (!this.relicInfo.difficulty || this.checkPassRed())
}
DB.ins.relicDB = new RelicDB()
