import { BattleType } from '#battle/battle-type'
import type { BattleCacheData } from '#battle/entry'
import { fights } from '#battle/kinds'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, type Reply } from '#net/messages'
import { Net } from '#net/socket'
import { Draw, GlobalFuc, keepFresh, lastPassed, nextPrice, pay, spots } from '#play'
import { set } from '#set'
import { asItems, ask, DB, factorNumbers, GD, tip } from '#state'
import { PROMPT } from '#windows/prompt-kinds'
import './gem-mines.messages'
import { CHANGE, getMineData, type MineChange, type MineDB } from './gem-mines.store'
import './gem-mines.store'
import { areaOf, FIRST_MINES, lineOf, MINE_PRICES, MINES, RAID_PRICE, REST_PRICE, splitAim } from './rules'

declare module '#names' {
  interface Notices {
    MINE_INFO: []
    /** The player may hold or raid more mines. */
    MINE_OTHER: []
    MINE_LINE_INFO: [line: number]
    MINE_LOT_INFO: [area: number]
    /** Mines of the player's own, or their outputs, have changed. */
    MINE_MYMINE: [change?: MineChange]
    /** An output has become full, or has been collected. */
    MINE_MAXTIME_RED: []
    /** A fight is being prepared or shown: windows over the mines close. */
    MINE_BATTLE: []
  }
  interface Modules {
    mineModule: MineModule
  }
  interface Stores {
    mineDB: MineDB
  }
  interface Views {
    MineMainView: undefined
    MineMeWin: undefined
    MineLogWin: undefined
    /** A mine's number. */
    MineDetailWin: number
    MineMeDetailWin: number
    /** `tid`: his row; `pid`: where he stands. */
    MineRobDetailWin: { tid: number; pid: string }
    MineRankWin: unknown
    MineTeamRankWin: unknown
    /** 1: the legion's bonus, 2: the timed one, 3: robbers, 4: defence. */
    MineTipWin: number
    MineJiFenTip: undefined
  }
}
mvc.later(() => import('./gem-mines.views'), MINES, 'MineMainView')
mvc.later(() => import('./details.views'), 'MineMeWin', 'MineDetailWin', 'MineMeDetailWin', 'MineRobDetailWin')
mvc.later(() => import('./reports.views'), 'MineLogWin', 'MineRankWin', 'MineTeamRankWin', 'MineTipWin', 'MineJiFenTip')

const db = DB.ins.mineDB
const KIND = BattleType.MINE_FIGHT
spots.add('epic/4', { func: MINES, red: () => db.isFull })
spots.add('field/mine', { func: MINES, shown: db.checkIsShowIcon, red: () => db.isFull })
fights.add(KIND, {
  title: '矿地',
  func: MINES,
  skip: () => true,
  enemy: ({ param }) => db.robberIn(param)?.name ?? db.getFightName(param),
  news({ param, rewards, extraInfo }) {
    const robber = db.robberIn(param)
    const num = robber?.scores ?? (rewards.length ? (extraInfo?.challengerFinalScore ?? 0) : 0)
    const name = getMineData(areaOf(Number.parseInt(param, 10)))?.mineName
    const title = param.includes('-') && !rewards.length ? `守备剩余${param.split('-')[1]}，尚需再战` : `已占领${name}`
    return { rewards: num ? [{ id: -1, num }] : [], title: robber ? `已击退${robber.name}` : title }
  },
  home: () => void (mvc.getView('MineMainView')?.isOpen || mvc.open('MineMainView')), // else it would turn its page
})

export class MineModule extends Module {
  override init() {
    Net.cmds.on(MsgConst.S_MINE_GET_INFO, this.takeInfo, this)
    Net.cmds.on(MsgConst.S_PLAYER_VALUE_UPDATE, ({ values }: Reply<'PLAYER_VALUE_UPDATE'>) => {
      if (values.some(({ key }) => key === GD.MINE_GAIN_FULL)) Net.unasked(this.getMineInfo)
    })
    Net.cmds.on(MsgConst.S_MINE_LOST, ({ id }: Reply<'MINE_LOST'>) => {
      this.change({ id, type: CHANGE.free })
      ModuleMgr.popitemModule.showPromptTop(PROMPT.mine)
    })
    Net.cmds.on(MsgConst.S_MINE_CHANGED, ({ id }: Reply<'MINE_CHANGED'>) => {
      if (mvc.getView('MineMainView')?.isOpen) this.renew(lineOf(id), areaOf(id))
    })
    mvc.on('BATTLE_END', (ended) => {
      const { type, isRePlay, param } = ended as BattleCacheData
      if (type === KIND && !isRePlay) this.checkLotData(param)
    })
    mvc.on('FIGHT_REFUSED', (type) => void (type === KIND && this.renew(db.line, db.selId))) // somebody was quicker
  }
  /** The server tells of each change by itself; only what ends with time is asked for. */
  private readonly keep = keepFresh({
    func: MINES,
    ask: () => this.getMineInfo(),
    fights: [KIND],
    due: () => lastPassed(db.mineInfo ? [db.mineInfo.endTime, ...db.mineInfo.restInfos.map(({ value }) => value)] : []),
  })
  /** What has changed while the line was cut, nobody has told: the page on show is asked for anew. */
  override takeServer = () => {
    this.keep()
    if (mvc.getView('MineMainView')?.isOpen) this.renew(db.line, db.selId)
  }
  getMineInfo = () => MsgFun.mine_MineGetInfo()
  private takeInfo(info: Reply<'MINE_GET_INFO'>) {
    const wasFull = db.isFull
    db.mineInfo = info
    db.setCfg(info.activityId)
    mvc.send('MINE_INFO')
    if (wasFull !== db.isFull) mvc.send('MINE_MAXTIME_RED')
  }

