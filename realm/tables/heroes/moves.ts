/*
 * Generates the whole system of moves from a few lists: six suits, four places and three to six
 * stars. One id scheme ties the tables together: `each` walks all combinations, and the rows,
 * items, awakenings and catalogue get their ids from `idOf`. Moves point by number into the
 * libraries of `movesAttr`, which must therefore be built before `moves`. Suits also enter a skill
 * into `skillNew`, whose gain `gainOfSuit` hands out.
 */
import type { getMoves, getMovesAttr, getMovesH, getMovesLv, getMovesSuit, getMovesWake } from '#features/heroes/moves/moves.tables'
import { MATERIALS } from '#features/heroes/moves/rules'
import { PC } from '#state/function-ids'
import { AttributeType } from '#state/texts'
import { attrName } from '../attrName'
import { skillNew } from '../battle/skillNew'
import { functionOpen } from '../functionOpen'
import { item, itemNew, KIND } from '../itemNew'
import { extend, numbered, table } from '../rows'
import { tipsShow } from '../tipsShow'

const { LIFE, ATTACK, DEFENCE, CRIT } = AttributeType
const BLOCK = 42
const HARM = 43
const GUARD = 44
const MORE_LIFE = 45
const MORE_ATTACK = 46
const PAGE = 9
const INSIGHT = 806007
const STARS = [3, 4, 5, 6]
const AWAKENS = 5
const AWAKENED = 6
/** Four moves make a saying; each gives its sign to one place. */
const SUITS = [
  { name: '望梅止渴', pair: [MORE_LIFE, 500], four: [MORE_LIFE, 800], skill: '望梅', gain: [GUARD, 800] },
  { name: '七擒七纵', pair: [CRIT, 500], four: [CRIT, 800], skill: '欲擒故纵', gain: [HARM, 800] },
  { name: '虎入羊群', pair: [MORE_ATTACK, 500], four: [MORE_ATTACK, 800], skill: '虎威', gain: [HARM, 800] },
  { name: '横行无忌', pair: [HARM, 400], four: [HARM, 600], skill: '横行', gain: [CRIT, 1000] },
  { name: '髀肉复生', pair: [BLOCK, 500], four: [BLOCK, 800], skill: '老当益壮', gain: [MORE_LIFE, 1000] },
  { name: '智取陈仓', pair: [GUARD, 400], four: [GUARD, 600], skill: '暗度陈仓', gain: [MORE_ATTACK, 1000] },
] as const

extend(functionOpen, { [PC.NEWROLE_MOVES]: { name: '招式', playerLv: 12 } })
extend(tipsShow, {
  90103001: {
    text: '每名武将可穿戴四件招式，每件招式对应固定部位。<br/>穿戴同套招式两件，激活套装属性；穿戴四件，再激活套装技能。<br/>消耗其他招式或招式典籍可强化招式，每强化三级，随机增强一条副属性。<br/>三件同星级的招式可合成一件更高一星的招式，部位与套装同最先选择的一件。<br/>五星招式可觉醒为六星，并获得一条觉醒属性。',
  },
})
/**
 * Matched by position with the entries of `MATERIALS`, so there must be a name for each of them;
 * the position also sets the icon and the quality, which starts at 2.
 */
const BOOKS = ['招式残页', '招式抄本', '招式图谱', '招式秘籍', '招式真传']
extend(itemNew, {
  ...Object.fromEntries(
    Object.entries(MATERIALS).map(([id, exp], i) => [
      id,
      item(BOOKS[i]!, i < 2 ? 'slips' : i < 4 ? 'scroll' : 'book', i + 2, `强化招式时可提供${exp}点经验。`, { bagType: PAGE }),
    ]),
  ),
  [INSIGHT]: item('悟道茶', 'goblet', 6, '静坐一盏茶，五星招式由此觉醒。', { bagType: PAGE }),
})

const attribute = (id: number, num: number, growth: number) => ({ attr: [{ id, num }], num: growth })
/**
 * Throws for an attribute without a row in `attrName`, so whatever the moves raise must be named
 * there first.
 */
const isRate = (id: number) => !!attrName[id]!.rate
/** By place: what its moves raise first of all. */
const MAINS = [attribute(ATTACK, 20, 2), attribute(LIFE, 180, 18), attribute(DEFENCE, 16, 2), attribute(CRIT, 80, 10)]
const EXTRAS = [LIFE, ATTACK, DEFENCE, CRIT, BLOCK, HARM, GUARD, MORE_LIFE, MORE_ATTACK]
/**
 * Plain amounts for each star. Attributes that aren't listed here fall back to 50 per star, and to
 * 40 for growth, which counts one star less: at four stars LIFE has 240 and grows by 180, CRIT 200
 * and 120.
 */
const WORTH: Record<number, number> = { [LIFE]: 60, [ATTACK]: 8, [DEFENCE]: 6 }
const EXTRA = 100
const WAKING = 200
/**
 * Main libraries run from 31 to 64, the lesser ones from 103 to 106 and the awakening one is 200,
 * so the three ranges never meet.
 */
const libraryOf = (star: number, place: number) => 10 * star + place
/**
 * Scales the amount and its growth alike, and looks at the first attribute only: LIFE at four
 * stars is 720 and grows by 72.
 */
const times = ({ attr: [first], num }: (typeof MAINS)[number], by: number) => attribute(first!.id, first!.num * by, num * by)

