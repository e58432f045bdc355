/*
 * Leads the player over maps of linked nodes, one node in each layer, up to a gate with a chest. A
 * step is either a fight, through `rivals`, or the request `MYSTERY_TAS_LAYER`; both ask
 * `mayEnter` first and finish with `enter`. They share one record, the run, which holds map,
 * position, wounds, guests and advice and is begun anew with each term. What the player meets
 * changes that record, and the next fight reads it. `told` and `standing` build the parts that
 * several answers have in common.
 */
import { BattleType } from '#battle/battle-type'
import { CELLS, getRelevance, LAST, layerOf } from '#features/pve/mystery-realm/islets'
import { EVENT, FORKS_FROM, isLast, MEDICINE, PASS, prizeAt, SECOND, TAKE, THIRD, ULTIMATE } from '#features/pve/mystery-realm/rules'
import { PC } from '#state/function-ids'
import { AttributeType } from '#state/texts'
import type { Wounds } from '../../fights/fight'
import { holdersOf, ranks, rivals } from '../../fights/rivals'
import { attributesOf, powerOfAttributes, strengthened } from '../../fights/strength'
import { clock } from '../../server/clock'
import { answers, claim, during, INGOT, LEVEL, type Me, opens, own, pairs, pick, refuse } from '../../server/play'
import type { Player } from '../../server/world'
import { monsterNew } from '../../tables/battle/monsterNew'
import { factors, SHOW } from '../../tables/factors'
import { fighter } from '../../tables/fighter'
import { ADVICE, mystery, mysteryLib } from '../../tables/pve/mystery'
import { heroes } from '../heroes/heroes'
import { beside, lent } from '../main/lineups'
import { commands } from '../social/chat'
import { mailUntaken } from '../social/mail'

const KIND = BattleType.MYSTERY
const DAYS = 2
/**
 * Days go in pairs: 100 and 101 both give term 50, 102 gives 51.
 */
const term = () => Math.floor(clock.day() / DAYS)
interface Pair {
  key: number
  value: number
}
/**
 * A hired helper: `employId` is his row in `monsterNew`, `tid` the fighter behind it. Line-ups and
 * wounds know him by minus `tid`, apart from the player's own heroes.
 */
interface Guest {
  employId: number
  tid: number
  level: number
  star: number
}

/** One thing in each layer leads on without a fight, more or less often. */
const CHANCES: Record<number, number> = {
  [EVENT.fight]: 12,
  [EVENT.shop]: 3,
  [EVENT.hire]: 2,
  [EVENT.doll]: 2,
  [EVENT.camp]: 2,
  [EVENT.advice]: 4,
}
/**
 * How many rows there are to choose from; kinds that aren't named here get a single one.
 */
const OFFERS: Record<number, number> = { [EVENT.shop]: 3, [EVENT.hire]: 2 }
/** Some rows of a library, none twice. */
const some = (kind: number, count: number): Pair[] => {
  const ids = Object.keys(mysteryLib[kind]!.subId).map(Number)
  // Strikes out ids at random until `count` are left. A library with fewer rows is given whole.
  while (ids.length > count) ids.splice(Math.floor(Math.random() * ids.length), 1)
  return ids.map((value) => ({ key: kind, value }))
}
/**
 * The gate holds the lord of the map, and the first layer has nothing but fights. Elsewhere the
 * chances add up to 25, so a fight comes in 12 of 25 cases.
 */
const eventAt = (map: number, node: number): Pair[] => {
  if (node === LAST) return [{ key: EVENT.lord, value: map }]
  const kind = layerOf(node) === 1 ? EVENT.fight : Number(pick(Object.keys(CHANCES), (one) => CHANCES[Number(one)]!))
  return some(kind, OFFERS[kind] ?? 1)
}
/**
 * Rolls the whole map at once, so what lies ahead stays the same from one look to the next.
 */
const mapOf = (map: number) => Object.fromEntries(CELLS.flat().map((node) => [node, eventAt(map, node)]))

const begin = () => ({
  map: 1,
  /** Where the player stands; 0: before the first layer. */
  at: 0,
  /** By layer, the node that he came through. */
  passed: {} as Record<number, number>,
  /** What lies on the map, by node. */
  events: mapOf(1),
  boxes: [] as number[],
  advice: [] as Pair[],
  offers: [] as Pair[],
  guests: [] as Guest[],
  wounds: {} as Wounds,
  /** The medicine strengthens for one fight. */
  tonic: false,
})
const run = during(term)('mystery', begin)
// Names what is still owed to a player who reached the gate and left its chest closed. The present
// map is enough to look at, as moving on opens the chest of the one before.
mailUntaken<ReturnType<typeof begin>>('mystery', term, '黄天秘境', ({ at, map, boxes }) =>
  at === LAST && !boxes.includes(map) ? mystery[map]!.box : [],
)
/** How often he has come to the end of one. */
const runs = own('mysteryRuns', () => ({ done: 0 }))

