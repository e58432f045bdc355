import type { getGodBeastDress } from '#battle/battle.tables'
import type {
  getGodBeastLingHatch,
  getGodBeastLv,
  getGodBeastSlot,
  getGodBeastTalentSkillLv,
} from '#features/gear/holy-beast/holy-beast.tables'
import { BY, FACTOR } from '#features/gear/holy-beast/rules'
import { PC } from '#state/function-ids'
import type { getGodBeastLing } from '#state/gear'
import { AttributeType } from '#state/texts'
import { BEAST_LEVELS, beastSkillId } from '../../fights/skills'
import { factors } from '../factors'
import { functionOpen } from '../functionOpen'
import { item, itemNew, KIND } from '../itemNew'
import { extend, numbered, table } from '../rows'
import { COIN, JADE } from '../things'

const { LIFE, ATTACK, DEFENCE, CRIT } = AttributeType
const FOOD = 4301
const PEARL = 4302
const ELIXIR = 4303
const ESSENCE = 4304
const RED_SCALE = 4305
const GOLD_SCALE = 4306
extend(functionOpen, { [PC.HOLY_BEAST]: { name: '神兽', playerLv: 14 } })
extend(factors, {
  [FACTOR.gains]: { value: `[${LIFE},40];[${ATTACK},6]` },
  [FACTOR.elixir]: { value: `[2,${ELIXIR},1]` },
  [FACTOR.eggs]: { value: '2' },
  [FACTOR.hour]: { value: `[1,${JADE},20]` },
})
const eggs = [
  { id: 4311, name: '碧纹灵蛋', grade: 3, time: 1800, desc: '孵化后必得蓝色兽灵' },
  { id: 4312, name: '紫霞灵蛋', grade: 4, time: 2 * 3600, desc: '孵化后可得蓝色或紫色兽灵' },
  { id: 4313, name: '金曜灵蛋', grade: 5, time: 6 * 3600, desc: '孵化后可得紫色或橙色兽灵' },
]
extend(itemNew, {
  [FOOD]: item('灵兽丹', 'pill', 4, '神兽喜食的丹药，用于提升神兽等级。'),
  [PEARL]: item('聚灵珠', 'pearl', 5, '凝聚天地灵气，神兽突破时所需。'),
  [ELIXIR]: item('升灵丹', 'gourd', 5, '神兽服用后，永久提升全体武将属性。'),
  [ESSENCE]: item('兽灵精华', 'wisp', 5, '分解兽灵所得，用于提升神兽天赋与兽灵星级。'),
  [RED_SCALE]: item('赤龙鳞', 'redScale', 6, '集齐后可解锁神兽皮肤赤龙。'),
  [GOLD_SCALE]: item('金龙鳞', 'goldScale', 7, '集齐后可解锁神兽皮肤金龙。'),
  ...Object.fromEntries(eggs.map(({ id, name, grade, desc }) => [id, item(name, 'egg', grade, `放入孵化槽中，${desc}。`)])),
})
export const godBeastLingHatch = table<typeof getGodBeastLingHatch>()(
  Object.fromEntries(eggs.map(({ id, time, desc }) => [id, { time, desc }])),
)
/** Which grades of spirits come out of an egg. */
export const hatches: Record<number, number[]> = { 4311: [3], 4312: [3, 4], 4313: [4, 5] }

const TOP = 50
const LEVELS_A_STAGE = 10
export const godBeastLv = table<typeof getGodBeastLv>()(
  Object.fromEntries(
    Array.from({ length: TOP }, (_, i) => {
      const lv = i + 1
      const isTop = lv === TOP
      const order = 1 + Math.floor(Math.min(lv, TOP - 1) / LEVELS_A_STAGE)
      const attr = [
        { id: LIFE, num: 60 * i },
        { id: ATTACK, num: 9 * i },
        { id: DEFENCE, num: 3 * i },
      ]
      const cost = [
        { id: FOOD, num: 5 * lv + Math.round(lv ** 3 / 400) },
        { id: COIN, num: 1000 * lv },
      ]
      return [lv, { order, attr, cost: isTop ? [] : cost, breakCost: isTop ? [] : [{ id: PEARL, num: 5 * order }], danNum: 2 * lv }]
    }),
  ),
)
/** Three active places, then three passive ones. */
export const godBeastSlot = table<typeof getGodBeastSlot>()(numbered([1, 2, 3, 1, 3, 4].map((breakNum) => ({ breakNum }))))

