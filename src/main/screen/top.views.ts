import { App, RandomUtils, StringUtils } from '#base'
import { BattleType } from '#battle/battle-type'
import { film } from '#cells/films'
import { CommonHeadBox } from '#cells/head-box'
import { ImgUrlUtil } from '#cells/img-url-util'
import { glow } from '#cells/lively'
import { painted } from '#cells/motion'
import { panel } from '#framework/live'
import { type Component, Kit, NumberLine } from '#kit'
import { SoundHelper } from '#media'
import { ModuleMgr, MvcConst, mvc, RootContainer, type View } from '#mvc'
import { spots } from '#play'
import { set } from '#set'
import { DB, factorText, GD, getDressUp, getMainIns, MainTab, progress, tip } from '#state'
import { defineTable } from '#state/tables'
import { getExpLeader } from '#windows/reward'
import type { MainCityView } from './city.views'
import { isRed } from './dots'
import { allMainBtnRed } from './icons'
import { MainAttrChangeAlert } from './rise'
import { TABS } from './tabs'
import { MainTopViewUI } from './top.layout'

const { getCurrencyDisplay } = defineTable<{ judge: number[] }>()('currencyDisplay')

const { CITY, FIELD, LEGION } = MainTab
/** Screens of the city that list others. */
const HUBS = ['EpicMainView', 'PVPMergeView'] as const

const isOpen = (name = '') => !!mvc.getView(name)?.isOpen
/** Up to this level the first fights mustn't be left. */
const BEGINNER = 67
/** After a change the fight value waits so long for further ones. */
const ROLL_PAUSE = 52
const ROLL_SOUND = 17
const HINTS = 30911
/** High ranks on the road shine: the factors that list them, and how. */
const ROAD_LIGHTS = [
  [30934, 'UI2019_1'],
  [30935, 'UI2019_2'],
] as const
const HINT_TIME = 10_000
/** Messages to the player himself are counted: two digits find room. */
const MOST_UNREAD = 99
/** They stay while the main screen changes beneath them: a case that is being heard, and an offer of the day. */
const LASTING = ['AffairEventView', 'AmassDayView']
const TAB_BUTTONS = ['fBtn4', 'fBtn2', 'fBtn7', 'fBtn6', 'fBtn1', 'fBtn5', 'fBtn8'] as const

/** The bars around all screens. It leads from one tab to the other, and knows what is open. */
export class MainTopView extends panel(MainTopViewUI) {
  static NAME = 'MainTopView'
  override lv = -1
  override isKept = true
  override isNeedSoundEffect = false
  private now = -1
  private isFirstWar = true
  /** What stands on the views' layer, in the order in which it opened; and what of it came during a fight. */
  private views: View<unknown>[] = []
  private readonly inBattle = new Set<View<unknown>>()
  private head = new CommonHeadBox()
  private power = set(new NumberLine(), { skin: 'common_json.numberline_power', interval: -8 })
  /** The fight value that the player has seen last. */
  private seen = -1
  private isFighting = false
  private rollTimer = -1
  private hintTimer = -1
  /** The player turns to another tab: what closes now is to stay closed. */
  private isTurning = false
  /** The one of the city's hubs that has led to a full screen. */
  private left?: (typeof HUBS)[number]

