import { BattleType } from '#battle/battle-type'
import { DEFEAT, PERSONAL, readAim, STARS, TOGETHER, VICTORY } from '#features/legion/legion-battle/rules'
import { rng } from '../../art/random'
import { strengthOf } from '../../fights/fight'
import { defendersOf, heroesOf, isThere, opponentOf, robotIds } from '../../fights/opponents'
import { isKept, raised, ranks, rivals } from '../../fights/rivals'
import { ringAt } from '../../server/bell'
import { clock } from '../../server/clock'
import { answers, atEndOf, type Me, onChange, opens, ours, own, refuse } from '../../server/play'
import { awaySince, strangerOf } from '../../server/strangers'
import { world } from '../../server/world'
import { SHOW } from '../../tables/factors'
import * as tables from '../../tables/legion/legionWar'
import { post } from '../social/mail'
import { chestsOf, drawChest, type Opened, openChest, shareChests } from './chests'
import { type Legion, legions, ofLegion, placeOf, present, ranked, serve } from './legions'

const FUNC = 1010

const { LEGION_BATTLE_ACK: ATTACK, LEGION_BATTLE_DEF: DEFENCE } = BattleType
const { legionHegemony, legionHegemonyBase, legionHegemonyBuff, legionHegemonyRank, legionHegemonyTask, legionHegemonyBox } = tables
/** Keeps of a legion. Robots hold those for which it has nobody. */
const MOST_KEEPS = 10
const LEAST_KEEPS = 6
const LOGS = 200
const PLACES = Object.values(legionHegemonyRank).at(-1)!.rankingRange[1]
const HOUR = 3600
/** How often a stranger attacks in a war, and when: a part of it. */
const RAIDS = [0.1, 0.45] as const
const MORE = [45, 46]

interface Assault {
  pkId: number
  playerId: number
  fightTime: number
  isWin: number
  /** Who came with him that day, and how strong they were. */
  fightPartnerInf: { key: number; value: number; valueStr: string }[]
  fightValue: number
}
interface Keep {
  id: number
  playerId: number
  /** How many of its stars the enemy has taken, and how often it has held. */
  taken: number
  held: number
  record: Assault[]
}
interface Side {
  legion: number
  enemy: number
  name: string
  keeps: Keep[]
  sweeps: number
  /** The second since which it is in the war. */
  since: number
  chests: Opened[]
  /** How often each stranger has attacked. */
  raids: Record<number, number>
}
interface Log {
  groupId: number
  playerId: number
  /** Whose keep it was, and what he was called then. */
  defender?: number
  defPlayerName: string
  isWin: number
  addStar: number
  allStar: number
  fightTime: number
  merit: number
}
interface War {
  /** The second at which it began; 0: there was none yet. */
  start: number
  isOver: boolean
  pairs: [number, number][]
  /** Of legions that somebody plays in, and of their enemies. */
  sides: Record<number, Side>
  merits: Record<number, number>
  logs: Log[]
}
const state = ours('legionWar', (): War => ({ start: 0, isOver: true, pairs: [], sides: {}, merits: {}, logs: [] }))

