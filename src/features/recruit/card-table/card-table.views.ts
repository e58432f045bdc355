import { getSkillNew, heroQuality } from '#cells/cards'
import { ImgUrlUtil } from '#cells/img-url-util'
import { getFighterLingSkillSubId } from '#features/heroes/roster/heroes.tables'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { tellItem } from '#play'
import { getFighter, type SkillStep } from '#play/players'
import { DB, factorNumbers, getItemNew, gradeOf, heaped, type Item } from '#state'
import '#windows/popitem.module'
import type { Drawn } from './card'
import { type Choice, HeroTableUI } from './card-table.layout'
import { Reveal } from './reveal'
import type { Show } from './shows'
import { CardTable } from './table-view'

type Cards = Pick<Reply<'START_RECRUIT'>, 'rewards' | 'states'>
export type DrawReply = Reply<'START_RECRUIT'>
/** Where they come from, or how one draws once more; else there is no further draw. */
interface Won {
  rewards: Cards['rewards']
  states?: number[]
  recruitId?: number
  again?: () => Pick<Choice, 'price' | 'tap'> & { label?: string }
  /** A draw with a place of its own climbs to its best thing. */
  show?: Show
  /** All cards lie open at once. */
  isQuick?: boolean
  /** What came besides. */
  extraRewards?: readonly Item[]
}
export interface Preview extends Cards {
  /** All cards lie open at once. */
  isJump?: boolean
  skipped?: () => void
  /** All cards have been seen. */
  rested?: () => void
  foot: (close: () => void) => { note: string; choices: Choice[] }
}
declare module '#names' {
  interface Views {
    RecruitOneAlert: { id: number; star?: number }
    RecruitTenAlert: Won
    RecruitPreview: Preview
    /** What follows it. */
    CardEffectView: () => void
  }
  interface Notices {
    ZhaoMu_Open_Update: []
    ZhaoMu_Close_Update: []
  }
}
const HERO = 4
const KNOWN = 2
const LOWEST = 3
const HIGHEST = 7
/** Below that grade and star nobody is shown large. */
const GREAT = { quality: 30, star: 4 }
/** News of what was dismissed waits until the cards have been seen. */
const HELD_BACK = 16
/** Factors: aptitudes that cards boast of, and the player's level from which on skills explain themselves. */
const OUTSTANDING = 75001
const EXPLAINED = 67
/** The function that opens steps of kinds above 0. */
const QUENCHED = 940
const tier = (quality: number) => Math.min(HIGHEST, Math.max(LOWEST, Math.floor(quality / 10)))

