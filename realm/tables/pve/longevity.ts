/*
 * Generates eight chapters of ten stages, with star conditions, battles for one to three teams,
 * rewards, and the chests bought with stars. Stage data is computed from chapter and stage
 * numbers, but icons and unlocking stages are drawn from the fighter and main story tables, which
 * must be filled before this module runs. Building a stage registers a battle per team through
 * hold and adds up what it returns as the stage's power.
 */
import type { getLongevityTarget, getLongevityTemple } from '#features/pve/ninth-tower/ninth-tower.tables'
import { PC } from '#state/function-ids'
import type { Item } from '#state/items'
import { FEW_FALLEN, ofCamp, QUICK, UNHURT, VICTORY } from '../battle/defeatCondition'
import { hold } from '../battle/holds'
import { factors } from '../factors'
import { fighter } from '../fighter'
import { functionOpen } from '../functionOpen'
import { mainIns } from '../main/mainIns'
import { extend, table } from '../rows'
import { system } from '../system'
import { BREAKSTONE, COIN, JADE, ORE, PILL, PLAQUE, SCROLL, SUMMONS, TALLY, TONIC } from '../things'
import { tipsShow } from '../tipsShow'

const OPENS = { name: '仙宫', playerLv: 15 }
// Both entries open at the same level; the spread comes first so that the second name can replace
// the one from OPENS.
extend(functionOpen, { [PC.IMMORTAL_PALACE]: OPENS, [PC.IMMORTAL_PALACE_JUMP]: { ...OPENS, name: '石兵八阵' } })
const gives = ['longevityTemple', 'longevityTarget']
extend(system, {
  [PC.IMMORTAL_PALACE]: { name: '仙宫', functionId: PC.IMMORTAL_PALACE, linkID: PC.IMMORTAL_PALACE, gives: [] },
  [PC.IMMORTAL_PALACE_JUMP]: { name: '石兵八阵', functionId: PC.IMMORTAL_PALACE_JUMP, linkID: PC.IMMORTAL_PALACE_JUMP, gives },
})
extend(tipsShow, {
  42401: {
    text: '每关至多三星，达成一项条件即得一星，已得的星不会失去。<br/>后面的关卡需多支队伍出战，每名武将只能加入一队。<br/>三星通关的关卡每日可扫荡数次。<br/>集齐星数可开启宝箱，通关全章可自选奖励。<br/>战败不消耗任何道具，可随时再战。',
  },
})
/** On the palace's first card: "[kind,id,count]". */
extend(factors, { 18003: { value: '[2,1011,2];[2,1015,1];[1,2,100];[2,1013,10]' } })

/** How often a day stages with all their stars can be swept, and what further times cost. */
export const SWEEPS = { free: 3, prices: [30, 30, 50, 50, 80] }
// The array turns itself into text with commas, giving "[30,30,50,50,80]".
extend(factors, { 18004: { value: `[${SWEEPS.prices}]` } })

const CHAPTERS = 8
const STAGES = 10
/**
 * Object.values lists whole-number keys in ascending order. Icons are picked by position, so
 * another hero in this list can change the icon and leader of many stages.
 */
const heroes = Object.values(fighter).filter(({ camp }) => camp < 7)
const stories = Object.values(mainIns)
/** So many teams go into a stage: the further, the more. */
const teamsAt = (chapter: number, stage: number) => (chapter > 4 && stage === STAGES ? 3 : chapter > 1 ? 2 : 1)
/**
 * One condition per star, with victory first. The other two come from neighbouring places in
 * `asked` and so never coincide. On stages 4 and 8 the last one asks for a camp instead: chapter
 * 1, stage 4 takes camp 1 + 5 % 3 = 3.
 */
