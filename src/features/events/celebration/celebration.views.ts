/*
 * Draws the celebration's pages from the shared store and turns taps into calls on the module.
 * Handlers that last are set in `init`; `draw` fills the fields afresh from the store, so it must
 * cope with data that has not come yet. Pages whose data may have moved on ask for it again in
 * `onOpen`. The main view leads to six pages, and the stages and the beast open further windows of
 * their own.
 */
import { CallBack, StringUtils } from '#base'
import { getBattleWave, getMonsterNew, getNpcNew } from '#battle/battle.tables'
import { BattleType } from '#battle/battle-type'
import { showFigure } from '#battle/scene/panel-figure'
import { celebrate, float, swing } from '#cells/feast'
import { DAYS } from '#cells/feast.layout'
import { flash } from '#cells/films'
import { ImgUrlUtil } from '#cells/img-url-util'
import { toss } from '#cells/props'
import { panel } from '#framework/live'
import { SoundMgr } from '#media'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { getFighter, light, tapPrize } from '#play'
import { DB, GD, PC, tip } from '#state'
import { drawTimeLeft, GoodCard, prizeWin } from '#windows/prize-win'
import { damageRankWin, MAILED } from '#windows/rank'
import {
  SevenDaysBossViewUI,
  SevenDaysCeleMainViewUI,
  SevenDaysLoginWinUI,
  SevenDaysPassViewUI,
  SevenDaysPassWinUI,
  SevenDaysTaskWinUI,
  SevenDaysWishViewUI,
  STAGES,
} from './celebration.layout'
import { views } from './celebration.module'
import { DAILY, TASKS, WHOLE } from './celebration.store'
import { SevenDaysCeleRedPoint } from './red-points'

const db = DB.ins.sevenDaysCeleDB
const module = ModuleMgr.sevenDaysCeleModule
/**
 * A function, because the end is unknown until `info` comes and may change afterwards.
 */
const end = () => db.info?.endTime
const STAGE_HELP = 905_001
const BOSS_HELP = 906_001
const nth = (n: number, of: string) => `第${StringUtils.numToChn(n)}${of}`

/**
 * Without the main view the list starts at page 1, so page n is found at index n - 1.
 */
const [, ...PAGES] = views
/**
 * Serves both the six lanterns and the six tablets of the wishes; `as const` lets names such as
 * `item${page}` be checked by type.
 */
const places = [1, 2, 3, 4, 5, 6] as const

/** Six lanterns lead to the pages of the celebration. */
export class SevenDaysCeleMainView extends panel(SevenDaysCeleMainViewUI) {
  static NAME = 'SevenDaysCeleMainView'
  static ID = PC.SEVEN_DAYS_CELE
  override lv = MvcConst.VIEW_LV
  override init() {
    super.init()
    celebrate(this.ui, 'spark')
    for (const [i, page] of places.entries()) {
      const lantern = this.ui[`item${page}`]
      lantern.funcIcon.skin = `sevenDaysCele_json.img_mainIcon_${page}`
      lantern.clickBox.setClickHandler(() => this.enter(page))
      swing(lantern, i)
    }
  }
  private enter(page: (typeof places)[number]) {
    const func = db.checkFunc(page)
    // With `true` a closed function tells the player so, and the page stays shut.
    if (!DB.ins.isOpenFunc(func, true) || ModuleMgr.battleNewModule.checkFunBattleExit(func)) return
    mvc.open(PAGES[page - 1]!)
  }
  override draw() {
    drawTimeLeft(this.ui.timeTxt, end())
    for (const page of places) {
      const lantern = this.ui[`item${page}`]
      // One character to a line, so the name reads downwards: '七日' becomes '七', a line break, '日'.
      lantern.funcNameLb.text = [...(db.actMap[page]?.name ?? '')].join('\n')
      lantern.redImg.visible = SevenDaysCeleRedPoint.checkTypeRedPoint(page)
    }
  }
}

