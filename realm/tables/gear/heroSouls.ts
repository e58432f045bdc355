import type { getFighterSoul, getFighterSoulT } from '#features/gear/hero-souls/hero-souls.tables'
import { PC } from '#state/function-ids'
import { AttributeType } from '#state/texts'
import { attrName } from '../attrName'
import { functionOpen } from '../functionOpen'
import { item, itemNew } from '../itemNew'
import { extend, table } from '../rows'
import { system } from '../system'

const { LIFE, ATTACK, DEFENCE, CRIT } = AttributeType
const HARM = 43
const GUARD = 44
const MORE_LIFE = 45
const PAGE = 8
const TOP = 5
const NAME = '武魂'
extend(functionOpen, { [PC.GENERAL_SOUL]: { name: NAME, playerLv: 18 } })

type Soul = [name: string, type: number, grade: number, ...gain: [id: number, num: number][]]
const SOULS: Soul[] = [
  ['霸王之魂', 1, 7, [ATTACK, 60], [HARM, 200]],
  ['飞将之魂', 1, 6, [ATTACK, 50], [CRIT, 200]],
  ['白虎之魂', 1, 5, [ATTACK, 40]],
  ['玄武之魂', 2, 7, [DEFENCE, 40], [GUARD, 200]],
  ['磐石之魂', 2, 6, [DEFENCE, 36], [LIFE, 200]],
  ['铁壁之魂', 2, 5, [DEFENCE, 30]],
  ['朱雀之魂', 3, 7, [LIFE, 500], [MORE_LIFE, 200]],
  ['神农之魂', 3, 6, [LIFE, 450], [DEFENCE, 12]],
  ['药王之魂', 3, 5, [LIFE, 360]],
  ['青龙之魂', 4, 7, [CRIT, 300], [ATTACK, 40]],
  ['鬼谷之魂', 4, 6, [HARM, 250], [LIFE, 150]],
  ['墨子之魂', 4, 5, [GUARD, 200]],
]
const idOf = (soul: number) => 870_000 + soul
extend(system, { 180001: { name: NAME, functionId: PC.GENERAL_SOUL, gives: [] } })
extend(
  itemNew,
  Object.fromEntries(
    SOULS.map(([name, , grade], i) => [
      idOf(i + 1),
      item(name, [...name][0]!, grade, '古时英雄的魂魄，可在武魂殿激活与升星。', { bagType: PAGE }),
    ]),
  ),
)
const tell = ([id, num]: readonly [number, number]) => `${attrName[id]!.name}+${attrName[id]!.rate ? `${num / 100}%` : num}`

/** Each star adds as much again, and lets it possess one hero more. */
export const fighterSoul = table<typeof getFighterSoul>()(
  Object.fromEntries(
    SOULS.map(([name, type, grade, ...gain], i) => [
      i + 1,
      {
        name,
        type,
        icon: [...name][0]!,
        quality: 10 * grade,
        star: Object.fromEntries(
          Array.from({ length: TOP + 1 }, (_, star) => {
            const now = gain.map(([id, num]) => [id, num * (1 + star)] as const)
            const words = now.map(tell).join('，')
            return [
              star,
              {
                attr: now.map(([id, num]) => ({ id, num })),
                cost: [{ id: idOf(i + 1), num: 10 * (1 + star) }],
                limit: 1 + star,
                des: `附身武将${words}`,
                desS: `${star || '初始'}${star ? '星' : ''}：${words}`,
              },
            ]
          }),
        ),
      },
    ]),
  ),
)
const HIGHEST = SOULS.length * (TOP + 1)
const EVERY = 6
export const fighterSoulT = table<typeof getFighterSoulT>()(
  Object.fromEntries(
    Array.from({ length: HIGHEST + 1 }, (_, lv) => {
      const bonus = Math.floor(lv / EVERY)
      const attr = [
        { id: LIFE, num: 20 * lv },
        { id: ATTACK, num: 3 * lv },
        { id: DEFENCE, num: lv },
        { id: GUARD, num: 50 * bonus },
      ].filter(({ num }) => num > 0)
      return [lv, { lv, attr, des: `武魂殿等级：${lv}`, extraDes: lv && lv % EVERY === 0 ? `全体武将${tell([GUARD, 50 * bonus])}` : '' }]
    }),
  ),
)
