/*
 * Leads a party through layers of foes, part after part. Progress and the current foe's wounds are
 * kept for good in `way`, the party with its wounds, drugs and finds lasts a week in `party`, and
 * the end trader's sales live in `trader`. A foe falls to a fight or to crossbow shots, and both
 * end in `fell`, which draws a find and steps on one layer. On the last layer the dead foe
 * remains, and that state opens the trader and allows the next part.
 */
import { BattleType } from '#battle/battle-type'
import { AWARD, EVENT, findsIn, LAYERS, RISES, SECRET, SHOT } from '#features/pve/forest/rules'
import { PC } from '#state/function-ids'
import type { Wounds } from '../../fights/fight'
import { holdersOf, rivals } from '../../fights/rivals'
import { strengthened } from '../../fights/strength'
import { board } from '../../server/boards'
import { clock } from '../../server/clock'
import { answers, claim, INGOT, type Me, opens, own, pairs, pick, refuse, thisWeek } from '../../server/play'
import { type Player, world } from '../../server/world'
import { SHOW } from '../../tables/factors'
import { functionOpen } from '../../tables/functionOpen'
import {
  ancientForest,
  ancientForestEvent,
  ancientForestWares,
  battleOf,
  findAt,
  foeAt,
  forestTarget,
  HEALS,
  PRICES,
  RAISED,
  RISE,
} from '../../tables/pve/ancientForest'
import { COIN } from '../../tables/things'
import { heroes, heroOf } from '../heroes/heroes'
import { leadOnce } from '../main/guides'
import { vipRight } from '../main/idle'
import { warriorOf } from '../main/lineups'
import { commands } from '../social/chat'

const KIND = BattleType.FOREST
const MOST = 5
const MIDDLE = 5
/** How far the player has come, for good; `foe`: what is left of whoever bars the way, by place. */
const way = own('forestWay', () => ({ part: 1, layer: 1, foe: {} as Wounds, goals: [] as number[], always: [] as number[] }))
/** The trader at the end of a part waits until the player goes on, over weeks if need be; what he has sold. */
const trader = own('forestTrader', () => ({ sold: [] as number[] }))
const party = thisWeek('forestParty', () => ({
  pids: [] as number[],
  wounds: {} as Wounds,
  /** By number: drugs found, and what the party's attributes were raised by. */
  drugs: {} as Record<number, number>,
  raised: {} as Record<number, number>,
  shots: 0,
  risen: 0,
  /** Found for the secret shop; 1: sold. */
  goods: {} as Record<number, number>,
  last: { type: 0, id: 0, subId: 0 },
}))

/** Whoever bars the way, and what is left of him. */
const foeOf = (me: Me) => {
  // What is left is a share from 0 to 1, and a foe without an entry is unhurt. Only the first
  // warrior of the team is looked at.
  const { part, layer, foe } = way(me)
  const team = holdersOf(battleOf(part, layer))
  return { team, tid: foeAt(part, layer), position: team.warriors[0]!.position, left: foe[team.warriors[0]!.position] ?? 1 }
}
const isOver = (me: Me) => foeOf(me).left <= 0
const cleared = ({ player }: { player: Player }) => {
  // With 20 layers a part, part 2, layer 3 counts 20 + 3 - 1 = 22 while its foe stands. The last
  // foe of a part, once dead, takes nothing off.
  const { part, layer } = way({ player })
  return LAYERS * (part - 1) + layer - (isOver({ player } as Me) ? 0 : 1)
}
/**
 * Wounds of the party are keyed by pid, and no entry means full health.
 */
const leftOf = (me: Me, pid: number) => party(me).wounds[pid] ?? 1
/**
 * Fighters the player no longer has drop out. Health is rounded up, so a share of 0.001 still
 * shows as 1 and 0 means fallen.
 */
const partyOf = (me: Me) =>
  party(me)
    .pids.flatMap((pid) => heroes(me).find((hero) => hero.pid === pid) ?? [])
    .map(({ pid, tid, level, stars, wearSkin: skin, fightValue }) => ({
      pid,
      tid,
      level,
      stars,
      skin,
      fightValue,
      partnerHpInfo: { key: pid, value: Math.ceil(100 * leftOf(me, pid)) },
    }))
const sentOf = (me: Me, pid: number) => (party(me).pids.includes(pid) ? heroOf(me, pid) : refuse('unknown'))

/** What a kill brings, the rare things seldom. */
const FINDS = { [EVENT.grown]: 30, [EVENT.fixed]: 25, [EVENT.drug]: 20, [EVENT.goods]: 15, [EVENT.attribute]: 10 }
const MORE = 3
/** Each kill brings some coins, and besides them its find. */
const COINS = 2000
/**
 * Settles a kill, whether by fight or by shot, but only returns the coins: the caller has to pay
 * them out.
 */
