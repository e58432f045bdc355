import { drawItem, writeName } from '#cells/draw-item'
import { ImgUrlUtil } from '#cells/img-url-util'
import { ItemJBN2 } from '#cells/item-cell'
import { caption, ItemCellUI } from '#cells/item-cell.layout'
import { pageTabs } from '#cells/page-tabs'
import { altar, banner, theatre } from '#features/recruit/card-table/host'
import { PickCell } from '#features/recruit/card-table/pick-cell'
import '#features/gear/artifacts/artifacts.pictures'
import '#features/gear/mounts/mounts.pictures'
import { sideDiscs } from '#cells/side-discs'
import { foot, sheet, strip } from '#framework/layout/frames'
import { box, button, cell, count, hint, icon, image, layout, line, list, name, price, redDot, tab, text, use, whole } from '#layout'
import { DB, getItemNew, type Item } from '#state'
import '#features/recruit/card-table/card-table.pictures'
import './treasure-hunt.pictures'

/** Among the bag's pages, that of pieces. */
const PIECES = 7
/** A thing as large as the feature shows it that it belongs to. */
export const largeOf = ({ id }: Pick<Item, 'id'>) => {
  const { icon = '', bagType } = getItemNew(id) ?? {}
  if (icon.startsWith('horse/')) return icon.replace('head', 'big')
  return bagType === PIECES ? `treasure/relic/${icon}.png` : ImgUrlUtil.getMiddleItemById(id)
}

interface Hunt {
  label: string
  price: Item[]
  isFree: boolean
  red: boolean
  isMain: boolean
  tap: () => void
}
/** So many draws, and what they cost now. */
const HuntCell = cell(
  layout(226, 136, [
    line({ y: 0, w: 224, gap: 4 }, { icon1: icon(34), price1: price('50/50'), icon2: icon(34), price2: price('900') }),
    { btn: button('寻宝五十次', 'common_json.btn_Normal4', { bottom: 0, w: 214, h: 84 }) },
  ]),
  (ui, { label, price: [first, second], isFree, red, isMain, tap }: Hunt) => {
    const write = (icon: typeof ui.icon1, label: typeof ui.price1, item?: Item) => {
      icon.visible = !!item
      icon.skin = ImgUrlUtil.getMiddleItemById(item?.id)
      label.text = item ? String(item.num) : ''
      label.color = item && DB.ins.bagDB.getItemNumById(item.id) < item.num ? '#ff8e85' : ''
    }
    write(ui.icon1, ui.price1, isFree ? undefined : first)
    write(ui.icon2, ui.price2, isFree ? undefined : second)
    if (isFree) ui.price1.text = '免费召唤'
    ui.btn.skin = isMain ? 'common_json.btn_9' : 'common_json.btn_Normal4'
    ui.btn.label = label
    ui.btn.showPoint = red
    ui.btn.guide = label
    ui.btn.setClickHandler(tap)
  },
)
export const TreasureMainViewUI = layout([
  whole(theatre('draw/stage/hunt.jpg')),
  { mc: box([]) },
  whole(foot([{ tabs: pageTabs('treasure-hunt', ['', '神器', '坐骑', '幸运'], {}, { wide: 130 }) }])),
])

/** The best that may come lies on the altar. */
export const TreasureViewUI = layout(
  whole([
    { imgBigTitle: banner('treasure_json.title1') },
    strip({ y: 128, w: 330, h: 44 }, { txtTime: hint('剩余时间：29天23时59分', { w: 310, align: 'center' }) }),
    { promise: box({ y: 184, w: 440, h: 62, skin: 'draw_json.bubble' }, [text('首次五连必得整件神器', { align: 'center', w: 410 })]) },
    box({ bottom: 462, w: 480, h: 530, touch: 'through' }, [
      ...altar(470),
      { imgShow: image('treasure/relic/sword.png', { bottom: 76, w: 440, h: 379 }) },
      { btnWish: button('选择心愿大奖', 'common_json.btn_15', { y: 200, w: 230 }) },
    ]),
    { txtName: count('', { bottom: 412, w: 400, align: 'center' }) },
    { btnHelp: button('', 'share_json.share_help', { x: 42, y: 492 }) },
    { sides: sideDiscs(2, { x: 8, bottom: 440 }) },
    { packs: sideDiscs(4, { right: 8, bottom: 440 }) },
    {
      boxScore: box({ right: 6, bottom: 974, w: 136, h: 160 }, [
        { ring: box({ x: 12, y: 0, w: 112, h: 112, touch: 'none' }, []) },
        { btnScore: image('treasure_json.luck', { y: 10 }), scoreRed: redDot({ x: 102, y: 0 }) },
        { txtProgress2: count('', { bottom: 14, w: 136, align: 'center' }) },
      ]),
    },
    line(
      { bottom: 370, w: 700, gap: 24 },
      { txtRefreshTime: count('47:59:59后可免费寻宝'), txtResTimes: count('今日剩余玉币寻宝次数：50') },
    ),
    { hunts: list(HuntCell, { bottom: 198, w: 700, h: 140, across: true, gap: 6 }) },
  ]),
)

