import type { Fetter, getTogether } from '#features/heroes/fetters/fetters.tables'
import { AttributeType } from '#state/texts'
import { table } from '../rows'

const { LIFE, ATTACK, DEFENCE } = AttributeType
/** Levels are named by the stars that its heroes must have. */
const LEVELS = [4, 5, 6, 8, 10, 12]
const fetter = (name: string, fightid: number[], first: number = ATTACK): Omit<Fetter, 'id'> => ({
  name,
  fightid,
  level: Object.fromEntries(
    LEVELS.map((star, i) => {
      const tant = 100 * (i + 1)
      return [star, { award: [{ attrId: first, tant }], awardy: [LIFE, DEFENCE].map((attrId) => ({ attrId, tant: 2 * tant })) }]
    }),
  ),
})
export const together = table<typeof getTogether>()({
  1: fetter('桃园结义', [206, 201, 204]),
  2: fetter('五虎上将', [201, 204, 203, 205]),
  3: fetter('君臣鱼水', [206, 202], LIFE),
  4: fetter('魏武之世', [101, 102, 105, 103], DEFENCE),
  5: fetter('江东基业', [304, 301, 302, 303]),
  6: fetter('乱世枭雄', [403, 401, 402]),
  7: fetter('方外之人', [501, 404], LIFE),
})