// Offers the guests to the line-ups under the same negative pid by which their wounds are kept.
beside.push(KIND)
lent[KIND] = ({ player }) =>
  Object.fromEntries(run({ player }).guests.map(({ tid, star, level }) => [tid, { tid, star, level, pid: -tid }]))

// ---- Wounds, from 0 to 1

const everybody = (me: Me) => [...heroes(me).map(({ pid }) => pid), ...run(me).guests.map(({ tid }) => -tid)]
/**
 * No entry means whole. Deleting an entry therefore heals completely, and an empty record heals
 * everybody.
 */
const leftOf = (me: Me, pid: number) => run(me).wounds[pid] ?? 1
const heal = (me: Me, share: number) => {
  const { wounds } = run(me)
  // Those at 0 are passed over. With a share of 0.5, 0.4 becomes 0.9 and 0.8 stops at 1.
  for (const pid of everybody(me)) if (leftOf(me, pid) > 0) wounds[pid] = Math.min(1, leftOf(me, pid) + share)
}
/** Somebody who has fallen stands up; without any all feel better. */
const wake = (me: Me) => {
  // `heal` doesn't reach the fallen, so one of them, picked at random, loses his entry instead and
  // is whole again.
  const fallen = everybody(me).filter((pid) => leftOf(me, pid) <= 0)
  if (fallen.length) delete run(me).wounds[pick(fallen)]
  else heal(me, 0.3)
}

// ---- Fights

const averageOf = (values: readonly number[]) => values.reduce((sum, value) => sum + value, 0) / Math.max(1, values.length)
const STRONGEST = 5
/** The realm's people measure themselves by the player's best: the farther, the stronger. */
const revisedAt = (me: { player: Player }, node: number) => {
  const best = heroes(me)
    .toSorted((a, b) => b.fightValue - a.fightValue)
    .slice(0, STRONGEST)
  // On map 1 this grows from 0.47 in layer 1 to 0.74 in layer 10. If the best five have an average
  // level of 60, the foes have level 28 at first and 44 at the gate. Level and star never fall
  // below 1.
  const share = 0.3 + 0.03 * layerOf(node) + 0.14 * run(me).map
  return {
    reviseLevel: Math.max(1, Math.round(share * averageOf(best.map(({ level }) => level)))),
    reviseStar: Math.max(1, Math.round(share * averageOf(best.map(({ stars }) => stars)))),
  }
}
/**
 * Refuses a node without a battle. The event is spread last, so `key` and `value` of the result
 * name the library and the row in it.
 */
const fightAt = (me: Me, node: number) => {
  const [event] = run(me).events[node] ?? refuse('unknown')
  const row = mysteryLib[event!.key]!.subId[event!.value]!
  return row.battleId ? { ...row, ...event! } : refuse('unknown')
}
/** The player sees two layers ahead. */
const SIGHT = 2
/** What lies on a node, and how strong those are who hold it. */
const nodeAt = (me: Me, node: number) => {
  const { at, events } = run(me)
  const [first, ...more] = events[node]!
  const layerId = layerOf(node)
  // From layer 3 the strength of foes in layers 4 and 5 is shown. What lies behind, beside or
  // farther on comes without it.
  const ahead = layerId - layerOf(at)
  const { battleId } = mysteryLib[first!.key]!.subId[first!.value]!
  if (!battleId || ahead < 1 || ahead > SIGHT) return { layerId, cellId: node, keyValue: events[node]! }
  const { reviseLevel: level, reviseStar: star } = revisedAt(me, node)
  // Only `tid` is taken from the battle's own people. Level and star come from `revisedAt`, as
  // they do in the fight, so the number shown fits the foe who is met.
  const power = holdersOf(battleId).warriors.reduce((sum, { tid }) => sum + powerOfAttributes(attributesOf({ tid, level, star })), 0)
  return { layerId, cellId: node, keyValue: [{ ...first!, valueStr: String(power) }, ...more] }
}
/** Only from where he stands, and not while good advice waits. */
const mayEnter = (me: Me, node: number) => {
  const { at, offers } = run(me)
  // The refusal tells two cases apart: `taken` for the layer where he stands and those below it,
  // `early` for anything higher.
  if (offers.length || !getRelevance(at).includes(node)) refuse(layerOf(node) <= layerOf(at) ? 'taken' : 'early')
}
const enter = (me: Me, node: number) => {
  const mine = run(me)
  mine.at = node
  mine.passed[layerOf(node)] = node
  // Reaching the gate of a last map counts at once, whether or not the chest is opened.
  // `MYSTERY_CHECK_NEXT_ID` reads this count to open the fork.
  if (node === LAST && isLast(mine.map)) runs(me).done++
}
const { LIFE, ATTACK, DEFENCE } = AttributeType
const TONIC = [LIFE, ATTACK, DEFENCE].map((id) => ({ id, share: 1000 }))
/**
 * Shares for the same attribute add up. Rows of advice count from 1 and the list from 0, hence
 * `value - 1`.
 */
