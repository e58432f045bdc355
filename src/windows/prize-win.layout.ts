import { drawCorner, drawItem, writeName } from '#cells/draw-item'
import { drawRate, drawTask } from '#cells/goals'
import { rate } from '#cells/goals.layout'
import { ImgUrlUtil } from '#cells/img-url-util'
import { rewards } from '#cells/item-cell'
import { ItemCellUI } from '#cells/item-cell.layout'
import { leaf, sheet, strip } from '#framework/layout/frames'
import type { Cell } from '#kit'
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
  type Renderer,
  row,
  space,
  text,
  use,
} from '#layout'
import { tellItem } from '#play/rewards'
import { type Row, setButton } from '#play/rows'
import { getItemNew, gradeOf, type Item } from '#state/items'
import './prize-win.pictures'

export const WIDE = 600
/** What is paid for is gold, what is only taken green. */
const buttonOf = ({ state }: Row) => (state === 'open' ? 'common_json.btn_Normal4' : 'common_json.btn_Small4')
/** A pack: what it is about, what lies in it, how often it is still to be had, and what it costs. */
export const GiftLine = cell(
  layout(WIDE, [
    row({ skin: 'common_json.row' }, [
      column({ align: 'left', gap: 4 }, { nameLb: name('', { w: 388 }), items: rewards(388) }),
      column(
        { w: 174 },
        { limitLb: hint('活动限购(99/99)', { align: 'center' }), getBtn: button('免费领取', 'common_json.btn_Small4', { w: 160 }) },
      ),
    ]),
    { tagBox: box({ x: 8, y: 54, w: 62, h: 34, skin: 'common_json.leftbiao', touch: 'none' }, { tagLb: count('热卖', { size: 21 }) }) },
  ]),
  (ui, gift: Row & { name?: string; limit: string; red?: boolean; tag?: string }) => {
    // Without a name it is called after the best that lies in it.
    const [best] = [...gift.items].sort((a, b) => gradeOf(b.id) - gradeOf(a.id))
    ui.nameLb.text = gift.name ?? `${getItemNew(best?.id ?? 0)?.name ?? '特惠'}礼包`
    ui.items.dataSource = gift.items
    ui.tagBox.visible = !!gift.tag
    ui.tagLb.text = gift.tag ?? ''
    ui.limitLb.text = gift.limit
    ui.getBtn.skin = buttonOf(gift)
    setButton(ui.getBtn, gift)
    if (gift.red) ui.getBtn.showPoint = true
  },
)
/** A pack with a name of its own. `coin`: what its price is counted in, if it isn't money. */
export const NamedPack = cell(
  layout(
    WIDE,
    row({ skin: 'common_json.row' }, [
      column({ align: 'left', gap: 4 }, { txtName: name('', { w: 340 }), list: rewards(340) }),
      column({ w: 190 }, [
        { limitLb: hint('每日限购99/99次', { align: 'center' }) },
        box(
          { w: 170, h: 62 },
          {
            getBtn: button('免费领取', 'common_json.btn_Small4', { w: 170 }),
            iconCost: icon(34, { x: 14, touch: 'none' }),
          },
        ),
      ]),
    ]),
  ),
  (ui, pack: Row & { name: string; limit: string; coin?: number }) => {
    ui.txtName.text = pack.name
    ui.list.dataSource = pack.items
    ui.limitLb.text = pack.limit
    ui.getBtn.skin = buttonOf(pack)
    setButton(ui.getBtn, pack)
    ui.iconCost.visible = !!pack.coin && pack.state !== 'done'
    ui.iconCost.skin = ImgUrlUtil.getMiddleItemById(pack.coin)
  },
)
/** A level, a day or a layer, and what it brings. The one that is reached shines. */
export const SetLine = cell(
  layout(
    WIDE,
    row({ skin: 'common_json.row', gap: 14 }, [
      box({ w: 132, h: 92 }, [
        { nowImg: image('common_json.chosen', { w: 132, h: 92, visible: false }) },
        { setLb: name('', { w: 132, h: 64, lines: 2, align: 'center' }) },
      ]),
      { items: rewards() },
    ]),
  ),
  (ui, one: { name: string; items: Item[]; isNow?: boolean }) => {
    ui.setLb.text = one.name
    ui.nowImg.visible = !!one.isNow
    ui.items.dataSource = one.items
  },
)
const RATE = 290
/** A task: what is to be done, how far it has come, and what it brings. `isTotal`: it tells of all that was done, also beyond its goal. */
export const TaskLine = cell(
  layout(
    WIDE,
    row({ skin: 'common_json.row' }, [
      column({ align: 'left', gap: 6 }, [{ desLb: text(), items: rewards(RATE) }, rate(RATE)]),
      { getBtn: button('前 往', 'common_json.btn_Small4') },
    ]),
  ),
  (ui, task: Row & { des: string; value: number; target: number; isTotal?: boolean }) => {
    ui.desLb.text = task.des
    ui.items.dataSource = task.items
    if (task.isTotal) drawRate(ui, task.value, task.target)
    else drawTask(ui, task)
    setButton(ui.getBtn, task)
  },
)
/** A good of an event's shop. The whole card is its button, but for the thing itself, which tells about it. */
export const GoodCard = cell(
  layout(290, [
    column({ skin: 'common_json.row', gap: 4 }, [
      { itemName: name(), item: use(ItemCellUI), limitLb: hint() },
      line({ costImg: icon(30), costLb: price() }),
    ]),
    { soldImg: image('common_json.sellout', { visible: false }) },
  ]),
  (ui, good: Row & { limit: string; price: { id: number; num: number }; tag?: string }) => {
    const [item] = good.items
    drawItem(ui.item, item!)
    drawCorner(ui.item, good.tag)
    ui.item.setClickHandler(() => tellItem(item!))
    ui.item.keepsTaps = true
    writeName(ui.itemName, item!.id)
    ui.limitLb.text = good.limit
    ui.costImg.skin = ImgUrlUtil.getMiddleItemById(good.price.id)
    ui.costLb.text = String(good.price.num)
    ui.soldImg.visible = good.state === 'done'
    ui.setClickHandler(good.tap)
  },
)

