import { drawItem, writeName } from '#cells/draw-item'
import { ItemJBN2, ItemJBN5 } from '#cells/item-cell'
import { ItemCellUI } from '#cells/item-cell.layout'
import { sheet, strip } from '#framework/layout/frames'
import { box, button, cell, count, hint, icon, image, layout, line, list, name, price, redDot, tab, text, use } from '#layout'
import { type Row, setButton } from '#play/rows'
import type { Item } from '#state/items'
import { CommonRankUI } from '#windows/rank.layout'
import './land-war.pictures'

export interface Report {
  time: string
  words: string
}
export const LandWarLogItem = cell(
  layout(374, 104, [
    { timeLb: hint('12-24 03:09', { x: 2, y: 2, w: 370, align: 'left' }) },
    { wordsLb: text('', { x: 2, y: 32, w: 370, lines: 2, size: 22, isHtml: true }) },
    image('common_json.line', { y: 92, w: 374 }),
  ]),
  (ui, { time, words }: Report) => {
    ui.timeLb.text = time
    ui.wordsLb.text = words
  },
)
const LandWarComboItem = cell(layout(215, 52, { nameLb: name('', { w: 200, size: 23, align: 'center' }) }), (ui, word: string) => {
  ui.nameLb.text = word
})
/** What is chosen, and above it what there is to choose from. */
export const LandWarComboBoxUI = layout(215, 216, [
  {
    mc: box(
      { y: 0, w: 215, h: 170, skin: 'common/bg/itembg.png', rim: 5, touch: 'self', visible: false },
      { list: list(LandWarComboItem, { w: 205, gap: 1 }) },
    ),
  },
  {
    bg: image('common_json.common_bottom', { bottom: 0, w: 215, h: 46, touch: 'self' }),
    nameLab: name('', { x: 8, bottom: 4, w: 160, h: 38, size: 23, align: 'center' }),
    btn: image('common_json.foldUp', { right: 2, bottom: 4 }),
  },
])
/** Slides in over the left side of the map. */
export const LandWarLogPanelUI = layout(
  410,
  680,
  box({ x: 0, y: 0, w: 410, h: 680, skin: 'common/bg/itembg.png', rim: 16, touch: 'self' }, [
    name('战场日志', { y: 0, w: 200, size: 28, align: 'center' }),
    { tab: tab('我的日志,战场日志', 'common_json.tab_12', { y: 42, w: 370 }) },
    {
      logList: list(LandWarLogItem, { y: 104, w: 374, h: 478, gap: 4 }),
      noneLb: hint('暂无战报', { y: 300, w: 200, align: 'center', visible: false }),
    },
    text('调遣权限：', { x: 0, bottom: 6, w: 130, align: 'left' }),
    { comboBox: use(LandWarComboBoxUI, { right: 0, bottom: 0 }) },
  ]),
)

