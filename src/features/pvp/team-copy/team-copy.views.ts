/*
 * Shows the team copy in two windows: one to choose a copy, sweep it or found a team, and one
 * where the team gathers before the fight. Both read the shared store in draw and keep hardly
 * anything themselves; taps go out as requests through the module or open another window. The room
 * also asks for partners on a timer as long as its player leads a team with a free seat.
 */
import { StringUtils } from '#base'
import { showFigure } from '#battle/scene/panel-figure'
import { type Drift, drift } from '#cells/drift'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { Net } from '#net/socket'
import { getFighter, offer, setButton, showPlayer, steadyRows } from '#play'
import { DB, GD, tip } from '#state'
import { COPY, isRobot, REWARDS, SEATS } from './rules'
import { type Copy, NewTeamRoomViewUI, NewTeamViewUI, type Seat } from './team-copy.layout'
import type { Member } from './team-copy.store'
import type { CopyRow } from './team-copy.tables'

const db = DB.ins.newteamDB
const module = ModuleMgr.newTeamModule
const HELP = 421_001
/** So often the leader asks for partners, in milliseconds. */
const AGAIN = 5000
const WISPS: Drift = { skin: 'newTeam_json.wisp', count: 14, pace: [0.3, -6], sway: 18, size: [0.6, 1.2], area: [-60, 110, 780, 790] }
/**
 * A name like 20级副本1级 is split into 20 and 副本1 and joined again as 20级副本1. A name with the word
 * once or not at all stays whole up to it.
 */
const LEVEL = '级'
/** Up to the second word for a level. */
const shortName = (name: string) => name.split(LEVEL, 2).join(LEVEL)
/**
 * A fighter without a row gives an empty name instead of an error.
 */
const figureOf = ({ showFighter }: CopyRow) => String(getFighter(showFighter)?.modelId ?? '')

/** Where a copy is chosen. */
export class NewTeamView extends panel(NewTeamViewUI) {
  static NAME = 'NewTeamView'
  static ID = COPY
  override lv = MvcConst.VIEW_LV_1
  /**
   * A position in db.cfgList, not the insId of a copy.
   */
  private index = 0
  override init() {
    super.init()
    const { ui } = this
    drift(ui.lifeBox, WISPS)
    ui.helpBtn.setClickHandler(() => mvc.open('TipsShow', HELP))
    ui.leftBtn.setClickHandler(() => this.choose(this.index - 1))
    ui.rightBtn.setClickHandler(() => this.choose(this.index + 1))
  }
  override onOpen() {
    this.index = db.checkRoomTeam() ? db.getInsByLv() : db.getSelectIndex()
    super.onOpen()
    this.choose(this.index)
  }
  /**
   * Keeps the index inside the list: of three copies, -1 becomes 0 and 3 becomes 2. With an empty
   * list it ends at -1, which draw takes as no row. The list scrolls to one before the choice, so
   * the neighbour on the left stays in sight.
   */
  private choose(index: number) {
    this.index = Math.min(Math.max(index, 0), db.cfgList.length - 1)
    this.ui.copyList.hMoveToIndex(Math.max(0, this.index - 1))
  }
  /**
   * An arrow field, as it is handed to map bare. The cell shows what the first victory brings; the
   * usual drops are listed apart, for the chosen copy only.
   */
  private cellOf = (row: CopyRow, index: number): Copy => ({
    name: shortName(row.name),
    figure: figureOf(row),
    isOpen: db.checkOpenIns(row.insId),
    items: row.reward,
    isPassed: db.checkFirstTimes(row.insId),
    tap: () => this.choose(index),
  })
  override draw() {
    const { ui, index } = this
    const row = db.cfgList[index]
    ui.copyList.dataSource = db.cfgList.map(this.cellOf)
    ui.copyList.selectedIndex = index
    ui.leftBtn.visible = index > 0
    ui.rightBtn.visible = index < db.cfgList.length - 1
    ui.limitLabel.text = `奖励次数：${db.getRewardCount()}/${REWARDS}`
    const hasTeam = db.checkRoomTeam()
    // Until the server has told about teams, having none is not known, so the hint waits for
    // isTold.
    ui.noneBox.visible = db.isTold && !hasTeam
    ui.teamLabel.text = hasTeam ? `${db.selectCfg?.name ?? ''} ${db.getPlayerIds().length}/${SEATS}` : ''
    if (!row) return
    ui.goodsList.dataSource = row.drops
    const { insId, level, name } = row
    const left = db.getRewardCount()
    // Both the condition and its text: undefined means open, and both buttons below rely on that.
    const shut = db.checkOpenIns(insId) ? undefined : `主公等级达到${level}级后开启`
    // The level is checked before the victory, so a shut copy names the level as its reason even
    // though it is not won either.
    setButton(ui.sweepBtn, {
      ...offer({
        items: row.drops,
        left,
        refuse: shut ?? (db.checkFirstTimes(insId) ? undefined : '通关后方可扫荡'),
        price: [],
        ask: `是否扫荡${name}，领取今日剩余的${left}次奖励？`,
        tips: { done: '今日奖励次数已用完' },
        take: () => module.requestMultiInsClear(insId),
      }),
      label: '快速扫荡',
    })
    // A team goes before the level: whoever has one can return to it even while a shut copy is
    // chosen. Without a team a shut copy still answers the tap, with the reason.
    setButton(ui.createBtn, {
      items: [],
      state: hasTeam || !shut ? 'open' : 'shut',
      label: hasTeam ? '返回队伍' : '创建队伍',
      tap: () => (hasTeam ? mvc.open('NewTeamRoomView') : shut ? tip(shut) : module.requestMultiInsCreate(insId)),
    })
  }
}

