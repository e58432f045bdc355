// What players gain in the war of the camps: places, tasks, the pass, what their cities pay, the peddler's goods.

import { PASS } from '#features/commerce/battle-pass/kinds'
import { GOALS, PASS_POINTS, RANKING } from '#features/world/land-war/rules'
import { PC } from '#state/function-ids'
import { heaped, type Item } from '#state/items'
import { rng } from '../../art/random'
import { isThere, opponentOf } from '../../fights/opponents'
import { clock } from '../../server/clock'
import {
  answers,
  atEndOf,
  claim,
  counting,
  countUp,
  doneOf,
  during,
  gained,
  keepTold,
  keptOf,
  type Me,
  refuse,
  today,
} from '../../server/play'
import { type Player, world } from '../../server/world'
import { SHOW } from '../../tables/factors'
import { COUNT } from '../../tables/task'
import { landWarCity } from '../../tables/world/landWar'
import { landWarBPTask, landWarRank, landWarStore, landWarTask } from '../../tables/world/landWarMerits'
import { addTieredPass } from '../commerce/tiered-passes'
import { post, untaken } from '../social/mail'
import * as map from './land-war-field'
import { DEED, deeds, goOn } from './land-war-moves'

const inSeason = during(map.warNow)
/**
 * Gives the number of the running war, so a caller can also compare it with the one that a player
 * means. Between seasons it is 0, which refuses.
 */
const engaged = () => map.warNow() || refuse('over')

// ---- Deeds

const DEEDS = { attack: COUNT.warAttacks, city: COUNT.warCities, defence: COUNT.warDefences }
// `me` is here the one who did the deed, not always the one whose request led to it: a defender
// gets his count while somebody else attacks.
deeds.push((me, deed) => me.did(DEEDS[deed]))
/** What players have done since the season began, as tasks count it. */
const done = inSeason('doneInWar', () => ({}) as Record<number, number>)
counting.push(done)

// ---- Field tasks

const fieldTasks = Object.entries(landWarTask[1]!.taskId).map(([id, row]) => ({ ...row, id: Number(id) }))
/**
 * The highest stage. `LAND_WAR_STAGE_REWARD` never moves a player beyond it, and `leftTasks` stops
 * there.
 */
const LAST = Math.max(...fieldTasks.map(({ stage }) => stage))
/**
 * `stage` is where he is now, `taken` the tasks he has fetched, `stages` the stages whose own
 * prize he has fetched.
 */
const field = inSeason('landWarTasks', () => ({ stage: 1, taken: [] as number[], stages: [] as number[] }))
/** What done ones would still have brought when a season ends, from stage to stage. */
const leftTasks = (id: number, war: number) => {
  const player = world.players[id]!
  // Read by the number of the war that is over, since `done` and `field` belong to the one that
  // runs now.
  const counts = keptOf<ReturnType<typeof done>>(player, 'doneInWar', war) ?? {}
  const { stage = 1, taken = [], stages = [] } = keptOf<ReturnType<typeof field>>(player, 'landWarTasks', war) ?? {}
  const left: Item[] = []
  for (let now = stage; now <= LAST; now++) {
    const tasks = fieldTasks.filter((one) => one.stage === now)
    const met = tasks.filter(({ goal, need }) => need <= (counts[goal] ?? 0))
    left.push(...met.flatMap((one) => (taken.includes(one.id) ? [] : one.reward)))
    // A later stage opens only when this one is complete. If stage 1 is all met and stage 2 has
    // one of three, he gets all of stage 1 with its prize and that one task, and nothing of stage
    // 3.
    if (met.length < tasks.length) break
    // Whoever has finished the last stage remains in it, so this check keeps its prize from coming
    // twice.
    if (!stages.includes(now)) left.push(...tasks.flatMap(({ stageReward }) => stageReward))
  }
  return heaped(left)
}
const progress = (me: Me, { goal, need }: { goal: number; need: number }) => Math.min(need, done(me)[goal] ?? 0)
const toldTasks = (me: Me) => {
  if (!map.warNow()) return {}
  const { stage, taken, stages } = field(me)
  const tasks = fieldTasks
    .filter((one) => one.stage === stage)
    .map((one) => ({ key: one.id, value: progress(me, one), valueStr: taken.includes(one.id) ? '1' : '0' }))
  return { taskStageId: stage, tasks, stages }
}

// ---- Goals of the pass

