/*
 * Shows the practice ground in windows for the yard, battle reports, chests, gifts, the ranking
 * and the rewards. They ask the module for data, and what the store holds is read back from it in
 * draw. Reports, gift lists and rankings come as mvc events instead and are handled by a show
 * method, so those listeners are set before the request goes out. The chosen camp and the
 * difficulty for a sweep live in the shared store, not in the windows.
 */
import { StringUtils, TimeUtils } from '#base'
import { drawRate } from '#cells/goals'
import { tellNone } from '#cells/places'
import { panel } from '#framework/live'
import { Label, turn } from '#kit'
import { ModuleMgr, mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { countdown, steadyRows } from '#play'
import { set } from '#set'
import { DB, placesText, plain, tip } from '#state'
import { CommonRewardRankWin } from '#windows/rank'
import { drill } from './drill'
import { LegionPracticeMainViewUI, LegionPracticeRecordViewUI } from './practice.layout'
import { getPracticeF, getPracticeFRSubId } from './practice.tables'
import { CAMPS, readMerit } from './rules'
import {
  LegionPracticeGiveRecordItemUI,
  LegionPracticeGiveRecordViewUI,
  LegionPracticeGiveViewUI,
  LegionPracticeRewardViewUI,
  LegionPracticeTreasureViewUI,
} from './treasure.layout'

const HELP = 90_090_001
/**
 * Store and module are fetched once, as this code loads, so both must exist by then.
 */
const db = DB.ins.legionPracticeDB
const module = ModuleMgr.legionPracticeModule
const NAME = 'b36628'
const GOOD = '4c8b72'
const FOE = 'a5281d'
const colored = StringUtils.getColorHtmlString
const campName = (camp: number) => DB.ins.newRoleDB.nameDic[camp] ?? ''

/** The yard where the legion wears down one camp after the other. */
export class LegionPracticeMainView extends panel(LegionPracticeMainViewUI) {
  static NAME = 'LegionPracticeMainView'
  override isBare = true
  /** Where one fought, one pays for a sweep once a comrade has broken the camp. */
  private readonly steady = steadyRows()
  override init() {
    super.init()
    const { ui } = this
    ui.drillBox.ac(drill())
    ui.btnHelp.setClickHandler(() => mvc.open('TipsShow', HELP))
    ui.btnRank.setClickHandler(() => mvc.open('LegionPracticeRankView'))
    ui.btnReward.setClickHandler(() => mvc.open('LegionPracticeRewardView'))
    ui.btnOrder.setClickHandler(() => mvc.open('LegionPracticeGiveView'))
    ui.btnRecord.setClickHandler(() => mvc.open('LegionPracticeRecordView'))
    ui.btnTreasure.setClickHandler(() => mvc.open('LegionPracticeTreasureView'))
  }
  override onOpen() {
    super.onOpen()
    // Notes the present server second as the last look, which stops checkRed from calling for
    // waiting orders for the rest of that day.
    db.updateOnceRed(true)
    module.requestInfo()
  }
  /**
   * Decides at the tap whether it means a fight or a sweep: without info nothing happens, without
   * orders there is only a tip, and a camp with a share below 1 is fought while a broken one is
   * swept.
   */
  private strike(camp: number) {
    if (!db.info) return
    if (!db.info.remainChallengeTimes) return tip('将令不足')
    if (!db.isBroken(camp)) return module.challenge(camp)
    // requestSweep is handed only the camp, so the difficulty has to be in the store before the
    // call.
    db.selectDiffType = db.initDiffType
    module.requestSweep(camp)
  }
  override draw() {
    const { ui } = this
    ui.diffLb.text = db.info ? `难度：${getPracticeF(db.initDiffType)?.name ?? ''}` : ''
    ui.ordersLb.text = db.info ? `将令剩余：${db.info.remainChallengeTimes}` : ''
    countdown(ui.timeLb, db.end, (left) => `挑战倒计时：${TimeUtils.format5(left)}`)
    // The treasure window has a page for pass rewards too, so its dot stands for both kinds; the
    // reward window only hands out the latter.
    ui.btnTreasure.redDot.visible = db.hasBoxReward() || db.hasPassReward()
    ui.btnReward.redDot.visible = db.hasPassReward()
    // Exactly one yard is visible. A difficulty without inner camps stays in the first yard even
    // when all its outer camps have fallen.
    ui.easyBox.visible = !db.isInner
    ui.hardBox.visible = db.isInner
    const { camp1, camp2, camp3 } = ui.easyBox
    const { camp5, camp6 } = ui.hardBox
    // The key holds a 1 for each broken camp, so it changes just when a tap would turn from a
    // fight into a sweep: with only camp 1 fallen it is 1, 0, 0, 0, 0.
    const steady = this.steady(CAMPS.map((camp) => Number(db.isBroken(camp))))
    // Object.entries turns the keys into strings, hence the Number below. Slots of the hidden yard
    // are filled as well; a camp that the difficulty lacks has share 0.
    for (const [camp, slot] of Object.entries({ 1: camp1, 2: camp2, 3: camp3, 5: camp5, 6: camp6 })) {
      const id = Number(camp)
      const share = db.shareOf(id)
      // Rounded down so that 100% never shows on a camp that still stands: 995 of 1000 gives 99%.
      drawRate(slot, Math.floor(100 * share), 100)
      slot.rateLb.text = `${Math.floor(100 * share)}%`
      slot.passedImg.visible = share === 1
      // aim is undefined until some camp is partly worn down, and then no slot is marked.
      slot.maskImg.visible = id === db.aim
      slot.btnGo.label = share === 1 ? '扫 荡' : '挑 战'
      const strike = steady(() => this.strike(id))
      slot.btnGo.setClickHandler(strike)
      slot.clickBox.setClickHandler(strike)
    }
  }
}

export class LegionPracticeRecordView extends panel(LegionPracticeRecordViewUI) {
  static NAME = 'LegionPracticeRecordView'
  override onOpen() {
    super.onOpen()
    mvc.on('LEGION_PRACTICE_BATTLERECORD', this.show, this)
    module.requestBattleRecord()
  }
  private show(records: Reply<'GROUP_PRACTICE_GET_BATTLE_RECORDS'>['records']) {
    tellNone(this.ui.noneBox, records.length ? '' : '暂无战报')
    this.ui.list.dataSource = records.map(({ time, playerName, camp, value }) => ({
      time: TimeUtils.dateFormat('MM-dd\nhh:mm', time),
      text: `${colored(plain(playerName), FOE)}挑战${campName(camp)}营，识破值${colored(`+${value}`, GOOD)}`,
    }))
  }
}

/**
 * Adds to each row the claim for its own difficulty. Both the treasure and the reward window use
 * these rows, so a state looks the same in either.
 */
const passRewards = () => db.getShowPassRewardList().map((row) => ({ ...row, take: () => module.requestReceiveDifficultyReward(row.id) }))
/**
 * The places become text, [4, 10] for instance 第4~10名. The rewards are those of the legion's
 * present difficulty, and the list is empty if that has no row.
 */
const rankRewards = () => db.getRankList(db.initDiffType).map(({ rank, reward }) => ({ rank: placesText(...rank), items: reward }))

/**
 * Index of the second tab; it has to match the order of the tab names in the layout.
 */
const PASSED = 1
/** What the camps have left behind, and what getting through a difficulty brings. */
export class LegionPracticeTreasureView extends panel(LegionPracticeTreasureViewUI) {
  static NAME = 'LegionPracticeTreasureView'
  /**
   * The camp is chosen before the base class opens the window, so it starts on the first camp that
   * this difficulty has and not on the one left selected last time.
   */
  override onOpen() {
    const [first] = db.getCampInfoList()
    this.turnTo(first?.key ?? 1)
    super.onOpen()
  }
  /**
   * The selection changes at once while the chests arrive later. Until then the list in the store
   * belongs to the former camp, and getBoxInfo returns nothing.
   */
  private turnTo(camp: number) {
    db.selectedCamp = camp
    module.requestGetBoxList(camp)
  }
  /**
   * The order of the checks matters. Whether the camp is broken can be told without the list;
   * whether the player has had his chest can be told only from the list of this very camp, else he
   * would get the wrong tip. A chest that somebody has opened does nothing.
   */
  private take(seqId: number) {
    const { selectedCamp: camp, boxListInfo } = db
    if (!db.isBroken(camp)) return tip('该阵营暂未突破')
    if (boxListInfo?.camp !== camp) return // his chests are still on their way
    if (!boxListInfo.availableBoxCamps.includes(camp)) return tip('该奖励您已领取')
    if (!db.getBoxInfo(seqId)) module.requestOpenBox(camp, seqId)
  }
  override draw() {
    const { ui } = this
    const isPassed = ui.topTabs.selectedIndex === PASSED
    ui.treasureBox.visible = !isPassed
    ui.passBox.visible = isPassed
    ui.titleLabel.text = isPassed ? '通关奖励' : '幻将宝藏'
    // The two flags stand in the order of the tabs: chests first, pass rewards second.
    for (const [i, red] of [db.hasBoxReward(), db.hasPassReward()].entries()) ui.topTabs.items[i]!.showPoint = red
    if (isPassed) {
      ui.passList.dataSource = passRewards()
      return
    }
    const camps = db.getCampInfoList()
    const { rewardId = 0, availableBoxCamps = [] } = db.boxListInfo ?? {}
    ui.campTabs.dataSource = camps.map(({ key: camp }) => ({
      camp,
      red: availableBoxCamps.includes(camp),
      tap: () => turn(ui.campTabs, () => this.turnTo(camp)),
    }))
    ui.campTabs.selectedIndex = camps.findIndex(({ key }) => key === db.selectedCamp)
    // Chests are numbered from 1, so row 0 asks for seqId 1. The row count comes from the info,
    // not from the list, so all rows stand there before the chests arrive, with no name and no
    // prize.
    ui.list.dataSource = Array.from({ length: db.info?.totalBoxNum ?? 0 }, (_, i) => {
      const { subId, playerName = '' } = db.getBoxInfo(i + 1) ?? {}
      return { prize: subId ? getPracticeFRSubId(rewardId, subId)?.reward[0] : undefined, playerName, tap: () => this.take(i + 1) }
    })
  }
}

export class LegionPracticeGiveView extends panel(LegionPracticeGiveViewUI) {
  static NAME = 'LegionPracticeGiveView'
  /**
   * The reply comes as an event and is not kept in the store, so the members are held here for
   * draw.
   */
  private members: Reply<'GROUP_PRACTICE_GET_RECEIVE_LIST'>['list'] = []
  private readonly steady = steadyRows()
  override init() {
    super.init()
    this.ui.linkLb.setClickHandler(() => mvc.open('LegionPracticeGiveRecordView'))
  }
  override onOpen() {
    mvc.on('LEGION_PRACTICE_GIVELIST', this.show, this)
    // A change in the legion can alter who is on the list, so it is asked for again, but only
    // while the player still belongs to one.
    mvc.on('LEGION_GROUP_UPDATE_INFO', () => void (DB.ins.armyDB.hasAramy() && module.requestGiveList()), this)
    super.onOpen()
    module.requestGiveList()
  }
  /**
   * Leaves out the player himself, as the orders are for others.
   */
  private show(list: Reply<'GROUP_PRACTICE_GET_RECEIVE_LIST'>['list']) {
    this.members = list.filter(({ playerId }) => playerId !== DB.ins.playerInfo.playerId)
  }
  override draw() {
    const most = db.getMaxReceiveTimes()
    this.ui.leftLb.text = `今日剩余赠送次数：${db.givesLeft}`
    // The key is the row order of player ids. requestGive is handed over without its object, so it
    // must work without being called on the module.
    const give = this.steady(this.members.map(({ playerId }) => playerId))(module.requestGive)
    this.ui.list.dataSource = this.members.map(({ playerId, head, level, name, fightValue, times }) => ({
      playerId,
      head,
      level: `${level}级`,
      playerName: name,
      fightValue: `战力：${StringUtils.numberToShortString(fightValue)}`,
      times: `${times}/${most}`,
      isFull: db.givesLeft <= 0 || times >= most,
      // Tells why nothing can be given, first for the player's own limit, then for the member's.
      // givesLeft is read at the tap, whereas times is the count from when the row was made.
      give() {
        if (db.givesLeft <= 0) tip('已无赠送次数')
        else if (times >= most) tip('玩家受赠次数达上限')
        else give(playerId)
      },
    }))
  }
}

const LINE = { x: 20, width: 520, height: 33, size: 24, align: 'center' as const, isHtml: true }
/** What members have given each other, day by day. */
export class LegionPracticeGiveRecordView extends panel(LegionPracticeGiveRecordViewUI) {
  static NAME = 'LegionPracticeGiveRecordView'
  override onOpen() {
    super.onOpen()
    mvc.on('LEGION_PRACTICE_GIVERECORD', this.show, this)
    module.requestGiveRecord()
  }
  /**
   * Rebuilds the whole list from the records. They are gathered by month and day in a Map, which
   * keeps the order in which days first occur, so the order of the records decides that of the
   * groups.
   */
  private show(records: Reply<'GROUP_PRACTICE_GET_GIFT_RECORDS'>['records']) {
    const { recordPanel, noneBox } = this.ui
    tellNone(noneBox, records.length ? '' : '暂无赠送记录')
    const days = new Map<string, typeof records>()
    for (const gift of records) {
      const day = TimeUtils.dateFormat('MM月dd日', gift.time)
      days.set(day, [...(days.get(day) ?? []), gift])
    }
    // The old groups have to go first, else a second reply would put its groups on top of them.
    for (const old of recordPanel.removeChildren()) old.destroy()
    let y = 0
    for (const [day, gifts] of days) {
      const group = recordPanel.addChild(set(new LegionPracticeGiveRecordItemUI(), { x: 20, y }))
      group.dateLb.text = day
      for (const [i, { type, playerName }] of gifts.entries()) {
        const [name, you, order] = [colored(plain(playerName), NAME), colored('您', NAME), colored('将令X1', GOOD)]
        // Type 1 is a gift that the player received; any other type counts as one that he gave.
        const text = type === 1 ? `${name}赠送${you}${order}` : `${you}赠送${name}${order}`
        // The first line sits at 33 × 1 + 8 = 41, below the date, and the next at 74.
        group.ac(set(new Label(), { ...LINE, y: LINE.height * (i + 1) + 8, styleName: 'text', text }))
      }
      // Two gifts make a height of 33 × 3 + 26 = 125, and the next day starts right there. The
      // height is set by hand to cover the lines added above.
      group.height = LINE.height * (gifts.length + 1) + 26
      y += group.height
    }
  }
}

export class LegionPracticeRankView extends CommonRewardRankWin {
  static override NAME = 'LegionPracticeRankView'
  override onOpen(param?: unknown) {
    mvc.on('LEGION_PRACTICE_RANKLIST', this.show, this)
    super.onOpen(param)
  }
  override getInfo() {
    module.requestGetRank()
  }
  override draw() {
    this.ui.titleLabel.text = this.ui.tabBtn.selectedIndex ? '排行奖励' : '排行榜'
  }
  /**
   * The extra text of an entry carries four numbers: "250-3-1-2" gives value 250, 3 breaks,
   * fashion 1 and sex 2. The first also serves as the score.
   */
  private show(entries: Reply<'GROUP_PRACTICE_GET_RANK_LIST'>['list']) {
    const list = entries.map(({ extend, ...entry }) => {
      const { value, breaks, fashion, sex } = readMerit(extend)
      return { ...entry, fashion, sex, score: value, words: `识破值：${value}<br/>突破次数：${breaks}` }
    })
    // One less than the number of entries, but at least 9: four entries give 9, twelve give 11.
    this.rank.setData({ list, len: Math.max(list.length, 10) - 1 })
    this.rank.showView()
    const own = list.find(({ playerId }) => playerId === DB.ins.playerInfo.playerId)
    // A player who is not among the entries gets an empty label, which also clears an earlier
    // score.
    this.ui.roleRank.powerTxt.text = own ? `识破值：${own.score}` : ''
  }
  override setRankData() {
    const { list, tipLb } = this.ui.rewardRank
    tipLb.text = '每周一结算，奖励通过邮件发放'
    list.dataSource = rankRewards()
  }
}

/**
 * Index of the ranking tab; the other one shows the pass rewards.
 */
const RANKS = 1
/** All that there is to be earned, on two pages. */
export class LegionPracticeRewardView extends panel(LegionPracticeRewardViewUI) {
  static NAME = 'LegionPracticeRewardView'
  override draw() {
    const { ui } = this
    const isRanks = ui.tab.selectedIndex === RANKS
    ui.titleLabel.text = isRanks ? '排行奖励' : '通关奖励'
    ui.headLb1.text = isRanks ? '排名' : '难度'
    ui.tab.items[0]!.showPoint = db.hasPassReward()
    ui.passList.visible = !isRanks
    ui.rankList.visible = isRanks
    // Both lists are filled whichever page is open, so turning the page only has to switch their
    // visibility.
    ui.passList.dataSource = passRewards()
    ui.rankList.dataSource = rankRewards()
  }
}