  override init() {
    super.init()
    const { ui, head, power } = this
    ui.touch = 'through' // between the bars lies what the player touches
    ui.headBox.ac(head)
    ui.powerBox.ac(power)
    ModuleMgr.marqueeModule.creatMarqueeItem(ui.marquee)
    ui.headBox.setClickHandler(() => spots.open('top/settings'))
    ui.imgVipBg.setClickHandler(() => spots.open('top/vip'))
    ui.targetLoadBox.setClickHandler(() => spots.open('top/road'))
    ui.imgAdd2S.setClickHandler(() => spots.open('top/coin'))
    ui.btncharge.setClickHandler(() => spots.open('top/charge'))
    ui.chatBox.setClickHandler(() => spots.open('top/chat'))
    glow(ui.fBtn4.callImg)
    for (const [tab, name] of TAB_BUTTONS.entries()) {
      const button = ui[name]
      button.nameLb.text = TABS[tab]!.name
      button.guide = TABS[tab]!.guide
      button.iconImg.skin = `mainMenuBtn_json.${TABS[tab]!.icon}`
      if (tab === FIELD) set(button.iconImg, { width: 82, height: 82, x: 9, y: -6 })
      button.setClickHandler(() => this.onBottomBtnClick(tab))
    }
  }
  /** What the player gains flies here. */
  private tellPlaces() {
    const { yinbi_IconS, yuanbao_IconS, levelLb, fBtn4, imgVipBg } = this.ui
    const middle = (one: Component) => one.toGlobal({ x: one.width / 2, y: one.height / 2 })
    const [coinPos, ybPos, expPos, bagPos] = [yinbi_IconS, yuanbao_IconS, levelLb, fBtn4].map(middle)
    set(DB.ins.otherDB, { coinPos, ybPos, expPos, bagPos, vipPos: imgVipBg.toGlobal({ x: 0, y: 0 }) })
  }
  override onOpen() {
    mvc.on('CHANGE_MAIN_VIEW', this.onTabClick, this)
    mvc.on('View_onOpen', this.openFunc, this)
    mvc.on('View_onClose', this.closeFunc, this)
    mvc.on('Hero_Added_Stage_Complete', this.clearGround, this)
    mvc.on('MAIN_CITY_WAIT_GUIDE', this.showFalseGuide, this)
    mvc.on('MAIN_CITY_HIDE_GUIDE', this.hideFalseGuide, this)
    mvc.on('STAGE_RESIZE', this.hideFalseGuide, this) // it would point beside the button
    mvc.on('CHANGE_CURRENCY_ID', (id) => this.views.at(-1)?.setCurrencyDisplayId(id), this)
    super.onOpen()
    this.onTabClick(DB.ins.isNewRole ? CITY : FIELD, true, false)
  }
  override onClose() {
    super.onClose()
    this.hideFalseGuide()
    for (const timer of [this.rollTimer, this.hintTimer]) App.timer.clearTimer(timer)
  }

  // Tabs.
  private onBottomBtnClick(tab: number) {
    Kit.playClick() // neither the city nor the battle field sounds as it opens
    if (tab === FIELD) mvc.send('MAIN_CITY_HIDE_GUIDE')
    if (DB.ins.playerInfo.level <= Number(factorText(BEGINNER)) && DB.ins.isInBattleScene) return tip('新手战斗中无法进行该操作')
    this.onTabClick(tab)
  }
  /** Answers everybody who leads to a tab. `keep`: windows that stay open. */
  onTabClick(tab: number, withClose = true, withCloud = true, keep: string[] = []) {
    this.clearGround()
    if (!TABS[tab]) return
    DB.ins.otherDB.cityOpen2 = false
    if (tab === CITY) return this.enterCity(withClose, withCloud, keep)
    if (tab === FIELD) return this.enterField(withClose)
    if (tab === LEGION) ModuleMgr.guideModule?.goNextStep('CLICK_LEGION')
    const { func = 0, view } = TABS[tab]
    if (!DB.ins.isOpenFunc(func, true)) return
    this.closeOther(view ? [...keep, view] : [])
    if (tab === LEGION) ModuleMgr.legionMainModule?.askLegionInfo()
    else if (!isOpen(view)) mvc.open(view as 'TrialMainView')
    this.updateSelectIndex(tab)
  }
  private closeOther(keep: string[], withCity = false) {
    this.isTurning = true
    this.left = undefined
    mvc.closeViewByLv2(-1, [...keep, ...LASTING])
    if (withCity) mvc.getView('MainCityView')?.close()
    this.isTurning = false
  }
  /** What start-up has put there for a beginner to look at goes once there is a scene. */
  private clearGround() {
    const { sceneLayer, viewBottomLayer } = RootContainer.getInstance()
    if (sceneLayer.numChildren) viewBottomLayer.getChildByName('mainBg')?.destroy()
  }
  private enterCity(withClose: boolean, withCloud: boolean, keep: string[]) {
    const { otherDB } = DB.ins
    const isNew = this.now !== CITY
    const select = () => this.updateSelectIndex(CITY)
    if (!withClose) {
      if (!otherDB.cityOpen) mvc.open('MainCityView')
      return select()
    }
    this.closeOther(keep)
    otherDB.isEnterCity = isNew
    if (isNew) otherDB.cityTopIconFold = false // it was left open when he went to another tab
    if (isNew && !otherDB.cityOpen && withCloud) return ModuleMgr.changeViewModule.showCloudEff('MainCityView', select)
    if (otherDB.cityOpen) ModuleMgr.guideModule?.goNextStep('GOTO_MAIN_CITY') // an open city isn't told again
    mvc.open('MainCityView')
    select()
  }
  private enterField(withClose: boolean) {
    const { isFirstWar } = this
    const { isNewRole, battleDB, otherDB } = DB.ins
    this.updateSelectIndex(FIELD)
    const [fight] = battleDB.getBattleCacheDataList(BattleType.MAIN_INS_FIGHT)
    if (fight) {
      this.closeOther([], true)
      return mvc.open('BattleMainView', { msg: fight, isBossWarn: false })
    }
    if (isFirstWar) {
      if (withClose && isNewRole) ModuleMgr.sceneModule?.startLoadMap()
      if (!otherDB.mainMenuUIIsOpen) mvc.open('MainMenuView')
    }
    ModuleMgr.changeViewModule.endWarEff()
    if (isNewRole || !isFirstWar || otherDB.cityOpen) this.closeOther([], true) // a role is new only until its first break
    ModuleMgr.sceneModule?.playBgSound(true, 1)
    this.isFirstWar = false
    mvc.send('CHATBTN_POS_CHANGE')
  }
  updateSelectIndex(tab: number = CITY) {
    this.now = tab
    if (ModuleMgr.guideModule) ModuleMgr.guideModule.mIndex = tab
    for (const [i, name] of TAB_BUTTONS.entries()) {
      this.ui[name].onImg.visible = i === tab
      this.ui[name].nameLb.color = i === tab ? '#ffe9b4' : '#d9b878'
    }
    this.drawTabs()
    this.updateTopAndBottomVis()
  }

