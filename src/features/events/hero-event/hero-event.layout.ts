import { gleam } from '#cells/air.layout'
import { drawItem } from '#cells/draw-item'
import { DAY, DAYS, dayAt, feast, help, left, timeStrip, WEEK } from '#cells/feast.layout'
import { rewards } from '#cells/item-cell'
import { ItemCellUI } from '#cells/item-cell.layout'
import { pageTabs } from '#cells/page-tabs'
import { saleWall } from '#cells/sale.layout'
import { theatre } from '#features/recruit/card-table/host'
import { FOOT, foot } from '#framework/layout/frames'
import {
  box,
  button,
  cell,
  column,
  count,
  hint,
  image,
  layout,
  list,
  name,
  redDot,
  row,
  series,
  tabButton,
  text,
  use,
  whole,
} from '#layout'
import { type Row, tapPrize } from '#play'
import './hero-event.pictures'

const PAGES = { 1: '武将试用', 2: '心愿招募', 3: '武将试炼', 4: '超值商城', 5: '升星计划', 6: '超值战令', 7: '登录赠礼' }
/** Over all pages: whose event it is and how long it lasts, and the tongues that turn them. */
export const FighterActStarMainViewUI = layout([
  whole([saleWall(), { stageBox: box({ x: 0, right: 0, y: 0, bottom: 0, touch: 'through' }, theatre()) }]),
  { mc: box([]) },
  whole([
    {
      headBox: box({ x: 0, right: 0, y: 0, h: 176, touch: 'through' }, [
        { titleImg: image('fighterActStar_json.title_武圣降临', { x: 6, y: 14, w: 364, h: 94 }), tips: help() },
        timeStrip({ x: 22, y: 122 }, { timeLb: left() }),
      ]),
    },
    foot([{ tabs: pageTabs('hero-event', PAGES, {}, { wide: 142, right: 0 }) }]),
  ]),
])

export const FighterActStarZengLiItemUI = layout(DAY.w, DAY.h, [
  { diImg: image('feast_json.day') },
  { dayLb: count('第1天', { y: 8, w: 150, align: 'center', isHtml: true, size: 25 }) },
  { item: use(ItemCellUI, { y: 54, touch: 'none' }) },
  { btn: button('领 取', 'common_json.btn_Small4', { bottom: 8, w: 144, h: 56 }), red: redDot({ right: 0, y: 166 }) },
  { maskImg: image('feast_json.dayPast', { alpha: 0.4 }) },
  {
    getImg: image('fighterActStar_json.fighterActStar_img12'),
    noImg: image('fighterActStar_json.fighterActStar_img11', { bottom: 10, scale: 0.86 }),
  },
])
export interface LoginDay extends Row {
  days: number
}
export const drawDay = (ui: InstanceType<typeof FighterActStarZengLiItemUI>, { days, ...row }: LoginDay) => {
  const { state, items } = row
  ui.diImg.skin = state === 'take' ? 'feast_json.dayLit' : days === DAYS.length ? 'feast_json.dayGreat' : 'feast_json.day'
  ui.dayLb.text = `第${days}天`
  if (items[0]) drawItem(ui.item, { id: items[0].id, num: items[0].num })
  ui.btn.visible = ui.red.visible = state === 'take'
  ui.noImg.visible = state === 'shut'
  ui.getImg.visible = ui.maskImg.visible = state === 'done'
  ui.btn.setClickHandler(row.tap)
  ui.setClickHandler(() => tapPrize(row))
}
/** Seven presents in a garden in spring; the lady of the house looks on. */
export const FighterActStarZengLiPageUI = layout([
  ...feast('fighterActStar/bg/fighterActStar_bg5.jpg'),
  whole([
    { roleImg: image('fighterActStar/bg/login01.png', { bottom: FOOT + WEEK.h - 30, w: 560, h: 574 }) },
    box({ ...WEEK, bottom: FOOT + 8, touch: 'through' }, [series('item', DAYS, (day) => use(FighterActStarZengLiItemUI, dayAt(day)))]),
  ]),
])

/** What a pack holds is laid out on a table before the hero whose skin it goes with. */
const TABLE = 344
const PackTab = cell(
  layout(166, 62, { btn: tabButton('', 'common_json.tab_12', { x: 0, y: 0, w: 166, h: 56, touch: 'none' }) }),
  (ui, name: string) => {
    ui.btn.label = name
    ui.btn.selected = ui.selected
  },
)
export const FighterActZuHeShopPageUI = layout(
  whole([
    box(
      { bottom: FOOT + TABLE - 40, w: 720, h: 0, touch: 'none' },
      { pic: image('sale/hall/guanyu-robe-gold.png', { x: -120, y: -1200 }) },
    ),
    gleam({ x: 300, y: 200, w: 400, h: 400 }),
    { list1: list(PackTab, { x: 10, bottom: FOOT + TABLE + 26, w: 540, h: 62, across: true, align: 'left', gap: 4 }) },
    box({ x: 6, right: 6, bottom: FOOT + 28, h: TABLE, skin: 'common/bg/itembg.png' }, [
      column({ gap: 10 }, [
        { skinLb: name('关羽·武圣临凡', { w: 640, align: 'center', size: 30 }) },
        row({ w: 648, h: 78, gap: 12 }, [
          column({ w: 316, gap: 0 }, [
            hint('全体上阵武将', { w: 312, align: 'center' }),
            { lbList1: text('', { w: 312, align: 'center' }) },
          ]),
          column({ w: 316, gap: 0 }, [hint('武将属性', { w: 312, align: 'center' }), { lbList2: text('', { w: 312, align: 'center' }) }]),
        ]),
        row({ w: 648, h: 110, gap: 10 }, [
          { list2: rewards(400) },
          { btn: button('¥648购买', 'common_json.btn_Normal4', { w: 228, h: 84 }) },
        ]),
        { useLb: hint('所得蜀锦可用于激活此皮肤', { w: 640, align: 'center' }) },
      ]),
    ]),
  ]),
)
