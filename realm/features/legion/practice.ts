/*
 * Lets the members of a legion break the camps of one difficulty together in the course of a week,
 * and answers the client's requests about it. What they share lies in one yard for each legion,
 * and a fight changes it through `strike`. Requests that read the camps go through `yardNow`,
 * which first lets strangers fight and fills the chests of broken camps. Fights and sweeps cost an
 * order, which members can also give to each other. When the week ends, closed chests and places
 * are paid by mail before a new yard is begun.
 */
import { BattleType, ENEMY } from '#battle/battle-type'
import { CAMPS, isOuter, meritText, readFoe } from '#features/legion/practice/rules'
import { PC } from '#state/function-ids'
import { heaped } from '#state/items'
import type { Outcome } from '../../fights/fight'
import { opponentOf } from '../../fights/opponents'
import { holdersOf, rivals } from '../../fights/rivals'
import { clock } from '../../server/clock'
import { answers, atEndOf, claim, type Me, opens, own, pairs, refuse, today } from '../../server/play'
import { strangerOf } from '../../server/strangers'
import { world } from '../../server/world'
import { SHOW } from '../../tables/factors'
import { battleOf, CHANCES, gifts, HARDEST, ORDERS, practiceF, practiceFR, spoils } from '../../tables/legion/legionPractice'
import { post } from '../social/mail'
import { chestsOf, drawChest, type Opened, openChest, shareChests } from './chests'
import { busy, type Legion, legionOf, legions, ofLegion, placeOf, present, serve } from './legions'

const KIND = BattleType.LEGION_PRACTICE
/** What a victory counts, and the most that a defeat does; a sweep; what strangers do in a day, and what it comes to. */
const WON = 120
const LOST = 90
const SWEPT = 80
const DAILY = { fights: 2, from: 40, to: 110 }
const REPORTS = 50
const GIFTS_KEPT = 60

/**
 * `progress` and `chests` go by camp, `deeds` and `fought` by member. Progress stops at the camp's
 * `maxP`, and reaching that is what makes a camp broken.
 */
interface Yard {
  difficulty: number
  progress: Record<number, number>
  chests: Record<number, Opened[]>
  /** What each member has done for it, and how many camps fell to him. */
  deeds: Record<number, { value: number; breaks: number }>
  reports: { time: number; playerName: string; camp: number; difficulty: number; value: number }[]
  /** The last day on which each stranger has fought. */
  fought: Record<number, number>
}
/** The hardest difficulty that it has got through. Large ones didn't begin yesterday. */
const passed = ofLegion('practicePassed', ({ members }) => ({ most: members.length > 9 ? 2 : members.length > 4 ? 1 : 0 }))
/**
 * Reads `passed`, so that has to be up to date before a round begins: a legion that has got
 * through 1 starts at 2, and one that has got through the hardest stays there.
 */
const begin = (legion: Legion): Yard => ({
  difficulty: Math.min(HARDEST, passed(legion).most + 1),
  progress: {},
  chests: {},
  deeds: {},
  reports: [],
  fought: {},
})
const yardOf = ofLegion('practice', begin)
/** By member: what he has got and given today. */
const giftsOf = ofLegion('practiceGifts', () => ({ got: {}, given: {} }) as Record<'got' | 'given', Record<number, number>>, clock.day)

const orders = today('practiceOrders', () => ({ left: ORDERS }))
/**
 * Checks before it subtracts, so `left` doesn't fall below zero. Callers test camp and difficulty
 * first, so that a refused request costs no order.
 */
const spend = (me: Me) => {
  if (!orders(me).left) refuse('spent')
  orders(me).left--
}
/**
 * `passed` here lists the difficulties whose reward he has claimed, not those that his legion has
 * got through.
 */
const mine = own('practice', () => ({ passed: [] as number[], gifts: [] as { time: number; type: number; playerName: string }[] }))
/** Chests that he has opened in this round, wherever he was then. */
const opened = own('practiceChests', () => ({ round: 0, camps: [] as number[] }))
/**
 * Empties the list at the first look in another week. It hands out the stored array itself, since
 * `claim` gets it as the record of opened camps.
 */
const openedBy = (me: Me) => {
  if (opened(me).round !== clock.week()) Object.assign(opened(me), { round: clock.week(), camps: [] })
  return opened(me).camps
}

const rowOf = ({ difficulty }: Yard) => practiceF[difficulty]!
const campsOf = (yard: Yard) => CAMPS.filter((camp) => rowOf(yard).camp[camp])
/**
 * The camp must have a row at this difficulty, or the lookup throws; callers check that first or
 * take the camp from `campsOf`.
 */
