import { panel } from '#framework/live'
import { ModuleMgr, MvcConst } from '#mvc'
import { DB, tip } from '#state'
import { prizeWin } from '#windows/prize-win'
import { XiaoBingSelectFighterViewUI, XiaoBingXunLianItem } from './training.layout'

const db = DB.ins.levelPackageDB

/** Whom the soldier shall become. */
export class XiaoBingSelectView extends panel(XiaoBingSelectFighterViewUI) {
  static NAME = 'XiaoBingSelectView'
  override layer = MvcConst.TIP_LAYER
  private chosen = 0
  override init() {
    super.init()
    this.ui.sureBtn.setClickHandler(() => this.confirm())
  }
  override onOpen() {
    this.chosen = db.xiaoBingInfo?.selectFighterId ?? 0
    super.onOpen()
  }
  override draw() {
    this.ui.list.dataSource = db.getHeroes().map(({ tid, need, isFar }) => ({
      tid,
      isFar,
      isChosen: tid === this.chosen,
      tap: () => {
        if (isFar) return tip(`需要${need}资质才能选择`)
        this.chosen = tid
      },
    }))
  }
  private confirm() {
    const hero = db.getHeroes().find(({ tid }) => tid === this.chosen)
    if (!hero) return tip('请先选择武将')
    ModuleMgr.levelPackageModule.xiaoBingSelect(hero.id, () => this.close())
  }
}

const note = () => '以下训练每天\n只能购买其中一种'
export class XiaoBingXunLianView extends prizeWin(XiaoBingXunLianItem, { title: '训练', h: 494, note, lines: () => db.getTrainings() }) {
  static NAME = 'XiaoBingXunLianView'
  override layer = MvcConst.TIP_LAYER
}
export class XiaoBingGiftView extends prizeWin(XiaoBingXunLianItem, {
  title: '资质礼包',
  h: 400,
  end: () => db.xbEndTime,
  lines: () => db.getGifts(),
}) {
  static NAME = 'XiaoBingGiftView'
  override layer = MvcConst.TIP_LAYER
}