  // What is open.
  private openFunc({ target }: { target: View<unknown> }) {
    const { toWarStep } = ModuleMgr.falseGuideModule ?? {}
    if (target === this || target.name === 'msgView') return
    if (toWarStep) set(ModuleMgr.falseGuideModule!, { toWarStep: 0 }).hideGuide()
    this.hideFalseGuide()
    if (target.name === 'newGuideStory') DB.ins.otherDB.storyViewNum++
    if (target.layer !== MvcConst.VIEW_LAYER) return
    this.views = [...this.views.filter((one) => one !== target), target]
    if (DB.ins.isInBattleScene) this.inBattle.add(target)
    this.count()
  }
  private closeFunc(view: View<unknown>) {
    const { otherDB } = DB.ins
    if (view.name === 'newGuideStory') otherDB.storyViewNum = Math.max(0, otherDB.storyViewNum - 1)
    if (!this.isTurning) App.timer.doOnce(1, () => this.leadBack(view.name))
    if (!this.views.includes(view)) return
    this.views = this.views.filter((one) => one !== view)
    this.inBattle.delete(view)
    this.count()
  }
  private count() {
    set(DB.ins.otherDB, { viewNum: this.views.length, viewNumInBattle: this.inBattle.size })
    this.updateTopAndBottomVis()
  }
  /** A tab's own screen gives way to any other full one, and comes back after it. So does a hub of the city. */
  private leadBack(closed: string) {
    const { now, views } = this
    const isLed = views.some(({ lv, isBare }) => lv === MvcConst.VIEW_LV_1 || isBare)
    const hub = HUBS.find((name) => StringUtils.uncapitalize(name) === closed)
    if (hub) this.left = isLed && now === CITY ? hub : undefined
    if (now === FIELD || isLed || (now === CITY && !this.left)) return
    if (closed === StringUtils.uncapitalize(TABS[now]!.view ?? '')) return this.updateSelectIndex(DB.ins.otherDB.cityOpen ? CITY : FIELD)
    const isWindowOpen = views.some(({ name }) => name !== 'mainCityView') || mvc.hasViewByLayer(MvcConst.TIP_LAYER)
    if (isWindowOpen) return // after the last window, which it would close
    if (now === CITY) mvc.open(this.left!)
    else this.onTabClick(now)
  }
  /** The bars stand above the topmost screen and below the windows over it. */
  private updateTopAndBottomVis() {
    const { ui, container } = this
    const top = this.views.findLastIndex(({ lv, isScreen }) => lv === MvcConst.VIEW_LV_1 || isScreen)
    const screen = this.views[top]
    // A screen with a way back of its own has it where the tabs are, and its name below the currencies.
    const isOwn = !!screen && (screen.isBare || screen.hasWayBack)
    ui.head_vip_box.visible = ui.newsBox.visible = ui.bottomArea.visible = !isOwn
    ui.moneyBox.visible = !this.views.slice(Math.max(0, top)).some(({ isBare }) => isBare)
    ui.chatBox.visible = !!spots.get('top/chat') && ui.bottomArea.visible && (!screen || screen.name === 'mainCityView')
    const menu = mvc.getView('MainMenuView')?.container
    if (menu) menu.visible = !screen
    ;(mvc.getView('MainCityView') as MainCityView | undefined)?.show(screen?.name === 'mainCityView')
    const { viewLayer } = RootContainer.getInstance()
    viewLayer.removeElement(container!)
    viewLayer.addChildAt(container!, screen?.container?.parent === viewLayer ? viewLayer.getChildIndex(screen.container) + 1 : 0)
  }

