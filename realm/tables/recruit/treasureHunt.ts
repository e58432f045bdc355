/*
 * Sets up a hunt for artifacts and mounts, plus a lucky hunt with a chosen wish. Prices are
 * written into factors under ids taken from the rules module, while the prizes are worked out from
 * the artifact and mount tables, so a new artifact or mount with pieces enters the pools by
 * itself. Draw rows, wishes, cards, tasks and gifts then build on those lists. The packs start
 * from one list, priced, which feeds both charge and the names of the gifts. The registrations run
 * on import.
 */
import { ARTIFACTS, JADE_DRAWS, LUCK, LUCK_NEEDED, MOUNTS, PRICES, WISH_PRICE, WISHES } from '#features/recruit/treasure-hunt/rules'
import type {
  getTreasureCard,
  getTreasureGift,
  getTreasureWish,
  treasureDrawRows,
  treasureTaskRows,
} from '#features/recruit/treasure-hunt/treasure-hunt.tables'
import { PC } from '#state/function-ids'
import type { Item } from '#state/items'
import { charge, pack } from '../charge'
import { currencyDisplay } from '../currencyDisplay'
import { factors } from '../factors'
import { functionOpen } from '../functionOpen'
import { artifactNew } from '../gear/artifactNew'
import { flagPieces } from '../gear/battleFlags'
import { horse } from '../gear/mounts'
import { item, itemNew, KIND } from '../itemNew'
import { extend, numbered, table } from '../rows'
import { system } from '../system'
import { CHEST, COIN, HAY, JADE, ORE, SILK, things } from '../things'
import { tipsShow } from '../tipsShow'

/**
 * Turns a function that returns a list into one that takes an id and returns a single row, which
 * is the form the table helper is given elsewhere.
 */
type Row<Rows extends () => unknown[]> = (id: number) => ReturnType<Rows>[number]
const SEAL = 1131
const BELL = 1132
const IRON = 131_011
const GEM = 131_012
const FIRE = 131_013
const HUNT = 502
const LUCK_HUNT = 566
const PLACE = 51_601
const NAME = '添宝阁'
extend(itemNew, {
  [SEAL]: item('寻器符', 'talisman', 6, '焚符问路，可于添宝阁寻访神器一次。'),
  [BELL]: item('御马铃', 'bell', 6, '铃声一响，良驹自来，可于添宝阁寻访坐骑一次。'),
})
extend(functionOpen, {
  [HUNT]: { name: NAME, playerLv: 12 },
  [LUCK_HUNT]: { name: '幸运寻宝', playerLv: 15 },
  [PC.FUN_TREASURE_GIFT]: { name: '添宝礼包', playerLv: 12 },
})
extend(system, {
  [PLACE]: { name: NAME, functionId: HUNT, gives: ['treasureDraw', 'treasureWish', 'treasureCard', 'treasureGift', 'treasureTask'] },
})
extend(currencyDisplay, { 7: { judge: [SEAL, JADE] }, 8: { judge: [BELL, JADE] } })
/**
 * Builds one or two bracketed parts joined by a comma. With 200 jade, one SEAL gives an item part
 * of 1 and a coin part of 200; with jade left at 0 only the item part remains.
 */
const priceIn = (token: number, count: number, jade = 0) =>
  [`[${KIND.item},${token},${count}]`, ...(jade ? [`[${KIND.coin},${JADE},${jade}]`] : [])].join()
/**
 * PRICES supplies factor ids, not amounts, in the order one, five, fifty, from. Five cost 900 jade
 * against 1000 singly, and fifty can be paid with tokens only. The defaults of 0 would put a
 * missing id under key 0, so the list must have four entries.
 */
