import { drawItem } from '#cells/draw-item'
import { ItemJBN2, ItemJBN5 } from '#cells/item-cell'
import { ItemCellUI } from '#cells/item-cell.layout'
import { pageTabs } from '#cells/page-tabs'
import { air, land } from '#features/pve/land/land.layout'
import { FOOT, foot, heading, sheet } from '#framework/layout/frames'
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
  panel,
  redDot,
  row,
  series,
  text,
  title,
  use,
  whole,
} from '#layout'
import type { Item } from '#state/items'
import './ninth-tower.pictures'

export const ninthTowerMainViewUI = layout([
  { bg: land('immortalPalace/bg/imp_bg1.jpg'), skyBox: air() },
  { mc: box([]) },
  whole([
    foot([
      {
        tabs: pageTabs('ninth-tower', ['章节', '石阵'], {}, { wide: 130, right: 220 }),
        btnRank: button('排 行', 'common_json.btn_16', { right: 0 }),
      },
    ]),
  ]),
])

/** A challenge of the palace; those that aren't open yet are grey. */
export interface Challenge {
  picture: 1 | 2 | 3
  items: readonly Item[]
  isOpen: boolean
  red: boolean
  /** Under this name the guide finds it. */
  guide: string
  tap: () => void
}
export const impSelectItemUI = layout(226, 900, [
  { imgType: image('immortalPalace/bg/imp_type1.png', { x: 0, y: 0 }) },
  { imgRed: redDot({ right: 4, y: 4 }) },
  column({ x: 10, w: 206, bottom: 26, gap: 10 }, [{ prizeLb: name('奖 励') }, { list: list(ItemJBN2, { w: 190, h: 190, gap: 8 }) }]),
])
export const ImpSelectItem = cell(impSelectItemUI, (ui, { picture, items, isOpen, red, guide, tap }: Challenge) => {
  ui.imgType.skin = `immortalPalace/bg/imp_type${picture}.png`
  ui.imgType.gray = !isOpen
  ui.imgRed.visible = red
  ui.prizeLb.visible = items.length > 0
  ui.list.dataSource = items
  ui.guide = guide
  ui.setClickHandler(tap)
})
export const ImpMainViewUI = layout([
  { bg: land('immortalPalace/bg/palace.jpg') },
  { skyBox: air() },
  whole([heading('仙宫'), { list: list(ImpSelectItem, { w: 710, h: 900, bottom: FOOT + 40, across: true, gap: 16 }) }, foot([])]),
])

// ---- All chapters

/** A chapter: the land behind its gate. */
export interface Chapter {
  chapter: number
  picture: string
  stars: number
  most: number
  /** Of the three boxes: one waits, all are taken. */
  waits: boolean
  taken: boolean
  red: boolean
  /** What has to be done first; nothing: it is open. */
  locked?: string
  tap: () => void
  prize: () => void
}
const BAR = 230
export const ninthTowerItemUI = layout(680, 190, [
  {
    commonBox: box({ x: 0, y: 0, w: 680, h: 190 }, [
      { imgChapter: image('immortalPalace/bg/chapter1.png', { x: 0, y: 0 }) },
      line({ x: 28, y: 24, w: 220, h: 70, gap: 2, align: 'left' }, [
        title('第', { size: 44, w: 46 }),
        { chapterLb: number('common_json.numberline_power', 12, { w: 60, align: 'center', interval: -6 }) },
        title('章', { size: 44, w: 46 }),
      ]),
      {
        starBox: box({ x: 26, y: 110, w: 250, h: 62 }, [
          image('immortalPalace_json.imp_img9', { x: 0, y: 0 }),
          { starLb: count('30/30', { x: 40, y: 2, w: 110, align: 'left', size: 24 }) },
          image('common_json.rateBg', { x: 2, bottom: 0, w: BAR + 6, h: 20 }),
          { imgBar: image('common_json.rate', { x: 5, bottom: 3, w: BAR, h: 14 }) },
        ]),
      },
      { btnReward: button('', 'immortalPalace_json.btn_imp_reward1', { right: 24, y: 46 }) },
      { imgGet: image('immortalPalace_json.got', { right: 42, y: 76 }), imgRed2: redDot({ right: 22, y: 44 }) },
      { imgDone: image('immortalPalace_json.done', { x: 190, y: 90 }), imgRed: redDot({ right: 2, y: 2 }) },
    ]),
  },
  {
    imgLock: image('common/bg/common_roleMask.png', { x: 3, y: 3, w: 674, h: 184 }),
    contentLb: text('', { x: 32, y: 104, w: 460, lines: 2, size: 22, isHtml: true }),
  },
])
export const NinthTowerItem = cell(
  ninthTowerItemUI,
  (ui, { chapter, picture, stars, most, waits, taken, red, locked, tap, prize }: Chapter) => {
    ui.imgChapter.skin = `immortalPalace/bg/${picture}.png`
    ui.chapterLb.value = chapter
    ui.starBox.visible = !locked
    ui.starLb.text = `${stars}/${most}`
    ui.imgBar.width = (BAR * stars) / most
    ui.btnReward.skin = `immortalPalace_json.btn_imp_reward${taken ? 2 : 1}`
    ui.imgGet.visible = taken
    ui.imgRed2.visible = waits
    ui.imgDone.visible = stars >= most
    ui.imgRed.visible = red
    ui.commonBox.gray = ui.imgLock.visible = ui.contentLb.visible = !!locked
    ui.contentLb.text = locked ?? ''
    ui.btnReward.setClickHandler(prize)
    ui.btnReward.keepsTaps = true
    ui.setClickHandler(tap)
  },
)
export const ninthTowerViewUI = layout(
  whole([heading('石兵八阵'), { list: list(NinthTowerItem, { x: 20, right: 20, y: 110, bottom: FOOT + 6, gap: 12 }) }]),
)

