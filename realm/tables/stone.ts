import type { getStone } from '../../src/state/equip-data'
import type { Rows } from './rows'

const [LIFE, ATTACK] = [1, 2]
export const stone: Rows<typeof getStone> = {
  4001: { type: ATTACK, star: 3, attr: [{ id: ATTACK, num: 300 }] },
  4002: { type: LIFE, star: 9, attr: [{ id: LIFE, num: 9000 }] },
}
