import { StringUtils, TimeUtils } from '#base'
import { drawRate } from '#cells/goals'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { countdown, pay } from '#play'
import { DB, GD, getItemNew, PC, tip } from '#state'
import { TimesWin } from '#windows/steps-win'
import { TreasureBowl } from './bowl'
import { PLAIN } from './rules'
import { JuBaoPengViewUI } from './treasure-bowl.layout'
import { getTreasureBowl, getTreasureBowlSubId } from './treasure-bowl.tables'

const HELP = 322_001
const DAY = 86_400
/** In its last days it gives back what was put in. */
const LAST = 2
const info = () => DB.ins.rechargeDB.trueasureBowInfo
const itemOf = () => getTreasureBowl(info()?.roundId ?? 0)?.costItem || GD.Value_CCY
const nameOf = () => getItemNew(itemOf())?.name ?? ''
const room = () => (info()?.maxDeposit ?? 0) - (info()?.currentDeposit ?? 0)

export class JuBaoPengView extends panel(JuBaoPengViewUI) {
  static NAME = 'JuBaoPengView'
  static ID = PC.JUBAOPENG
  override layer = MvcConst.MAIN_TOP_LAYER
  override isClickBlank = true
  private bowl?: TreasureBowl
  override init() {
    super.init()
    this.ui.tipsBtn.setClickHandler(() => mvc.open('TipsShow', HELP))
    this.ui.saveBtn.setClickHandler(() => this.onSave())
  }
  override onOpen() {
    super.onOpen()
    this.bowl ??= new TreasureBowl(this.ui.stage)
    this.bowl.share = this.share
    mvc.on('TREASUREBOW_INFO', this.move, this)
    ModuleMgr.rechargeModule.treasureBowInfo()
  }
  private get share() {
    const { currentDeposit = 0, maxDeposit = 0 } = info() ?? {}
    return maxDeposit ? currentDeposit / maxDeposit : 0
  }
  private move() {
    const { bowl, share } = this
    if (!bowl || bowl.share === share) return
    if (share > bowl.share) bowl.fill(share)
    else bowl.pour(share)
  }
  private get isGiving() {
    const { remainDay = 0, interest = 0 } = info() ?? {}
    return remainDay <= LAST || interest > 0
  }
  private onSave() {
    const { interest = 0, currentDeposit = 0 } = info() ?? {}
    if (this.isGiving) {
      if (interest + currentDeposit > 0) ModuleMgr.rechargeModule.treasureBowDeposit()
      else tip(`没有剩余${nameOf()}可以领取`)
    } else if (room() <= 0) tip('当前存储已达上限')
    else pay([{ id: itemOf(), num: 1 }], () => mvc.open('JuBaoPengSaveView'))
  }
  override draw() {
    const { ui } = this
    const bowl = info()
    if (!bowl?.roundId) return
    const { currentDeposit, maxDeposit, interestRate, interest, remainDay, roundId, taskLists } = bowl
    const waiting = interest ? `，待领利息${interest}` : ''
    ui.probabilityLb.text = `每日0点，可领取${interestRate / 100}%利息`
    ui.txtDesc1.text = `已累计存储${nameOf()}${currentDeposit}/${maxDeposit}${waiting}`
    drawRate({ rateImg: ui.imgBar, rateLb: ui.txtDesc2 }, currentDeposit, maxDeposit)
    ui.itemBox.dataSource = taskLists.flatMap(({ id, progress }) => {
      const task = getTreasureBowlSubId(roundId, id)
      if (!task || (task.taskType !== PLAIN && !DB.ins.showActivity())) return [] // the others count what is recharged
      const [value, target] = task.taskType === PLAIN ? [progress, task.param] : [progress / 100, task.num / 100]
      return [`${task.desc}${StringUtils.getColorHtmlString2(`(${value}/${target})`, target > value ? '#ff8e85' : '#6dc9a4')}`]
    })
    ui.saveBtn.label = `${this.isGiving ? '取出' : '存入'}${nameOf()}`
    ui.saveBtn.showPoint = interest > 0
    const midnight = DB.ins.serverTimeDB.getZeroTime() / 1000 + 1
    const returns = midnight + Math.max(0, remainDay - LAST) * DAY
    countdown(ui.lb2, returns, (left) => {
      const time = TimeUtils.diffTimeFormat('dd天hh时mm分', left)
      return remainDay > 1 ? `还有${time}后返还所有的本金` : `${time}活动结束`
    })
  }
}

/** How much shall go into the bowl? */
export class JuBaoPengSaveView extends TimesWin<undefined> {
  static NAME = 'JuBaoPengSaveView'
  override onOpen() {
    super.onOpen(undefined)
    this.ui.titleLabel.text = `存入${nameOf()}`
    this.ui.autoLb.text = getItemNew(itemOf())?.des ?? ''
  }
  override costOf(num: number) {
    return [{ id: itemOf(), num }]
  }
  override range() {
    const most = Math.max(1, Math.min(room(), DB.ins.bagDB.getItemNumById(itemOf())))
    return { most, payable: most }
  }
  override go(num: number) {
    ModuleMgr.rechargeModule.treasureBowDraw(num)
    this.close()
  }
}
