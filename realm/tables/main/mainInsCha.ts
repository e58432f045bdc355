import type { getMainInsCha } from '#main/scene/scene.tables'
import { numbered, table } from '../rows'

/** How each ends, and what that leads to. */
const story = {
  黄巾之乱: '张角授首，黄巾溃散。然天下并未太平：西凉董卓引兵入京，废立天子，百官噤声……',
  讨伐董卓: '国贼伏诛，洛阳已成焦土。关东诸侯各怀异心，昨日盟友，今日相攻……',
  群雄割据: '吕布殒命白门楼，中原尽归曹、袁二家。官渡两岸，战云密布……',
  官渡之战: '乌巢火起，河北瓦解。主公兵微将寡，闻隆中有卧龙高卧……',
  三顾茅庐: '三顾之诚，终得卧龙出山。隆中一对，天下三分！',
  长坂之战: '单骑救主，据水断桥，曹军不敢再追。然荆州已失，唯有东去，联结孙权……',
  赤壁之战: '东风一夜，樯橹灰飞。曹操北还，荆襄无主，四郡正待明公……',
  荆南四郡: '四郡归心，军马渐盛。西凉马超为父起兵，潼关之外，铁骑如云……',
  潼关烽火: '渭水两岸尸横遍野，西凉锦马超终归麾下。益州暗弱，沃野千里……',
  进取西川: '落凤坡前折了凤雏，雒城之下擒了张任。成都开城，汉中的战鼓却已擂响……',
  汉中争锋: '定军山上一刀，斩断曹操汉中之念。关将军挥师北上，樊城告急……',
  水淹七军: '秋雨连旬，七军皆没，威震华夏！却不知江东白衣，已悄然渡江……',
  夷陵之战: '火烧连营之恨已雪，吴蜀重修旧好。南中急报：蛮王孟获作乱……',
  七擒孟获: '七擒七纵，南人不复反矣。三军既整，北伐之表，呈于阶前……',
  六出祁山: '渭南星落，而汉旗不倒。司马懿退守长安，四海之内，且看今朝！',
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
  numbered(Object.entries(story).map(([name, des], i) => ({ name, des, caseId: met(i + 1) }))),
)
