import type { getMainInsCha } from '#main/scene/scene.tables'
import { table } from './rows'

export const chapters = ['黄巾之乱', '讨伐董卓', '群雄割据', '官渡之战', '三顾茅庐']
export const mainInsCha = table<typeof getMainInsCha, 'name'>()(
  Object.fromEntries(chapters.map((name, i) => [i + 1, { name, caseId: [{ id: i + 1, next: 0 }] }])),
)
