/*
 * Puts the journey's store into DB.ins, registers its view and red dots, and asks the server for
 * information and claims. The replies pass through tell, which merges them into the store's info
 * and then sends the notices. The views are imported only on demand.
 */
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgFun } from '#net/messages'
import { keepFresh, spots } from '#play'
import { DB, PC } from '#state'
import { GIFTS, JourneyDB, OPENED } from './journey.store'
import './journey.messages'

declare module '#names' {
  interface Notices {
    JOURNEY_INFO_UPDATE: []
    JOURNEY_REWARD_UPDATE: []
    JOURNEY_DOT: []
  }
  interface Modules {
    journeyModule: JourneyModule
  }
  interface Stores {
    journeyDB: JourneyDB
  }
  interface Views {
    /** The tab to begin with. */
    JourneyMainView: number | undefined
  }
}
const db = new JourneyDB()
DB.ins.journeyDB = db
mvc.later(() => import('./journey.views'), 'JourneyMainView', PC.JOURNEY)
// These numbers are the keys of GROUPS, and the path is the one on which the sub tabs are built,
// as journey/2/1.
for (const group of [1, 2, 3]) spots.add(`journey/${OPENED}/${group}`, { red: () => db.zhengTuRed(group) })
spots.add(`journey/${GIFTS}`, { red: db.freeGiftRed })
spots.add('menu/journey', { page: async () => (await import('./journey.views')).JourneyBox, red: () => spots.red('journey') })

export class JourneyModule extends Module {
  override takeServer = keepFresh({ func: PC.JOURNEY, ask: () => this.getInfo(), on: ['RECHARGE'] })
  private tell(info: Partial<NonNullable<JourneyDB['info']>>) {
    // Later spreads win: defaults, then what is known, then the news. A free gift taken sets
    // freeGiftState to 1 and leaves the claimed functions alone.
    db.info = { receivedFuncIds: [], freeGiftState: 0, ...db.info, ...info }
    mvc.send('JOURNEY_INFO_UPDATE')
    mvc.send('JOURNEY_DOT')
  }
  getInfo = () => MsgFun.journey_JourneyGetInfo((info) => this.tell(info))
  getReward = (func: number) =>
    MsgFun.journey_JourneyReceiveFunctionReward(func, ({ funcId }) => {
      // The list replaces the old one in the merge, so it must carry the former ids: [50] and a
      // reply of 51 give [50, 51].
      this.tell({ receivedFuncIds: [...(db.info?.receivedFuncIds ?? []), funcId] })
      mvc.send('JOURNEY_REWARD_UPDATE')
    })
  getFreeReward = () => MsgFun.journey_JourneyReceiveFreeGift(() => this.tell({ freeGiftState: 1 }))
}
ModuleMgr.journeyModule = new JourneyModule()
