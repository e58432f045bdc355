import { App, engineTime } from '#base'
import { code } from '#engine/code'
import type { Display } from '#engine/display'
import { resources } from '#engine/resources'
import { fileOf } from '#framework/kit/settings'
import { suspense } from '#framework/live'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, type Reply } from '#net/messages'
import { Net } from '#net/socket'
import { GlobalFuc, prepareFight } from '#play'
import { DB } from '#state/db'
import { field } from './battle.store'
import { BattleType as B, ENEMY, PLAYER, sideOf } from './battle-type'
import type { BattleCacheData } from './entry'
import type { BattleRecord, Report } from './events'
import { groundOf } from './grounds'
import { fights } from './kinds'
import { places } from './places'
import { BattleNewMgr } from './playback/battle-new-mgr'
import { BattleNewEffectMgr } from './playback/effect-mgr'
import { BattleResLoading } from './res-loading'
import { fetchResults } from './result/screens'
import { BattleScene } from './scene/battle-scene'
import { homeOf } from './scene/figure'
import type { BattleMainView } from './screen/battle-main-view'
import './battle.messages'

/** How the battle screen opens. */
export interface BattleOpening {
  msg: BattleCacheData
  /** Begins with the warning of a strong enemy. */
  isBossWarn: boolean
  /** 1: straight from the server. */
  openType?: number
}
declare module '#names' {
  interface Modules {
    battleModule: BattleModule
    battleNewModule: BattleNewModule
  }
}
mvc.later(() => import('./screen/buff-preview'), 'BuffPreview', 'BuffPreviewDetailView')
/** Together: a strike must not wait for the code of its cut-in. */
const fetchScreen = async () => Object.assign({}, ...(await Promise.all([import('./screen/battle-main-view'), import('./screen/cut-ins')])))
/** While the server answers. */
const fetchAhead = () => code.take(fetchScreen, () => code.take(fetchResults, () => {}))
mvc.later(
  fetchScreen,
  'BattleMainView',
  'BattleArtifactSkillWarnView',
  'BattleBeautySkillWarnView',
  'BattleGodBeastSkillWarnView',
  'BattleBossShowView',
  'BattleSceneSkillText',
  'BattleMulShowView',
  'BattleGuideStoryView',
)

/** The wire refuses a second fight for as long. */
const PATIENCE = 12_000
/** So long the last result can be seen before a fight of which nothing else shows. */
const PAUSE = 500
/** So long a fight's ground may keep it waiting. */
const MOST_WAITING = 3000

/** Asks the server for fights and shows what it answers. */
export class BattleNewModule extends Module {
  private scene?: BattleScene
  /** The wave after which the next one was asked for. */
  private wave?: BattleCacheData
  /** The fight asked for last takes the place of another kind that shows. */
  private isSwitching = false
  private asked = { type: 0, until: 0, isJump: false }
  /** A fight is on its way: on a slow line the player may choose another one meanwhile, and would lose the first. */
  get isAsking() {
    return engineTime() < this.asked.until
  }
  /** The kind of fight that was asked for and will show; 0 for none, also when no answer has come for too long. */
  get awaited() {
    return this.isAsking && !this.asked.isJump ? this.asked.type : 0
  }
  override init() {
    Net.cmds.on(MsgConst.S_NEW_FIGHT_RECORD, this.responseBattle, this)
    mvc.on('ARRAYING_SAVING', fetchAhead, this)
    mvc.on('BATTLE_BROKEN_OFF', () => BattleNewMgr.getIns().clearAll(), this)
    mvc.on('BATTLE_CHANGE_SPEED', this.updatePace, this)
    mvc.on('SHOW_SKIP', () => BattleNewMgr.getIns().checkIsEnd(), this)
  }
  /** What was under way when the connection broke is over: the server has long decided it, and the player hears how it ended. */
  override takeServer() {
    const { unfinished } = DB.ins.battleDB
    this.giveUp() // before a wave that ends now asks for the next one
    for (const entry of unfinished) BattleNewMgr.getIns().endAll(entry)
  }

  // ---- Requests

