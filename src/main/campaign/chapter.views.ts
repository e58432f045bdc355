import { StringUtils } from '#base'
import { panel } from '#framework/live'
import { getMainInsCha } from '#main/scene/scene.tables'
import { MvcConst } from '#mvc'
import { DB } from '#state'
import { ChapterEndUI } from './chapter.layout'

export class ChapterEndWin extends panel(ChapterEndUI)<number> {
  static NAME = 'ChapterEndWin'
  override layer = MvcConst.TIP_LAYER
  override isAddBG = true
  override currencyDisplayId = -1
  /** What all stages up to the chapter's last one bring. */
  private get prize() {
    const { taskDB } = DB.ins
    const last = taskDB.chapterHashMap.get(this.param)?.insNum
    return taskDB.getStageRewards().find(({ target }) => target === last)
  }
  override init() {
    super.init()
    this.ui.btnGo.setClickHandler(() => {
      const { prize } = this
      if (prize?.state === 'take') prize.tap()
      this.close()
    })
  }
  override draw() {
    const { ui, param: chapter, prize } = this
    const { name = '', des = '' } = getMainInsCha(chapter) ?? {}
    const next = getMainInsCha(chapter + 1)
    ui.landImg.skin = `story/bg/land${chapter}.jpg`
    ui.chapterLb.text = `第${StringUtils.numToChn(chapter)}章 · 终`
    ui.nameLb.text = name
    ui.storyLb.text = des
    ui.rewardList.dataSource = prize?.items ?? []
    ui.nextLb.text = next ? `下一章：${next.name}` : ''
    ui.btnGo.label = prize?.state === 'take' ? '领取赏赐' : '继续征程'
  }
}