const counts: Record<number, (me: Me) => Record<number, number>> = {
  [GOALS.day]: doneOf.day,
  [GOALS.week]: doneOf.week,
  [GOALS.season]: done,
}
/**
 * Each list lasts as long as its counter in `counts`. If it lasted longer, a goal would still be
 * marked as fetched after its count had begun anew.
 */
const takenGoals: Record<number, (me: Me) => number[]> = {
  [GOALS.day]: today('warGoalsToday', () => []),
  [GOALS.week]: during(clock.week)('warGoalsThisWeek', () => []),
  [GOALS.season]: inSeason('warGoals', () => []),
}
const toldGoal = (me: Me, kind: number, id: number) => {
  const { goal, need } = landWarBPTask[kind]!.taskId[id]!
  const value = Math.min(need, counts[kind]!(me)[goal] ?? 0)
  return { key: id, value, valueStr: takenGoals[kind]!(me).includes(id) ? '1' : '0' }
}
const toldGoals = (me: Me, kind: number) =>
  map.warNow() ? Object.keys(landWarBPTask[kind]!.taskId).map((id) => toldGoal(me, kind, Number(id))) : []

/** What met goals would still have brought when a season ends; those of a day or a week in its last one. */
const leftGoals = (player: Player, war: number) => {
  // Only the war's number is known here, so its start is looked up in the fields, which stay as
  // they are after a season.
  const start = map.allFields().find(({ season }) => map.numberOf(season) === war)?.season ?? 0
  // The end itself no longer belongs to the season. One that ended exactly at midnight would
  // otherwise be reckoned by the counts of the following day.
  const day = clock.day(map.endOf(start) - 1)
  // The names must match those under which the counts and the fetched goals are kept, or `keptOf`
  // finds nothing.
  const kinds = [
    { kind: GOALS.day, number: day, done: 'doneToday', taken: 'warGoalsToday' },
    { kind: GOALS.week, number: clock.week(day), done: 'doneThisWeek', taken: 'warGoalsThisWeek' },
    { kind: GOALS.season, number: war, done: 'doneInWar', taken: 'warGoals' },
  ]
  const all = kinds.flatMap(({ kind, number, done, taken }) => {
    const counts = keptOf<Record<number, number>>(player, done, number) ?? {}
    const claimed = keptOf<number[]>(player, taken, number) ?? []
    return untaken(landWarBPTask[kind]!.taskId, claimed, ({ goal, need, reward }) => need <= (counts[goal] ?? 0) && reward)
  })
  return heaped(all)
}
const raisePass = addTieredPass(PASS.landWar, {
  name: '国战战令',
  run: map.warNow,
  endOf: () => map.seasonNow()?.end ?? 0,
  // Points from goals that were met but not fetched still count for the pass; the letter with task
  // rewards therefore leaves them out.
  due: (player, war) => leftGoals(player, war).find(({ id }) => id === PASS_POINTS)?.num ?? 0,
})
/** They aren't kept, but raise the pass at once. */
gained[PASS_POINTS] = (me) => {
  // Takes all that he holds, so nothing is left over to be counted again with the next points.
  const num = me.count(PASS_POINTS)
  me.take([{ id: PASS_POINTS, num }])
  raisePass(me, num)
}

// ---- What cities pay

const MINUTE = 60
/**
 * Nothing is paid for moments that lie further back than this when somebody asks.
 */
const MOST = 12 * 3600
/** `paid`: the second until which the player has had his share. */
const income = inSeason('landWarIncome', () => ({ paid: 0, kept: [] as Item[] }))
type Income = ReturnType<typeof income>
/** Cities pay at the moments that the map foretells, whoever stands in them then: also those that he has left or lost meanwhile. */
const earnIn = (field: map.Field, id: number, mine: Income, now: number) => {
  const stays = map.staysOf(field, id)
  const since = Math.max(mine.paid, now - MOST)
  const earned = stays.flatMap(({ city, taken, from }, i) => {
    const { rawer1, rawerTime1, rawer2, rawerTime2 } = landWarCity[city]!
    // A stay ends where the next begins, the last one now. One that ended before `since` gives no
    // positive number and is dropped below.
    const [begin, end] = [Math.max(since, from), stays[i + 1]?.from ?? now]
    const share = (items: Item[], minutes: number) => {
      const count = (second: number) => Math.floor((second - taken) / (MINUTE * minutes))
      return items.map(({ id, num }) => ({ id, num: num * (count(end) - count(begin)) }))
    }
    return [...share(rawer1, rawerTime1[0]!), ...share(rawer2, rawerTime2)]
  })
  // Keeps the last stay, in which he still stands. Its early `from` does no harm, as `paid` moves
  // on. With no stays the count is negative, and `splice` removes nothing.
  stays.splice(0, stays.length - 1)
  mine.kept = heaped([...mine.kept, ...earned.filter(({ num }) => num > 0)])
  mine.paid = now
  return mine.kept
}
const incomeOf = (me: Me) => {
  goOn(me) // his city may have fallen since somebody last looked
  return map.placeOf(me) ? earnIn(map.fieldOf(me).field, me.player.id, income(me), clock.second()) : []
}
/** What a player hasn't fetched when the season ends. */
const leftOf = (field: map.Field, id: number) => {
  const mine = keptOf<Income>(world.players[id]!, 'landWarIncome', map.numberOf(field.season))
  // Pays up to the season's end at most, however late the reckoning comes.
  return mine ? earnIn(field, id, mine, Math.min(clock.second(), map.endOf(field.season))) : []
}