const skins = [
  { name: '青龙', bone: 'azure', breakCost: BY.stage, berakPara: '1', id: LIFE, num: 300 },
  { name: '赤龙', bone: 'red', breakCost: BY.things, berakPara: `[2,${RED_SCALE},30]`, id: ATTACK, num: 80 },
  { name: '玄龙', bone: 'dark', breakCost: BY.stage, berakPara: '3', id: DEFENCE, num: 60 },
  { name: '金龙', bone: 'gold', breakCost: BY.things, berakPara: `[2,${GOLD_SCALE},50]`, id: CRIT, num: 300 },
]
export const godBeastDress = table<typeof getGodBeastDress>()(
  Object.fromEntries(
    skins.map(({ name, bone, breakCost, berakPara, id, num }, i) => [
      i + 1,
      { name, icon: `beast_${bone}`, bone, battleBone: `beast_${bone}`, skill: i + 1, breakCost, berakPara, attr: [{ id, num }] },
    ]),
  ),
)
export const godBeastTalentSkill = table<
  typeof getGodBeastTalentSkillLv extends (...keys: infer K) => unknown
    ? (...keys: K) => { lv: Record<number, NonNullable<ReturnType<typeof getGodBeastTalentSkillLv>>> } | undefined
    : never
>()(
  Object.fromEntries(
    skins.map((_, art) => [
      art + 1,
      {
        lv: Object.fromEntries(
          Array.from({ length: BEAST_LEVELS }, (_, i) => [
            i + 1,
            { skill: beastSkillId(art, i + 1), cost: i + 1 < BEAST_LEVELS ? [{ id: ESSENCE, num: 10 * (i + 1) }] : [] },
          ]),
        ),
      },
    ]),
  ),
)

const STARS = 5
const kinds = [
  { name: '灵狐', sign: 'fox', grade: 3, id: ATTACK, num: 30 },
  { name: '白鹿', sign: 'deer', grade: 3, id: LIFE, num: 240 },
  { name: '啸虎', sign: 'tiger', grade: 4, id: ATTACK, num: 50 },
  { name: '玄龟', sign: 'tortoise', grade: 4, id: DEFENCE, num: 36 },
  { name: '麒麟', sign: 'qilin', grade: 5, id: ATTACK, num: 80 },
]
const idOf = (kind: number, star: number) => 4400 + 10 * kind + star
const all = kinds.flatMap((kind, i) => Array.from({ length: STARS }, (_, n) => ({ ...kind, i, star: n + 1, item: idOf(i, n + 1) })))
extend(
  itemNew,
  Object.fromEntries(
    all.map(({ item: id, name, sign, grade }) => [
      id,
      item(name, sign, grade, '神兽的伙伴，入驻兽灵槽后提升全体武将属性。', { itemType: KIND.spirit, bagType: 0 }),
    ]),
  ),
)
export const godBeastLing = table<typeof getGodBeastLing>()(
  Object.fromEntries(
    all.map(({ item: id, i, grade, star, id: type, num }) => [
      id,
      {
        star,
        quality: 10 * grade,
        skill: beastSkillId(skins.length + i, star),
        upCost:
          star < STARS
            ? [
                { id: idOf(i, 1), num: star },
                { id: ESSENCE, num: 10 * star * (grade - 2) },
              ]
            : [],
        nextStar: star < STARS ? id + 1 : undefined,
        resolve: [{ id: ESSENCE, num: 5 * (grade - 2) * star * star }],
        baseAttr: [{ type, num: num * star }],
        passivenessAttr: [{ type: LIFE, num: 100 * (grade - 2) * star }],
      },
    ]),
  ),
)
/** The spirits of a grade, as they hatch. */
export const newborn = (grade: number) => kinds.flatMap((kind, i) => (kind.grade === grade ? idOf(i, 1) : []))
/** All that come out of eggs. */
export const hatched = [...new Set(Object.values(hatches).flat())].flatMap(newborn)