  // ---- What the mountain looks like

  /** The page asked for last: an answer that comes late must not turn it back. */
  private wanted = ''
  getMineLineInfo(line: number) {
    this.wanted = `${line}`
    MsgFun.mine_MineGetLineInfo(line, ({ areas }) => {
      if (this.wanted !== `${line}`) return
      set(db, { line, mineLines: areas, selId: 0 })
      mvc.send('MINE_LINE_INFO', line)
    })
  }
  getMineLotInfo(line: number, area: number) {
    this.wanted = `${line}_${area}`
    MsgFun.mine_MineGetLotInfo(line, area, ({ mines, robbers, sameGroupNum }) => {
      if (this.wanted !== `${line}_${area}`) return
      set(db, { line, selId: area, mineLots: mines, mineRobs: robbers, mineSameGroupNum: sameGroupNum })
      mvc.send('MINE_LOT_INFO', area)
    })
  }
  /** What is on show may have changed; nobody is led to another page. */
  private renew(line: number, area: number) {
    if (this.wanted === `${line}_${area}`) this.getMineLotInfo(line, area)
    else if (this.wanted === `${line}`) this.getMineLineInfo(line)
  }
  /** After a fight: its parameter tells where it took place. */
  checkLotData(param: string) {
    const [first = 0, area] = splitAim(param).map(Number)
    if (area) this.renew(first, area)
    else this.renew(lineOf(first), areaOf(first))
  }
  private change(change: MineChange) {
    db.change(change)
    mvc.send('MINE_MYMINE', change)
    this.getMineInfo() // nothing may be full any more; or he may hold another one now, and its guards rest
    const { id = 0, type } = change
    if (type === CHANGE.free) this.renew(lineOf(id), areaOf(id))
  }

  // ---- The player's own mines

  getMyMineList = () =>
    MsgFun.mine_MineGetMyList(({ mines }) => {
      db.myMineList = mines
      mvc.send('MINE_MYMINE')
    })
  /** `id` 0: of all mines. */
  getMineCollect = (id = 0) =>
    MsgFun.mine_MineCollect(id, (haul) => {
      this.showHaul(haul)
      this.change({ id, type: CHANGE.collected })
      this.getMyMineList()
    })
  private showHaul({ rewards, score }: Reply<'MINE_COLLECT'>) {
    const things = asItems(rewards)
    if (things.length) GlobalFuc.showReward2([...things, ...(score ? [{ id: -1, num: score }] : [])])
    else tip('暂无产出可采集')
  }
  mineGiveUpTip(id: number) {
    const { mineName = '此矿', areaLv = 0 } = getMineData(areaOf(id)) ?? {}
    db.nowMineData = [areaLv]
    ask(`弃矿后，驻守武将须休整片刻，产出一并收回。<br/>确定放弃${mineName}吗？`, {
      yes: () =>
        MsgFun.mine_MineGiveUp(id, (haul) => {
          if (haul.rewards.length) this.showHaul(haul)
          this.change({ id, type: CHANGE.free })
        }),
    })
  }
  /** A purchase, until the price of the next one is known. */
  private readonly buying = new Draw<void>(() => mvc.send('MINE_OTHER'))
  getMineMaxNum() {
    if (this.buying.isBusy) return
    const prices = factorNumbers(MINE_PRICES)
    const bought = (db.mineInfo?.mineMaxNum ?? 0) - FIRST_MINES
    if (bought >= prices.length) return tip('可占矿数已达上限')
    const num = nextPrice(prices, bought)!
    const buy = () =>
      this.buying.ask((back, refused) => MsgFun.mine_MineBuyMine(() => MsgFun.mine_MineGetInfo(() => back(), this, refused), this, refused))
    pay([{ id: GD.Value_CCY, num }], buy, { ask: `是否花费${num}玉币，永久增加一处可占矿脉？` })
  }
  /** `then`: for what the player wants it. */
  getRobTimes(then?: () => void) {
    const [num = 0] = factorNumbers(RAID_PRICE)
    const bought = () => {
      this.getMineInfo()
      mvc.send('MINE_OTHER')
      then?.()
    }
    pay([{ id: GD.Value_CCY, num }], () => MsgFun.mine_MineBuyRaid(bought), {
      ask: `是否花费${num}玉币购买一次抢夺机会？`,
      once: 'mineRaid',
    })
  }
  endRest = (pid: number) => {
    const [num = 0] = factorNumbers(REST_PRICE)
    const send = () =>
      MsgFun.mine_MineEndRest(pid, () => {
        db.restMineState(pid)
        mvc.send('MINE_INFO')
      })
    pay([{ id: GD.Value_CCY, num }], send, { ask: `是否花费${num}玉币，让此武将即刻结束休整？`, once: 'mineRest' })
  }
  /** Robbers, and mines that somebody holds, cost a raid each time. */
  raid(fight: () => void) {
    if (db.mineInfo?.remainRobTimes) fight()
    else this.getRobTimes(fight)
  }
  /** Nobody buys a raid for a mine that can't be taken now. */
  attack(id: number, { sameGroup, protectEndTime, occupy }: Reply<'MINE_GET_MINE_INFO'>) {
    if (sameGroup) return tip('同军团成员不可互相抢夺')
    if (protectEndTime > DB.ins.serverTimeDB.nowServerSecond) return tip('此矿正受保护，稍后再来')
    const fight = () => db.mineBattle(String(id), getMineData(areaOf(id))?.battleId.length ?? 1)
    if (occupy && db.hasRoom) this.raid(fight)
    else fight()
  }
  revenge = (id: number) => MsgFun.mine_MineGetMineInfo(id, (mine) => this.attack(id, mine))
}
ModuleMgr.mineModule = new MineModule()
