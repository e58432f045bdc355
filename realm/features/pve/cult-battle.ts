/*
 * Runs battles against numbered tiers, graded by the rounds they took, where a lower grade is
 * better. Fights and sweeps draw on the same daily tries. A win stores its grade and leaves one
 * card owed in `won`, which is paid out when the player turns it or when the next win comes. The
 * first victory on a tier, by a player or by a stranger from the board, opens a reward that
 * everybody may claim once.
 */
import { BattleType } from '#battle/battle-type'
import { BEST, CARDS, DOUBLE, gradeOf, isDouble } from '#features/pve/cult-battle/rules'
import { PC } from '#state/function-ids'
import { holdersOf, rivals } from '../../fights/rivals'
import { board } from '../../server/boards'
import { clock } from '../../server/clock'
import { answers, claim, INGOT, LEVEL, type Me, opens, ours, own, pairs, pick, refuse, today } from '../../server/play'
import { factors, SHOW } from '../../tables/factors'
import { cultCards, cultTier, TRIES } from '../../tables/pve/cultBattle'
import { post } from '../social/mail'

/** The best grade at each tier, and for which of them the server's reward was claimed. */
const grades = own('cultGrades', () => ({}) as Record<number, number>)
const claimed = own('cultClaimed', () => [] as number[])
/** The last victory, until its card is turned. */
const won = own('cultWon', () => ({ fight: 0, lvId: 0, grade: 0, isFirst: 0 }))
const tries = today('cultTries', () => ({ used: 0, bought: 0 }))
const told = (me: Me) => {
  const { used, bought } = tries(me)
  return { residueActNum: TRIES.free + bought - used, residueBuyActNum: TRIES.prices.length - bought }
}
const tierOf = (tier: number) => cultTier[tier] ?? refuse('unknown')
const isOpen = (me: Me, tier: number) => {
  // `need` is the worst grade that still opens the tier: [1, 3] accepts grades 1 to 3 on tier 1,
  // while 0 stands for never won and is refused. A `before` of 0 asks for nothing.
  const [before, need] = tierOf(tier).unLock
  const grade = grades(me)[before] ?? 0
  return !before || (grade > 0 && grade <= need)
}
const use = (me: Me) => {
  if (told(me).residueActNum < 1) refuse('spent')
  tries(me).used++
}

const STRANGERS = 9
interface First {
  playerId: number
  playerName: string
  playerHead: string
  playerLevel: number
}
const firsts = ours('cultFirsts', () => ({}) as Record<number, First>)
/** Some tiers were cleared before anybody of today came. */
const veteran = (tier: number): First | undefined => {
  const found = board(() => 0, STRANGERS).filter(({ score }) => score >= tier)
  // The remainder picks the same stranger from the same board every time; with nobody found it is
  // 0 and yields undefined.
  const one = found[tier % Math.max(1, found.length)]
  return one && { playerId: one.playerId, playerName: one.playerName, playerHead: one.playerHead, playerLevel: one.level }
}
const firstOf = (tier: number) => firsts()[tier] ?? veteran(tier)
const noteFirst = (me: Me, tier: number) => {
  // Strangers count as well, so a tier one of them holds is neither recorded nor rewarded by post.
  if (firstOf(tier)) return
  const { id, name, head, values } = me.player
  firsts()[tier] = { playerId: id, playerName: name, playerHead: head, playerLevel: values[LEVEL] ?? 1 }
  post(me, '乱党征讨;大将军府', `主公全服首位通关乱党征讨第${tier}关，特此嘉奖。`, ...tierOf(tier).serverReward)
}

const turned = (me: Me) => {
  const times = isDouble(factors[DOUBLE]!.value, clock.weekday()) ? 2 : 1
  const all = Object.values(cultCards)
  const mine = pick(all, ({ weight }) => weight)
  const itemOf = ({ item: [one] }: (typeof all)[number]) => ({ id: one!.id, num: times * one!.num })
  // Settles the debt, so a second draw is refused; the caller must hand out `mine`.
  won(me).lvId = 0
  return { mine: [itemOf(mine)], others: all.filter((one) => one !== mine).map(itemOf) }
}

rivals[BattleType.CULT_BATTLE] = (me, param) => {
  const tier = Number(param)
  const { battleId, showReward, firstReward } = tierOf(tier)
  if (!isOpen(me, tier)) refuse('early')
  if (told(me).residueActNum < 1) refuse('spent')
  return {
    battleId,
    teams: [holdersOf(battleId)],
    after(isWon, [outcome]) {
      // Lost fights cost a try too.
      use(me)
      if (!isWon) return {}
      // This has to come before `won` is overwritten below, or the older card would be lost.
      if (won(me).lvId) me.give(turned(me).mine, SHOW.window) // nobody has turned the last one's card
      const grade = gradeOf(outcome!.report.rounds.at(-1)!.round)
      // Read before the new grade is stored; afterwards every win would look like a repeat.
      const before = grades(me)[tier]
      grades(me)[tier] = Math.min(grade, before ?? grade)
      if (!before) me.give(firstReward) // shown once its card is turned
      if (!before) noteFirst(me, tier)
      Object.assign(won(me), { fight: won(me).fight + 1, lvId: tier, grade, isFirst: Number(!before) })
      return { rewards: showReward }
    },
  }
}
/**
 * 3: claimed, 2: open to claim, 1: nobody has cleared it yet.
 */
const stageOf = (me: Me, tier: number) => (claimed(me).includes(tier) ? 3 : firstOf(tier) ? 2 : 1)
const tiers = Object.keys(cultTier).map(Number)

opens(PC.CULTBATTLE_ID, BattleType.CULT_BATTLE)
export default answers(PC.CULTBATTLE_ID, {
  CULT_BATTLE_INFO: (me) => ({ ...told(me), allActNum: TRIES.prices.length, tiers: pairs(grades(me)), won: won(me) }),
  CULT_BATTLE_BUY_TIMES(me) {
    const now = tries(me)
    // Past the last price the index finds nothing, and the purchase is refused before anything is
    // taken.
    me.take([{ id: INGOT, num: TRIES.prices[now.bought] ?? refuse('soldOut') }])
    now.bought++
    return told(me)
  },
  CULT_BATTLE_SWEEP(me, tier) {
    if (grades(me)[tier] !== BEST) refuse('early')
    use(me)
    me.give(tierOf(tier).showReward, SHOW.window)
    return told(me)
  },
  CULT_BATTLE_DRAW_CARD(me, place) {
    if (!CARDS.some((one) => one === place)) refuse('unknown')
    if (!won(me).lvId) refuse('taken')
    // `place` has no say in the result: the card is drawn by weight.
    const { mine, others } = turned(me)
    return { item: me.give(mine)[0], others }
  },
  CULT_BATTLE_FIRST_LIST: () => ({ list: tiers.map((lvId) => ({ lvId, ...firstOf(lvId) })) }),
  CULT_BATTLE_ALL_AWARD_LIST: (me) => ({ list: tiers.map((tier) => ({ key: tier, value: stageOf(me, tier) })) }),
  CULT_BATTLE_GET_ALL_AWARD(me, lvId) {
    if (!firstOf(lvId)) refuse('early')
    claim(claimed(me), lvId)
    me.give(tierOf(lvId).allReward, SHOW.window)
    return { lvId }
  },
})
