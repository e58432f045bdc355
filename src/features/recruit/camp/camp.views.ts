import { App } from '#base'
import { flash } from '#cells/films'
import type { DrawReply } from '#features/recruit/card-table/card-table.views'
import { drawPrices, priceTag } from '#features/recruit/card-table/draw-bar'
import { countsDisc } from '#features/recruit/card-table/side-discs'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { getFighter } from '#play/players'
import { DB, ItemInfo, Str2Object, tip } from '#state'
import { ShogunRecruitRewardViewUI, ShogunRecruitViewUI, ShogunRewardWinUI } from './camp.layout'
import { campDraw, campPrice, OF_CAMP, recruitOfCamp } from './camp.module'

declare module '#names' {
  interface Views {
    ShogunRecruitView: undefined
    ShogunRewardWin: DrawReply
    ShogunRecruitRewardView: undefined
  }
}
const CAMPS = [1, 2, 3, 5] as const
/** Where the seals lie around the middle. */
const PLACES = { 1: [130, 60], 2: [462, 60], 3: [130, 250], 5: [462, 250] } as const
const SHOW = 900
const HERO = 4

const stacksOf = (list: readonly { id: number; num: number; type?: number; extra?: number }[]) =>
  list.map(({ id, num, type = 0, extra = 0 }) => Object.assign(new ItemInfo(id, num || 1), { type, extra }))

/** Heroes of the camp that the player has chosen. */
export class ShogunRecruitView extends panel(ShogunRecruitViewUI) {
  static NAME = 'ShogunRecruitView'
  override lv = MvcConst.VIEW_LV_1
  override viewType = MvcConst.VIEW_TYPE3
  override isCloseScene = true
  override currencyDisplayId = 4
  private camp = 0
  override init() {
    super.init()
    const { ui } = this
    for (const camp of CAMPS) {
      const orb = ui[`imgC${camp}`]
      orb.position.set(...PLACES[camp])
      orb.setClickHandler(() => {
        this.camp = camp
        this.draw()
      })
    }
    ui.txtDesc.text = "选择阵营宝珠可招募\n<font color='#199062'>对应4-5星武将</font>"
    ui.closeBtn.setClickHandler(() => this.close())
    ui.oneBtn.setClickHandler(() => this.recruit(1))
    ui.tenBtn.setClickHandler(() => this.recruit(10))
    ui.imgDetail.setClickHandler(() => mvc.open('ShogunRecruitRewardView'))
    ui.checkBoxJump.setClickHandler(() => {
      DB.ins.shogunRecruitDB.isJump = ui.checkBoxJump.selected
    })
  }
  private recruit(count: 1 | 10) {
    if (DB.ins.shogunRecruitDB.isStartEffect) return
    DB.ins.recruitDB.isMoreTime = false
    if (!this.camp) return tip('请选择阵营')
    recruitOfCamp(this.camp, count)
  }
  private show({ recruitId }: DrawReply, end: () => void) {
    const { shogunRecruitDB: db } = DB.ins
    if (db.isJump) {
      end()
      return () => {}
    }
    db.isStartEffect = true
    const orb = this.ui[`imgC${(recruitId / OF_CAMP) as 1}`]
    this.ui.effBox.position.set(orb.x + orb.width / 2, orb.y + orb.height / 2)
    flash(this.ui.effBox, 'UI2024', { scale: 1.6 })
    const timer = App.timer.doOnce(SHOW, end)
    return () => {
      db.isStartEffect = false
      App.timer.clearTimer(timer)
    }
  }
  override onOpen() {
    super.onOpen()
    DB.ins.shogunRecruitDB.isOpen = true
    campDraw.play = (drawn, end) => this.show(drawn, end)
    ModuleMgr.guideModule?.goNextStep('CLICK_GENERAL')
  }
  override draw() {
    const { ui, camp } = this
    const ten = priceTag(campPrice(10))
    drawPrices(ui, priceTag(campPrice(1)), ten)
    ui.tenBtn.showPoint = ten.isEnough
    ui.sides.dataSource = countsDisc()
    ui.checkBoxJump.selected = DB.ins.shogunRecruitDB.isJump
    ui.selectImg.visible = camp > 0
    if (!camp) return
    const [x, y] = PLACES[camp as 1]
    ui.selectImg.position.set(x - 16, y - 16)
  }
  override onClose() {
    super.onClose()
    campDraw.close()
    DB.ins.shogunRecruitDB.isOpen = false
  }
}

export class ShogunRewardWin extends panel(ShogunRewardWinUI)<DrawReply> {
  static NAME = 'ShogunRewardWin'
  override layer = MvcConst.TOP_LAYER
  override lv = MvcConst.VIEW_LV_3
  override isClickBlank = true
  override currencyDisplayId = -1
  override init() {
    super.init()
    this.ui.backBtn.setClickHandler(() => this.close())
  }
  override draw() {
    const { ui } = this
    const { recruitId, rewards, extraRewards } = this.param
    const count = rewards.length > 1 ? 10 : 1
    ui.list.dataSource = stacksOf(rewards)
    ui.itemList.dataSource = stacksOf(extraRewards)
    ui.extraLb.visible = extraRewards.length > 0
    const { icon, text } = priceTag(campPrice(count))
    ui.icon.skin = icon
    ui.numTxt.text = text
    ui.goBtn.label = count > 1 ? '招募十次' : '招募一次'
    ui.goBtn.setClickHandler(() => {
      if (priceTag(campPrice(count)).isEnough) this.close()
      recruitOfCamp(recruitId / OF_CAMP, count)
    })
  }
}

/** Who may come, by camp. Heroes appear on their day. */
export class ShogunRecruitRewardView extends panel(ShogunRecruitRewardViewUI) {
  static NAME = 'ShogunRecruitRewardView'
  override layer = MvcConst.TIP_LAYER
  override lv = MvcConst.VIEW_LV_2
  override isClickBlank = true
  override init() {
    super.init()
    this.ui.closeBtn.setClickHandler(() => this.close())
    this.ui.tab.selectedIndex = 0
    this.ui.tab.selectHandler = () => this.draw()
  }
  override draw() {
    const day = DB.ins.serverTimeDB.getNowDayTime()
    const groups = DB.ins.shogunRecruitDB.getShogunRewardList(CAMPS[this.ui.tab.selectedIndex] ?? 1)
    const all = groups.flatMap(({ item }) => item.split(';').flatMap((text) => Str2Object.getRewardByStr(text) ?? []))
    this.ui.list.dataSource = stacksOf(all.filter(({ id, type }) => type !== HERO || (getFighter(id)?.show ?? 0) <= day))
  }
}