export class SevenDaysLoginWin extends panel(SevenDaysLoginWinUI) {
  static NAME = 'SevenDaysLoginWin'
  static ID = PC.SEVEN_DAYS_CELE1
  override isClickBlank = true
  override draw() {
    drawTimeLeft(this.ui.timeLb, end())
    const days = db.getDays()
    for (const n of DAYS) {
      const card = this.ui[`item${n}`]
      const day = days.find((one) => one.day === n)
      // The cards are fixed in the layout, while the days come from the table; a card without a
      // row is hidden.
      card.visible = !!day
      if (!day) continue
      const [item] = day.items
      card.dayLb.text = nth(n, '天')
      card.iconImg.skin = ImgUrlUtil.getMiddleItemById(item?.id)
      card.numLb.text = item ? `×${item.num}` : ''
      card.tipLb.text = day.label
      // Three looks: ready to take shows the glow, done shows the box over the plain label, and
      // not yet due shows the label alone.
      card.btnImg.visible = day.state !== 'take'
      card.getBg.visible = day.state === 'take'
      card.getBox.visible = day.state === 'done'
      // Set anew at each draw, since `day` holds the state and the claim as they were when it was
      // built.
      card.setClickHandler(() => tapPrize(day))
    }
  }
}

export class SevenDaysTaskWin extends panel(SevenDaysTaskWinUI) {
  static NAME = 'SevenDaysTaskWin'
  static ID = PC.SEVEN_DAYS_CELE2
  override isClickBlank = true
  private type = WHOLE
  override init() {
    super.init()
    this.ui.typeList.selectHandler = (index: number) => {
      // Index 0 is WHOLE (1) and index 1 is DAILY (2), which `draw` turns back with `type - 1`; an
      // index beyond these falls back to WHOLE.
      this.type = [WHOLE, DAILY][index] ?? WHOLE
    }
  }
  override onOpen() {
    super.onOpen()
    // Progress is made elsewhere in the game, so the numbers in the store may be behind.
    module.getSevenDaysCeleTaskInfo()
  }
  override draw() {
    this.ui.typeList.dataSource = [
      { name: '活跃任务', red: SevenDaysCeleRedPoint.checkCeleTaskTypeRedPoint(WHOLE) },
      { name: '每日任务', red: SevenDaysCeleRedPoint.checkCeleTaskTypeRedPoint(DAILY) },
    ]
    this.ui.typeList.selectedIndex = this.type - 1
    this.ui.list.dataSource = db.getTasks(this.type)
  }
}

/**
 * `getGoods` is an arrow field of the store, so it keeps its `this` when handed over bare; as an
 * ordinary method it would lose it.
 */
export class SevenDaysShopWin extends prizeWin(GoodCard, {
  title: '兑换商店',
  end,
  coin: () => db.coin ?? 0,
  lines: db.getGoods,
  // Looking in is what puts out the shop's dot.
  asks: () => module.seeShop(),
}) {
  static NAME = 'SevenDaysShopWin'
  static ID = PC.SEVEN_DAYS_CELE3
}

// ---- Stages

/** Whoever leads a stage's army stands on its drum. */
const foesOf = (stage: number) =>
  (getBattleWave(db.getStage(stage)?.battle ?? 0, 1)?.monShow ?? []).flatMap((text) => {
    // The second number in the text is the monster's id: '3_1205_1' would give 1205. An entry that
    // leads to no `npcId` is dropped, so the list may be shorter than `monShow`, or empty.
    const { npcId = 0, level } = getMonsterNew(Number(text.match(/\d+/g)?.[1])) ?? {}
    return npcId ? [{ id: npcId, star: getNpcNew(npcId)?.star, level }] : []
  })

