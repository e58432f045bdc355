import { AttributeType, type getAttrName } from '#state/texts'
import { table } from './rows'

const { LIFE, ATTACK, DEFENCE, SPEED, CRIT } = AttributeType
/** `power`: what ten thousand of it add to the fight value. */
const attr = (name: string, power: number, rate = 0) => ({ name, shortN: name.slice(0, 2), power, rate })
export const attrName = table<typeof getAttrName, 'shortN'>()({
  [LIFE]: attr('生命', 2500),
  [ATTACK]: attr('攻击', 20000),
  [DEFENCE]: attr('防御', 20000),
  [SPEED]: attr('速度', 0),
  [CRIT]: attr('暴击率', 500, 1),
  42: attr('格挡率', 500, 1),
  43: attr('伤害加成', 800, 1),
  44: attr('伤害减免', 800, 1),
  45: attr('生命加成', 800, 1),
  46: attr('攻击加成', 800, 1),
})
