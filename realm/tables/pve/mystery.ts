/*
 * Sets up a run through four maps: unlock level, shop, the maps with their closing boxes, and a
 * library of what can be met on the way, grouped by event kind. Maps, WORTH and the lords' fights
 * all go by the same index, so one position stands for one map throughout. Fights are registered
 * as a side effect of building their library rows, which happens once, at load. Events leave out
 * what they don't need, and a common blank row fills the gaps.
 */
import { CELLS } from '#features/pve/mystery-realm/islets'
import type { getMystery, getMysteryLib } from '#features/pve/mystery-realm/mystery-realm.store'
import { EVENT, FORKS_FROM, MEDICINE, SHOP } from '#features/pve/mystery-realm/rules'
import { PC } from '#state/function-ids'
import { AttributeType } from '#state/texts'
import { hold } from '../battle/holds'
import { monsterOf } from '../battle/monsterNew'
import { armies } from '../battle/npcNew'
import { factors } from '../factors'
import { functionOpen } from '../functionOpen'
import { item, itemNew } from '../itemNew'
import { extend, numbered, table } from '../rows'
import { addShop, sale } from '../shopNew'
import { system } from '../system'
import { BREAKSTONE, COIN, JADE, PILL, PLAQUE, SCROLL, SUMMONS, TALLY, things } from '../things'
import { tipsShow } from '../tipsShow'

const PIECES = 1021
extend(functionOpen, { [PC.MYSTERY]: { name: '黄天秘境', playerLv: 25 } })
extend(system, {
  [PC.MYSTERY]: { name: '黄天秘境', functionId: PC.MYSTERY, linkID: PC.MYSTERY, gives: ['mystery', 'mysteryLib'] },
})
extend(factors, { [FORKS_FROM]: { value: '2' } })
extend(tipsShow, {
  908500: {
    text: '黄天秘境每两日重开，逐层择路而上，途中所遇皆不相同。<br/>武将的伤势会一直保留；军营可休整，玩偶可复活武将，黄天秘药可恢复全军。<br/>击败秘境之主可开启宝箱，并前往下一重秘境。<br/>多次走完秘境后，第二重之后将出现通往终极秘境的岔路。',
  },
})
extend(itemNew, { [MEDICINE]: item('黄天秘药', 'pill', 6, '在黄天秘境中服用，恢复全体武将气血，下场战斗属性提升10%。') })
const GOLDEN_EGG = 4313
addShop(SHOP, {
  name: '秘境商店',
  group: 2,
  playerLv: 25,
  coin: JADE,
  desc: '秘境入口的老道士，卖的都是保命的东西。',
  goods: [
    sale(MEDICINE, 1, 60, { only: 3 }),
    sale(SUMMONS, 1, 90, { only: 5 }),
    sale(SCROLL, 20, 80, { only: 5 }),
    sale(PILL, 10, 90, { only: 3 }),
    sale(BREAKSTONE, 100, 60, { only: 3 }),
    sale(PIECES, 30, 75, { only: 3 }),
    sale(PLAQUE, 1, 280, { only: 1 }),
    sale(TALLY, 1, 300, { only: 1 }),
    sale(GOLDEN_EGG, 1, 150, { only: 1 }),
  ],
})

/** How much of everything a map brings; the one beside the third is for the strongest. */
const WORTH = [1, 2, 3, 5]
/**
 * The position gives both the map's id, one higher, and its entry in WORTH, so the two lists must
 * stay equally long and in the same order.
 */
const NAMES = ['黄巾秘径', '太平幽境', '黄天之巅', '终极秘境']
/**
 * All four maps share the layout in CELLS, each with its own copy of every cell. Only name and box
 * differ: the third map's box holds 40 * 3 = 120 JADE, 6 SUMMONS and 1 PLAQUE, the fourth's 200,
 * 10 and 2, while the first two have no PLAQUE.
 */
export const mystery = table<typeof getMystery>()(
  Object.fromEntries(
    NAMES.map((name, i) => [
      i + 1,
      {
        name,
        layer: numbered(CELLS.map((cell, n) => ({ id: n + 1, cell: [...cell] }))),
        box: things(
          [JADE, 40 * WORTH[i]!],
          [SUMMONS, 2 * WORTH[i]!],
          [MEDICINE, 1],
          ...(i > 1 ? [[PLAQUE, i - 1] as [number, number]] : []),
        ),
      },
    ]),
  ),
)