// ---- One chapter

/** A soldier of stone, and the stones in the water that lead to the one before. */
export const ninthTowerStageItemUI = layout(200, 200, [
  { imgLine: image('immortalPalace_json.imp_img25', { x: -200, y: 140, touch: 'none' }) },
  {
    shouBox: box({ x: 0, y: 0, w: 200, h: 200 }, [
      { imgStatue: image('immortalPalace_json.imp_state10', { y: 0 }) },
      {
        imgTitleBg: image('common_json.common_bottom', { y: 134, w: 176, h: 36 }),
        numLb: count('第12-10关', { y: 136, w: 166, align: 'center' }),
      },
      { s1: image('immortalPalace_json.imp_img8', { x: 46, y: 166 }), s2: image('immortalPalace_json.imp_img8', { x: 83, y: 166 }) },
      { s3: image('immortalPalace_json.imp_img8', { x: 120, y: 166 }) },
    ]),
  },
])
const STAGES = [10, 9, 8, 7, 6, 5, 4, 3, 2, 1] as const
/** How far one stage lies above the other. */
const STEP = 112
/** Where somebody stands who has come to a stage: beside its soldier. */
export const standAt = (stage: number) => [stage % 2 ? 320 : 400, STEP * (10 - stage) + 150] as const
/** What `itemPanel` holds: the way through the formation, from below. Even stages stand on its right. */
export const NinthTowerPathUI = layout(720, STEP * 9 + 220, [
  series('item', STAGES, (n) => use(ninthTowerStageItemUI, { x: n % 2 ? 110 : 410, y: STEP * (10 - n) + 10 })),
  { walkBox: box({ x: 0, y: 0, w: 720, h: STEP * 9 + 220, touch: 'none' }, []) },
])

const star = (n: 1 | 2 | 3) =>
  line({ w: 344, h: 40, gap: 8, align: 'left' }, [
    series('s', [n], () => image('immortalPalace_json.imp_img8')),
    series('limitLb', [n], () => text('', { w: 292, h: 40, align: 'left', size: 22 })),
  ])