const isBroken = (yard: Yard, camp: number) => (yard.progress[camp] ?? 0) >= rowOf(yard).camp[camp]!.maxP
/** Inner camps stand behind the outer ones. */
const isOpen = (yard: Yard, camp: number) =>
  !!rowOf(yard).camp[camp] && (isOuter(camp) || campsOf(yard).every((one) => !isOuter(one) || isBroken(yard, one)))

/**
 * Returns the stored entry and not a copy, so that callers can add to it in place.
 */
const deedsOf = (yard: Yard, id: number) => {
  yard.deeds[id] ??= { value: 0, breaks: 0 }
  return yard.deeds[id]
}
/** Somebody has weakened a camp. Says whether it fell. */
const strike = (legion: Legion, id: number, camp: number, value: number) => {
  const yard = yardOf(legion)
  const { difficulty, reports, progress } = yard
  const deeds = deedsOf(yard, id)
  deeds.value += value
  // The camp is capped but the member's deeds aren't: 120 against a camp that lacks 30 moves it by
  // 30, yet counts 120 in the ranking.
  progress[camp] = Math.min(rowOf(yard).camp[camp]!.maxP, (progress[camp] ?? 0) + value)
  reports.unshift({ time: clock.second(), playerName: opponentOf(id).playerName, camp, difficulty, value })
  // New reports go in front, so cutting at this index drops the oldest.
  reports.splice(REPORTS)
  if (!isBroken(yard, camp)) return false
  // Whoever strikes the last blow gets the whole break, no matter how much the others have done.
  deeds.breaks++
  // The running round keeps its difficulty; `begin` picks up the new value next week.
  if (campsOf(yard).every((one) => isBroken(yard, one))) passed(legion).most = Math.max(passed(legion).most, difficulty)
  return true
}
/** Strangers fight, too, each once he is awake. */
const yardNow = (legion: Legion) => {
  const yard = yardOf(legion)
  const day = clock.day()
  for (const { id } of busy(legion)) {
    if (yard.fought[id] === day) continue
    // Marked before the fights, so that further looks on the same day don't let him fight again.
    yard.fought[id] = day
    for (let i = 0; i < DAILY.fights; i++) {
      // Searched anew for each fight, since the one before may have broken a camp or opened the
      // inner ones. Once all are broken, nothing is found and the fight falls away.
      const camp = campsOf(yard).find((one) => isOpen(yard, one) && !isBroken(yard, one))
      // The upper bound is left out: 40 plus a whole number from 0 to 69 gives 40 to 109.
      if (camp) strike(legion, id, camp, DAILY.from + Math.floor(Math.random() * (DAILY.to - DAILY.from)))
    }
  }
  for (const camp of campsOf(yard)) {
    // Standing camps get an empty list, too, because `chestsIn` counts over the lists of all
    // camps.
    yard.chests[camp] ??= []
    if (isBroken(yard, camp)) shareChests(legion, yard.chests[camp], CHANCES)
  }
  return yard
}
/** Every camp shows as many. */
const chestsIn = (legion: Legion, yard: Yard) => Math.max(...campsOf(yard).map((camp) => chestsOf(legion, yard.chests[camp]!)))
/**
 * The camps are those of his present legion, but what he has opened goes with him, so a camp stays
 * ticked off when he changes legions.
 */
const closedTo = (me: Me, yard: Yard) => campsOf(yard).filter((camp) => isBroken(yard, camp) && !openedBy(me).includes(camp))

const infoOf = (me: Me) => {
  const { legion } = placeOf(me)
  const yard = yardNow(legion)
  const { difficulty, progress } = yard
  return {
    difficulty,
    progresses: pairs(progress),
    remainSeconds: clock.weekEnd() - clock.second(),
    remainChallengeTimes: orders(me).left,
    passStates: Array.from({ length: passed(legion).most }, (_, i) => ({ key: i + 1, value: 1 })),
    receivedDifficulties: mine(me).passed,
    giveTimes: giftsOf(legion).given[me.player.id] ?? 0,
    availableBoxNum: closedTo(me, yard).length,
    totalBoxNum: chestsIn(legion, yard),
  }
}

/** Chests, orders and camps belong to all. */
const tellAll = (me: Me, legion: Legion) => {
  for (const one of present(me, legion)) if (one !== me) one.push('GROUP_PRACTICE_GET_INFO', infoOf(one)) // he himself asks
}

