import type { getMainInsCha } from '#main/scene/scene.tables'
import { table } from './rows'

/** How each ends, and what that leads to. */
const story = {
  黄巾之乱: '张角授首，黄巾溃散。然天下并未太平：西凉董卓引兵入京，废立天子，百官噤声……',
  讨伐董卓: '国贼伏诛，洛阳已成焦土。关东诸侯各怀异心，昨日盟友，今日相攻……',
  群雄割据: '吕布殒命白门楼，中原尽归曹、袁二家。官渡两岸，战云密布……',
  官渡之战: '乌巢火起，河北瓦解。主公兵微将寡，闻隆中有卧龙高卧……',
  三顾茅庐: '三顾之诚，终得卧龙出山。隆中一对，天下三分！',
}
export const chapters = Object.keys(story)
/** Whom the idle heroes meet in a chapter. Mostly nobody says a word; who runs away comes back with others. */
export const MEETINGS = { silent: 0, hailed: 1, defiant: 2, fleeing: 3, back: 4, beaten: 5 }
export const meeting = (chapter: number, kind: keyof typeof MEETINGS) => 10 * chapter + MEETINGS[kind]
const met = (chapter: number) => {
  const once = (['silent', 'silent', 'silent', 'silent', 'hailed', 'defiant', 'beaten'] as const).map((kind) => ({
    id: meeting(chapter, kind),
    next: 0,
  }))
  return [...once, { id: meeting(chapter, 'fleeing'), next: meeting(chapter, 'back') }]
}
export const mainInsCha = table<typeof getMainInsCha>()(
  Object.fromEntries(Object.entries(story).map(([name, des], i) => [i + 1, { name, des, caseId: met(i + 1) }])),
)
