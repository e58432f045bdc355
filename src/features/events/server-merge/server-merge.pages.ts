import { float } from '#cells/feast'
import { drawTask } from '#cells/goals'
import { ImgUrlUtil } from '#cells/img-url-util'
import { page } from '#framework/live'
import type { Component, Image } from '#kit'
import { mvc } from '#mvc'
import { setButton, tellItem } from '#play'
import { DB, type Item } from '#state'
import { BuyWin } from '#windows/buy-win'
import { drawTimeLeft } from '#windows/prize-win'
import {
  MergeServerIndulgenceViewUI,
  MergeServerRewardViewUI,
  MergeServerShopViewUI,
  MergeServerSigninViewUI,
  MergeServerTargetViewUI,
  MergeServerTaskViewUI,
} from './server-merge.layout'
import { DAILY, OFFERS } from './server-merge.store'

const db = DB.ins.mergeServerDB
const RULES = 222_001
type Head = Component & Pick<InstanceType<typeof MergeServerTaskViewUI>, 'timeLb' | 'tipsBtn'>
/** What all pages have in common. */
const mergePage = <UI extends Head>(layout: new () => UI) =>
  class extends page(layout) {
    override init() {
      super.init()
      this.ui.tipsBtn.setClickHandler(() => mvc.open('TipsShow', RULES))
    }
    override draw() {
      drawTimeLeft(this.ui.timeLb, db.info?.endTime)
    }
  }
/** The best prize stands on the stage. */
const drawGrand = ({ grandImg }: { grandImg: Image }, item?: Item) => {
  grandImg.skin = ImgUrlUtil.getMiddleItemById(item?.id)
  grandImg.setClickHandler(() => item && tellItem(item))
}

export class MergeServerRewardView extends mergePage(MergeServerRewardViewUI) {
  override init() {
    super.init()
    float(this.ui.grandImg)
  }
  override draw() {
    super.draw()
    const reward = db.getReward()
    drawGrand(this.ui, reward.items[0])
    this.ui.list.dataSource = reward.items
    setButton(this.ui.okBtn, reward)
  }
}
export class MergeServerSigninView extends mergePage(MergeServerSigninViewUI) {
  private type = DAILY
  override init() {
    super.init()
    this.ui.tabBtn.dataSource = [DAILY, OFFERS]
    this.ui.tabBtn.selectHandler = (type: number) => {
      this.type = type
    }
  }
  override draw() {
    super.draw()
    this.ui.tabBtn.selectedIndex = this.type
    this.ui.list.dataSource = db.getMergeServerLList(this.type)
  }
}
export class MergeServerIndulgenceView extends mergePage(MergeServerIndulgenceViewUI) {
  override draw() {
    super.draw()
    this.ui.list.dataSource = db.getMergeServerGList()
  }
}
export class MergeServerTargetView extends mergePage(MergeServerTargetViewUI) {
  override init() {
    super.init()
    float(this.ui.grandImg)
    this.ui.targetBtn.setClickHandler(() => mvc.open('MergeServerTargetPreView'))
  }
  override draw() {
    super.draw()
    const { ui } = this
    const { des = '', show = [] } = db.getMergeServerT() ?? {}
    const target = db.getRecentlyTarget()
    if (target) drawTask(ui, target)
    drawGrand(ui, target?.items[0])
    ui.grandLb.text = target?.state === 'done' ? '目标已全部达成' : '下一档大奖'
    ui.redImg.visible = db.checktTargetRed()
    ui.desLabel.text = des
    ui.list.dataSource = show
  }
}
export class MergeServerTaskView extends mergePage(MergeServerTaskViewUI) {
  override draw() {
    super.draw()
    this.ui.list.dataSource = db.getMergeServerMList()
  }
}
/** How many of a good? */
export class MergeServerShopWin extends BuyWin {
  static override NAME = 'MergeServerShopWin'
}
export class MergeServerShopView extends mergePage(MergeServerShopViewUI) {
  override draw() {
    super.draw()
    this.ui.list.dataSource = db.getMergeServerSList()
  }
}