const prices = (pool: number, token: number) => {
  const [one = 0, five = 0, fifty = 0, from = 0] = PRICES[pool]!
  return { [one]: priceIn(token, 1, 200), [five]: priceIn(token, 5, 900), [fifty]: priceIn(token, 50), [from]: '50' }
}
const values = {
  ...prices(ARTIFACTS, SEAL),
  ...prices(MOUNTS, BELL),
  [LUCK_NEEDED]: '1000',
  [WISH_PRICE]: `[${KIND.coin},${JADE},500]`,
  [JADE_DRAWS]: '50',
}
extend(factors, Object.fromEntries(Object.entries(values).map(([id, value]) => [id, { value }])))
extend(tipsShow, {
  51601: {
    text: '在添宝阁可寻访神器与坐骑。<br/>寻宝可得幸运值，集满后可进行积分召唤；幸运寻宝的幸运值用于翻牌。<br/>幸运寻宝须先选择心愿大奖，每期可免费更换一次。<br/>寻宝符不足时，可用玉币补足，每日次数有限。<br/>每期寻宝持续一周，期满后成就与礼包重新开始。',
  },
})

/** The pieces that make a whole one. */
const [artifacts, mounts] = [artifactNew, horse].map((all) => Object.values(all).flatMap(({ sensitize }) => sensitize.slice(0, 1)))
/**
 * Keeps the ids and replaces the counts. A missing list counts as empty, which the lookup by index
 * further down relies on.
 */
const some = (all: Item[] = [], num: number) => all.map(({ id }) => ({ id, num }))
/** The last mounts are the best. */
const steeds = mounts!.slice(-4)
const kind = (type: number, drawId: number, name: string, rate: number, award: Item[], wishTab = 0) => ({
  type,
  drawId,
  name,
  rate,
  award,
  wishTab,
  day: 1,
})
const forArtifacts = things([FIRE, 1], [GEM, 2], [IRON, 5])
const forMounts = things([HAY, 2000], [HAY, 800], [SILK, 3])
/**
 * Rates are out of 10,000 and must add up to that for each drawId within a type: the artifacts
 * have 200 + 1800 + 4500 + 3500, a lucky pool 300 + 2200 + 7500. WISHES must list the artifact
 * pool first and the mount pool second, since i picks the prizes. The wish row has no award of its
 * own, as the player chooses it.
 */
export const treasureDraw = table<Row<typeof treasureDrawRows>>()(
  numbered([
    kind(ARTIFACTS, ARTIFACTS, '整件', 200, artifacts!),
    kind(ARTIFACTS, ARTIFACTS, '残片', 1800, some(artifacts, 2)),
    kind(ARTIFACTS, ARTIFACTS, '神材', 4500, forArtifacts),
    kind(ARTIFACTS, ARTIFACTS, '杂宝', 3500, things([COIN, 20_000], [ORE, 10])),
    kind(MOUNTS, MOUNTS, '整匹', 200, steeds),
    kind(MOUNTS, MOUNTS, '碎片', 1800, some(mounts, 3)),
    kind(MOUNTS, MOUNTS, '草料', 4500, forMounts),
    kind(MOUNTS, MOUNTS, '战旗', 1500, some(flagPieces, 3)),
    kind(MOUNTS, MOUNTS, '杂宝', 2000, things([COIN, 20_000], [1025, 20])),
    ...WISHES.flatMap((pool, i) => [
      kind(LUCK, pool, '心愿', 300, [], 1),
      kind(LUCK, pool, '碎片', 2200, some([artifacts, mounts][i], 3)),
      kind(LUCK, pool, '材料', 7500, [forArtifacts, forMounts][i]!),
    ]),
  ]),
)
/**
 * Candidates for the wish, numbered from 1 within each pool. The first two mounts are left out, so
 * id 1 in the mount pool is the third mount.
 */
export const treasureWish = table<typeof getTreasureWish>()(
  Object.fromEntries(
    [artifacts!, mounts!.slice(2)].map((all, i) => [WISHES[i]!, { id: numbered(all.map((whole) => ({ itemShow: [whole] }))) }]),
  ),
)
/**
 * The card with wishTab 1 has no item, like the wish row among the draws. The counts 1 + 1 + 7
 * make nine cards.
 */
