/*
 * Builds the table of battle formations, each with five positions and the conditions that go with
 * it.
 */
import type { getCampRanks } from '#battle/battle.tables'
import { table } from '../rows'

const BY_LEVEL = 1
const BY_STAGE = 2
/**
 * The id also names the icon, as in arraying_3. Formation 1 passes no condition and so keeps an
 * empty list.
 */
const formation = (id: number, name: string, position: string, ...condition: { type: number; value: number }[]) => {
  return [id, { name, icon: `arraying_${id}`, position, condition }] as const
}
export const campRanks = table<typeof getCampRanks>()(
  Object.fromEntries([
    formation(1, '鱼鳞阵', '1;2;3;5;8'),
    formation(2, '雁行阵', '1;3;5;7;9', { type: BY_LEVEL, value: 10 }),
    formation(3, '锋矢阵', '2;4;5;6;8', { type: BY_LEVEL, value: 20 }),
    formation(4, '鹤翼阵', '1;3;4;6;8', { type: BY_STAGE, value: 30_201 }),
    formation(5, '方圆阵', '2;4;6;7;9', { type: BY_STAGE, value: 30_301 }),
  ]),
)