  // What the bars say.
  override draw() {
    this.tellPlaces()
    this.updateLvAndExp()
    this.updateFightValue()
    this.changeHeadBack()
    this.updateVipShow()
    this.updateTargetLoadIcon()
    this.updateTopCurrency()
    this.drawChat()
    this.drawTabs()
  }
  private drawTabs() {
    for (const [tab, name] of TAB_BUTTONS.entries()) {
      const { func, red } = TABS[tab]!
      const { redDot, lockImg, iconImg } = this.ui[name]
      const isShut = !!func && !DB.ins.isOpenFunc(func)
      const isDue = !isShut && tab !== this.now // what lies before the player glows itself
      redDot.visible = isDue && (red.some(isRed) || allMainBtnRed(tab))
      iconImg.gray = lockImg.visible = isShut
    }
    const { fBtn4 } = this.ui
    fBtn4.callImg.visible = this.now === FIELD && fBtn4.redDot.visible // other screens lie still
  }
  private updateLvAndExp() {
    const { ui } = this
    const { name, level, exp } = DB.ins.playerInfo
    const need = getExpLeader(level)?.exp ?? 0
    ui.nameLb.text = name
    ui.levelLb.text = `${level}级`
    ui.expBar.width = Math.max(16, 144 * (need < 1 ? 1 : Math.min(1, exp / need)))
  }
  private updateFightValue() {
    this.power.value = painted(DB.ins.playerInfo.fightValue)
    this.checkfightvalue()
  }
  private changeHeadBack() {
    const { ui } = this
    this.head.updateInfo2(DB.ins.playerInfo.head, 0.78, 0.78)
    const worn = DB.ins.leadDB?.titleInfo?.wearHeadFrame ?? 0
    const frame = getDressUp(worn)
    ui.imgFrame.visible = frame?.showType === 1
    if (ui.imgFrame.visible) ui.imgFrame.skin = ImgUrlUtil.getTitleImgById(worn)
    film(ui.boxFrameEffect, 'frame', frame?.showType === 2 ? frame.showRes : '', { scale: 0.9 })
    ui.headRed.visible = isRed('top/settings')
  }
  private updateVipShow() {
    const { ui } = this
    ui.imgVipBg.visible = !!spots.get('top/vip') && DB.ins.showActivity()
    ui.vipLb.text = `贵族${DB.ins.playerInfo.vip}`
    ui.vipRed.visible = ui.imgVipBg.visible && isRed('top/vip')
  }
  private updateTargetLoadIcon() {
    const { ui } = this
    const road = DB.ins.targetLoadDB?.getShowSelfIcon?.()
    ui.targetLoadBox.visible = !!spots.get('top/road')
    ui.iconTargetLoad.visible = !!road
    if (road) ui.iconTargetLoad.skin = `targetLoad/${road}.png`
    const light = ROAD_LIGHTS.find(([factor]) => road && factorText(factor).split(';').includes(road))?.[1]
    film(ui.roadLight, 'light', light)
  }
  private updateTopCurrency() {
    const { ui } = this
    const own = this.views.findLast(({ currencyDisplayId }) => currencyDisplayId !== -1)?.currencyDisplayId ?? 0
    const [first = 0, second = 0] = getCurrencyDisplay(own)?.judge ?? []
    const left = first > 0 ? first : GD.Value_coin
    const right = second > 0 ? second : GD.Value_CCY
    ui.yinbi_IconS.skin = ImgUrlUtil.getMiddleItemById(left)
    ui.yuanbao_IconS.skin = ImgUrlUtil.getMiddleItemById(right)
    ui.yinbiNumS.text = String(DB.ins.bagDB.getItemNumById(left)) // whoever pays counts: only what finds no room is shortened
    ui.yuanbaoNumS.text = String(DB.ins.bagDB.getItemNumById(right))
    ui.imgAdd2S.visible = left === GD.Value_coin && !!spots.get('top/coin')
    ui.coinRed.visible = ui.imgAdd2S.visible && isRed('top/coin')
    ui.btncharge.visible = right === GD.Value_CCY && !!ModuleMgr.rechargeModule && DB.ins.isShowCharge()
    ui.chargeRed.visible = ui.btncharge.visible && isRed('top/charge')
  }
  /** The last thing that was said on any channel. */
  private drawChat() {
    const { ui } = this
    const { chatDB } = DB.ins
    const { channel, text } = chatDB?.getLatest() ?? { channel: '世界', text: '' }
    ui.channelLb.text = channel
    ui.chatLb.text = text || '点击聊天'
    const [world, legion, own] = [1, 2, 3].map((channel) => chatDB?.unRead[channel] ?? 0) as [number, number, number]
    ui.unreadBox.visible = own > 0
    ui.numTxt.text = String(Math.min(own, MOST_UNREAD))
    ui.chatRed.visible = !own && world + legion > 0
  }