const conditionOf = (chapter: number, stage: number) => {
  const asked = [QUICK, FEW_FALLEN, UNHURT]
  return [VICTORY, asked[stage % 3]!, stage % 4 ? asked[(stage + 1) % 3]! : ofCamp(1 + ((chapter + stage) % 3), 1)]
}
const stageOf = (chapter: number, stage: number) => {
  const { id: icon } = heroes[(chapter * 7 + stage * 3) % heroes.length]!
  // Chapter 2, stage 5 comes to 34 + 12 + 9 = 55. Each team of the stage faces this full power; it
  // is not divided among them.
  const power = 34 + 12 * (chapter - 1) + Math.round(1.8 * stage)
  // Four numbers are set aside per stage, enough for the three teams at most. Chapter 5, stage 10
  // uses 420540 to 420542.
  const battle = Array.from({ length: teamsAt(chapter, stage) }, (_, i) => 420_000 + 100 * chapter + 4 * stage + i)
  const firstRewards: Item[] = [
    { id: JADE, num: 20 + 5 * chapter },
    { id: COIN, num: 8000 * chapter + 1000 * stage },
    stage % 5 ? { id: PILL, num: 1 + chapter } : { id: SUMMONS, num: chapter },
  ]
  // hold is called inside the sum, once for each battle id, so this step both sets up the fights
  // and yields the power shown.
  return {
    condition: conditionOf(chapter, stage),
    power: battle.reduce((sum, id) => sum + hold(id, power, icon), 0),
    firstRewards,
    sweepRewards: [
      { id: COIN, num: 2000 * chapter + 200 * stage },
      { id: PILL, num: Math.ceil(chapter / 2) },
    ],
    battle,
    icon,
  }
}
/** Each row of three lets the player choose among things of one worth. */
const choicesAt = (chapter: number): Item[][] => {
  const worth = [
    [
      { id: SCROLL, num: 5 * chapter },
      { id: ORE, num: 20 * chapter },
      { id: BREAKSTONE, num: 20 * chapter },
    ],
    [
      { id: SUMMONS, num: 1 + chapter },
      { id: TONIC, num: 4 * chapter },
      { id: PILL, num: 4 * chapter },
    ],
    [
      { id: PLAQUE, num: chapter },
      { id: TALLY, num: chapter },
      { id: JADE, num: 60 * chapter },
    ],
  ]
  // Nine choices come out, each row three times running. The copies are the same array, so a
  // change to one would show in all three.
  return worth.flatMap((row) => [row, row, row])
}
/**
 * Keys start at 1, and `row` gets that same number, so chapters, stages and boxes can be looked up
 * by their own number.
 */
const numbered = <R>(count: number, row: (n: number) => R) =>
  Object.fromEntries(Array.from({ length: count }, (_, i) => [i + 1, row(i + 1)]))

/**
 * Chapter 1 is open from the start, with unLock 0 and no stars asked. Chapter 2 waits for the last
 * listed stage of story chapter 3 and for 17 stars in chapter 1. If the story has no such chapter,
 * unLock falls back to 0.
 */
export const longevityTemple = table<typeof getLongevityTemple>()(
  numbered(CHAPTERS, (chapter) => ({
    difficulty: chapter,
    bg: `chapter${chapter}`,
    unLock: stories.findLast((one) => one.chapter === chapter + 1 && chapter > 1)?.insId ?? 0,
    needStar: chapter > 1 ? ([chapter - 1, 15 + chapter] as const) : ([] as const),
    tier: numbered(STAGES, (stage) => stageOf(chapter, stage)),
    choices: choicesAt(chapter),
  })),
)
/**
 * The boxes ask for 10, 20 and 30 stars, and 30 is all that ten stages of three stars can give.
 * Box 2 of chapter 3 holds 180 JADE and 15 of item 1013.
 */
export const longevityTarget = table<typeof getLongevityTarget>()(
  numbered(CHAPTERS, (chapter) => ({
    target: numbered(3, (box) => ({
      condition: 10 * box,
      award: [
        { id: JADE, num: 30 * box * chapter },
        { id: [1012, 1013, 1011][box - 1]!, num: box === 3 ? chapter : 5 * chapter },
      ],
    })),
  })),
)
