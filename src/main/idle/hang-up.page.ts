import { App, StringUtils, TimeUtils } from '#base'
import { BattleType } from '#battle/battle-type'
import type { BattleCacheData } from '#battle/entry'
import { film } from '#cells/films'
import { ImgUrlUtil } from '#cells/img-url-util'
import { page } from '#framework/live'
import { GuideMgr, Image } from '#kit'
import { THE_END } from '#main/campaign/campaign.store'
import { isRed } from '#main/screen/dots'
import { MAIN } from '#main/tasks/tasks.store'
import { SoundHelper } from '#media'
import { ModuleMgr, mvc } from '#mvc'
import { spots } from '#play'
import { set } from '#set'
import { DB, factorText, GD, getMainIns, type Item, LORD_STAGE, type MainIns, tip } from '#state'
import { chapterMap, STRIP } from './chapter-map'
import { MainHangUPUI, MainMenuMapNodeUI } from './hang-up.layout'
import { askIfFull, askToClaim } from './idle.module'
import { earningsOf } from './idle.store'

const ATTACK_SOUND = 12
/** The levels from which on a full chest is announced, and from which on the player is asked about lost travel tokens. */
const ANNOUNCED = 39
const ASKED = 38
const CHEST_TIMES = 9
const CHESTS = [1, 2, 2, 4, 5]
/** Full ones glitter. */
const GLITTER: Readonly<Record<number, string>> = { 4: 'BX1030_1', 5: 'BX1030_2' }
/** What the rules of idle play are called among the tips. */
const RULES = 51201
const MOST_CHESTS = CHESTS.length
/** The player fights on though his travel tokens are full: for this login he need not say so again. */
let isWarned = false
/** What stands at the side as soon as its feature is there. */
const SIDE = [
  { name: 'infoBtn', place: 'field/strategy', label: '攻略', icon: 'book-people' },
  { name: 'shopLimitBtn', place: 'field/shop', label: '商店', icon: 'cart-wealth' },
  { name: 'btnMine', place: 'field/mine', label: '矿脉', icon: 'pickaxe-land' },
] as const

/** By the seconds for which income has added up: the first chest whose time isn't over. */
export const chestOf = (time: number, times = factorText(CHEST_TIMES)) => {
  const all = times.split(';').map((pair) => pair.split(':').map(Number))
  const [id = 1] = all.find(([, until = 0]) => until >= time) ?? all.at(-1)!
  return Math.max(1, Math.min(id, MOST_CHESTS))
}

/** The battle field's own controls: the next stage, the way to it, and the chest of the idle heroes. */
export class MainHangUP extends page(MainHangUPUI) {
  private readonly strips: Image[] = []
  private readonly nodes: InstanceType<typeof MainMenuMapNodeUI>[] = []
  private mapOf = 0
  /** Whether the chest could be claimed, and called. */
  private chest = ''
  /** The stage at which the player was beaten last. */
  private lostAt = 0
  private isFullKnown = false

  override init() {
    super.init()
    const { ui } = this
    set(ui, { touch: 'through' })
    set(ui.falseGuideImg, { scaleX: -1, x: ui.falseGuideImg.width }) // its tail is on the other side
    ui.ackBtn.setClickHandler(() => this.onClick())
    ui.horseGuideBox.setClickHandler(() => this.onClickImgconibg())
    set(ui.fastBtn.iconImg, { skin: 'functionIcon_json.sword-war' })
    ui.fastBtn.nameLb.text = '速战'
    ui.fastBtn.setClickHandler(() => mvc.open('QuickChangeAlert'))
    ui.btnHelp.setClickHandler(() => mvc.open('TipsShow', RULES))
    ui.countBox0.setClickHandler(() => mvc.open('MainHangUpProfitTip'))
    for (const { name, place, label, icon } of SIDE) {
      ui[name].iconImg.skin = `functionIcon_json.${icon}`
      ui[name].nameLb.text = label
      ui[name].setClickHandler(() => spots.open(place))
    }
    ModuleMgr.popitemModule.initGuaji(ui.guajiBox)
  }
  override onTabOpen() {
    mvc.on('ATTACK_CHECKPOINT', this.onClick, this)
    mvc.on('MAIN_MENU_WAIT_GUIDE', this.showFalseGuide, this)
    mvc.on('View_onOpen', this.forgetHint, this)
    mvc.on('BATTLE_END', this.onFought, this)
    mvc.on('STAGE_RESIZE', this.forgetMap, this)
    super.onTabOpen()
    this.every(1000, () => this.onChangeBoxState())
  }
  override onTabClose() {
    super.onTabClose()
    mvc.off('ATTACK_CHECKPOINT', this.onClick, this)
    mvc.off('MAIN_MENU_WAIT_GUIDE', this.showFalseGuide, this)
    mvc.off('View_onOpen', this.forgetHint, this)
    mvc.off('BATTLE_END', this.onFought, this)
    mvc.off('STAGE_RESIZE', this.forgetMap, this)
  }
  private get next() {
    return DB.ins.worldMapDB.getCurInsTab()
  }