/** Of the skill that only a spirit has. */
const OWN = -1
const ownSkill = (spirit: number): SkillStep[] => {
  const { skillId: id } = getFighterLingSkillSubId(spirit, 1) ?? {}
  return id ? [{ id, type: OWN, lv: 1, flv: 0 }] : []
}
const skillOf = (fighterId: number, steps: readonly SkillStep[] = []) => {
  const skillId = steps[0]?.id ?? 0
  const skill = getSkillNew(skillId)
  if (!skill) return []
  const tell = () => {
    if (DB.ins.playerInfo.level <= (factorNumbers(EXPLAINED)[0] ?? 0)) return
    const skillData = steps.filter(({ type }) => type <= 0 || DB.ins.isOpenFunc(QUENCHED))
    mvc.open('NewRoleSkillInfoView', { lv: 1, skillId, skillData, fighterId, isSpecial: steps[0]?.type === OWN })
  }
  return [{ icon: skill.icon, name: skill.name, tell }]
}
const heroCard = (id: number, star: number): Drawn | undefined => {
  const row = getFighter(id)
  if (!row) return
  const stars = star > 0 ? star : row.initialStar
  const { talent: value = 0, talentLevel: grade = 0 } = row
  return {
    hero: DB.ins.fighterSkinDB?.getSkinRes(id, 0) ?? row.modelId,
    name: row.name,
    camp: row.camp,
    tier: tier(heroQuality(stars, row.starLib)),
    star: stars,
    isNew: false,
    aptitude: factorNumbers(OUTSTANDING).includes(value) ? { grade, value } : undefined,
    skills: [ownSkill(id), row.skill1, row.skill2, row.skill3, row.skill4].flatMap((steps) => skillOf(id, steps)).slice(0, 3),
  }
}
const thingCard = ({ id, num }: Item): Drawn => {
  const { name = '' } = getItemNew(id) ?? {}
  const tell = () => tellItem({ id, num })
  return { icon: ImgUrlUtil.getMiddleItemById(id), num, name, camp: 0, tier: tier(10 * gradeOf(id)), star: 0, isNew: false, tell }
}
/** Where there are more than this, equal things lie on one card. */
const MOST = 10
/** The best thing comes last, and alone takes its time. */
const climbing = (rewards: readonly Item[]) => {
  const things = rewards.length > MOST ? heaped(rewards) : rewards
  const cards = things.map(thingCard).sort((a, b) => a.tier - b.tier)
  return cards.map((card, i) => ({ ...card, isPlain: i < cards.length - 1 }))
}
/** `dismisses`: unwanted heroes leave at once, as they do when they are recruited. */
const cardsOf = ({ rewards, states }: Cards, dismisses = false) =>
  rewards.flatMap(({ id, num, type, extra }, i): Drawn[] => {
    if (type !== HERO) return [{ ...thingCard({ id, num }), tier: Math.min(4, tier(10 * gradeOf(id))) }] // heroes outshine them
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
  override initialize(reply: Won) {
    super.initialize(reply)
    if (reply.show) this.setUIRes(reply.show.ground) // else it would begin in the dark of the tavern
  }
  override onOpen(reply: Won) {
    const { recruitDB, giftPushDB } = DB.ins
    if (giftPushDB) giftPushDB.recruitFlag = false
    mvc.closeView('RecruitOneAlert') // of a hero who came before his cards did
    super.onOpen(reply)
    const { rewards, states = [], show, isQuick } = reply
    if (show) {
      const heroes = cardsOf({ rewards, states }).sort((a, b) => a.tier - b.tier)
      this.deal(rewards.some(({ type }) => type === HERO) ? heroes : climbing(rewards), { isQuick, show })
    } else this.deal(cardsOf({ rewards, states }, !!reply.recruitId), { isQuick: recruitDB.isJump || recruitDB.isMoreTime })
    recruitDB.isMoreTime = false
    ModuleMgr.guideModule?.goNextStep('AUTO_OPEN')
  }
  override draw() {
    const close = { label: '关 闭', isQuiet: true, guide: '点击武将弹窗关闭', tap: () => this.close() }
    const besides = (this.param.extraRewards ?? []).map(({ id, num }) => `${getItemNew(id)?.name}×${num}`)
    this.ui.noteLb.text = besides.length ? `额外获得 ${besides.join('、')}` : ''
    this.ui.choices.dataSource = [close, ...this.again()]
  }
  protected override rested() {
    if (this.param.rewards.length > 1) ModuleMgr.guideModule?.goNextStep('RECRUIT_ONE')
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
    for (const step of ['ZHAOMU_ONE_CLOSE', 'CLICK_EMPTY_CLOSE']) ModuleMgr.guideModule?.goNextStep(step)
  }
}

/** Heroes who aren't the player's yet: he may take them or try again. */
export class RecruitPreviewView extends CardTable<Preview> {
  static NAME = 'RecruitPreview'
  override onOpen(preview: Preview) {
    super.onOpen(preview)
    this.deal(cardsOf(preview), { isQuick: preview.isJump, skipped: preview.skipped })
  }
  override draw() {
    const { note, choices } = this.param.foot(() => this.close())
    this.ui.noteLb.text = note
    this.ui.choices.dataSource = choices
  }
  protected override rested() {
    this.param.rested?.()
  }
}

/** The opening of a draw alone: whoever asked for it goes on from there. */
export class CardEffectView extends CardTable<() => void> {
  static NAME = 'CardEffectView'
  override onOpen(end: () => void) {
    super.onOpen(end)
    this.deal([], {})
  }
  protected override rested() {
    this.close()
    this.param()
  }
}

/** One hero, large: first his shadow, then his colours. */
export class RecruitOneAlert extends panel(HeroTableUI)<{ id: number; star?: number }> {
  static NAME = 'RecruitOneAlert'
  override layer = MvcConst.TIP_LAYER
  private reveal?: Reveal
  constructor() {
    super()
    this.setUIRes('draw_json') // else what lies below would show through until his silk is in
  }
  override onOpen(param: { id: number; star?: number }) {
    super.onOpen(param)
    if (this.reveal) return // of several who join at once one is shown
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
