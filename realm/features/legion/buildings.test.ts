/*
 * Plays the legion's buildings (donations, technologies, bandits, wishes, activity, red packets)
 * through the requests a client sends, and checks replies, balances, letters and pushed news.
 * legionWith gives each test a leader, a member and an outsider, and ask sends a request in the
 * name of one of them. A refusal comes back as a number and a success as an object, so both can
 * stand in one expected list. Days pass by moving clock.shift, after which the next request sees
 * the new day.
 */
import { afterEach, expect, test } from 'vitest'
import { BattleType, ENEMY } from '#battle/battle-type'
import { MANAGE } from '#features/legion/membership/settings'
import { THANKS } from '#features/legion/pavilion/rules'
import { nameOf, type Reply } from '#net/messages'
import { REPLY } from '#net/socket'
import { R } from '#net/wire'
import { clock } from '../../server/clock'
import { INGOT, lines, turn } from '../../server/play'
import { switches } from '../../server/switches'
import { world } from '../../server/world'
import { blocLevel, DRAWING, LAMP, SERVICE } from '../../tables/legion/legion'
import { bianconeriactive, bianconeritask } from '../../tables/legion/legionActivity'
import { gifts, legionConsecrate } from '../../tables/legion/legionDonation'
import { FULL, juxianPavilion } from '../../tables/legion/legionPavilion'
import { legionRedPacket } from '../../tables/legion/legionRedPackets'
import { legionTec } from '../../tables/legion/legionTechnology'
import { everOwned, heroes, raise } from '../heroes/heroes'
import battle from '../main/battle'
import mail from '../social/mail'
import activity from './activity'
import bandits from './bandits'
import donation from './donation'
import { legionWith } from './legions.fixture'
import pavilion from './pavilion'
import packets from './red-packets'
import technology from './technology'

/**
 * A refused request answers with one of these numbers instead of a reply object.
 */
const OUTSIDER = 10_068
const TAKEN = 10_056
const EARLY = 10_057
const SHORT = 10_053
const SOLD_OUT = 10_058
const UNKNOWN = 10_055
const BLESSED = 10_146
const HERO = 10_065
const DAY = 86_400_000
// Work put off until later is dropped here, so no stranger acts in the middle of a test and the
// sums below stay exact.
switches.after = () => {}
afterEach(() => {
  // The shift is shared by the tests; left standing, it would start the next one on a later day.
  clock.shift = 0
})

test('what members donate opens chests for all of them, once a day; those left closed come by mail', () => {
  const { leader, member, outsider, legion } = legionWith(donation, mail)
  const funds = legion().funds
  const info = (one = member) => one.ask('GROUP_GET_DONATION_INFO') as Reply<'GROUP_GET_DONATION_INFO'>
  // Nothing has been donated yet, so no bit of position is set and the first chest is still out of
  // reach.
  expect([outsider.ask('GROUP_DONATE', 2), info().position, member.ask('GROUP_GET_DONATION_DAILY_REWARD', 1)]).toEqual([OUTSIDER, 0, EARLY])
  leader.ask('GROUP_DONATE', 3)
  // position holds one bit for each kind of gift, so the third kind gives 2 ** 2 = 4. It belongs
  // to the donor, hence 0 for the member, while the points checked next are common to both.
  expect([leader.ask('GROUP_DONATE', 3), info(leader).position, info().position]).toEqual([TAKEN, 4, 0])
  expect([info().donationPoint, legion().funds - funds, leader.player.values[SERVICE]]).toEqual([
    gifts[3].activity,
    gifts[3].funds,
    gifts[3].service,
  ])
  member.ask('GROUP_GET_DONATION_DAILY_REWARD', 1)
  expect([member.ask('GROUP_GET_DONATION_DAILY_REWARD', 1), member.player.bag[DRAWING], info().receivedrewards]).toEqual([
    TAKEN,
    legionConsecrate[1]!.award[0]!.num,
    [1],
  ])
  // The leader reached the first chest but left it closed, so its whole award is posted to him.
  // The member has opened his and the outsider has no legion, so neither gets a letter.
  clock.shift = DAY
  expect(info(leader)).toMatchObject({ position: 0, donationPoint: 0, receivedrewards: [] })
  // Gives the number of rewards in each chest letter; letters with other titles are passed over.
  const chests = ({ ask }: typeof leader) =>
    (ask('MAIL_LIST') as Reply<'MAIL_LIST'>).mails.flatMap(({ title, rewards }) => (title.startsWith('军资宝箱') ? [rewards.length] : []))
  expect([leader, member, outsider].map(chests)).toEqual([[legionConsecrate[1]!.award.length], [], []])
})

