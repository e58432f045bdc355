import type { getBianconeriactive, getBianconeritask } from '#features/legion/activity/activity.tables'
import { AttributeType } from '#state/texts'
import { table } from '../rows'
import { COUNT } from '../task'
import { JADE, SCROLL, SUMMONS, things } from '../things'
import { DRAWING, LAMP, legionPlace, SERVICE } from './legion'

legionPlace(565, '军团建设', { playerLv: 20, gives: ['bianconeriactive'] })

const { LIFE, ATTACK, DEFENCE, SPEED } = AttributeType
const LEVELS = 50
export const bianconeriactive = table<typeof getBianconeriactive>()(
  Object.fromEntries(
    Array.from({ length: LEVELS }, (_, i) => {
      const level = i + 1
      const nature = things([LIFE, 250 * level], [ATTACK, 30 * level], [DEFENCE, 8 * level], [SPEED, level])
      const third: [number, number][] = [
        [SCROLL, 5 + level],
        [LAMP, 2],
        [SUMMONS, 1],
      ]
      const award = things([SERVICE, 100 + 10 * level], [DRAWING, 5 + Math.floor(level / 2)], [JADE, 20 + 2 * level], third[i % 3]!)
      return [level, { consume: 20 + 40 * i, nature, award }]
    }),
  ),
)
/** `count`: what is counted of it. */
const deed = (count: number, type: number, describe: string, upperLimit: number, activeValue: number, jump: number) => ({
  count,
  type,
  describe,
  upperLimit,
  activeValue,
  jump,
})
/** Features of the legion add theirs. */
export const bianconeritask = table<typeof getBianconeritask, 'count'>()({
  1: deed(COUNT.donations, 2, '在军资库供奉', 1, 20, 512),
  2: deed(COUNT.bandits, 1, '挑战军团剿匪', 2, 20, 511),
  3: deed(COUNT.blessings, 6, '在聚贤阁助愿', 3, 20, 580),
  4: deed(COUNT.packets, 0, '抢军团红包', 1, 10, 518),
  5: deed(COUNT.studies, 4, '点亮军团科技', 1, 10, 510),
  6: deed(COUNT.supplies, 3, '在军团商店兑换', 1, 10, 61_501),
})