const prizes = () => list(ItemJBN2, { w: 560, across: true, gap: 14 })
/** What luck may call. */
export const TreasureCallViewUI = layout(
  sheet({ title: '幸运积分召唤' }, [
    { txtDesc: text('消耗1000幸运值可进行召唤，必出橙品', { w: 600, align: 'center' }) },
    { list: prizes() },
    { txtDesc2: hint('VIP4方可召唤', { w: 300, align: 'center' }) },
    { btnOK: button('召 唤') },
  ]),
)

interface Place {
  place: number
  /** What was under it, once it is turned. */
  item?: Item
  tap: () => void
}
const WIDE = 128
const HIGH = 190
export const TreasureCardItemUI = layout(WIDE, HIGH, [
  { imgBg: image('draw_json.back_hunt', { w: WIDE, h: HIGH }) },
  { cell: use(ItemCellUI, { touch: 'none' }) },
])
export const TreasureCardItem = cell(TreasureCardItemUI, (ui, { item, tap }: Place) => {
  ui.imgBg.visible = !item
  ui.cell.visible = !!item
  if (item) drawItem(ui.cell, item)
  ui.setClickHandler(tap)
})
/** How many of a prize are still covered. */
const PrizeCell = cell(
  layout(180, 178, {
    cell: use(ItemCellUI, { y: 0 }),
    txtName: caption(114, 30),
    leftLb: hint('剩余:9', { bottom: 0, w: 176, align: 'center' }),
  }),
  (ui, { item, left }: { item?: Item; left: number }) => {
    if (item) drawItem(ui.cell, item)
    if (item) writeName(ui.txtName, item.id)
    ui.leftLb.text = `剩余:${left}`
  },
)
export const TreasureCardCallViewUI = layout(
  sheet({ title: '幸运翻牌', gap: 12 }, [
    { txtNum: text('我的幸运值：9999999', { w: 600, align: 'center' }) },
    { prizes: list(PrizeCell, { w: 600, h: 178, across: true }) },
    { list2: list(TreasureCardItem, { w: 520, h: 3 * HIGH + 20, gap: 10 }) },
    { btnReset: button('重 置', 'common_json.btn_15') },
  ]),
)

/** What the luck hunt is for: an artifact, or a mount. */
export const TreasureSelectViewUI = layout(
  sheet({ title: '选择心愿大奖' }, [
    { tab: tab('神器,坐骑', 'common_json.tab_12') },
    { list: list(PickCell, { w: 620, h: 380 }) },
    line({ gap: 40 }, { btnCancel: button('取 消', 'common_json.btn_10'), btnOK: button('确 定') }),
  ]),
)

/** One pack, its best thing at large. */
export const TreasurePackViewUI = layout(
  sheet({ title: '添宝特惠', gap: 14 }, [
    box({ w: 600, h: 280, rim: 0 }, [
      image('treasure_json.ground'),
      { imgShow: image('treasure/relic/sword.png', { w: 300, h: 258, touch: 'none' }), effBox: box({ x: 300, y: 140, w: 0, h: 0 }, []) },
    ]),
    { txtName: name('', { w: 500, align: 'center' }) },
    { list: prizes() },
    line({ w: 600, gap: 30 }, [
      box({ w: 190, h: 40 }, [
        { txtOldPrice: hint('原价：¥333', { w: 180, align: 'center' }) },
        image('common_json.black', { w: 150, h: 3, alpha: 0.7 }),
      ]),
      { txtNowPrice: text('现价：¥333'), txtLimit: hint('限购：10/10') },
    ]),
    { txtTime: hint('剩余时间：6天23时59分') },
    { btnOK: button('立即购买', 'common_json.btn_Normal4', { w: 230 }) },
  ]),
)
