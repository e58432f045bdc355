import { StringUtils, TimeUtils } from '#base'
import { headOf } from '#cells/head-cell'
import { tellNone } from '#cells/places'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { countdown, GlobalFuc } from '#play'
import { DB, tip } from '#state'
import { EscortCarViewUI, EscortDetailViewUI, EscortRobViewUI } from './carts.layout'
import { type Cart, getEscort } from './escort.store'
import { incomeOf } from './rules'

const db = DB.ins.escortDB
const LINEUP = 5
const secondOf = ({ endTime }: Cart) => Math.ceil(endTime / 1000)

/** The player's own carts. */
export class EscortCarView extends panel(EscortCarViewUI) {
  static NAME = 'EscortCarView'
  override layer = MvcConst.TIP_LAYER
  override init() {
    super.init()
    this.ui.btnGet.setClickHandler(() => ModuleMgr.escortModule.sendOneKeyGet())
  }
  override onOpen() {
    super.onOpen()
    ModuleMgr.escortModule.sendMycarList()
  }
  override draw() {
    const { ui } = this
    ui.escortCount.text = `${db.escortMainInfo?.remainTimes ?? 0}次`
    ui.btnGet.disabled = !db.checkMyCarAward()
    tellNone(ui.noneBox, db.myCarList.length ? '' : '未曾派出粮车')
    ui.list.dataSource = db.myCarList.flatMap((cart) => {
      const { quality, incomeBuff: bonus, robberyPlayerIds, cartId } = cart
      const row = getEscort(quality)
      if (!row) return []
      const items = GlobalFuc.showReward2(incomeOf(row, bonus, robberyPlayerIds.length > 0), false)
      const end = secondOf(cart)
      const hasArrived = db.hasArrived(cart)
      return [{ quality, name: row.name, items, end, hasArrived, bonus, take: () => ModuleMgr.escortModule.sendGetAward(cartId) }]
    })
  }
}

/** Those of others. */
export class EscortRobView extends panel(EscortRobViewUI) {
  static NAME = 'EscortRobView'
  override layer = MvcConst.TIP_LAYER
  override init() {
    super.init()
    this.ui.btnGet.setClickHandler(() => ModuleMgr.escortModule.sendRobcarList(true))
  }
  override onOpen() {
    super.onOpen()
    ModuleMgr.escortModule.sendRobcarList()
  }
  private look(cart: Cart) {
    if (db.hasArrived(cart)) return tip('该镖车已经押送完成')
    mvc.open('EscortDetailView', cart)
    this.close()
  }
  override draw() {
    const { ui } = this
    ui.escortCount.text = `${db.escortMainInfo?.remainRobberyTimes ?? 0}次`
    tellNone(ui.noneBox, db.robCarList.length ? '' : '未搜索到可抢夺的粮车')
    ui.list.dataSource = db.robCarList.map((cart) => ({
      quality: cart.quality,
      owner: cart.playerName,
      power: String(cart.fightValue),
      look: () => this.look(cart),
      items: GlobalFuc.showReward2(getEscort(cart.quality)?.reward2 ?? [], false),
    }))
  }
}

/** A cart up close. */
export class EscortDetailView extends panel(EscortDetailViewUI)<Cart> {
  static NAME = 'EscortDetailView'
  override layer = MvcConst.TIP_LAYER
  override init() {
    super.init()
    const { ui } = this
    ui.btnBack.setClickHandler(() => this.close())
    ui.btnAssist.setClickHandler(() => mvc.open('EscortAssistanceChoiceView', this.param.cartId))
    ui.btnRob.setClickHandler(() => {
      if (db.hasArrived(this.param)) return tip('该镖车已经押送完成')
      ModuleMgr.escortModule.sendRob(this.param.cartId)
      this.close()
    })
  }
  override draw() {
    const { ui, param: cart } = this
    const { remainTimes = 0, remainRobberyTimes = 0 } = db.escortMainInfo ?? {}
    const isOwn = cart.playerId === DB.ins.playerInfo.playerId
    const row = getEscort(cart.quality)
    headOf(ui.head).setDateByHead(cart.head, cart.playerId)
    ui.playerName.text = cart.playerName
    ui.fight.text = `战力：${StringUtils.numberToShortString(cart.fightValue)}`
    countdown(ui.time, secondOf(cart), (left) => `剩余${TimeUtils.format1(left)}`, '已完成')
    ui.assistBox.visible = !!cart.assist
    ui.btnBack.visible = isOwn
    ui.btnRob.visible = !isOwn
    ui.txtTimes.text = `剩余次数：${isOwn ? `${remainTimes}/${db.maxEscortTimes}` : `${remainRobberyTimes}/${db.maxRobTimes}`}`
    ui.carName.text = row?.name ?? ''
    ui.carImg.skin = `escort/bg/escortCarImg_${cart.quality}.png`
    ui.rewardList.dataSource = GlobalFuc.showReward2((isOwn ? row?.reward1 : row?.reward2) ?? [], false)
    ui.roleList.dataSource = Array.from({ length: LINEUP }, (_, i) => {
      const [id = 0, star = 0, level = 0] = (cart.teamInfo[i] ?? '').split(',').map(Number)
      return { id, star, level, closed: !id }
    })
  }
}
