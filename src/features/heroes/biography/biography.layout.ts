import { drawHero, drawLargeCard } from '#cells/cards'
import { rate } from '#cells/goals.layout'
import { NewRoleBagCellUI, NewRoleBagCommonCellUI } from '#cells/hero-card.layout'
import { stage } from '#cells/hero-stage.layout'
import { ImgUrlUtil } from '#cells/img-url-util'
import { ItemJBN3, rewards } from '#cells/item-cell'
import { foot, heading, paper, popup, screen } from '#framework/layout/frames'
import {
  box,
  button,
  cell,
  column,
  count,
  hint,
  icon,
  image,
  layout,
  line,
  list,
  name,
  price,
  redDot,
  row,
  tabButton,
  text,
  use,
  whole,
} from '#layout'
import { getFighter } from '#play/players'
import { GD, type Prize } from '#state'
import { OPEN, READY } from './biography.store'
import './biography.pictures'

interface Tab {
  type: number
  red: boolean
}
export const FighterBiogTypeItemUI = layout(160, 60, {
  btn: tabButton('', 'common_json.tab_12', { touch: 'none' }),
  nameImg: image('fighterBiog_json.fg_sel_1'),
  redImg: redDot({ right: 0, y: 0 }),
})
const FighterBiogTypeItem = cell(FighterBiogTypeItemUI, (ui, { type, red }: Tab) => {
  ui.btn.selected = ui.selected
  ui.nameImg.skin = `fighterBiog_json.fg_${ui.selected ? 'sel' : 'unsel'}_${type}`
  ui.redImg.visible = red
})

interface Card {
  tid: number
  state: number
  /** Stages that are won, of how many. */
  note: string
  red: boolean
  tap: () => void
}
export const FighterBiogCardItemUI = layout(156, 252, [
  { card: use(NewRoleBagCommonCellUI, { y: 0, scale: 0.84, touch: 'none' }) },
  { openBtn: button('开 启', 'common_json.btn_Small4', { y: 174, touch: 'none' }), noteLb: hint('', { bottom: 0, w: 156, h: 32 }) },
  { redImg: redDot({ right: 0, y: 0 }) },
])
const FighterBiogCardItem = cell(FighterBiogCardItemUI, (ui, { tid, state, note, red, tap }: Card) => {
  drawLargeCard(ui.card, { tid, stars: getFighter(tid)?.initialStar }) // they colour his card
  ui.card.starBox.visible = false
  ui.card.gray = state !== OPEN
  ui.openBtn.visible = state === READY
  ui.noteLb.text = note
  ui.redImg.visible = red
  ui.setClickHandler(tap)
})
export const FighterBiogMainViewUI = layout(
  screen({ title: '武将列传', gap: 14 }, [
    row({ w: 640, gap: 14 }, [
      column({ align: 'left', gap: 4 }, [{ levelLb: name('列传等级：99级') }, rate(270)]),
      { btnAttr: button('属性详情', 'common_json.btn_15'), btnLevel: button('等级奖励', 'common_json.btn_15') },
    ]),
    { types: list(FighterBiogTypeItem, { w: 640, h: 60, across: true }) },
    { list: list(FighterBiogCardItem, { w: 640, gap: 4 }) },
  ]),
)

