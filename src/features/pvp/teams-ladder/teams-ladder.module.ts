import { BattleType } from '#battle/battle-type'
import type { BattleCacheData } from '#battle/entry'
import { fights } from '#battle/kinds'
import { addBout } from '#features/pvp/hub/bouts'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, request } from '#net/messages'
import { Net } from '#net/socket'
import { Draw, GlobalFuc, keepFresh, pay, spots } from '#play'
import { DB, getItemNew, PC, tip } from '#state'
import './teams-ladder.messages'
import { UNKNOWN } from './rules'
import { type Info, type Match, type Result, TopBattleDB } from './teams-ladder.store'
import type { WinBox } from './teams-ladder.tables'

declare module '#names' {
  interface Notices {
    TOPBATTLE_INFO: []
    /** A chest has been opened. */
    TOPBATTLE_REWARD: []
    /** The player's place, if he has one. */
    TOPBATTLE_RANK: [rank: number]
  }
  interface Modules {
    topBattleModule: TopBattleModule
  }
  interface Stores {
    topBattleDB: TopBattleDB
  }
  interface Views extends Record<(typeof windows)[number], undefined> {
    TopBattlePlayBackWin: Match
    TopBattleResultWin: Result
  }
}
const windows = [
  'TopBattleMainView',
  'TopBattleClashWin',
  'TopBattleArrayingWin',
  'TopBattleDanChanWin',
  'TopBattleDanDetailWin',
  'TopBattleRankWin',
  'TopBattleRecordWin',
] as const
const func = PC.TOP_BATTLE
mvc.later(() => import('./views'), func, ...windows, 'TopBattlePlayBackWin', 'TopBattleResultWin')

const { TOP_BATTLE: KIND, TOP_BATTLE_DEF: DEFENCE } = BattleType
const db = new TopBattleDB(KIND)
DB.ins.topBattleDB = db

const PAUSE = '赛季结算中，新赛季即将开启'
const open = () => ModuleMgr.topBattleModule.enter()
spots.add(`route/${func}`, { func, open })
addBout(4, {
  func,
  open,
  red: () => db.checkAllRed(),
  ask: () => ModuleMgr.topBattleModule.getTopBattleInfo(),
  tell: () => {
    if (!db.topBattleInfo) return {}
    const { seasonEndTime: end, rank } = db.topBattleInfo
    if (!db.isSeason) return { time: '新赛季开启：', end, desc: '赛季已落幕，整军再战' }
    return { time: '赛季剩余：', end, rank: rank ? String(rank) : '未上榜', dan: db.gradeRow?.name, isOn: true }
  },
})

fights.add(KIND, {
  title: '三军争锋',
  func,
  ground: func,
  unseen: 'ends',
  isKept: true,
  isChosen: true,
  skip: () => true,
  editor: () => ({ tabLabels: '进攻布阵', teamNum: 3, showBtnSave: true }),
  begins() {
    mvc.closeView('TopBattleClashWin')
    db.isBattle = true
  },
  enemy: ({ extraInfo }) => extraInfo?.targetName || UNKNOWN,
  opening: ({ key }) => `第${key}场`,
  result: (entry) => ModuleMgr.topBattleModule.tellResult(entry),
})
fights.add(DEFENCE, { title: '防守布阵', editor: () => ({ teamNum: 3, showBtnSave: true }) })

export class TopBattleModule extends Module {
  override init() {
    Net.cmds.on(MsgConst.S_TEAMS_PVP_GET_INFO, this.topBattleInfoBack, this)
  }
  override takeServer = keepFresh({
    func,
    ask: () => this.getTopBattleInfo(),
    fights: [KIND, DEFENCE],
    due: () => db.due,
  })
  getTopBattleInfo = () => MsgFun.teamspvp_TeamsPvpGetInfo()
  topBattleInfoBack(info: Info) {
    const isChanged = db.setInfo(info)
    if (!info.targetList.some(({ id }) => id === db.baseData?.id)) mvc.closeView('TopBattleClashWin') // their match may have been fought while the line was cut
    mvc.send('TOPBATTLE_INFO')
    if (isChanged) mvc.open('TopBattleDanChanWin')
  }