const sharesOf = (me: Me) => {
  const { advice, tonic } = run(me)
  const shares: Record<number, number> = {}
  const all = [...advice.map(({ value }) => ADVICE[value - 1]!), ...(tonic ? TONIC : [])]
  for (const { id, share } of all) shares[id] = (shares[id] ?? 0) + share
  return shares
}
rivals[KIND] = (me, param) => {
  const node = Number(param)
  const { battleId, reward } = fightAt(me, node)
  mayEnter(me, node)
  const [team] = ranks.teamsOf(me, KIND)
  const { warriors } = team ?? refuse('unknown')
  // Worked out before the fight, so the tonic still counts in it although it is used up
  // afterwards.
  const shares = sharesOf(me)
  const { reviseLevel: level, reviseStar: star } = revisedAt(me, node)
  const foes = holdersOf(battleId)
  // The player's side gets the run's own wounds object, so losses are still there at the next
  // node. The foes start with an empty one and are whole at each attempt.
  return {
    battleId,
    mine: [{ ...team!, warriors: warriors.map((one) => strengthened(one, shares)), wounds: run(me).wounds }],
    teams: [{ ...foes, warriors: foes.warriors.map((one) => ({ ...one, level, star })), wounds: {} }],
    after(won) {
      // A lost fight uses up the tonic as well. The player then stays where he stood and may try
      // again.
      run(me).tonic = false
      if (!won) return {}
      enter(me, node)
      return { rewards: reward.map((one) => prizeAt(one, me.player.values[LEVEL] ?? 1)) }
    },
  }
}

// ---- What else happens on the way

const guestFrom = (me: { player: Player }, employId: number): Guest => {
  // Level and stars are each the highest among the heroes, not those of one hero. With one at
  // level 60 and 3 stars and another at level 40 and 9 stars, the guest gets level 60 and 9 stars.
  const all = heroes(me)
  const [level, star] = [Math.max(...all.map((one) => one.level)), Math.max(...all.map(({ stars }) => stars))]
  return { employId, tid: monsterNew[employId]!.npcId, level, star }
}
const powerOf = (guest: Guest) => powerOfAttributes(attributesOf(guest))
/**
 * Shares are rounded up, so somebody barely alive shows 1 and not 0. Heroes without a wound entry
 * are left out, while each guest comes with his `hp`.
 */
const told = (me: Me) => ({
  partneredHpMap: heroes(me)
    .filter(({ pid }) => pid in run(me).wounds)
    .map(({ pid }) => ({ key: pid, value: Math.ceil(100 * leftOf(me, pid)) })),
  hireFighter: run(me).guests.map((guest) => ({
    employId: guest.employId,
    level: guest.level,
    stars: guest.star,
    fightValue: powerOf(guest),
    hp: Math.ceil(100 * leftOf(me, -guest.tid)),
  })),
})
const standing = (me: Me) => {
  const { map: id, at: location, passed } = run(me)
  return { id, location, layerId: layerOf(location), tasLayer: pairs(passed) }
}
/**
 * Does what the chosen row offers. A kind without a branch, such as advice, changes nothing here.
 */
const take = (me: Me, kind: number, chosen: Pair) => {
  const mine = run(me)
  const { price, item, employId } = mysteryLib[chosen.key]!.subId[chosen.value]!
  if (kind === EVENT.shop) {
    // Payment comes first, so a player who can't pay is refused before he gets anything.
    me.take([{ id: INGOT, num: price[0]! }])
    me.give(item, SHOW.window)
  } else if (kind === EVENT.hire) {
    // Who is with the player already comes back fresh: nobody can be declined, so a refusal would bar the way.
    const guest = guestFrom(me, employId)
    mine.guests = [...mine.guests.filter(({ tid }) => tid !== guest.tid), guest]
    delete mine.wounds[-guest.tid]
  } else if (kind === EVENT.doll) wake(me)
  else if (kind === EVENT.camp) heal(me, 0.5)
}

/** Puts one kind of event (`EVENT`) on all that lies before the gate; 0: opens the gate. */
commands.mystery = (me, kind = 0) => {
  const mine = run(me)
  // Goes straight to `enter`, past the check for linked nodes and waiting advice.
  if (!kind) return enter(me, LAST)
  if (!mysteryLib[kind]) refuse('unknown')
  for (const node of CELLS.flat()) if (node !== LAST) mine.events[node] = some(kind, OFFERS[kind] ?? 1)
}

