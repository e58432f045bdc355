/*
 * Plays short wars by sending requests and checks what players gain: task prizes, goals that raise
 * the pass, city income, the peddler's goods and the letters after a season. Each test begins a
 * season of 600 minutes through `conqueror`, with a player id of its own. Time stands still until
 * `pass` moves it, and 601 minutes lead beyond the season's end. What is then due is reckoned up
 * on a request, so the tests ask something before they look for letters. The field is shared
 * state, and some tests change it directly.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { BattleType } from '#battle/battle-type'
import { PASS } from '#features/commerce/battle-pass/kinds'
import { aimText, GOALS, MERIT, PASS_POINTS, RANKING } from '#features/world/land-war/rules'
import type { Reply } from '#net/messages'
import { clock } from '../../server/clock'
import { deliver } from '../../server/credit'
import { turn } from '../../server/play'
import { battlePassDraw } from '../../tables/commerce/passes'
import { COUNT } from '../../tables/task'
import { landWarCity } from '../../tables/world/landWar'
import { landWarBPTask, landWarStore, landWarTask } from '../../tables/world/landWarMerits'
import '../../tables/main/idle'
import battlePass from '../commerce/battle-pass'
import { fighterWith, REFUSED } from '../pve/trials.fixture'
import mail from '../social/mail'
import war from './land-war'
import { allFields, beginSeason, homeOf, season, seasonNow, stand } from './land-war-field'
import merits from './land-war-merits'

const KIND = BattleType.LAND_WAR_ATK
const { shift } = clock
/**
 * Each test starts a minute later than the one before. Wars are numbered by the minute of their
 * start, so no two tests share one, and `fieldOf` lays out a new field for each.
 */
let minute = 0
beforeEach(() => {
  vi.useFakeTimers({ toFake: ['Date'], now: Date.UTC(2026, 11, 24, 9, minute++) })
})
afterEach(() => {
  clock.shift = shift
  vi.useRealTimers()
})
const pass = (minutes: number) => {
  // The shift is in milliseconds, whereas seasons and stays count seconds.
  clock.shift += 60_000 * minutes
}
/** A strong lord at the border of his camp's land, in a season that has just begun. */
const conqueror = (id: number) => {
  // A season begun this way has a pace of two seconds, so a minute that passes is worth 30 moves
  // of the others, and cities may change hands while a test waits.
  beginSeason(600)
  const one = fighterWith(id, 200, war, merits, battlePass, mail)
  // Server 1 means group 0 and camp 1, on which `allFields()[0]` and `hold(1)` further down rely.
  one.player.server = 1
  const info = () => one.ask('LAND_WAR_BASE_INFO') as Reply<'LAND_WAR_BASE_INFO'>
  const { cellBaseData: cities, myAlliance } = info()
  const own = (city: number) => cities.find((other) => other.id === city)!.alliance === myAlliance
  const isTarget = (city: number) => !own(city) && !landWarCity[city]!.identify
  // The city needs room for one more in its garrison, and a neighbour to attack that is neither
  // his camp's nor a home.
  const from = cities.find(
    ({ id: city, garrison }) => own(city) && garrison < landWarCity[city]!.garrison && landWarCity[city]!.link.some(isTarget),
  )!.id
  one.ask('LAND_WAR_STATION', from, 0)
  const target = landWarCity[from]!.link.find(isTarget)!
  /** So often, or until the city falls. */
  const strike = (times: number) => {
    // Whoever takes a city moves into it, so standing in the target shows that it has fallen.
    for (let i = 0; i < times && info().myGarrisonCellId !== target; i++) one.fight(KIND, aimText(target))
  }
  return { ...one, info, from, target, strike }
}

