/*
 * Draws the arena's windows: the main one, the popup with four pages, the fight reports, the
 * purchase of tickets and the news of a better place. What they show of the arena comes from the
 * shared store db, while requests go through the modules. The popup builds a page when it is first
 * turned to, keeps it, and draws the current one alone. The report window sends
 * UPDATE_NEWARENA_REPLAY before a replay, which closes the popup too.
 */
import { StringUtils, TimeUtils } from '#base'
import { ImgUrlUtil } from '#cells/img-url-util'
import { tellNone } from '#cells/places'
import { panel } from '#framework/live'
import type { Component } from '#kit'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { countdown, spots } from '#play'
import { DB, PC, tip } from '#state'
import { getItemNew } from '#state/items'
import { placeText } from '#state/texts'
import { BuyWin } from '#windows/buy-win'
import { PlaceChangeWin } from '#windows/place-change'
import { tabWin } from '#windows/tab-win'
import * as layouts from './ranked-arena.layout'
import type { ArenaEntry } from './ranked-arena.store'
import type { ArenaSection } from './ranked-arena.tables'

const db = DB.ins.newArenaDB
const short = (value: number) => StringUtils.numberToShortString(value)
const HEGEMONY = 1

/** The arena, and beside it the tournament. */
export class NewArenaMainView extends tabWin(layouts.NewArenaMainViewUI, 'arena', [0, HEGEMONY]) {
  static NAME = 'NewArenaMainView'
  static ID = PC.AREA_ID
  override lv = MvcConst.VIEW_LV_1
  /**
   * The result of isOpenFunc isn't used: opening goes on either way, and the call is there for its
   * message.
   */
  override onOpen(param?: unknown) {
    if (param === HEGEMONY) DB.ins.isOpenFunc(PC.HEGEMONY_ID, true) // says why it isn't
    super.onOpen(param)
  }
  override draw() {
    super.draw()
    if (!this.isOpen) return // between seasons nothing may be left to show
    const { imgSign, tabs } = this.ui
    // A missing tab gives -1, and then the sign is hidden, wherever signAt puts it.
    const place = tabs.dataSource.indexOf(HEGEMONY)
    imgSign.visible = place >= 0 && !!spots.get(`arena/${HEGEMONY}`)?.corner?.()
    imgSign.x = layouts.signAt(place) // between its seasons the arena has no tab
  }
}

/** A page of the arena's window. */
interface Leaf {
  ui: Component
  draw: () => void
}
const TITLES = ['挑战', '排行榜', '每日奖励', '赛季奖励']

const NewArenaChallengeView = (): Leaf => {
  const ui = new layouts.NewArenaChallengeViewUI()
  const { ticket } = db
  // Sends the opposite of the stored flag, 1 for 0 and 0 for 1. The box itself is set by draw from
  // the store.
  ui.skipBox.setClickHandler(() => ModuleMgr.newArenaModule.requestArenaSelfActionFight(Number(!db.arenaInfo.selfActionFight)))
  const challenge = (rival: ArenaEntry) => {
    // Asked again at the tap, since the free fights may have run out after the card was drawn. Too
    // few tickets end in a message, before anything is sent.
    const isFree = !db.checkPlayerFreeTimes()
    if (!isFree && DB.ins.bagDB.getItemNumById(ticket.id) < ticket.num) return tip(`${getItemNew(ticket.id)?.name}不足`)
    ModuleMgr.newArenaModule.challenge(rival)
  }
  const draw = () => {
    const { fightValue } = DB.ins.playerInfo
    ui.skipBox.selected = db.arenaInfo.selfActionFight === 1
    // The fields after the spread replace the rival's raw ones. share is the player's part of both
    // powers: 1e8 against 5e7 gives about 0.67. If both are 0, the divisor becomes 1 and the share
    // 0 instead of NaN.
    ui.list.dataSource = db.getChallengePlayers().map((rival) => ({
      ...rival,
      head: db.getPlayerHead(rival.type, db.keyOf(rival), rival.head),
      name: rival.playerName,
      score: String(rival.score),
      power: short(rival.fightValue),
      share: fightValue / (fightValue + rival.fightValue || 1),
      isFree: !db.checkPlayerFreeTimes(),
      cost: { icon: ImgUrlUtil.getMiddleItemById(ticket.id), text: String(ticket.num) },
      fight: () => challenge(rival),
    }))
  }
  return { ui, draw }
}