  // ---- Seasons

  /** Between two seasons nobody fights. */
  checkOpen() {
    if (!DB.ins.isOpenFunc(func, true)) return false
    const { seasonId = 0, seasonEndTime = 0 } = db.topBattleInfo ?? {}
    const isOver = DB.ins.serverTimeDB.nowServerSecond >= seasonEndTime
    if (isOver) this.getTopBattleInfo()
    return seasonId > 0 !== isOver
  }
  checkOpen2 = () => DB.ins.isOpenFunc(func) && db.isSeason
  enter() {
    if (this.checkOpen()) mvc.open('TopBattleMainView')
    else if (DB.ins.isOpenFunc(func)) tip(PAUSE)
  }
  /** The season has ended while the player was looking: nothing of it can be done any more. */
  leave() {
    for (const name of windows) mvc.closeView(name)
    tip(PAUSE)
  }
  /** Tells once how the last season has ended. */
  tellSettlement() {
    const { settleState = 0, grade = 0 } = db.topBattleInfo ?? {}
    if (!settleState) return
    if (grade !== settleState) {
      db.danChange = [grade - settleState, grade]
      mvc.open('TopBattleDanChanWin')
    }
    this.setStage()
  }
  /** The player knows how it has ended. */
  setStage = () => MsgFun.teamspvp_TeamsPvpClearSettleState(() => db.patch({ settleState: 0 }))

  // ---- What the player does

  private patch = (info: Partial<Info>) => {
    db.patch(info)
    mvc.send('TOPBATTLE_INFO')
  }
  refresh() {
    const { nextRefreshTime = 0, remainRefreshTimes = 0 } = db.topBattleInfo ?? {}
    if (nextRefreshTime > DB.ins.serverTimeDB.nowServerSecond) return tip('间隔时间结束才能刷新')
    const send = () => MsgFun.teamspvp_TeamsPvpRefreshTargets(this.patch)
    if (remainRefreshTimes) return send()
    const price = db.actCfg?.refreshPrice?.[0]
    if (!price) return tip('今日免费刷新次数已用完')
    pay([price], send, { ask: `是否使用${price.num}${getItemNew(price.id)?.name ?? ''}刷新一次对手?` })
  }
  /** A purchase, until the price of the next one is known. */
  private readonly buying = new Draw(this.patch)
  /** One more challenge. */
  getAdd() {
    if (this.buying.isBusy) return
    const price = db.challengePrice
    if (!price) return tip('挑战次数购买已达上限!')
    const buy = () => this.buying.ask(request(MsgFun.teamspvp_TeamsPvpBuyTimes))
    pay([price], buy, {
      ask: `是否使用${price.num}${getItemNew(price.id)?.name ?? ''}购买一次挑战机会?`,
    })
  }
  takeBox = ({ award, id }: WinBox) =>
    MsgFun.teamspvp_TeamsPvpReceiveWinTimesReward(id, ({ rewardId }) => {
      db.patch({ winTimesRewards: [...(db.topBattleInfo?.winTimesRewards ?? []), rewardId] })
      GlobalFuc.showReward(award)
      mvc.send('TOPBATTLE_REWARD')
    })

  // ---- How matches end

  tellResult(entry: BattleCacheData) {
    if (entry.extralParam) return this.popResultWin(entry.extralParam)
    const { difficulty = 0, head = '', name = '' } = db.baseData ?? {}
    mvc.open('TopBattleResultWin', db.getResultData({ difficulty, head, name }, entry.siblings))
  }
  /** That of a match which the player has looked at again. */
  popResultWin(reportId: number) {
    const replays = DB.ins.battleDB.getBattleCacheDataList(KIND, true, true).filter(({ extralParam }) => extralParam === reportId)
    const match = db.getRecordData(reportId)
    if (match) mvc.open('TopBattleResultWin', db.getResultData({ ...match, score: match.changeScore }, replays))
    else if (replays[0]) mvc.send('BATTLE_END', replays[0])
  }
}
ModuleMgr.topBattleModule = new TopBattleModule()
