/*
 * Builds the forest's data: five parts with their layers and battles, the finds, the wares of two
 * shops and the rewards for layers reached. Part and layer numbers both count from 1, and battle,
 * foe and find ids are all computed from them by small exported functions. Building the layer
 * table also registers a battle for each layer through hold, so importing the module has that
 * effect. LAYERS from the rules fixes the depth of each part and the place of its lord.
 */
import type { getAncientForest, getAncientForestEvent, getAncientForestWares } from '#features/pve/forest/forest.store'
import { ATTRIBUTES, AWARD, DRUGS, EVENT, LAYERS, SECRET, SHOT_PRICES, SHOTS } from '#features/pve/forest/rules'
import { PC } from '#state/function-ids'
import { AttributeType } from '#state/texts'
import { hold } from '../battle/holds'
import { factors } from '../factors'
import { functionOpen } from '../functionOpen'
import { extend, table } from '../rows'
import { system } from '../system'
import { BREAKSTONE, COIN, JADE, ORE, PILL, PLAQUE, SCROLL, SUMMONS, TALLY, things } from '../things'
import { tipsShow } from '../tipsShow'

extend(functionOpen, { [PC.FOREST]: { name: '远古之森', playerLv: 24 } })
extend(system, {
  [PC.FOREST]: { name: '远古之森', functionId: PC.FOREST, linkID: PC.FOREST, gives: ['ancientForestWares', 'forestTarget'] },
})
const { ATTACK, DEFENCE, CRIT } = AttributeType
/** In hundredths of a percent: what the three drugs heal. */
export const HEALS = [2000, 4000, 8000]
/**
 * The length of this list is also the number of shots written to the factors, so a sixth price
 * would allow for a sixth shot there.
 */
export const PRICES = [50, 80, 120, 180, 260]
/** What kills raise, and by how much each time. */
export const RAISED = [ATTACK, DEFENCE, CRIT]
/**
 * One amount serves all the attributes in RAISED; the factor repeats it after each attribute's id.
 */
export const RISE = 100
/**
 * Numbers the values from 1: HEALS becomes "1:2000,2:4000,3:8000".
 */
const numbered = (values: readonly number[]) => values.map((value, i) => `${i + 1}:${value}`).join(',')
extend(factors, {
  [SHOTS]: { value: String(PRICES.length) },
  [SHOT_PRICES]: { value: numbered(PRICES) },
  [DRUGS]: { value: numbered(HEALS) },
  [ATTRIBUTES]: { value: RAISED.map((id) => `${id}:${RISE}`).join(',') },
})
extend(tipsShow, {
  904230: {
    text: '每周派出至多五名武将深入古森，途中不可更换。<br/>武将单骑应战，伤势会一直保留；可用药剂疗伤，阵亡者可凭贵族特权复活。<br/>击败敌人可得奖励、药剂、属性加成，或发现神秘商店的货物。<br/>诸葛连弩可直接重创敌人。每周一重置队伍，已通关的层数永久保留。',
  },
})

const HERBS = 1020
const PARTS = ['林缘', '幽径', '雾沼', '古木', '龙眠']
const CAPTAIN = 2
const LORD = 3
/**
 * The last layer is tested first, so it gets the lord even when its number is a multiple of five.
 */
const signOf = (layerId: number) => (layerId === LAYERS ? LORD : layerId % 5 === 0 ? CAPTAIN : 1)
const FOES = [105, 303, 404, 204, 403, 104, 301, 401, 205, 402, 302, 102]
/**
 * The shift of five per part keeps neighbouring parts from opening with the same foe: layer 1 of
 * part 1 takes index 6, hero 301, and layer 1 of part 2 takes index 11, hero 102.
 */
export const foeAt = (part: number, layerId: number) => FOES[(layerId + 5 * part) % FOES.length]!
/**
 * Part 1, layer 7 is battle 423107. A part has a hundred numbers, and with layers counted from 1
 * the ids stay distinct as long as LAYERS is no more than 100.
 */
export const battleOf = (part: number, layerId: number) => 423_000 + 100 * part + layerId
/**
 * One entry for each of PARTS, in the same order; a new part needs its day here.
 */
