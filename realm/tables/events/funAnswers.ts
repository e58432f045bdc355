import type * as Tables from '#features/events/live-quiz/live-quiz.tables'
import { PC } from '#state/function-ids'
import { addEvent, rounds } from '../event'
import { factors } from '../factors'
import { TOP } from '../functionIcon'
import { extend, numbered, table } from '../rows'
import { CHEST, COIN, JADE, PILL, PLAQUE, SUMMONS, TALLY, TONIC, VERSE } from '../things'

/** How long a question is open, and how many players stand on a stage. */
export const SECONDS = 10
export const PLAYERS = 12
extend(factors, { 63002: { value: String(SECONDS) }, 63003: { value: String(PLAYERS) } })
addEvent(PC.FUN_ANSWER, {
  name: '趣味问答',
  id: 2240,
  playerLv: 11,
  icon: [TOP, 7, 1, ['问答', 'brush-feast']],
  runs: rounds(4, 7, 1, 15),
  gives: ['funAnswersTask'],
  help: {
    224001: `每场比赛由${PLAYERS}位主公同台竞答，共十题。<br/>每题限时${SECONDS}秒，认为说法正确就站到左边，错误则站到右边。<br/>时间一到，答错一方的舞台落下，台上的人即遭淘汰。<br/>单场答对的题数达到目标，可领取问答任务的奖励。<br/>比赛场次不限，取最佳成绩。`,
  },
})

const questions: readonly [claim: string, isTrue: boolean][] = [
  ['桃园结义的三兄弟中，刘备年纪最长。', true],
  ['诸葛亮，字孔明，人称“卧龙”。', true],
  ['赤壁之战中，曹操用火攻大破孙刘联军。', false],
  ['在《三国演义》中，温酒斩华雄的是关羽。', true],
  ['赵云，字子龙，常山真定人。', true],
  ['吕布的坐骑名叫“的卢”。', false],
  ['与“卧龙”齐名的“凤雏”，指的是庞统。', true],
  ['官渡之战中，袁绍以少胜多，击败了曹操。', false],
  ['在长坂桥喝退曹军的是张飞。', true],
  ['在《三国演义》中，设下连环计除去董卓的是王允。', true],
  ['魏、蜀、吴三国之中，最早灭亡的是吴国。', false],
  ['周瑜，字公瑾。', true],
  ['司马懿是蜀汉的丞相。', false],
  ['孙策是孙权的兄长。', true],
  ['在定军山斩杀夏侯渊的是黄忠。', true],
  ['成语“乐不思蜀”说的是刘禅。', true],
  ['曹操，字本初。', false],
  ['在《三国演义》中，感叹“既生瑜，何生亮”的是诸葛亮。', false],
  ['马超是西凉马腾之子。', true],
  ['吴国的都城是洛阳。', false],
  ['在《三国演义》中，草船借箭发生在赤壁之战以前。', true],
  ['徐庶离开刘备以后，一心为曹操出谋划策。', false],
  ['夷陵之战中，火烧蜀军连营的是陆逊。', true],
  ['典韦为救曹操，战死于宛城。', true],
  ['空城计中，诸葛亮在城楼上吹笛退敌。', false],
  ['许褚人称“虎痴”。', true],
  ['刘备第一次拜访茅庐，就见到了诸葛亮。', false],
  ['相传作下“七步诗”的是曹植。', true],
  ['黄巾起义的首领是张角。', true],
  ['蜀汉的五虎上将中有魏延。', false],
  ['大乔嫁给了周瑜。', false],
  ['刘备在白帝城向诸葛亮托孤。', true],
  ['邓艾偷渡阴平，直取成都。', true],
  ['诸葛亮挥泪斩马谡，是因为他丢失了街亭。', true],
  ['郭嘉是孙权帐下的谋士。', false],
  ['青龙偃月刀是张飞的兵器。', false],
  ['袁术曾在寿春称帝。', true],
  ['曹操的小名叫“阿斗”。', false],
  ['建立蜀汉的是诸葛亮。', false],
  ['三国归晋，建立晋朝的是司马炎。', true],
]
export const funAnswersLib = table<typeof Tables.getFunAnswersLib>()(numbered(questions.map(([sce]) => ({ sce }))))
/** Clients don't learn it. */
export const isTrue = (question: number) => questions[question - 1]![1]

type Award = readonly [id: number, num: number]
const task = (need: number, ...award: Award[]) => ({ need, sce: '单场答对{0}题', reward: award.map(([id, num]) => ({ id, num })) })
export const funAnswersTask = table<typeof Tables.getFunAnswersTask>()({
  1: {
    subId: {
      1: task(1, [COIN, 20_000], [SUMMONS, 1], [VERSE, 30]),
      2: task(3, [TONIC, 3], [JADE, 50], [VERSE, 50]),
      3: task(5, [PILL, 10], [SUMMONS, 3], [VERSE, 70]),
      4: task(7, [TALLY, 3], [JADE, 100], [VERSE, 90]),
      5: task(10, [CHEST, 1], [PLAQUE, 2], [JADE, 200], [VERSE, 120]),
    },
  },
})
