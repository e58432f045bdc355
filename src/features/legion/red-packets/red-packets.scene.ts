import { drift } from '#cells/drift'
import { headOf } from '#cells/head-cell'
import { ImgUrlUtil } from '#cells/img-url-util'
import { items, player } from '#samples'
import { LegionRedPackTab1UI, LegionRedPackTab2UI, LegionRedPackTab3UI, LegionRedPackViewUI } from './red-packets.layout'

const HEADS = ['liubei', 'zhouyu', 'diaochan', 'guanyu', 'zhaoyun', 'sunshangxiang', 'caocao']
const open = (tab: number) => {
  const ui = new LegionRedPackViewUI()
  ui.tabs.dataSource = [0, 1, 2]
  ui.tabs.selectedIndex = tab
  return ui
}
export const LegionRedPackSend = () => {
  const ui = open(0)
  const page = ui.mc.ac(new LegionRedPackTab1UI())
  drift(page.rainBox, { skin: 'legionredpack_json.coin', area: [30, 0, 540, 290], count: 12, pace: [0, 9], size: [0.5, 0.8], turn: 9 })
  page.priceImg.skin = ImgUrlUtil.getMiddleItemById(items[3]!.id)
  page.priceLb.text = '99999'
  page.valueImg.skin = ImgUrlUtil.getMiddleItemById(items[4]!.id)
  page.valueLb.text = '99999'
  page.countLb.text = '红包数量：30个'
  page.desLb.text = '恭喜发财！全军团的兄弟姐妹都有份，先到先得，手慢无'
  page.list.dataSource = items.slice(3, 6)
  return ui
}
export const LegionRedPackList = () => {
  const ui = open(1)
  ui.mc.ac(new LegionRedPackTab2UI()).list.dataSource = HEADS.map((head, i) => ({
    head,
    playerName: player,
    drawCount: 28 + (i % 3),
    totalCount: 30,
    isTaken: i % 4 === 2,
    take: () => {},
  }))
  return ui
}
export const LegionRedPackRank = () => {
  const ui = open(2)
  const page = ui.mc.ac(new LegionRedPackTab3UI())
  headOf(page.headItem).setDateByHead('liubei', 0)
  page.nameLb.text = player
  page.vipLb.text = 'V12'
  page.list.dataSource = HEADS.map((_, i) => ({ rank: i + 1, playerName: player, value: '999999', count: '9999' }))
  return ui
}