const DAYS = [0, 7, 14, 30, 45]
/** So many players who have reached the end of a part open the next one before its day. */
const PIONEERS = 30
export const ancientForest = table<typeof getAncientForest>()(
  Object.fromEntries(
    PARTS.map((name, i) => {
      const part = i + 1
      const layer = (layerId: number) => {
        const sign = signOf(layerId)
        // A captain stands 5 levels above his layer and a lord 10. Layer 5 of part 2, held by a
        // captain, comes to 22 + 5 + 5 = 32.
        const level = 22 * i + layerId + 5 * (sign - 1)
        const battleId = battleOf(part, layerId)
        // The battle has to be held under the same id that the row carries, or the layer would
        // point to a fight that this table never set up.
        hold(battleId, level, foeAt(part, layerId), 1)
        return { name: `${name}·第${layerId}层`, sign, battleId }
      }
      const layerId = Object.fromEntries(Array.from({ length: LAYERS }, (_, n) => [n + 1, layer(n + 1)]))
      // Since i is one less than the part, it names the part before: part 3 looks at part 2, and
      // part 1 gets 0, which is no part.
      return [part, { limit1: DAYS[i]!, limit2: [i, LAYERS, PIONEERS], layerId }]
    }),
  ),
)

/** In each part of the wood a kind of find has a row of its own. */
export const findAt = (part: number, type: number) => 10 * part + type
/**
 * Entries are parted by semicolons and their fields by commas. In part 3 the coins of the grown
 * find read 3000 and 2400, and those of the fixed finds 6000.
 */
const finds = (part: number) => ({
  [findAt(part, EVENT.grown)]: { subId: { 1: { effect: `1,${COIN},${1000 * part},1,${800 * part};2,${HERBS},${part},5,1` } } },
  [findAt(part, EVENT.fixed)]: {
    subId: {
      1: { effect: `1,${COIN},${2000 * part};2,${SCROLL},${4 * part}` },
      2: { effect: `1,${COIN},${2000 * part};2,${PILL},${4 * part}` },
    },
  },
})
/**
 * The rows of all parts are merged into one object, so their ids must differ; of two equal ids the
 * later part would silently win.
 */
export const ancientForestEvent = table<typeof getAncientForestEvent>()(Object.assign({}, ...PARTS.map((_, i) => finds(i + 1))))

/**
 * The discount is the share still to be paid, in ten-thousandths, and the stored price already has
 * it taken off: 100 at 7000 is stored as 70. Taking it off again from the stored price would count
 * it twice.
 */
const good = (name: string, id: number, num: number, price: number, discount = 10_000) => ({
  name,
  item: [{ id, num }],
  discount,
  price: [{ id: JADE, num: Math.round((price * discount) / 10_000) }],
})
export const ancientForestWares = table<typeof getAncientForestWares>()({
  [SECRET]: {
    subId: {
      1: good('招贤令', SUMMONS, 1, 100, 7000),
      2: good('止血草', HERBS, 20, 60),
      3: good('兵法残卷', SCROLL, 20, 80, 7000),
      4: good('大还丹', PILL, 10, 60, 8000),
      5: good('精铁矿', ORE, 30, 75, 8000),
      6: good('突破石', BREAKSTONE, 150, 70, 7000),
      7: good('虎符', TALLY, 1, 320, 8000),
      8: good('高级招贤令', PLAQUE, 1, 300, 7000),
    },
  },
  [AWARD]: {
    subId: {
      1: good('高级招贤令', PLAQUE, 2, 600, 5000),
      2: good('虎符', TALLY, 2, 640, 5000),
      3: good('兵法残卷', SCROLL, 60, 240, 5000),
      4: good('突破石', BREAKSTONE, 400, 190, 5000),
    },
  },
})
const goals = [5, 10, 20, 30, 40, 50, 60, 70, 80, 90, 100]
/**
 * Layers that are multiples of 20 give PLAQUE instead of SUMMONS. Layer 40 brings 400 JADE, 2
 * PLAQUE and 160,000 COIN; layer 50, the sixth goal, brings 500 JADE, 6 SUMMONS and 200,000 COIN.
 */
export const forestTarget = table()(
  Object.fromEntries(
    goals.map((layerId, i) => [
      i + 1,
      {
        id: i + 1,
        layerId,
        reward: things([JADE, 10 * layerId], layerId % 20 ? [SUMMONS, 1 + i] : [PLAQUE, layerId / 20], [COIN, 4000 * layerId]),
      },
    ]),
  ),
)