interface ChapterTab {
  nameChapter: string
  isShut: boolean
  red: boolean
}
const FighterBiogChapterItem = cell(
  layout(216, 62, [
    { btn: tabButton('', 'common_json.tab_12', { w: 214, touch: 'none' }) },
    { lockImg: image('common_json.lock', { x: 10, w: 34, h: 34 }), imgRed: redDot({ right: 2, y: 0 }) },
  ]),
  (ui, { nameChapter, isShut, red }: ChapterTab) => {
    ui.btn.label = nameChapter
    ui.btn.selected = ui.selected
    ui.lockImg.visible = isShut
    ui.imgRed.visible = red
  },
)
interface Stage {
  name: string
  items: Prize[]
  /** What it gives is all won. */
  isDone: boolean
  isOpen: boolean
  /** Of an attempt that must be bought; 0: none. */
  price: number
  red: boolean
  tap: () => void
}
export const FighterBiogSecondItemUI = layout(
  664,
  112,
  box({ w: 664, h: 112, skin: 'common_json.row' }, [
    {
      titleLab: name('', { x: 4, w: 130, lines: 2, verticalAlign: 'middle' }),
      rewardBox: list(ItemJBN3, { x: 140, w: 342, h: 80, across: true, align: 'left' }),
    },
    { opBtn: button('挑 战', 'common_json.btn_16', { right: 0, y: 0 }), finishImg: image('biography_json.won', { right: 30 }) },
    { costBox: line({ right: 0, bottom: -4, w: 150, h: 32, gap: 4 }, { costImg: icon(30), costLab: price('', { size: 22 }) }) },
  ]),
)
const FighterBiogSecondItem = cell(FighterBiogSecondItemUI, (ui, { name, items, isDone, isOpen, price, red, tap }: Stage) => {
  ui.titleLab.text = name
  ui.rewardBox.dataSource = items
  ui.finishImg.visible = isDone
  ui.opBtn.visible = !isDone
  ui.opBtn.gray = !isOpen
  ui.opBtn.showPoint = red
  ui.opBtn.setClickHandler(tap)
  ui.costBox.visible = price > 0
  ui.costImg.skin = ImgUrlUtil.getMiddleItemById(GD.Value_CCY)
  ui.costLab.text = String(price)
})
export const PAGE = 478
/** A hero, his chapters, and the stages of one of them. */
export const FighterBiogSecondViewUI = layout(
  whole([
    stage(),
    box({ w: 720, y: 0, h: 140, touch: 'through' }, [
      {
        nameLb: heading('', { w: 420 }),
        doneLb: count('', { x: 30, y: 82, w: 300, align: 'left' }),
      },
    ]),
    paper({ h: PAGE }, [
      column({ w: 680, gap: 12 }, [
        { chapters: list(FighterBiogChapterItem, { w: 664, h: 62, across: true }) },
        box({ h: 360 }, [
          { stages: list(FighterBiogSecondItem, { w: 664, h: 360, gap: 12 }) },
          {
            shutBox: column({ w: 560, gap: 24, skin: 'common/bg/itembg.png', h: 220 }, [
              { shutLb: text('', { w: 500, lines: 2, align: 'center' }) },
              { btnUnlock: button('解锁章节') },
            ]),
          },
        ]),
      ]),
    ]),
    foot([{ timesLb: text('', { x: 40, w: 360, align: 'left' }), btnAward: button('章节奖励', 'common_json.btn_15', { right: 30 }) }]),
  ]),
)

/** Who holds a place of the enemy's formation. */
export interface Holder {
  tid: number
  level: number
  stars: number
}
export const FighterBiogInsCellUI = layout(130, 122, {
  normalBox: image('common_json.quality0', { w: 100, h: 100, alpha: 0.4 }),
  headView: use(NewRoleBagCellUI, { y: 0 }),
})
const FighterBiogInsCell = cell(FighterBiogInsCellUI, (ui, holder: Holder | undefined) => {
  ui.headView.visible = !!holder
  ui.normalBox.visible = !holder
  if (holder) drawHero(ui.headView, holder)
})
interface Condition {
  text: string
  note: string
}
const ConditionRow = cell(
  layout(600, 36, row({ gap: 10 }, { textLb: text('', { w: 420, align: 'left' }), noteLb: hint('', { w: 150, align: 'right' }) })),
  (ui, { text, note }: Condition) => {
    ui.textLb.text = `· ${text}`
    ui.noteLb.text = note
  },
)
export const FighterBiogInsViewUI = layout(
  popup({ title: '列传' }, [
    { enemies: list(FighterBiogInsCell, { w: 430, h: 382, gap: 8 }) },
    { conditions: list(ConditionRow, { w: 600, h: 80, gap: 6 }) },
    row({ w: 600, gap: 16 }, [
      column({ gap: 4, align: 'left' }, [hint('获胜奖励'), { rewardBox: rewards(290) }]),
      column({ gap: 4, align: 'left' }, [hint('达成全部条件'), { extraBox: rewards(100) }]),
      column({ gap: 4, align: 'left' }, [hint('全体武将'), { attrLb: price('', { w: 150, h: 90, color: '#2c7a3f' }) }]),
    ]),
    { timesLb: hint('', { w: 400, align: 'center' }) },
    { btnFight: button('挑 战') },
  ]),
)
