/*
 * Runs two windows for battles of three teams: one sets the player's attacking teams against an
 * opponent's, the other orders the defending teams. Both keep only an order of team numbers and
 * read the teams themselves from DB at each draw, so an edit made elsewhere shows at the next one.
 * The attacking order travels with the battle request, while the defending order goes to the
 * server when the player ends the change. Places and fights count from 0 here, teams and the
 * server's fight numbers from 1.
 */
import { BattleType } from '#battle/battle-type'
import { CELLS, openCells } from '#battle/formation/lineups'
import { showFigure } from '#battle/scene/panel-figure'
import { SLOTS } from '#features/gear/artifacts/rules'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { MsgFun, type Reply } from '#net/messages'
import { figureOf, pay, prepareFight } from '#play'
import { set } from '#set'
import { DB, factorPrice, GD, Session, tip } from '#state'
import { artifactsOf, ownLineup, theirLineup } from './lineups'
import { type Lineup, TopBattleArrayingWinUI, TopBattleClashWinUI } from './lineups.layout'
import { LOOK, MYSTERY, TEAMS, UNKNOWN, writeMatch } from './rules'
import type { Target } from './teams-ladder.store'

const db = DB.ins.topBattleDB
const { TOP_BATTLE: ATTACK, TOP_BATTLE_DEF: DEFENCE } = BattleType
const ALL = Array.from({ length: TEAMS }, (_, i) => i + 1)
const HEROES = 5
/** Of both lords. */
const SIZE = 1.8

/** Deals the strongest heroes to the three teams, one after the other, and keeps them. */
const fillTeams = () => {
  const { arrayingDB, roleDB } = DB.ins
  // Strongest first, so that the find further down gets the best hero still free.
  const heroes = [...roleDB.getAllFighter()].filter(({ vo }) => vo.pid > 0).sort((a, b) => b.getPower() - a.getPower())
  const chosen = new Set<number>()
  // Counts different tids, because a tid is dealt only once. Five copies of two heroes would still
  // leave the third team empty.
  if (new Set(heroes.map(({ vo }) => vo.tid)).size < TEAMS) return tip('可上阵侠客不足！')
  arrayingDB.clearTempList() // what is left of the last change would refuse heroes
  // Steps outside and teams inside spread the strength. With fifteen different heroes that no link
  // rules out, team 1 gets ranks 1, 4, 7, 10 and 13, and team 2 gets 2, 5, 8, 11 and 14.
  for (let step = 0; step < HEROES; step++)
    for (const team of ALL) {
      const formation = arrayingDB.formationOf(arrayingDB.getParamData(ATTACK, team))
      // The tid check holds across all teams, while isLink is asked for this team alone, so a hero
      // refused here can still go to the next team.
      const hero = heroes.find((one) => !chosen.has(one.vo.tid) && !arrayingDB.isLink(ATTACK, team, one))
      if (hero) chosen.add(hero.vo.tid)
      arrayingDB.setTempEditParam(ATTACK, team, (openCells(formation)[step] ?? 1) - 1, hero, formation?.id)
    }
  arrayingDB.viewVO = arrayingDB.getArrayingVo(ATTACK)
  ModuleMgr.arrayingModule.edit(ATTACK, false)
  arrayingDB.clearTempList()
}

const inBrackets = (server: string) => server && `[${server}]`
/** Both sides of a match: who fights when, and with whom. */
export class TopBattleClashWin extends panel(TopBattleClashWinUI) {
  static NAME = 'TopBattleClashWin'
  override layer = MvcConst.VIEW_TOP_LAYER
  /** The fight that shows, from 0. */
  private selectIndex = 0
  /** The player's team of each fight. */
  private teamId = [...ALL]
  private isChoosing = false
  /** The opponent's teams, as far as the player knows them. */
  private known: Reply<'TEAMS_PVP_CHECK_TARGET_LINEUP'>[] = []
  /**
   * Fight numbers from 1, replaced as a whole by each answer.
   */
  private unlocked: readonly number[] = []
  private target!: Target

  override init() {
    super.init()
    const { ui } = this
    ui.tabBtn.selectHandler = (index) => this.turnTo(index)
    for (const button of [ui.team1, ui.btnSwitch])
      button.setClickHandler(() => {
        this.isChoosing = !this.isChoosing
      })
    // The other fights are worked out at the click, not here, so the buttons follow the tab. With
    // the second fight showing, others is [0, 2] and team2 swaps with the first fight.
    for (const [i, button] of [ui.team2, ui.team3].entries()) button.setClickHandler(() => this.swap(this.others[i]!))
    ui.btnCheck.setClickHandler(() => this.buyLook())
    ui.adjustBtn.setClickHandler(() =>
      prepareFight(ATTACK, undefined, { selectIndex: this.teamId[this.selectIndex]! - 1, layer: MvcConst.MAIN_TOP_LAYER }),
    )
    ui.oneBtn.setClickHandler(fillTeams)
    ui.challengeBtn.setClickHandler(() => this.challenge())
  }
  override onOpen() {
    // Whoever opens the window must have put the opponent into db.baseData. It is read before the
    // tab is set because a tab change leads to meet, which needs the target's difficulty.
    this.target = db.baseData!
    this.ui.tabBtn.selectedIndex = 0
    super.onOpen()
    ModuleMgr.artifactModule?.getArtifactArrangeInfo(ATTACK, false)
  }
  /** The other fights. */
  private get others() {
    return ALL.map((fight) => fight - 1).filter((fight) => fight !== this.selectIndex)
  }