  /** Lets the fight value roll when it has changed, but not before the game has begun. */
  private checkfightvalue() {
    const { isBattle, playerInfo } = DB.ins
    // What changes as a fight begins is the lineup, whose value the editor has shown: after the last of many fights it would be stale news.
    if (this.seen < 0 || (isBattle && !this.isFighting)) this.seen = playerInfo.fightValue
    this.isFighting = isBattle
    if (isBattle || playerInfo.level <= 1 || playerInfo.fightValue === this.seen || this.rollTimer >= 0) return
    this.rollTimer = App.timer.doOnce(Number(factorText(ROLL_PAUSE)) || 300, this.showfightvaleuchange, this)
  }
  private showfightvaleuchange() {
    this.rollTimer = -1
    const change = DB.ins.playerInfo.fightValue - this.seen
    this.seen += change
    if (!change || DB.ins.roleDB?.fighterPid) return // a hero's own screen tells his own value
    if (change > 0) SoundHelper.getInstance().playTableMusic(ROLL_SOUND, 1)
    MainAttrChangeAlert.getInstance().show(change)
  }

  /** Points from the city to the battle field, if the next fight can be fought. */
  private showFalseGuide() {
    const { warHint, warLb, fBtn8, bottomArea } = this.ui
    const words = factorText(HINTS).split(';')
    const next = getMainIns(progress.nextStage?.() ?? 0)
    if (!bottomArea.visible || !next || (next.level ?? 0) > DB.ins.playerInfo.level) return
    warLb.text = words[RandomUtils.random(0, words.length - 1)] ?? ''
    const { x, y } = warHint.parent!.toLocal({ x: 50, y: 0 }, fBtn8)
    set(warHint, { visible: true, x: x - 40, y: y - 96 })
    ModuleMgr.falseGuideModule?.showFalseGuide(fBtn8)
    App.timer.clearTimer(this.hintTimer)
    this.hintTimer = App.timer.doOnce(HINT_TIME, this.hideFalseGuide, this)
  }
  private hideFalseGuide() {
    if (this.ui.warHint.visible) ModuleMgr.falseGuideModule?.hideGuide()
    this.ui.warHint.visible = false
  }
}
