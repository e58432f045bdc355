/*
 * Builds the talents of each kind of fighting, with five levels apiece, and opens the feature at
 * player level 8. Talent ids are composed from kind, tier and place, and gainOf takes an id apart
 * again to find what it raises. The descriptions use gainOf too, so text and numbers agree.
 */
import type { getFighterMifa } from '#features/heroes/talent/talent.tables'
import { PC } from '#state/function-ids'
import { AttributeType } from '#state/texts'
import { functionOpen } from '../functionOpen'
import { extend, table } from '../rows'
import { PEACH } from '../things'
import { tipsShow } from '../tipsShow'

extend(functionOpen, { [PC.TALENT_ID]: { name: '天赋', playerLv: 8 } })
extend(tipsShow, {
  201001: {
    text: '武将达到指定星级后，可消耗材料解锁一层天赋，须自下而上逐层解锁。<br/>每层可在三种天赋中选择一种，选定后可继续升级。<br/>更换天赋时等级保留，须消耗材料；重置后所有天赋恢复为未解锁，升级的材料全数返还。',
  },
})

const { LIFE, ATTACK, DEFENCE } = AttributeType
const TOP = 5
/** By kind of fighting: three tiers of three. */
const NAMES: Record<number, string> = {
  1: '破军 狂战 嗜血 陷阵 无双 斩将 屠龙 霸王 战神',
  2: '铁壁 坚守 护主 磐石 反震 不屈 金刚 镇岳 山河',
  3: '奇谋 连环 离间 火攻 水淹 空城 锦囊 神算 天机',
  4: '符咒 御风 唤雨 雷法 幻影 摄魂 遁甲 通灵 飞升',
  5: '穿杨 连珠 疾射 贯日 鹰眼 追风 落星 百步 射日',
}
/** What each of a tier raises, by level. */
const RAISED = [
  { id: LIFE, num: 400, word: '生命' },
  { id: ATTACK, num: 60, word: '攻击' },
  { id: DEFENCE, num: 40, word: '防御' },
]
/**
 * The last digit picks the attribute and the tens digit the tier, which counts from 0. Talent 123
 * at level 2 gives 40 × 2 × 3 = 240 defence.
 */
export const gainOf = (id: number, level: number) => {
  const { id: attribute, num } = RAISED[(id % 10) - 1]!
  return { id: attribute, num: num * level * (1 + (Math.floor(id / 10) % 10)) }
}
const talent = (id: number, name: string) => ({
  name,
  icon: name,
  lv: Object.fromEntries(
    Array.from({ length: TOP }, (_, i) => {
      const { num } = gainOf(id, i + 1)
      const desc = `${RAISED[(id % 10) - 1]!.word}提高${num}点`
      return [i + 1, { desc, cost: [{ id: PEACH, num: 1 + i }], reset: [{ id: PEACH, num: 1 }] }]
    }),
  ),
})
export const fighterMifa = table<typeof getFighterMifa>()(
  Object.fromEntries(
    Object.entries(NAMES).flatMap(([type, names]) =>
      names.split(' ').map((name, i) => {
        // Names are read in threes, so their order in NAMES decides tier and attribute. The eighth
        // name of kind 1 has i = 7 and gets 100 + 20 + 1 + 1 = 122.
        const id = 100 * Number(type) + 10 * Math.floor(i / 3) + 1 + (i % 3)
        return [id, talent(id, name)]
      }),
    ),
  ),
)