  // ---- Whom one meets

  private get isHidden() {
    return this.target.difficulty === MYSTERY
  }
  /**
   * An answer is kept even when the window has closed meanwhile, but only an open one goes on.
   * Calling meet again matters: the answer may have unlocked the fight that shows now, which is
   * then fetched in turn.
   */
  private look(fight: number) {
    const { target } = this
    MsgFun.teamspvp_TeamsPvpCheckTargetLineup(target.id, fight + 1, (told) => {
      if (told.num !== fight + 1) return // else it would be asked for again without end
      this.known[fight] = told
      this.unlocked = told.unlockLineups
      if (!this.isOpen) return
      this.meet()
      this.draw()
    })
  }
  /** Looks at whom the player may see for nothing. */
  private meet() {
    // A fight whose answer is already in known isn't asked for again. The first one is free, the
    // others need their number in unlocked, and a hidden opponent is left alone.
    const { selectIndex: fight, unlocked, known } = this
    if (!this.isHidden && !known[fight] && (fight === 0 || unlocked.includes(fight + 1))) this.look(fight)
  }
  private buyLook() {
    // Goes straight to look, as meet would refuse a fight that isn't unlocked yet. The fight is
    // the one showing when the callback runs.
    const price = factorPrice(LOOK)
    pay([price], () => this.look(this.selectIndex), { ask: `是否花费${price.num}玉币查看对手阵容？` })
  }
  private turnTo(fight: number) {
    this.selectIndex = fight
    this.isChoosing = false
    this.meet()
  }

  // ---- One's own teams

  private swap(fight: number) {
    // An exchange keeps each team in exactly one fight. From [1, 2, 3] with the first fight
    // showing, swap(2) gives [3, 2, 1].
    const { teamId, selectIndex } = this
    ;[teamId[selectIndex], teamId[fight]] = [teamId[fight]!, teamId[selectIndex]!]
    this.isChoosing = false
  }
  private challenge() {
    // A team that is missing or has no fighters stops the match, even if the other two are full.
    // This is checked before the attempts, so getAdd comes up only for a player who could fight.
    if (!ALL.every((team) => DB.ins.arrayingDB.getParamData(ATTACK, team)?.fighterNum)) return tip('队伍人数不符合')
    if (!db.topBattleInfo?.remainChallengeTimes) return ModuleMgr.topBattleModule.getAdd()
    ModuleMgr.battleModule.showBattle(ATTACK, writeMatch(this.teamId, this.target.id))
  }

  // ---- What it shows

  override draw() {
    const { ui, target } = this
    const { playerInfo } = DB.ins
    showFigure(ui.roleImg, figureOf({ sex: playerInfo.sex, fashion: playerInfo.equipId }).model, { dir: GD.ES, size: SIZE })
    ui.roleName.text = playerInfo.name
    ui.iconImg.skin = `topBattleIcon_json.${db.gradeRow?.icon}`
    ui.serverName.text = inBrackets(Session.getInstance().platform.serverName)
    showFigure(ui.roleImg1, this.isHidden ? '' : figureOf(target).model, { dir: GD.SW, size: SIZE })
    ui.rivalImg.visible = this.isHidden
    ui.roleName1.text = this.isHidden ? UNKNOWN : target.name
    ui.iconImg1.skin = this.isHidden ? 'arena_json.unknown' : `topBattleIcon_json.${db.iconOf(target.grade)}`
    ui.serverName1.text = inBrackets(target.serverName)
    ui.oneBtn.disabled = ui.challengeBtn.disabled = ModuleMgr.arrayingModule.isSaving // until then the teams are still the old ones
    this.drawTheirs()
    this.drawOwn()
  }
  private drawTheirs() {
    const { ui } = this
    const told = this.known[this.selectIndex]
    ui.roleBox.visible = !!told
    ui.queBox.visible = !told
    ui.des.visible = this.isHidden
    // The first fight is free and needs no button. For the others it goes away once any fight is
    // unlocked.
    ui.btnCheck.visible = !this.isHidden && this.selectIndex > 0 && !this.unlocked.length
    // The fields below keep their last values, which roleBox hides meanwhile.
    if (!told) return
    const { places, artifacts, power, formation, icon } = theirLineup(told)
    ui.placeList1.dataSource = places
    ui.artList1.dataSource = artifacts
    ui.powerTxt1.value = power
    ui.matTxt1.text = formation
    ui.matImg1.skin = icon
  }
  private drawOwn() {
    const { ui, teamId, others, isChoosing } = this
    const team = teamId[this.selectIndex]!
    const { places, artifacts, power, formation, icon }: Lineup = ownLineup(ATTACK, team)
    ui.placeList.dataSource = places
    ui.artList.dataSource = artifacts
    ui.powerTxt.value = power
    ui.matTxt.text = formation
    ui.matImg.skin = icon
    ui.team1.label = `第${team}队（当前）`
    ui.teamBox.visible = !isChoosing
    // With teamId [2, 1, 3] and the first fight showing, the two buttons offer team 1 from fight 2
    // and team 3 from fight 3.
    for (const [i, button] of [ui.team2, ui.team3].entries()) {
      button.visible = isChoosing
      button.label = `第${teamId[others[i]!]}队(第${others[i]! + 1}场)`
    }
  }
}