test('technologies are lit in their order as far as the legion allows, help heroes of their kind, and can be undone', () => {
  const { leader, legion } = legionWith(technology)
  const [hero] = heroes(leader)
  const [GUARD, before] = [2, hero!.fightValue]
  const light = () => leader.ask('GROUP_LIGHT_TECHNOLOGY', GUARD)
  expect(light()).toBe(EARLY)
  // The legion's level follows from its funds. With those of level 2 the technology is open, and
  // the refusal changes from too early to too poor.
  legion().funds = blocLevel[2]!.funds
  expect(light()).toBe(SHORT)
  leader.give([SERVICE, 10_000], [DRAWING, 1000])
  const fields = legionTec[GUARD]!.subId[1]!.attr.length
  // Each lighting raises one attribute by one. After this loop all of them stand at 1, and the
  // lighting that follows begins the second round with the first attribute: with three attributes
  // the result is 2, 1, 1.
  for (let i = 0; i < fields; i++) light()
  const times = (reply: unknown) => (reply as Reply<'GROUP_LIGHT_TECHNOLOGY'>).tab.attrList.map(({ value }) => value)
  expect(times(light())).toEqual([2, ...Array(fields - 1).fill(1)])
  expect(heroes(leader)[0]!.fightValue).toBeGreaterThan(before)
  expect(times(leader.ask('GROUP_RESET_TECHNOLOGY', GUARD))).toEqual(Array(fields).fill(0))
  // The loop paid the price of the first round once for each attribute, and the extra lighting
  // paid that of the second round once.
  const [first, second] = [1, 2].map((round) => legionTec[GUARD]!.subId[round]!.consume[1]!.num)
  // Undoing leaves SERVICE at its full 10,000 but gives back half of the drawings, rounded down.
  // Had 55 been spent, 27 would return and 28 be lost, leaving 972.
  expect([leader.player.values[SERVICE], leader.player.bag[DRAWING], heroes(leader)[0]!.fightValue]).toEqual([
    10_000,
    1000 - Math.ceil((fields * first! + second!) / 2),
    before,
  ])
  expect(leader.ask('GROUP_RESET_TECHNOLOGY', GUARD)).toBe(EARLY)
})

