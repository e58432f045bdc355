/*
 * Lists which heroes can be turned into which, in one row for each talent found among heroes of
 * the three camps with more than three initial stars.
 */
import type { getFighterSwitch } from '#features/heroes/transformation/transformation.tables'
import { PC } from '#state/function-ids'
import { factors } from '../factors'
import { fighter } from '../fighter'
import { functionIcon, icon, MORE } from '../functionIcon'
import { functionOpen } from '../functionOpen'
import { extend, table } from '../rows'

const ORDER = 12
extend(functionOpen, { [PC.TRANSFORMATION]: { name: '武将转换', playerLv: 8 } })
extend(functionIcon, { [PC.TRANSFORMATION]: icon(PC.TRANSFORMATION, MORE, 31, 0, ['转换', 'wheel-feast']) })
extend(factors, { 30904: { value: `[1,${ORDER},50]` }, 30909: { value: '4;5' } })

/** Men of the three realms with so many stars become others with as many. */
const CAMPS = [1, 2, 3]
const heroes = Object.values(fighter).filter(({ camp, initialStar }) => CAMPS.includes(camp) && initialStar > 3)
export const fighterSwitch = table<typeof getFighterSwitch>()(
  Object.fromEntries(
    [...new Set(heroes.map(({ talent }) => talent!))].map((talent, i) => {
      // The first hero with this talent sets the star count for the whole row. The candidates are
      // then matched by stars alone, so two talents with equal stars list the same heroes.
      const { initialStar } = heroes.find((hero) => hero.talent === talent)!
      const others = heroes.filter((hero) => hero.initialStar === initialStar)
      return [i + 1, { talent, id: Object.fromEntries(others.map(({ id, camp }) => [id, { camp }])) }]
    }),
  ),
)
