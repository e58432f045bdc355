import { mvc } from '#mvc'
import { server } from '#net/fake'
import { heroes, standIn } from '#samples'
import { DB } from '#state'
import '#features/heroes/roster/cultivation.module'
import './strategy.module'
import { StrategyMainView } from './strategy.views'

mvc.reg(StrategyMainView)
const score = (value: number) => ({
  ...{ levelScore: value, equipScore: 0, breakthroughsScore: value, starScore: value / 3, treasureScore: value / 2 },
  ...{ groupMemberScore: 0, artifactScore: value, partnerScore: 9 * value },
})
const lineup = heroes.slice(0, 5).map(({ tid, stars, level }, i) => ({ pid: 901 + i, tid, stars, level }))
/** The strongest lineup. */
export const Strategy = () => {
  const { arrayingDB } = DB.ins
  const pids = lineup.map(({ pid }) => pid)
  // The formations of other scenes stay what they are.
  const getParamData = (...of: [number, number?]) => (mvc.getView('StrategyMainView')?.isOpen ? { pids } : arrayingDB?.getParamData(...of))
  standIn('arrayingDB', { getParamData })
  server.push('PARTNER_UPDATE_LIST', { partnerInfos: lineup })
  server.answer = () => ({ myData: score(1_234_560), maxData: score(9_876_540) })
  mvc.open('StrategyMainView')
  return mvc.getView('StrategyMainView')!.container!
}
