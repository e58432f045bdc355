/*
 * Lets a player open the biographies of heroes he has owned, unlock their chapters and fight their
 * stages for score. A victory is recorded per stage; the score is summed from those records, gives
 * the level, and level and wholly won stages strengthen the heroes through the strengthener
 * registered here. The order is fixed: biography, chapter, then stages one after the other. The
 * fight itself is set up by the rivals entry, whose after step records the result, while news of
 * levels and heroes goes out in the change hook.
 */
import { BattleType } from '#battle/battle-type'
import { PC } from '#state/function-ids'
import { type Item, pricesIn } from '#state/items'
import { isMet } from '../../fights/conditions'
import { holdersOf, ranks, rivals } from '../../fights/rivals'
import { answers, claim, INGOT, type Me, onChange, opens, own, pairs, refuse, today } from '../../server/play'
import { factors, SHOW } from '../../tables/factors'
import { myLv, myType, mythChapter, mythIns, PRICES } from '../../tables/heroes/biography'
import { everOwned, everybodyGains, strengtheners } from './heroes'

const SHUT = 0
const READY = 1
const OPEN = 2
const WON = 1
const WHOLE = 2
/** Victories a day. What is lost costs no attempt. */
const FREE = 5
/** For a stage, and for all that it asks for. */
const SCORE = { [WON]: 10, [WHOLE]: 15 }
/**
 * The place in the list is the number of victories already bought today, so its length is also the
 * daily limit of purchases.
 */
const prices = factors[PRICES]!.value.split(';').map(Number)

const biography = own('biography', () => ({
  /** Heroes whose biography is open; chapters that are. */
  open: [] as number[],
  chapters: [] as number[],
  /** Stages: won, or won with all that they ask for. */
  stages: {} as Record<number, number>,
  levels: [] as number[],
  rewards: [] as number[],
  level: 0,
}))
const attempts = today('biography', () => ({ bought: 0, won: 0 }))
/**
 * With 1 bought and 5 won, 5 + 1 - 5 = 1 is left.
 */
const left = (me: Me) => FREE + attempts(me).bought - attempts(me).won

/**
 * Adds up items with the same id: 5 and 3 of id 1 become { 1: 8 }.
 */
const sum = (all: readonly Item[]) => {
  const by: Record<number, number> = {}
  for (const { id, num } of all) by[id] = (by[id] ?? 0) + num
  return by
}
const isWhole = ([, state]: [string, number]) => state === WHOLE
const wholeStages = (me: Pick<Me, 'player'>) =>
  Object.entries(biography(me).stages)
    .filter(isWhole)
    .map(([id]) => Number(id))
/**
 * Level 0 needs a row of its own in myLv, since a player starts there and his row is read without
 * a check.
 */
const attributes = (me: Pick<Me, 'player'>): Item[] => [
  ...myLv[biography(me).level]!.attr,
  ...wholeStages(me).flatMap((id) => mythIns[id]!.extraAttr),
]
strengtheners.push(attributes)

/**
 * Whole replaces won in the record, so bettering a stage from won to whole adds 5, not 15.
 */
export const scoreOf = (me: Pick<Me, 'player'>) => Object.values(biography(me).stages).reduce((all, state) => all + SCORE[state as 1]!, 0)
const chaptersOf = (hero: number) => Object.entries(mythChapter[hero]!.chapter).map(([id, row]) => ({ id: Number(id), ...row }))
/**
 * A stage that is merely won counts too; a chapter need not be whole to be cleared.
 */