const fell = (me: Me) => {
  const mine = way(me)
  const found = party(me)
  const type = Number(pick(Object.keys(FINDS), (kind) => FINDS[Number(kind)]!))
  const id = findAt(mine.part, type)
  const things = ancientForestEvent[id]?.subId
  // The weights are 9, 6 and 3 of 18, so the first comes up half the time.
  const subId = things ? Number(pick(Object.keys(things))) : type === EVENT.goods ? 1 : pick([1, 2, 3], (one) => MORE * 4 - MORE * one)
  if (type === EVENT.drug) found.drugs[subId] = (found.drugs[subId] ?? 0) + 1
  if (type === EVENT.attribute) found.raised[RAISED[subId - 1]!] = (found.raised[RAISED[subId - 1]!] ?? 0) + RISE
  // The draws may repeat a ware, and one already sold goes on sale again.
  if (type === EVENT.goods) for (let i = 0; i < MORE; i++) found.goods[pick(Object.keys(ancientForestWares[SECRET]!.subId)) as never] = 0
  found.last = { type, id, subId }
  // At the last layer `foe` is left as it is, since its 0 is what `isOver` and the trader go by
  // until the player moves on.
  if (mine.layer < LAYERS) Object.assign(mine, { layer: mine.layer + 1, foe: {} })
  if (things) me.give(findsIn(things[subId]!.effect, mine.layer))
  me.push('ANCIENT_FIGHT_REWARD', { difficulty: mine.part, layerId: mine.layer, ...found.last, partnerInfo: partyOf(me) })
  return [{ id: COIN, num: COINS * mine.part }]
}

rivals[KIND] = (me, param) => {
  const hero = sentOf(me, Number(param))
  const { team } = foeOf(me)
  const { part, layer, foe } = way(me)
  if (isOver(me) || !leftOf(me, hero.pid)) refuse('taken')
  // Both `wounds` are the stored records, and `after` writes no damage back, so what a fight does
  // to either side has to land in them directly.
  return {
    battleId: battleOf(part, layer),
    mine: [{ warriors: [strengthened(warriorOf(me, hero, MIDDLE), party(me).raised)], wounds: party(me).wounds }],
    teams: [{ ...team, wounds: foe }],
    after: (won) => (won ? { rewards: fell(me) } : {}),
  }
}

/** Strangers make their way, too: the best by so many layers a day. */
const PACE = 4
const dayOfWood = () => clock.day() - clock.day(world.opened) + 1
const ranking = () => board(cleared, Math.min(LAYERS * Object.keys(ancientForest).length, PACE * dayOfWood()))
const reached = (layers: number) => ranking().filter(({ score }) => score >= layers).length
const isOpen = (part: number) => {
  // Either way in is enough. By time, `limit1` 7 with `times` 1 opens on day 8. By numbers,
  // `limit2` [1, 20, 50] wants more than 50 players, strangers included, who have cleared 20
  // layers. A part past the last is refused.
  const { limit1, limit2 } = ancientForest[part] ?? refuse('full')
  const [before = 0, layer = 0, need = 0] = limit2
  return !limit1 || dayOfWood() >= (functionOpen[PC.FOREST]!.times ?? 1) + limit1 || reached(LAYERS * (before - 1) + layer) > need
}
const goodsIn = (me: Me, shop: number): Record<number, number> => {
  if (shop === SECRET) return party(me).goods
  if (shop !== AWARD) refuse('unknown')
  // Unlike the secret goods, which are the stored record itself, this list is built anew for each
  // call, so sales have to be noted in `trader`.
  const all = isOver(me) ? Object.keys(ancientForestWares[AWARD]!.subId) : []
  return Object.fromEntries(all.map((id) => [id, trader(me).sold.includes(Number(id)) ? 1 : 0]))
}
const goodsOf = (me: Me, shop: number) =>
  Object.entries(goodsIn(me, shop)).map(([id, status]) => ({
    uid: Number(id),
    kid: shop,
    subId: Number(id),
    status,
  }))

/** Brings the player to a layer, with some of all that can be found. */
commands.forest = (me, part = 1, layer = LAYERS) => {
  if (!ancientForest[part]?.layerId[layer]) refuse('unknown')
  Object.assign(way(me), { part, layer, foe: {} })
  Object.assign(party(me), { drugs: { 1: 3, 2: 3, 3: 3 }, goods: Object.fromEntries([1, 2, 3, 4, 5].map((id) => [id, 0])) })
}