/** A chest at its place along the bar of stars. */
export const StarBoxUI = layout(84, 96, [
  { imgBox: image('immortalPalace_json.imp_box10', { y: 0, w: 74, h: 74, touch: 'self' }) },
  { boxLb: count('30', { bottom: 0, w: 80, align: 'center' }) },
])
const PANEL = 346
export const ninthTowerChapterViewUI = layout(
  whole([
    { itemPanel: panel({ w: 720, y: 136, bottom: FOOT + PANEL - 24 }) },
    box({ x: 0, right: 0, y: 0, h: 160, skin: 'common/bg/itembg.png' }, [
      row({ w: 664, gap: 12 }, [
        column({ w: 150, gap: 4 }, [{ title: title('第12章', { w: 150, size: 40 }) }, { btnTips: button('', 'share_json.share_help') }]),
        box({ w: 386, h: 122 }, [
          box({ x: 0, bottom: 0, w: 380, h: 30 }, [
            image('common_json.rateBg', { w: 380 }),
            { bar: image('common_json.rate', { x: 4, w: 372 }), barLb: count('30/30', { align: 'center', h: 30 }) },
          ]),
          series('box', [1, 2, 3], (n) => use(StarBoxUI, { x: n * 124 - 76, y: 0 })),
        ]),
        box({ w: 104, h: 110 }, [
          { imgReward: image('immortalPalace_json.imp_reward1', { touch: 'self' }), imgRed: redDot({ right: 0, y: 0 }) },
        ]),
      ]),
    ]),
    box({ x: 0, right: 0, bottom: FOOT - 12, h: PANEL, skin: 'common/bg/itembg.png' }, [
      column({ w: 664, gap: 10 }, [
        row({ w: 664, gap: 18 }, [
          column({ w: 344, gap: 6, align: 'left' }, [
            line({ w: 344, h: 46, gap: 6, align: 'left' }, [
              text('第'),
              { chapterLb: number('common_json.numberline_power', 4, { w: 56, align: 'center', interval: -6 }) },
              text('关　推荐战力'),
              { fightLb: text('9999万', { w: 100, align: 'left' }) },
            ]),
            star(1),
            star(2),
            star(3),
          ]),
          column({ w: 300, gap: 8 }, [
            hint('首通奖励'),
            { list: list(ItemJBN2, { w: 300, h: 91, across: true, gap: 6, showHint: true }) },
            { btnGo: button('挑 战') },
          ]),
        ]),
        line({ w: 664, h: 70, gap: 12, align: 'left' }, [
          hint('扫荡可得', { w: 96 }),
          { sweepList: list(ItemJBN5, { w: 142, h: 68, across: true, gap: 6 }) },
          { sweepLb: text('剩余次数：99', { w: 166, align: 'center' }) },
          { btnAdd: button('', 'common_json.btn_add'), btnSweep: button('扫 荡', 'common_json.btn_Normal4', { w: 140 }) },
        ]),
      ]),
    ]),
  ]),
)
/** What a box of stars holds. */
export const ninthTowerBoxPreViewUI = layout(
  sheet({ title: '宝箱奖励', gap: 14 }, [
    { barLb: text('', { w: 570, size: 24, isHtml: true, align: 'center' }) },
    { list: list(ItemJBN2, { w: 604, across: true, gap: 14, showHint: true }) },
    line({ h: 76 }, { closeBtn: button('未达成'), imgGet: image('immortalPalace_json.got') }),
  ]),
)
/** A further sweep, and its price. */
export const ninthTowerAddVewUI = layout(
  sheet({ title: '购买次数' }, [
    { tips: text('', { w: 560, lines: 2, align: 'center', isHtml: true }) },
    line({ gap: 40 }, { closeBtn: button('取 消', 'common_json.btn_10'), btnGo: button('确 定') }),
  ]),
)

/** What a closed chapter waits for. */
export const ninthTowerTipsViewUI = layout(
  sheet({ title: '解锁章节' }, [{ contentLb: text('', { w: 580, lines: 4, align: 'center', isHtml: true }) }]),
)

/** One of the things that a whole chapter brings, and the way to another in its place. */
export const ninthTowerGetItemUI = layout(
  190,
  184,
  column({ gap: 4 }, { item: use(ItemCellUI), btnChange: button('更 换', 'common_json.btn_16', { w: 120 }) }),
)
const ninthTowerGetItem = cell(ninthTowerGetItemUI, (ui, { item, change }: { item: Item; change?: () => void }) => {
  drawItem(ui.item, item)
  ui.btnChange.visible = !!change
  ui.btnChange.setClickHandler(change ?? (() => {}))
})
export const ninthTowerGetViewUI = layout(
  sheet({ title: '通章奖励', gap: 12 }, [
    { tips: text('达成通关可领取奖励（10/10）', { w: 600, align: 'center' }) },
    { list: list(ninthTowerGetItem, { w: 600, h: 580, gap: 12 }) },
    { changeLb: hint('领取前可更改自选奖励') },
    { btnGo: button('领 取') },
  ]),
)