export class SevenDaysPassView extends panel(SevenDaysPassViewUI) {
  static NAME = 'SevenDaysPassView'
  static ID = PC.SEVEN_DAYS_CELE5
  override init() {
    super.init()
    const { ui } = this
    celebrate(ui, 'leaf')
    ui.tipBtn.setClickHandler(() => mvc.open('TipsShow', STAGE_HELP))
    // `STAGES` here is the layout's list of stages; the store has a constant of the same name that
    // is a page number.
    for (const stage of STAGES) {
      ui[`stage${stage}`].setClickHandler(() => this.enter(stage))
      float(ui[`stage${stage}`].toImg, 0, 8)
    }
  }
  /**
   * With two cleared, stages 1 to 3 open and stage 4 asks for the third first. Cleared stages can
   * be looked at again.
   */
  private enter(stage: number) {
    if (stage > db.passNum + 1) tip(`请先通关${nth(stage - 1, '关')}`)
    else mvc.open('SevenDaysPassWin', stage)
  }
  override draw() {
    const { ui } = this
    const cleared = db.passNum
    drawTimeLeft(ui.timeTxt, end())
    const chest = db.getChest(STAGES.length)
    // The chest is built from the current progress, so its handler has to be replaced with it.
    ui.rewardBox.setClickHandler(() => tapPrize(chest, '通关全部六关，可领取奖励'))
    ui.rewardHalo.visible = ui.rewardRed.visible = chest.state === 'take'
    ui.rewardImg.gray = chest.state === 'done'
    ui.passLb.text = `已通关 ${cleared}/${STAGES.length}，全部通关可领取大奖`
    for (const stage of STAGES) {
      const one = ui[`stage${stage}`]
      // With two cleared, stage 3 gets the big drum and the arrow. Once the last is cleared, no
      // stage is next.
      const isNext = stage === cleared + 1
      const isCleared = stage <= cleared
      // The first of the foes stands for the army; without foes the lookup goes to 0 and `lord`
      // may be missing.
      const lord = getFighter(foesOf(stage)[0]?.id ?? 0)
      one.lvLb.text = nth(stage, '关')
      one.bigImg.visible = one.toImg.visible = isNext
      one.smallImg.visible = !isNext
      one.gotImg.visible = isCleared
      // A cleared stage passes an empty model name, so its lord no longer stands there. Odd stages
      // face one way and even ones the other.
      showFigure(one.roleBox, isCleared ? '' : lord?.modelId, { dir: stage % 2 ? GD.ES : GD.SW, size: 1.3 })
    }
  }
}
export class SevenDaysPassWin extends panel(SevenDaysPassWinUI)<number> {
  static NAME = 'SevenDaysPassWin'
  override isClickBlank = true
  override init() {
    super.init()
    this.ui.goBtn.setClickHandler(() => {
      module.toStage(this.param)
      this.close()
    })
  }
  override draw() {
    const { ui, param: stage } = this
    const isCleared = stage <= db.passNum
    ui.titleLabel.text = nth(stage, '关')
    ui.roleList.dataSource = foesOf(stage)
    // Each item is copied before `state` is added, which keeps the rows of the table as they are.
    ui.rewardList.dataSource = (db.getStage(stage)?.firstRewards ?? []).map((item) => ({ ...item, state: isCleared ? 'taken' : undefined }))
  }
}

// ---- The beast

export class SevenDaysBossView extends panel(SevenDaysBossViewUI) {
  static NAME = 'SevenDaysBossView'
  static ID = PC.SEVEN_DAYS_CELE6
  override init() {
    super.init()
    const { ui } = this
    celebrate(ui, 'spark')
    float(ui.roleImg, 0, 6)
    ui.goBtn.setClickHandler(() => module.toBeast())
    ui.addBtn.setClickHandler(() => mvc.open('ActBossAddWin', BattleType.SEVEN_DAYS_CELE_BOSS))
    ui.rankBtn.setClickHandler(() => mvc.open('SevenDaysBossRankWin'))
    ui.rewardBtn.setClickHandler(() => mvc.open('ActRankRewardWin', { tip: MAILED, list: db.getRewards() }))
    // This way in goes round the main view, so the tasks' own function has to be checked here as
    // well.
    ui.taskBtn.setClickHandler(() => DB.ins.isOpenFunc(db.checkFunc(TASKS), true) && mvc.open('SevenDaysTaskWin'))
    ui.tipBtn.setClickHandler(() => mvc.open('TipsShow', BOSS_HELP))
  }
  override onOpen() {
    super.onOpen()
    // A fight changes both damage and rank, and other players move the ranking too.
    module.getSevenDaysCeleBossInfo()
  }
  override draw() {
    const { ui } = this
    const { bossRank, topThreeRank = [] } = db.bossInfo ?? {}
    drawTimeLeft(ui.timeTxt, end())
    ui.nameTxt.text = db.boss?.name ?? ''
    if (db.boss) ui.roleImg.skin = `zhaomu/${db.boss.rid}.png`
    // Searched by rank and not by position, so a list with gaps or in another order still fills
    // the right line; an empty place gets the waiting text.
    for (const place of [1, 2, 3] as const) ui[`rankTxt${place}`].text = topThreeRank.find(({ rank }) => rank === place)?.name ?? '虚位以待'
    const rewards = db.checkRankReward()
    ui.rewardList.dataSource = rewards
    ui.tipLb.visible = !rewards.length
    // A rank of 0 and a rank not yet known both read as unranked.
    ui.myRank.text = `我的排名：${bossRank || '未上榜'}`
    ui.myHurt.text = db.tellDamage()
    // The dot belongs to the tasks, which can be opened from this page.
    ui.redImg.visible = SevenDaysCeleRedPoint.checkTypeRedPoint(TASKS)
  }
}
/**
 * `getBossRankList` and `getPlaces` are arrow fields and can be passed bare, whereas `bossDamage`
 * is a getter and needs a function to be read afresh.
 */
