import '#features/events/activity-control/activity-control.module'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgFun } from '#net/messages'
import { keepEvent } from '#play'
import './wealth.messages'
import { acts } from './wealth.store'

declare module '#names' {
  interface Notices {
    WEALTHY_INFO_UPDATE: []
  }
  interface Modules {
    wealthModule: WealthModule
  }
  interface Views {
    /** By the function of the act. */
    WealthyActRankWin: number
    WealthyActRankRewardView: number
  }
}
mvc.later(() => import('./wealth.views'), 'WealthyActRankWin', 'WealthyActRankRewardView')

/** The tabs of the hub on which they stand. */
const FIRST = 9
const keepers = acts.map((act, i) =>
  keepEvent(act.func, act, {
    at: { [`packages/${FIRST + i}`]: { red: act.checkRed, page: async () => (await import('./wealth.page')).pages[i]! } },
    ask: () => MsgFun.templateActivity_TemplateActivityInfo(act.func, (info) => act.setInfo(info)),
    views: ['WealthyActRankWin', 'WealthyActRankRewardView'],
    on: ['TASK_INFO_UPDATE'],
  }),
)

export class WealthModule extends Module {
  override takeServer = () => {
    for (const ask of keepers) ask()
  }
  getWealthyActReward = (func: number, goal: number) =>
    MsgFun.templateActivity_TemplateActivityReward(func, goal, (reply) => acts.find((act) => act.func === func)?.update(reply))
}
ModuleMgr.wealthModule = new WealthModule()