const prizes = <C extends Cell>(Line: Renderer<C>, h?: number) => ({ list: list(Line, { w: WIDE, h, gap: 10 }) })
/** What it is about, with how long there is, or a few words, and what is spent here. */
const poster = (title: string, lines = 1) =>
  box({ w: WIDE, h: 136 }, [
    image(`prizes/${title}.png`),
    {
      timeBox: strip(
        { x: 10, bottom: 10, w: 306, h: 12 + 30 * lines },
        { timeLb: hint('剩余时间：29天23时59分', { w: 290, lines, align: 'center' }) },
      ),
      coinBox: strip({ right: 10, bottom: 10, w: 160, h: 42 }, [line({ w: 150, h: 40 }, { iconImg: icon(36), numLb: price() })]),
    },
  ])
export const prizeWinUI = <C extends Cell>(title: string, Line: Renderer<C>, h = 720, lines: 1 | 2 = 1) =>
  layout(sheet({ title, gap: 14 }, [poster(title, lines), prizes(Line, h)]))
const head = () =>
  row({ w: WIDE }, [
    { timeBox: box({ w: 370, h: 40 }, { timeLb: hint('剩余时间：29天23时59分', { x: 0, w: 370 }) }) },
    space(),
    { coinBox: line({ w: 200, align: 'right' }, { iconImg: icon(40), numLb: price() }) },
  ])
/** The same as a page. Without a title it only tells of time and coins. */
export const prizePageUI = <C extends Cell>(Line: Renderer<C>, title?: string) =>
  layout(leaf([title ? (poster(title) as unknown as ReturnType<typeof head>) : head(), prizes(Line)]))
