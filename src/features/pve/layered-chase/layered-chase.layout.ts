import { disc } from '#cells/disc.layout'
import { drawItem } from '#cells/draw-item'
import { ItemCell } from '#cells/item-cell'
import { ItemCellUI } from '#cells/item-cell.layout'
import { AdviceItem } from '#features/pve/land/advice.layout'
import { air, land } from '#features/pve/land/land.layout'
import { blankHint, dark, FOOT, foot, nameplate, sheet, strip, tools } from '#framework/layout/frames'
import {
  box,
  button,
  cell,
  column,
  count,
  hint,
  image,
  layout,
  line,
  list,
  name,
  number,
  redDot,
  series,
  text,
  title,
  use,
  whole,
} from '#layout'
import { type Row, tapPrize } from '#play/rows'
import { CommonRankUI, RankRewardItem } from '#windows/rank.layout'
import './layered-chase.pictures'

/** A layer of the hunt: a camp on its way. */
export interface Layer {
  layerId: number
  /** 1: the fight goes on here, 2: cleared, 3: locked. */
  state: 1 | 2 | 3
  waves: number
  most: number
  red: boolean
  tap: () => void
}
const BUTTONS = ['chaseDeer_json.chaseDeer_fight', 'chaseDeer_json.chaseDeer_df', 'chaseDeer_json.chaseDeer_lock'] as const
export const ChaseDeerItemUI = layout(176, 236, [
  { imgSelected: image('common_json.halo', { y: 8, w: 176, h: 176 }), tentImg: image('chaseDeer_json.tent1', { y: 34 }) },
  line(
    { y: 0, h: 44, gap: 0 },
    {
      numLayer: number('common_json.numberline_power', 99, { w: 64, align: 'right', interval: -8 }),
      imgWLayer: image('chaseDeer_json.layer'),
    },
  ),
  { btnOk: button('', 'chaseDeer_json.chaseDeer_fight', { y: 108 }) },
  strip({ bottom: 0, w: 160, h: 36 }, { txtPower: count('关数：10/10', { w: 150, align: 'center' }) }),
  { imgRed: redDot({ x: 136, y: 44 }) },
])
export const ChaseDeerItem = cell(ChaseDeerItemUI, (ui, { layerId, state, waves, most, red, tap }: Layer) => {
  ui.numLayer.value = layerId
  ui.tentImg.skin = `chaseDeer_json.tent${state}`
  ui.txtPower.text = `关数：${waves}/${most}`
  ui.btnOk.skin = BUTTONS[state - 1]!
  ui.imgSelected.visible = ui.selected
  ui.imgRed.visible = red
  ui.btnOk.setClickHandler(tap)
})

/** What the first to come so far gets. */
export const ChaseDeerBarItemUI = layout(114, 150, [
  { item: use(ItemCellUI, { y: 0 }), effBox: box({ x: 57, y: 57, w: 0, h: 0, touch: 'none' }, []) },
  { imgGou: image('common_json.gou', { y: 36 }), imgGeted: image('chaseDeer_json.got', { y: 30 }) },
  { txtValue: count('第10关', { bottom: 0, w: 112, align: 'center' }), redDot: redDot({ x: 92, y: -4 }) },
])
const BAR = 560
const PRIZES = 214
const CAMPS = 262
export const ChaseDeerMainViewUI = layout([
  { bgImg: land('chaseDeer/bg/steppe.jpg') },
  { huntBox: air() },
  whole([
    nameplate('乱世逐鹿', 'btnHelp'),
    strip({ x: 0, y: 88, w: 350, h: 44 }, { timeLb: hint('剩余时间：6天23:59:59', { w: 340, align: 'center' }) }),
    { campIcon: image('common_json.camp_1', { right: 12, y: 74, w: 64, h: 64 }) },
    disc('btnFirst', 'chaseDeer_json.first', '首通', { right: 4, y: 146 }),
    disc('btnNext', 'chaseDeer_json.next', '预告', { right: 4, y: 268 }),
    box({ x: 0, right: 0, bottom: FOOT - 12 + CAMPS - 18, h: PRIZES, skin: 'common/bg/itembg.png' }, [
      box({ w: 660, h: 178 }, [
        { layerLb: text('第99层首通奖励', { x: 0, y: 0, w: 200, align: 'left', lines: 2 }) },
        box({ x: 0, bottom: -4, w: 660, h: 44 }, [
          image('common_json.rateBg', { w: 660, h: 22 }),
          { bar: image('common_json.rate', { x: 4, w: 652, h: 16 }), runner: image('chaseDeer_json.hoof', { x: 0 }) },
        ]),
        series('barItem', [1, 2, 3], (n) => use(ChaseDeerBarItemUI, { x: n * (BAR / 3) - 20, y: 0 })),
      ]),
    ]),
    box({ x: 0, right: 0, bottom: FOOT - 12, h: CAMPS }, [
      { list: list(ChaseDeerItem, { w: 700, h: 236, across: true, gap: 4, showHint: true }) },
    ]),
    foot([
      tools(
        [
          disc('btnBox', 'chaseDeer_json.box', '宝箱'),
          disc('btnGain', 'chaseDeer_json.gain', '锦囊'),
          disc('btnRank', 'chaseDeer_json.rank', '排行'),
        ],
        { right: 214, gap: 0 },
      ),
      { btnFight: button('出 猎', 'common_json.btn_9', { right: 0, w: 204 }) },
    ]),
  ]),
])