/** When the last war began and ends or has ended, and how often each member may attack in it. */
const lastWar = () => {
  const starts = [clock.week() - 1, clock.week()].flatMap((week) =>
    Object.values(legionHegemony).map(({ startTime: [first], fights }) => {
      const { weel, num } = first!
      return { fights, start: clock.startOf(clock.monday(week) + weel - 1) + Math.floor(num / 100) * HOUR + (num % 100) * 60 }
    }),
  )
  const last = starts.filter(({ start }) => start <= clock.second()).at(-1)!
  return { ...last, end: last.start + tables.HOURS * HOUR }
}
const isRunning = () => clock.second() < lastWar().end
/** Each legion meets one of its strength. */
const warNow = () => {
  const war = state()
  const { start } = lastWar()
  if (war.start === start || !isRunning()) return war
  const order = ranked().map(({ legion }) => legion.id)
  const pairs = order.flatMap((id, i): [number, number][] => (i % 2 && order[i - 1] ? [[order[i - 1]!, id]] : []))
  return Object.assign(war, { start, isOver: false, pairs, sides: {}, merits: {}, logs: [] })
}
const byId = (id: number) => legions().find((one) => one.id === id)
const isPlayed = (id: number) => !!byId(id)?.members.some((one) => world.players[one.id])
/** Whoever was founded since, or has lost his enemy, takes the place of a legion that nobody plays in. */
const enemyOf = ({ id }: Legion, { pairs }: War) => {
  const known = pairs.find((pair) => pair.includes(id) && pair.every(byId))
  if (known) return known.find((one) => one !== id)!
  const order = ranked().map(({ legion }) => legion.id)
  const far = (one: number) => Math.abs(order.indexOf(one) - order.indexOf(id))
  const free = order.filter((one) => one !== id && !isPlayed(one) && !pairs.some((pair) => pair.includes(one) && pair.some(isPlayed)))
  const [enemy] = free.sort((a, b) => far(a) - far(b))
  if (!enemy) return 0
  const left = pairs.filter((pair) => !pair.includes(enemy) && !pair.includes(id))
  pairs.splice(0, pairs.length, ...left, [id, enemy])
  return enemy
}
/** None holds two keeps of a war. */
const robotsLike = (power: number, keeps: Keep[]) => {
  const far = (id: number) => Math.abs(opponentOf(id).fightValue - power)
  return robotIds.filter((id) => !keeps.some(({ playerId }) => playerId === id)).sort((a, b) => far(a) - far(b))
}
/** Players hold the first keeps, then the strongest of the others. */
const garrison = ({ members }: Legion, foes: Keep[] = []): Keep[] => {
  const powers = members.map(({ id }) => ({ id, power: opponentOf(id).fightValue, isPlayer: !!world.players[id] }))
  const best = powers.sort((a, b) => Number(b.isPlayer) - Number(a.isPlayer) || b.power - a.power).slice(0, MOST_KEEPS)
  const usual = best.reduce((sum, { power }) => sum + power, 0) / best.length
  const ids = [...best.map(({ id }) => id), ...robotsLike(usual, foes).slice(0, Math.max(0, LEAST_KEEPS - best.length))]
  return ids.map((playerId, id) => ({ id, playerId, taken: 0, held: 0, record: [] }))
}
const sideOf = (legion: Legion, war = warNow()): Side | undefined => {
  if (war.sides[legion.id] || !isRunning()) return war.sides[legion.id]
  const since = war.pairs.some((pair) => pair.includes(legion.id)) ? war.start : clock.second()
  const enemy = enemyOf(legion, war)
  if (!enemy) return
  for (const [one, other] of [
    [legion, enemy],
    [byId(enemy)!, legion.id],
  ] as const) {
    const keeps = garrison(one, war.sides[other]?.keeps)
    war.sides[one.id] = { legion: one.id, enemy: other, name: one.name, keeps, sweeps: 0, since, chests: [], raids: {} }
  }
  return war.sides[legion.id]
}
/** Roles end: a robot takes over. */
const keeperOf = (keep: Keep) => {
  if (!isThere(keep.playerId)) keep.playerId = robotIds[0]!
  return keep.playerId
}
const starsOf = (war: War, { enemy }: Side) => (war.sides[enemy]?.keeps ?? []).reduce((sum, { taken }) => sum + taken, 0)

const headsOf = (id: number, kind: number) =>
  heroesOf(id, kind).map(({ tid, stars, level }) => ({ key: tid, value: level, valueStr: String(stars) }))