test('the whole legion wears down one boss; challenges are counted, swept and bought up to the limit of the day', () => {
  const { leader, member, outsider } = legionWith(bandits, battle)
  const info = (one = leader) => one.ask('GROUP_BANDIT_INFO') as Reply<'GROUP_BANDIT_INFO'>
  // The layer is asked for anew before each fight, so the request names the boss who stands at
  // that moment.
  const fight = (one = leader) =>
    one.ask('NEW_FIGHT_RECORD', BattleType.LEGION_JIAOFEI, String(info(one).layer)) as Reply<'NEW_FIGHT_RECORD'>
  expect([outsider.ask('GROUP_BANDIT_INFO'), leader.ask('GROUP_SWEEP_BANDIT')]).toEqual([OUTSIDER, EARLY])
  const damage = fight().extraInfo!.damage!
  // Read by the member although the leader fought: the boss's health is one value for the whole
  // legion.
  const { health } = info(member)
  expect([damage > 0, health < 10_000, info()]).toEqual([
    true,
    true,
    expect.objectContaining({ layer: 1, health, bossDamage: damage, haveChallengeTimes: 1 }),
  ])
  // The sweep uses up the second challenge of the day, so a further fight and a further sweep are
  // both refused.
  leader.ask('GROUP_SWEEP_BANDIT')
  expect([info(member).health < health, fight(), leader.ask('GROUP_SWEEP_BANDIT')]).toEqual([true, SOLD_OUT, SOLD_OUT])
  const jade = leader.player.values[INGOT]!
  // The price climbs with each purchase, 20 and then 40. The third one is refused and costs
  // nothing, so 60 are gone in all.
  for (let i = 0; i < 2; i++) leader.ask('GROUP_BANDIT_BUY')
  expect([leader.ask('GROUP_BANDIT_BUY'), jade - leader.player.values[INGOT]!]).toEqual([SOLD_OUT, 20 + 40])

  // Makes the member's first hero strong enough to finish the boss in a single fight.
  turn(member.player, (me) => void raise(me, heroes(me)[0]!.pid, { level: 900, stars: 9 }))
  const { reports, extraInfo } = fight(member)
  const boss = reports[0]!.fighters.find(({ battleCamp }) => battleCamp === ENEMY)!
  // The leader's fight and his sweep each took off the same damage, so the member is credited with
  // the rest of the boss's health. The precision of -1 accepts a difference below 5.
  expect(extraInfo!.damage, 'not what others have struck off him').toBeCloseTo(boss.maxHp - 2 * damage, -1)
  expect(info().layer, 'he has brought the first one down').toBe(2)
  const { list, mine } = leader.ask('GROUP_BANDIT_RANK') as Reply<'GROUP_BANDIT_RANK'>
  // The list is ordered by damage, which puts the member first. The leader's sweep counts like a
  // fight, hence twice his damage.
  expect([list.map(({ playerId }) => playerId), mine]).toEqual([
    [member, leader].map(({ player }) => player.id),
    expect.objectContaining({ rank: 2, damage: 2 * damage }),
  ])
  // The leader does the honouring: himself he cannot honour, the member three times, and the
  // fourth attempt is refused.
  const honour = (one = member) => leader.ask('GROUP_BANDIT_WORSHIP', one.player.id)
  expect([honour(leader), honour(), honour(), honour(), honour()]).toEqual([UNKNOWN, {}, {}, {}, SOLD_OUT])
})