  // The next stage.
  onClick() {
    this.showFalseGuide(false)
    if (!this.next) return tip('敬请期待') // events lead here, too
    SoundHelper.getInstance().playTableMusic(ATTACK_SOUND, 1)
    if (isWarned || DB.ins.playerInfo.level <= Number(factorText(ASKED))) return this.toFighterHandle()
    const goOn = () => {
      isWarned = !!DB.ins.adventureDB?.isMaxLimit
      this.toFighterHandle()
    }
    askIfFull('当前游历值已达累积上限，将无法继续获得，是否继续挑战？（确定后本次登录内不再提醒）', '确定', goOn)
  }
  private toFighterHandle() {
    const { taskDB, playerInfo, isInBattleScene } = DB.ins
    const { level = 0 } = this.next ?? {}
    if (!taskDB.taskInfo.data || !this.next || isInBattleScene) return
    if (level > playerInfo.level) {
      tip(`${level}级可继续挑战`)
      return mvc.open('ItemWayWin', GD.Value_EXP)
    }
    ModuleMgr.arrayingModule?.openMainInsArrayingView(() => ModuleMgr.guideModule?.goNextStep('FIGHT_BTN'))
  }
  private showFalseGuide(visible = true) {
    const target = visible ? this.worthwhile : undefined
    this.ui.falseGuide.visible = target === this.ui.ackBtn
    if (target) ModuleMgr.falseGuideModule?.showFalseGuide(target)
    else ModuleMgr.falseGuideModule?.hideGuide()
  }
  /** What a player who rests does best next: take what he has earned; after a defeat grow, if he can; else fight. */
  private get worthwhile() {
    const { getTaskList, getStageRewards } = DB.ins.taskDB
    const isEarned = (rows: readonly { state: string }[]) => rows.find(({ state }) => state !== 'done')?.state === 'take'
    const wasBeaten = this.lostAt === this.next?.insId
    const ways: [control: string, isOpen: boolean][] = [
      ['日常任务', isEarned(getTaskList(MAIN))],
      ['点击通关奖励', isEarned(getStageRewards())],
      ['阵容按钮', wasBeaten && isRed('tab/1')],
      ['主城按钮', wasBeaten && isRed('city/recruit')],
    ]
    return GuideMgr.getInstance().get(ways.find(([, isOpen]) => isOpen)?.[0] ?? '') ?? this.ui.ackBtn
  }
  private onFought(entry: { type: number }) {
    const { type, result, isRePlay, param } = entry as BattleCacheData
    if (type === BattleType.MAIN_INS_FIGHT && !isRePlay) this.lostAt = result === 1 ? 0 : Number(param)
  }

  /** Who opens something needs no hint any more; the finger goes by itself. */
  private forgetHint() {
    this.ui.falseGuide.visible = false
  }

  // The chest.
  private onClickImgconibg() {
    askToClaim(() => (DB.ins.incomeDB.canClaim() ? mvc.open('IncomeAlert') : tip('累积到一定时间才能领取')))
  }
  private onChangeBoxState() {
    if (DB.ins.otherDB.viewNum) return // another screen covers it
    this.drawChest()
    const { canClaim, isWorthClaiming } = DB.ins.incomeDB
    const chest = `${canClaim()} ${isWorthClaiming()}`
    if (chest !== this.chest) mvc.send('MAINBAOXIANG_RED')
    this.chest = chest
    if (DB.ins.incomeDB.isFull) this.announceFull()
    else mvc.getView('HookRewardTip')?.close()
  }
  /** Once only: who lets it fill up knows. */
  private announceFull() {
    if (this.isFullKnown || DB.ins.playerInfo.level < Number(factorText(ANNOUNCED))) return
    this.isFullKnown = true
    ModuleMgr.guideModule?.whenQuiet(() => void (DB.ins.incomeDB.isFull && mvc.open('HookRewardTip')))
  }
  private drawChest() {
    const { ui } = this
    const { lineOffTime, isFull, isWorthClaiming } = DB.ins.incomeDB
    const chest = chestOf(lineOffTime)
    ui.imgCoinBg.skin = `mainRewardBox/${CHESTS[chest - 1]}.png`
    film(ui.coinEffBox, 'glitter', GLITTER[chest], { scale: 0.6 })
    ui.timeLb.text = isFull ? '收益已满' : TimeUtils.format1(lineOffTime)
    ui.boxRed.visible = isWorthClaiming()
  }

