import { BattleType } from '#battle/battle-type'
import type { BattleCacheData } from '#battle/entry'
import { fights } from '#battle/kinds'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgFun, type Reply } from '#net/messages'
import { keepFresh, prepareFight, spots } from '#play'
import { set } from '#set'
import { DB, MainTab, PC, tip } from '#state'
import './layered-chase.messages'
import type { ChaseDeerDB, Offer } from './layered-chase.store'
import './layered-chase.store'
import { ADVISED, LAST } from './rules'

declare module '#names' {
  interface Notices {
    CHASEDEER_INFO: []
    CHASEDEER_RED: []
    CHASEDEER_RANK: [list: Reply<'LSZL_GET_RANK_LIST'>['list'], camp: number]
    CHASEDEER_BUFFLIST: [taken: readonly Offer[]]
    CHASEDEER_CHOOSE_BUFF: []
    CHASEDEER_CHECKPOINT_BUFFLIST: [offers: readonly Offer[]]
    CHASEDEER_FIRSTREWARD: []
  }
  interface Modules {
    chaseDeerModule: ChaseDeerModule
  }
  interface Stores {
    chaseDeerDB: ChaseDeerDB
  }
  interface Views {
    ChaseDeerMainView: undefined
    /** `callBack` runs when it closes. */
    ChaseDeerBuffView: { callBack: () => void }
    ChaseDeerGainView: undefined
    ChaseDeerBoxRewardView: undefined
    ChaseDeerFirstRewardView: undefined
    ChaseDeerRankView: undefined
    /** With the camp to begin with. */
    ChaseDeerRankRewardView: number
    ChaseDeerNextPreView: undefined
  }
}
mvc.later(
  () => import('./layered-chase.views'),
  PC.CHASEDEER,
  'ChaseDeerMainView',
  'ChaseDeerBuffView',
  'ChaseDeerGainView',
  'ChaseDeerBoxRewardView',
)
mvc.later(() => import('./lists.views'), 'ChaseDeerFirstRewardView', 'ChaseDeerRankView', 'ChaseDeerRankRewardView', 'ChaseDeerNextPreView')

const db = DB.ins.chaseDeerDB
const KIND = BattleType.CHASE_DEER
const ROW = 3
const GOES_ON = 2
/** What the player may look at while he hunts. */
const OVER_IT = ['ChaseDeerGainView', 'ChaseDeerFirstRewardView'] as const
spots.add(`trial/${ROW}`, {
  func: PC.CHASEDEER,
  red: db.checkRed,
  underWay: () => db.curFightLayerNum > 0,
  note: () => (db.camp ? `今日开启：${DB.ins.newRoleDB.nameDic[db.camp]}\n层数：${db.layerNum}层` : ''),
})
fights.add(KIND, {
  title: '乱世逐鹿',
  func: PC.CHASEDEER,
  tab: MainTab.TRIALS,
  wounds: true,
  editor: () => ({
    asks: [db.ask],
    btnFightFun: () => void (db.checkCamp(true) && ModuleMgr.arrayingModule.edit(KIND)),
  }),
  begins: () => {
    db.curFightLayerNum = db.layerNum
  },
  opening: ({ extraInfo }) => `第${extraInfo?.challengerFinalScore}/${LAST}波敌人`,
  prize({ extraInfo }) {
    const wave = extraInfo?.challengerFinalScore ?? 0
    const reward = db.getShowNextReward(wave)
    const [item] = reward?.items ?? []
    if (!reward || !item) return
    const isReady = reward.state === 'take'
    const text = isReady ? '可领取' : `${reward.need - wave + 1}关后可领取`
    return { ...item, isReady, text, tap: () => mvc.open('ChaseDeerFirstRewardView') }
  },
  tool: { label: '锦囊', open: () => mvc.open('ChaseDeerGainView') },
  home: () => mvc.open('ChaseDeerMainView'),
})

