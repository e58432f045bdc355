import { showFigure } from '#battle/scene/panel-figure'
import { disc } from '#cells/disc.layout'
import { ItemCell, ItemJBN5 } from '#cells/item-cell'
import { FOOT, foot, nameplate, sheet, strip, tools } from '#framework/layout/frames'
import {
  box,
  button,
  cell,
  checkBox,
  column,
  hint,
  image,
  layout,
  line,
  list,
  name,
  number,
  redDot,
  row,
  series,
  stack,
  text,
  whole,
} from '#layout'
import { GD } from '#state/constants'
import type { Item } from '#state/items'
import './tower.pictures'

const CAMPS = [1, 2, 3, 5, 6] as const
type Camp = (typeof CAMPS)[number]
/** Where each tower stands on its rock. */
const FEET: Record<Camp, [x: number, y: number]> = { 1: [116, 474], 2: [604, 474], 3: [116, 862], 5: [604, 862], 6: [360, 1044] }
const WIDE = 210
const HIGH = 262

/** A camp's tower with its sign. Closed, it turns grey and names its days. */
const camp = (n: Camp) =>
  box({ x: FEET[n][0] - WIDE / 2, y: FEET[n][1] - HIGH + 14, w: WIDE, h: HIGH + 74 }, [
    image(`tower2_json.camp${n}`, { y: 0 }),
    box({ bottom: 0, w: 206, h: 76, skin: 'tower2_json.sign' }, [
      stack({ w: 196, h: 64, gap: 0 }, [
        series('infoLabel', [n], () => text('已通关999层', { w: 196, align: 'center', size: 22, isHtml: true })),
        series('tipsLabel', [n], () => hint('周一、三、五开启', { w: 196, align: 'center', size: 21, visible: false })),
      ]),
    ]),
    image(`common_json.smallcamp_${n}`, { x: 4, bottom: 58 }),
    series('imgFight', [n], () => image('tower2_json.fight', { right: -12, bottom: 52 })),
    series('red', [n], () => redDot({ right: -8, bottom: 58 })),
  ])
/** Six towers above the clouds. */
export const towerSelectViewUI = layout([
  { bgImg: image('tower2/bg/peaks.jpg', { x: -120, y: -210, w: 960, h: 1700, touch: 'self' }) },
  { skyBox: box({ x: 0, y: 0, w: 720, h: 1280, touch: 'none' }, []) },
  series('box', [1, 2], camp),
  {
    box0: box({ x: 224, y: 214, w: 272, h: 580 }, [
      image('tower2/bg/main.png', { y: 0 }),
      box({ bottom: 0, w: 250, h: 84, skin: 'tower2_json.sign' }, [
        column({ gap: 0 }, [
          text('通天试炼塔', { size: 27, w: 230, align: 'center' }),
          { infoLabel: text('已通关999层', { w: 230, align: 'center', isHtml: true }) },
        ]),
      ]),
      { red0: redDot({ right: 0, bottom: 66 }) },
    ]),
  },
  series('box', [3, 5, 6], camp),
  whole([nameplate('试炼塔'), foot([{ btnQuick: button('一键通关', 'common_json.btn_9', { right: 0 }) }])]),
])
/** Before floors are passed without a fight: which. */
export const towerQuickTipsViewUI = layout(
  sheet({ title: '一键通关' }, [
    { descLb: text('', { w: 580, lines: 8, align: 'center', isHtml: true }) },
    line({ gap: 40 }, { closeBtn: button('取 消', 'common_json.btn_10'), btnOk: button('确 认') }),
  ]),
)

