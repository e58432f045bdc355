/*
 * Draws the ladder's main, ranking, report and worship windows from the shared store and passes
 * the player's taps to the module. The main and worship windows request fresh main info when they
 * open, while the ranking window asks for its own list and draws on an event. A window can be
 * drawn before any reply has come, so the drawing code tells "no data yet" from "nobody there" and
 * leaves texts blank in the first case.
 */
import { StringUtils, TimeUtils } from '#base'
import { showFigure } from '#battle/scene/panel-figure'
import { Smoke } from '#cells/drift'
import { headOf } from '#cells/head-cell'
import { drawMedal } from '#cells/medal'
import { tellNone } from '#cells/places'
import { titleOf } from '#cells/rank-cell'
import { DISPLAYS } from '#features/commerce/shop/shop.tables'
import { Glory } from '#features/pvp/hub/glory'
import { PLACES } from '#features/pvp/hub/podium'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { countdown, figureOf, readLook } from '#play'
import { DB, GD, PC, tip } from '#state'
import { placesText } from '#state/texts'
import { CommonRewardRankWin } from '#windows/rank'
import * as layouts from './ladder.layout'
import type { Challenger, Champion } from './ladder.store'
import './ladder.module'
import { changeOf, HELP, isIn, SHOP } from './rules'

const db = DB.ins.crazyChampioDB
const module = ModuleMgr.crazyChampionModule
const power = (value: number) => StringUtils.numberToShortString(value)
const modelOf = (fashionInfo: string) => figureOf(readLook(fashionInfo)).model

