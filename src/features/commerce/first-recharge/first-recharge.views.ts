import { turn } from '#cells/lively'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst } from '#mvc'
import { tellItem } from '#play'
import { getFighter } from '#play/players'
import { DB, PC } from '#state'
import { FirstPayViewUI, FirstRechargeUI } from './first-recharge.layout'
import { firstTopupRows } from './first-recharge.tables'

const db = DB.ins.firstRechargeDB
/** What a sum recharged in all brings, day by day. */
export class FirstTopUpView extends panel(FirstRechargeUI) {
  static NAME = 'FirstTopUpView'
  static ID = PC.FIRSTCHARG_ID
  override lv = MvcConst.VIEW_LV_1
  private tier = 0
  override init() {
    super.init()
    const { effBox, typeList, goBtn } = this.ui
    turn(effBox)
    goBtn.setClickHandler(() => ModuleMgr.rechargeModule.askChargeView())
    typeList.selectHandler = (index) => {
      this.tier = firstTopupRows()[index]?.id ?? 0
    }
  }
  /** Begins where something waits, else at what comes next. */
  override onOpen() {
    const open = firstTopupRows().filter(({ id }) => db.getDays(id).some(({ state }) => state !== 'done'))
    this.tier = (open.find(({ id }) => db.checkRed(id)) ?? open[0] ?? firstTopupRows()[0])?.id ?? 0
    super.onOpen()
  }
  override draw() {
    const { ui, tier } = this
    const tiers = firstTopupRows()
    const at = tiers.findIndex(({ id }) => id === tier)
    const { hero = 0, value = 0 } = tiers[at] ?? {}
    ui.typeList.dataSource = tiers.map(({ id, name }) => ({ name, red: db.checkRed(id) }))
    ui.typeList.selectedIndex = at
    ui.roleImg.skin = `role/newbig/${getFighter(hero)?.modelId}.png`
    ui.checkBtn.setClickHandler(() => tellItem({ id: hero, num: 1 }))
    ui.tipLb.text = `超值${value}%`
    ui.rechargeTxt.text = `已累充：${(db.info?.chargeRmb ?? 0) / 100}元`
    ui.rewardList.dataSource = db.getDays(tier)
  }
}
/** Gifts that are sold one after the other. */
export class FirstPayView extends panel(FirstPayViewUI)<boolean | undefined> {
  static NAME = 'FirstPayView'
  static ID = PC.FIRST_PAY
  override lv = MvcConst.VIEW_LV_1
  override init() {
    super.init()
    turn(this.ui.effBox)
  }
  override draw() {
    this.ui.list.dataSource = db.getGifts().map(({ name: level, ...gift }) => ({ dress: 'drum-red', level, ...gift }))
  }
}