/** A floor of the tower as the list shows it. */
export interface Floor {
  floor: number
  /** Of the tower. */
  type: number
  /** 1: locked, 2: next, 3: cleared. */
  state: 1 | 2 | 3
  /** Who guards the next one. */
  model?: string
  /** What waits further up, and how many floors away. */
  prize?: { away: number; items: Item[] }
  tap: () => void
}
export const towerCellUI = layout(720, 220, [
  { bg: image('tower2/bg/tower2_body1.png', { x: 0, y: 0 }) },
  { rolemc: box({ x: 360, y: 204, w: 0, h: 0, touch: 'none' }, []) },
  box({ x: 14, y: 68, w: 88, h: 134, touch: 'none' }, [
    { bannerImg: image('tower2_json.banner1') },
    { floorVal: number('tower2_json.numberline_tower2_1', '', { y: 20, w: 88, align: 'center', interval: -7, scale: 1.2 }) },
  ]),
  { imgLock: image('tower2_json.tower2_lock1', { y: 112 }), imgDone: image('tower2_json.tower2_img3', { x: 616, y: 104 }) },
  {
    rewardBox: box({ x: 458, y: 96, w: 258, h: 106, skin: 'tower2_json.tower2_img10' }, [
      row({ gap: 6 }, [
        { rewardTips: hint('再通关\n999层\n可领取', { w: 76, lines: 3, size: 21, isHtml: true }) },
        { rewardList: list(ItemJBN5, { w: 142, h: 68, across: true, gap: 6 }) },
      ]),
    ]),
  },
])
export const TowerCell = cell(towerCellUI, (ui, { floor, type, state, model, prize, tap }: Floor) => {
  ui.bg.skin = `tower2/bg/tower2_${floor === 1 ? 'first' : 'body'}${state}.png`
  ui.bannerImg.skin = `tower2_json.banner${type}`
  ui.floorVal.value = floor
  ui.imgLock.visible = state === 1
  ui.imgDone.visible = state === 3
  showFigure(ui.rolemc, state === 2 ? model : '', { dir: GD.ES, size: 1.1 })
  ui.rewardBox.visible = state === 2 && !!prize
  if (prize) {
    ui.rewardTips.text = `再通关\n<font color='#6dc9a4'>${prize.away}</font>层\n可领取`
    ui.rewardList.dataSource = prize.items
  }
  ui.setClickHandler(tap)
})

const PANEL = 166
const place = (n: 1 | 2 | 3) =>
  line({ h: 34, gap: 6, align: 'left' }, [
    image(`rank_json.rank_imgRank${n}`, { w: 34, h: 34 }),
    series('rank', [n], () => text('', { w: 206, align: 'left', size: 22 })),
    series('ceng', [n], () => hint('', { w: 78, align: 'right' })),
  ])
/** Its floors, one above the other, with the sky around them. */
export const towerSingleViewUI = layout([
  { bgImg: image('tower2/bg/sky1.jpg', { x: -120, y: -210, w: 960, h: 1700, touch: 'self' }) },
  { skyBox: box({ x: 0, y: 0, w: 720, h: 1280, touch: 'none' }, []) },
  whole([
    { list: list(TowerCell, { x: 0, right: 0, y: 0, bottom: FOOT + PANEL - 26, gap: 0, runsOn: true }) },
    nameplate('通天试炼塔'),
    {
      bottomBox: box({ x: 0, right: 0, bottom: FOOT - 12, h: PANEL, skin: 'common/bg/itembg.png' }, [
        row({ w: 664, gap: 10 }, [
          column({ w: 340, gap: 3 }, [place(1), place(2), place(3)]),
          stack({ w: 300, h: 122, gap: 6 }, [
            { recordLb: text('已通关：99/99次', { w: 300, align: 'center' }) },
            { sweepLb: hint('剩余扫荡次数：99', { w: 300, align: 'center' }) },
            { buyBox: line({ h: 48, gap: 10 }, { buyLb: hint('可购买次数：99'), btnAdd: button('', 'common_json.btn_add') }) },
          ]),
        ]),
      ]),
    },
    foot([
      tools(
        [
          disc('btnReward', 'tower2_json.prizes', '奖励'),
          disc('toRank', 'tower2_json.ranks', '排行'),
          { shopBox: disc('btnShop', 'tower2_json.goods', '商店'), passBox: disc('btnPass', 'tower2_json.pass', '战令') },
        ],
        { x: 4, right: 148, gap: -6 },
      ),
      { btnSweep: button('扫 荡', 'common_json.btn_Normal4', { right: 0, w: 140 }) },
    ]),
  ]),
])

/** Whoever guards a floor, and what it takes to pass: before a fight and before a sweep. */
export const towerDetailViewUI = layout(
  sheet({ title: '第999层', gap: 14 }, [
    box({ w: 628, h: 300, rim: 0 }, [
      image('tower2_json.hall'),
      { rolemc: box({ x: 314, y: 262, w: 0, h: 0, touch: 'none' }, []) },
      strip({ x: 12, bottom: 12, w: 290, h: 42 }, { fightlb: text('推荐战力：9999万', { w: 280, align: 'center', isHtml: true }) }),
    ]),
    { recordLb2: text('最快通关：', { w: 600, align: 'center' }), recordLb1: text('最低战力：', { w: 600, align: 'center' }) },
    { rewardTitle: name('通关奖励') },
    { list: list(ItemCell, { w: 604, across: true, gap: 6, showHint: true }) },
    { flags: line({ w: 600, h: 52, gap: 40 }, { btnAuto: checkBox('自动挑战下一层'), btnSkin: checkBox('跳过战斗') }) },
    { btnGo: button('挑 战') },
    { tips: hint('', { w: 600, align: 'center' }) },
  ]),
)
