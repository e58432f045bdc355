/*
 * Runs a themed feast whose parts are put together from tables: the row of the current event, read
 * by `theme`, names which bags, boxes, road, tasks, packs and login days belong to it. Progress is
 * kept in `state` and in the packs, both bound to the event, while daily tasks have a list of
 * their own. Requests check the table row and the player's progress first and then pay out. The
 * road is fought through the registered opponents, whose `after` moves the player on by one stage.
 */
import { BattleType } from '#battle/battle-type'
import { PC } from '#state/function-ids'
import { holdersOf, rivals } from '../../fights/rivals'
import { clock } from '../../server/clock'
import { packs } from '../../server/packs'
import { answers, claim, doneOf, keepTold, type Me, opens, pairs, pick, refuse, today } from '../../server/play'
import * as tables from '../../tables/events/subjectActivity'
import { SHOW } from '../../tables/factors'
import { doneDuring } from '../main/goals'
import { duringEvent, eventOf, isRunning } from './activity-control'

const FUNC = PC.SUBJECT_ACT
const DAY = 86_400
/**
 * The type of box content that is exchanged for the reward the player has chosen.
 */
const CHOSEN = 2
const DAILY = 2
/** So many openings are remembered. */
const RECORDS = 50
/**
 * Shared by the state and the packs, so that both begin anew with the same event.
 */
const thisEvent = duringEvent(FUNC)
/**
 * `subId1` to `subId6` lead to the bags, boxes, road, tasks, packs and login days, in this order.
 */
const theme = () => tables.subjectActivity[eventOf(FUNC).mainId]!
const state = thisEvent('themedActivity', () => ({
  /** The reward that one of the boxes is to hold; what was found, by place. */
  chosen: 0,
  found: {} as Record<number, number>,
  boxes: [] as string[],
  bags: [] as string[],
  /** Of each kind of bag, how many were opened since the last first prize. */
  waiting: {} as Record<number, number>,
  /** The last stage that was cleared. */
  chapter: 0,
  tier: 0,
  chapters: [] as number[],
  days: [] as number[],
  tasks: [] as number[],
}))
const dailyTasks = today('themedTasks', () => [] as number[])
const note = (all: string[], ...parts: number[]) => {
  all.push([...parts, clock.second()].join('_'))
  // Drops the oldest entries: with 51 notes one goes. Below the limit the count is negative, and
  // `splice` then removes nothing.
  all.splice(0, all.length - RECORDS)
}

// ---- Tasks count what was done since the event began, or today
type Task = (typeof tables.subjectActivityTask)[number]['subId'][number]
const done = { whole: doneDuring(FUNC), daily: doneOf.day }
const tasksNow = (): Readonly<Record<number, Task>> => tables.subjectActivityTask[theme().subId4]?.subId ?? {}
/** Today belongs to the event: what counts as done today does so for the whole, too. */
const progressOf = (me: Me, { group, taskType, need }: Task) => {
  // The larger number wins for a task of the whole feast: 5 done today against 3 counted for the
  // event gives 5. The result stops at `need`.
  const ofToday = done.daily(me)[taskType] ?? 0
  return Math.min(need, group === DAILY ? ofToday : Math.max(ofToday, done.whole(me)[taskType] ?? 0))
}

// ---- Packs: those of both feasts, since a payment names nothing but its row
const numberOf = (feast: number, id: number) => 100 * feast + id
/**
 * The key joins feast and pack, so pack 5 of feast 2 is 205; this stays unique while pack ids are
 * below 100. Type 0 has no limit, type 2 is limited per day, and other types per feast.
 */
const gifts = packs(
  'themedGifts',
  Object.fromEntries(
    Object.entries(tables.subjectActivityGift).flatMap(([feast, { subId }]) =>
      Object.entries(subId).map(([id, { reward, chargeId, type, times }]) => [
        numberOf(Number(feast), Number(id)),
        { reward, chargeId, times: type ? times : Number.POSITIVE_INFINITY, isDaily: type === 2 },
      ]),
    ),
  ),
  undefined,
  thisEvent,
)

