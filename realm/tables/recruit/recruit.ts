import type { getRecruit, getRecruitGift, getRecruitPoint } from '#features/recruit/recruit/recruit.tables'
import { charge, pack } from '../charge'
import { currencyDisplay } from '../currencyDisplay'
import { fighter } from '../fighter'
import { functionOpen } from '../functionOpen'
import { item, itemNew } from '../itemNew'
import { extend, numbered, table } from '../rows'
import { PLACE, system } from '../system'
import { JADE, PLAQUE, SUMMONS } from '../things'

/** For recruiting that lasts some days only. */
export const INVITATION = 1102
const EXP_PILL = 1006
const INCENSE = 1103
export const RECRUIT = 220
extend(functionOpen, { [RECRUIT]: { name: '招募' } })
/** The hall of the camps. */
export const HALL = 55702
extend(system, { [HALL]: { name: '将军府', functionId: RECRUIT, linkID: HALL, gives: ['recruit', 'shogunShop'] } })
extend(system, { [PLACE.recruit]: { name: '招募', functionId: RECRUIT, linkID: RECRUIT, gives: [] } })

const tally = (camp: string, icon: string) => item(`${camp}国兵符`, icon, 6, `招募${camp}国武将所得，可在将军府商店中兑换。`)
/** What draws of three of the camps leave. */
const TALLIES: Record<number, number> = { 1: 1104, 2: 1105, 3: 1106 }
extend(itemNew, { 1104: tally('魏', 'plaqueWei'), 1105: tally('蜀', 'plaqueShu'), 1106: tally('吴', 'plaqueWu') })
extend(currencyDisplay, {
  1: { judge: [SUMMONS, JADE] },
  ...Object.fromEntries([2, 4].map((id) => [id, { judge: [PLAQUE, JADE] }])),
  3: { judge: [INVITATION, JADE] },
})

const bonus = (num: number) => [{ id: EXP_PILL, num }]
/** Heroes of one camp: a hundred times its number. */
export const CAMPS = [1, 2, 3, 5]
export const recruit = table<typeof getRecruit>()({
  ...Object.fromEntries(
    CAMPS.map((camp) => {
      const left = (num: number) => (TALLIES[camp] ? [...bonus(num), { id: TALLIES[camp], num }] : bonus(3 * num))
      return [100 * camp, { type: 100 * camp, extraOne: left(1), extraTen: left(10) }]
    }),
  ),
  1: { type: 1, extraOne: bonus(1), extraTen: bonus(10) },
  2: { type: 2, extraOne: bonus(3), extraTen: bonus(30) },
  3: { type: 3, extraOne: [], extraTen: [] },
})
/** What draws cost, by factor: "[kind,id,count]" of one and of ten, in things and in jade. */
export const recruitPrices = {
  801: `[2,${SUMMONS},1]`,
  802: `[2,${SUMMONS},10]`,
  803: `[2,${PLAQUE},1]`,
  804: `[2,${PLAQUE},10]`,
  805: `[2,${INVITATION},1]`,
  806: `[2,${INVITATION},10]`,
  811: `[1,${JADE},100]`,
  812: `[1,${JADE},1000]`,
  813: `[1,${JADE},280]`,
  814: `[1,${JADE},2800]`,
  819: `[2,${PLAQUE},2]`,
  820: `[2,${PLAQUE},20]`,
}
/** Points that win a hero of five stars. There is always a next one for whoever goes on. */
const POINTS = [100, 300, 600, 1000, 1500, 2000, 2600, 3200, 4000, 5000, 6000, 7000, 8500, 10_000, 12_000, 15_000, 20_000]
export const recruitPoint = table<typeof getRecruitPoint>()(numbered(POINTS.map((point) => ({ point }))))
/** Packs for whoever has just drawn ten great heroes. */
const GIFTS = 223
extend(functionOpen, { [GIFTS]: { name: '招贤礼包', playerLv: 6 } })
extend(charge, { 123: pack('招贤礼包·二', 600), 124: pack('招贤礼包·三', 3000), 125: pack('招贤礼包·四', 9800) })
const gift = (price: number, limit: number, plaques: number, ...more: readonly [id: number, num: number][]) => ({
  charge: price,
  limit,
  reward: [{ id: PLAQUE, num: plaques }, ...more.map(([id, num]) => ({ id, num }))],
})
export const recruitGift = table<typeof getRecruitGift>()({
  1: gift(0, 1, 1, [SUMMONS, 3]),
  2: gift(123, 3, 2, [EXP_PILL, 10]),
  3: gift(124, 2, 12, [JADE, 300]),
  4: gift(125, 1, 40, [JADE, 980], [EXP_PILL, 100]),
})
/** Who may come, by camp; gods and demons come together. */
export const shogunReward = table()(
  Object.fromEntries(
    CAMPS.flatMap((camp) => [5, 4].map((type) => ({ camp, type }))).flatMap(({ camp, type }, i) => {
      const heroes = Object.values(fighter).filter(
        (one) => one.initialStar === type && (one.camp === camp || (camp === 5 && one.camp === 6)),
      )
      return heroes.length ? [[i + 1, { camp, type, item: heroes.map(({ id }) => `[4,${id},1]`).join(';') }]] : []
    }),
  ),
)
const good = (id: number, num: number, camp: number, price: number, times: number) => ({
  item: { id, num },
  cost: { id: TALLIES[camp]!, num: price },
  times,
})
/** What the hall has for tallies; so often a week. */
export const shogunShop = table()({
  1: good(102, 1, 1, 80, 1),
  2: good(202, 1, 2, 80, 1),
  3: good(301, 1, 3, 80, 1),
  4: good(PLAQUE, 1, 1, 5, 20),
  5: good(PLAQUE, 1, 2, 5, 20),
  6: good(PLAQUE, 1, 3, 5, 20),
  7: good(INCENSE, 10, 1, 10, 3),
  8: good(INCENSE, 10, 2, 10, 3),
  9: good(INCENSE, 10, 3, 10, 3),
})
