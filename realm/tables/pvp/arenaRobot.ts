/*
 * Builds sixty computer players for the arena, each with a name, a level and five different
 * heroes, drawn from a generator seeded with the robot's own index.
 */
import type { getArenaRobot } from '#features/pvp/ranked-arena/ranked-arena.tables'
import { rng } from '../../art/random'
import { names } from '../../texts/names'
import { fighter } from '../fighter'
import { table } from '../rows'

const COUNT = 60
const HEROES = 5
const WEAKEST = 10
const STRONGEST = 40
const rows = Object.values(names)
const SPIRIT = 7
const heroes = Object.values(fighter).flatMap(({ id, camp }) => (camp < SPIRIT ? id : []))

/** Those who fill the arenas' lower ranks, the strongest first: whoever comes new finds his equals. */
export const arenaRobot = table<typeof getArenaRobot, 'name' | 'level'>()(
  Object.fromEntries(
    Array.from({ length: COUNT }, (_, i) => {
      // A generator for each robot keeps extra draws for one from shifting the others.
      const draw = rng(`robot ${i}`)
      const appearance = new Set<number>()
      // The set drops repeated heroes, so this ends only if at least five exist.
      while (appearance.size < HEROES) appearance.add(draw.pick(heroes))
      // Falls evenly from 40 at index 0 to 10 at index 59; index 30 gives 25.
      const level = Math.round(STRONGEST - ((STRONGEST - WEAKEST) * i) / (COUNT - 1))
      return [i + 1, { name: draw.pick(rows).a + draw.pick(rows).c, level, appearance: [...appearance] }]
    }),
  ),
)