/** What an attack has changed: `level` is its difficulty. Returns the merit. */
const note = (war: War, side: Side, keep: Keep, by: number, level: number, won: boolean, pkId: number, time: number) => {
  const isWin = Number(won)
  const addStar = won ? level - keep.taken : 0
  const fightValue = strengthOf(defendersOf(by, ATTACK))
  keep.record.unshift({ pkId, playerId: by, fightTime: time, isWin, fightPartnerInf: headsOf(by, ATTACK), fightValue })
  if (won) keep.taken = level
  else keep.held++
  const merit = won ? legionHegemonyBase[level]!.score : 0
  if (merit) war.merits[by] = (war.merits[by] ?? 0) + merit
  const defender = keeperOf(keep)
  war.logs.push({
    groupId: side.legion,
    playerId: by,
    defender,
    defPlayerName: opponentOf(defender).playerName,
    isWin: 1 - isWin,
    addStar,
    allStar: starsOf(war, side),
    fightTime: time,
    merit,
  })
  war.logs.splice(0, war.logs.length - LOGS)
  return merit
}
/** How much stronger he must be for each difficulty. */
const ODDS = [0.9, 1.3, 1.8]
/** The second of the next attack by a stranger, or 0. It lies apart from the war: every request looks at it. */
const raid = ours('legionRaid', () => ({ at: 0 }))
/** Strangers attack in the course of a war, until that second. Returns the sides that it concerns. */
const advance = (war: War, until: number) => {
  const length = tables.HOURS * HOUR
  const raids = Object.values(war.sides).flatMap((side) =>
    (byId(side.legion)?.members ?? [])
      .filter(({ id }) => strangerOf(id) && !awaySince(id))
      .flatMap(({ id }) => {
        const time = (n: number) => Math.round(war.start + length * (RAIDS[n]! + 0.3 * rng(`raid ${war.start} ${id} ${n}`)()))
        return RAIDS.map((_, n) => ({ side, id, n, time: time(n) }))
      })
      .filter(({ id, n, time }) => time > side.since && n >= (side.raids[id] ?? 0)),
  )
  raids.sort((a, b) => a.time - b.time)
  const due = raids.filter(({ time }) => time <= until)
  raid().at = raids[due.length]?.time ?? 0
  for (const { side, id, n, time } of due) {
    side.raids[id] = n + 1
    const chance = rng(`raid ${time} ${id}`)
    const standing = war.sides[side.enemy]!.keeps.filter(({ taken }) => taken < STARS)
    if (!standing.length) continue
    const keep = chance.pick(standing)
    const edge = ((0.6 + 0.6 * chance()) * opponentOf(id).fightValue) / Math.max(1, opponentOf(keeperOf(keep)).fightValue)
    const level = ODDS.filter((odds) => edge >= odds).length
    const won = level > keep.taken
    note(war, side, keep, id, won ? level : keep.taken + 1, won, 0, time)
  }
  return [...new Set(due.flatMap(({ side }) => [side, war.sides[side.enemy]!]))]
}
/** Those of both legions who are here. */
const onlookers = (me: Me, sides: Side[]) =>
  sides.flatMap(({ legion }) => {
    const found = byId(legion)
    return found ? present(me, found) : []
  })
/** What strangers have done since somebody last looked, all see at once. */
const follow = (me: Me) => {
  const war = state()
  for (const one of onlookers(me, advance(war, clock.second()))) one.push('GROUP_HEGEMONY_INFO', infoOf(one))
}
const isRaided = () => {
  const { at } = raid()
  return at > 0 && at <= clock.second()
}
onChange.push((me) => {
  if (isRaided()) follow(me)
})
ringAt(isRaided)

/** The war as it stands now, seen by a member; no side: his legion isn't in it. */
const seenBy = (me: Me) => {
  const { legion } = placeOf(me)
  const war = warNow()
  const side = sideOf(legion, war)
  if (side && isRunning()) follow(me)
  const enemy = side && war.sides[side.enemy]
  const former = enemy?.keeps.find(({ playerId }) => playerId === me.player.id)
  if (side && enemy && former) {
    // he has come over from the enemy, and would fight himself
    former.playerId = robotsLike(opponentOf(me.player.id).fightValue, [...side.keeps, ...enemy.keeps])[0]!
    tellAll(me, side, enemy)
  }
  return { legion, war, side, enemy }
}

