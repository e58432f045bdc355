/*
 * Keeps a marsh of foes who stay beaten until they come again, and pays for their fall. `gather`
 * fills the places at the first look of a day, so requests and fights go through it before they
 * read who stands where. A won fight and the sweep both end in `beat`, which counts by grade,
 * feeds the altar and may put goods on sale. Tasks and the right to sweep rest on those counts,
 * and chests on the tasks received. Foes and counts last a week and goods a day, while energy and
 * mastery stay.
 */
import { BattleType } from '#battle/battle-type'
import { ENERGY, type Grade, isEasy, MARSH, SPIRITS } from '#features/pve/marsh/rules'
import { type Item, pricesIn } from '#state/items'
import { once } from '../../fights/once'
import { grownBy, holdersOf, rivals } from '../../fights/rivals'
import { attributesOf, powerOfAttributes } from '../../fights/strength'
import { clock } from '../../server/clock'
import { answers, claim, countUp, keepTold, type Me, opens, own, pairs, pick, refuse, thisWeek, today } from '../../server/play'
import { factors, SHOW } from '../../tables/factors'
import { COUNTED, gradeAt, guardOf, LEADERS_OF_GRADE, MOST, yunMengBox, yunMengShop, yunMengTask } from '../../tables/pve/marsh'

const RESETS = 10
/** They rise by so many levels whenever the player has ended a nightmare, once a week. */
const HARDER = 4
const altar = own('marshAltar', () => ({ energy: 0 }))
const mastery = own('marshMastery', () => ({ weeks: 0 }))
const anybody = () => Math.floor(Math.random() * LEADERS_OF_GRADE)
/**
 * `levels` is set when the week's record is made, so a nightmare ended now is felt only in a later
 * week. After 3 such weeks the foes rise by 4 * 3 = 12.
 */
const marsh = thisWeek('marsh', (player) => ({
  /** By place, who leads them; nothing where they were beaten. */
  foes: {} as Record<number, number>,
  day: 0,
  levels: HARDER * mastery({ player }).weeks,
  resets: 0,
  /** By grade, how many were beaten; 0: spirits woken. */
  beaten: {} as Record<number, number>,
  tasks: [] as number[],
  chests: [] as number[],
}))
/** What the woman sells today, and how much of it was bought. */
const shop = today('marshShop', () => ({}) as Record<number, number>)

/** All come on Monday, the weak ones each day. */
const gather = (me: Me) => {
  const mine = marsh(me)
  if (mine.day === clock.day()) return mine
  // Day 0 marks a week not visited yet, so everybody comes even if the first visit is on a
  // Thursday. `??=` keeps whoever still stands, leader 0 included.
  for (let pos = 1; pos <= MOST; pos++) if (!mine.day || isEasy(gradeAt(pos))) mine.foes[pos] ??= anybody()
  mine.day = clock.day()
  return mine
}
/**
 * Refuses a place whose foe is beaten, so the team has to be asked for before the foe is deleted.
 */
const teamAt = (me: Me, pos: number) => {
  const { foes, levels } = gather(me)
  const guard = guardOf(gradeAt(pos), foes[pos] ?? refuse('taken'))
  return { ...guard, team: grownBy(levels, holdersOf(guard.battleId)) }
}
/**
 * True until one of this grade has fallen in the week.
 */
const isFirst = (me: Me, grade: Grade) => !marsh(me).beaten[grade]
/** What players see of them before they fight. */
const strengthOf = once((battleId, levels) =>
  grownBy(levels, holdersOf(battleId)).warriors.reduce((sum, one) => sum + powerOfAttributes(attributesOf(one)), 0),
)
/**
 * Lists the prizes that a win would bring right now, those for the first of a grade in front.
 */
const lineupAt = (me: Me, pos: number) => {
  const diff = gradeAt(pos)
  const { team, battleId, reward, first } = teamAt(me, pos)
  const special = isFirst(me, diff) ? first : []
  return {
    id: pos,
    pos,
    diff,
    first: special.length,
    rewards: [...special, ...reward],
    fightValue: strengthOf(battleId, marsh(me).levels),
    lineup: team.warriors.map(({ tid, level, star }) => ({ key: tid, value: level, valueStr: String(star) })),
  }
}
/**
 * A task counts the kills of one grade, or the spirits woken where that grade is 0. The count is
 * read from `beaten` and not stored with the task.
 */
const doneOf = (me: Me, task: number) => marsh(me).beaten[COUNTED[task]!] ?? 0
const pointsOf = (me: Me) => marsh(me).tasks.reduce((sum, id) => sum + yunMengTask[id]!.active, 0)
/**
 * Needs one kill this week in a grade above 20; woken spirits, under 0, don't help.
 */