  requestBattle(type: number, param: string | number, isJump = false, isSwitching = false) {
    if (this.isAsking && !this.wave) return // a chase would stand still
    DB.ins.battleDB.isJump = isJump
    this.isSwitching = isSwitching
    this.asked = { type, until: engineTime() + PATIENCE, isJump }
    if (!isJump) fetchAhead()
    MsgFun.fight_StartBattle(type, String(param), undefined, this, () => {
      this.giveUp()
      mvc.send('FIGHT_REFUSED', type)
    })
  }
  /** No fight comes: offers and guides would wait for its end for ever. */
  private giveUp() {
    DB.ins.isNextChapter = DB.ins.battleDB.isJump = this.isSwitching = false
    this.asked.until = 0
    DB.ins.isBattle = DB.ins.isInBattleScene = this.isShowing
    const { wave } = this
    this.wave = undefined
    if (wave) mvc.send('BATTLE_END', wave) // the screen would stand still after it
  }
  /** The next wave of a chase. */
  continueBattle(entry: BattleCacheData, param: string, extra: unknown) {
    this.wave = entry
    this.requestBattle(entry.type, [param, extra].filter((part) => part !== '' && part !== undefined).join('_'))
  }
  requestReplayBattle(kind: number, reportId: number, index = 1, targetName: BattleCacheData['targetName'] = '', head = '') {
    const { battleDB } = DB.ins
    DB.ins.isBattle = DB.ins.isInBattleScene = true
    Object.assign(battleDB, { replayReportId: reportId, replayReportIndex: index, targetName, targetHeadIcon: head })
    MsgFun.fight_ReplayBattleReports(kind, reportId, this.responseReplayBattle, this, this.giveUp)
  }
  requestFighterPushBattle(entry: number) {
    MsgFun.fight_FighterPushBattle(entry, this.responseFighterPushBattle, this)
  }

  // ---- What comes back

  responseBattle(record: BattleRecord) {
    const { battleDB } = DB.ins
    const { type, rewards } = record
    this.wave = undefined
    this.asked.until = 0
    const entries = battleDB.createBattleCacheData(type, record)
    const [entry] = entries
    if (type === B.MAIN_INS_FIGHT) mvc.send('BATTLE_MAININS_START')
    const kind = fights.of(type)
    kind.begins?.(record)
    // Before others change what his feature knows: a mine is the player's own while he still sees the fight for it.
    for (const one of entries) {
      one.targetName ||= kind.enemy?.(one) ?? ''
      one.best = kind.best?.()
    }
    if (entry && this.show(entry, { openType: 1 })) return // the editor closes as it opens: before, the main screen would tell who wins
    mvc.getView('ArrayingView')?.close()
    if (entry) return
    this.giveUp() // who has skipped this one may want to see the next
    GlobalFuc.showReward(rewards)
  }
  responseReplayBattle(record: Reply<'REPLAY_BATTLE_REPORTS'>) {
    const all = DB.ins.battleDB.createBattleCacheData(record.type, record, true, record.reportId)
    const entry = all.find(({ canPlay }) => canPlay) ?? all[0]
    if (entry) this.show(entry)
    else this.giveUp()
  }
  responseFighterPushBattle({ report }: { report: Report }) {
    const record = { battleCamp: PLAYER, result: Number(report.whoWin === PLAYER), reports: [report] }
    const [entry] = DB.ins.battleDB.createBattleCacheData(B.FIGHTERPUSH, record)
    if (entry) this.show(entry)
  }
  private get isShowing() {
    return !!mvc.getView('BattleMainView')?.openFlag
  }
  /** On the screen, unless another kind of fight is there: then unseen. Tells whether it will show. */
  private show(entry: BattleCacheData, more: Partial<BattleOpening> = {}) {
    const { battleDB } = DB.ins
    // Comrades and features bring fights that nobody has asked for, perhaps before the one that he waits for.
    const isAsked = !entry.isRePlay && [this.asked.type, battleDB.battleId].includes(entry.type)
    const isJump = isAsked && battleDB.isJump
    const isSwitching = isAsked && this.isSwitching && !isJump
    if (isAsked) battleDB.isJump = this.isSwitching = false
    DB.ins.isNextChapter = false
    const shown = this.isShowing ? battleDB.curBattleCacheData : undefined
    if (isSwitching && shown?.type !== entry.type) mvc.getView('BattleMainView')?.close()
    else if (shown && shown.type !== entry.type) {
      battleDB.startUpdateTime()
      if (!battleDB.getBattleCacheData(shown.type) && !shown.isRePlay) mvc.getView('BattleMainView')?.close()
      return false
    }
    if (isJump) {
      BattleNewMgr.getIns().endAll(entry)
      return false
    }
    if (battleDB.isContinueBattle && !entry.isRePlay) {
      battleDB.startUpdateTime()
      return false
    }
    this.openScreen(entry, more)
    return true
  }
  /** Once its ground is there, or has kept the player waiting for long enough. */
  private openScreen(entry: BattleCacheData, more: Partial<BattleOpening>) {
    const { battleDB } = DB.ins
    const open = () => {
      battleDB.isOpening = false
      BattleResLoading.removeLoading()
      if (!entry.isFinish || entry.isRePlay) mvc.open('BattleMainView', { msg: entry, isBossWarn: true, ...more })
      else mvc.getView('ArrayingView')?.close() // the line was cut meanwhile: its result is told already
    }
    DB.ins.isBattle = DB.ins.isInBattleScene = true // its screen may still be on its way
    const ground = resources.picture(fileOf(groundOf(entry).skin))
    if (ground instanceof Promise) {
      battleDB.isOpening = true
      mvc.send('ARRAYING_SAVING')
      BattleResLoading.showLoading()
      Promise.race([ground, new Promise((late) => App.timer.doOnce(MOST_WAITING, late))]).then(open, open)
    } else open()
  }

