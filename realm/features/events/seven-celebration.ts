/*
 * Runs a celebration made of login days, tasks, a shop, stages, a boss and wishes. Requests reach
 * the player's state through `mine`, which also counts the days, and find their table rows through
 * `roundOf`, which follows the event that is on. Stages are fought elsewhere: this code registers
 * the lent heroes and the opponents under the battle type, and `after` records the win. When the
 * event is over, `mailLeft` works out from the same state what was earned but not claimed.
 */
import { BattleType } from '#battle/battle-type'
import { PC } from '#state/function-ids'
import { holdersOf, rivals } from '../../fights/rivals'
import { clock } from '../../server/clock'
import { answers, claim, countUp, type Me, pairs, pick, refuse, today } from '../../server/play'
import * as tables from '../../tables/events/sevenCelebration'
import { SHOW } from '../../tables/factors'
import type { Goal } from '../../tables/goals'
import { reward } from '../../tables/itemNew'
import { campRanks } from '../../tables/pvp/campRanks'
import { progressAtEnd, progressDuring, progressToday } from '../main/goals'
import { lent, lineups } from '../main/lineups'
import { bossOf } from '../pve/boss-fight'
import { untaken } from '../social/mail'
import { duringEvent, eventOf, mailLeft } from './activity-control'

const FUNC = PC.SEVEN_DAYS_CELE
/**
 * Keys of the pages in a celebration's row. `roundOf` turns a page into the round under which that
 * feature's own tables are looked up.
 */
const LOGIN = 1
const TASKS = 2
const SHOP = 3
const STAGES = 4
const BOSS = 5
const WISHES = 6
const { SEVEN_DAYS_CELE_PASS: STAGE, SEVEN_DAYS_CELE_BOSS: BEAST } = BattleType
/**
 * The default row is worked out at each call and so follows the running event. Code that deals
 * with a particular celebration, such as the settlement by mail, must pass its row.
 */
const roundOf = (page: number, row = eventOf(FUNC).mainId) => tables.sevenCelebration[row]!.page[page]!.roundId

const begin = () => ({
  days: 0,
  last: 0,
  taken: [] as number[],
  tasks: [] as number[],
  bought: {} as Record<number, number>,
  stages: 0,
  chest: 0,
  wished: 0,
  wishes: {} as Record<number, number>,
})
const celebration = duringEvent(FUNC)('sevenCelebration', begin)
const daily = today('sevenCelebrationTasks', () => [] as number[])
/** Each day on which the player comes is the next one. */
const mine = (me: Pick<Me, 'player'>) => {
  // The first call on a new day raises `days`, so the state has to be reached through here and not
  // through `celebration`. Days of absence do not count: whoever comes on the first and the fourth
  // day has `days` 2.
  const state = celebration(me)
  if (state.last !== clock.day()) Object.assign(state, { days: state.days + 1, last: clock.day() })
  return state
}

// ---- Tasks
const ofWhole = progressDuring(FUNC)
/**
 * The task type that is measured by today's progress, claimed in a list of its own and left out of
 * the final mail.
 */
const DAILY = 2
const tasksNow = () => tables.sevenCelebrationTask[roundOf(TASKS)]!.id
const progressOf = (me: Me, { type, goal, need: num }: { type: number; goal: Goal; need: number }) =>
  (type === DAILY ? progressToday : ofWhole)(me, { goal, num })
/**
 * A daily task goes into the list that belongs to today, so that it can be claimed again tomorrow;
 * other claims last for the whole celebration.
 */
const claimedTasks = (me: Me, type: number) => (type === DAILY ? daily(me) : mine(me).tasks)

// ---- Stages: everybody fights them with the same heroes
const guestsNow = () => tables.sevenCelebrationFighter[tables.sevenCelebrationChallenge[roundOf(STAGES)]!.fighterRound]!.fighterId
const leader = () => tables.sevenCelebration[eventOf(FUNC).mainId]!.showRoleId
lent[STAGE] = () =>
  Object.fromEntries(
    Object.entries(guestsNow()).map(([tid, { fighterLv: level, fighterStar: star }]) => [tid, { tid: Number(tid), level, star }]),
  )
/**
 * The reply names these three in this order, whether or not a lineup was saved.
 */
