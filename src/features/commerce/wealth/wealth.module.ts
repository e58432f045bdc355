import '#features/events/activity-control/activity-control.module'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgFun, type Reply } from '#net/messages'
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

const pages = () => import('./wealth.page')
const PAGES = [
  async () => (await pages()).WealthyActPage,
  async () => (await pages()).WealthyActPage2,
  async () => (await pages()).WealthyActPage3,
]
/** The tabs of the hub on which they stand. */
const FIRST = 9
const actOf = (func: number) => acts.find((act) => act.func === func)
const keepers = acts.map((act, i) =>
  keepEvent(act.func, act, {
    at: { [`packages/${FIRST + i}`]: { red: act.checkWealthyActPoint, page: PAGES[i] } },
    ask: () => ModuleMgr.wealthModule.getWealthyActInfo(act.func),
    views: ['WealthyActRankWin', 'WealthyActRankRewardView'],
    on: ['TASK_INFO_UPDATE'],
  }),
)

export class WealthModule extends Module {
  override takeServer = () => {
    for (const ask of keepers) ask()
  }
  getWealthyActInfo = (func: number) => MsgFun.templateActivity_TemplateActivityInfo(func, (info) => actOf(func)?.setInfo(info))
  getWealthyActRank = (func: number, show: (reply: Reply<'TEMPLATE_ACTIVITY_RANK'>) => void) =>
    MsgFun.templateActivity_TemplateActivityRank(func, show)
  getWealthyActReward = (func: number, goal: number) =>
    MsgFun.templateActivity_TemplateActivityReward(func, goal, (reply) => actOf(func)?.update(reply))
}
ModuleMgr.wealthModule = new WealthModule()
