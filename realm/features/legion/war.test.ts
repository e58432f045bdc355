/*
 * Plays legion wars through the requests that a client sends, from the first attack to the mail
 * after the next war has begun. Time passes by moving `clock.shift`, and `world.ours.legionWar` is
 * touched directly where a test needs a state that requests don't readily give. Each test starts
 * with `toWar`, and the clean-up after it takes back both the time and the war.
 */
import { afterEach, expect, test } from 'vitest'
import { BattleType } from '#battle/battle-type'
import { aimText, PERSONAL, TOGETHER } from '#features/legion/legion-battle/rules'
import { MANAGE } from '#features/legion/membership/settings'
import type { Reply } from '#net/messages'
import { clock } from '../../server/clock'
import { turn } from '../../server/play'
import { switches } from '../../server/switches'
import { heardBy } from '../../server/test-player'
import { world } from '../../server/world'
import { HOURS, legionHegemony, legionHegemonyBase } from '../../tables/legion/legionWar'
import { heroes } from '../heroes/heroes'
import battle from '../main/battle'
import mail from '../social/mail'
import { legions, newMember } from './legions'
import { legionWith } from './legions.fixture'
import war from './war'

/**
 * A refused request returns a bare number instead of a reply; these are the ones expected below.
 */
const TAKEN = 10_056
const OPENED = 10_144
const EARLY = 10_057
const SPENT = 10_091
const OUTSIDER = 10_068
const OVER = 10_059
const BEATEN = 10_090
/**
 * In milliseconds, as `clock.shift` is, while `clock.second()` and `clock.weekEnd()` count
 * seconds.
 */
const HOUR = 3_600_000
const DAY = 86_400_000
switches.after = () => {}
afterEach(() => {
  clock.shift = 0
  // Without this the next test would find the sides, stars and logs of the last one.
  delete world.ours.legionWar
})
/** To the first hour of next week's first war. */
const toWar = () => {
  const monday = clock.weekEnd()
  clock.shift += 1000 * (monday - clock.second()) + 12.5 * HOUR
}
const arrive = () => {
  const all = legionWith(war, battle, mail)
  for (const one of [all.leader, all.member]) one.give([103, 1, 13], [201, 1, 13], [303, 1, 13], [401, 1, 13], [402, 1, 13])
  const info = (one = all.leader) => one.ask('GROUP_HEGEMONY_INFO') as Reply<'GROUP_HEGEMONY_INFO'>
  const fight = (keep: number, difficulty: number, one = all.leader) =>
    one.ask('NEW_FIGHT_RECORD', BattleType.LEGION_BATTLE_ACK, aimText(keep, difficulty)) as { result: number } | number
  return { ...all, info, fight }
}

test('a war: keeps lose their stars, ruins strengthen, the winners open a chest each', () => {
  toWar()
  const { leader, member, outsider, info, fight } = arrive()
  const boxes = (one = leader) => one.ask('GROUP_HEGEMONY_BOX_INFO') as Reply<'GROUP_HEGEMONY_BOX_INFO'>
  expect([info(outsider), info().status, info().enemyData.length > 5, boxes().boxInfo]).toEqual([OUTSIDER, 1, true, []])
  expect(leader.ask('GROUP_HEGEMONY_SWEEP', 0)).toBe(EARLY)
  // Makes the victory certain. `fill` leaves out its end, so it sets the indices 31 to 34.
  for (const { attributes } of heroes(leader)) attributes!.fill(1e6, 31, 35) // life, speed, attack, defence
  // The id serves as an index into `enemyData` below, since keeps are numbered from 0 in their
  // order.
  const weakest = [...info().enemyData].sort((a, b) => a.fightValue - b.fightValue)[0]!.id
  const before = info().fightNum
  const { result } = fight(weakest, 3) as { result: number }
  // The second attack is refused before it is counted, so the number of fights goes up by one and
  // not by two.
  expect([result, fight(weakest, 3), info().fightNum - before]).toEqual([1, BEATEN, 1])
  expect([info().legionHegemonyStar, info().enemyData[weakest]!.challenge]).toEqual([3, 3])
  const { logs } = world.ours.legionWar as { logs: { defender?: number; defPlayerName: string }[] }
  delete logs[0]!.defender // realms that were kept don't know his number
  expect(leader.ask('GROUP_HEGEMONY_FIGHT_LOGS')).toMatchObject({ myData: [{ defPlayerName: logs[0]!.defPlayerName }] })
  const levels = () => info().enemyData[weakest]!.record[0]!.fightPartnerInf.map(({ value }) => value)
  const known = levels()
  // The record of an assault holds the levels of that moment, so raising the heroes afterwards
  // mustn't change it.
  for (const hero of heroes(leader)) hero.level += 50
  expect([known.length > 0, levels()]).toEqual([true, known]) // those who came that day
  const { ranks } = leader.ask('GROUP_HEGEMONY_RANK_INFO') as Reply<'GROUP_HEGEMONY_RANK_INFO'>
  // In this reply `rank` carries the merit, hence the comparison with a score.
  expect(ranks.find(({ playerId }) => playerId === leader.player.id)?.rank).toBe(legionHegemonyBase[3]!.score)
  // Starts at 1 because the victory has used up one attack; sweeps draw on the same number.
  for (let i = 1; i < legionHegemony[1]!.fights; i++) leader.ask('GROUP_HEGEMONY_SWEEP', weakest)
  expect([leader.ask('GROUP_HEGEMONY_SWEEP', weakest), info(member).hegemonySweep]).toEqual([SPENT, legionHegemony[1]!.fights - 1])
  expect(member.ask('GROUP_HEGEMONY_RECEIVED_BOX', 1)).toBe(EARLY)
  // Moves on by the full length of a war, so this one is over but the next hasn't begun.
  clock.shift += HOURS * HOUR
  const take = (type: number) => leader.ask('GROUP_HEGEMONY_RECEIVED_TASK', type, 1)
  expect([fight(0, 1), info().status, boxes().boxInfo.length > 0]).toEqual([OVER, 0, true])
  // Whether the legion has won depends on what strangers did, so the expectation for the shared
  // task follows `boxStatus`.
  expect([take(PERSONAL), take(PERSONAL), take(TOGETHER)]).toMatchObject([{}, TAKEN, boxes().boxStatus ? {} : EARLY])
  const open = (key: number, one = member) => one.ask('GROUP_HEGEMONY_RECEIVED_BOX', key)
  // The member's second try fails because he has had his chest, the leader's because somebody else
  // has opened this one.
  expect([open(3), open(4), open(3, leader)]).toMatchObject([{ boxInfo: { key: 3, valueStr: member.player.name } }, TAKEN, OPENED])
  member.player.name = '新名' // by which his client finds his chest
  expect(boxes(member).boxInfo[2]?.valueStr).toBe('新名')
  const letters = (title: string, { ask } = leader) =>
    (ask('MAIL_LIST') as Reply<'MAIL_LIST'>).mails.filter((one) => one.title.startsWith(title)).length
  // Places are paid when the war ends, but closed chests are sent once the next one begins, so
  // that letter isn't there yet.
  expect([letters('军团争霸'), letters('战果宝箱')]).toEqual([1, 0])
  clock.shift += DAY
  // Strangers may already have taken stars in the new war, so any number will do, while the
  // leader's own fights start from 0.
  expect([info().status, info().legionHegemonyStar, info().fightNum, boxes().boxInfo]).toEqual([1, expect.any(Number), 0, []])
  expect([letters('战果宝箱'), letters('战果宝箱', member)], 'who fought has left his closed').toEqual([1, 0])
})

