import type { getNpcNew } from '#battle/battle.tables'
import { fighter } from './fighter'
import { table } from './rows'

/** `like`: as whom he fights. Who only has a common name knows no arts. */
interface Foe {
  name: string
  model: string
  like: number
  isCommon?: boolean
}
const foes: Record<number, Foe> = {}
/** Who is known by `names`, with his looks and the hero as whom he fights. */
const numbered = (first: number, all: Foe[]) =>
  all.map((foe, i) => {
    foes[first + i] = foe
    return first + i
  })
type Named = [name: string, model: string, like: number]
/** Who stands against the player in a chapter: the rank and file, their captains, and whoever leads them, with his words. */
const army = (chapter: number, soldiers: Named[], captains: Named[], lord: Named, words: string) => {
  const of = (all: Named[], isCommon = false) => all.map(([name, model, like]) => ({ name, model, like, isCommon }))
  const first = 9000 + 100 * chapter
  return {
    soldiers: numbered(first + 1, of(soldiers, true)),
    captains: numbered(first + 21, of(captains)),
    lord: numbered(first + 41, of([lord]))[0]!,
    words,
  }
}
export const armies = [
  army(
    1,
    [
      ['黄巾兵', 'rebel1', 403],
      ['黄巾力士', 'rebel4', 204],
      ['黄巾斧手', 'rebel2', 105],
      ['黄巾道人', 'rebel3', 404],
    ],
    [
      ['程远志', 'chengyuanzhi', 303],
      ['张梁', 'zhangliang', 404],
      ['张宝', 'zhangbao', 404],
    ],
    ['张角', 'zhangjiao', 404],
    '苍天已死，黄天当立！岁在甲子，天下大吉！',
  ),
  army(
    2,
    [
      ['西凉枪兵', 'qun_spearman', 403],
      ['西凉弓手', 'qun_archer', 303],
      ['飞熊军', 'qun_swordsman', 105],
    ],
    [
      ['华雄', 'huaxiong', 105],
      ['李傕', 'lijue', 303],
      ['郭汜', 'guosi', 303],
    ],
    ['董卓', 'dongzhuo', 403],
    '天下事在我！我今为之，谁敢不从？',
  ),
  army(
    3,
    [
      ['徐州枪兵', 'qun_spearman', 403],
      ['淮南弓手', 'qun_archer', 303],
      ['陷阵营', 'qun_swordsman', 105],
    ],
    [
      ['纪灵', 'jiling', 105],
      ['高顺', 'gaoshun', 303],
      ['陈宫', 'chengong', 102],
    ],
    ['吕布', 'lvbu', 401],
    '吾有方天画戟、赤兔良驹，谁敢近前！',
  ),
  army(
    4,
    [
      ['河北枪兵', 'qun_spearman', 204],
      ['先登弩手', 'qun_archer', 205],
      ['大戟士', 'qun_swordsman', 105],
    ],
    [
      ['颜良', 'yanliang', 105],
      ['文丑', 'wenchou', 303],
      ['审配', 'shenpei', 102],
    ],
    ['袁绍', 'yuanshao', 304],
    '吾家四世三公，河北带甲百万，汝安敢犯我！',
  ),
  army(
    5,
    [
      ['青州兵', 'wei_spearman', 204],
      ['曹军弓手', 'wei_archer', 205],
      ['虎豹骑', 'wei_swordsman', 103],
    ],
    [
      ['夏侯惇', 'xiahoudun', 105],
      ['曹仁', 'caoren', 303],
      ['李典', 'lidian', 303],
    ],
    ['曹操', 'caocao', 101],
    '宁教我负天下人，休教天下人负我！',
  ),
]
/** As whom somebody fights: himself, if he is a hero. */
export const fightsLike = (npcId: number) => {
  const { like = npcId, isCommon = false } = foes[npcId] ?? {}
  return { tid: like, isCommon, npcId: foes[npcId] && npcId }
}

const OTHERS = 4
/** Every hero may stand on the other side, under the same number. */
export const npcNew = table<typeof getNpcNew>()({
  ...Object.fromEntries(
    Object.values(fighter).map(({ id, name, camp, initialStar }) => [id, { name, model: id, camp, star: initialStar }]),
  ),
  ...Object.fromEntries(Object.entries(foes).map(([id, { name, model }]) => [id, { name, model, camp: OTHERS, star: 1 }])),
})
