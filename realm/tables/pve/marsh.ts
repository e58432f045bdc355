/*
 * Fills the shared tables for this feature when the module is loaded: unlock level, system entry,
 * settings, help text, and a held battle for every pairing of grade and leader. The grade ties the
 * rest together: gradeAt turns a position into a grade, and guardOf turns that grade and a
 * leader's index into a battle number and its rewards. Tasks, chests and shop goods are plain
 * typed rows made by small helpers.
 */
import type { getYunMengShop, yunMengBoxRows, yunMengTaskRows } from '#features/pve/marsh/marsh.store'
import { ENERGY, GRADES, type Grade, MARSH, SPIRITS } from '#features/pve/marsh/rules'
import { hold } from '../battle/holds'
import { factors } from '../factors'
import { functionOpen } from '../functionOpen'
import { PACKET } from '../legion/legion'
import { extend, table } from '../rows'
import { system } from '../system'
import { BREAKSTONE, COIN, JADE, PILL, PLAQUE, SCROLL, SUMMONS, things } from '../things'
import { tipsShow } from '../tipsShow'

extend(functionOpen, { [MARSH]: { name: '云梦泽', playerLv: 21 } })
extend(system, {
  [MARSH]: { name: '云梦泽', functionId: MARSH, linkID: MARSH, gives: ['yunMengTask', 'yunMengBox', 'yunMengShop'] },
})
extend(factors, {
  [SPIRITS]: { value: '[2,1011,2][2,1010,5][2,1013,30][2,100001,500][1,2,200]' },
  [ENERGY]: { value: '100' },
})
extend(tipsShow, {
  902110: {
    text: '云梦泽中藏着逃兵、叛将与更强的敌人，战胜即可获得奖励，强敌每周一重新聚集，逃兵与叛将每日都会出现。<br/>战胜困难以上的敌人后，可一键扫荡逃兵与叛将。<br/>困难以上的敌人可重新刷新，次数每周重置。<br/>战胜敌人为祭坛积攒能量，充盈后可唤醒兽灵；神秘商人偶尔现身，当日有效。',
  },
})

/** How strong they are, what they guard, what only the first of a grade brings in a week, and how much energy their fall gives. */
const GUARDED: Record<Grade, { power: number; reward: ReturnType<typeof things>; first: ReturnType<typeof things>; energy: number }> = {
  10: { power: 20, reward: things([COIN, 20_000], [SCROLL, 2]), first: things([JADE, 10]), energy: 2 },
  20: { power: 28, reward: things([COIN, 40_000], [PILL, 2]), first: things([JADE, 20]), energy: 3 },
  30: { power: 40, reward: things([BREAKSTONE, 60], [SCROLL, 8]), first: things([JADE, 40], [SUMMONS, 1]), energy: 6 },
  40: { power: 52, reward: things([BREAKSTONE, 100], [PILL, 8]), first: things([JADE, 60], [SUMMONS, 2]), energy: 10 },
  50: { power: 66, reward: things([SUMMONS, 2], [BREAKSTONE, 150]), first: things([JADE, 80], [PLAQUE, 1]), energy: 15 },
}
/**
 * The index in this list, not the hero's id, goes into the battle number, so reordering it changes
 * who stands behind an existing number.
 */
const LEADERS = [403, 105, 303, 404, 401, 402]
export const LEADERS_OF_GRADE = LEADERS.length
/**
 * Grades are tens, so their battles lie 100 apart: grade 20 with leader index 3 gives 2,110,203.
 */
const battleOf = (grade: number, leader: number) => 2_110_000 + 10 * grade + leader
for (const grade of GRADES) for (const [i, leader] of LEADERS.entries()) hold(battleOf(grade, i), GUARDED[grade].power, leader)
/**
 * Takes the same index as the loop above, 0 to 5. It registers nothing itself, so any other index
 * would name a battle that the loop never set up.
 */
export const guardOf = (grade: Grade, leader: number) => ({ battleId: battleOf(grade, leader), ...GUARDED[grade] })

/** The nearer to the altar, the weaker. */
const RINGS: Record<Grade, number> = { 10: 8, 20: 15, 30: 21, 40: 26, 50: 30 }
/**
 * The first ring that reaches pos wins, which needs GRADES in ascending order: position 9 is past
 * 8 but within 15, so its grade is 20. Beyond 30 nothing matches and the ! merely hides that from
 * the type, so pos must not exceed MOST.
 */
export const gradeAt = (pos: number) => GRADES.find((grade) => pos <= RINGS[grade])!
export const MOST = RINGS[50]

const task = (name: string, desc: string, need: number, active: number, ...reward: [id: number, num: number][]) => ({
  name,
  desc,
  need,
  active,
  reward: things(...reward),
})
/** Which grade a task counts; 0: spirits that were woken. */
export const COUNTED: Record<number, number> = { 1: 10, 2: 20, 3: 30, 4: 40, 5: 50, 6: 0 }
/**
 * The active values add up to 15 + 15 + 20 + 20 + 30 + 20 = 120, exactly the num of the last chest
 * below; lowering one puts that chest out of reach of a single round of tasks.
 */
export const yunMengTask = table<() => ReturnType<typeof yunMengTaskRows>[number]>()({
  1: task('清剿逃兵', '击败20名逃兵', 20, 15, [COIN, 100_000]),
  2: task('平定叛将', '击败15名叛将', 15, 15, [SCROLL, 20]),
  3: task('迎难而上', '击败5名困难之敌', 5, 20, [SUMMONS, 3]),
  4: task('百里挑一', '击败4名精英之敌', 4, 20, [PILL, 20]),
  5: task('梦魇终结', '击败3名噩梦之敌', 3, 30, [PLAQUE, 1]),
  6: task('唤醒兽灵', '唤醒1次祭坛兽灵', 1, 20, [JADE, 60]),
})
const chest = (num: number, ...reward: [id: number, num: number][]) => ({ num, reward: things(...reward) })
export const yunMengBox = table<() => ReturnType<typeof yunMengBoxRows>[number]>()({
  1: chest(30, [COIN, 100_000], [SCROLL, 10]),
  2: chest(60, [SUMMONS, 3], [JADE, 50]),
  3: chest(90, [BREAKSTONE, 300], [JADE, 80]),
  4: chest(120, [PLAQUE, 2], [JADE, 120]),
})
/**
 * The discount is a label and changes nothing here: price is stored as given, so it must already
 * be the reduced one.
 */
const good = (id: number, num: number, price: number, limit: number, discount = '') => ({
  item: { id, num },
  price: { id: JADE, num: price },
  limit,
  discount,
})
export const yunMengShop = table<typeof getYunMengShop>()({
  1: good(SUMMONS, 1, 80, 3, '八折'),
  2: good(PLAQUE, 1, 240, 1, '八折'),
  3: good(PILL, 10, 50, 3, '五折'),
  4: good(SCROLL, 20, 48, 3, '六折'),
  5: good(BREAKSTONE, 100, 30, 5, '五折'),
  6: good(1015, 1, 300, 1),
  7: good(PACKET, 1, 60, 2),
})