const ARTIFACTS = [3, 1, 2]
/** "formation|who stands on which cell|artifacts" */
const lineupOf = (me: Me) => {
  const [kept] = lineups(me)[STAGE] ?? []
  const guests = guestsNow()
  // A saved lineup may name heroes who are not lent this time. Then, or when nothing was saved,
  // the default is shown: the leader alone, on the first cell of the first formation. Empty cells
  // do not spoil a lineup.
  const isOfNow = kept?.list.every((pid) => !pid || guests[-pid])
  const [first] = Object.values(campRanks)
  const cell = Number(first!.position.split(';')[0])
  // Lent heroes are saved as negative ids and shown as positive ones: [-7, 0, -9] becomes "7_0_9".
  const cells = isOfNow ? kept!.list.map((pid) => -pid || 0) : Array.from({ length: 9 }, (_, i) => (i + 1 === cell ? leader() : 0))
  return [isOfNow ? kept!.camp : first!.id, cells.join('_'), ARTIFACTS.join('_')].join('|')
}
/**
 * The round leads to a challenge, its difficulty to a chapter, and that to the stage. A stage that
 * does not exist gives undefined, which the caller must handle.
 */
const tierOf = (stage: number) => tables.sevenCelebrationChapter[tables.sevenCelebrationChallenge[roundOf(STAGES)]!.difficulty]!.tier[stage]
const stagesNow = () => Object.keys(tables.sevenCelebrationChapter[tables.sevenCelebrationChallenge[roundOf(STAGES)]!.difficulty]!.tier)
rivals[STAGE] = (me, param) => {
  const stage = Number(param)
  const { battle, firstRewards } = tierOf(stage) ?? refuse('unknown')
  // With 2 stages cleared, 3 may be fought and 4 is refused. Cleared stages stay open but pay
  // nothing more.
  if (stage > mine(me).stages + 1) refuse('early')
  // The leader must take part; as a lent hero he stands in the list with a minus sign.
  if (!lineups(me)[STAGE]?.[0]?.list.includes(-leader())) refuse('hero')
  return {
    battleId: battle,
    teams: [holdersOf(battle)],
    after(won) {
      // Decided before `stages` is raised, since afterwards the comparison would be false and the
      // first win would go unpaid.
      const isFirst = won && stage > mine(me).stages
      if (isFirst) mine(me).stages = stage
      return { rewards: isFirst ? firstRewards : [], extraInfo: { challengerFinalScore: mine(me).stages } }
    },
  }
}

// ---- The beast
const bossRow = (mainId: number) => tables.sevenCelebrationBoss[roundOf(BOSS, mainId)]!
/**
 * These lookups go by the row id they are given, so they do not depend on which celebration is
 * running.
 */
const beast = bossOf('celebrationBoss', {
  kind: BEAST,
  func: FUNC,
  title: '年兽来袭',
  battleOf: (id) => bossRow(id).monsterId,
  placesOf: (id) => Object.values(tables.sevenCelebrationBossRank[bossRow(id).rank]!.id),
  addOf: (id) => tables.sevenCelebrationBossAdd[bossRow(id).add]!,
})

mailLeft<ReturnType<typeof begin>>(FUNC, 'sevenCelebration', ({ days, taken, tasks, stages, chest }, row, of) => {
  const reached = progressAtEnd(FUNC, of)
  // `row` is passed on because another celebration, or none, may be running by the time the letter
  // is put together.
  const { difficulty, reward } = tables.sevenCelebrationChallenge[roundOf(STAGES, row)]!
  const isThrough = stages >= Object.keys(tables.sevenCelebrationChapter[difficulty]!.tier).length
  // Login days count up to the last one reached, and tasks by the progress at the end. The chest
  // is added if all stages were cleared and it was not opened.
  return [
    ...untaken(tables.sevenCelebrationLogin[roundOf(LOGIN, row)]!.days, taken, ({ showAward }, day) => day <= days && showAward),
    ...untaken(
      tables.sevenCelebrationTask[roundOf(TASKS, row)]!.id,
      tasks,
      ({ type, goal, need: num, award }) => type !== DAILY && reached({ goal, num }) >= num && award,
    ),
    ...(isThrough && !chest ? reward : []),
  ]
})

// ---- Wishes: one for each day, and one for every four tasks
const PER_WISH = 4
/**
 * With 3 days, 9 claimed tasks and 2 wishes made, 3 + 2 - 2 = 3 are left. Daily tasks do not count
 * here, since their claims are kept in `daily`.
 */
const wishesLeft = (me: Me) => mine(me).days + Math.floor(mine(me).tasks.length / PER_WISH) - mine(me).wished
const placesNow = () => tables.sevenCelebrationWish[roundOf(WISHES)]!.id
const wishInfo = (me: Me) => ({ wishNum: wishesLeft(me), selectList: pairs(mine(me).wishes) })