export const treasureCard = table<typeof getTreasureCard>()({
  1: { wishTab: 0, num: 1, item: things([CHEST, 3]) },
  2: { wishTab: 1, num: 1, item: [] },
  3: { wishTab: 0, num: 7, item: things([SEAL, 5]) },
})
const task = (times: number, id: number, num: number) => ({ describe: '寻宝达成{1}次可获得', times, item: things([id, num]) })
export const treasureTask = table<Row<typeof treasureTaskRows>>()({
  1: task(5, SEAL, 1),
  2: task(10, BELL, 2),
  3: task(30, SEAL, 5),
  4: task(60, BELL, 5),
  5: task(100, 1003, 2),
  6: task(200, FIRE, 10),
})

/** Free in each round, and the same each time. */
const FREE = 11_010
const SINGLE = 11_001
const GREAT = 11_002
/**
 * The one place for a pack's name and its price in fen. Gifts look their name up here by chargeId,
 * so a pack needs its row before a gift can use it.
 */
const priced: Record<number, [name: string, fen: number]> = {
  [FREE]: ['每周赠礼', 0],
  [SINGLE]: ['神器特惠', 6800],
  11003: ['坐骑特惠', 6800],
  [GREAT]: ['神器大礼', 12_800],
  11004: ['坐骑大礼', 12_800],
  11011: ['寻器礼包·壹', 600],
  11012: ['寻器礼包·贰', 3000],
  11013: ['御马礼包·壹', 600],
  11014: ['御马礼包·贰', 3000],
}
/** Where packs are listed that come one at a time. */
const SINGLES = 115
const GREATS = 116
const lists: Record<number, number> = { [SINGLE]: SINGLES, [GREAT]: GREATS }
// Object keys arrive as text, hence Number(id) for the lookup. A pack not found in lists gets type
// 1: 11011 does, while SINGLE gets 115. The type stands after the spread so that it wins over one
// set by pack.
extend(
  charge,
  Object.fromEntries(Object.entries(priced).map(([id, [name, fen]]) => [id, { ...pack(name, fen), type: lists[Number(id)] ?? 1 }])),
)
/**
 * The name is read while the module loads, so a chargeId without a row in priced throws on import.
 */
const gift = (round: number, chargeId: number, price: number, times: number, ...item: [id: number, num: number][]) => ({
  round,
  chargeId,
  price,
  times,
  item: things(...item),
  name: priced[chargeId]![0],
})
const listed = <R>(...rows: R[]) => ({ id: numbered(rows) })
const free = (round: number) => gift(round, FREE, 0, 1, [SEAL, 1], [BELL, 1])
/**
 * In the list of SINGLES the name is replaced by "pool;id", and it has to stand after the spread
 * to take effect. The pieces given belong to the thing named only while the first artifact and the
 * last mount have pieces of their own, because those without any are missing from artifacts and
 * mounts.
 */
export const treasureGift = table<typeof getTreasureGift>()({
  114: listed(
    free(1),
    gift(1, 11_011, 12, 3, [SEAL, 3], [IRON, 10]),
    gift(1, 11_012, 68, 3, [SEAL, 16], [GEM, 10], [JADE, 100]),
    free(2),
    gift(2, 11_013, 12, 3, [BELL, 3], [HAY, 5000]),
    gift(2, 11_014, 68, 3, [BELL, 16], [HAY, 20_000], [JADE, 100]),
  ),
  [SINGLES]: listed(
    { ...gift(1, SINGLE, 168, 1, [artifacts![0]!.id, 20], [SEAL, 10]), name: `${ARTIFACTS};${Object.keys(artifactNew)[0]}` },
    { ...gift(2, 11_003, 168, 1, [mounts!.at(-1)!.id, 30], [BELL, 10]), name: `${MOUNTS};${Object.values(horse).at(-1)!.card}` },
  ),
  [GREATS]: listed(
    gift(1, GREAT, 328, 1, [artifacts!.at(-1)!.id, 20], [SEAL, 30], [FIRE, 20], [JADE, 680]),
    gift(2, 11_004, 328, 1, [mounts!.at(-2)!.id, 30], [BELL, 30], [HAY, 50_000], [JADE, 680]),
  ),
})
