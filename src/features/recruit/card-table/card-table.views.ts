import { getSkillNew, heroQuality } from '#cells/cards'
import { iconOf } from '#cells/draw-item'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { getFighter } from '#play/players'
import { DB, getItemNew, gradeOf } from '#state'
import type { Drawn } from './card'
import { CardTableUI } from './card-table.layout'
import { Reveal } from './reveal'
import { Table } from './table'

/** `tenRepeat`: ten that were chosen among several tens. */
export type DrawReply = Reply<'START_RECRUIT'> & { tenRepeat?: boolean }
declare module '#names' {
  interface Views {
    RecruitOneAlert: { id: number; star?: number }
    /** What a draw has brought. `again`: draws once more. */
    RecruitTenAlert: DrawReply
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
const cardsOf = ({ rewards, states }: DrawReply) =>
  rewards.flatMap(({ id, num, type, extra }, i): Drawn[] => {
    if (type === ITEM) {
      const name = getItemNew(id)?.name ?? ''
      return [{ icon: iconOf(id), num, name, camp: 0, tier: Math.min(4, tier(10 * gradeOf(id))), star: 0, isNew: false }]
    }
    const card = heroCard(id, extra)
    const row = getFighter(id)
    if (!card || !row) return []
    const isNew = states[i] !== KNOWN && card.star >= GREAT.star
    const isGreat = isNew && (row.quality ?? 0) > GREAT.quality && (row.show ?? 1) > 0
    return [{ ...card, isNew, isGreat, goes: DB.ins.defaultDeleteStars.includes(row.initialStar) }]
  })

/** The cards of a draw. Each answer gets a window of its own. */
export class RecruitTenAlert extends panel(CardTableUI)<DrawReply> {
  static NAME = 'RecruitTenAlert'
  override layer = MvcConst.TIP_LAYER
  override lv = MvcConst.VIEW_LV_2
  private table?: Table
  /** A further draw opens it anew, without closing it. */
  override onOpen(reply: DrawReply) {
    super.onOpen(reply)
    const { recruitDB, giftPushDB } = DB.ins
    if (giftPushDB) giftPushDB.recruitFlag = false
    const { recruitModule } = ModuleMgr
    const count = reply.rewards.length > 1 ? 10 : 1
    const price = reply.tenRepeat ? undefined : recruitModule.priceNow(reply.recruitId, count)
    const again = price && {
      ...price,
      tap: () =>
        recruitModule.draw(reply.recruitId, count, () => {
          recruitDB.isMoreTime = true
        }),
    }
    this.table?.destroy()
    this.table = new Table(cardsOf(reply), {
      again,
      close: () => this.close(),
      byHand: DB.ins.playerInfo.level <= 1,
      isQuick: recruitDB.isJump || recruitDB.isMoreTime,
    })
    this.ui.host.addChild(this.table)
    recruitDB.isMoreTime = false
  }
  override onClose() {
    super.onClose()
    this.table?.destroy()
    this.table = undefined
    ModuleMgr.popitemModule.delaySendMsg(HELD_BACK)
    ModuleMgr.guideModule?.goNextStep('ZHAOMU_ONE_CLOSE')
  }
}

/** One hero, large: first his shadow, then his colours. */
export class RecruitOneAlert extends panel(CardTableUI)<{ id: number; star?: number }> {
  static NAME = 'RecruitOneAlert'
  override layer = MvcConst.TIP_LAYER
  override lv = MvcConst.VIEW_LV_2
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