// ---- Places

const SHOWN = 100
/**
 * Where each ranking finds its number among the three merits of a lord.
 */
const MERITS: Record<number, number> = { [RANKING.attacks]: DEED.attack, [RANKING.cities]: DEED.city, [RANKING.defences]: DEED.defence }
/**
 * Those without a score are left out. The sort is stable, so with equal scores the lower id comes
 * first, as `Object.entries` lists whole-number keys in ascending order.
 */
const ranked = (merits: map.Field['merits'], kind: number) =>
  Object.entries(merits)
    .map(([id, all]) => ({ id: Number(id), score: all[MERITS[kind]!]! }))
    .filter(({ id, score }) => score > 0 && isThere(id))
    .sort((a, b) => b.score - a.score)
/**
 * A range of one number stands for that place alone: [4, 10] covers place 7, [1] only the first. A
 * place in no range has no reward.
 */
const rewardAt = (kind: number, place: number) =>
  Object.values(landWarRank[kind]!.subId).find(({ rank: [first = 0, last = first] }) => first <= place && place <= last)?.rankingReward
const TITLES: Record<number, string> = { [RANKING.attacks]: '攻战榜', [RANKING.cities]: '攻城榜', [RANKING.defences]: '守城榜' }
atEndOf('landWarPlaces', map.warNow, (me, over) => {
  for (const field of over ? map.allFields() : []) {
    const { season, scores, merits, places } = field
    // A field may belong to another war than the one to be reckoned up.
    if (map.numberOf(season) !== over) continue
    // Copied first, because `sort` would reorder the shared `CAMPS`, by which others go.
    const camps = [...map.CAMPS].sort((a, b) => scores[b]! - scores[a]!)
    for (const id of Object.keys(places).map(Number)) {
      if (!world.players[id]) continue
      const place = camps.indexOf(map.campOf(id)) + 1
      post(me.to(id), '国战阵营奖励;国战', `本赛季国战落幕，主公所在阵营位列第${place}，特奉上奖励。`, ...rewardAt(RANKING.camps, place)!)
      const left = leftOf(field, id)
      if (left.length) post(me.to(id), '国战城池收益;国战', '本赛季国战落幕，主公未领取的城池收益随信奉上。', ...left)
      // The pass has already been credited with its points through `due`.
      const prizes = heaped([...leftTasks(id, over), ...leftGoals(world.players[id]!, over).filter((one) => one.id !== PASS_POINTS)])
      if (prizes.length) post(me.to(id), '国战任务奖励;国战', '本赛季国战落幕，主公未领取的任务奖励随信奉上。', ...prizes)
    }
    for (const [kind, title] of Object.entries(TITLES))
      ranked(merits, Number(kind)).forEach(({ id }, i) => {
        // Places are counted among all lords, also those whom nobody plays, who take up a place
        // but get no letter.
        const reward = rewardAt(Number(kind), i + 1)
        if (reward && world.players[id])
          post(me.to(id), `国战${title}奖励;国战`, `本赛季国战，主公位列${title}第${i + 1}名，特奉上奖励。`, ...reward)
      })
  }
})

// ---- The peddler

const ON_SALE = 8
/** He brings other goods each day. */
const onSale = () => {
  // The day is the seed, so all players see the same goods, and a purchase finds the list that was
  // shown earlier that day.
  const draw = rng(`peddler ${clock.day()}`)
  const all = Object.keys(landWarStore).map(Number)
  // Each drawn good is taken out of the rest, so none is offered twice.
  return Array.from({ length: ON_SALE }, () => all.splice(Math.floor(draw() * all.length), 1)[0]!)
}
const bought = today('landWarGoods', () => ({}) as Record<number, number>)

