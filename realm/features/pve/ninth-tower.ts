/*
 * Runs a tower of chapters and stages: a fight is set up through rivals, and its after callback
 * writes the stars that the other rules read. Those stars open later stages and chapters, allow
 * sweeps, and give the right to star boxes and to one final prize per chapter. Progress is kept by
 * player and chapter and made on first use, while sweeps have a daily counter of their own. refuse
 * does not return, so the checks in a handler stand before it pays anything out.
 */
import { BattleType } from '#battle/battle-type'
import { PC } from '#state/function-ids'
import { isMet } from '../../fights/conditions'
import { holdersOf, ranks, rivals } from '../../fights/rivals'
import { board } from '../../server/boards'
import { answers, claim, INGOT, type Me, opens, own, pairs, refuse, today } from '../../server/play'
import type { Player } from '../../server/world'
import { SHOW } from '../../tables/factors'
import { longevityTarget, longevityTemple, SWEEPS } from '../../tables/pve/longevity'
import { stage as story } from '../main/stages'

type Of = { player: Player }
const first = () => ({
  /** By stage: which of its stars were earned. */
  stars: {} as Record<number, number[]>,
  boxes: [] as number[],
  /** By place, from 1: the number of what was chosen there. */
  choices: {} as Record<number, number>,
  isDone: false,
})
const chapters = own('ninthTower', () => ({}) as Record<number, ReturnType<typeof first>>)
/**
 * The chapter is checked before its state is made, so no entry arises for a number absent from the
 * table.
 */
const stateOf = (me: Of, chapter: number) => {
  if (!longevityTemple[chapter]) refuse('unknown')
  chapters(me)[chapter] ??= first()
  return chapters(me)[chapter]!
}
/**
 * Reads without creating a state, so a chapter never touched, or chapter 0, counts 0 stars.
 */
const starsOf = (me: Of, chapter: number) =>
  Object.values(chapters(me)[chapter]?.stars ?? {})
    .flat()
    .filter(Boolean).length
const sweeps = today('ninthSweeps', () => ({ done: 0, bought: 0 }))
const timesOf = (me: Me) => {
  const { done, bought } = sweeps(me)
  return { challengesNumber: SWEEPS.free + bought - done, buyChallengesNumber: bought }
}
const isOpen = (me: Of, chapter: number) => {
  const { unLock, needStar } = longevityTemple[chapter] ?? refuse('unknown')
  // With an empty needStar the test becomes starsOf(me, 0) >= 0, which holds, so the story alone
  // decides.
  const [other = 0, stars = 0] = needStar
  return story(me).next > unLock && starsOf(me, other) >= stars
}

rivals[BattleType.NINTH_TOWER] = (me, param) => {
  // '2_1' gives chapter 2, stage 1; a lacking part becomes 0 and is refused as unknown.
  const [chapter = 0, stage = 0] = param.split('_').map(Number)
  const { stars } = stateOf(me, chapter)
  const { battle, condition, firstRewards } = longevityTemple[chapter]!.tier[stage] ?? refuse('unknown')
  // A win without any star still stores a list, and a list of zeros is truthy, so missing stars
  // never block the way to the next stage.
  if (!isOpen(me, chapter) || (stage > 1 && !stars[stage - 1])) refuse('early')
  const mine = ranks.teamsOf(me, BattleType.NINTH_TOWER).slice(0, battle.length)
  if (mine.length < battle.length) refuse('lineup')
  return {
    battleId: battle[0],
    teams: battle.map(holdersOf),
    mine,
    after(won, outcomes) {
      // A star needs a win and its condition met by every team, each judged by the outcome of its
      // own battle.
      const star = condition.map((id) => Number(won && mine.every((team, i) => isMet(id, team, outcomes[i]))))
      const before = stars[stage]
      // Stars merge one by one: [1,0,1] followed by [0,1,1] is kept as [1,1,1], while the answer
      // tells only what this fight earned.
      if (won) stars[stage] = star.map((one, i) => Math.max(one, before?.[i] ?? 0))
      return { extraInfo: { star }, rewards: won && !before ? firstRewards : [] }
    },
  }
}

