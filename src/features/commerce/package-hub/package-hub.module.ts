import { set } from '#set'
import '#features/events/activity-control/activity-control.module'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, type Reply, request } from '#net/messages'
import { Net } from '#net/socket'
import { GlobalFuc, keepFresh, oneByOne, spots } from '#play'
import { DB, PC, tip } from '#state'
import './package-hub.messages'
import './package-hub.store'
import type { XiaoBingVO } from './package-hub.store'
import { TimePackageRedPoint } from './red-points'

declare module '#names' {
  interface Notices {
    /** What is known of the soldier, or his dot, has changed. */
    XIAOBING_INFO_UPDATE: []
    /** The hub's page on display sells for another coin. */
    LIMITEXCHANGE_CURRENCYID: [coin: number]
  }
  interface Modules {
    levelPackageModule: LevelPackageModule
  }
  interface Views {
    XiaoBingSelectView: undefined
    XiaoBingXunLianView: undefined
    XiaoBingGiftView: undefined
  }
}
mvc.later(() => import('./package-hub.views'), PC.TIME_PACKAGE, 'TimePackageMainView')
mvc.later(() => import('./training.views'), 'XiaoBingSelectView', 'XiaoBingXunLianView', 'XiaoBingGiftView')
/** Features bring their pages: `packages/<type>`. */
spots.add('icon/550', {
  shown: () => db().timePackOpen(),
  red: TimePackageRedPoint.checkEntryRedPoint,
  open: () => mvc.open('TimePackageMainView'),
})
const db = () => DB.ins.levelPackageDB
spots.add('packages/12', {
  func: PC.XIAOBING,
  shown: () => !!db().xiaoBingInfo,
  red: () => db().getXbRed(),
  page: async () => (await import('./training.page')).XiaoBingMainPage,
})

export class LevelPackageModule extends Module {
  private readonly step = oneByOne()
  override init() {
    Net.cmds.on(MsgConst.S_TRAIN_M_INFO, this.xiaoBingInfoBack, this)
  }

  // Of events that have modules of their own.
  getLevelPackReward = (id: number) => ModuleMgr.levelGiftsModule.getLevelPackReward(id)
  getWeekFundReward = () => ModuleMgr.weekFundModule.getWeekFundReward()
  requestLimitRechargeInfo = (run: number) => ModuleMgr.totalRechargeModule.requestLimitRechargeInfo(run)
  requestLimitRechargeReward = (run: number, amount: number) => ModuleMgr.totalRechargeModule.requestLimitRechargeReward(amount, run)
  /** Of the first wealth ranking that runs. */
  getWeashtActInfo() {
    const func = [PC.WEALTHY_ACT1, PC.WEALTHY_ACT2, PC.WEALTHY_ACT3].find(DB.ins.activityNewDB.checkACTopen)
    if (func) ModuleMgr.wealthModule.getWealthyActInfo(func)
  }

  checkXiaoBingInfo = () => MsgFun.trainM_TrainMInfo()
  override takeServer = keepFresh({
    func: PC.XIAOBING,
    owner: () => DB.ins.activityNewDB.actInfo.get(PC.XIAOBING),
    ask: this.checkXiaoBingInfo,
    drop: () => set(db(), { xiaoBingInfo: undefined, xbOnceRed: true }),
    views: ['XiaoBingSelectView', 'XiaoBingXunLianView', 'XiaoBingGiftView'],
    on: ['RECHARGE'],
  })
  private xiaoBingInfoBack({ score, upId, gift, ...choice }: Reply<'TRAIN_M_INFO'>) {
    const { curIndex = score } = db().xiaoBingInfo ?? {}
    if (score > curIndex) tip(`训练成功，资质+${score - curIndex}`)
    this.take({ curIndex: score, isXunLian: upId !== 0, gift }, choice)
  }
  private take(state: object, { trainMFighterId, fighterStatus }: Pick<Reply<'TRAIN_M_INFO'>, 'trainMFighterId' | 'fighterStatus'>) {
    const choice = { selectFighterId: db().heroOf(trainMFighterId), isGetFighter: fighterStatus === 1 }
    db().xiaoBingInfo = Object.assign({} as XiaoBingVO, db().xiaoBingInfo, state, choice)
    mvc.send('XIAOBING_INFO_UPDATE')
  }
  /** The row of the hero whom he shall become. `done`: the server has noted it. */
  xiaoBingSelect = (row: number, done?: () => void) =>
    this.step(request(MsgFun.trainM_TrainMCheckFighter, row), ({ rewards, ...choice }) => {
      GlobalFuc.showReward(rewards)
      this.take({}, choice)
      done?.()
    })
}
ModuleMgr.levelPackageModule = new LevelPackageModule()