// ---- The road
const chaptersNow = () => tables.subjectActivityAssist[theme().subId3]?.chapter ?? []
const tiersOf = (chapter: number) => Object.keys(tables.subjectActivityAssistC[chapter]!.tier).map(Number)
/** The stage that comes next; nothing: the road is cleared. */
const nextOf = (me: Me) => {
  // Lines up all stages of all chapters and takes the one after the last that was cleared. At the
  // start chapter 0 is not found, so the index is -1 + 1 = 0, the first stage. After the last
  // stage the result is undefined.
  const { chapter, tier } = state(me)
  const road = chaptersNow().flatMap((one) => tiersOf(one).map((at) => ({ chapter: one, tier: at })))
  return road[1 + road.findIndex((one) => one.chapter === chapter && one.tier === tier)]
}
rivals[BattleType.SUBJECTACT] = (me) => {
  const next = nextOf(me) ?? refuse('beaten')
  const { battleId, award } = tables.subjectActivityAssistC[next.chapter]!.tier[next.tier]!
  return {
    battleId,
    teams: [holdersOf(battleId)],
    after(isWon) {
      if (!isWon) return {}
      // `next` holds just `chapter` and `tier`, so these two are overwritten and the rest of the
      // state stays. A lost fight returns earlier and the same stage comes again.
      Object.assign(state(me), next)
      return { rewards: award }
    },
  }
}

const boxesOf = (me: Me) => {
  const { found, chosen, boxes } = state(me)
  // The value can be a fixed 1 because no content is drawn twice.
  const times = Object.values(found).map((id) => ({ key: id, value: 1 }))
  return { boxLocationValue: pairs(found), boxSelectId: chosen, boxRecord: boxes, boxSubRewardTimes: times }
}
const poolNow = () => {
  // Without a row for the boxes the id falls back to 0, and a library that is not found refuses
  // the request.
  const { boxId = 0, cost = [] } = tables.subjectActivityBox[theme().subId2] ?? {}
  return { cost, ...(tables.subjectActivityBoxLib[boxId] ?? refuse('unknown')) }
}
const isOut = (me: Me, subId: ReturnType<typeof poolNow>['subId']) =>
  Object.values(state(me).found).some((id) => subId[id]!.type === CHOSEN)

const info = keepTold('SUBJECT_ACTIVITY_INFO', (me) => {
  // Comes before the state and the theme are read, so that outside a feast the reply is empty.
  if (!isRunning(FUNC)) return {}
  const { bags, chapter, tier, chapters, days, tasks } = state(me)
  const feast = theme().subId5
  // Purchases are kept under the joined number, while the reply names packs by their id within the
  // feast.
  const had = gifts.taken(me)
  const packIds = Object.keys(tables.subjectActivityGift[feast]?.subId ?? {}).map(Number)
  return {
    ...boxesOf(me),
    luckyBagRecord: bags,
    assistChapterReward: chapters,
    assistChapterThrough: { key: chapter, value: tier },
    taskSchedule: Object.entries(tasksNow()).map(([id, task]) => ({ key: Number(id), value: progressOf(me, task) })),
    taskReward: [...tasks, ...dailyTasks(me)],
    loginRewards: days,
    buyGiftTimes: packIds.map((id) => ({ key: id, value: had[numberOf(feast, id)] ?? 0 })),
  }
})

