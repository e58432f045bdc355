import type { giftCultivateRows } from '#features/commerce/open-server-packs/open-server-packs.tables'
import { PC } from '#state/function-ids'
import { charge, pack } from '../charge'
import { functionIcon, icon, TOP } from '../functionIcon'
import { functionOpen } from '../functionOpen'
import { extend, table } from '../rows'
import { COIN, JADE, PILL, PLAQUE, SCROLL, SUMMONS, TALLY } from '../things'

extend(functionOpen, { [PC.GIFT_CULTIVATE]: { name: '开服礼包', playerLv: 9 } })
extend(functionIcon, { 1900: icon(PC.GIFT_CULTIVATE, TOP, 3, 0, ['开服', 'gift-feast']) })

/** By day: its price, the picture that stands for it, and how much of the line's things there is. */
const DAYS = [
  { yuan: 6, look: 'gift-green', share: 1 },
  { yuan: 12, look: 'gift-blue', share: 2 },
  { yuan: 18, look: 'scroll-blue', share: 3 },
  { yuan: 30, look: 'gem-plum', share: 5 },
  { yuan: 68, look: 'tally-plum', share: 11 },
  { yuan: 98, look: 'royalChest-red', share: 16 },
  { yuan: 168, look: 'royalChest-gold', share: 28 },
]
/** So many days later it is sold for half the price. */
const LATER = 10
type Thing = readonly [id: number, each: number]
let next = 22_700
const sell = (name: string, yuan: number) => {
  const id = next++
  extend(charge, { [id]: pack(name, Math.round(100 * yuan)) })
  return id
}
const line = (name: string, banner: string, first: number, stars: number, ...things: Thing[]) => ({
  name,
  banner,
  condition: stars ? [{ type: 1, num: stars }] : [],
  gift: Object.fromEntries(
    DAYS.map(({ yuan, look, share }, i) => {
      const [time, title] = [first + i, `${name}·${i + 1}`]
      const reward = [...things.map(([id, each]) => ({ id, num: Math.ceil(each * share) })), { id: JADE, num: 10 * yuan }]
      return [
        i + 1,
        {
          time,
          reward,
          icon1: look,
          chargeId: sell(title, yuan),
          limit: [time + LATER, sell(`${title}（折扣）`, yuan / 2)] as [number, number],
        },
      ]
    }),
  ),
})
export const giftCultivate = table<(id: number) => ReturnType<typeof giftCultivateRows>[number]>()({
  1: line('开服礼包', 'zhaoyun-gift-red', 1, 0, [SUMMONS, 2], [COIN, 20_000]),
  2: line('名将之路', 'guanyu-tally-gold', 12, 0, [TALLY, 0.8], [SCROLL, 6]),
  3: line('霸业宏图', 'caocao-royalChest-plum', 20, 6, [PLAQUE, 1], [PILL, 5]),
})