export class ChaseDeerModule extends Module {
  /** What the player saw when the line broke. */
  private cut?: BattleCacheData
  /** After it the player chooses his advice: the hunt isn't over, even if the line broke in it. */
  private advised?: BattleCacheData
  override init() {
    mvc.on('BATTLE_BROKEN_OFF', () => {
      this.cut = this.seen
    })
    mvc.on('BATTLE_NEW_SUCC', this.goOn, this)
    mvc.on('BATTLE_END', (entry) => {
      if (db.isHunting(entry) && entry !== this.advised) db.clientWaveNum = db.curFightLayerNum = 0
    })
  }
  override takeServer = keepFresh({ func: PC.CHASEDEER, ask: () => this.requestInfo(), fights: [KIND], due: () => db.end })
  requestInfo = () =>
    MsgFun.lszl_LszlGetInfo((info) => {
      if (info.camp !== db.camp) db.clientWaveNum = db.curFightLayerNum = 0 // a hunt for the last camp is over
      const { camp, layer: layerNum, remainSeconds: left } = info
      set(db, { camp, layerNum, end: left && DB.ins.serverTimeDB.nowServerSecond + left }) // else its end would be news each second
      if (info.camp <= 0) return
      db.info = info
      mvc.send('CHASEDEER_INFO')
      mvc.send('CHASEDEER_RED')
    })
  requestRankList = (camp: number) => MsgFun.lszl_LszlGetRankList(camp, ({ list }) => mvc.send('CHASEDEER_RANK', list, camp))
  /** The advice that this hunt follows. */
  requestBuffList = () => MsgFun.lszl_LszlGetLayerBuffList(({ buffList }) => mvc.send('CHASEDEER_BUFFLIST', buffList))
  requestCheckPointBuffList = () =>
    MsgFun.lszl_LszlGetCheckpointBuffList(({ buffList }) => {
      db.checkBuffList = buffList
      mvc.send('CHASEDEER_CHECKPOINT_BUFFLIST', buffList)
    })
  requestChooseBuff = (libId: number, subId: number) => MsgFun.lszl_LszlChooseBuff(libId, subId, () => mvc.send('CHASEDEER_CHOOSE_BUFF'))
  requestReceiveFirstReward = (camp: number, layer: number, wave: number) =>
    MsgFun.lszl_LszlReceiveFirstReward(camp, layer, wave, (taken) => db.updateFirstRewardInfo(taken))
  requestReceiveDailyBoxReward = () =>
    MsgFun.lszl_LszlDrawEveryDayBox(() => {
      if (db.info) db.info.drawBox = 1
      mvc.send('CHASEDEER_RED')
      mvc.closeView('ChaseDeerBoxRewardView')
    })

  /** Sets out for the present layer, from its first wave. */
  toFight = () => (db.camp > 0 ? prepareFight(KIND, 1) : tip('本期逐鹿已结束'))
  private get seen() {
    return mvc.getView('BattleMainView')?.isOpen ? DB.ins.battleDB.curBattleCacheData : undefined
  }
  /** A wave has fallen before the player's eyes: the hunt goes on, at times with good advice. */
  private goOn(entry: BattleCacheData) {
    if (!db.isHunting(entry) || entry.isRePlay || !entry.result) return
    const wave = entry.extraInfo?.challengerFinalScore ?? 0
    db.clientWaveNum = wave
    db.updateCurCampFirstCheckpoint()
    if (entry.result !== GOES_ON || ![this.seen, this.cut].includes(entry)) return // whoever has left it may look at another fight
    const callBack = () => {
      this.advised = undefined
      this.continueToFight(wave + 1, entry)
    }
    if (!ADVISED.includes(wave) || !db.curFightLayerNum) return callBack()
    for (const name of OVER_IT) mvc.closeView(name)
    this.advised = entry
    mvc.open('ChaseDeerBuffView', { callBack })
  }
  continueToFight(wave: number, entry = DB.ins.battleDB.getBattleCacheDataList(KIND, true)[0]) {
    if (!entry) return
    if (db.curFightLayerNum) return ModuleMgr.battleNewModule.continueBattle(entry, '', wave)
    tip('本期逐鹿已结束')
    mvc.send('BATTLE_END', entry)
  }
}
ModuleMgr.chaseDeerModule = new ChaseDeerModule()
