import type {
  getThreeKEquip,
  getThreeKLv,
  getThreeKShow,
  getThreeKTask,
  getThreeKUnlock,
} from '#features/heroes/three-kingdoms/three-kingdoms.tables'
import { PC } from '#state/function-ids'
import type { Item } from '#state/items'
import { currencyDisplay } from '../currencyDisplay'
import { factors } from '../factors'
import { functionOpen } from '../functionOpen'
import { mission } from '../goals'
import { item, itemNew } from '../itemNew'
import { extend, numbered, table } from '../rows'
import { PLACE, system } from '../system'
import { COUNT } from '../task'

/** What a page costs, and what makes a level come sooner. */
export const INK = 1042
export const HOURGLASS = 1043
export const TREASURE = 25
const NAME = '三国志'
/** Where the game leads to the records. */
export const RECORDS = 204_001
extend(itemNew, {
  [INK]: item('史笔', 'brush', 4, '可翻阅三国志一页，必得一件典藏。'),
  [HOURGLASS]: item('沙漏', 'hourglass', 4, '三国志升级时，可缩短五分钟。'),
})
extend(functionOpen, { [PC.THREEK_STEP1]: { name: NAME, playerLv: 8 }, [PC.THREEK_STEP2]: { name: NAME, playerLv: 8 } })
extend(system, { [RECORDS]: { name: NAME, functionId: PC.THREEK_STEP1, linkID: RECORDS, gives: ['threeKTask', TREASURE] } })
extend(currencyDisplay, { 25: { judge: [TREASURE, INK] } })
/** A page's price, what speeds up a level, and the level from which on pages turn by themselves. */
extend(factors, { 47000: { value: `[2,${INK},1]` }, 47001: { value: `[2,${HOURGLASS},1]` }, 47003: { value: '2' } })

export const threeKUnlock = table<typeof getThreeKUnlock, 'goal'>()({
  1: mission('level', 8, [INK, 20]),
  2: mission('stages', 3, [INK, 20]),
  3: mission('heroes', 5, [INK, 20]),
  4: mission('heroLevel', 10, [INK, 20]),
  5: mission('recruits', 3, [INK, 20]),
  6: mission('login', 1, [INK, 50]),
})

type Award = [id: number, num: number]
const task = (count: number, num: number, taskDesc: string, jumpId: number, next: number, ...reward: Award[]) => ({
  count,
  num,
  taskDesc,
  jumpId,
  next,
  taskTitle: NAME,
  reward: reward.map(([id, num]): Item => ({ id, num })),
})
const pages = (num: number, next: number, ink: number) =>
  task(COUNT.pages, num, `今日翻阅三国志${num}次`, RECORDS, next, [INK, ink], [HOURGLASS, 1])
/** One a day after the other. What counts is what was done that day. */
export const threeKTask = table<typeof getThreeKTask, 'count'>()({
  1: task(COUNT.login, 1, '今日登录游戏', RECORDS, 2, [INK, 20]),
  2: pages(5, 3, 10),
  3: task(COUNT.stages, 1, '今日通关主线关卡1次', PLACE.stages, 4, [INK, 20]),
  4: pages(15, 5, 15),
  5: task(COUNT.quickBattles, 1, '今日快速作战1次', PC.QUICK_CHALLENGE, 6, [INK, 20]),
  6: pages(30, 7, 20),
  7: task(COUNT.recruits, 1, '今日招募武将1次', PLACE.recruit, 8, [INK, 20]),
  8: pages(60, 0, 40),
})

const LEVELS = 20
const QUALITIES = [20, 30, 40, 50, 60, 70, 80]
/** Each level moves the chances a little towards better pieces. */
const ratesAt = (level: number) => {
  const weights = QUALITIES.map((_, i) => Math.exp(-((i - level / 3.2) ** 2) / 2.4) * (i > level / 2.5 + 2.5 ? 0 : 1))
  const sum = weights.reduce((a, b) => a + b)
  const shares = weights.map((weight) => Math.round((10_000 * weight) / sum))
  const rest = 10_000 - shares.reduce((a, b) => a + b)
  const most = shares.indexOf(Math.max(...shares))
  return Object.fromEntries(QUALITIES.flatMap((quality, i) => (shares[i] ? [[quality, shares[i]! + (i === most ? rest : 0)]] : [])))
}
export const threeKLv = table<typeof getThreeKLv>()(
  Object.fromEntries(
    Array.from({ length: LEVELS }, (_, i) => {
      const level = i + 1
      return [
        level,
        { cost: [{ id: TREASURE, num: 60 * level * level }], time: Math.min(4 * 3600, 60 * level ** 2), rates: ratesAt(level) },
      ]
    }),
  ),
)

const GRADE = ['', '', '寻常', '精良', '卓越', '稀世', '传世', '绝世', '神授']
const FIGURE = 1
const FILM = 3
const ICON = 2
const SLOTS = ['将影', '亲兵', '兵刃', '铠甲', '头盔', '战靴', '营帐', '战旗', '战马', '玉佩', '兵书']
const EMBLEMS = ['', '', 'sword', 'armour', 'helmet', 'boots', 'tent', 'banner', 'horse', 'jade', 'book']
const GENERALS = ['zhangjiao', 'dianwei', 'zhangfei', 'zhaoyun', 'guanyu', 'lvbu', 'guanyu_saint']
const GUARDS = ['qun_spearman', 'qun_archer', 'wu_swordsman', 'shu_spearman', 'wei_swordsman', 'wei_archer', 'shu_archer']
const BEST = 80
const look = (slot: number, quality: number) => {
  const name = `${GRADE[quality / 10]}${SLOTS[slot - 1]}`
  const icon = EMBLEMS[slot - 1]!
  const i = QUALITIES.indexOf(quality)
  if (slot < 3) return { name, icon, type1: FIGURE, res: (slot === 1 ? GENERALS : GUARDS)[i]! }
  return { name, icon, type1: slot === SLOTS.length && quality === BEST ? FILM : ICON, res: 'threeK_book' }
}
export const threeKEquip = table<typeof getThreeKEquip>()(
  Object.fromEntries(
    QUALITIES.map((quality) => [
      quality,
      { name: GRADE[quality / 10]!, qualityS: quality, id: numbered(SLOTS.map((_, i) => look(i + 1, quality))) },
    ]),
  ),
)
const TENT = 7
/** Tents of the better kinds. */
export const threeKShow = table<typeof getThreeKShow>()({
  [TENT]: { quality: Object.fromEntries(QUALITIES.filter((q) => q >= 50).map((q) => [q, { show: `${q < 70 ? 2000 : 3000}_1` }])) },
})
