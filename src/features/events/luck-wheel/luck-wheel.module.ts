import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgFun, type Reply } from '#net/messages'
import { Draw, GlobalFuc, keepFresh, spots } from '#play'
import { DB, PC } from '#state'
import './luck-wheel.messages'
import type { LuckWheelDB } from './luck-wheel.store'
import './luck-wheel.store'

declare module '#names' {
  interface Notices {
    LUCKWHEEL_INFO_UPDATE: []
    LUCKWHEEL_REWARDID: []
  }
  interface Modules {
    luckWheelModule: LuckWheelModule
  }
  interface Stores {
    luckWheelDB: LuckWheelDB
  }
  interface Views {
    LuckWheelView: undefined
  }
}
mvc.later(() => import('./luck-wheel.views'), PC.LUCKWHEEL, 'LuckWheelView')

const db = DB.ins.luckWheelDB
spots.add('icon/3230', { func: PC.LUCKWHEEL, shown: () => !!db.info, red: db.checkRed })

export class LuckWheelModule extends Module {
  /** The open screen spins its wheel before the result. */
  readonly drawn = new Draw<Reply<'LUCKY_TURNTABLE_NEW_ROLL'>>(({ id }) => {
    db.luckWheelRewardId = id
    mvc.send('LUCKWHEEL_REWARDID')
    GlobalFuc.showReward2(db.luckWheelRewards)
    this.getInfo()
  })
  override takeServer = keepFresh({ func: PC.LUCKWHEEL, ask: () => this.getInfo(), on: ['RECHARGE'] })
  getInfo = () =>
    MsgFun.luckyturntablenew_LuckyTurntableNewInfo((info) => {
      db.info = info
      mvc.send('LUCKWHEEL_INFO_UPDATE')
    })
  sendLuckWheel = () =>
    this.drawn.ask((back, refused) =>
      MsgFun.luckyturntablenew_LuckyTurntableNewRoll(
        (won) => {
          if (db.info) db.info.times--
          back(won)
        },
        undefined,
        refused,
      ),
    )
}
ModuleMgr.luckWheelModule = new LuckWheelModule()
