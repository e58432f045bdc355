import type { Step } from '#cells/sale.layout'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst } from '#mvc'
import { inOrder, offer, yuanOf } from '#play'
import { DB, PC, rowsOf } from '#state'
import { drawTimeLeft } from '#windows/prize-win'
import { AmassDayViewUI } from './amass-days.layout'

const DRESSES = ['drum-green', 'drum-blue', 'drum-plum', 'drum-red', 'drum-gold']
/** The packs at one price: today's first, then those of later days, then what was bought. */
const packsOf = (type: number): Step[] => {
  const { dailyDB } = DB.ins
  const { id = 0, needDay: bought = 0, todayBuy = 0 } = dailyDB.amassInfo.get(type) ?? {}
  const dress = DRESSES[dailyDB.amassType.indexOf(type)] ?? DRESSES[0]!
  const packs = rowsOf(dailyDB.getAmassConfig(id)?.needDay).map(({ id: day, Reward: items, title, charge: price }) => {
    const label = `¥ ${yuanOf(price)}`
    const isToday = day === bought + 1 && !todayBuy
    const row = offer({
      items,
      price,
      left: day > bought ? 1 : 0,
      refuse: isToday ? undefined : '请主公明日再来!',
      labels: { open: label, shut: label, done: '已购买' },
      tips: { done: '已购买' },
    })
    return { ...row, dress, level: title, reached: day <= bought || isToday }
  })
  return inOrder(packs)
}

export class AmassDayView extends panel(AmassDayViewUI) {
  static NAME = 'AmassDayView'
  static ID = PC.AMASSDAY
  override layer = MvcConst.TIP_LAYER
  private type = 0
  override init() {
    super.init()
    this.ui.posterLb.text = '连购豪礼'
    this.ui.noteLb.text = '每日限购一份\n越到后面越丰厚'
    this.ui.btnList.selectHandler = (index) => {
      const type = DB.ins.dailyDB.amassType[index]
      if (!type || type === this.type) return
      this.type = type
      ModuleMgr.dailyModule.getAmassDayInfo(type)
    }
  }
  override onOpen() {
    if (!DB.ins.showActivity()) return this.close()
    const { amassType, amassInfo } = DB.ins.dailyDB
    this.type = amassType.find((type) => amassInfo.get(type)?.todayBuy === 0) ?? amassType[0] ?? 0
    super.onOpen()
    ModuleMgr.dailyModule.askAmassDays()
  }
  override draw() {
    const { ui, type } = this
    const { amassType, amassInfo, amassDay, getAmassConfig } = DB.ins.dailyDB
    const { id, needDay = 0, nextOpenTime = 0 } = amassInfo.get(type) ?? {}
    if (id && !getAmassConfig(id)) return this.close()
    ui.btnList.dataSource = amassType.map((one) => ({ name: `¥${one}` }))
    ui.btnList.selectedIndex = amassType.indexOf(type)
    ui.tipTxt.text = `${type}元购买天数：${needDay}/${amassDay}`
    drawTimeLeft(ui.timeTxt, nextOpenTime)
    ui.list.dataSource = packsOf(type)
  }
}