opens(PC.MYSTERY, KIND)
export default answers(PC.MYSTERY, {
  // The next reset is the start of the following term: on day 101, in term 50, that is the start
  // of day 102.
  MYSTERY_INFO(me) {
    const { boxes, advice, events, offers } = run(me)
    return {
      ...told(me),
      ...standing(me),
      boxReward: boxes,
      buff: advice,
      WaitCheckBuff: offers,
      mysteryData: Object.keys(events).map((node) => nodeAt(me, Number(node))),
      nextResetTime: clock.startOf(DAYS * (term() + 1)),
      checkPointNum: runs(me).done,
    }
  },
  // The node is entered last, so a purchase that is refused leaves the player in front of it. With
  // a `libId` of 0 he takes the first thing that lies there.
  MYSTERY_TAS_LAYER(me, node, type, libId, subId) {
    const [first, ...more] = run(me).events[node] ?? refuse('unknown')
    const kind = first!.key
    mayEnter(me, node)
    // Fights have to go through `rivals`, or this request would be a way past them.
    if (kind === EVENT.fight || kind === EVENT.lord) refuse('unknown')
    if (type === TAKE) {
      const chosen = libId ? [first!, ...more].find(({ key, value }) => key === libId && value === subId) : first
      take(me, kind, chosen ?? refuse('unknown'))
    } else if (type !== PASS) refuse('unknown')
    // Taking or passing makes no difference to advice. The offers have to be set after `mayEnter`,
    // which refuses as long as there are some.
    if (kind === EVENT.advice) run(me).offers = some(EVENT.advice, 3)
    enter(me, node)
    return { cell: node, type, ...told(me), ...standing(me) }
  },
  MYSTERY_CHECK_NEXT_ID(me, id) {
    const mine = run(me)
    const forks = runs(me).done >= Number(factors[FORKS_FROM]!.value)
    // The first map leads to the second, and the second to the third. After enough finished runs
    // the ultimate one is open beside the third; from either of them nothing leads on.
    const open = mine.map < SECOND ? [SECOND] : mine.map === SECOND ? (forks ? [THIRD, ULTIMATE] : [THIRD]) : []
    if (mine.at !== LAST || !open.includes(id)) refuse('early')
    // Whoever hurries on doesn't lose the chest.
    if (!mine.boxes.includes(mine.map)) openBox(me)
    // Position and map are new, while wounds, guests, advice and the list of opened chests go
    // along. This has to follow `openBox`, which reads the map that is being left.
    Object.assign(mine, { map: id, at: 0, passed: {}, events: mapOf(id) })
    return { id }
  },
  MYSTERY_CHECK_BUFF(me, key, value) {
    const mine = run(me)
    // Only what is on offer can be chosen. Choosing drops the rest, and that frees the way to the
    // next node.
    if (!mine.offers.some((one) => one.key === key && one.value === value)) refuse('unknown')
    mine.advice.push({ key, value })
    mine.offers = []
    return {}
  },
  // Answers for any node with a battle, without the limit of `SIGHT`.
  MYSTERY_GET_MONSTER_VALUE(me, _layer, node) {
    const { key: libId, value: subId } = fightAt(me, node)
    return { ...revisedAt(me, node), libId, subId }
  },
  // Shows what each guest would be worth if he joined now, by the same rule as hiring. One unknown
  // id refuses the whole request.
  MYSTERY_GET_FIGHT_VALUE: (me, employIds) => ({
    fightValue: employIds.map((key) => ({
      key,
      value: fighter[monsterNew[key]?.npcId ?? 0] ? powerOf(guestFrom(me, key)) : refuse('unknown'),
    })),
  }),
  MYSTERY_ADD_HP(me) {
    // Asked before the bottle is taken, so none is spent when nobody is hurt.
    if (!everybody(me).some((pid) => leftOf(me, pid) < 1)) refuse('full')
    me.take([{ id: MEDICINE, num: 1 }])
    // The empty record makes everybody whole, the fallen and the guests too. The tonic stays until
    // the next fight is over.
    Object.assign(run(me), { wounds: {}, tonic: true })
    return told(me)
  },
  MYSTERY_BOX_REWARD(me) {
    if (run(me).at !== LAST) refuse('early')
    openBox(me)
    return {}
  },
})
/**
 * Serves both the request for the chest and the move to the next map. `claim` comes before the
 * gift and refuses a map already on the list, so a chest pays once in a run.
 */
function openBox(me: Me) {
  const { boxes, map } = run(me)
  claim(boxes, map)
  me.give(mystery[map]!.box, SHOW.window)
}
