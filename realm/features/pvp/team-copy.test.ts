/*
 * Plays the copies that teams of three win together, from filling the room to sharing the rewards.
 * lordWith makes a player with a line that counts as open and wraps his requests; wait moves the
 * clock, on which the arrival of robots and the loss of absent players depend. The tests meet in
 * one shared list of teams, so lines are cleared and the clock is put back after each. Fights are
 * sent as the same text that a client sends, including lineups that must be refused.
 */
import { afterEach, expect, test } from 'vitest'
import { BattleType } from '#battle/battle-type'
import { fightText, isRobot } from '#features/pvp/team-copy/rules'
import { holdersOf } from '../../fights/rivals'
import { clock } from '../../server/clock'
import { lines, type Seat } from '../../server/play'
import { monsterNew } from '../../tables/battle/monsterNew'
import { npcNew } from '../../tables/battle/npcNew'
import { HOME } from '../../tables/main/map'
import { battleOf, JOIN_TIME, multiInsNew, multiRobot } from '../../tables/pvp/teamCopy'
import { fighterWith, REFUSED } from '../pve/trials.fixture'
import players from '../social/player'
import teamCopy from './team-copy'

const KIND = BattleType.NEWTEAM_COPY
/**
 * The shift at loading time, to which the clock returns after each test.
 */
const { shift } = clock
afterEach(() => {
  clock.shift = shift
  lines.clear() // nobody waits for those of the next test
})
interface Info {
  teamId: number
  insId: number
  players: { playerId: number; isAway?: number; partnerList?: { pid: number }[] }[]
  multiInsRewardNum: number
  multiInsFirstPassReward: number[]
}
const lordWith = (id: number, level = 200) => {
  const one = fighterWith(id, level, teamCopy, players)
  // A line whose methods do nothing is enough for him to count as connected. Calling it again is
  // how he comes back.
  const back = () => lines.set(id, { send() {}, drop() {}, kick() {} } as Seat)
  back()
  one.player.created = clock.second()
  const info = () => one.ask('MULTI_INS_INFO') as Info
  const ids = () => info().players.map(({ playerId }) => playerId)
  const create = (insId = 1) => (one.ask('MULTI_INS_CREATE_TEAM', insId) as Info).teamId
  // The last argument is 0, so he is willing to move to another team.
  return { ...one, id, back, info, ids, create, match: () => one.ask('MULTI_INS_MATCH', info().teamId, 1, 0) as Info }
}
const wait = (seconds: number) => {
  clock.shift += 1000 * seconds
}

test('robots fill a lone player’s team, one after the other, and the one who is sent away is not sent again', () => {
  const one = lordWith(1_005_100)
  // He has no team yet, so there is nobody he could send away.
  expect(one.ask('MULTI_INS_KICKED_OUT_TEAM', 1, 10)).toEqual(REFUSED)
  const team = one.create()
  expect(one.ids()).toEqual([one.id])
  wait(JOIN_TIME)
  expect(one.ids().map(isRobot)).toEqual([false, true])
  wait(JOIN_TIME)
  // The second robot comes one JOIN_TIME after the first, not together with it.
  const robots = one.ids().slice(1)
  expect(robots).toHaveLength(2)
  one.ask('MULTI_INS_KICKED_OUT_TEAM', team, robots[0])
  // The other robot had already arrived and stays. The substitute needs its own time to come.
  expect(one.ids()).toEqual([one.id, robots[1]])
  wait(2 * JOIN_TIME)
  expect(one.ids()).toHaveLength(3)
  expect(one.ids()).not.toContain(robots[0])
})

