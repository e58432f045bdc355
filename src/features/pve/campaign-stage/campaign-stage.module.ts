import { BattleType } from '#battle/battle-type'
import { fights } from '#battle/kinds'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgFun, type Reply } from '#net/messages'
import { Draw, GlobalFuc, keepFresh, prepareFight, spots } from '#play'
import { DB, PC } from '#state'
import './campaign-stage.messages'
import type { BattleStormDB } from './campaign-stage.store'
import './campaign-stage.store'

declare module '#names' {
  interface Notices {
    UPDATE_BATTLESTORM_INFO: []
    UPDATE_BATTLESTORM_RANK: []
    UPDATE_BATTLESTORM_RAFFLEPRE: []
    UPDATE_BATTLESTORM_RAFFLESELECT: []
  }
  interface Modules {
    battleStormModule: BattleStormModule
  }
  interface Stores {
    battleStormDB: BattleStormDB
  }
  interface Views {
    BattleStormMainView: undefined
    BattleStormChapterView: undefined
    /** Which chapter, and by which branch. */
    BattleStormFightView: { chapter: number; branch: number }
    BattleStormRaffleView: undefined
    BattleStormRankWin: undefined
  }
}
const views = [
  'BattleStormMainView',
  'BattleStormChapterView',
  'BattleStormFightView',
  'BattleStormRaffleView',
  'BattleStormRankWin',
] as const
mvc.later(() => import('./campaign-stage.views'), PC.BATTLE_STORM, ...views)

const KIND = BattleType.BATTLE_STORM
const db = DB.ins.battleStormDB
spots.add('epic/8', { func: PC.BATTLE_STORM, red: db.checkRed })
fights.add(KIND, {
  title: '征战天下',
  func: PC.BATTLE_STORM,
  skip: () => true,
  enemy: ({ param }) => db.nameOf(Number.parseInt(param, 10)),
  news: ({ extraInfo }) => ({ title: `战役积分 +${extraInfo?.challengerFinalScore ?? 0}` }),
  home: () => mvc.open('BattleStormChapterView'),
})

export class BattleStormModule extends Module {
  /** One of three chests at the end of a campaign. */
  readonly drawn = new Draw<Reply<'ZYFY_RAFFLE_SELECT'>>(({ reward }) => {
    GlobalFuc.showReward2([reward])
    this.reqZyfyGetInfo()
  })
  override takeServer = keepFresh({
    func: PC.BATTLE_STORM,
    ask: () => this.reqZyfyGetInfo(),
    fights: [KIND],
    canFight: (param) => db.getChapterList().some(({ id }) => id === Number.parseInt(param, 10)),
    due: () => db.ends,
  })
  reqZyfyGetInfo = () =>
    MsgFun.zyfy_ZyfyGetInfo((info) => {
      db.setInfo(info)
      mvc.send('UPDATE_BATTLESTORM_INFO')
      if (db.rankMsgInfo) this.reqZyfyGetRankList() // a fight or a new week has changed it
    })
  reqZyfyGetRankList = () =>
    MsgFun.zyfy_ZyfyGetRankList((info) => {
      db.rankMsgInfo = info
      mvc.send('UPDATE_BATTLESTORM_RANK')
    })
  reqZyfyRafflePreview = () =>
    MsgFun.zyfy_ZyfyRafflePreview((info) => {
      db.rafflePreMsgInfo = info
      mvc.send('UPDATE_BATTLESTORM_RAFFLEPRE')
    })
  reqZyfyRaffleSelect = (chest: number) =>
    this.drawn.ask((back, refused) =>
      MsgFun.zyfy_ZyfyRaffleSelect(
        chest,
        (reply) => {
          back(reply)
          mvc.send('UPDATE_BATTLESTORM_RAFFLESELECT')
        },
        undefined,
        refused,
      ),
    )
  reqZyfyReset = () => MsgFun.zyfy_ZyfyReset(this.reqZyfyGetInfo)
  toFight(chapter: number, branch: number) {
    mvc.closeView('BattleStormFightView')
    prepareFight(KIND, `${chapter}_${branch}`)
  }
}
ModuleMgr.battleStormModule = new BattleStormModule()
