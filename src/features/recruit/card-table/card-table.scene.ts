import '#samples'
import '#features/recruit/recruit/recruit.module'
import '#windows/popitem.module'
import { layout } from '#layout'
import { mvc } from '#mvc'
import { itemNew } from '#realm/tables/itemNew'
import { sampleRows } from '#samples'
import type { Drawn } from './card'
import * as views from './card-table.views'
import { countsStrip } from './counts'
import { type Show, showOf } from './shows'
import { Table } from './table'

mvc.reg(...Object.values(views))
sampleRows({ itemNew })

const hero = (hero: string, name: string, camp: number, tier: number, star: number, more: Partial<Drawn> = {}): Drawn => ({
  hero,
  name,
  camp,
  tier,
  star,
  isNew: false,
  skills: [
    { icon: '青龙偃月', name: '青龙偃月' },
    { icon: '威', name: '威震华夏' },
  ],
  ...more,
})
const TEN: Drawn[] = [
  hero('dongzhuo', '董卓', 6, 3, 3, { goes: true }),
  hero('huangzhong', '黄忠', 2, 4, 4),
  { icon: 'item/big/pill.png', name: '大还丹', num: 20, camp: 0, tier: 4, star: 0, isNew: false },
  hero('ganning', '甘宁', 3, 5, 4),
  hero('dongzhuo', '董卓', 6, 3, 3, { goes: true }),
  hero('liubei', '刘备', 2, 4, 4, { isNew: true, isGreat: true }),
  hero('zhaoyun', '赵云', 2, 6, 5, { isNew: true, isGreat: true }),
  hero('zhangjiao', '张角', 6, 3, 3, { goes: true }),
  hero('sunquan', '孙权', 3, 4, 4),
  hero('guanyu', '关羽', 2, 7, 5, { isNew: true, isGreat: true }),
]
const way = { rest: () => {} }
export const DrawTen = () => new Table(TEN, way) as never
export const DrawOne = () => new Table([TEN[9]!], way) as never
export const DrawQuick = () => {
  const cards = [101, 102, 401, 104, 105, 201, 202, 501, 204, 205].map((id) => ({ type: 4, id, num: 1, extra: 5 }))
  const price = { icon: 'item/big/plaque.png', text: '99999/10' }
  const tap = () => {}
  const choices = [
    { label: '暂时离开', isQuiet: true, tap },
    { label: '保存结果', tap },
    { label: '再抽十次', price, tap },
  ]
  mvc.open('RecruitPreview', { rewards: cards, states: [], isJump: true, foot: () => ({ note: '剩余次数：100次', choices }) })
  return mvc.getView('RecruitPreview')!.container!
}

const thing = (id: number, num = 1) => ({ type: 2, id, num, extra: 0 })
const prizes = [1006, 1020, 1013, 1021, 1014, 1011, 1020, 1006, 1003, 1021].map((id, i) => thing(id, i + 1))
const many = Object.keys(itemNew)
  .slice(0, 19)
  .flatMap((id) => [thing(Number(id)), thing(Number(id)), thing(Number(id))])
const choose = () => ({ label: '再寻十次', price: { icon: 'item/big/censer.png', text: '99/10' }, tap: () => {} })
const dealt =
  (rewards: ReturnType<typeof thing>[], show: Show, isQuick = false) =>
  () => {
    mvc.open('RecruitTenAlert', { rewards, show, isQuick, extraRewards: [thing(1014, 10)], again: choose })
    return mvc.getView('RecruitTenAlert')!.container!
  }
export const DrawTemple = dealt(prizes, showOf('temple', 0x8fe0c8, 'zuoci', 'lingguan', 'juling'))
export const DrawSouls = dealt(prizes, { ...showOf('souls', 0x78a8ff, 'guanyu'), isHaunted: true })
export const DrawHunt = dealt(many, showOf('hunt', 0xffc24a, 'zhuge', 'zhoucang', 'liaohua'))
export const DrawHuntDone = dealt(many, showOf('hunt', 0xffc24a, 'zhuge'), true)
export const Counts = () => {
  const ui = new (layout([{ counts: countsStrip() }]))()
  ui.counts.dataSource = [{ items: [thing(1010, 99), thing(1011, 99)], left: 99, red: true, tap: () => {} }]
  return ui
}
export const HeroGrown = () => {
  mvc.open('RecruitOneAlert', { id: 205, star: 13 })
  return mvc.getView('RecruitOneAlert')!.container!
}
