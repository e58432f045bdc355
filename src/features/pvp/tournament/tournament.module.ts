import { BattleType } from '#battle/battle-type'
import { fights } from '#battle/kinds'
import { addBout } from '#features/pvp/hub/bouts'
import '#features/pvp/ranked-arena/ranked-arena.module'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, type Reply } from '#net/messages'
import { Net } from '#net/socket'
import { keepFresh, pay, prepareFight, spots, tellIn } from '#play'
import { DB, PC, tip } from '#state'
import { PROMPT } from '#windows/prompt-kinds'
import { PHASE, QUIZ_COIN, STAGE } from './rules'
import { ACROSS, HegemonyDB, type HegemonyNotice, PHASE_NAMES, stageText } from './tournament.store'
import './tournament.messages'

declare module '#names' {
  interface Notices extends Record<HegemonyNotice, []> {
    /** Another phase has begun. */
    HEGEMONY_STAGE_INFO: []
    /** The phase that has ended. */
    HEGEMONY_STAGE_ENDTIME: [phase: number]
    /** This week's tournament has begun. */
    HEGEMONY_BEIGIN_GAME: []
    /** A bet was right, while the player looks on. */
    HEGEMONY_MY_QUIZ_INFO: [Reply<'WAR_ARENA_BET_TIP'>]
    /** The group on display, from 0; below 0 it is the last four. */
    HEGEMONY_SWITCH_TEAM: [group: number]
    /** Somebody has said something that flies over the tournament. */
    HEGEMONY_BATTLE_BARRAGE_INFO: [Reply<'WAR_ARENA_BARRAGE'>]
  }
  interface Modules {
    hegemonyModule: HegemonyModule
  }
  interface Stores {
    hegemonyDB: HegemonyDB
  }
  interface Views extends Record<(typeof windows)[number], undefined> {
    /** The page to begin with: own fight, bets, tree, ranking. */
    HegemonyContentView: number | undefined
    HegemonyMyQuizResult: Reply<'WAR_ARENA_BET_TIP'>
    HegemonyBattleResultView: Reply<'WAR_ARENA_END_TIP'>
  }
}
const windows = ['HegemonyRewardView', 'HegemonyBattleRecordView', 'HegemonyMyRecordView', 'HegemonyBarrageTipsView'] as const
mvc.later(() => import('./tournament.views'), ...windows, 'HegemonyContentView', 'HegemonyMyQuizResult', 'HegemonyBattleResultView')

const db = new HegemonyDB()
DB.ins.hegemonyDB = db

const KIND = BattleType.HEGEMONY_FIGHT
const TAB = 1
const func = PC.HEGEMONY_ID
spots.add(`arena/${TAB}`, {
  func,
  page: () => import('./main.page').then(({ HegemonyMainView }) => HegemonyMainView),
  corner: () => (db.realmType === ACROSS ? '跨服' : ''),
})
addBout(2, {
  func,
  open: () => mvc.open('NewArenaMainView', TAB),
  tell: () => {
    if (!db.warArenaInfo) return {}
    if (!db.warArenaInfo.state) return { time: '开启倒计时：', end: db.warArenaInfo.starTime, desc: '群雄待战，即将开擂' }
    const { arenaStageInfo } = db
    return {
      time: PHASE_NAMES[arenaStageInfo?.timeStage ?? 0],
      end: arenaStageInfo?.time,
      desc: stageText(arenaStageInfo ?? db.warArenaInfo),
      isOn: true,
    }
  },
})
fights.add(KIND, {
  title: '争霸防守',
  func,
  isListed: true,
  editor: () => ({ showBtnSave: true }),
  enemy: () => db.battleName,
  result: (entry) => mvc.send('BATTLE_END', entry), // the tree tells it
})