test('two players meet in one room; who leaves, is sent away or loses his line is gone for the other', () => {
  const [one, other] = [lordWith(1_005_110), lordWith(1_005_111)]
  const team = one.create()
  // By now robots sit on both free seats, so the other player can only join if one makes room.
  wait(2 * JOIN_TIME)
  other.create()
  expect(other.match().teamId).toBe(team)
  expect([one.ids().slice(0, 2), other.ids()]).toEqual([[one.id, other.id], one.ids()])
  // He owns five heroes, so he lends them all; six would be the most.
  expect(one.info().players[1]!.partnerList!.length).toBe(5)

  // Only the leader sends others away, and whoever was doesn't come back by chance.
  expect(other.ask('MULTI_INS_KICKED_OUT_TEAM', team, one.id)).toEqual(REFUSED)
  // He is barred from this team now, so his next search finds nothing and he keeps the one he
  // creates.
  one.ask('MULTI_INS_KICKED_OUT_TEAM', team, other.id)
  expect([other.info().teamId, one.ids().includes(other.id)]).toEqual([0, false])
  const second = other.create()
  expect(other.match().teamId).toBe(second)
  // The last argument says that he wants to stay, though the other team has room.
  expect((one.ask('MULTI_INS_MATCH', team, 1, 1) as Info).teamId, 'he keeps his own').toBe(team)

  // A broken line is shown at once. After a while he has left, and the other leads.
  expect(one.match().teamId).toBe(second)
  lines.delete(other.id)
  // How long he has been away is measured from this second, so it is needed besides the missing
  // line.
  other.player.left = clock.second()
  wait(1)
  expect(one.info().players[0]).toMatchObject({ playerId: other.id, isAway: 1 })
  // Together with the second before, he has been away for 61 seconds, more than the 60 he is
  // granted.
  wait(60)
  expect(one.ids()[0]).toBe(one.id)
  other.back()
  expect(other.info().teamId).toBe(0)

  // He was the last player in it, so the team itself is gone, robots and all.
  one.ask('MULTI_INS_BREAK_THE_RANKS', second)
  expect(one.info()).toMatchObject({ teamId: 0, players: [] })
})

test('the leader fields two heroes of each; all who are there win, once for the first time and ten times a day', () => {
  const [one, other] = [lordWith(1_005_120), lordWith(1_005_121)]
  one.create()
  other.create()
  other.match()
  wait(2 * JOIN_TIME)
  // Players are listed before robots, so the third is a robot.
  const robot = one.ids()[2]!
  const [of, ofOther] = [one, other].map(({ player }) => (player.own.heroes as { pid: number }[]).map(({ pid }) => pid)) as [
    number[],
    number[],
  ]
  // Heroes are placed on these cells in the order given, so that apart from the broken rule each
  // text below is well formed.
  const sent = (...all: [owner: number, pid: number][]) =>
    fightText(
      1,
      all.map(([owner, pid], i) => ({ owner, pid, cell: [1, 2, 3, 5, 8, 9][i]! })),
    )
  const own = (i: number): [number, number] => [one.id, of[i]!]
  const lent = (i: number): [number, number] => [other.id, ofOther[i]!]
  // Each of these breaks the rule that its name tells.
  const refused: [string, string][] = [
    ['three of one', sent(own(0), own(1), own(2))],
    ['the same hero of two', sent(own(0), lent(0))],
    ['a stranger’s', sent([1_005_100, 100_510_000])],
    ['nobody’s', sent([other.id, 1])],
    ['a robot without him', sent([robot, 1])],
    ['another copy', sent(own(0)).replace('1|', '2|')],
    ['one place for two', sent(own(0), own(1)).replace('2_', '1_')],
    ['no heroes', '1|'],
  ]
  for (const [what, text] of refused) expect([what, one.fight(KIND, text)]).toEqual([what, REFUSED])
  // A lineup may not hold the same hero twice, so the hired one must be none of these four.
  const isOther = (monster: number) => ![201, 202, 203, 204].includes(Number(npcNew[monsterNew[monster]!.npcId]!.model))
  const hired = multiRobot[robot]!.monster.find(({ monsterID }) => isOther(monsterID))!.monsterID
  // Two of each player and one of the robot make five.
  const lineup = sent(own(0), own(1), lent(2), lent(3), [robot, hired])
  expect(other.fight(KIND, lineup), 'only who leads').toEqual(REFUSED)

  const [jade] = multiInsNew[1]!.reward
  expect(one.fight(KIND, lineup)).toBe(1)
  for (const lord of [one, other]) {
    // The mate who didn't send the fight gets his share and his count as well.
    expect(lord.info()).toMatchObject({ multiInsRewardNum: 1, multiInsFirstPassReward: [1] })
    expect(lord.player.values[jade!.id]).toBe(jade!.num)
  }
  expect(one.ask('MULTI_INS_CLEAR', 2)).toEqual(REFUSED)
  // The one victory so far is filled up to ten at once, and then nothing is left for the second
  // request.
  expect([one.ask('MULTI_INS_CLEAR', 1), one.ask('MULTI_INS_CLEAR', 1)]).toEqual([{ multiInsRewardNum: 10 }, REFUSED])
  // With the day's ten spent and the first reward taken, another victory counts but brings
  // nothing. The other has won only twice by then.
  const coins = one.player.values[1]
  expect([one.fight(KIND, lineup), one.player.values[1]]).toEqual([1, coins])
  expect(other.info().multiInsRewardNum).toBe(2)
})