/** The three teams that wait for an attack, and their order. */
export class TopBattleArrayingWin extends panel(TopBattleArrayingWinUI) {
  static NAME = 'TopBattleArrayingWin'
  override layer = MvcConst.MAIN_TOP_LAYER
  /**
   * Indexes are places, values are the team numbers as last saved. Until the save, a swap moves
   * only these numbers.
   */
  private teamList: number[] = []
  private isChange = false
  /** Which team changes its place, from 0. */
  private nowChangeId = -1
  override init() {
    super.init()
    this.ui.adjustBtn.setClickHandler(() => this.adjust())
    // A refused order isn't kept, either.
    for (const notice of ['ARTIFACT_ARRANGEINFO', 'ARRAYING_SAVING'] as const)
      mvc.on(notice, () => void (this.isChange || ModuleMgr.arrayingModule.isSaving || this.readTeams()), this)
    mvc.on('ARRAYING_EDIT_INFO', this.ask, this) // the server fills a team that was left empty
  }
  override onOpen() {
    this.readTeams()
    super.onOpen()
    this.ask()
    ModuleMgr.artifactModule?.getArtifactArrangeInfo(DEFENCE, false)
  }
  private ask = () => ModuleMgr.arrayingModule.getInfo(3, DEFENCE)
  private readTeams() {
    this.teamList = [...ALL]
  }
  private adjust() {
    // The same button starts and ends the change. A team picked but not yet placed is dropped
    // before the order is saved.
    this.isChange = !this.isChange
    this.nowChangeId = -1
    if (!this.isChange) this.save()
  }
  private save() {
    const { arrayingDB } = DB.ins
    // Empty teams, too, or their heroes would stand in two places.
    const texts = this.teamList.map((teamId, i) => {
      const team = arrayingDB.getParamData(DEFENCE, teamId)
      const pids = Array.from({ length: CELLS }, (_, cell) => arrayingDB.heroesOf(team)[cell]?.vo.pid ?? 0)
      // The place becomes the new team number. With teamList [2, 1, 3], the first text starts with
      // 1 but holds team 2's formation and heroes. The pids are joined by commas in order of
      // cells, with 0 for an empty one.
      return `${i + 1}_${arrayingDB.formationOf(team)?.id ?? 1}_[${pids}]`
    })
    const artifacts = artifactsOf(DEFENCE)
    // Artifacts must move with their teams. With three slots, [2, 1, 3] reads the old indexes 3,
    // 4, 5, then 0, 1, 2, then 6, 7, 8; gaps become 0 so that later ids keep their slots.
    const ids = this.teamList.flatMap((teamId) => Array.from({ length: SLOTS }, (_, n) => artifacts[SLOTS * (teamId - 1) + n] ?? 0))
    ModuleMgr.arrayingModule.sendEditToServer3(DEFENCE, texts)
    if (artifacts.length) ModuleMgr.artifactModule?.saveArtifactArrange(DEFENCE, ids, 0) // the server may not have told of them yet
  }
  private tap(place: number) {
    // Outside a change a tap opens the editor. During one, the first tap picks a team and the
    // second swaps it with the tapped place, after which nothing is picked.
    const { nowChangeId, teamList } = this
    if (!this.isChange) return prepareFight(DEFENCE, undefined, { selectIndex: place, layer: MvcConst.MAIN_TOP_LAYER })
    if (nowChangeId >= 0) [teamList[nowChangeId], teamList[place]] = [teamList[place]!, teamList[nowChangeId]!]
    this.nowChangeId = nowChangeId < 0 ? place : -1
  }
  private modeOf(place: number) {
    if (!this.isChange) return 'edit'
    if (this.nowChangeId < 0) return 'pick'
    return place === this.nowChangeId ? 'none' : 'place'
  }
  override draw() {
    set(this.ui.adjustBtn, { label: this.isChange ? '保 存' : '调整顺序', disabled: ModuleMgr.arrayingModule.isSaving })
    this.ui.list.dataSource = this.teamList.map((teamId, i) => ({
      label: `第${i + 1}队`,
      lineup: ownLineup(DEFENCE, teamId),
      mode: this.modeOf(i),
      tap: () => this.tap(i),
    }))
  }
}