opens(PC.SUBJECT_ACT, BattleType.SUBJECTACT)
export default answers(PC.SUBJECT_ACT, {
  SUBJECT_ACTIVITY_INFO: info,
  SUBJECT_ACTIVITY_BOX_SELECT(me, choice) {
    const { select, subId } = poolNow()
    if (!select.some((one) => one.select === choice)) refuse('unknown')
    // The reward has been handed out by then, so a new choice would have no effect.
    if (isOut(me, subId)) refuse('taken')
    state(me).chosen = choice
    return undefined
  },
  SUBJECT_ACTIVITY_BOX_OPEN(me, _times, place) {
    const { cost, subId, select } = poolNow()
    const { found, chosen, boxes } = state(me)
    // Places and contents share the same ids. There are thus as many contents as boxes, and a free
    // place always has something left to draw.
    if (!subId[place] || found[place]) refuse('unknown')
    // Checked before payment, because a box may turn out to hold the chosen reward.
    const wanted = select.find((one) => one.select === chosen) ?? refuse('unknown')
    me.take(cost.slice(0, 1))
    // Draws without putting back: with 19 of 20 contents found, the last box holds the one that
    // remains.
    const left = Object.keys(subId)
      .map(Number)
      .filter((id) => !Object.values(found).includes(id))
    const id = pick(left, (one) => tables.boxWeight(subId[one]!.type))
    found[place] = id
    note(boxes, id)
    if (subId[id]!.type === CHOSEN) me.give([{ id: wanted.id, num: wanted.num }], SHOW.window)
    else me.give(subId[id]!.reward, SHOW.float)
    return boxesOf(me)
  },
  SUBJECT_ACTIVITY_BAG_OPEN(me, kind) {
    const { cost, num, lib } = tables.subjectActivityFD[theme().subId1]?.type[kind] ?? refuse('unknown')
    me.take(cost.slice(0, 1))
    const { waiting, bags } = state(me)
    const { subId } = tables.subjectActivityFDLib[lib]!
    const ids = Object.keys(subId).map(Number)
    // Includes the bag being opened now.
    const opened = (waiting[kind] ?? 0) + 1
    // If `num` is 10, nine bags without a first prize make this one the tenth, and it holds the
    // prize for certain. `ids[0]` is the smallest id, as integer keys come in ascending order, and
    // the weights are stored from index 0 for id 1.
    const id = opened >= num ? ids[0]! : pick(ids, (one) => tables.bagWeights[one - 1]!)
    // A first prize that came by luck starts the count again, just like a guaranteed one.
    waiting[kind] = id === ids[0] ? 0 : opened
    note(bags, kind, id)
    return { subId: id, rewards: me.give(subId[id]!.reward) }
  },
  SUBJECT_ACTIVITY_CHAPTER_REWARD(me, chapter) {
    const road = chaptersNow()
    if (!road.includes(chapter)) refuse('unknown')
    const next = nextOf(me)
    // A chapter is cleared when the next stage lies in a later one: with the next stage in chapter
    // 2, chapter 1 pays and chapter 2 is early. No next stage means that the whole road is done.
    // Positions on the road are compared, not chapter numbers.
    if (next && road.indexOf(next.chapter) <= road.indexOf(chapter)) refuse('early')
    claim(state(me).chapters, chapter)
    me.give(tables.subjectActivityAssistC[chapter]!.chapterAward, SHOW.window)
    return undefined
  },
  SUBJECT_ACTIVITY_LOGIN_REWARD(me, day) {
    const { award } = tables.subjectActivityLogin[theme().subId6]?.days[day] ?? refuse('unknown')
    // Counts back from the end: during the last 86,400 seconds the quotient is 0 and the day is
    // `DAYS`, one day before that `DAYS - 1`. The `- 1` puts the first second of a day into that
    // day. Earlier days stay open even if the player was absent.
    const dayNow = tables.DAYS - Math.floor((eventOf(FUNC).endTime - 1 - clock.second()) / DAY)
    if (day > dayNow) refuse('early')
    claim(state(me).days, day)
    me.give(award, SHOW.window)
    return undefined
  },
  SUBJECT_ACTIVITY_GIFT_BUY(me, id) {
    const feast = theme().subId5
    const { chargeId, currency } = tables.subjectActivityGift[feast]?.subId[id] ?? refuse('unknown')
    // Packs with a charge are delivered through a payment and cannot be had for currency here.
    if (chargeId) refuse('unknown')
    me.take(currency.slice(0, 1))
    gifts.take(me, numberOf(feast, id))
    return undefined
  },
  SUBJECT_ACTIVITY_TASK_REWARD(me, id) {
    const task = tasksNow()[id] ?? refuse('unknown')
    if (progressOf(me, task) < task.need) refuse('early')
    // The list decides how long the claim holds: until tomorrow for a daily task, otherwise until
    // the feast ends.
    claim(task.group === DAILY ? dailyTasks(me) : state(me).tasks, id)
    me.give(task.award, SHOW.window)
    return undefined
  },
})