/** Where a team gathers. */
export class NewTeamRoomView extends panel(NewTeamRoomViewUI)<{ type: number } | undefined> {
  static NAME = 'NewTeamRoomView'
  override lv = MvcConst.VIEW_LV_1
  /**
   * Lives as long as the view, since it has to compare the players of one draw with those of the
   * next.
   */
  private readonly steady = steadyRows()
  override init() {
    super.init()
    const { ui } = this
    drift(ui.lifeBox, WISPS)
    ui.helpBtn.setClickHandler(() => mvc.open('TipsShow', HELP))
    ui.closeBtn.setClickHandler(() => mvc.open('NewTeamView')) // the team stays
    ui.exitBtn.setClickHandler(() => module.requestMultiInsBreaks(db.multiInsInfo.teamId))
    for (const button of [ui.starBtn, ui.changeBtn]) button.setClickHandler(() => this.prepare())
  }
  override onOpen(param: { type: number } | undefined) {
    super.onOpen(param)
    this.recruit(!param) // who has just founded his team may join one that waits
    // The timer runs on while the seats are full; recruit checks anew each time, so the search
    // resumes by itself once a seat is free.
    this.every(AGAIN, () => this.recruit(true))
  }
  /** Not every server fills a seat by itself. */
  private recruit(stays: boolean) {
    // Silent without a team, for a comrade, with full seats and during a fight.
    const { teamId, insId, players } = db.multiInsInfo
    if (!teamId || !this.isLeader || players.length >= SEATS || DB.ins.isInBattleScene) return
    Net.unasked(() => module.requestMultiMatch(teamId, insId, Number(stays)))
  }
  private get isLeader() {
    return db.isLeader(DB.ins.playerInfo.playerId)
  }
  /**
   * A comrade does not see changeBtn, but starBtn only turns gray for him, so his tap on it ends
   * in the tip.
   */
  private prepare() {
    if (this.isLeader) mvc.open('NewTeamArrayingView')
    else tip('请等待队长点将开战')
  }
  /**
   * A robot's name, head and power come from robotDB, those of a real player from what the server
   * sent. Only the leader can send away, and never himself; robots and oneself have no profile to
   * open.
   */
  private seatOf = (one: Member, sendAway: (playerId: number) => void): Seat => {
    const { playerId, isAway } = one
    const isOther = playerId !== DB.ins.playerInfo.playerId
    const { name, head, level, fighterValue } = isRobot(playerId)
      ? DB.ins.robotDB.combPlayerData(playerId)
      : { name: one.playerName, head: one.head, level: one.level, fighterValue: one.totalValue }
    return {
      head,
      name,
      level: String(level),
      power: StringUtils.numberToShortString(fighterValue),
      isAway: !!isAway,
      isLeader: db.isLeader(playerId),
      remove: this.isLeader && isOther ? () => sendAway(playerId) : undefined,
      tap: isOther && !isRobot(playerId) ? () => showPlayer(playerId) : undefined,
    }
  }
  override draw() {
    const { ui } = this
    const { players } = db.multiInsInfo
    const row = db.selectCfg
    ui.nameLabel.text = row?.name ?? ''
    showFigure(ui.modelBox, row && figureOf(row), { dir: GD.SW, size: 4 })
    // One player of three leaves two free cells. More players than seats would give a negative
    // length, which Array.from takes as 0.
    const free = Array.from({ length: SEATS - players.length }, () => ({ wait: db.joinTime }))
    // Made anew in each draw from the ids shown in it, so that a tap right after a change does not
    // hit whoever moved up into the row.
    const sendAway = this.steady(db.getPlayerIds())((id: number) => module.requestMultiInsOut(db.multiInsInfo.teamId, id))
    ui.teamList.dataSource = [...players.map((one) => this.seatOf(one, sendAway)), ...free]
    ui.starBtn.gray = !this.isLeader
    ui.changeBtn.visible = this.isLeader
  }
}