const { ATTACK, DEFENCE, LIFE, SPEED, CRIT } = AttributeType
/** What a pouch of advice raises in the run that takes it, in hundredths of a percent. */
export const ADVICE = [
  ...[10, 20].map((share) => ({ id: ATTACK, share: 100 * share, words: '全体武将攻击提升', icon: 1 })),
  ...[10, 20].map((share) => ({ id: DEFENCE, share: 100 * share, words: '全体武将防御提升', icon: 2 })),
  ...[10, 20].map((share) => ({ id: SPEED, share: 100 * share, words: '全体武将速度提升', icon: 3 })),
  ...[10, 20].map((share) => ({ id: CRIT, share: 100 * share, words: '全体武将暴击提升', icon: 4 })),
  ...[10, 20].map((share) => ({ id: LIFE, share: 100 * share, words: '全体武将生命提升', icon: 5 })),
]
/**
 * The values a row has when its event doesn't set them. A discount of 10,000 is the full price,
 * since good divides by that number.
 */
const NOTHING = { name: '', battleId: 0, reward: [], price: [], item: [], discount: 10_000, employId: 0, desc: '', icon: 0 }
/**
 * The three lists are typed anew because the empty arrays in NOTHING say nothing about their
 * elements.
 */
type Event = Partial<Omit<typeof NOTHING, 'reward' | 'price' | 'item'>> & {
  reward?: { id: number; num: number; paraL: number }[]
  price?: number[]
  item?: { id: number; num: number }[]
}
/**
 * The event is spread last, so what it sets wins over the blank; an empty event, as for the doll
 * and the camp, gives one row of pure defaults.
 */
const library = (all: Event[]) => ({ subId: numbered(all.map((one) => ({ ...NOTHING, ...one }))) })
const prize = (id: number, num: number, paraL = 0) => ({ id, num, paraL })
/**
 * The cast promises at least one army, and only the first is used. With an empty list this line
 * would throw at load.
 */
const [{ soldiers, captains, lord }] = armies as [(typeof armies)[0]]
const FOES = ['黄巾力士', '黄巾斧手', '太平道人', '黄巾哨卫', '地公营', '人公营', '护坛弟子', '黄天死士']
/**
 * Ordinary foes take n from 1 to 8 and the lords 21 to 24. More than 20 foes would run into the
 * lords' numbers.
 */
const battleOf = (n: number) => 850_000 + n
const MEN = 5
/** They are as strong as the player's own: how much so, the map decides. */
const fight = (n: number, leader: number, reward: Event['reward'], name: string) => {
  hold(battleOf(n), 1, leader, MEN)
  return { name, battleId: battleOf(n), reward }
}
/**
 * Price is the full price, and the row stores the reduced one: 90 at 6000 becomes 90 * 6000 /
 * 10,000 = 54. Rounding keeps it whole.
 */
const good = (id: number, num: number, price: number, discount: number) => ({
  item: things([id, num]),
  discount,
  price: [Math.round((price * discount) / 10_000)],
})
const GUESTS = [105, 204, 303, 404, 403, 104, 205, 301]
/**
 * Foes go round the soldiers again when there are more names than soldiers, and alternate between
 * PIECES and SCROLL. Advice rows follow the order of ADVICE, and a share of 1000 is shown as 10%.
 * The last two lords have the same leader but separate battles, 850,023 and 850,024.
 */
export const mysteryLib = table<typeof getMysteryLib>()({
  [EVENT.fight]: library(
    FOES.map((name, i) =>
      fight(
        i + 1,
        soldiers[i % soldiers.length]!,
        [prize(COIN, 3000, 2_000_000), i % 2 ? prize(SCROLL, 2, 1000) : prize(PIECES, 2, 1000)],
        name,
      ),
    ),
  ),
  [EVENT.shop]: library([
    good(SUMMONS, 1, 100, 5000),
    good(SCROLL, 30, 120, 5000),
    good(PILL, 20, 180, 5000),
    good(BREAKSTONE, 150, 90, 6000),
    good(PIECES, 40, 100, 5000),
    good(PLAQUE, 1, 300, 7000),
    good(MEDICINE, 1, 60, 5000),
    good(TALLY, 1, 320, 7000),
  ]),
  [EVENT.hire]: library(GUESTS.map((tid) => ({ employId: monsterOf(tid, 1) }))),
  [EVENT.doll]: library([{}]),
  [EVENT.camp]: library([{}]),
  [EVENT.advice]: library(ADVICE.map(({ words, share, icon }) => ({ desc: `${words}<font color='#6dc9a4'>${share / 100}%</font>`, icon }))),
  [EVENT.lord]: library(
    [captains[0]!, captains[1]!, lord, lord].map((leader, i) =>
      fight(
        21 + i,
        leader,
        [prize(COIN, 20_000 * WORTH[i]!, 4_000_000), prize(SUMMONS, WORTH[i]!), prize(PILL, 5 * WORTH[i]!)],
        ['程远志', '张梁', '张角', '张角·黄天'][i]!,
      ),
    ),
  ),
})
