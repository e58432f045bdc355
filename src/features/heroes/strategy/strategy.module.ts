import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgFun, type Reply } from '#net/messages'
import { spots } from '#play'
import './strategy.messages'

declare module '#names' {
  interface Modules {
    strategyModule: StrategyModule
  }
  interface Views {
    StrategyMainView: undefined
  }
}
mvc.later(() => import('./strategy.views'), 'StrategyMainView')
spots.add('field/strategy', { open: () => mvc.open('StrategyMainView') })

export class StrategyModule extends Module {
  /** What a hero is worth in each way to raise him, and the best of the server. */
  requestScores = (pid: number, back: (scores: Reply<'NEW_STRATEGY_INFO'>) => void) => MsgFun.newStrategy_NewStrategyInfo(pid, back)
}
ModuleMgr.strategyModule = new StrategyModule()
