import { StringUtils } from '#base'
import { headOf } from '#cells/head-cell'
import { tellNone } from '#cells/places'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { GlobalFuc } from '#play'
import { DB, factorText, tip } from '#state'
import { EscortAlertViewUI, EscortAssistanceChoiceViewUI, EscortAssistanceViewUI } from './carts.layout'
import { getEscort } from './escort.store'
import { FACTOR } from './rules'

const db = DB.ins.escortDB
const module = ModuleMgr.escortModule
const short = StringUtils.numberToShortString
const CELLS = 9
const MOST_STRONGER = 30

const invite = ({ playerId, assistCount, score }: NonNullable<typeof db.helpers>[number]) => {
  const { fightValue } = DB.ins.playerInfo
  const limit = Number(factorText(FACTOR.stronger)) || MOST_STRONGER
  if (assistCount <= 0) tip('助战次数已用完')
  else if (Math.ceil((100 * (score - fightValue)) / fightValue) > limit) tip(`不能高于玩家战力的${limit}%`)
  else module.sendInviteAssist(playerId)
}
/** Comrades who are here, and could guard the next cart. */
export class EscortAssistanceView extends panel(EscortAssistanceViewUI) {
  static NAME = 'EscortAssistanceView'
  override layer = MvcConst.TIP_LAYER
  override onOpen() {
    super.onOpen()
    module.sendHelpers()
  }
  override draw() {
    const { ui } = this
    const reward = getEscort(db.escortMainInfo?.nowQuality ?? 1)?.reward3 ?? []
    const { helpers } = db
    tellNone(ui.noneBox, helpers && !helpers.length ? '当前暂无在线军团成员' : '')
    ui.list.dataSource = (helpers ?? []).map((one) => ({
      name: one.playerName,
      head: one.head,
      playerId: one.playerId,
      power: short(one.score),
      times: one.assistCount,
      heroes: one.fighter,
      items: GlobalFuc.showReward2(reward, false),
      invite: () => !one.assistTime && invite(one),
      state: one.assistTime > 0 ? 'asked' : one.assistTime < 0 ? 'accepted' : 'free',
    }))
  }
}

/** A comrade asks for help. */
export class EscortAlertView extends panel(EscortAlertViewUI)<{
  member: { playerId: number; playerName: string; head: string }
  data: { quality: number }
}> {
  static NAME = 'EscortAlertView'
  override layer = MvcConst.TIP_LAYER
  override isBare = true
  override init() {
    super.init()
    const { ui } = this
    const answer = (agrees: boolean) => () => {
      this.close()
      module.sendReplyAssist(this.param.member.playerId, agrees)
    }
    ui.btn1.setClickHandler(answer(false))
    ui.btn2.setClickHandler(answer(true))
    ui.checkBox.setClickHandler(() => {
      module.noTips = ui.checkBox.selected
    })
  }
  override onOpen(param: typeof this.param) {
    super.onOpen(param)
    this.ui.checkBox.selected = module.noTips
  }
  override draw() {
    const { ui } = this
    const { member, data } = this.param
    headOf(ui.head).setDateByHead(member.head, member.playerId)
    ui.playerName.text = member.playerName
    ui.desc.text = `的<font size=26 color='#b36628'>${getEscort(data.quality)?.name ?? '黄金镖车'}</font>请求您的协助`
  }
}

/** Who guards a cart, and where his heroes stand. */
export class EscortAssistanceChoiceView extends panel(EscortAssistanceChoiceViewUI)<number> {
  static NAME = 'EscortAssistanceChoiceView'
  private guard?: Reply<'ESCORT_GET_ASSIST_INFO'>
  override layer = MvcConst.TIP_LAYER
  override init() {
    super.init()
    this.ui.btnOk.setClickHandler(() => this.close())
  }
  override onOpen(cart: number) {
    this.guard = undefined
    super.onOpen(cart)
    mvc.on('ESCORT_CAR_ASSISTANCE_INFO', this.know, this)
    module.sendCarAssistanceInfo(cart)
  }
  private know(guard: Reply<'ESCORT_GET_ASSIST_INFO'>) {
    this.guard = guard
  }
  override draw() {
    const { ui, guard } = this
    ui.list.dataSource = Array.from({ length: CELLS }, (_, i) => guard?.fighter[guard.fighterPos.indexOf(i + 1)] ?? { id: 0 })
    ui.whoBox.visible = !!guard
    if (!guard) return
    ui.playerName.text = guard.playerName
    ui.fight.text = `战力：${short(guard.score)}`
    headOf(ui.head).setDateByHead(guard.head, guard.playerId)
    headOf(ui.head).setCanTouch(false)
  }
}
