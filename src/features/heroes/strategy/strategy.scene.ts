import { mvc } from '#mvc'
import { server } from '#net/fake'
import '#realm/tables/gear/artifactNew' // whose things the guide names
import '#realm/tables/heroes/moves'
import { fighter } from '#realm/tables/fighter'
import { strategyAnswer, strategyAsset, strategyTeam } from '#realm/tables/heroes/strategy'
import { itemNew } from '#realm/tables/itemNew'
import { heroes, sampleRows, standIn } from '#samples'
import { DB } from '#state'
import '#features/heroes/roster/cultivation.module'
import './strategy.module'
import { StrategyMainView, StrategyTeamView } from './strategy.views'

mvc.reg(StrategyMainView, StrategyTeamView)
sampleRows({ fighter, itemNew, strategyAnswer, strategyAsset, strategyTeam })
const score = (value: number) => ({
  levelScore: value,
  equipScore: 0,
  breakthroughsScore: value,
  starScore: value / 3,
  treasureScore: value / 2,
  groupMemberScore: 0,
  artifactScore: value,
  partnerScore: 9 * value,
})
const lineup = heroes.slice(0, 5).map(({ tid, stars, level }, i) => ({ pid: 901 + i, tid, stars, level }))
const show = (page: number) => () => {
  const { arrayingDB } = DB.ins
  const pids = lineup.map(({ pid }) => pid)
  // The formations of other scenes stay what they are.
  const getParamData = (...of: [number, number?]) =>
    mvc.getView('StrategyMainView')?.isOpen ? { pids } : arrayingDB?.getParamData?.(...of)
  standIn('arrayingDB', { getParamData })
  server.push('PARTNER_UPDATE_LIST', { partnerInfos: lineup })
  server.answer = () => ({ myData: score(1_234_560), maxData: score(9_876_540) })
  mvc.open('StrategyMainView', page)
  return mvc.getView('StrategyMainView')!.container!
}
/** The strongest lineup. */
export const Strategy = show(0)
export const StrategyTeams = show(1)
export const StrategyAssets = show(2)
export const StrategyAnswers = show(3)
export const StrategyTeam = () => {
  mvc.open('StrategyTeamView', 2)
  return mvc.getView('StrategyTeamView')!.container!
}
