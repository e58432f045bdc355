import type { getCampAttr } from '#battle/battle.tables'
import { table } from '../rows'

/** Shares, in hundredths of a percent. */
const LIFE = 45
const ATTACK = 46
const ONE_OF_EACH = 7
const camp = (id: number, name: string) => {
  const step = (count: number, percent: number) => {
    const attr = [LIFE, ATTACK].map((one) => ({ id: one, num: percent * 100 }))
    return [count, { text: `${count}名${name}阵营武将：生命、攻击+${percent}%`, attr }] as const
  }
  return [id, { name: `${name}之阵`, camp: [id], condition: Object.fromEntries([step(2, 5), step(3, 10), step(5, 20)]) }] as const
}
/** Gods and demons rest while one of each camp stands together. */
export const campAttr = table<typeof getCampAttr>()({
  ...Object.fromEntries(['魏', '蜀', '吴', '群', '神', '魔'].map((name, i) => camp(i + 1, name))),
  [ONE_OF_EACH]: {
    name: '万象之阵',
    camp: [1, 2, 3, 4, 5, 6],
    condition: { 5: { text: '五名不同阵营武将：生命、攻击+15%', attr: [LIFE, ATTACK].map((id) => ({ id, num: 1500 })) } },
    unact: [5, 6],
  },
})