export const LandWarRankTypeItemUI = layout(116, 122, [
  { imgSelect: image('common_json.halo', { y: 0, w: 106, h: 106 }), icon: image('landWarRank_json.tab1', { y: 6 }) },
  image('common_json.common_bottom', { bottom: 0, w: 80, h: 34 }),
  { nameLb: name('', { bottom: 0, w: 100, h: 34, size: 23, align: 'center' }) },
])
export const LandWarRankTypeItem = cell(LandWarRankTypeItemUI, (ui, { type, word }: { type: number; word: string }) => {
  ui.icon.skin = `landWarRank_json.tab${type}`
  ui.nameLb.text = word
  ui.imgSelect.visible = ui.selected
})
export interface Camp {
  rank: number
  camp: number
  serverName: string
  cityNum: number
  score: string
  /** What its place brings everybody in it. */
  items: Item[]
}
/** A camp before its capital. */
export const LandWarRankItemUI = layout(612, 240, [
  image('common_json.row', { x: 0, y: 0, w: 612, h: 240 }),
  { imgRank: image('rank_json.rank_imgRank1', { x: 16, y: 34 }) },
  { rankBox: strip({ x: 12, y: 44, w: 78, h: 42 }, { rankLb: price('', { w: 76, align: 'center' }) }) },
  { cityImg: image('landWar_json.base1', { x: 96, y: 2, w: 176, h: 124 }), camp: image('landWar_json.camp1', { x: 246, y: 18 }) },
  { serverName: name('', { x: 316, y: 22, w: 280, align: 'left' }) },
  {
    cityNum: text('占领城池：99', { x: 316, y: 58, w: 280, h: 30, align: 'left' }),
    score: price('积分：99999.99万', { x: 316, y: 90, w: 280, h: 32, align: 'left' }),
  },
  hint('阵营奖励', { x: 22, y: 166, w: 110 }),
  { prizeList: list(ItemJBN2, { x: 140, y: 134, w: 456, across: true, align: 'left' }) },
])
export const LandWarRankItem = cell(LandWarRankItemUI, (ui, { rank, camp, serverName, cityNum, score, items }: Camp) => {
  ui.imgRank.visible = rank < 4
  if (rank < 4) ui.imgRank.skin = `rank_json.rank_imgRank${rank}`
  ui.rankBox.visible = rank > 3
  ui.rankLb.text = String(rank)
  ui.cityImg.skin = `landWar_json.base${(((camp - 1) % 3) + 1) as 1 | 2 | 3}`
  ui.camp.skin = `landWar_json.camp${camp}`
  ui.serverName.text = serverName
  ui.cityNum.text = `占领城池：${cityNum}`
  ui.score.text = `积分：${score}`
  ui.prizeList.dataSource = items
})
/** The camps before their capitals, or the players. */
export const LandWarRankViewUI = layout(612, 842, [
  {
    campBox: box({ y: 0, w: 612, h: 842 }, [
      { campList: list(LandWarRankItem, { y: 0, w: 612, h: 746, gap: 6 }) },
      box(
        { y: 752, w: 612, h: 84, skin: 'common/bg/itembg.png' },
        {
          rankLb: name('', { x: 0, w: 270, align: 'left' }),
          powerTxt: text('', { right: 0, w: 270, align: 'right' }),
        },
      ),
    ]),
  },
  { rankView: use(CommonRankUI, { visible: false }) },
])
export const LandWarRankMainViewUI = layout(
  sheet({ title: '排行榜', gap: 2 }, [
    { tabBtn: tab('排名,个人奖励', 'common_json.tab_12', { w: 308 }) },
    { typeList: list(LandWarRankTypeItem, { w: 580, across: true, gap: 28 }) },
    { viewBox: box({ w: 612, h: 842 }, []) },
  ]),
)

/** What is to be done in the field, and how far it is. */
export const LandWarFightTaskItemUI = layout(308, 172, [
  image('common_json.row', { x: 0, y: 0, w: 308, h: 172 }),
  { items: list(ItemJBN5, { x: 14, y: 12, w: 70, h: 148, gap: 8 }) },
  { desc: text('', { x: 110, y: 8, w: 190, h: 96, lines: 3, size: 22, align: 'center' }) },
  {
    btnGet: button('领 取', 'common_json.btn_Small4', { x: 132, y: 108, w: 146, h: 54 }),
    geted: image('common_json.gou', { x: 183, y: 112 }),
  },
])
export const LandWarFightTaskItem = cell(LandWarFightTaskItemUI, (ui, task: Row & { des: string; value: number; target: number }) => {
  ui.items.dataSource = task.items
  ui.desc.text = `${task.des}\n(${task.value}/${task.target})`
  setButton(ui.btnGet, task)
  ui.geted.visible = task.state === 'done'
  ui.btnGet.visible = !ui.geted.visible
})
export const LandWarFightTaskViewUI = layout(
  sheet({ title: '战功', gap: 14 }, [
    box({ w: 620, h: 250 }, [
      image('landWar/bg/merit.png'),
      { stageLb: hint('第一阶段奖励', { x: 14, y: 14, w: 190, align: 'center' }) },
      image('common_json.halo', { x: 26, y: 46, w: 166, h: 166 }),
      { item: use(ItemCellUI, { x: 52, y: 70 }), getBox: image('', { x: 52, y: 70, w: 114, h: 114, touch: 'self' }) },
      { geted: image('common_json.gou', { x: 87, y: 105, visible: false }) },
      strip({ x: 12, y: 202, w: 196, h: 40 }, { itemName: name('', { w: 184, size: 22, align: 'center' }) }),
    ]),
    { list: list(ItemJBN5, { w: 500, across: true, gap: 15 }) },
    { taskList: list(LandWarFightTaskItem, { w: 626, h: 530, gap: 7 }) },
  ]),
)

