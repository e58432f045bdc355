import { type Answers, INGOT, LEVEL } from '../../server/play'
import { playerWith } from '../../server/test-player'
import hall from './hall'
import { legionOf } from './legions'
import '../main/lineups'
import '../heroes/lord'

const ONE = 1
const ACCEPT = 1
let id = 3_400_000
/** A legion with its leader and one member, for tests of what is done there; and somebody outside. */
export const legionWith = (...features: Answers[]) => {
  const arrive = () => {
    const one = playerWith(++id, hall, ...features)
    one.player.name = `p${id}`
    one.player.values = { [INGOT]: 100_000, [LEVEL]: 40 }
    return one
  }
  const [leader, member, outsider] = [arrive(), arrive(), arrive()]
  leader.ask('GROUP_CREATE', `团${id % 1000}`)
  const legion = legionOf(leader)!
  member.ask('GROUP_APPLY', legion.id)
  leader.ask('GROUP_APPLY_ANSWER', ONE, member.player.id, ACCEPT)
  return { leader, member, outsider, legion: () => legionOf(leader)! }
}