const maySweep = ({ beaten }: ReturnType<typeof marsh>) => Object.keys(beaten).some((grade) => Number(grade) > 20)
const told = (me: Me) => {
  const { foes, resets, tasks, chests } = gather(me)
  return {
    monsterLineups: Object.keys(foes).map((pos) => lineupAt(me, Number(pos))),
    altarNum: altar(me).energy,
    activeNum: pointsOf(me),
    receivedActive: chests,
    receivedTasks: tasks,
    sweep: Number(maySweep(marsh(me))),
    resetTimes: RESETS - resets,
    shop: pairs(shop(me)),
    task: Object.values(yunMengTask).map(({ id }) => ({ key: id, value: doneOf(me, id) })),
  }
}

const NEW_GOODS = 0.12
const MOST_GOODS = 3
/** What his fall brings. Now and then the woman has fished something out. */
const beat = (me: Me, pos: number): Item[] => {
  const mine = marsh(me)
  const grade = gradeAt(pos)
  // Has to be read before the delete below, as `teamAt` refuses an empty place.
  const { reward, first, energy } = teamAt(me, pos)
  const rewards = isFirst(me, grade) ? [...first, ...reward] : reward
  delete mine.foes[pos]
  // `isFirst` must be asked before the count goes up, or neither the first prize nor the mastery
  // would be given. Further kills of grade 50 in the same week add no mastery.
  if (grade === 50 && isFirst(me, grade)) mastery(me).weeks++
  mine.beaten[grade] = (mine.beaten[grade] ?? 0) + 1
  altar(me).energy += energy
  const onSale = shop(me)
  const fresh = Object.values(yunMengShop).filter(({ id }) => !(id in onSale))
  // A 0 means on sale with none bought, which is why the goods are looked up with `in` and not by
  // value. Each win has a chance of 0.12 until three are out.
  if (Object.keys(onSale).length < MOST_GOODS && Math.random() < NEW_GOODS) onSale[pick(fresh).id] = 0
  return rewards
}
// A lost fight leaves the foe standing and pays nothing.
rivals[BattleType.YUNMENG_BATTLE] = (me, param) => {
  const pos = Number(param)
  const { battleId, team } = teamAt(me, pos)
  return { battleId, teams: [team], after: (won) => (won ? { rewards: beat(me, pos) } : {}) }
}

const spirits = () => pricesIn(factors[SPIRITS]!.value)
opens(MARSH, BattleType.YUNMENG_BATTLE)
export default answers(MARSH, {
  YMS_GET_INFO: keepTold('YMS_GET_INFO', told),
  YMZ_BY_SHOP(me, id) {
    const { item, price, limit } = yunMengShop[id] ?? refuse('unknown')
    // The goods have to be on sale today, not just in the table.
    if (!(id in shop(me))) refuse('over')
    countUp(shop(me), id, limit)
    me.take([price])
    me.give([item], SHOW.window)
    return { id }
  },
  YMZ_ALTAR_RAFFLE(me) {
    const need = Number(factors[ENERGY]!.value)
    if (altar(me).energy < need) refuse('early')
    // What exceeds the need stays: with 115 in the altar and a need of 100, 15 are left.
    altar(me).energy -= need
    marsh(me).beaten[0] = (marsh(me).beaten[0] ?? 0) + 1
    return { rewards: me.give([pick(spirits())]) }
  },
  YMZ_RECEIVE_TASK(me, taskId) {
    const { need, reward } = yunMengTask[taskId] ?? refuse('unknown')
    if (doneOf(me, taskId) < need) refuse('early')
    // A task already on the list is refused here, before the reward is given.
    claim(marsh(me).tasks, taskId)
    me.give(reward, SHOW.window)
    return { taskId }
  },
  YMZ_RECEIVE_ACTIVE(me, id) {
    const { num, reward } = yunMengBox[id] ?? refuse('unknown')
    if (pointsOf(me) < num) refuse('early')
    claim(marsh(me).chests, id)
    me.give(reward, SHOW.window)
    return { id }
  },
  YMZ_RESET_MONSTERS(me, pos) {
    const mine = gather(me)
    const before = mine.foes[pos] ?? refuse('unknown')
    if (isEasy(gradeAt(pos))) refuse('unknown')
    if (mine.resets >= RESETS) refuse('soldOut')
    mine.resets++
    // Steps on by at least 1 and by less than the number of leaders, so the same one can't return.
    // With 3 leaders and leader 2 standing, a step of 1 or 2 gives 0 or 1.
    mine.foes[pos] = (before + 1 + Math.floor(Math.random() * (LEADERS_OF_GRADE - 1))) % LEADERS_OF_GRADE
    return { pos }
  },
  YMZ_SWEEP(me) {
    const mine = gather(me)
    if (!maySweep(mine)) refuse('early')
    // The places are listed first, because `beat` deletes them from `foes` one by one.
    const weak = Object.keys(mine.foes)
      .map(Number)
      .filter((pos) => isEasy(gradeAt(pos)))
    if (!weak.length) refuse('taken')
    return { rewards: me.give(weak.flatMap((pos) => beat(me, pos))) }
  },
})