/** What the peddler has for the camps that hold enough. */
export const LandWarShopLimitItemUI = layout(304, 186, [
  image('common_json.row', { x: 0, y: 0, w: 304, h: 186 }),
  { item: use(ItemCellUI, { x: 12, y: 14, scale: 0.9 }) },
  { nameLb: name('', { x: 120, y: 12, w: 178, h: 62, lines: 2, size: 23, align: 'center' }) },
  {
    tipsLb: hint('限购 99/99', { x: 120, y: 78, w: 178, align: 'center', isHtml: true }),
    unLockLb: hint('未解锁', { x: 120, y: 78, w: 178, align: 'center', visible: false }),
  },
  { btnGet: button('', 'common_json.btn_Normal4', { x: 62, y: 122, w: 180, h: 56 }) },
  {
    costBox: line({ x: 72, y: 124, w: 160, h: 50, gap: 4, touch: 'none' }, { icon: icon(30), txtNum: count('99999', { size: 24 }) }),
  },
  {
    imgMask: image('common/bg/common_roleMask.png', { x: 3, y: 3, w: 298, h: 180, visible: false }),
    imgSellOut: image('common_json.sellout', { x: 26, y: 24, visible: false }),
  },
  { imgRed: redDot({ x: 270, y: 2 }) },
])
export const LandWarShopLimitItem = cell(
  LandWarShopLimitItemUI,
  (ui, good: Row & { limit: string; lock: string; price: number; coin: string; isPayable: boolean }) => {
    const [item] = good.items
    drawItem(ui.item, item)
    writeName(ui.nameLb, item!.id)
    ui.tipsLb.text = good.limit
    ui.txtNum.text = String(good.price)
    ui.icon.skin = good.coin
    ui.unLockLb.text = good.lock
    ui.unLockLb.visible = !!good.lock
    ui.tipsLb.visible = !good.lock
    ui.imgMask.visible = ui.imgSellOut.visible = good.state === 'done'
    ui.imgRed.visible = good.state === 'open' && good.isPayable
    setButton(ui.btnGet, { ...good, label: '' })
  },
)
export const LandWarShopLimitViewUI = layout(
  sheet({ title: '行商', gap: 14 }, [
    box({ w: 620, h: 250 }, [
      image('landWar/bg/shopbg.png'),
      strip({ x: 14, bottom: 12, w: 190, h: 48 }, [line({ gap: 8 }, { icon: icon(40), txtNum: price('99999') })]),
    ]),
    hint('同阵营占领城池解锁购买权限', { w: 560, align: 'center' }),
    { list: list(LandWarShopLimitItem, { w: 624, h: 578, gap: 10 }) },
  ]),
)

export const LandWarIntroduceItemUI = layout(40, 40, { dotImg: image('landWar_json.dot'), imgSelect: image('landWar_json.dotOn') })
const LandWarIntroduceItem = cell(LandWarIntroduceItemUI, (ui, _page: number) => {
  ui.imgSelect.visible = ui.selected
})
export const LandWarIntroduceViewUI = layout(
  sheet({ title: '国战简介' }, [
    {
      pageBox: box({ w: 628, h: 846 }, [
        { pageImg: image('landWar/bg/introduce1.png', { y: 0 }) },
        {
          wordLb: name('', { y: 634, w: 600, h: 40, size: 30, align: 'center' }),
          pageLb: text('', { y: 680, w: 600, lines: 3, align: 'center' }),
        },
        { pageList: list(LandWarIntroduceItem, { bottom: 0, w: 280, across: true, gap: 20 }) },
        {
          btnLeft: button('', 'common_json.btn_common_arrow1', { x: 0, y: 284 }),
          btnRight: button('', 'common_json.btn_common_arrow2', { right: 0, y: 284 }),
        },
      ]),
    },
  ]),
)