export class SevenDaysBossRankWin extends damageRankWin({
  title: '伤害榜',
  ask: module.getBossRankList,
  best: () => db.bossDamage,
  places: db.getPlaces,
}) {
  static override NAME = 'SevenDaysBossRankWin'
}

// ---- Wishes

/** How long the light stays on a tablet: ever longer, until it rests. */
const STEPS = 17
/**
 * Grows by 14 with each step: 60 at step 0, 74 at step 1, 284 at step 16.
 */
const pauseAt = (step: number) => 60 + 14 * step
const REST = 1100

export class SevenDaysWishView extends panel(SevenDaysWishViewUI) {
  static NAME = 'SevenDaysWishView'
  static ID = PC.SEVEN_DAYS_CELE4
  override init() {
    super.init()
    const { ui } = this
    celebrate(ui, 'leaf')
    for (const [i, place] of places.entries()) swing(ui[`glim${place}`], i)
    ui.oneBtn.setClickHandler(() => {
      // A running draw swallows the tap first, then the count is checked, and last the choices, so
      // a player without wishes is not asked to choose.
      if (module.wish.isBusy) return
      if (!db.wishInfo?.wishNum) tip('祈愿次数不足，每日登录与完成任务可获得')
      else if (db.checkCanWish()) module.makeWish()
    })
  }
  override onOpen() {
    super.onOpen()
    // The draw belongs to the module and outlives this view, so the view lends it the animation on
    // opening and closes it on leaving.
    module.wish.play = ({ place }, done) => this.wander(place, done)
    module.getWishInfo()
  }
  override onClose() {
    super.onClose()
    module.wish.close()
  }
  private shine(place: number) {
    // A place of 0 matches no tablet and puts them all out.
    for (const one of places) this.ui[`glim${one}`].lightImg.alpha = Number(one === place)
  }
  /** The wish flares up on its tablet, and the tree sheds its blossoms. */
  private fulfil(place: number) {
    SoundMgr.play('burst')
    flash(this.ui[`glim${place as (typeof places)[number]}`].effBox, 'UI2028_1', { scale: 1.3 })
    const fall = { y: -260, count: 40, size: 34, wide: 340, high: 90, fall: 560, ms: 1500, spread: 400 }
    toss(this.ui.effBox, ['feast_json.petal', 'feast_json.spark'], fall)
  }
  private wander(last: number, done: () => void) {
    const count = STEPS + last
    const stop = light(
      Array.from({ length: count }, (_, step) => (step === count - 1 ? REST : pauseAt(step))),
      (step) => {
        SoundMgr.play('tick')
        this.shine(1 + (step % places.length))
        if (step === count - 1) this.fulfil(last)
      },
      done,
    )
    // For breaking off early: the timers stop and no tablet stays lit.
    return () => {
      stop()
      this.shine(0)
    }
  }
  override draw() {
    const { ui } = this
    const { wishNum = 0 } = db.wishInfo ?? {}
    ui.numTxt.text = `可祈愿次数：${wishNum}`
    ui.oneBtn.gray = !wishNum
    ui.oneBtn.showPoint = wishNum > 0
    const wishes = db.getWishes()
    // Places without a choice have no entry in `wishes`, so their tablets are hidden.
    for (const place of places) ui[`glim${place}`].visible = wishes.some((one) => one.place === place)
    for (const { place, select, thing } of wishes) {
      const tablet = ui[`glim${place as (typeof places)[number]}`]
      const choose = () => {
        // The choices must not change while a wish is being drawn.
        if (module.wish.isBusy) return
        const take = (index: number) => module.chooseWish(place, select[index]!.id)
        mvc.open('ItemSelectedView', {
          list: select,
          useSelParm: true,
          titleName: '许愿',
          callBack: new CallBack(take, this),
          selectIndex: thing ? select.indexOf(thing) + 1 : 0,
        })
      }
      tablet.iconImg.skin = ImgUrlUtil.getMiddleItemById(thing?.id)
      tablet.numLb.text = thing ? `×${thing.num}` : ''
      tablet.addBtn.visible = !thing
      tablet.changeBtn.visible = !!thing
      // `choose` holds this draw's `select` and `thing`, so it is replaced whenever they may have
      // changed.
      tablet.setClickHandler(choose)
    }
  }
}
