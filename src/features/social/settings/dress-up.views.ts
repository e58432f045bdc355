import { TimeUtils } from '#base'
import { showFigure } from '#battle/scene/panel-figure'
import { CommonTitleItem, headOf } from '#cells/head-cell'
import { ImgUrlUtil } from '#cells/img-url-util'
import { DRESS, FASHION } from '#features/heroes/lord/kinds'
import { FOOT } from '#framework/layout/frames'
import { page } from '#framework/live'
import { mvc } from '#mvc'
import { countdown, pay, shortOf } from '#play'
import { Setup } from '#res'
import { set } from '#set'
import { AttributeUtils, DB, PC, tip } from '#state'
import { tabWin } from '#windows/tab-win'
import { ChangeHeadViewUI, ChangeTitleViewUI, type Look, PAPER, SettingDressViewUI, WIDEST } from './dress-up.layout'
import { dressUps, fashions, heads } from './looks'

const SHORT = '#b74746'
/** How high somebody is with his title above him, and what lies over the screen's upper edge. */
const HIGH = 510
const CURRENCIES = 110

/** A page of things to be seen with: they differ in what there is, and in nothing else. */
const dressPage = (UI: typeof ChangeHeadViewUI, looks: () => Look[]) =>
  class extends page(UI) {
    private chosen = -1
    /** As they stood when the page opened: what is put on doesn't jump from under the finger. */
    private order: number[] = []
    private title?: CommonTitleItem
    override init() {
      super.init()
      this.title = new CommonTitleItem(this.ui.titleItem)
      this.ui.list.selectHandler = (index) => this.choose(this.ui.list.dataSource[index])
    }
    override onTabOpen() {
      const all = looks()
      this.order = all.map(({ id }) => id)
      this.chosen = -1
      this.choose(all[0])
      super.onTabOpen()
      this.ui.list.vMoveToIndex(0)
    }
    /** Whoever turns away has seen what is new: it needn't be tapped one by one. */
    override onTabClose() {
      super.onTabClose()
      for (const look of looks()) look.seen?.()
      mvc.send('SETTING_RED')
    }
    private choose(look?: Look) {
      if (!look || look.id === this.chosen) return
      this.chosen = look.id
      look.seen?.()
      mvc.send('SETTING_RED')
    }
    override draw() {
      const { list } = this.ui
      const place = ({ id }: Look) => this.order.indexOf(id)
      const all = looks().sort((a, b) => place(a) - place(b))
      const index = all.findIndex(({ id }) => id === this.chosen)
      list.dataSource = all
      if (list.selectedIndex !== index) list.selectedIndex = index
      const look = all[index]
      this.ui.btnChange.visible = this.ui.spendmc.visible = !!look
      if (!look) return
      this.drawStage(look)
      this.drawTerms(look)
    }
    private drawStage({ head, frame = 0, figure, title = 0, picture = '', card }: Look) {
      const { ui } = this
      const room = 1280 + 2 * Setup.hpx - Setup.notch - PAPER - FOOT
      const size = Math.min(card ? WIDEST : 1.6, Math.max(1, (room - CURRENCIES) / HIGH))
      set(ui.podium, { scaleX: size, scaleY: size })
      ui.mirrorBox.visible = !figure
      const face = headOf(ui.headItem)
      face.setDateByHead(head, 0, 0, 0, 0, false, false)
      face.showFrame(frame || (DB.ins.leadDB.titleInfo?.wearHeadFrame ?? 0))
      showFigure(ui.boxEntity, figure, { size: 3.2 })
      this.title?.dataSource(title, 1.1)
      ui.cardImg.visible = !!card
      if (card) ui.cardImg.skin = picture
    }
    private drawTerms({ name, way, gains = [], isOwned, isWorn, end = 0, cost = [], red, wear, unlock }: Look) {
      const { ui } = this
      const [price] = isOwned ? [] : cost
      ui.txtName.text = name
      ui.txtDesc.text = `获得方式：${way}`
      ui.txtAttr.text = gains.length ? `全体 ${AttributeUtils.attributeToString(gains, ' ')}` : ''
      countdown(ui.timeLb, end, (left) => `有效期：${TimeUtils.format4(left)}`)
      if (!end) ui.timeLb.text = isOwned ? '有效期：永久' : ''
      ui.spendmc.visible = !!price
      if (price) {
        ui.icon1.skin = ImgUrlUtil.getMiddleItemById(price.id)
        ui.onePrize.text = `${DB.ins.bagDB.getItemNumById(price.id)}/${price.num}`
        ui.onePrize.color = shortOf([price]) ? SHORT : ''
      }
      ui.boxUsed.visible = isWorn
      ui.btnChange.visible = !isWorn && (isOwned || !!unlock)
      ui.btnChange.label = isOwned ? '更 换' : '解 锁'
      ui.btnChange.showPoint = !isOwned && red
      ui.btnChange.setClickHandler(() => (isOwned ? wear() : pay(price ? [price] : [], () => unlock?.())))
    }
  }

class ChangeHeadView extends dressPage(ChangeHeadViewUI, heads) {
  override onTabClose() {
    super.onTabClose()
    DB.ins.roleDB.clearNewAddTidCache()
    mvc.send('SETTING_RED')
  }
}
const ChangeRoleSkinView = dressPage(ChangeHeadViewUI, () => fashions(FASHION.own))
const ChangeSkinView = dressPage(ChangeHeadViewUI, () => fashions(FASHION.hero))
const ChangeActiveHeadView = dressPage(ChangeHeadViewUI, () => dressUps(DRESS.head))
const ChangeTitleView = dressPage(ChangeTitleViewUI, () => dressUps(DRESS.title))
const FrameSkinView = dressPage(ChangeHeadViewUI, () => dressUps(DRESS.frame))
const ChangeWearInfoView = dressPage(ChangeTitleViewUI, () => dressUps(DRESS.card))
export const PAGES = [
  ChangeHeadView,
  ChangeRoleSkinView,
  ChangeSkinView,
  ChangeActiveHeadView,
  ChangeTitleView,
  FrameSkinView,
  ChangeWearInfoView,
]

const EVENT_HEADS = 3
export class SettingDressView extends tabWin(SettingDressViewUI, 'SettingDressView') {
  static NAME = 'SettingDressView'
  constructor() {
    super()
    for (const path of ChangeHeadViewUI.files) this.setUIRes(path) // else its pages would begin without their paper
  }
  override turnTo(tab: number) {
    if (tab !== EVENT_HEADS || DB.ins.isOpenFunc(PC.TITLE)) return super.turnTo(tab)
    tip('功能未解锁')
    this.ui.tabs.selectedIndex = Math.max(0, this.type)
  }
}
