import { CallBack } from '#base'
import { drawItem } from '#cells/draw-item'
import { drawPrice } from '#features/recruit/card-table/draw-bar'
import { panel } from '#framework/live'
import { ModuleMgr, mvc } from '#mvc'
import { pay } from '#play'
import { DB, tip } from '#state'
import { SubjectActBoxPreViewUI, SubjectActBoxViewUI } from './chance.layout'
import { feastPage } from './feast-page'
import { recordWin } from './records'
import { CHOSEN } from './themed-activity.store'

const db = DB.ins.subjectActDB
const module = ModuleMgr.subjectActModule

/** A stall full of presents. One of them holds what the player has chosen. */
export class SubjectActBoxView extends feastPage(SubjectActBoxViewUI, 2, (type) => [`shelves${type}`]) {
  static NAME = 'SubjectActBoxView'
  override init() {
    super.init()
    this.ui.selectBox.setClickHandler(() => this.choose())
    this.ui.btnPreview.setClickHandler(() => mvc.open('SubjectActBoxPreView'))
    this.ui.btnRecord.setClickHandler(() => mvc.open('SubjectActBoxRecordView'))
  }
  protected override deck() {
    super.deck()
    this.ui.imgShelves.skin = `subjectAct_json.shelves${this.type}`
  }
  private choose() {
    const { select } = db.boxes
    if (db.checkGetedSelectReward()) return tip('自选大奖已开出')
    mvc.open('ItemSelectedView', {
      list: select,
      useSelParm: true,
      titleName: '自选大奖',
      selectIndex: 1 + select.findIndex((one) => one.select === db.info?.boxSelectId),
      callBack: new CallBack((index: number) => module.requestBoxSelect(select[index]!.select), this),
    })
  }
  private unwrap(place: number) {
    pay(db.boxes.cost, () => {
      if (db.chosen) module.requestBoxOpen(1, place)
      else tip('请选择自选奖励')
    })
  }
  override draw() {
    super.draw()
    const { ui } = this
    const { chosen } = db
    const boxes = db.getBoxes()
    const isOver = boxes.every(({ isOpen }) => isOpen)
    ui.selectItem.visible = !!chosen
    ui.selectAdd.visible = !chosen
    drawItem(ui.selectItem, chosen)
    ui.tipLb.text = db.checkGetedSelectReward() ? '已经开出，恭喜主公' : chosen ? '藏在其中一个宝箱里' : '点击选择一件大奖'
    ui.list.dataSource = boxes.map((box) => ({ ...box, tap: () => void (box.isOpen || this.unwrap(box.place)) }))
    ui.costLb.text = isOver ? '宝箱已全部开启' : '开启一次消耗'
    ui.iconCost.visible = ui.costNum.visible = !isOver
    drawPrice(ui.iconCost, ui.costNum, db.boxes.cost[0])
  }
}

export class SubjectActBoxPreView extends panel(SubjectActBoxPreViewUI) {
  static NAME = 'SubjectActBoxPreView'
  override isBare = true
  override isClickBlank = true
  override draw() {
    const { select, subId } = db.boxes
    this.ui.selectList.dataSource = select.map(({ id, num }) => ({ id, num }))
    this.ui.list.dataSource = Object.values(subId).flatMap(({ type, reward }) => (type === CHOSEN ? [] : reward.slice(0, 1)))
  }
}
export class SubjectActBoxRecordView extends recordWin(db.getBoxRecords) {
  static NAME = 'SubjectActBoxRecordView'
}