opens(PC.FOREST, KIND)
leadOnce(PC.FOREST, (me) => way(me).layer === 1 && way(me).part === 1 && !party(me).pids.length)
export default answers(PC.FOREST, {
  ANCIENT_INFO(me) {
    const { part, layer } = way(me)
    const { drugs, raised, shots, risen, last } = party(me)
    const { tid, left } = foeOf(me)
    return {
      partnerInfo: partyOf(me),
      buff: pairs(raised),
      difficulty: part,
      layerId: layer,
      sceneStage: pairs(drugs),
      kill: shots,
      monsterInfo: { key: tid, value: Math.ceil(100 * left) },
      resetTime: clock.weekEnd(),
      resurgenceNum: risen,
      lastType: last.type,
      lastId: last.id,
      lastSubId: last.subId,
    }
  },
  ANCIENT_UP_PARTNER(me, pids) {
    if (party(me).pids.length) refuse('taken')
    const tids = pids.map((pid) => heroOf(me, pid).tid)
    // Compares tids, so two fighters of the same tid may not go together even under different
    // pids.
    if (!pids.length || pids.length > MOST || new Set(tids).size < tids.length) refuse('unknown')
    party(me).pids = [...pids]
    return { partnerInfo: partyOf(me) }
  },
  ANCIENT_INC_PARTNER_HP(me, pid, drug) {
    const { wounds, drugs } = party(me)
    const left = leftOf(me, sentOf(me, pid).pid)
    if (!drugs[drug]) refuse('items')
    // The fallen have 0 left and must rise first; drugs work only on wounds.
    if (!left || left >= 1) refuse('full')
    drugs[drug]!--
    // A heal of 3000 adds 0.3, and 0.85 stops at 1.
    wounds[pid] = Math.min(1, left + HEALS[drug - 1]! / 10_000)
    return { partnerInfo: partyOf(me), hpid: drug }
  },
  ANCIENT_KILL_MONSTER(me) {
    const mine = way(me)
    const run = party(me)
    if (isOver(me)) refuse('taken')
    // The price depends on the shots of this week, and when the list is used up no more can be
    // bought.
    me.take([{ id: INGOT, num: PRICES[run.shots] ?? refuse('full') }])
    run.shots++
    run.last = { type: 0, id: 0, subId: 0 }
    const { position, left } = foeOf(me)
    const value = SHOT[ancientForest[mine.part]!.layerId[mine.layer]!.sign - 1]!
    mine.foe[position] = Math.max(0, left - value / 100)
    // Repeated subtraction of fractions may leave a tiny rest, which counts as dead. The 0 must be
    // written before `fell`, which may put the next foe in place.
    if (mine.foe[position]! < 0.005) {
      mine.foe[position] = 0
      me.give(fell(me), SHOW.float)
    }
    return { value }
  },
  ANCIENT_RESURGENCE(me, pid) {
    const found = party(me)
    if (leftOf(me, sentOf(me, pid).pid)) refuse('full')
    if (found.risen >= vipRight(me, RISES)) refuse('full')
    found.risen++
    // Removing the wound restores full health, as `leftOf` falls back to 1.
    delete found.wounds[pid]
    return { partnerInfo: partyOf(me), resurgenceNum: found.risen, pid }
  },
  ANCIENT_NEXT_LAYER(me) {
    const mine = way(me)
    if (!isOver(me)) refuse('early')
    if (!isOpen(mine.part + 1)) refuse('early')
    Object.assign(mine, { part: mine.part + 1, layer: 1, foe: {} })
    trader(me).sold = []
    return {}
  },
  ANCIENT_GET_CUSTOM: (_, part, layer) => ({ customsNumber: reached(LAYERS * (part - 1) + layer) }),
  ANCIENT_SHOP_INFP: (me, type) => ({ type, shops: goodsOf(me, type), checkedUids: way(me).always }),
  ANCIENT_SHOP_BUY(me, type, uids) {
    const goods = goodsIn(me, type)
    // The checks cover the whole order before payment, so it is bought complete or not at all.
    if (!uids.length || new Set(uids).size < uids.length || uids.some((uid) => !(uid in goods))) refuse('unknown')
    if (uids.some((uid) => goods[uid])) refuse('taken')
    const rows = uids.map((uid) => ancientForestWares[type]!.subId[uid]!)
    me.take(rows.flatMap(({ price }) => price))
    if (type === AWARD) trader(me).sold.push(...uids)
    else for (const uid of uids) goods[uid] = 1
    return { type, ids: [...uids], rewards: me.give(rows.flatMap(({ item }) => item)), shops: goodsOf(me, type) }
  },
  ANCIENT_SHOP_CHECKED(me, uids) {
    // Kept in `way`, so the choice outlasts the weekly goods; uids unknown to the secret shop are
    // dropped.
    way(me).always = uids.filter((uid) => ancientForestWares[SECRET]!.subId[uid])
    return { uids: way(me).always }
  },
  ANCIENT_LAYER_ID_REWARD_DRAW(me, id) {
    const { goals } = way(me)
    // Without an id nothing is claimed and the list alone comes back.
    if (id) {
      const { layerId, reward } = forestTarget[id] ?? refuse('unknown')
      if (cleared(me) < layerId) refuse('early')
      claim(goals, id)
      me.give(reward, SHOW.window)
    }
    return { keyLists: goals.map((key) => ({ key, value: 3 })) }
  },
  ANCIENT_RANK_LIST: () => ({
    list: ranking()
      .slice(0, 50)
      .map((one) => ({ ...one, extend: `${one.fashionId}-${one.sex}` })),
  }),
})