const isCleared = (me: Me, { contain }: { contain: number[] }) => contain.every((id) => biography(me).stages[id])
/** The first chapter opens with the biography, the others one after the other. */
const stateOf = (me: Me, hero: number, chapter: number) => {
  const { open, chapters } = biography(me)
  if (chapters.includes(chapter)) return OPEN
  const all = chaptersOf(hero)
  // The first chapter has nothing before it, so an open biography is enough. An unknown chapter
  // also finds nothing here, so callers must check that it exists.
  const before = all[all.findIndex(({ id }) => id === chapter) - 1]
  return open.includes(hero) && (!before || isCleared(me, before)) ? READY : SHUT
}
const entry = (me: Me, type: number, hero: number) => {
  const { open, stages } = biography(me)
  // A hero once owned keeps his biography READY even if he has since been spent.
  return {
    type,
    fightId: hero,
    unLock: open.includes(hero) ? OPEN : everOwned(me).includes(hero) ? READY : SHUT,
    chapters: chaptersOf(hero).map(({ id, contain }) => ({
      writings: hero,
      chapterId: id,
      unLock: stateOf(me, hero, id),
      ins: contain.flatMap((key) => (stages[key] ? [{ key, value: stages[key] }] : [])),
    })),
  }
}
/**
 * Refuses a hero who does not belong to the type, before the chapter table is read for him.
 */
const heroOf = (type: number, hero: number) => void (myType[type]?.fighter[hero] ?? refuse('unknown'))
const rewardsOf = (me: Me) =>
  biography(me).chapters.flatMap((id) => {
    // A chapter's id divided by ten, rounded down, is its hero: 2011 belongs to 201.
    const chapter = mythChapter[Math.floor(id / 10)]!.chapter[id]!
    return isCleared(me, chapter) ? [{ key: id, value: biography(me).rewards.includes(id) ? 2 : 1 }] : []
  })

/** Of which level and heroes the player has heard. */
const news = own('biographyTold', () => ({ level: 0, heroes: [] as number[] }))
/**
 * Must run after a stage's record has changed. The last row whose score is reached wins, so the
 * rows of myLv have to rise by score.
 */
const settle = (me: Me) => {
  const score = scoreOf(me)
  biography(me).level = Object.values(myLv).findLast((row) => row.score <= score)!.lv
  everybodyGains(me)
}

rivals[BattleType.MYTH_STORY] = (me, param) => {
  const [type = 0, hero = 0, , chapter = 0, stage = 0] = param.split('_').map(Number)
  heroOf(type, hero)
  const { stages } = biography(me)
  const { contain } = mythChapter[hero]!.chapter[chapter] ?? refuse('unknown')
  const next = contain.find((id) => !stages[id])
  const { battleId, condition, extraCondition, rewardCli, extraRewardCli } = mythIns[stage] ?? refuse('unknown')
  // Open to a fight are the first stage not yet won and those won but not whole. With stage 1
  // whole, 2 won and 3 untouched, 2 and 3 may be fought.
  if (stateOf(me, hero, chapter) !== OPEN || !contain.includes(stage) || !(stage === next || stages[stage] === WON)) refuse('early')
  if (left(me) <= 0) refuse('soldOut')
  // The default is evaluated when there is no first team, and then refuses.
  const [team = refuse('hero')] = ranks.teamsOf(me, BattleType.MYTH_STORY)
  // Before the fight the conditions are judged by the team alone; afterwards they are judged again
  // together with the outcome.
  if (!condition.every((id) => isMet(id, team))) refuse('lineup')
  return {
    battleId,
    teams: [holdersOf(battleId)],
    after(won, [outcome]) {
      // After a defeat the extra conditions are left out, and the fight returns before anything is
      // counted or recorded.
      const star = [...condition, ...(won ? extraCondition : [])].filter((id) => isMet(id, team, outcome))
      if (!won) return { extraInfo: { star } }
      attempts(me).won++
      // Read before the record is overwritten, as it decides the rewards: a first victory pays the
      // basic ones, a whole one the extra ones, and a first victory that is whole pays both. Whole
      // stages cannot be repeated, so the extra ones come once.
      const before = stages[stage] ?? 0
      stages[stage] = star.length === condition.length + extraCondition.length ? WHOLE : WON
      settle(me)
      const rewards = [...(before ? [] : pricesIn(rewardCli)), ...(stages[stage] === WHOLE ? pricesIn(extraRewardCli) : [])]
      return { extraInfo: { star }, rewards }
    },
  }
}
/** A level shows after the fight that brought it; a hero who has been won has a story to be opened. */
onChange.push((me) => {
  const [told, now] = [news(me), biography(me).level]
  if (now > told.level) {
    const attrs = (level: number) => pairs(sum(myLv[level]!.attr))
    me.pushAfter('PARTNER_HISTORY_LV_UO_MSG', { oldLv: told.level, newLv: now, oldAttr: attrs(told.level), newAttr: attrs(now) })
    told.level = now
  }
  const won = everOwned(me).filter((hero) => !told.heroes.includes(hero))
  // Several new heroes of one type make one message. Type 0 stands for heroes without a biography,
  // who send none but are still noted as told.
  const types = new Set(won.map((hero) => Object.values(myType).find(({ fighter }) => fighter[hero])?.type ?? 0))
  told.heroes.push(...won)
  for (const type of types) if (type) me.pushAfter('PARTNER_UNLOCK_HISTORY_MSG', { type })
})