test('a wish comes true with the help of others, once a day; what is left of it comes by mail', () => {
  const { leader, member, outsider, legion } = legionWith(pavilion, mail)
  const [hero] = everOwned(member)
  // A wish may name a hero whom the member has owned at some time; the other row is there to be
  // refused.
  const row = Object.values(juxianPavilion).find(({ generals }) => generals === hero)!
  const unknown = Object.values(juxianPavilion).find(({ generals }) => generals !== hero)!
  const own = () => (member.ask('GROUP_JU_XIAN_PAVILION_INFO') as Reply<'GROUP_JU_XIAN_PAVILION_INFO'>).mydata
  const pray = (id = row.id) => member.ask('GROUP_JU_XIAN_PAVILION_CHECK', id)
  const help = (one = leader) => one.ask('GROUP_JU_XIAN_PAVILION_ASSIST', member.player.id)
  const take = () => member.ask('GROUP_JU_XIAN_PAVILION_REWARD')
  expect([help(), pray(unknown.id), take()]).toEqual([UNKNOWN, HERO, EARLY])
  pray()
  // The leader is refused for want of lamps, not for want of a wish: help comes to nothing, and
  // schedule stays at 0.
  expect([pray(), help(), help(outsider), own().schedule]).toEqual([TAKEN, SHORT, OUTSIDER, 0])
  leader.give([LAMP, 20])
  // Ten helps fill the wish, at one lamp and 10 THANKS each. The eleventh is refused without
  // taking a lamp, so 10 of the 20 remain.
  for (let i = 0; i < 10; i++) help()
  expect([help(), own(), leader.player.bag[LAMP], leader.player.values[THANKS]]).toEqual([
    BLESSED,
    expect.objectContaining({ id: row.id, schedule: FULL }),
    10,
    100,
  ])
  // Taking the reward clears the wish, yet the day's wish counts as used, so he cannot make
  // another until tomorrow.
  take()
  expect([member.player.bag[row.item], take(), pray(), own().id]).toEqual([row.pieces, EARLY, TAKEN, 0])

  clock.shift = DAY
  pray()
  help()
  clock.shift = 2 * DAY
  expect(own()).toMatchObject({ id: 0, schedule: 0 })
  const letters = () => {
    const { mails } = member.ask('MAIL_LIST') as Reply<'MAIL_LIST'>
    return mails.filter(({ title }) => title.startsWith('聚贤阁')).map(({ rewards }) => rewards)
  }
  // One help is a tenth of a full wish, so a tenth of the pieces comes by mail.
  const pieces = [expect.objectContaining({ id: row.item, num: row.pieces / 10 })]
  expect([letters(), legion().members.length]).toEqual([[pieces], 2])
  pray()
  help()
  // He leaves with a wish one tenth fulfilled; its pieces must still reach him when the day is
  // over.
  member.ask('GROUP_MANAGE', MANAGE.leave, 0, 0)
  clock.shift = 3 * DAY
  member.ask('MAIL_LIST')
  expect(letters(), 'also for whoever has left').toEqual([pieces, pieces])
})

test('what a member does for his legion makes him livelier, once a day for each task; levels bring gifts in their order', () => {
  const { leader, outsider } = legionWith(activity, donation)
  const info = () => leader.ask('GROUP_ACTIVE_INFO') as Reply<'GROUP_ACTIVE_INFO'>
  const take = () => leader.ask('GROUP_ACTIVE_REWARD')
  const before = heroes(leader)[0]!.fightValue
  expect([outsider.ask('GROUP_ACTIVE_INFO'), info()]).toEqual([
    OUTSIDER,
    expect.objectContaining({ level: 1, dailyExp: 0, nextRewardLevel: 1 }),
  ])
  leader.ask('GROUP_DONATE', 1)
  leader.ask('GROUP_DONATE', 2)
  const { activeValue } = bianconeritask[1]!
  // Two gifts were made, but the task for donations pays its activeValue once a day.
  expect(info()).toMatchObject({
    level: 1,
    currentExp: activeValue,
    dailyExp: activeValue,
    weeklyExp: activeValue,
    questList: expect.arrayContaining([{ key: 1, value: 1 }]),
  })
  turn(leader.player, (me) => {
    // Brings each task to its upper limit. Donations go beyond theirs, which must not add anything
    // to the sum below.
    for (const { count, upperLimit } of Object.values(bianconeritask)) me.did(count, upperLimit)
    return undefined
  })
  const all = Object.values(bianconeritask).reduce((sum, one) => sum + one.activeValue, 0)
  // Rising to level 2 takes its price out of currentExp, while dailyExp keeps the whole sum of the
  // day.
  expect(info()).toMatchObject({ level: 2, currentExp: all - bianconeriactive[2]!.consume, dailyExp: all })
  // Gifts are taken in the order of the levels: those of 1 and 2 are due, the third call finds
  // level 3 not yet reached.
  expect([take(), take(), take(), heroes(leader)[0]!.fightValue > before]).toEqual([{}, {}, EARLY, true])
  clock.shift = DAY
  expect(info()).toMatchObject({ level: 2, dailyExp: 0, nextRewardLevel: 3 })
})

