import { drawItem } from '#cells/draw-item'
import { headOf } from '#cells/head-cell'
import { HeadItemCell2UI } from '#cells/head-cell.layout'
import { ItemJBN3 } from '#cells/item-cell'
import { ItemCellUI } from '#cells/item-cell.layout'
import { ABOVE_FOOT, BILL, bill, pageWall } from '#cells/sale.layout'
import { ShowNoneViewUI } from '#cells/small-cells.layout'
import { sheet } from '#framework/layout/frames'
import { box, button, cell, column, count, hint, image, layout, line, list, name, row, text, use, whole } from '#layout'
import { type Row, tapPrize } from '#play/rows'
import type { Item } from '#state'

export const ThousandWishItemUI = layout(134, 174, [
  image('sale_json.leaf_plum', { x: 3, y: 3 }),
  { dayTxt: count('第999天', { y: 12, w: 124, h: 34, size: 22, align: 'center' }) },
  { item: use(ItemCellUI, { y: 53, scale: 0.94 }) },
])
const ThousandWishItem = cell(ThousandWishItemUI, (ui, day: Row & { day: number }) => {
  ui.dayTxt.text = `第${day.day}天`
  drawItem(ui.item, day.items[0])
  ui.item.setClickHandler(() => tapPrize(day))
})
export const ThousandWishViewUI = layout(
  whole([
    pageWall(),
    bill('sale/bill/diaochan--plum.png', '千抽许愿', [
      { opendayDesc: count('99天后20:00许愿开奖'), chatTxt: hint('每天领取赠礼\n可增加许愿大奖的权重', { w: 320, lines: 2 }) },
      line({ gap: 18 }, [
        { ball: use(ItemCellUI) },
        column(
          { w: 172, gap: 6 },
          { btnPreview: button('奖励预览', 'common_json.btn_15'), btnRecord: button('许愿记录', 'common_json.btn_15') },
        ),
      ]),
    ]),
    { list: list(ThousandWishItem, { y: BILL - 8, w: 700, bottom: ABOVE_FOOT + 136, gap: 6 }) },
    box({ x: 0, right: 0, bottom: ABOVE_FOOT, h: 136, skin: 'common/bg/itembg.png', rim: 0 }, [
      { proTxt: text('', { y: 10, w: 620, align: 'center' }) },
      { btnGet: button('一键领取', 'common_json.btn_9', { bottom: 10, w: 260, h: 78 }) },
    ]),
  ]),
)

interface Wish {
  id: number
  wishReward1: Item[]
  wishReward2: Item[]
  num: number
  soon: boolean
  finish: boolean
}
export const ThousandWishRewardItemUI = layout(
  610,
  row({ skin: 'common_json.row', gap: 8 }, [
    column({ w: 130, gap: 2 }, { opendayTxt: name('开服第99天', { size: 22 }), soon: hint('即将开始') }),
    column(
      { w: 130, gap: 2 },
      { list: list(ItemJBN3, { w: 120, across: true }), drawNum: hint('抽取\n99名玩家', { w: 120, lines: 2, align: 'center' }) },
    ),
    { list2: list(ItemJBN3, { w: 270, across: true }) },
  ]),
)
const ThousandWishRewardItem = cell(ThousandWishRewardItemUI, (ui, { id, wishReward1, wishReward2, num, soon, finish }: Wish) => {
  ui.opendayTxt.text = `开服第${id}天`
  ui.soon.text = soon ? '即将开始' : finish ? '已开奖' : ''
  ui.list.dataSource = wishReward1
  ui.list2.dataSource = wishReward2
  ui.drawNum.text = `抽取\n${num}名玩家`
})
export const ThousandWishRewardViewUI = layout(
  sheet({ title: '奖励预览' }, [
    row({ w: 610, gap: 8 }, [
      hint('开奖时间', { w: 130, align: 'center' }),
      hint('限量大奖', { w: 130, align: 'center' }),
      hint('普通奖励', { w: 270, align: 'center' }),
    ]),
    { list: list(ThousandWishRewardItem, { w: 610, h: 560, gap: 4 }) },
    hint('没有抽中限量大奖的许愿玩家，都获得普通奖励\n许愿奖励通过邮件发放', { w: 600, lines: 2, align: 'center' }),
  ]),
)

interface Winner {
  playerId: number
  name: string
  head: string
}
export const ThousandWishRecordHeadItemUI = layout(132, 150, {
  head: use(HeadItemCell2UI, { y: 0, scale: 0.8 }),
  nameTxt: hint('', { bottom: 0, w: 130, lines: 2, size: 21, align: 'center' }),
})
const ThousandWishRecordHeadItem = cell(ThousandWishRecordHeadItemUI, (ui, { playerId, name, head }: Winner) => {
  headOf(ui.head).setDateByHead(head, playerId)
  ui.nameTxt.text = name
})
export const ThousandWishRecordItemUI = layout(
  610,
  row({ skin: 'common_json.row', gap: 12 }, [
    { item: use(ItemCellUI) },
    column({ align: 'left', gap: 4 }, [
      { timeTxt: text('许愿开奖：开服第99天', { isHtml: true }) },
      hint('以下获得大奖的玩家'),
      { roleList: list(ThousandWishRecordHeadItem, { w: 440, across: true, align: 'left', gap: 5, showHint: true }) },
    ]),
  ]),
)
const ThousandWishRecordItem = cell(
  ThousandWishRecordItemUI,
  (ui, { day, item, winners }: { day: number; item?: Item; winners: Winner[] }) => {
    drawItem(ui.item, item)
    ui.timeTxt.text = `许愿开奖：<font color='#b36628'>开服第${day}天</font>`
    ui.roleList.dataSource = winners
  },
)
export const ThousandWishRecordViewUI = layout(
  sheet({ title: '许愿记录' }, [
    box({ w: 620, h: 640 }, [
      { list: list(ThousandWishRecordItem, { w: 610, h: 640 }) },
      { noneBox: use(ShowNoneViewUI, { visible: false }) },
    ]),
  ]),
)