/** From the place `flunk` on a player is no longer on the list. `isListed`: at that place he still is. */
const ownPlace = (isListed = false) => {
  const [rank, flunk] = [db.getMyRank(), db.getArenaTab?.flunk ?? 0]
  // Place 0 means no place. Before the ranking has come, that isn't known yet, so the text stays
  // empty.
  if (!rank) return { rank, text: db.rankingDatas ? '未上榜' : '' }
  if (isListed) return { rank, text: rank > flunk ? `${flunk}名之外` : '' }
  return { rank, text: rank >= flunk ? `${flunk}以外` : '' }
}
/** The player's own line among the others. */
const OWN = 0xffe0a0
const NewArenaRankView = (): Leaf => {
  const ui = new layouts.NewArenaRankViewUI()
  ui.myInfo.bgImg.tint = OWN
  // A robot gets id 0, as its playerId names no player.
  const told = ({ rank, playerId, type, playerName, fightValue, score }: ArenaEntry) => ({
    rank,
    id: type ? 0 : playerId,
    name: playerName,
    power: short(fightValue),
    score: short(score),
  })
  const draw = () => {
    const { rankingDatas = [], player } = db
    // The position in the list decides the number shown, not the rank inside the entry.
    ui.rankList.dataSource = rankingDatas.map((entry, i) => told({ ...entry, rank: i + 1 }))
    // An undefined list is still awaited and an empty one is an answer, so the notice waits for
    // the latter.
    tellNone(ui.noneBox, db.rankingDatas?.length === 0 ? '暂无排行信息' : '')
    const { rank, text } = ownPlace()
    layouts.drawRanked(ui.myInfo, player ? told(player) : { rank, name: '', power: '', score: '' })
    ui.myInfo.none.visible = !!text
    ui.myInfo.none.text = text
    // Comes after drawRanked, which fills the line by rank. Place 0 must hide both marks even
    // while text is empty.
    if (text || !rank) ui.myInfo.rankImg.visible = ui.myInfo.rankBox.visible = false
  }
  return { ui, draw }
}

/**
 * Gives a function that builds the page, not the page itself, so both kinds of reward share this
 * code and are still built when first needed.
 */
const prizes = (of: 'dailyReward' | 'breakReward') => (): Leaf => {
  const isSeason = of === 'breakReward'
  const ui = new layouts.NewArenaRewardViewUI()
  const placesOf = ({ ranking: [row] }: ArenaSection) => (row ? placeText([row.min, row.max]) || String(row.min) : '')
  const draw = () => {
    // Object.values goes through whole-number keys in ascending order, so the classes appear by
    // their id.
    ui.rewardList.dataSource = Object.values(db.getArenaTab?.rank ?? {}).map((section) => ({ rank: placesOf(section), items: section[of] }))
    const { rank, text } = ownPlace(isSeason)
    // Places 1 to 3 get a picture and later ones a number; with a text such as "11以外" or at place
    // 0 there is no picture.
    ui.rankImg.visible = !text && rank > 0 && rank < 4
    if (ui.rankImg.visible) ui.rankImg.skin = `newarena_json.newarena_rank${rank}`
    ui.rankLabel.text = text || (rank > 3 ? String(rank) : '')
    ui.rankList.dataSource = isSeason ? db.getRankReward() : db.getDailyReward()
    if (isSeason) {
      const { seasonEndTime } = db.arenaInfo
      // An end time of 0 is the store's value before the first answer. The label then stays empty
      // instead of saying that the season is over.
      countdown(
        ui.scoreLabel,
        seasonEndTime,
        (left) => `赛季剩余时间: <font color="#4c8b72">${TimeUtils.format1(left)}</font>`,
        seasonEndTime ? '赛季已结束' : '',
      )
    } else ui.scoreLabel.text = '奖励每日通过邮件发送'
  }
  return { ui, draw }
}
const NewArenaDailyReward = prizes('dailyReward')
const NewArenaRankReward = prizes('breakReward')
/**
 * Same order as TITLES and the tab buttons, since one index picks from all three.
 */