export default answers({
  SEVEN_CELEBRATION_GET_INFO(me) {
    const { days, taken, bought, chest, stages } = mine(me)
    // The login states run from day 1 to the present one: 3 days with 1 and 3 taken give [1, 0,
    // 1].
    return {
      endTime: eventOf(FUNC).endTime,
      loginDays: days,
      exchangeTimes: pairs(bought),
      loginRewardStates: Array.from({ length: days }, (_, i) => Number(taken.includes(i + 1))),
      chapterReceiveState: chest,
      checkpoint: stages,
      lineupConfig: lineupOf(me),
    }
  },
  SEVEN_CELEBRATION_RECEIVE_LOGIN_REWARD(me, day) {
    const { showAward } = tables.sevenCelebrationLogin[roundOf(LOGIN)]!.days[day] ?? refuse('unknown')
    if (day > mine(me).days) refuse('early')
    claim(mine(me).taken, day)
    me.give(showAward, SHOW.window)
    return { day }
  },

  SEVEN_CELEBRATION_GET_TASK_LIST: (me) => ({
    taskList: Object.entries(tasksNow()).map(([id, task]) => ({ key: Number(id), value: progressOf(me, task) })),
    preList: [...mine(me).tasks, ...daily(me)],
  }),
  SEVEN_CELEBRATION_RECEIVE_TASK_REWARD(me, taskId) {
    const all = Object.entries(tasksNow())
    const task = tasksNow()[taskId] ?? refuse('unknown')
    // `condition` points forwards: it sits on the earlier task and names the one that it opens.
    // Task 5 therefore waits for the task whose condition is 5.
    const before = all.find(([, { condition }]) => condition === taskId)
    // Reaching the goal is not enough; the earlier task must have been claimed as well.
    if (progressOf(me, task) < task.need || (before && !mine(me).tasks.includes(Number(before[0])))) refuse('early')
    claim(claimedTasks(me, task.type), taskId)
    me.give(task.award, SHOW.window)
    return { taskId }
  },

  SEVEN_CELEBRATION_EXCHANGE(me, shopId) {
    const { price, award, only } = tables.sevenCelebrationExchange[roundOf(SHOP)]!.id[shopId] ?? refuse('unknown')
    countUp(mine(me).bought, shopId, only)
    me.take(price)
    me.give(award, SHOW.window)
    return { shopId }
  },

  SEVEN_CELEBRATION_RECEIVE_CHAPTER_REWARD(me) {
    if (mine(me).stages < stagesNow().length) refuse('early')
    if (mine(me).chest) refuse('taken')
    // The mail at the end reads this flag too, so a chest opened here is not sent again.
    mine(me).chest = 1
    me.give(tables.sevenCelebrationChallenge[roundOf(STAGES)]!.reward, SHOW.window)
    return { chapterReceiveState: 1 }
  },

  SEVEN_CELEBRATION_GET_BOSS_INFO(me) {
    const ranking = beast.list()
    // Rank 0 stands for a player who is not in the ranking.
    return {
      bossDamage: beast.pointsOf(me),
      bossRank: ranking.find(({ playerId }) => playerId === me.player.id)?.rank ?? 0,
      topThreeRank: beast.topThree(),
    }
  },
  SEVEN_CELEBRATION_GET_BOSS_RANK_LIST: () => ({ list: beast.list() }),

  SEVEN_CELEBRATION_GET_WISH_INFO: wishInfo,
  SEVEN_CELEBRATION_SELECT_WISH(me, place, item) {
    // An item counts for the place that offers it, and an unknown place is refused likewise. A
    // later choice for the same place replaces the earlier one.
    if (!placesNow()[place]?.select.some(({ id }) => id === item)) refuse('unknown')
    mine(me).wishes[place] = item
    return wishInfo(me)
  },
  SEVEN_CELEBRATION_WISH(me) {
    const { wishes } = mine(me)
    if (wishesLeft(me) < 1) refuse('items')
    // A place without a valid choice refuses the wish before it is counted. The place number is
    // the weight below: among places 1 to 6, the sixth has 6 chances in 21 and the first has 1.
    const hopes = Object.entries(placesNow()).map(([place, { select }]) => ({
      place: Number(place),
      thing: select.find(({ id }) => id === wishes[Number(place)]) ?? refuse('unknown'),
    }))
    // What lies further on is less precious and comes more easily.
    const { place, thing } = pick(hopes, (one) => one.place)
    // Raised before the reply is built, because `wishNum` there is worked out from it.
    mine(me).wished++
    return { place, rewards: me.give([reward(thing.id, thing.num)]), wishNum: wishesLeft(me) }
  },
})
