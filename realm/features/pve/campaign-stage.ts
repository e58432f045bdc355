/*
 * Runs a weekly campaign of chapters fought in order, with a score, a ranking and a treasure at
 * the end. The week's number chooses the stage. A fight enters through the entry in rivals, which
 * checks the chapter and afterwards writes to the state that the answers below read. That state
 * keeps the running attempt apart from what counts for the week, so a reset touches just the
 * former.
 */
import { BattleType } from '#battle/battle-type'
import { CHESTS, scoreOf } from '#features/pve/campaign-stage/rules'
import { PC } from '#state/function-ids'
import { holdersOf, rivals } from '../../fights/rivals'
import { clock } from '../../server/clock'
import { answers, type Me, opens, pairs, pick, refuse, thisWeek } from '../../server/play'
import { itemNew } from '../../tables/itemNew'
import { zyChapter, zyMain, zyRaffle, zyReward } from '../../tables/pve/campaign'
import { rounds } from '../events/contest'
import { mailUntaken } from '../social/mail'

const stages = Object.keys(zyMain).length
/**
 * With 4 stages, week 10 has stage 1 + 10 % 4 = 3.
 */
const stageNow = (week = clock.week()) => 1 + (week % stages)
const chaptersNow = (week?: number) => zyMain[stageNow(week)]!.barrier
/** The campaign of this week. It can be begun anew: the best of all attempts counts. */
const begin = () => ({
  /** The branch by which each chapter was passed, and what that was worth. */
  passed: {} as Record<number, number>,
  score: 0,
  best: 0,
  paid: [] as number[],
  hasChest: false,
})
const campaign = thisWeek('campaign', begin)
const treasure = () => pick(Object.values(zyRaffle), ({ weight }) => weight).item
// Looks up the chapters of the week that ended, not of the current one, since the stage may have
// changed by then.
mailUntaken<ReturnType<typeof begin>>('campaign', clock.week, '征战天下', ({ paid, hasChest }, week) =>
  !hasChest && chaptersNow(week).every((id) => paid.includes(id)) ? treasure() : [],
)
const { ranking } = rounds('campaignRanks', clock.week, {
  placesOf: () => Object.values(zyReward[1]!.subId).map(({ rank, reward }) => ({ ranking: rank, need: 1, reward })),
  most: 130,
  title: '征战天下',
  scoreOf: (of) => campaign(of as Me).best,
})
/**
 * Undefined once all are passed, so further fights are refused until a reset.
 */
const next = (me: Me) => chaptersNow().find((id) => !campaign(me).passed[id])
/**
 * Asks for paid, not passed, so a reset does not take the treasure away.
 */
const isOver = (me: Me) => chaptersNow().every((id) => campaign(me).paid.includes(id))

rivals[BattleType.BATTLE_STORM] = (me, param) => {
  // A param of 301_2 is chapter 301 by branch 2; a missing part becomes 0.
  const [chapter = 0, branch = 0] = param.split('_').map(Number)
  if (chapter !== next(me)) refuse('early')
  const { subId, reward } = zyChapter[chapter]!
  const { battle } = subId[branch] ?? refuse('unknown')
  return {
    battleId: battle,
    teams: [holdersOf(battle)],
    after(isWon, [outcome]) {
      if (!isWon) return {}
      const mine = campaign(me)
      const score = scoreOf(outcome!.report.rounds.at(-1)!.round, branch)
      mine.passed[chapter] = branch
      mine.score += score
      // Updated after each victory, so an unfinished attempt counts too: chapters worth 25 and 50
      // make 75.
      mine.best = Math.max(mine.best, mine.score)
      const isFirst = !mine.paid.includes(chapter)
      if (isFirst) mine.paid.push(chapter)
      return { rewards: isFirst ? reward : [], extraInfo: { challengerFinalScore: score } }
    },
  }
}

opens(PC.BATTLE_STORM, BattleType.BATTLE_STORM)
export default answers(PC.BATTLE_STORM, {
  ZYFY_GET_INFO(me) {
    const { passed, paid, hasChest } = campaign(me)
    const treasure = { canRaffle: Number(isOver(me) && !hasChest), hasRaffled: Number(hasChest) }
    return { stage: stageNow(), passed: pairs(passed), paid, ...treasure }
  },
  ZYFY_GET_RANK_LIST(me) {
    const ranks = ranking().map((one) => ({ ...one, extend: `${one.fashionId}-${one.sex}` }))
    // Rank 0 stands for not being in the ranking.
    const { rank = 0 } = ranks.find(({ playerId }) => playerId === me.player.id) ?? {}
    return { ranks, myRank: { rank, score: campaign(me).best } }
  },
  ZYFY_RESET(me) {
    Object.assign(campaign(me), { passed: {}, score: 0 })
  },
  ZYFY_RAFFLE_PREVIEW: () => ({
    rewards: Object.values(zyRaffle).flatMap(({ item }) => item.map((one) => ({ ...one, type: itemNew[one.id]!.itemType, extra: 0 }))),
  }),
  ZYFY_RAFFLE_SELECT(me, chest) {
    if (!CHESTS.some((one) => one === chest)) refuse('unknown')
    if (!isOver(me)) refuse('early')
    if (campaign(me).hasChest) refuse('taken')
    campaign(me).hasChest = true
    const [reward] = me.give(treasure())
    return { reward }
  },
})