export const ChaseDeerBuffViewUI = layout([
  { blank_bg: dark() },
  column({ gap: 22 }, [
    title('锦囊妙计', { size: 52 }),
    { list: list(AdviceItem, { w: 700, h: 396, gap: 18 }) },
    { txtTime: count('18秒后将自动选择锦囊', { w: 600, align: 'center', size: 24 }) },
    { btnOK: button('确认选择') },
  ]),
])
/** Three side by side; what they are is said above them. */
export const ChaseDeerGainViewUI = layout([
  { blank_bg: dark() },
  column({ gap: 22 }, [
    { titleLabel: title('已得锦囊', { size: 52, w: 500, align: 'center' }) },
    { noneLb: count('本次出猎尚未获得锦囊', { w: 600, align: 'center' }) },
    { list: list(AdviceItem, { w: 700, h: 810, gap: 18 }) },
    blankHint(),
  ]),
])
export const ChaseDeerBoxRewardViewUI = layout(
  sheet({ title: '逐鹿宝箱' }, [
    image('item/big/royalChest.png', { w: 150, h: 150 }),
    text('活动期间，每日根据当前通关最大层数可领取【逐鹿宝箱】', { w: 560, lines: 2, align: 'center' }),
    { list: list(ItemCell, { w: 600, across: true, gap: 8, showHint: true }) },
    { btnOK: button('领 取') },
  ]),
)

const WIDE = 612
interface Camp {
  camp: number
  isShown: boolean
  red: boolean
  tap: () => void
}
const ChaseDeerCampIcon = cell(
  layout(76, 72, {
    haloImg: image('common_json.halo', { w: 72, h: 72 }),
    img: image('common_json.camp_1'),
    red: redDot({ right: 0, y: 0 }),
  }),
  (ui, { camp, isShown, red, tap }: Camp) => {
    ui.img.skin = `common_json.camp_${camp}`
    ui.img.alpha = isShown ? 1 : 0.6
    ui.haloImg.visible = isShown
    ui.red.visible = red
    ui.setClickHandler(tap)
  },
)
/** Over what belongs to one camp: all of them. */
const camps = { listCamp: list(ChaseDeerCampIcon, { w: 500, h: 74, across: true, gap: 24 }) }
/** What the first to come so far gets in each layer. */
export interface FirstRow {
  layerId: number
  rewards: readonly (Row & { need: number })[]
}
const PlaceUI = layout(124, 132, [
  { item: use(ItemCellUI, { y: 0, scale: 0.86 }), doneImg: image('chaseDeer_json.got', { y: 22 }), red: redDot({ right: 4, y: 0 }) },
  { stateLb: hint('第10关', { bottom: 0, w: 122, align: 'center', size: 21 }) },
])
export const ChaseDeerFirstRewardItemUI = layout(WIDE, [
  image('common_json.row', { w: WIDE, h: 148 }),
  { layerLb: name('第20层', { x: 18, w: 150, align: 'left' }) },
  series('cell', [1, 2, 3], (n) => use(PlaceUI, { x: 50 + 132 * n, y: 8 })),
])
const ChaseDeerFirstRewardItem = cell(ChaseDeerFirstRewardItemUI, (ui, { layerId, rewards }: FirstRow) => {
  ui.layerLb.text = `第${layerId}层`
  for (const [i, place] of [ui.cell1, ui.cell2, ui.cell3].entries()) {
    const reward = rewards[i]
    place.visible = !!reward
    if (!reward) continue
    const { state, need, items } = reward
    drawItem(place.item, items[0])
    place.doneImg.visible = state === 'done'
    place.red.visible = state === 'take'
    place.stateLb.text = state === 'take' ? '可领取' : `第${need}关`
    place.item.setClickHandler(() => tapPrize(reward))
  }
})
export const ChaseDeerFirstRewardViewUI = layout(
  sheet({ title: '首通奖励', gap: 8 }, [camps, { listReward: list(ChaseDeerFirstRewardItem, { w: WIDE, h: 760, gap: 4 }) }]),
)
export const ChaseDeerRankViewUI = layout(
  sheet({ title: '排行榜', gap: 8 }, [camps, { rank: use(CommonRankUI) }, { btnReward: button('排名奖励', 'common_json.btn_16') }]),
)
export const ChaseDeerRankRewardViewUI = layout(
  sheet({ title: '排名奖励', gap: 8 }, [
    camps,
    { listReward: list(RankRewardItem, { w: WIDE, h: 700, gap: 6 }) },
    hint('每周一按排名发放，奖励通过邮件领取'),
  ]),
)
export const ChaseDeerNextPreViewUI = layout(
  sheet({ title: '下期预告' }, [
    text('乱世逐鹿试炼'),
    camps,
    { campIcon: image('common_json.camp_1', { w: 150, h: 150 }) },
    { txtCamp: name('下期轮转：魏', { w: 500 }), txtTime: hint('剩余时间：6天23时59分', { w: 500, align: 'center' }) },
  ]),
)