test('deeds in the field fulfil tasks, whose stage has a prize of its own, and goals that raise the pass', () => {
  const { ask, strike, player } = conqueror(1_004_290)
  const tasks = () => ask('LAND_WAR_TASK_INFO') as Reply<'LAND_WAR_TASK_INFO'>
  const [fights, wins] = Object.keys(landWarTask[1]!.taskId).map(Number)
  expect(ask('LAND_WAR_TASK_REWARD', fights)).toEqual(REFUSED)
  strike(3)
  expect(tasks().tasks.slice(0, 2)).toEqual([fights, wins].map((key) => ({ key, value: 1, valueStr: '0' })))
  const before = player.values[MERIT] ?? 0
  ask('LAND_WAR_TASK_REWARD', fights)
  // The second fetch is refused because the task is already in `taken`. The stage is refused
  // because its other task hasn't been fetched: a stage prize asks for fetched tasks, not only met
  // ones.
  expect([player.values[MERIT]! - before, ask('LAND_WAR_TASK_REWARD', fights), ask('LAND_WAR_STAGE_REWARD', 1)]).toEqual([
    20,
    REFUSED,
    REFUSED,
  ])

  const { task } = ask('LAND_WAR_BPTASK_REWARD', GOALS.day, 1) as Reply<'LAND_WAR_BPTASK_REWARD'>
  expect(task.valueStr).toBe('1')
  const { data } = ask('BATTLE_PASS_INFO', PASS.landWar) as Reply<'BATTLE_PASS_INFO'>
  expect([data.point, data.endTime > clock.second()]).toEqual([25, true])
})

test('each tier of the pass is bought for itself, and brings its part of every level once', () => {
  const { ask, player, give } = conqueror(1_004_291)
  const { chargeId, id: rows } = battlePassDraw[PASS.landWar]!
  const told = () => (ask('BATTLE_PASS_INFO', PASS.landWar) as Reply<'BATTLE_PASS_INFO'>).data
  give([PASS_POINTS, rows[2]!.need])
  const claim = () => ask('BATTLE_PASS_REWARD', PASS.landWar, 0) as Reply<'BATTLE_PASS_REWARD'>
  // Without a purchase only part 1 of the level comes. `chargeId[1]` then adds part 3 and
  // `chargeId[0]` part 2, and the list keeps the order in which they were fetched.
  expect(claim().data.rewardKeyList).toEqual([{ key: 2, list: [1] }])
  expect(claim()).toEqual(REFUSED)
  deliver(player, chargeId[1]!)
  expect(told().isBuyList).toEqual([chargeId[1]])
  expect(claim().data.rewardKeyList).toEqual([{ key: 2, list: [1, 3] }])
  deliver(player, chargeId[0]!)
  expect(claim().data.rewardKeyList).toEqual([{ key: 2, list: [1, 3, 2] }])

  // Adds just the difference, so that the next level is reached but its parts stay unclaimed until
  // the season is over.
  give([PASS_POINTS, rows[3]!.need - rows[2]!.need])
  pass(601)
  expect(told()).toMatchObject({ type: PASS.landWar })
  expect(JSON.stringify(player.own), 'what he has left lying').toContain('国战战令奖励')
})

test('goals that were met but not fetched raise the pass before its season is reckoned up', () => {
  const { player, ask } = conqueror(1_004_296)
  ask('BATTLE_PASS_INFO', PASS.landWar)
  // Counts 50 fights at once without fighting them, and fetches nothing for them.
  turn(player, (me) => void me.did(COUNT.warFights, 50))
  pass(601)
  ask('LAND_WAR_BASE_INFO')
  const { mails } = ask('MAIL_LIST') as { mails: { title: string; rewards: { id: number; num: number }[] }[] }
  const lettersOf = (title: string) => mails.flatMap((one) => (one.title.startsWith(title) ? one.rewards : []))
  expect(lettersOf('国战战令奖励').length, 'its first levels').toBeGreaterThan(1)
  const [task] = Object.values(landWarTask[1]!.taskId)
  const goals = [GOALS.week, GOALS.season].map((kind) => landWarBPTask[kind]!.taskId[1]!) // the day of the other is over
  const merits = [task!, ...goals].flatMap(({ reward }) => reward).reduce((sum, { id, num }) => (id === MERIT ? sum + num : sum), 0)
  // Rewards of one kind are heaped into a single entry, so the letter must show the sum of the
  // first task and both goals.
  expect(lettersOf('国战任务奖励').find(({ id }) => id === MERIT)?.num).toBe(merits)
})