/** The mountain: the player among those whom he may challenge, the first of all at its summit. */
export class CrazyChampionMainView extends panel(layouts.CrazyChampionMainViewUI) {
  static NAME = 'CrazyChampionMainView'
  static ID = PC.CRAZY_CHAMPION
  override lv = MvcConst.VIEW_LV_1
  override currencyDisplayId = DISPLAYS[SHOP]!
  override init() {
    super.init()
    const { ui } = this
    ui.gloryBox.ac(new Glory({ x: 360, y: -50 }, 0.9))
    ui.btnHelp.setClickHandler(() => mvc.open('TipsShow', HELP))
    ui.btnWorship.setClickHandler(() => mvc.open('CrazyChampionWorshipView'))
    ui.btnRank.setClickHandler(() => mvc.open('CrazyChampionRankWin'))
    ui.btnReport.setClickHandler(() => mvc.open('CrazyChampionReportView'))
    ui.btnDefence.setClickHandler(module.editDefence)
    ui.btnShop.setClickHandler(() => mvc.open('ShopMainView', SHOP))
    ui.btnAdd.setClickHandler(() => module.sendBuyChallenge(true))
    ui.btnOneKey.setClickHandler(() => this.sweep())
  }
  override onOpen() {
    super.onOpen()
    module.sendMainInfo() // somebody may have taken a place meanwhile
  }
  /**
   * The first slot is the summit. The order has to match showChallengeData, which puts the best
   * place first.
   */
  private get slots() {
    const { slot1, slot2, slot3, slot4, slot5, slot6, slot7, slot8, slot9 } = this.ui
    return [slot1, slot2, slot3, slot4, slot5, slot6, slot7, slot8, slot9]
  }
  /**
   * The place is checked before the fights left, so nobody is offered a purchase for a sweep he
   * can't use. If rewards end at place 5000, `limit` is 5001 and the tip names 5000.
   */
  private sweep() {
    if (!db.checkOneKey(db.limit)) tip(`进入前${db.limit - 1}名后可一键扫荡`)
    else if (!db.nowChallengeTimes()) module.sendBuyChallenge(true)
    else module.sendChallenge(true)
  }
  /**
   * Taps on the player's own figure do nothing. The season and the reach are checked before the
   * fights left, so a purchase is offered only when the challenge could otherwise go ahead.
   * Without a reach from the table the request is sent and the server decides.
   */
  private challenge({ playerId, rank }: Challenger) {
    const reach = db.checkChallengeRank()
    if (playerId === DB.ins.playerInfo.playerId) return
    if (!db.checkOpenTime()) tip('赛季已结束')
    else if (reach && !isIn(rank, reach)) tip(`当前可挑战${placesText(reach.min, reach.max)}`)
    else if (!db.nowChallengeTimes()) module.sendBuyChallenge(true)
    else module.sendChallenge(false, playerId)
  }
  override draw() {
    const { ui } = this
    const { playerInfo } = DB.ins
    // The same object that stands in the shown list, if he is in it, because the store filters its
    // entries without copying them. The halo below relies on that identity.
    const mine = db.myChallengeData()
    const all = db.showChallengeData() ?? []
    // A smaller number is a better place. A player without a place counts everybody within reach
    // as ahead.
    const isAhead = ({ rank }: Challenger) => (!mine?.rank || rank < mine.rank) && db.canReach(rank)
    // The list runs from best to worst, so the last one ahead is the nearest above the player: at
    // place 8 with 5, 6 and 7 shown and in reach, it is 7.
    const next = all.findLast((one) => one && isAhead(one))
    for (const [i, slot] of this.slots.entries()) {
      const one = all[i]
      slot.visible = !!one
      if (!one) continue
      const { rank, playerName, figthValue, fashionInfo } = one
      showFigure(slot.boneBox, modelOf(fashionInfo), { dir: i % 2 ? GD.ES : GD.SW, size: i ? 1.05 : 1.4 })
      slot.haloImg.visible = one === mine
      slot.dareImg.visible = isAhead(one)
      drawMedal(slot.rankImg, slot.rankLb, rank)
      slot.nameLb.text = playerName
      slot.powerLb.text = power(figthValue)
      // Cleared on the other slots, because the nearest rival can move to another slot between two
      // drawings.
      slot.guide = one === next ? '巅峰对手' : ''
      slot.setClickHandler(() => this.challenge(one))
    }
    // An end time of 0 means that no info has come, so the closing text stays empty instead of
    // declaring the season over.
    countdown(
      ui.timeLabel,
      db.endTime(),
      (left) => `赛季剩余：<font color="#8df0b7">${TimeUtils.format4(left)}</font>`,
      db.endTime() ? '赛季已结束' : '',
    )
    headOf(ui.headItem).setDateByHead(playerInfo.head, 0)
    ui.myName.text = playerInfo.name
    ui.myPower.text = `战力：${power(playerInfo.fightValue)}`
    // Worship data serves as the sign that a reply has arrived; before that, the label stays blank
    // rather than calling the player unranked.
    ui.myRank.text = mine?.rank ? placesText(mine.rank) : db.worshipData() ? '未上榜' : ''
    ui.timesLabel.text = `挑战次数：${db.nowChallengeTimes()}`
    // The same two conditions as in sweep, which names the reason when tapped.
    ui.btnOneKey.gray = !db.checkOneKey(db.limit) || !db.nowChallengeTimes()
    ui.btnWorship.redDot.visible = db.checkRedpoint()
  }
}

/**
 * Adapts the shared ranking and reward window through its overridden hooks. getInfo merely sends
 * the request; the list is filled in showRanking once CRAZY_RANK_INFO is raised.
 */
export class CrazyChampionRankWin extends CommonRewardRankWin {
  static override NAME = 'CrazyChampionRankWin'
  override init() {
    super.init()
    this.ui.roleRank.noneLb.text = '请静待活动开启'
    mvc.on('CRAZY_RANK_INFO', this.showRanking, this)
  }
  override setItemRender() {
    this.ui.tabBtn.labels = '排行榜,排行奖励'
  }
  override getInfo() {
    module.sendRankInfo()
  }
  private showRanking() {
    const list = db.rankInfo()
    // A player below the end of the ranking isn't in it, so his entry from the main info stands
    // in.
    const mine = db.myRankInfo() ?? db.myChallengeData()
    const told = (value: number) => `战力：${power(value)}`
    // Renames loadstagt and fashionInfo to the fields the ranking takes. `len` is one less than
    // the count, held at 0 for an empty list.
    this.rank.setData({
      list: list.map(({ figthValue, loadstagt: loadStage, fashionInfo: extend, ...one }) => ({
        ...one,
        loadStage,
        extend,
        words: told(figthValue),
      })),
      len: Math.max(0, list.length - 1),
      myStr: mine?.rank ? told(mine.figthValue) : '',
    })
    this.rank.showView()
    // Entries without a player id are passed over, and so are places from 4 on. The cast to 1
    // merely satisfies the type of the numbered field name.
    for (const { rank, playerId, level, loadstagt: loadStage } of list)
      if (playerId && rank < 4) this.ui.roleRank[`titleTxt${rank as 1}`].text = `Lv.${level}${titleOf({ loadStage })}`
    this.ui.roleRank.rankLb.text = `我的排名：${mine?.rank || '未上榜'}`
  }
  override setRankData() {
    const { list, tipLb } = this.ui.rewardRank
    tipLb.text = '排行奖励活动结束时通过邮件发放'
    // Rows without a band are dropped; otherwise the first band gives the text for the places.
    list.dataSource = db.rewards.flatMap(({ ranking, breakReward: items }) =>
      ranking[0] ? { rank: placesText(ranking[0].min, ranking[0].max), items } : [],
    )
  }
}

