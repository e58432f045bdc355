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
export const mainInsCha = table<typeof getMainInsCha>()(
  Object.fromEntries(Object.entries(story).map(([name, des], i) => [i + 1, { name, des, caseId: [{ id: i + 1, next: 0 }] }])),
)