  // ---- The scene of the fight that shows

  createBattleScene(entry: BattleCacheData, infoBox: Display, _background: Display, infoUpBox: Display, infoTopBox: Display) {
    this.clearBattle()
    this.scene = new BattleScene(entry, infoBox, infoUpBox, infoTopBox)
    DB.ins.battleDB.initAllEntityBuff(entry)
    this.updatePace()
  }
  private updatePace() {
    this.scene?.setPace(DB.ins.battleDB.battleSpeed)
  }
  clearBattle() {
    this.scene?.destroy()
    this.scene = undefined
  }
  getBattleScene = () => this.scene
  getEntity = (unitId: number) => this.scene?.getEntity(unitId)
  copyEntitys: BattleScene['copyEntitys'] = (...args) => this.scene?.copyEntitys(...args)
  getCopyEntitys = (isOwn: boolean) => this.scene?.getCopyEntitys(isOwn) ?? []
  disappearCopyEntitys = (isOwn: boolean) => this.scene?.disappearCopyEntitys(isOwn)
  showAllEnityHead = (visible: boolean) => this.scene?.showAllEnityHead(visible)

  // ---- Where its fighters belong. Each call makes a new point, free to move.

  private sideFor = (isOwn: boolean) => (isOwn ? PLAYER : ENEMY)
  getEntityPos(unitId: number) {
    const figure = this.getEntity(unitId)
    return figure && homeOf(figure.fightDataVO)
  }
  getEntityPosByPosition = (position: number, isOwn: boolean) => places.cell(position, this.sideFor(isOwn))
  /** The middles of his row and of his column. */
  getRowPos = (unitId: number) => this.groupOf(unitId, 'row')
  getColumPos = (unitId: number) => this.groupOf(unitId, 'column')
  private groupOf(unitId: number, group: 'row' | 'column') {
    const figure = this.getEntity(unitId)
    return figure && places[group](figure.fightDataVO.position, sideOf(unitId))
  }
  getCenterPos = (isOwn: boolean) => places.centre(this.sideFor(isOwn))
  getCenterPos1 = () => places.centre(PLAYER)
  getCenterPos2 = () => places.centre(ENEMY)

  /** Whether a fight of that function isn't over. */
  checkFunBattleExit(functionId: number) {
    return DB.ins.battleDB.unfinished.some(({ type }) => fights.of(type).func === functionId)
  }
}

/** Where features begin their fights. */
export class BattleModule extends Module {
  /** The main story leads through the formation editor, all else straight into the fight. */
  showBattle(type: number, param: string | number, mode = 1, tabLabels = '主线剧情', isJump = false) {
    if (type === B.MAIN_INS_FIGHT) return prepareFight(type, param, { type: mode, tabLabels })
    DB.ins.battleDB.battleId = type
    ModuleMgr.battleNewModule.requestBattle(type, param, isJump)
  }
  startBattle(type: number, param: string | number, isSwitching?: boolean) {
    if (type === B.MAIN_INS_FIGHT) {
      if (!DB.ins.worldMapDB?.getCurInsTab()) return
      DB.ins.battleDB.onward = String(param)
    }
    const isJump = !!fights.of(type).isSkipped?.()
    const request = () => ModuleMgr.battleNewModule.requestBattle(type, param, isJump, isSwitching)
    if (isJump) App.timer.doOnce(PAUSE, request)
    else request()
  }
}
/** Until its ground covers them, other screens would tell who wins a fight. */
suspense.holds = () => {
  const screen = mvc.getView('BattleMainView') as BattleMainView | undefined
  return DB.ins.battleDB.isOpening || (!!screen?.openFlag && !(screen.isOpen && screen.ui.infoBox.visible))
}
ModuleMgr.battleNewModule = new BattleNewModule()
const driver = BattleNewMgr.getIns()
driver.effectMgr = new BattleNewEffectMgr(driver, field)
ModuleMgr.battleModule = new BattleModule()