opens(PC.FIGHTERBIOG, BattleType.MYTH_STORY)
export default answers(PC.FIGHTERBIOG, {
  PARTNER_HISTORY_BASE_INFO: (me) => ({
    attrs: pairs(sum(attributes(me))),
    score: scoreOf(me),
    buyNum: attempts(me).bought,
    fightNum: left(me),
    lv: biography(me).level,
    lvReward: biography(me).levels,
    chapterReward: rewardsOf(me),
    extraAttrIns: wholeStages(me),
  }),
  PARTNER_HISTORY_INFO: (me, type) => ({
    historyData: Object.keys((myType[type] ?? refuse('unknown')).fighter).map((hero) => entry(me, type, Number(hero))),
  }),
  PARTNER_OPEN_HISTORY(me, type, hero) {
    heroOf(type, hero)
    if (!everOwned(me).includes(hero)) refuse('hero')
    claim(biography(me).open, hero)
    return { data: entry(me, type, hero) }
  },
  PARTNER_UN_LOCK_HISTORY(me, type, hero, writings, chapter) {
    heroOf(type, hero)
    // stateOf calls an unknown chapter READY once the biography is open, so the table is asked as
    // well.
    if (writings !== hero || stateOf(me, hero, chapter) !== READY || !mythChapter[hero]!.chapter[chapter]) refuse('early')
    biography(me).chapters.push(chapter)
    return { data: entry(me, type, hero) }
  },
  PARTNER_DRAW_LV_REWARD(me, lv) {
    // Written as a negation so that NaN is turned away along with 0 and negative levels.
    if (!(lv > 0) || lv > biography(me).level) refuse('early')
    claim(biography(me).levels, lv)
    me.give(myLv[lv]!.reward, SHOW.window)
    return { lv }
  },
  PARTNER_DRAW_CHAPTER_REWARD(me, writings, chapterId) {
    const { reward } = mythChapter[writings]?.chapter[chapterId] ?? refuse('unknown')
    // Chapters whose reward was taken are still in this list; it is the claim below that refuses
    // them a second time.
    if (!rewardsOf(me).some(({ key }) => key === chapterId)) refuse('early')
    claim(biography(me).rewards, chapterId)
    me.give(reward, SHOW.window)
    return { chapterId, status: { key: chapterId, value: 2 } }
  },
  PARTNER_BUY_FIGHT_NUM(me) {
    // The price is that of the next purchase, so it has to be read before bought goes up.
    const price = prices[attempts(me).bought] ?? refuse('soldOut')
    me.take([{ id: INGOT, num: price }])
    attempts(me).bought++
    return { buyNum: attempts(me).bought, fightNum: left(me) }
  },
})
