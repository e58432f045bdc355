import type { getNpcNew } from '#battle/battle.tables'
import { fighter } from '../fighter'
import { table } from '../rows'

const WEI = 1
const WU = 3
/** Those who follow none of the three realms. */
const FREE = 4
/** `like`: as whom he fights. Who only has a common name knows no arts. */
interface Foe {
  name: string
  model: string
  like: number
  camp: number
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
/** Heroes of a known name keep their camp, whomever they lead. */
const campsOfHeroes = new Map(Object.values(fighter).map(({ name, camp }) => [name, camp]))
/** Who stands against the player in a chapter: the rank and file, their captains, and whoever leads them, with his words. */
const army = (chapter: number, camp: number, soldiers: Named[], captains: Named[], lord: Named, words: string) => {
  const of = (all: Named[], isCommon = false) =>
    all.map(([name, model, like]) => ({ name, model, like, isCommon, camp: campsOfHeroes.get(name) ?? camp }))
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
    FREE,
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
    FREE,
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
    FREE,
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
    FREE,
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
    WEI,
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
  army(
    6,
    WEI,
    [
      ['曹军枪兵', 'wei_spearman', 204],
      ['曹军弓手', 'wei_archer', 205],
      ['虎豹骑', 'wei_swordsman', 103],
    ],
    [
      ['曹仁', 'caoren', 303],
      ['李典', 'lidian', 303],
      ['夏侯惇', 'xiahoudun', 105],
    ],
    ['张郃', 'zhanghe', 103],
    '前有大江，后有追兵，刘备还想走到哪里去？',
  ),
  army(
    7,
    WEI,
    [
      ['荆州水卒', 'wei_spearman', 303],
      ['连环船弩手', 'wei_archer', 205],
      ['青州兵', 'wei_swordsman', 204],
    ],
    [
      ['蔡瑁', 'caimao', 303],
      ['张辽', 'zhangliao', 103],
      ['李典', 'lidian', 303],
    ],
    ['曹操', 'caocao', 101],
    '吾有水陆八十万众，旌麾南指，谁人能挡？',
  ),
  army(
    8,
    FREE,
    [
      ['荆南郡兵', 'qun_spearman', 204],
      ['长沙弓手', 'qun_archer', 205],
      ['武陵蛮兵', 'qun_swordsman', 105],
    ],
    [
      ['邢道荣', 'xingdaorong', 105],
      ['杨龄', 'jiling', 303],
      ['赵范', 'chengong', 202],
    ],
    ['韩玄', 'hanxuan', 304],
    '长沙城高池深，又有老将在此，看你如何来取！',
  ),
  army(
    9,
    FREE,
    [
      ['西凉枪骑', 'qun_spearman', 203],
      ['羌族弓手', 'qun_archer', 303],
      ['西凉刀骑', 'qun_swordsman', 105],
    ],
    [
      ['庞德', 'pangde', 105],
      ['韩遂', 'lijue', 304],
      ['杨秋', 'guosi', 303],
    ],
    ['马超', 'machao', 203],
    '父仇未报，凡挡我去路者，皆为枪下之鬼！',
  ),
  army(
    10,
    FREE,
    [
      ['蜀中枪兵', 'qun_spearman', 204],
      ['雒城弩手', 'qun_archer', 205],
      ['东州兵', 'qun_swordsman', 105],
    ],
    [
      ['泠苞', 'wenchou', 303],
      ['邓贤', 'gaoshun', 303],
      ['郑度', 'shenpei', 202],
    ],
    ['张任', 'zhangren', 205],
    '老臣终不复事二主！要过雒城，先问我手中弓箭！',
  ),
  army(
    11,
    WEI,
    [
      ['魏军枪兵', 'wei_spearman', 204],
      ['魏军弩手', 'wei_archer', 205],
      ['虎豹骑', 'wei_swordsman', 103],
    ],
    [
      ['张郃', 'zhanghe', 103],
      ['曹仁', 'caoren', 303],
      ['徐晃', 'xuhuang', 105],
    ],
    ['夏侯渊', 'xiahouyuan', 303],
    '三日五百，六日一千！本将到时，尔等尚未列阵！',
  ),
  army(
    12,
    WEI,
    [
      ['七军枪兵', 'wei_spearman', 204],
      ['七军弩手', 'wei_archer', 205],
      ['樊城守军', 'wei_swordsman', 105],
    ],
    [
      ['徐晃', 'xuhuang', 105],
      ['曹仁', 'caoren', 303],
      ['李典', 'lidian', 303],
    ],
    ['庞德', 'pangde', 105],
    '抬棺而来，不胜不归！宁死于刀下，岂降汝乎！',
  ),
  army(
    13,
    WU,
    [
      ['江东枪兵', 'wu_spearman', 204],
      ['江东弓手', 'wu_archer', 302],
      ['解烦兵', 'wu_swordsman', 303],
    ],
    [
      ['甘宁', 'ganning', 303],
      ['丁奉', 'dingfeng', 303],
      ['韩当', 'jiangqin', 105],
    ],
    ['陆逊', 'luxun', 301],
    '树栅连营七百里？此天赐一把火也！',
  ),
  army(
    14,
    FREE,
    [
      ['蛮族枪兵', 'rebel1', 204],
      ['蛮族斧手', 'rebel2', 105],
      ['蛮族巫祝', 'rebel3', 404],
    ],
    [
      ['兀突骨', 'wutugu', 105],
      ['木鹿大王', 'zhangbao', 404],
      ['阿会喃', 'guosi', 303],
    ],
    ['孟获', 'menghuo', 204],
    '中原人诡计多端，我心中不服！再来战过！',
  ),
  army(
    15,
    WEI,
    [
      ['魏国枪兵', 'wei_spearman', 204],
      ['魏国强弩', 'wei_archer', 205],
      ['魏国禁军', 'wei_swordsman', 103],
    ],
    [
      ['张郃', 'zhanghe', 103],
      ['徐晃', 'xuhuang', 105],
      ['夏侯惇', 'xiahoudun', 105],
    ],
    ['司马懿', 'simayi', 102],
    '诸葛亮食少事烦，其能久乎？尔等且看老夫坐守！',
  ),
]
/** As whom somebody fights: himself, if he is a hero. */
export const fightsLike = (npcId: number) => {
  const { like = npcId, isCommon = false } = foes[npcId] ?? {}
  return { tid: like, isCommon, npcId: foes[npcId] && npcId }
}

/** Every hero may stand on the other side, under the same number. */
export const npcNew = table<typeof getNpcNew>()({
  ...Object.fromEntries(
    Object.values(fighter).map(({ id, name, camp, initialStar }) => [id, { name, model: id, camp, star: initialStar }]),
  ),
  ...Object.fromEntries(Object.entries(foes).map(([id, { name, model, camp }]) => [id, { name, model, camp, star: 1 }])),
})
