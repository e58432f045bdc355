import { drawItem } from '#cells/draw-item'
import { feast, help, left, showpiece, timeStrip } from '#cells/feast.layout'
import { rate } from '#cells/goals.layout'
import { ImgUrlUtil } from '#cells/img-url-util'
import { ItemJBN2, rewards } from '#cells/item-cell'
import { ItemCellUI } from '#cells/item-cell.layout'
import { pageTabs, topTabs } from '#cells/page-tabs'
import { TaskRow } from '#cells/task-row'
import type { Renderer } from '#framework/layout/controls'
import { FOOT, folding, foot, strip } from '#framework/layout/frames'
import { box, button, cell, column, count, hint, icon, image, layout, line, list, name, redDot, row, text, use, whole } from '#layout'
import { type Row, setButton } from '#play'
import './server-merge.pictures'

const PAGES = ['合服奖励', '签到豪礼', '合服特惠', '合服目标', '合服任务', '合服商城']
/** Two cities become one: the bridge is behind all pages. */
export const MergeServerMainViewUI = layout([
  ...feast('mergeServer/bg/bg.jpg'),
  { mc: box([]) },
  whole([foot([{ tabs: pageTabs('mergeServer', PAGES, {}, { wide: 98, right: 0 }) }])]),
])

const head = (words: string) =>
  [
    image(`mergeServer_json.title${words}`, { x: 6, y: 10, w: 364, h: 94 }),
    { tipsBtn: help() },
    timeStrip({ x: 22, y: 122 }, { timeLb: left() }),
  ] as const

/** What everybody gets for it. */
export const MergeServerRewardViewUI = layout(
  whole([
    ...head('合服盛典'),
    showpiece(FOOT + 330, '两城一家'),
    box({ x: 8, right: 8, bottom: FOOT + 4, h: 300, skin: 'common/bg/itembg.png' }, [
      column({ gap: 16 }, [
        text('两座城池今日合为一家，天下英雄共享盛典。', { w: 640, align: 'center' }),
        { list: list(ItemJBN2, { w: 640, across: true }) },
        { okBtn: button('领 取', 'common_json.btn_9', { w: 300 }) },
      ]),
    ]),
  ]),
)

interface Line extends Row {
  name: string
  note: string
}
/** A day or an offer: what it is called, what it brings, and its button. */
export const MergeServerCell = cell(
  layout(
    676,
    row({ skin: 'common_json.row', gap: 10 }, [
      column({ gap: 4, align: 'left' }, [
        row({ w: 476, gap: 6 }, [
          { titleLb: name('', { w: 290, size: 24 }) },
          { valueLb: hint('进度：999/999', { w: 176, align: 'right' }) },
        ]),
        { list: rewards(470) },
      ]),
      { btnOK: button('领 取', 'common_json.btn_Small4', { w: 150 }) },
    ]),
  ),
  (ui, one: Line) => {
    ui.titleLb.text = one.name
    ui.valueLb.text = one.note
    ui.list.dataSource = one.items
    setButton(ui.btnOK, one)
  },
)
const TOP = 470
const sheet = { x: 4, right: 4, y: TOP, bottom: FOOT - 8, skin: 'common/bg/common_bg23.png' } as const
const lines = <C extends Renderer>(Cell: C) => box(sheet, [column([{ list: list(Cell, { w: 676, gap: 8 }) }])])
export const MergeServerSigninViewUI = layout(
  whole([
    ...head('签到豪礼'),
    lines(MergeServerCell),
    { tabBtn: topTabs('mergeSign', { 0: '每日登录', 1: '限时特惠' }, { w: 400, wide: 196, y: TOP - 50 }) },
  ]),
)
export const MergeServerIndulgenceViewUI = layout(whole([...head('合服特惠'), folding(Infinity, lines(MergeServerCell))]))
export const MergeServerTaskViewUI = layout(whole([...head('合服任务'), folding(Infinity, lines(TaskRow))]))

const RATE = 470
/** Points that everybody earns, and the next prize that they open. */
export const MergeServerTargetViewUI = layout(
  whole([
    ...head('合服目标'),
    showpiece(FOOT + 390, '下一档大奖'),
    strip({ right: 14, y: 140, w: 190, h: 80, touch: 'none' }, [
      count('全场超值！\n莫要错过！', { w: 180, lines: 2, align: 'center', size: 23 }),
    ]),
    box({ x: 8, right: 8, bottom: FOOT + 4, h: 370, skin: 'common/bg/itembg.png' }, [
      column({ gap: 14 }, [
        row({ w: 640, h: 100, gap: 16 }, [
          rate(RATE),
          box({ w: 120, h: 100 }, [
            { targetBtn: image('mergeServer_json.mergeServer_reward', { touch: 'self' }), redImg: redDot({ right: 8, y: 0 }) },
          ]),
        ]),
        { desLabel: text('完成合服任务可获得积分，积分达到目标即可领取奖励，奖励通过邮件发放。', { w: 640, lines: 3, isHtml: true }) },
        { list: list(ItemJBN2, { w: 640, across: true }) },
      ]),
    ]),
  ]),
)

export const MergeServerShopCellUI = layout(216, 290, [
  image('mergeServer_json.good'),
  { nameLb: count('', { y: 8, w: 196, align: 'center', size: 22 }) },
  { item: use(ItemCellUI, { y: 54 }) },
  { numLb: hint('限购99/99个', { y: 172, w: 196, align: 'center' }) },
  { btn: button('99999', 'common_json.btn_Normal4', { bottom: 14, w: 180 }), icon: icon(34, { x: 32, bottom: 28 }) },
  {
    disBox: strip({ right: 4, y: 50, w: 86, h: 36, touch: 'none' }, [{ disValue: count('8.5折', { w: 80, align: 'center', size: 23 }) }]),
  },
  { getImg: image('common_json.sellout', { y: 96, visible: false }) },
])
export const MergeServerShopCell = cell(
  MergeServerShopCellUI,
  (ui, good: Row & { name: string; limit: string; coin: number; discount: number }) => {
    ui.nameLb.text = good.name
    drawItem(ui.item, good.items[0])
    ui.numLb.text = good.limit
    ui.icon.skin = ImgUrlUtil.getMiddleItemById(good.coin)
    ui.disBox.visible = !!good.discount
    ui.disValue.text = `${good.discount}折`
    ui.getImg.visible = good.state === 'done'
    ui.btn.visible = ui.icon.visible = good.state !== 'done'
    setButton(ui.btn, good)
  },
)
export const MergeServerShopViewUI = layout(
  whole([
    ...head('合服商城'),
    box(sheet, [{ list: list(MergeServerShopCell, { w: 676, gap: 10 }) }]),
    strip({ right: 20, y: TOP - 96, w: 320, h: 84 }, [
      line({ w: 300, h: 80 }, [count('全场超值折扣！莫要错过！', { w: 290, align: 'center', size: 23 })]),
    ]),
  ]),
)