const total = (of: Of) => Object.keys(longevityTemple).reduce((sum, chapter) => sum + starsOf(of, Number(chapter)), 0)
const STRANGERS = 96
const told = (me: Me, chapter: number) => {
  const { stars, boxes, choices, isDone } = stateOf(me, chapter)
  return {
    difficulty: chapter,
    type: Number(isOpen(me, chapter)),
    keyLists: Object.entries(stars).map(([key, list]) => ({ key: Number(key), list })),
    targetBox: boxes.map((key) => ({ key, value: 2 })),
    difficultyCheckBox: pairs(choices),
    drawDifficultyCheckBox: Number(isDone),
  }
}

opens(PC.IMMORTAL_PALACE, BattleType.NINTH_TOWER)
export default answers(PC.IMMORTAL_PALACE, {
  LONGEVITY_INFO: (me) => ({ ...timesOf(me), longevityTierInfo: Object.keys(longevityTemple).map((chapter) => told(me, Number(chapter))) }),
  LONGEVITY_SWEEP(me, chapter, stage) {
    const { condition, sweepRewards } = longevityTemple[chapter]?.tier[stage] ?? refuse('unknown')
    const stars = stateOf(me, chapter).stars[stage]
    // Walks the conditions, not the stars, so a stage never won, which has no list at all, fails
    // too.
    if (!condition.every((_, i) => stars?.[i])) refuse('early')
    if (timesOf(me).challengesNumber < 1) refuse('spent')
    sweeps(me).done++
    me.give(sweepRewards, SHOW.window)
    return {}
  },
  LONGEVITY_BUY_CHALLENGES_NUMBER(me) {
    const today = sweeps(me)
    // The price is looked up by how many were bought today; past the end of the list refuse ends
    // the call before take runs.
    me.take([{ id: INGOT, num: SWEEPS.prices[today.bought] ?? refuse('soldOut') }])
    today.bought++
    return timesOf(me)
  },
  LONGEVITY_RANK_INFO(me) {
    const rank = board(total, STRANGERS).map((one) => ({ ...one, rank: one.score }))
    return { rank, myRank: rank.find(({ playerId }) => playerId === me.player.id) }
  },
  LONGEVITY_DRAW_BOX(me, difficulty, targetId) {
    const { boxes } = stateOf(me, difficulty)
    const { condition, award } = longevityTarget[difficulty]!.target[targetId] ?? refuse('unknown')
    if (starsOf(me, difficulty) < condition) refuse('early')
    // claim notes the box and refuses it a second time, so it must precede the gift.
    claim(boxes, targetId)
    me.give(award, SHOW.window)
    return { difficulty, targetId }
  },
  LONGEVITY_DIFFICULTY_CHECK_BOX(me, difficulty, choice) {
    const state = stateOf(me, difficulty)
    const { choices } = longevityTemple[difficulty]!
    if (state.isDone) refuse('taken')
    // Choices count from 1, so 0 looks at index -1 and is refused like a number too high.
    if (choice.length !== choices.length || choice.some((one, i) => !choices[i]![one - 1])) refuse('unknown')
    state.choices = Object.fromEntries(choice.map((one, i) => [i + 1, one]))
    return { difficulty, checkBoxInfo: pairs(state.choices) }
  },
  /** Where nothing was chosen, the first of what lies there. */
  LONGEVITY_DRAW_DIFFICULTY_BOX(me, difficulty) {
    const state = stateOf(me, difficulty)
    const { choices, tier } = longevityTemple[difficulty]!
    if (state.isDone) refuse('taken')
    // A win in each stage is enough here, however few its stars.
    if (!Object.keys(tier).every((stage) => state.stars[Number(stage)])) refuse('early')
    state.isDone = true
    // Index i holds place i + 1, and choice 3 there takes all[2].
    me.give(
      choices.map((all, i) => all[(state.choices[i + 1] ?? 1) - 1]!),
      SHOW.window,
    )
    return { difficulty }
  },
})
