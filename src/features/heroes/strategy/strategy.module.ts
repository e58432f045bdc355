import { BattleType } from '#battle/battle-type'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgFun, type Reply } from '#net/messages'
import { type Hero, spots } from '#play'
import { DB } from '#state'
import './strategy.messages'

declare module '#names' {
  interface Modules {
    strategyModule: StrategyModule
  }
  interface Views {
    /** A page to begin with. */
    StrategyMainView: number | undefined
    /** A lineup that is worth having. */
    StrategyTeamView: number
  }
}
const views = () => import('./strategy.views')
mvc.later(views, 'StrategyMainView', 'StrategyTeamView')
for (const [i, page] of (['StrategyPage1', 'StrategyPage2', 'StrategyPage3', 'StrategyPage4'] as const).entries())
  spots.add(`strategy/${i}`, { page: async () => (await views())[page] })
spots.add('field/strategy', { open: () => mvc.open('StrategyMainView') })

const GEAR = 9902
/** Who fights for the main stages and is still there. */
export const fielded = () =>
  (DB.ins.arrayingDB?.getParamData(BattleType.MAIN_INS_FIGHT, 1)?.pids ?? []).flatMap(
    (pid) => (pid > 0 && DB.ins.roleDB.getFighterInfo(pid)) || [],
  )
/** To the hero who has the fewest pieces on. */
spots.add(`route/${GEAR}`, {
  open() {
    const worn = ({ vo }: Hero) => (vo.equips ?? []).filter(({ value }) => value > 0).length
    const [hero] = fielded().sort((a, b) => worn(a) - worn(b))
    if (hero) mvc.open('NewRoleCultivateView', { info: hero, index: 0 })
  },
})

export class StrategyModule extends Module {
  /** What a hero is worth in each way to raise him, and the best of the server. */
  requestScores = (pid: number, back: (scores: Reply<'NEW_STRATEGY_INFO'>) => void) => MsgFun.newStrategy_NewStrategyInfo(pid, back)
}
ModuleMgr.strategyModule = new StrategyModule()