test('whose line is broken while his team wins finds his share in a mail, and isn’t left behind in its room', () => {
  const [one, other] = [lordWith(1_005_125), lordWith(1_005_126)]
  one.create()
  other.create()
  other.match()
  lines.delete(other.id)
  // He has only just left, so he still belongs to the team when it wins.
  other.player.left = clock.second()
  const own = (one.player.own.heroes as { pid: number }[]).slice(0, 2)
  const lineup = own.map(({ pid }, i) => ({ owner: one.id, pid, cell: i + 1 }))
  const [jade] = multiInsNew[1]!.reward
  // Nothing reaches his values directly; the reward waits in the letter.
  expect([one.fight(KIND, fightText(1, lineup)), other.player.values[jade!.id]]).toEqual([1, undefined])
  const [letter] = other.player.own.mails as { rewards: object[] }[]
  expect(letter!.rewards).toContainEqual(expect.objectContaining(jade))
  other.back()
  expect(other.info().teamId).toBe(0)
})

test('whose line breaks on the way to his fight comes back to no team, else to his own', () => {
  const one = lordWith(1_005_127)
  const comeBack = () => {
    // Entering the game and then the home scene is what a client does after a broken line.
    one.ask('ENTER_GAME')
    one.ask('ENTER_SCENE', 1, HOME)
    return one.info().teamId
  }
  const team = one.create()
  expect(comeBack()).toBe(team)
  const [{ pid }] = one.player.own.heroes as [{ pid: number }]
  one.fight(KIND, fightText(1, [{ owner: one.id, pid, cell: 1 }]))
  // The team is still there right after the fight, and is left only on arriving home.
  expect([one.info().teamId, comeBack()]).toEqual([team, 0])
})

test('whoever has come as far as a copy’s guard can win it with robots', () => {
  // The model is a text in the table and has to become a number to be compared with the tid of a
  // hero.
  const tidOf = (monster: number) => Number(npcNew[monsterNew[monster]!.npcId]!.model)
  /** The two best of each, no name twice, as the game proposes them. */
  const fightOf = (one: ReturnType<typeof lordWith>, insId: number) => {
    one.create(insId)
    wait(2 * JOIN_TIME)
    const own = (one.player.own.heroes as { pid: number; tid: number }[]).slice(0, 2)
    const tids = new Set(own.map(({ tid }) => tid))
    const lent = one.ids().flatMap((owner) => {
      // The player himself has no row among the robots, so he adds nothing here.
      const free = (multiRobot[owner]?.monster ?? []).filter(({ monsterID }) => !tids.has(tidOf(monsterID))).slice(0, 2)
      // Remembered at once, so that the next robot doesn't bring the same hero.
      for (const { monsterID } of free) tids.add(tidOf(monsterID))
      return free.map(({ monsterID }) => ({ owner, pid: monsterID }))
    })
    const team = [...own.map(({ pid }) => ({ owner: one.id, pid })), ...lent].slice(0, 5)
    const sent = team.map((hero, i) => ({ ...hero, cell: [1, 2, 3, 5, 8][i]! }))
    return one.fight(KIND, fightText(insId, sent))
  }
  for (const { insId, name } of Object.values(multiInsNew)) {
    // His level is that of the first warrior who holds the copy.
    const one = lordWith(1_005_130 + insId, holdersOf(battleOf(insId)).warriors[0]!.level)
    expect(
      Array.from({ length: 20 }, () => fightOf(one, insId)),
      name,
    ).toContain(1)
  }
})