/** Libraries of attributes, of which moves draw theirs. */
export const movesAttr = table<typeof getMovesAttr>()({
  ...Object.fromEntries(
    STARS.flatMap((star) => [
      ...MAINS.map((main, i) => [libraryOf(star, i + 1), { sid: { 1: times(main, star) } }]),
      [EXTRA + star, { sid: numbered(EXTRAS.map((id) => attribute(id, (WORTH[id] ?? 50) * star, (WORTH[id] ?? 40) * (star - 1)))) }],
    ]),
  ),
  [WAKING]: { sid: numbered([HARM, GUARD, MORE_LIFE, MORE_ATTACK].map((id) => attribute(id, 800, 0))) },
})

/**
 * Suit and place take one digit each, so neither may go past 9. Five stars, suit 2, place 3 give
 * 860523.
 */
const idOf = (star: number, suit: number, place: number) => 860_000 + 100 * star + 10 * suit + place
/**
 * Gives pairs of id and result, ready for `Object.fromEntries`. Places come from the characters of
 * a suit's name, so each name must have exactly four; suits and places count from 1.
 */
const each = <T>(make: (star: number, suit: number, place: number, sign: string) => T) =>
  STARS.flatMap((star) =>
    SUITS.flatMap(({ name }, i) => [...name].map((sign, j) => [idOf(star, i + 1, j + 1), make(star, i + 1, j + 1, sign)] as const)),
  )
/**
 * Three stars fill one of the three, four stars two, five stars all. Six stars fill all three as
 * well, but from library 105, that of five stars.
 */
const LIBRARIES = 3
const NONE = 0
/**
 * As food for other moves a move is worth 25, 50, 100 or 200, doubling with each star. `next`
 * stops at five stars, because the sixth is reached by awakening and not by merging.
 */
export const moves = table<typeof getMoves>()(
  Object.fromEntries(
    each((star, suit, pos) => {
      // A better move has more lesser attributes; an awakened one keeps those it has.
      const build = Array.from({ length: LIBRARIES }, (_, i) => (i < star - 2 ? EXTRA + Math.min(star, AWAKENS) : NONE))
      // Reads the main attribute back from `movesAttr`, so that the catalogue text follows the
      // library. A rate is held in hundredths of a percent: 240 is shown as 2.4%.
      const { id, num } = movesAttr[libraryOf(star, pos)]!.sid[1]!.attr[0]!
      return {
        star,
        pos,
        type: suit,
        witchClass: suit,
        attrM: libraryOf(star, pos),
        exp: 25 * 2 ** (star - 3),
        build1: build[0]!,
        build2: build[1]!,
        build3: build[2]!,
        wake: star === AWAKENED ? WAKING : NONE,
        next: star < AWAKENS ? idOf(star + 1, suit, pos) : NONE,
        book: `${attrName[id]!.name}：+${isRate(id) ? `${num / 100}%` : num}`,
      }
    }),
  ),
)
extend(
  itemNew,
  Object.fromEntries(
    each((star, suit, place, sign) => [star, suit, place, sign] as const).map(([id, [star, suit, place, sign]]) => {
      const { name } = SUITS[suit - 1]!
      const des = `${name}四式之${'一二三四'[place - 1]}，穿戴后提升武将属性。`
      return [id, item(`${name}·${sign}`, sign, star, des, { itemType: KIND.moves, bagType: PAGE })]
    }),
  ),
)
/**
 * Only moves of five stars get a row. Suit and place stay the same, so 860523 becomes 860623.
 */
export const movesWake = table<typeof getMovesWake>()(
  Object.fromEntries(
    each((star, suit, place) => ({ star, to: idOf(AWAKENED, suit, place) })).flatMap(([id, { star, to }]) =>
      star === AWAKENS ? [[id, { wake: WAKING, to, cost: [{ id: INSIGHT, num: 10 }] }]] : [],
    ),
  ),
)
/**
 * Levels run from 0 to three times the stars, so three stars end at level 9. The experience for
 * levels 1, 2 and 3 is 50, 150 and 300.
 */
export const movesLv = table<typeof getMovesLv>()(
  Object.fromEntries(
    STARS.map((star) => [star, { lv: Object.fromEntries(Array.from({ length: 3 * star + 1 }, (_, n) => [n, { exp: 25 * n * (n + 1) }])) }]),
  ),
)

/**
 * These ids link `skillNew` with the four-piece tier of `movesSuit`; both must be formed here.
 */
const skillOf = (suit: number) => 910_000 + suit
const sayAttr = (id: number, num: number) => `${attrName[id]!.name}提高${num / 100}%`
extend(
  skillNew,
  Object.fromEntries(
    SUITS.map(({ skill, gain: [id, num] }, i) => [
      skillOf(i + 1),
      { name: skill, des: `四式合一，${sayAttr(id, num)}`, icon: skill, type: 1, floatType: '' },
    ]),
  ),
)
/** What the skill of a whole suit gives. */
export const gainOfSuit = (suit: number) => {
  // Suits count from 1, as in `type` of a move; a number outside the list throws.
  const [id, num] = SUITS[suit - 1]!.gain
  return { id, num }
}
export const movesSuit = table<typeof getMovesSuit>()(
  Object.fromEntries(
    SUITS.map(({ name, pair, four }, i) => {
      // Two pieces give attributes alone, which a skill of 0 stands for; four name the suit's
      // skill too.
      const tier = ([id, num]: readonly [number, number], skill: number) => ({ name, suitAttr: [{ id, num }], skill })
      return [i + 1, { sId: { 2: tier(pair, 0), 4: tier(four, skillOf(i + 1)) } }]
    }),
  ),
)
/** The catalogue, a page for each number of stars. */
export const movesH = table<typeof getMovesH>()(
  Object.fromEntries(
    STARS.map((star, i) => [
      i + 1,
      {
        star,
        id: numbered(SUITS.map((_, suit) => ({ contain: [1, 2, 3, 4].map((place) => idOf(star, suit + 1, place)) }))),
      },
    ]),
  ),
)
