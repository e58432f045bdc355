import { getSkillNew, heroQuality } from '#cells/cards'
import { iconOf } from '#cells/draw-item'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { tellItem } from '#play'
import { getFighter } from '#play/players'
import { DB, getItemNew, gradeOf } from '#state'
import type { Drawn } from './card'
import { type Choice, HeroTableUI } from './card-table.layout'
import { Reveal } from './reveal'
import { CardTable } from './table-view'

type Cards = Pick<Reply<'START_RECRUIT'>, 'rewards' | 'states'>
export type DrawReply = Reply<'START_RECRUIT'>
/** Where they come from, or how one draws once more; else there is no further draw. */
interface Won extends Cards {
  recruitId?: number
  again?: () => Pick<Choice, 'price' | 'tap'>
}
export interface Preview extends Cards {
  /** All cards lie open at once. */
  isJump?: boolean
  skipped?: () => void
  foot: (close: () => void) => { note: string; choices: Choice[] }
}
declare module '#names' {
  interface Views {
    RecruitOneAlert: { id: number; star?: number }
    RecruitTenAlert: Won
    RecruitPreview: Preview
  }
  interface Notices {
    ZhaoMu_Open_Update: []
    ZhaoMu_Close_Update: []
  }
}
const ITEM = 2
const KNOWN = 2
const [LOWEST, HIGHEST] = [3, 7]
/** Below that grade and star nobody is shown large. */
const GREAT = { quality: 30, star: 4 }
/** News of what was dismissed waits until the cards have been seen. */
const HELD_BACK = 16
const tier = (quality: number) => Math.min(HIGHEST, Math.max(LOWEST, Math.floor(quality / 10)))

const heroCard = (id: number, star: number): Drawn | undefined => {
  const row = getFighter(id)
  if (!row) return
  const stars = star > 0 ? star : row.initialStar
  const first = [row.skill1, row.skill2, row.skill3, row.skill4].flatMap((steps) => steps?.[0]?.id ?? [])
  return {
    hero: DB.ins.fighterSkinDB?.getSkinRes(id, 0) ?? row.modelId,
    name: row.name,
    camp: row.camp,
    tier: tier(heroQuality(stars, row.starLib)),
    star: stars,
    isNew: false,
    skills: first.flatMap((skill) => getSkillNew(skill) ?? []).slice(0, 3),
  }
}
/** `dismisses`: unwanted heroes leave at once, as they do when they are recruited. */
const cardsOf = ({ rewards, states }: Cards, dismisses = false) =>
  rewards.flatMap(({ id, num, type, extra }, i): Drawn[] => {
    if (type === ITEM) {
      const { name = '' } = getItemNew(id) ?? {}
      const tell = () => tellItem({ id, num })
      return [{ icon: iconOf(id), num, name, camp: 0, tier: Math.min(4, tier(10 * gradeOf(id))), star: 0, isNew: false, tell }]
    }
    const card = heroCard(id, extra)
    const row = getFighter(id)
    if (!card || !row) return []
    const isNew = states[i] !== KNOWN && card.star >= GREAT.star
    const isGreat = isNew && (row.quality ?? 0) > GREAT.quality && (row.show ?? 1) > 0
    const about = { tid: id, layer: MvcConst.TOP_LAYER } // over the cards
    const tell = () => mvc.open('RoleDetailView2', about)
    return [{ ...card, tell, isNew, isGreat, goes: dismisses && DB.ins.defaultDeleteStars.includes(row.initialStar) }]
  })

/** The cards of a draw. */
export class RecruitTenAlert extends CardTable<Won> {
  static NAME = 'RecruitTenAlert'
  override onOpen(reply: Won) {
    const { recruitDB, giftPushDB } = DB.ins
    if (giftPushDB) giftPushDB.recruitFlag = false
    mvc.closeView('RecruitOneAlert') // of a hero who came before his cards did
    super.onOpen(reply)
    this.deal(cardsOf(reply, !!reply.recruitId), recruitDB.isJump || recruitDB.isMoreTime)
    recruitDB.isMoreTime = false
  }
  override draw() {
    const close = { label: '关 闭', isQuiet: true, guide: '点击武将弹窗关闭', tap: () => this.close() }
    this.ui.choices.dataSource = [close, ...this.again()]
  }
  private again(): Choice[] {
    const { recruitId = 0, rewards, again } = this.param
    const { recruitModule } = ModuleMgr
    const count = rewards.length > 1 ? 10 : 1
    const label = count > 1 ? '再抽十次' : '再抽一次'
    if (again) return [{ label, ...again() }]
    const price = recruitModule.priceNow(recruitId, count)
    const next = () => {
      DB.ins.recruitDB.isMoreTime = true
    }
    return price ? [{ label, price, tap: () => recruitModule.draw(recruitId, count, next) }] : []
  }
  override onClose() {
    super.onClose()
    ModuleMgr.popitemModule.delaySendMsg(HELD_BACK)
    ModuleMgr.guideModule?.goNextStep('ZHAOMU_ONE_CLOSE')
  }
}

/** Heroes who aren't the player's yet: he may take them or try again. */
export class RecruitPreviewView extends CardTable<Preview> {
  static NAME = 'RecruitPreview'
  override onOpen(preview: Preview) {
    super.onOpen(preview)
    this.deal(cardsOf(preview), !!preview.isJump, preview.skipped)
  }
  override draw() {
    const { note, choices } = this.param.foot(() => this.close())
    this.ui.noteLb.text = note
    this.ui.choices.dataSource = choices
  }
}

/** One hero, large: first his shadow, then his colours. */
export class RecruitOneAlert extends panel(HeroTableUI)<{ id: number; star?: number }> {
  static NAME = 'RecruitOneAlert'
  override layer = MvcConst.TIP_LAYER
  private reveal?: Reveal
  override onOpen(param: { id: number; star?: number }) {
    super.onOpen(param)
    this.reveal?.close()
    const card = heroCard(param.id, param.star ?? 0)
    if (!card) return this.close()
    this.reveal = new Reveal(card, () => {
      this.reveal = undefined
      this.close()
    })
    this.ui.host.addChild(this.reveal)
    mvc.send('ZhaoMu_Open_Update')
  }
  override onClose() {
    super.onClose()
    this.reveal?.close()
    mvc.send('ZhaoMu_Close_Update')
  }
}
