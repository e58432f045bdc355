import '#samples'
import '#features/recruit/recruit/recruit.module'
import { mvc } from '#mvc'
import type { Drawn } from './card'
import * as views from './card-table.views'
import { Table } from './table'

mvc.reg(...Object.values(views))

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