/** Two legions with players that fight against each other. */
const enemies = () => {
  const own = arrive()
  const other = arrive()
  // Has to come before the change below: it starts the war and sets its `start`, so later requests
  // keep the pairs put in here instead of drawing new ones.
  own.info() // the war has begun
  Object.assign(world.ours.legionWar as object, { sides: {}, pairs: [[own.legion().id, other.legion().id]] })
  return [own, other] as const
}

test('whoever goes over to the enemy doesn’t meet himself there; the last one to leave doesn’t end the war', () => {
  toWar()
  const [{ leader, member, info }, enemy] = enemies()
  const keepers = () => info(enemy.member).enemyData.map(({ playerId }) => playerId)
  expect(keepers()).toContain(member.player.id)
  member.ask('GROUP_MANAGE', MANAGE.leave, 0, member.player.id)
  member.ask('GROUP_APPLY', enemy.legion().id)
  enemy.leader.ask('GROUP_APPLY_ANSWER', 1, member.player.id, 1)
  // The first look after his change of sides finds him among the enemy's keepers, puts a robot
  // there and tells the others.
  const isTold = heardBy(leader.player.id, () => info(member)).includes('GROUP_HEGEMONY_INFO')
  const met = info(member).enemyData.map(({ playerId }) => playerId)
  expect([isTold, met.includes(member.player.id), new Set(met).size], 'each has one keep').toEqual([true, false, met.length])
  expect(keepers()).toContain(leader.player.id)
  leader.ask('GROUP_MANAGE', MANAGE.leaderLeaves, 0, leader.player.id)
  expect(keepers(), 'the war goes on against the keeps of a legion that has been dissolved').toContain(leader.player.id)
})

test('nobody wins a war in which both have taken as many stars', () => {
  toWar()
  const sides = enemies()
  // Sides are set up while the war runs; once it is over, a legion without one would have nothing
  // to compare.
  for (const { info } of sides) info()
  clock.shift += HOURS * HOUR
  for (const { leader } of sides) {
    expect(leader.ask('GROUP_HEGEMONY_BOX_INFO')).toMatchObject({ boxStatus: 0 })
    expect(leader.ask('GROUP_HEGEMONY_TASK_INFO')).toMatchObject({ groupWinNum: 0 })
  }
})

test('what strangers do in a war its members see at once', () => {
  toWar()
  const { outsider: late, info } = arrive()
  // Put straight into the first legion, which has strangers, without applying for it.
  legions()[0]!.members.push(newMember(late.player.id))
  // The turn itself does nothing, so whatever he hears comes from raids that have fallen due.
  const news = () => heardBy(late.player.id, () => turn(late.player, () => undefined)).includes('GROUP_HEGEMONY_INFO')
  expect([info(late).status, news()]).toEqual([1, false])
  clock.shift += 20 * HOUR
  // The first turn carries out the raids that are due and reports them; the second finds no more.
  expect([news(), news()]).toEqual([true, false])
})
