import { showFigure } from '#battle/scene/panel-figure'
import { drawRate } from '#cells/goals'
import { page } from '#framework/live'
import { mvc } from '#mvc'
import { getFighter } from '#play/players'
import { DB, GD, tip } from '#state'
import { drawTimeLeft } from '#windows/prize-win'
import { XiaoBingMainPageUI } from './training.layout'

const db = DB.ins.levelPackageDB
const SOLDIER = 'shu_spearman'

/** A soldier, how far his training has come, and the hero whom he shall become. */
export class XiaoBingMainPage extends page(XiaoBingMainPageUI) {
  override init() {
    super.init()
    const { selectBtn, addBtn, trainBtn, giftBtn } = this.ui
    const select = () => (db.xiaoBingInfo?.isGetFighter ? tip('武将已入营') : mvc.open('XiaoBingSelectView'))
    selectBtn.setClickHandler(select)
    addBtn.setClickHandler(select)
    trainBtn.setClickHandler(() => mvc.open('XiaoBingXunLianView'))
    giftBtn.setClickHandler(() => mvc.open('XiaoBingGiftView'))
  }
  override onTabOpen() {
    if (db.isLastDay) db.xbOnceRed = false
    super.onTabOpen()
  }
  override draw() {
    const { ui } = this
    const { curIndex = 0, selectFighterId: hero = 0, isGetFighter, isXunLian } = db.xiaoBingInfo ?? {}
    const row = getFighter(hero)
    drawTimeLeft(ui.timeLb, db.xbEndTime)
    showFigure(ui.soldierBox, SOLDIER, { dir: GD.ES, size: 3.3 })
    showFigure(ui.heroBox, row?.modelId, { dir: GD.SW, size: 3.3 })
    ui.addBtn.visible = !row
    ui.heroLb.text = row?.name ?? '待选择'
    drawRate(ui, curIndex, db.xbZiZhiMax)
    ui.noteLb.text = isGetFighter ? '武将已入营' : db.isLastDay ? '今日选定武将，即刻入营' : '活动最后一天，选定的武将可入营效力'
    ui.selectBtn.gray = !!isGetFighter
    ui.trainBtn.showPoint = !isXunLian && !isGetFighter
  }
}
