import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgFun, request } from '#net/messages'
import { isSold, keepFresh, oneByOne, spots } from '#play'
import { DB } from '#state'
import './currency-packs.messages'
import './currency-packs.store'

declare module '#names' {
  interface Notices {
    UPDATE_CCYGIFT_INFO: []
  }
  interface Modules {
    ccyGiftModule: CcyGiftModule
  }
  interface Views {
    CcyGiftView: undefined
  }
}
const FUNC = 999
mvc.later(() => import('./currency-packs.views'), FUNC, 'CcyGiftView')
const db = DB.ins.ccyGiftDB
spots.add('icon/999', { func: FUNC, shown: () => isSold() && db.checkGiftShow(), red: () => db.checkGiftShow() })

export class CcyGiftModule extends Module {
  private readonly buying = oneByOne()
  override takeServer = keepFresh({ func: FUNC, owner: isSold, ask: () => this.getCcyAInfo() })
  getCcyAInfo = () =>
    MsgFun.welfare_CurrencyGiftInfo(({ data }) => {
      db.ccyAInfo = data
      mvc.send('UPDATE_CCYGIFT_INFO')
    })
  /** Of a kind, the step on offer. */
  getCcyAReward = (kind: number, step: number) =>
    this.buying(request(MsgFun.welfare_CurrencyGiftBuy, kind, step), ({ data }) => {
      db.ccyAInfo = [...(db.ccyAInfo ?? []).filter(({ key }) => key !== data.key), data]
      mvc.send('UPDATE_CCYGIFT_INFO')
    })
}
ModuleMgr.ccyGiftModule = new CcyGiftModule()
