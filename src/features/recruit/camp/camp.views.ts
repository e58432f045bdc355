import { ImgUrlUtil } from '#cells/img-url-util'
import { RecruitTenAlert } from '#features/recruit/card-table/card-table.views'
import { countsLine } from '#features/recruit/card-table/counts'
import { drawPrices, priceTag } from '#features/recruit/card-table/draw-bar'
import { greet } from '#features/recruit/card-table/host'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { spots, tellItem } from '#play'
import { getFighter } from '#play/players'
import { set } from '#set'
import { DB, ItemInfo, PC, rewardsIn, tip } from '#state'
import { GoodCard, prizeWin } from '#windows/prize-win'
import { groupOf, ShogunRecruitRewardViewUI, ShogunRecruitViewUI } from './camp.layout'
import { campPrice } from './camp.store'

declare module '#names' {
  interface Views {
    ShogunRecruitView: undefined
    ShogunRecruitRewardView: undefined
    ShogunShopView: undefined
    ShogunRewardWin: Views['RecruitTenAlert']
  }
}
const CAMPS = [1, 2, 3, 5] as const
/** Who speaks for a camp; before one is chosen, somebody waits in the dark. */
const LORDS: Record<number, string> = { 1: 'caocao', 2: 'liubei', 3: 'sunquan', 5: 'zuoci' }
const NOBODY = 'simayi'
const HELP = `先选择一枚阵营宝珠，再进行招募，必得该阵营4至5星武将。
每次招募魏、蜀、吴武将，可额外获得一枚该国兵符。
兵符可在将军府商店中兑换武将与珍宝。`
const HERO = 4

const stacksOf = (list: readonly { id: number; num: number; type?: number; extra?: number }[]) =>
  list.map(({ id, num, type = 0, extra = 0 }) => set(new ItemInfo(id, num || 1), { type, extra }))

/** Heroes of the camp that the player has chosen. */
export class ShogunRecruitView extends panel(ShogunRecruitViewUI) {
  static NAME = 'ShogunRecruitView'
  override lv = MvcConst.VIEW_LV
  override currencyDisplayId = 4
  private camp = 0
  override init() {
    super.init()
    const { ui } = this
    for (const camp of CAMPS) {
      ui[`imgC${camp}`].setClickHandler(() => {
        this.camp = camp
      })
    }
    ui.txtDesc.text = "选择阵营宝珠可招募\n<font color='#199062'>对应4-5星武将</font>"
    ui.tipBtn.setClickHandler(() => mvc.open('TipsShow', { text: HELP }))
    ui.oneBtn.setClickHandler(() => this.recruit(1))
    ui.tenBtn.setClickHandler(() => this.recruit(10))
    ui.imgDetail.setClickHandler(() => mvc.open('ShogunRecruitRewardView'))
    ui.checkBoxJump.setClickHandler(() => {
      DB.ins.shogunRecruitDB.isJump = ui.checkBoxJump.selected
    })
  }
  private recruit(count: 1 | 10) {
    DB.ins.recruitDB.isMoreTime = false
    if (!this.camp) return tip('请选择阵营')
    ModuleMgr.shogunModule.draw(this.camp, count)
  }
  override onOpen() {
    super.onOpen()
    DB.ins.shogunRecruitDB.isOpen = true
    ModuleMgr.guideModule?.goNextStep('CLICK_GENERAL')
  }
  override draw() {
    const { ui, camp } = this
    const ten = priceTag(campPrice(10))
    drawPrices(ui, priceTag(campPrice(1)), ten)
    ui.tenBtn.showPoint = ten.isEnough
    ui.counts.dataSource = countsLine()
    ui.sides.dataSource = [
      { icon: 'shogun_json.shop', name: '商店', tap: () => mvc.open('ShogunShopView') },
      { icon: 'shogun_json.heroes', name: '武将', tap: () => this.leadToHeroes() },
    ]
    for (const [i, id] of DB.ins.shogunRecruitDB.getScoreItems().slice(0, 3).entries()) {
      const score = ui[`score${i as 0}`]
      score.icon.skin = ImgUrlUtil.getMiddleItemById(id)
      score.numLb.text = String(DB.ins.bagDB.getItemNumById(id))
      score.setClickHandler(() => tellItem({ id, num: 1 }))
    }
    greet(ui.stage, LORDS[camp] ?? NOBODY, !camp)
    ui.checkBoxJump.selected = DB.ins.shogunRecruitDB.isJump
    ui.selectImg.visible = camp > 0
    if (!camp) return
    const { x, y } = ui[`imgC${camp as 1}`]
    ui.selectImg.position.set(x - 16, y - 16)
  }
  private leadToHeroes() {
    this.close()
    spots.open(`route/${PC.HEROES_ID}`)
  }
  override onClose() {
    super.onClose()
    const { shogunRecruitDB, giftPushDB } = DB.ins
    shogunRecruitDB.isOpen = false
    if (giftPushDB) giftPushDB.moduleFlag = false
  }
}

/** Who has come. */
export class ShogunRewardWin extends RecruitTenAlert {
  static override NAME = 'ShogunRewardWin'
}

/** Heroes and treasures for tallies. */
export class ShogunShopView extends prizeWin(GoodCard, {
  title: '将军府商店',
  lines: () => DB.ins.shogunRecruitDB.getShopList(),
  asks: () => ModuleMgr.shogunModule.askShop(),
  note: () => '招募各国武将可得兵符',
}) {
  static NAME = 'ShogunShopView'
}

/** Who may come, by camp. Heroes appear on their day. */
export class ShogunRecruitRewardView extends panel(ShogunRecruitRewardViewUI) {
  static NAME = 'ShogunRecruitRewardView'
  override layer = MvcConst.TIP_LAYER
  override isClickBlank = true
  override draw() {
    const day = DB.ins.serverTimeDB.getNowDayTime()
    const groups = DB.ins.shogunRecruitDB.getShogunRewardList(CAMPS[this.ui.tab.selectedIndex] ?? 1)
    this.ui.list.dataSource = groups.flatMap(({ cfg, type: stars }) => {
      const all = rewardsIn(cfg.item)
      const shown = all.filter(({ id, type }) => type !== HERO || (getFighter(id)?.show ?? 0) <= day)
      return shown.length ? groupOf(`${stars}星武将`, stacksOf(shown)) : []
    })
  }
}
