import { TimeUtils } from '#base'
import { drawHero } from '#cells/cards'
import { celebrate, float } from '#cells/feast'
import { DAYS } from '#cells/feast.layout'
import { InsPassView } from '#features/commerce/battle-pass/pass.page'
import { FighterNewActPageUI } from '#features/events/new-hero/new-hero.layout'
import { drawRing, readyRing } from '#features/events/new-hero/ring'
import { formOf } from '#features/heroes/hero-info/hero-info.rules'
import { wishPage } from '#features/recruit/directed-wish/directed-wish.page'
import { page } from '#framework/live'
import { ModuleMgr, mvc } from '#mvc'
import { countdown, setButton } from '#play'
import { getFighter, getFighterSkin, getFighterSkinLv, getFighterTry } from '#play/players'
import { ask, attrLine, DB, getItemNew, type Item, PC, tip } from '#state'
import './hero-event.module'
import { drawDay, FighterActStarZengLiPageUI, FighterActZuHeShopPageUI } from './hero-event.layout'
import { FighterActStarGiftPageUI } from './star-plan.layout'
import { FighterZuHeTryPageUI } from './trial.layout'

const db = DB.ins.fighterActStarDB
const module = ModuleMgr.fighterActStarModule

/** The hero of the event can be tried for some days. */
export class FighterZuHeTryPage extends page(FighterZuHeTryPageUI) {
  override init() {
    super.init()
    const { ui } = this
    celebrate(ui, 'leaf')
    ui.btn.setClickHandler(() => this.onTry())
    ui.zhiHuanBtn1.setClickHandler(() => mvc.open('FighterActZhiHuanGiftView'))
    ui.zhiHuanBtn2.setClickHandler(() => mvc.open('FighterWuSunZhiHuanView'))
  }
  private onTry() {
    const { fighterId = 0 } = db.tryRow ?? {}
    const { taken, space } = DB.ins.roleDB.room
    if (taken >= space) tip('武将背包已满')
    else ask('是否确定开始试用武将？', { yes: () => ModuleMgr.fighterTrialModule.tryFighter(fighterId) })
  }
  override draw() {
    const { ui } = this
    const { tryRow: row } = db
    if (!row) return
    const { fighterTrialDB } = DB.ins
    const isTried = fighterTrialDB.checkHasFighterTrial(row.fighterId)
    ui.pic.skin = `fighterActStar/bg/role_${row.rid}.png`
    ui.titleImg.skin = `fighterActStar/bg/name_${row.name}.png`
    ui.skillList.dataSource = formOf(row.fighterId, false).skills.map((skill) => ({ ...skill, lv: 1 }))
    ui.btn.visible = !isTried
    ui.btn.label = `试用${getFighterTry(row.fighterId)?.time ?? 0}天`
    ui.timeLb.visible = isTried
    const told = (left: number) => `试用剩余时间：<font color='#8DF0B7'>${TimeUtils.format5(left)}</font>`
    countdown(ui.timeLb, fighterTrialDB.trialTimeMap.get(row.fighterId) ?? 0, told, "试用剩余时间：<font color='#8DF0B7'>已结束</font>")
    ui.packBox.visible = DB.ins.showActivity()
  }
}

export const FighterActZhaoMuPage = wishPage(db.wish)

export class FighterNewActPage extends page(FighterNewActPageUI) {
  override init() {
    super.init()
    celebrate(this.ui, 'spark')
    readyRing(this.ui, db)
  }
  override onTabOpen() {
    super.onTabOpen()
    ModuleMgr.newFighterActModule.getMainInfo(db)
  }
  override draw() {
    drawRing(this.ui, db)
  }
}

const lines = (attrs: readonly Item[] = []) => attrs.map((attr) => attrLine(attr)).join('　')
/** Packs that go with a skin: one of them shows. */
export class FighterActZuheShopPage extends page(FighterActZuHeShopPageUI) {
  override onTabOpen() {
    super.onTabOpen()
    module.getShopInfo()
  }
  override draw() {
    const { ui } = this
    const packs = db.shopInfo
    ui.list1.dataSource = packs.map(({ name }) => name)
    if (ui.list1.selectedIndex < 0) ui.list1.selectedIndex = 0
    const pack = packs[ui.list1.selectedIndex]
    if (!pack) return
    const { fighter = 0, name = '', cost = [] } = getFighterSkin(pack.fighterSkinAttr) ?? {}
    const price = pack.items.find(({ id }) => cost.some((one) => one.id === id))
    const { attrAll, attrOwn } = getFighterSkinLv(pack.fighterSkinAttr, 0) ?? {}
    ui.pic.skin = `sale/hall/${pack.pic}.png`
    ui.skinLb.text = `${DB.ins.fighterSkinDB.getSkinName(fighter, 0)}·${name}`
    ui.lbList1.text = lines(attrAll)
    ui.lbList2.text = lines(attrOwn)
    ui.list2.dataSource = pack.items
    ui.useLb.text = price ? `所得${getItemNew(price.id)?.name}可用于激活此皮肤` : ''
    setButton(ui.btn, pack)
  }
}

/** What the stars of a hero bring whom the player chooses for good. */
export class FighterStarGiftPage extends page(FighterActStarGiftPageUI) {
  override init() {
    super.init()
    const { ui } = this
    celebrate(ui, 'spark')
    ui.imgRect.setClickHandler(() => mvc.open('StarGiftRoleWin', db.starGift))
    ui.okBtn.setClickHandler(() => mvc.open('StarGiftSelectWin', db.starGift))
  }
  override onTabOpen() {
    super.onTabOpen()
    ModuleMgr.activityNewModule.getStarGiftInfo(db.starGift)
  }
  override draw() {
    const { ui } = this
    const { starGiftDB } = DB.ins
    const hero = starGiftDB.heroOf(db.starGift)
    const isChosen = !!starGiftDB.chosen(db.starGift)
    ui.roleImg.visible = !hero
    ui.imgRect.visible = !isChosen
    ui.okBtn.visible = !!hero && !isChosen
    ui.roleItem.visible = !!hero
    ui.heroLb.text = getFighter(hero)?.name ?? ''
    if (hero) drawHero(ui.roleItem, { tid: hero, stars: starGiftDB.starsOf(hero) })
    ui.list.dataSource = starGiftDB.getSteps(db.starGift)
  }
}

export class FighterPassPage extends InsPassView {
  protected override get kind() {
    return PC.FIGHTERACT_STAR
  }
}

/** What each of seven days brings. */
export class FighterActStarZengLiPage extends page(FighterActStarZengLiPageUI) {
  override init() {
    super.init()
    celebrate(this.ui, 'petal')
    float(this.ui.roleImg, 0, 6)
  }
  override onTabOpen() {
    super.onTabOpen()
    module.getZengLiInfo()
  }
  override draw() {
    const days = db.zengLiInfo
    for (const n of DAYS) {
      const day = days[n - 1]
      this.ui[`item${n}`].visible = !!day
      if (day) drawDay(this.ui[`item${n}`], day)
    }
  }
}