export default answers(PC.LAND_WAR, {
  LAND_WAR_RANK_INFO(me, kind) {
    const { group, field } = map.fieldOf(me)
    if (kind === RANKING.camps) return { rank1: map.CAMPS.map((key) => ({ key, value: field.scores[key]!, valueStr: '' })) }
    if (!TITLES[kind]) refuse('unknown')
    const rankData = ranked(field.merits, kind).map(({ id, score }, i) => {
      const face = opponentOf(id)
      const server = map.serverNameOf(group, map.campOf(id))
      return { ...face, rank: score, extend: `${face.fashionId}-${face.sex}${server && `-${server}`}`, extend2: i + 1 }
    })
    // The first 100, and whoever asks even if he is further down.
    return { rankData: rankData.filter(({ playerId, extend2 }) => extend2 <= SHOWN || playerId === me.player.id) }
  },

  LAND_WAR_TASK_INFO: keepTold('LAND_WAR_TASK_INFO', toldTasks),
  LAND_WAR_TASK_REWARD(me, id) {
    engaged()
    // Tasks of stages other than his present one count as unknown, even if they are met.
    const task = fieldTasks.find((one) => one.id === id && one.stage === field(me).stage) ?? refuse('unknown')
    if (progress(me, task) < task.need) refuse('early')
    claim(field(me).taken, id)
    me.give(task.reward, SHOW.window)
    return toldTasks(me)
  },
  LAND_WAR_STAGE_REWARD(me, stage) {
    engaged()
    const mine = field(me)
    const tasks = fieldTasks.filter((one) => one.stage === stage)
    // Every task must have been fetched, not only met, so moving on to the next stage leaves no
    // reward behind.
    if (stage !== mine.stage || !tasks.every(({ id }) => mine.taken.includes(id))) refuse('early')
    claim(mine.stages, stage)
    mine.stage = Math.min(LAST, stage + 1)
    me.give(
      tasks.flatMap(({ stageReward }) => stageReward),
      SHOW.window,
    )
    return toldTasks(me)
  },

  LAND_WAR_BPTASK_INFO: keepTold('LAND_WAR_BPTASK_INFO', (me) => ({
    taskInfo_1: toldGoals(me, GOALS.day),
    taskInfo_2: toldGoals(me, GOALS.week),
    taskInfo_3: toldGoals(me, GOALS.season),
  })),
  LAND_WAR_BPTASK_REWARD(me, type, id) {
    engaged()
    const { need, reward } = landWarBPTask[type]?.taskId[id] ?? refuse('unknown')
    if (toldGoal(me, type, id).value < need) refuse('early')
    // Noted before the answer is put together, so `toldGoal` already shows the goal as fetched.
    claim(takenGoals[type]!(me), id)
    me.give(reward, SHOW.window)
    return { type, task: toldGoal(me, type, id) }
  },

  LAND_WAR_RAWER_INFO: keepTold('LAND_WAR_RAWER_INFO', (me) => ({ rewards: incomeOf(me) })),
  LAND_WAR_DRAW_REWARD(me) {
    engaged()
    const rewards = incomeOf(me)
    if (!rewards.length) refuse('early')
    // A new list, not the old one emptied: `rewards` is that same old list and is still to be
    // given out.
    income(me).kept = []
    me.did(COUNT.warIncome)
    me.give(rewards, SHOW.window)
    return { rewards: [] }
  },

  LAND_WAR_SHOP_INFO: (me) => ({ goods: onSale().map((id) => ({ id, num: bought(me)[id] ?? 0 })) }),
  LAND_WAR_BUY_SHOP(me, war, id, count) {
    // What he doesn't offer today is looked up as 0 and refused as unknown, even if the table has
    // it.
    const { item, consume, need, only } = landWarStore[onSale().includes(id) ? id : 0] ?? refuse('unknown')
    if (war !== engaged()) refuse('over')
    const { field } = map.fieldOf(me)
    const camp = map.campOf(me.player.id)
    // The buyer's own camp must hold the peddler's city, an ally's hold doesn't do, and it needs
    // as many cities as the good asks for.
    if (field.cities[map.season.shopCityId]?.camp !== camp || map.citiesOf(field, camp) < need) refuse('early')
    countUp(bought(me), id, only, count)
    me.take(consume, count)
    me.give(
      item.map((one) => ({ ...one, num: one.num * count })),
      SHOW.window,
    )
    return { id, num: bought(me)[id]! }
  },
})