const LEAVES = [NewArenaChallengeView, NewArenaRankView, NewArenaDailyReward, NewArenaRankReward]

/** Whom the player may challenge, who stands where, and what that brings. */
export class NewArenaContentView extends panel(layouts.NewArenaContentViewUI) {
  static NAME = 'NewArenaContentView'
  override layer = MvcConst.TIP_LAYER
  override isClickBlank = true
  private readonly leaves: Leaf[] = []
  private now = 0
  override init() {
    super.init()
    this.ui.tabBtn.selectHandler = (index) => this.turnTo(index)
    // A hero's window stands in its place.
    mvc.on('SHOW_ROLE', (visible) => void Object.assign(this.ui, { visible }), this)
    mvc.on('UPDATE_NEWARENA_REPLAY', () => this.close(), this)
  }
  /**
   * Returns to the first page before the rest of the opening runs, so a window opened again
   * doesn't start where it was left.
   */
  override onOpen() {
    this.ui.tabBtn.selectedIndex = 0
    super.onOpen()
    ModuleMgr.newArenaModule.requestMatchArenaInfo() // somebody on the list may be gone
  }
  private turnTo(index: number) {
    this.now = index
    this.leaves[index] ??= LEAVES[index]!()
    // Pages not yet visited are holes in the array, which entries() gives as undefined. Built ones
    // are hidden, not thrown away.
    for (const [i, leaf] of this.leaves.entries()) if (leaf) leaf.ui.visible = i === index
    this.ui.contentBox.ac(this.leaves[index].ui)
  }
  override draw() {
    this.ui.titleLabel.text = TITLES[this.now]!
    // A draw may come before any page is built, hence the optional call.
    this.leaves[this.now]?.draw()
  }
  /**
   * Asks for the player's info and the ranking again, so that what stays open can show the present
   * state.
   */
  override onClose() {
    super.onClose()
    ModuleMgr.newArenaModule.requestArenaInfo()
    ModuleMgr.newArenaModule.requestArenaRankInfo()
  }
}

/**
 * Both types mean that the player attacked; the outcome shown is taken from win.
 */
const ATTACK_WON = 1
const ATTACK_LOST = 2
const REPLAYS = 8
export class NewArenaReportView extends panel(layouts.NewArenaReportViewUI) {
  static NAME = 'NewArenaReportView'
  override layer = MvcConst.TOP_LAYER
  override isClickBlank = true
  override onOpen() {
    super.onOpen()
    ModuleMgr.newArenaModule.requestArenaRecordInfo()
  }
  override draw() {
    const { playerInfo } = DB.ins
    // sort works in place, so it gets a copy; otherwise drawing would reorder the store's own
    // list.
    const reports = [...(db.reportDatas ?? [])].sort((a, b) => b.time - a.time)
    tellNone(this.ui.noneBox, db.reportDatas?.length === 0 ? '暂无比赛记录' : '')
    this.ui.contentList.dataSource = reports.map((report) => {
      const { time, win, type, opponentPlayerId: id, opponentPlayerName: name, head, scoreUpdate, pkgId } = report
      return {
        sides: [
          { name: playerInfo.name, head: playerInfo.head },
          { name, head, id },
        ],
        isWon: !!win,
        verdict: { isAttack: type === ATTACK_WON || type === ATTACK_LOST, isWon: !!win },
        about: TimeUtils.getServerTimeYmd7(time * 1000),
        change: `无双积分：${scoreUpdate}`,
        rise: scoreUpdate,
        replay: pkgId
          ? () => {
              // The message closes the popup, then this window closes itself, so neither lies over
              // the battle that is asked for last.
              mvc.send('UPDATE_NEWARENA_REPLAY')
              this.close()
              ModuleMgr.battleNewModule.requestReplayBattle(REPLAYS, pkgId, 1, name, head)
            }
          : undefined, // it isn't kept any more
      }
    })
  }
}

/** How many tickets? */
export class NewArenaBuyView extends BuyWin {
  static override NAME = 'NewArenaBuyView'
}

/** The player has come up to places that bring more. */
export class NewArenaChangeWin extends PlaceChangeWin {
  static NAME = 'NewArenaChangeWin'
}