test('a city pays whoever stands in it for up to half a day, also once he has left it', () => {
  const { ask, from, info } = conqueror(1_004_292)
  const income = () => (ask('LAND_WAR_RAWER_INFO') as Reply<'LAND_WAR_RAWER_INFO'>).rewards
  // No time has passed since the season began, so there is nothing to show, and fetching nothing
  // is refused.
  expect([income(), ask('LAND_WAR_DRAW_REWARD')]).toEqual([[], REFUSED])
  const [coins, some] = landWarCity[from]!.rawer1
  pass(25)
  expect(income()).toEqual([coins, some].map((one) => ({ ...one, num: 2 * one!.num })))
  const home = Object.values(landWarCity).find(({ identify, alliance }) => identify && alliance === info().myAlliance)!
  ask('LAND_WAR_STATION', home.id, 0)
  // Leaving doesn't cost him what he has earned: the amount was moved into `kept` when he asked
  // before.
  expect(income()[0]!.num).toBe(2 * coins!.num)
  expect(ask('LAND_WAR_DRAW_REWARD')).toEqual({ rewards: [] })
  expect(income()).toEqual([])
})

test('whoever is away is paid by each city in which he has stood, also by one that has fallen since', () => {
  const { ask, from, info, player } = conqueror(1_004_295)
  const income = () => (ask('LAND_WAR_RAWER_INFO') as Reply<'LAND_WAR_RAWER_INFO'>).rewards
  const [field] = allFields()
  const home = homeOf(info().myAlliance)
  stand(field!, player.id, home)
  expect(income()).toEqual([])
  const { start } = seasonNow()!
  stand(field!, player.id, from, start)
  // Stays can be entered with a second of their own. He stands in the first city from the start
  // for 30 minutes, then at home for the last of the 31 minutes.
  stand(field!, player.id, home, start + 30 * 60)
  pass(31)
  const [coins] = landWarCity[from]!.rawer1
  // Asked twice, because the first answer moves `paid` forward and the second must not pay the
  // same moments again.
  expect([income()[0]!.num, income()[0]!.num]).toEqual(Array(2).fill(3 * coins!.num))
})

test('the peddler deals with the camp that holds his city, for merits, and so often a day', () => {
  const { ask, player, info, give } = conqueror(1_004_293)
  const { mid } = info()
  give([MERIT, 10_000])
  const { goods } = ask('LAND_WAR_SHOP_INFO') as Reply<'LAND_WAR_SHOP_INFO'>
  const { id } = goods.find((one) => !landWarStore[one.id]!.need)!
  const hold = (camp: number) => {
    allFields()[0]!.cities[season.shopCityId]!.camp = camp
  }
  hold(2)
  expect(ask('LAND_WAR_BUY_SHOP', mid, id, 1)).toEqual(REFUSED)
  hold(1)
  const { only, consume } = landWarStore[id]!
  expect(ask('LAND_WAR_BUY_SHOP', mid, id, only)).toEqual({ id, num: only })
  expect(player.values[MERIT]).toBe(10_000 - only * consume[0]!.num)
  // The first is refused because the day's number is used up, the second because `mid - 1` is not
  // the war that runs; that is checked before the number is.
  expect([ask('LAND_WAR_BUY_SHOP', mid, id, 1), ask('LAND_WAR_BUY_SHOP', mid - 1, id, 1)]).toEqual([REFUSED, REFUSED])
  const absent = Object.keys(landWarStore)
    .map(Number)
    .find((one) => !goods.some((good) => good.id === one))!
  expect(ask('LAND_WAR_BUY_SHOP', mid, absent, 1)).toEqual(REFUSED)
})

test('after a season its places bring rewards by mail, once', () => {
  const { ask, strike, player } = conqueror(1_004_294)
  strike(1)
  const { rankData } = ask('LAND_WAR_RANK_INFO', RANKING.attacks) as Reply<'LAND_WAR_RANK_INFO'>
  // `rank` carries the score, here one attack won. The place itself is in `extend2`.
  expect(rankData.find(({ playerId }) => playerId === player.id)).toMatchObject({ rank: 1 })
  const letters = () => (player.own.mail as { list?: unknown[] } | undefined) ?? player.own
  // Asking for the income also starts his record of it, without which `leftOf` finds nothing to
  // pay at the end.
  ask('LAND_WAR_RAWER_INFO')
  pass(601)
  ask('LAND_WAR_TASK_INFO')
  const after = JSON.stringify(letters())
  for (const letter of ['国战阵营奖励', '国战城池收益', '国战任务奖励']) expect(after).toContain(letter)
  pass(1)
  ask('LAND_WAR_TASK_INFO')
  expect(JSON.stringify(letters())).toBe(after)
})