/**
 * Sends no request for reports itself: it shows those that came with the last main info, which the
 * store has sorted newest first.
 */
export class CrazyChampionReportView extends panel(layouts.CrazyChampionReportViewUI) {
  static NAME = 'CrazyChampionReportView'
  override layer = MvcConst.TIP_LAYER
  override draw() {
    const reports = db.reportData()
    // An undefined list means no reply yet and shows no note; an empty one does.
    tellNone(this.ui.noneBox, reports?.length === 0 ? '暂无战报' : '')
    // attackWin speaks of the attacker, so the player has won when it equals `attack`: 0 and 0 is
    // an attack on him that failed. changeOf adds `change` and `rise` to the row.
    this.ui.list.dataSource = (reports ?? []).map((one) => ({
      sides: [
        { name: one.attackPlayerName, head: one.attackHead },
        { name: one.defendPlayerName, head: one.defendHead },
      ],
      isWon: !!one.attackWin,
      isSecond: !one.attack,
      verdict: { isAttack: !!one.attack, isWon: one.attack === one.attackWin },
      about: TimeUtils.getServerTimeYmd7(one.time),
      ...changeOf(one.beginRankId, one.endRankId),
      replay: () => {
        module.sendReplay(one.reportId)
        this.close()
      },
    }))
  }
}

/** Last season's first three. Whoever worships them is rewarded, each once a day. */
export class CrazyChampionWorshipView extends panel(layouts.CrazyChampionWorshipViewUI) {
  static NAME = 'CrazyChampionWorshipView'
  override layer = MvcConst.TIP_LAYER
  override isClickBlank = true
  override init() {
    super.init()
    this.ui.gloryBox.ac(new Glory({ x: 360, y: 330 }, 1.1))
    for (const x of [250, 470]) this.ui.smokeBox.ac(new Smoke({ x, y: 330 }, { alpha: 0.6, high: 150 }))
  }
  override onOpen() {
    super.onOpen()
    module.sendMainInfo()
  }
  override draw() {
    for (const [i, place] of PLACES.entries()) this.drawSlot(place, db.worshipData()?.[i])
  }
  /**
   * Without a champion the slot shows the figure for fashion 1 and sex 1, and its medal and like
   * box are hidden. That is why the early return may leave the button's old handler in place.
   */
  private drawSlot(place: (typeof PLACES)[number], one?: Champion) {
    const slot = this.ui[`showItem${place}`]
    slot.blockBox.skin = `rank_json.rank_step${place}`
    slot.rankImg.visible = slot.likeBox.visible = !!one
    showFigure(slot.boneBox, one ? modelOf(one.fashionInfo) : figureOf({ fashion: 1, sex: 1 }).model, {
      dir: GD.SW,
      size: place > 1 ? 1.9 : 2.2,
    })
    slot.playerName.text = one?.playerName ?? (db.worshipData() ? '虚位以待' : '')
    slot.serverName.text = one ? one.serverName || `S.${one.serverId}` : ''
    if (!one) return
    // A rank of 0 falls back to the place of the slot.
    slot.rankImg.skin = `share_json.share_rank${one.rank || place}`
    slot.worshipTimes.text = `已受膜拜${one.worship}次`
    const isDone = db.worships().includes(one.playerId)
    slot.btnLike.gray = isDone
    // A champion already worshipped gets a tip instead of a second request.
    slot.btnLike.setClickHandler(() => (isDone ? tip('该玩家今天已膜拜过') : module.sendWorship(one.playerId)))
  }
}