export class HegemonyModule extends Module {
  override init() {
    // Each realm has messages of its own.
    Net.cmds.on(MsgConst.S_WAR_ARENA_INFO, this.responseWarArenaInfo, this)
    Net.cmds.on(MsgConst.S_ARENA_HEGEMONY_GET_INFO, this.responseWarArenaInfo2, this)
    for (const id of [MsgConst.S_WAR_ARENA_STAGE_INFO, MsgConst.S_ARENA_HEGEMONY_GET_STAGE_INFO])
      Net.cmds.on(id, this.responseWarArenaStageInfo, this)
    Net.cmds.on(MsgConst.S_WAR_ARENA_BET, (bets: Reply<'WAR_ARENA_BET'>) => db.setBets(bets)) // others bet, too
    Net.cmds.on(MsgConst.S_WAR_ARENA_BET_TIP, this.showQuizTips, this)
    Net.cmds.on(MsgConst.S_WAR_ARENA_END_TIP, this.showEndTips, this)
    Net.cmds.on(MsgConst.S_WAR_ARENA_BARRAGE, (said: Reply<'WAR_ARENA_BARRAGE'>) => mvc.send('HEGEMONY_BATTLE_BARRAGE_INFO', said))
  }
  override takeServer = keepFresh({
    func,
    ask: () => this.requestWarArenaInfo(),
    due: () => (db.checkHegemongTime() ? db.arenaStageInfo?.time : db.warArenaInfo?.starTime) ?? Number.POSITIVE_INFINITY,
  })
  /** The first realm tells neither of champions nor of the player's place. */
  private responseWarArenaInfo({ isOpen: state, season: id, stage: matchStage, ...info }: Reply<'WAR_ARENA_INFO'>) {
    const untold = { topThreeList: [], myRank: 0, historyRank: 0, likeNum: 0, likeTargets: [] }
    this.responseWarArenaInfo2({ ...untold, ...db.checkMainInfo(1), state, id, matchStage, ...info })
  }
  private responseWarArenaInfo2(warArenaInfo: Reply<'ARENA_HEGEMONY_GET_INFO'>) {
    const hasWaited = !!db.warArenaInfo && !db.checkHegemongTime()
    db.set({ warArenaInfo })
    if (hasWaited && db.checkHegemongTime()) mvc.send('HEGEMONY_BEIGIN_GAME')
  }
  private responseWarArenaStageInfo(arenaStageInfo: Reply<'WAR_ARENA_STAGE_INFO'>) {
    const isNew = !!db.arenaStageInfo && !db.isPhase(PHASE.bet)
    const { timeStage: before = arenaStageInfo.timeStage } = db.arenaStageInfo ?? {}
    db.set({ arenaStageInfo })
    if (before !== arenaStageInfo.timeStage) mvc.send('HEGEMONY_STAGE_ENDTIME', before)
    const isKnockOut = (db.warArenaInfo?.matchStage ?? 0) > STAGE.selection
    if (isNew && isKnockOut && db.isPhase(PHASE.bet) && !mvc.getView('NewArenaMainView')?.isOpen)
      ModuleMgr.popitemModule.showPromptTop(PROMPT.bets)
    mvc.send('HEGEMONY_STAGE_INFO')
  }
  requestWarArenaInfo() {
    MsgFun.arenaHegemony_ArenaHegemonyGetInfo()
    this.requestWarArenaStageInfo()
  }
  requestWarArenaStageInfo = () => MsgFun.warArena_WarArenaStageInfo()
  private showQuizTips(result: Reply<'WAR_ARENA_BET_TIP'>) {
    if (result.num <= 0) return tip('竞猜失利，下回再展慧眼')
    const looksOn = mvc.getView('HegemonyContentView')?.isOpen && !DB.ins.isInBattleScene
    if (looksOn) mvc.send('HEGEMONY_MY_QUIZ_INFO', result)
    else tellIn('NewArenaMainView', () => db.showQuizTips(result))
  }
  private showEndTips(result: Reply<'WAR_ARENA_END_TIP'>) {
    if (DB.ins.isOpenFunc(func)) tellIn('NewArenaMainView', () => db.showEndTips(result)) // everybody in the game hears of it
  }

  requestWarArenaMyFight = () => MsgFun.warArena_WarArenaMyFight((battleInfo) => db.set({ battleInfo }))
  requestWarArenaMatchInfo = () => MsgFun.warArena_WarArenaMatchInfo((matchInfo) => db.set({ matchInfo }))
  requestWarArenaRankInfo = () => MsgFun.warArena_WarArenaRankInfo((rankInfo) => db.set({ rankInfo }, 'HEGEMONY_RANK_INFO'))
  requestWarArenaGroupInfo = (groups: number[]) =>
    MsgFun.warArena_WarArenaGroupInfo(groups, ({ dataList }) => db.set({ groupInfo: dataList }, 'HEGEMONY_GROUP_INFO'))
  requestWarArenaRecordInfo = () =>
    MsgFun.warArena_WarArenaRecordInfo(({ list }) => db.set({ records: list }, 'HEGEMONY_BATTLERECORD_INFO'))
  requestWarArenaBetInfo = () => MsgFun.warArena_WarArenaBetInfo(({ list }) => db.set({ bets: list }, 'HEGEMONY_BET_INFO'))
  /** `again`: said of whoever has been liked today. */
  requestWarArenaLike(playerId: number, again = '今日该玩家已经被点赞') {
    if (db.isLike(playerId)) return tip(again)
    if (!db.warArenaInfo?.remainNum) return tip('今日点赞次数已用完')
    MsgFun.warArena_WarArenaLike(playerId, (reply) => db.setLike(reply))
  }
  /** Puts the least that can be bet on a side. */
  requestWarArenaBet(playerId: number) {
    const { competitors = [], betList = [] } = db.matchInfo ?? {}
    const own = DB.ins.playerInfo.playerId
    const num = db.season?.oddsLimit[0]?.min ?? 0
    if (!db.isPhase(PHASE.bet)) return tip('竞猜阶段方可下注')
    if (playerId !== own && competitors.some((one) => one.playerId === own)) return tip('自己的对决只能押自己获胜')
    if (betList.reduce((sum, { value }) => sum + value, num) > db.getMaxBetData()) return tip('本回合下注已达上限')
    pay([{ id: QUIZ_COIN, num }], () => MsgFun.warArena_WarArenaBet(playerId, num))
  }
  /** Shows a fight again. */
  requestWarArenaWatch(matchId: number, [left, right]: readonly { playerName: string }[]) {
    db.battleName = [left?.playerName ?? '', right?.playerName ?? '']
    ModuleMgr.battleNewModule.requestReplayBattle(KIND, matchId)
  }
  requestWarArenaChat = (caption: string) => MsgFun.warArena_WarArenaChat(caption)
  editDefence = () => prepareFight(KIND)
}
ModuleMgr.hegemonyModule = new HegemonyModule()