/** What a player has done in the present war, and ever. */
const mine = own('legionWar', () => ({ war: 0, fights: 0, isOpened: false, wins: 0, rewards: [] as { key: number; value: number }[] }))
const deedsOf = (me: Me) => {
  const { start } = state()
  if (mine(me).war !== start) Object.assign(mine(me), { war: start, fights: 0, isOpened: false })
  return mine(me)
}
const attack = (me: Me) => {
  if (deedsOf(me).fights >= lastWar().fights) refuse('spent')
  deedsOf(me).fights++
}
const winsOf = ofLegion('warWins', () => ({ wins: 0 }))

const toldKeep = (keep: Keep) => {
  const playerId = keeperOf(keep)
  const { playerName } = opponentOf(playerId)
  return {
    id: keep.id,
    playerId,
    robot: Number(robotIds.includes(playerId)),
    playerName,
    fightValue: strengthOf(defendersOf(playerId, DEFENCE)),
    lineup: headsOf(playerId, DEFENCE),
    skins: heroesOf(playerId, DEFENCE).map(({ tid: key, wearSkin: value }) => ({ key, value, valueStr: '' })),
    defensiveNum: keep.held,
    challenge: keep.taken,
    record: keep.record
      .filter((one) => isThere(one.playerId))
      .map(({ pkId, playerId: by, ...assault }) => ({
        ...assault,
        pkId: pkId && isKept(pkId) ? pkId : 0,
        playerName: opponentOf(by).playerName,
      })),
  }
}
/** By which it is called now, or was when it was dissolved. */
const nameOf = ({ legion, name }: Side) => byId(legion)?.name ?? name
/** Of a legion that may have been dissolved since the war began. */
const serverName = (legion?: Legion) => (legion?.members[0] ? opponentOf(legion.members[0].id).serverName : '')
const infoOf = (me: Me) => {
  const { legion, war, side, enemy } = seenBy(me)
  const { start, end } = lastWar()
  const status = Number(!!side && isRunning())
  return {
    openTime: start,
    endTime: end,
    status,
    fightNum: deedsOf(me).fights,
    groupName: legion.name,
    serverName: serverName(legion),
    legionHegemonyStar: side ? starsOf(war, side) : 0,
    enemyGroupName: enemy ? nameOf(enemy) : '',
    enemyServerName: enemy ? serverName(byId(enemy.legion)) : '',
    enemyLegionHegemonyStar: enemy ? starsOf(war, enemy) : 0,
    hegemonySweep: side?.sweeps ?? 0,
    enemyData: status ? enemy!.keeps.map(toldKeep) : [],
  }
}
/** Everybody else in both legions sees it at once. */
const tellAll = (me: Me, ...sides: Side[]) => {
  for (const one of onlookers(me, sides)) if (one !== me) one.push('GROUP_HEGEMONY_INFO', infoOf(one))
}
/** The war, while it runs, and the keep at which somebody aims. */
const aimed = (me: Me, id: number) => {
  const { war, side, enemy } = seenBy(me)
  if (!side || !enemy || !isRunning()) return refuse('over')
  return { war, side, enemy, keep: enemy.keeps.find((one) => one.id === id) ?? refuse('unknown') }
}

rivals[ATTACK] = (me, param) => {
  const { keep: id, difficulty } = readAim(param)
  const { war, side, enemy, keep } = aimed(me, id)
  if (!legionHegemonyBase[difficulty]) refuse('unknown')
  if (keep.taken >= difficulty) refuse('beaten')
  attack(me)
  const keeper = keeperOf(keep)
  const harder = MORE.map((attribute) => ({ id: attribute, num: tables.HARDER[difficulty]! }))
  const [team] = defendersOf(keeper, DEFENCE)
  const buff =
    Object.values(legionHegemonyBuff)
      .filter(({ need }) => need <= side.sweeps)
      .at(-1)?.add ?? []
  return {
    teams: [{ ...team!, warriors: team!.warriors.map((one) => raised(one, harder)) }],
    mine: ranks.teamsOf(me, ATTACK).map((one) => ({ ...one, warriors: one.warriors.map((hero) => raised(hero, buff)) })),
    defender: world.players[keeper] && keeper,
    after(won, _, pkId) {
      const merit = note(war, side, keep, me.player.id, difficulty, won, pkId, clock.second())
      if (won) deedsOf(me).wins++
      serve(me, merit)
      tellAll(me, side, enemy)
      const { playerName: targetName, head: targetHead } = opponentOf(keeper)
      return {
        rewards: won ? legionHegemonyBase[difficulty]!.rawer : [],
        extraInfo: { challengerChangeScore: merit, targetName, targetHead },
      }
    },
  }
}

