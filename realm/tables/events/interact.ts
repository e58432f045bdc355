import type * as Tables from '#features/events/mini-events/mini-events.tables'
import { DAILY, functionIcon, icon } from '../functionIcon'
import { functionOpen } from '../functionOpen'
import { extend, numbered, table } from '../rows'
import { COIN, JADE, PILL, SCROLL, SUMMONS, TALLY, TONIC } from '../things'

const FUNC = 810
extend(functionOpen, { [FUNC]: { name: '奇遇', playerLv: 9 } })
extend(functionIcon, { [FUNC]: icon(FUNC, DAILY, 0, 1, ['奇遇', 'bagua-people']) })

/** The right answer comes first; players see it now here, now there. */
const questions: readonly [question: string, right: string, ...others: [string, string]][] = [
  ['刘备三顾茅庐，请出山的是哪一位？', '诸葛亮', '庞统', '徐庶'],
  ['“宁教我负天下人”，语出何人？', '曹操', '董卓', '袁绍'],
  ['赤兔马后来随了哪位将军？', '关羽', '张飞', '赵云'],
  ['火烧连营，大破刘备的是谁？', '陆逊', '周瑜', '吕蒙'],
  ['水镜先生是谁的雅号？', '司马徽', '司马懿', '诸葛瑾'],
  ['“士别三日，当刮目相待”说的是谁？', '吕蒙', '甘宁', '周泰'],
  ['孙权的兄长，人称“小霸王”的是谁？', '孙策', '孙坚', '孙翊'],
  ['长坂坡七进七出，救出阿斗的是谁？', '赵云', '马超', '黄忠'],
  ['曹操在哪一战中以少胜多，击败袁绍？', '官渡之战', '赤壁之战', '夷陵之战'],
  ['献连环计，助周瑜火攻的是谁？', '庞统', '黄盖', '阚泽'],
  ['“美髯公”是哪位将军的美称？', '关羽', '黄忠', '许攸'],
  ['为曹操掌管“虎豹骑”的是谁？', '曹纯', '典韦', '于禁'],
  ['诸葛亮舌战群儒，是在谁的帐下？', '孙权', '刘表', '刘璋'],
  ['刘备与曹操青梅煮酒，论的是什么？', '天下英雄', '兵法阵图', '诗词歌赋'],
  ['望梅止渴，说的是谁行军的故事？', '曹操', '刘备', '孙权'],
  ['蜀汉后主刘禅的小名是什么？', '阿斗', '阿瞒', '阿蒙'],
  ['定军山下，黄忠斩了哪位魏将？', '夏侯渊', '夏侯惇', '张郃'],
  ['诸葛亮七次擒获又放走的是谁？', '孟获', '姜维', '马岱'],
  ['“苦肉计”中挨打的是哪位老将？', '黄盖', '程普', '韩当'],
  ['貂蝉离间了董卓与哪位猛将？', '吕布', '华雄', '李傕'],
  ['最终统一三国的是哪个朝代？', '晋', '魏', '隋'],
]
export const CHOICES = 3
export const rightOf = (question: number) => question % CHOICES
export const interactQues = table<typeof Tables.getInteractQues>()(
  numbered(questions.map(([sce, right, ...others], i) => ({ sce, answer: others.toSpliced(rightOf(i + 1), 0, right) }))),
)

type Award = readonly [id: number, num: number]
const things = (...all: Award[]) => ({ reward: all.map(([id, num]) => ({ id, num })) })
export const interactPrize = table<typeof Tables.getInteractPrize>()({
  0: things([COIN, 10_000], [TONIC, 1], [SCROLL, 1]),
  1: things([COIN, 20_000], [TONIC, 2], [PILL, 3]),
  2: things([JADE, 30], [SUMMONS, 1], [PILL, 6]),
  3: things([JADE, 60], [SUMMONS, 2], [TALLY, 1]),
})

const lot = (name: string, sce: string, weight: number, ...all: Award[]) => ({ name, sce, weight, ...things(...all) })
export const interactLot = table<typeof Tables.getInteractLot, 'weight'>()({
  1: lot('上上签', '风云际会，龙跃于渊；所谋之事，无往不利。', 1, [JADE, 100], [SUMMONS, 2]),
  2: lot('上签', '东风已至，万事俱备；乘势而起，正当其时。', 3, [JADE, 50], [SUMMONS, 1]),
  3: lot('中签', '厉兵秣马，以待良机；欲速不达，徐图可成。', 5, [COIN, 30_000], [TONIC, 2]),
  4: lot('下签', '云遮月色，前路未明；韬光养晦，静候天时。', 3, [COIN, 10_000], [TONIC, 1]),
})