/** How much of them has fallen, from 0 to 1. */
const felled = ({ report, left }: Outcome) => {
  const foes = report.fighters.filter(({ battleCamp }) => battleCamp === ENEMY)
  // Health below zero counts as zero. Of two foes with 1000 each, one dead and one left with 400,
  // this is (1 + 0.6) / 2 = 0.8.
  return foes.reduce((sum, { unitId, maxHp }) => sum + 1 - Math.max(0, left[unitId]!) / maxHp, 0) / foes.length
}
rivals[KIND] = (me, param) => {
  const { legion } = placeOf(me)
  const { camp, difficulty } = readFoe(param)
  const yard = yardNow(legion)
  // The difficulty comes from the client and may be that of a former round, so it has to match the
  // yard. `isOpen` also makes sure that the camp exists before `isBroken` looks it up.
  if (difficulty !== yard.difficulty || !isOpen(yard, camp)) refuse('unknown')
  if (isBroken(yard, camp)) refuse('beaten')
  // Paid before the fight, so a defeat costs an order as well.
  spend(me)
  const battleId = battleOf(difficulty, camp)
  return {
    battleId,
    teams: [holdersOf(battleId)],
    after(won, [outcome]) {
      // With 0.8 of the foes felled a defeat counts 72; one that hurts nobody still counts 10.
      const value = won ? WON : Math.max(10, Math.round(LOST * felled(outcome!)))
      const hasFallen = strike(legion, me.player.id, camp, value)
      for (const one of present(me, legion)) one.push('GROUP_PRACTICE_VALUE_UPDATE', { camp, value: yard.progress[camp]! })
      // A fall can open inner camps and add chests, so then the others need the whole state and
      // not just the new value.
      if (hasFallen) tellAll(me, legion)
      serve(me, value)
      return { rewards: won ? spoils(difficulty) : [], extraInfo: { challengerChangeScore: value } }
    },
  }
}

/**
 * Goes by present members, so whoever has left drops out. Equal values keep the order of the
 * members but get different ranks: two with 300 come first and second.
 */
const ranking = (legion: Legion) =>
  legion.members
    .map(({ id }) => ({ ...opponentOf(id), ...(yardOf(legion).deeds[id] ?? { value: 0, breaks: 0 }) }))
    .filter(({ value }) => value > 0)
    .sort((a, b) => b.value - a.value)
    .map((one, i) => ({ ...one, rank: i + 1 }))
/** Whoever has fought gets what lies in the chests that he has left closed. */
const sendChests = (me: Me, legion: Legion, week: number) => {
  // Not `yardNow`, which would let strangers strike once more before the reckoning.
  const yard = yardOf(legion)
  for (const { id } of legion.members) {
    if (!world.players[id] || !yard.deeds[id]?.value) continue
    const { round, camps } = opened(me.to(id))
    // Compares with the week that is over instead of calling `openedBy`, which would empty the
    // list once the week has changed. A record of another round counts as nothing opened.
    const left = campsOf(yard).filter((camp) => isBroken(yard, camp) && !(round === week && camps.includes(camp)))
    const items = left.flatMap(() => practiceFR[yard.difficulty]!.subId[drawChest(CHANCES)]!.reward)
    if (left.length) post(me.to(id), '幻境宝藏;军团试炼', '上周试炼，主公尚未开启的宝箱随信奉上。', ...heaped(items))
  }
}
/** Places bring something by mail, and each legion begins anew where it has come to. */
atEndOf('legionPractice', clock.week, (me, over) => {
  for (const legion of legions()) {
    const yard = yardOf(legion)
    sendChests(me, legion, over)
    for (const { playerId, rank } of ranking(legion)) {
      const row = rowOf(yard).rank.find(({ rank: [first, last] }) => first <= rank && rank <= last)
      if (world.players[playerId] && row)
        post(me.to(playerId), '试炼之地排行奖励;军团试炼', `上周试炼，主公在军团中位列第${rank}名，特奉上奖励。`, ...row.reward)
    }
    // Comes last, since chests and ranking are read from the old yard. Each field is overwritten
    // in the same object.
    Object.assign(yard, begin(legion))
  }
})

/** He gets a further order, and both see it among their gifts. */
const hand = (me: Me, to: Me | undefined, name: string) => {
  const note = (one: Me, type: number, playerName: string) => {
    mine(one).gifts.unshift({ time: clock.second(), type, playerName })
    mine(one).gifts.splice(GIFTS_KEPT)
  }
  const [GOT, GAVE] = [1, 2]
  note(me, GAVE, name)
  // Without `to` the gift went to a stranger, who has no orders or records to change here.
  if (to) {
    orders(to).left++
    note(to, GOT, me.player.name)
    return
  }
  // Strangers return the favour.
  const { got } = giftsOf(legionOf(me)!)
  const { id } = me.player
  // At his limit for the day he gets nothing back, though his own gift still counts.
  if ((got[id] ?? 0) >= gifts.got) return
  got[id] = (got[id] ?? 0) + 1
  orders(me).left++
  note(me, GOT, name)
}