const ranking = ({ merits }: War) =>
  Object.entries(merits)
    .filter(([id]) => isThere(Number(id)))
    .sort(([, a], [, b]) => b - a)
    .map(([id, merit], i) => ({ ...opponentOf(Number(id)), merit, place: i + 1 }))
/** Nobody has, if both have taken as many stars. */
const hasWon = (war: War, side: Side) => starsOf(war, side) > starsOf(war, war.sides[side.enemy]!)
const chestOf = (war: War, side: Side, id: number) => legionHegemonyBox[hasWon(war, side) ? VICTORY : DEFEAT]!.id[id]!.reward
/** The next war takes the chests away. Whoever has fought for one and left it closed gets it by mail. */
const sendChests = (me: Me, war: War) => {
  for (const side of Object.values(war.sides))
    for (const { id } of byId(side.legion)?.members ?? []) {
      const deeds = world.players[id] && mine(me.to(id))
      if (deeds?.war !== war.start || !deeds.fights || deeds.isOpened) continue
      deeds.isOpened = true
      post(me.to(id), '战果宝箱;军团争霸', '主公上次争霸尚未开启的战果宝箱随信奉上。', ...chestOf(war, side, drawChest(tables.CHANCES)))
    }
}
/** Counts up with each war that begins or ends. */
const phase = () => (isRunning() ? lastWar().start - 1 : lastWar().start)
atEndOf('legionWar', phase, (me) => {
  const war = state()
  settle(me, war)
  if (war.isOver && isRunning()) sendChests(me, war)
})
const settle = (me: Me, war: War) => {
  if (war.isOver || clock.second() < war.start + tables.HOURS * HOUR) return
  advance(war, war.start + tables.HOURS * HOUR)
  war.isOver = true
  for (const side of Object.values(war.sides)) {
    const legion = byId(side.legion)
    if (legion && hasWon(war, side)) winsOf(legion).wins++
  }
  for (const { playerId, place } of ranking(war)) {
    const row = Object.values(legionHegemonyRank).find(({ rankingRange: [first, last] }) => first <= place && place <= last)
    if (world.players[playerId] && row)
      post(me.to(playerId), '军团争霸战绩奖励;军团争霸', `本次争霸，主公战绩位列第${place}名，特奉上奖励。`, ...row.reward)
  }
}