  override draw() {
    const { ui, next } = this
    this.drawChest()
    this.drawAttack(next)
    const { chapter } = DB.ins.taskDB
    this.showReward(earningsOf(getMainIns(chapter) ?? next))
    this.drawNext(chapter > 0 ? next : undefined)
    const present = DB.ins.worldMapDB.getPresentInsTab()
    const goal = next?.insId ?? THE_END
    if (present && goal !== this.mapOf) this.drawMap(present, goal)
    ui.fastBtn.redDot.visible = isRed('quick-battle')
    for (const { name, place } of SIDE) {
      const spot = spots.get(place)
      ui[name].visible = !!spot && (!spot.func || DB.ins.isOpenFunc(spot.func)) && (spot.shown?.() ?? true)
      ui[name].redDot.visible = isRed(place)
    }
  }
  private drawAttack(next?: MainIns) {
    const { ackBtn, ackLb, bossImg } = this.ui
    const isOver = !next
    const isEarly = !!next && (next.level ?? 0) > DB.ins.playerInfo.level
    const isBoss = next?.insType === LORD_STAGE
    ackBtn.gray = isOver
    ackBtn.touch = isOver ? 'none' : 'self'
    bossImg.visible = isBoss && !isOver && !isEarly
    ackLb.text = isOver ? '敬请期待' : isEarly ? `${next.level}级可挑战` : isBoss ? '挑战首领' : '挑战关卡'
  }
  private showReward(earnings: Item[]) {
    const { ui } = this
    const slots = [
      [ui.gjIcon_0, ui.gjLb_0],
      [ui.gjIcon_1, ui.gjLb_1],
      [ui.gjIcon_2, ui.gjLb_2],
    ] as const
    for (const [i, [icon, label]] of slots.entries()) {
      const one = earnings[i]
      icon.visible = label.visible = !!one
      if (!one) continue
      icon.skin = ImgUrlUtil.getMiddleItemById(one.id)
      label.text = StringUtils.numberToShortString(DB.ins.incomeDB.getIncomeValue(one))
    }
  }
  /** What the next victory is worth to the idle heroes. */
  private drawNext(next?: MainIns) {
    const { countBox0, countIcon0, countLab0 } = this.ui
    const [first] = earningsOf(next)
    countBox0.visible = !!first
    if (!first) return
    countIcon0.skin = ImgUrlUtil.getMiddleItemById(first.id)
    countLab0.text = `${StringUtils.numberToShortString(DB.ins.incomeDB.getIncomeValue(first))}/分`
  }
  /** In a narrower window the next stage may lie beside what shows. */
  private forgetMap() {
    this.mapOf = 0
  }
  /** Only when another stage comes next: the player may be looking around on the map. */
  private drawMap(present: MainIns, goal: number) {
    const { nodeBox } = this.ui
    this.mapOf = goal
    const { places, strips, scroll } = chapterMap(DB.ins.worldMapDB.getMainInsTabList(present.chapter), present)
    for (let i = this.strips.length; i < strips; i++)
      this.strips.push(nodeBox.addChildAt(set(new Image('mainMenu_json.strip'), { x: STRIP * i, touch: 'none' }), i))
    for (const [i, strip] of this.strips.entries()) strip.visible = i < strips
    for (let i = this.nodes.length; i < places.length; i++)
      this.nodes.push(nodeBox.addChild(set(new MainMenuMapNodeUI(), { touch: 'none' })))
    for (const [i, node] of this.nodes.entries()) {
      const place = places[i]
      node.visible = !!place
      if (!place) continue
      const { stage, x, y } = place
      const state = stage.insId < goal ? 1 : stage.insId === goal ? 2 : 0
      const size = state === 2 ? 38 : 24
      set(node.nodeImg, { skin: `mainMenu_json.node${state}`, width: size, height: size, x: (90 - size) / 2, y: 19 - size / 2 })
      node.numLb.text = stage.insType === LORD_STAGE ? '首领' : `${stage.chapter}-${stage.ins}`
      node.position.set(x - 20, y - 19)
    }
    nodeBox.contentWidth = STRIP * strips
    App.render.callLater(() => nodeBox.scrollTo(scroll))
  }
}