opens(PC.LEGION_PRACTICE, KIND)
export default answers(PC.LEGION_PRACTICE, {
  GROUP_PRACTICE_GET_INFO: infoOf,
  // Sweeps a camp that has already fallen: it adds to his deeds and brings the spoils of a
  // victory, but leaves progress and reports alone.
  GROUP_PRACTICE_SWEEP(me, camp, difficulty) {
    const { legion } = placeOf(me)
    const yard = yardNow(legion)
    if (difficulty !== yard.difficulty || !rowOf(yard).camp[camp]) refuse('unknown')
    if (!isBroken(yard, camp)) refuse('early')
    spend(me)
    deedsOf(yard, me.player.id).value += SWEPT
    me.give(spoils(difficulty), SHOW.window)
    serve(me, SWEPT)
    tellAll(me, legion)
    return {}
  },
  GROUP_PRACTICE_GET_BOX_LIST(me, camp) {
    const yard = yardNow(placeOf(me).legion)
    return { camp, rewardId: yard.difficulty, boxes: yard.chests[camp] ?? [], availableBoxCamps: closedTo(me, yard) }
  },
  GROUP_PRACTICE_OPEN_BOX(me, camp, seqId) {
    const { legion } = placeOf(me)
    const yard = yardNow(legion)
    if (!rowOf(yard).camp[camp] || !isBroken(yard, camp)) refuse('early')
    claim(openedBy(me), camp)
    // Gets the largest number of chests over all camps, the same total that `infoOf` shows.
    const { subId } = openChest(legion, yard.chests[camp]!, seqId, me.player.id, CHANCES, chestsIn(legion, yard))
    me.give(practiceFR[yard.difficulty]!.subId[subId]!.reward, SHOW.window)
    tellAll(me, legion)
    return {}
  },
  GROUP_PRACTICE_RECEIVE_DIFFICULTY_REWARD(me, difficulty) {
    const { award } = practiceF[difficulty] ?? refuse('unknown')
    // With 2 as the hardest passed, 1 and 2 can be claimed and 3 is refused. `passed` outlasts the
    // round, so a reward can still be fetched in later weeks.
    if (difficulty > passed(placeOf(me).legion).most) refuse('early')
    claim(mine(me).passed, difficulty)
    me.give(award, SHOW.window)
    return { difficulty }
  },
  GROUP_PRACTICE_GET_RECEIVE_LIST(me) {
    const { legion } = placeOf(me)
    const { got } = giftsOf(legion)
    return {
      list: legion.members.map(({ id }) => {
        const { playerName: name, head, level, fightValue } = opponentOf(id)
        return { playerId: id, name, head, level, fightValue, times: got[id] ?? 0 }
      }),
    }
  },
  GROUP_PRACTICE_GIVE_TIMES(me, id) {
    const { legion } = placeOf(me)
    if (id === me.player.id || !legion.members.some((one) => one.id === id)) refuse('unknown')
    const { got, given } = giftsOf(legion)
    // Both limits are checked before either count goes up, so a refusal changes neither.
    if ((given[me.player.id] ?? 0) >= gifts.given) refuse('spent')
    if ((got[id] ?? 0) >= gifts.got) refuse('full')
    given[me.player.id] = (given[me.player.id] ?? 0) + 1
    got[id] = (got[id] ?? 0) + 1
    hand(me, strangerOf(id) ? undefined : me.to(id), opponentOf(id).playerName)
    tellAll(me, legion)
    return {}
  },
  GROUP_PRACTICE_GET_GIFT_RECORDS: (me) => ({ records: mine(me).gifts }),
  GROUP_PRACTICE_GET_BATTLE_RECORDS: (me) => ({ records: yardNow(placeOf(me).legion).reports }),
  GROUP_PRACTICE_GET_RANK_LIST(me) {
    const { legion } = placeOf(me)
    // Called for its effect: `ranking` reads the yard as it is, and today's fights of strangers
    // have to be in it.
    yardNow(legion)
    return {
      list: ranking(legion).map(({ head: playerHead, value, breaks, fashionId, sex, ...one }) => ({
        rank: one.rank,
        playerId: one.playerId,
        playerName: one.playerName,
        playerHead,
        level: one.level,
        vip: one.vip,
        score: value,
        likeTimes: 0,
        extend: meritText(value, breaks, fashionId, sex),
        loadStage: one.loadStage,
        titleWear: one.titleWear,
        wearHeadFrame: one.wearHeadFrame,
      })),
    }
  },
})