test('a red packet holds what its sender has put in, for everybody one share', () => {
  const { leader, member, outsider } = legionWith(packets)
  const jade = (one = leader) => one.player.values[INGOT]!
  const list = (one = member) => (one.ask('GROUP_GET_RED_PACKET_LIST') as Reply<'GROUP_GET_RED_PACKET_LIST'>).redPackets
  const { price, value, shares, limit } = legionRedPacket[2]!
  const before = jade()
  expect([outsider.ask('GROUP_SEND_RED_PACKET', 2), leader.ask('GROUP_SEND_RED_PACKET', 1), list()]).toEqual([OUTSIDER, SHORT, []])
  leader.ask('GROUP_SEND_RED_PACKET', 2)
  expect([before - jade(), list()]).toEqual([price[0]!.num, [expect.objectContaining({ drawState: 0, drawCount: 0, totalCount: shares })]])
  // The id is looked up through the member's list, so the outsider names a real packet and is
  // refused for who he is.
  const draw = (one = member) => one.ask('GROUP_DRAW_RED_PACKET', list()[0]!.id)
  const [had] = [jade(member)]
  expect([draw(), draw(), draw(outsider)]).toEqual([
    { redPacket: expect.objectContaining({ drawState: 1, drawCount: 1 }) },
    TAKEN,
    OUTSIDER,
  ])
  // One share is more than nothing and less than the whole packet.
  expect([jade(member) > had, jade(member) - had < value[0]!.num]).toEqual([true, true])
  // Starts at 1 because one packet has been sent already; the loop brings the day's number up to
  // limit.
  for (let i = 1; i < limit; i++) leader.ask('GROUP_SEND_RED_PACKET', 2)
  const { rankList } = member.ask('GROUP_GET_RED_PACKET_RANK_LIST') as Reply<'GROUP_GET_RED_PACKET_RANK_LIST'>
  // The ranking adds up what the packets hold, not what the sender paid for them.
  expect([leader.ask('GROUP_SEND_RED_PACKET', 2), rankList]).toEqual([
    SOLD_OUT,
    [expect.objectContaining({ rank: 1, totalPrice: limit * value[0]!.num, totalCount: limit })],
  ])
  clock.shift = DAY
  expect(list()).toEqual([])
  leader.ask('GROUP_SEND_RED_PACKET', 2)
  // With the sender gone from the world, even a packet sent today leaves the list.
  delete world.players[leader.player.id]
  expect(list(), 'he has ended his role').toEqual([])
})

test('what one does in a building the others see at once, but nobody outside', () => {
  const { leader, member, outsider } = legionWith(donation, packets, pavilion, bandits)
  const heard: string[] = []
  const all = [leader, member, outsider]
  for (const [i, { player }] of all.entries())
    lines.set(player.id, { send: (frame) => void heard.push(`${i} ${nameOf(new R(frame).num() - REPLY)}`), drop() {}, kick() {} })
  for (const { ask } of [leader, member])
    for (const name of ['GROUP_GET_DONATION_INFO', 'GROUP_GET_RED_PACKET_LIST', 'GROUP_BANDIT_INFO'] as const) ask(name)
  const news = (run: () => unknown) => {
    heard.length = 0
    run()
    // Keeps what the member (1) and the outsider (2) heard. The leader's own messages are dropped,
    // and anything sent to the outsider would make the comparison fail.
    return heard.filter((line) => /^[12] GROUP/.test(line))
  }
  // A gift changes the legion's funds as well as its points, so two views are sent.
  expect(news(() => leader.ask('GROUP_DONATE', 2))).toEqual(['1 GROUP_INFO', '1 GROUP_GET_DONATION_INFO'])
  expect(news(() => leader.ask('GROUP_SEND_RED_PACKET', 2))).toEqual(['1 GROUP_GET_RED_PACKET_LIST'])
  expect(news(() => leader.ask('GROUP_BANDIT_BUFF'))).toEqual(['1 GROUP_BANDIT_INFO'])
  for (const { player } of all) lines.delete(player.id)
})