opens(FUNC, ATTACK)
export default answers(FUNC, {
  GROUP_HEGEMONY_INFO: infoOf,
  GROUP_HEGEMONY_ENEMY_DATA(me) {
    const { side } = seenBy(me)
    return { enemyData: side && isRunning() ? side.keeps.map(toldKeep) : [] }
  },
  GROUP_HEGEMONY_SWEEP(me, id) {
    const { side, enemy, keep } = aimed(me, id)
    if (keep.taken < STARS) refuse('early')
    attack(me)
    side.sweeps++
    tellAll(me, side, enemy)
    return {}
  },
  GROUP_HEGEMONY_TASK_INFO(me) {
    const { wins: winNum, rewards } = mine(me)
    return { winNum, groupWinNum: winsOf(placeOf(me).legion).wins, receivedRewardId: rewards.map((one) => ({ ...one, valueStr: '' })) }
  },
  GROUP_HEGEMONY_RECEIVED_TASK(me, type, sub) {
    const { need, award } = legionHegemonyTask[type]?.id[sub] ?? refuse('unknown')
    const counts: Record<number, number> = { [PERSONAL]: mine(me).wins, [TOGETHER]: winsOf(placeOf(me).legion).wins }
    if (counts[type]! < need[0]!.num) refuse('early')
    const { rewards } = mine(me)
    if (rewards.some(({ key, value }) => key === type && value === sub)) refuse('taken')
    rewards.push({ key: type, value: sub })
    me.give(award, SHOW.window)
    return { keyValue: { key: type, value: sub, valueStr: '' } }
  },
  GROUP_HEGEMONY_BOX_INFO(me) {
    const { legion, war, side } = seenBy(me)
    const isServed = deedsOf(me).isOpened && !side?.chests.some(({ playerId }) => playerId === me.player.id) // in the legion that he has left
    if (!side || !war.isOver || isServed) return { boxInfo: [], boxStatus: 0 }
    shareChests(legion, side.chests, tables.CHANCES)
    const boxInfo = Array.from({ length: chestsOf(legion, side.chests) }, (_, i) => {
      const { subId: value = 0, playerId = 0, playerName = '' } = side.chests.find(({ seqId }) => seqId === i + 1) ?? {}
      return { key: i + 1, value, valueStr: isThere(playerId) ? opponentOf(playerId).playerName : playerName } // he may have a new name
    })
    return { boxInfo, boxStatus: Number(hasWon(war, side)) }
  },
  GROUP_HEGEMONY_RECEIVED_BOX(me, key) {
    const { legion, war, side } = seenBy(me)
    if (!side || !war.isOver) return refuse('early')
    if (deedsOf(me).isOpened) refuse('taken')
    deedsOf(me).isOpened = true
    const { subId: value, playerName: valueStr } = openChest(legion, side.chests, key, me.player.id, tables.CHANCES)
    me.give(chestOf(war, side, value), SHOW.float)
    tellAll(me, side)
    return { boxInfo: { key, value, valueStr } }
  },
  GROUP_HEGEMONY_FIGHT_LOGS(me) {
    const { war, side } = seenBy(me)
    const data = war.logs
      .filter((log) => side && [side.legion, side.enemy].includes(log.groupId) && isThere(log.playerId))
      .map(({ defender = 0, defPlayerName: before, ...log }) => ({
        ...log,
        playerName: opponentOf(log.playerId).playerName,
        defPlayerName: isThere(defender) ? opponentOf(defender).playerName : before,
        groupName: nameOf(war.sides[log.groupId]!),
      }))
    return { data, myData: data.filter(({ playerId }) => playerId === me.player.id) }
  },
  GROUP_HEGEMONY_RANK_INFO(me) {
    const { war } = seenBy(me)
    return {
      ranks: ranking(war)
        .slice(0, PLACES)
        .map(({ merit: rank, place: extend2, serverName: extend1, blocName: extend, ...one }) => ({
          playerId: one.playerId,
          playerName: one.playerName,
          head: one.head,
          level: one.level,
          vip: one.vip,
          sex: one.sex,
          titleWear: one.titleWear,
          wearHeadFrame: one.wearHeadFrame,
          loadStage: one.loadStage,
          fashionId: one.fashionId,
          rank,
          extend,
          extend1,
          extend2,
        })),
    }
  },
  GROUP_HEGEMONY_PAIRS(me) {
    const { war } = seenBy(me)
    const order = ranked()
    const of = (id: number) => {
      const { legion, rank = 0 } = order.find((one) => one.legion.id === id) ?? {}
      return { id, name: legion?.name ?? war.sides[id]?.name ?? '', server: serverName(legion), rank }
    }
    // the war goes on against a legion that has been dissolved since
    const fought = war.pairs.filter((pair) => pair.some(byId) && pair.every((id) => byId(id) ?? war.sides[id]))
    return { pairs: fought.map(([left, right]) => ({ left: of(left), right: of(right) })) }
  },
})
