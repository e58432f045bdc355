import { air } from '#cells/air.layout'
import { drawItem } from '#cells/draw-item'
import { ImgUrlUtil } from '#cells/img-url-util'
import { ItemJBN2 } from '#cells/item-cell'
import { ItemCellUI } from '#cells/item-cell.layout'
import { footDiscs } from '#cells/side-discs'
import { stageFor } from '#features/recruit/card-table/host'
import { FOOT, foot, sheet, strip } from '#framework/layout/frames'
import { box, button, cell, count, hint, icon, image, layout, line, list, name, use, whole } from '#layout'
import { type Row, setButton } from '#play/rows'
import type { Item } from '#state'
import { SetLine } from '#windows/prize-win.layout'
import { ACROSS, GAP, SIDE } from './layered-dig.pictures'

export interface DigPlace {
  soil: number
  /** What was found there. */
  item?: Item
  isTreasure?: boolean
  /** Laid bare by powder. */
  isBlown?: boolean
  tap: () => void
}
const DigCell = cell(
  layout(SIDE, SIDE, [
    { blastImg: image('secretTreasure_json.cracks3', { w: SIDE, h: SIDE }) },
    { haloImg: image('common_json.halo', { w: SIDE, h: SIDE }), item: use(ItemCellUI, { touch: 'none' }) },
    { block: image('secretTreasure_json.soil0', { w: SIDE, h: SIDE }) },
  ]),
  (ui, { soil, item, isTreasure = false, isBlown = false, tap }: DigPlace) => {
    ui.blastImg.visible = isBlown
    ui.block.visible = !item
    ui.block.skin = `secretTreasure_json.soil${soil}`
    ui.item.visible = !!item
    ui.haloImg.visible = !!item && isTreasure
    if (item) drawItem(ui.item, item)
    ui.setClickHandler(tap)
  },
)
/** Where the pit ends. */
const PIT = FOOT + 110
export const SecretTreasureMainViewUI = layout(
  whole([
    {
      earth: box(
        { x: 0, right: 0, y: -200, bottom: 0, touch: 'self' },
        { soils: image('secretTreasure/bg/ground.jpg', { x: 0, y: 0, w: 720, h: 1280 }) },
      ),
    },
    air('spark'),
    image('secretTreasure_json.title', { x: 6, y: 6 }),
    { btnHelp: button('', 'share_json.share_help', { right: 18, y: 18 }) },
    strip({ right: 70, y: 18, w: 300, h: 46, touch: 'none' }, [{ txtTime: count('剩余时间：29天23时59分', { w: 290, align: 'center' }) }]),
    {
      poolBox: box({ y: 108, w: 700, h: 124, skin: 'common/bg/itembg.png', rim: 0, touch: 'self' }, [
        image('secretTreasure_json.lamp', { x: 12, y: -6 }),
        { txtLayer: count('第999层', { x: 112, y: 22, w: 150, size: 32 }) },
        count('本层珍宝', { x: 112, y: 70, w: 150 }),
        { treasures: list(ItemJBN2, { right: 20, w: 410, across: true, align: 'left', gap: 12 }) },
      ]),
    },
    box({ bottom: PIT + 664, w: 670, h: 130, touch: 'none' }, [
      image('secretTreasure_json.cart', { x: 34, bottom: -6 }),
      image('secretTreasure_json.ore', { right: 40, bottom: -2 }),
    ]),
    { digger: stageFor({ y: 240, bottom: PIT + 660 }) },
    box({ bottom: PIT, w: 670, h: 670, touch: 'through' }, [
      image('secretTreasure/pit.png'),
      { cells: list(DigCell, { w: ACROSS * (SIDE + GAP) - GAP, h: ACROSS * (SIDE + GAP) - GAP, gap: GAP }) },
      { digs: box({ x: 30, y: 30, w: 0, h: 0, touch: 'none' }, []) },
    ]),
    strip({ x: 40, bottom: FOOT + 24, w: 300, h: 60 }, [
      line({ w: 280, gap: 8 }, { costName: count('每次挖掘'), iconCost: icon(38), txtCost: count('99999/1', { isHtml: true, size: 24 }) }),
    ]),
    { btnNext: button('前往下一层', 'common_json.btn_9', { right: 40, bottom: FOOT + 14, w: 290, h: 84 }) },
    foot([]),
    { discs: footDiscs(3) },
  ]),
)

/** A prize, or a place for one that the player chooses. */
export interface DigChoice {
  item?: Item
  isChoice?: boolean
  tap: () => void
}
export const SecretTreasureRewardItemUI = layout(92, 92, [
  { item: use(ItemCellUI, { scale: 0.8, touch: 'none' }) },
  { replace: image('secretTreasure_json.change', { right: -2, bottom: -2 }), addImg: image('common_json.plus') },
])
const SecretTreasureRewardItem = cell(SecretTreasureRewardItemUI, (ui, { item, isChoice = false, tap }: DigChoice) => {
  drawItem(ui.item, item)
  ui.replace.visible = isChoice && !!item
  ui.addImg.visible = isChoice && !item
  ui.setClickHandler(tap)
})
/** What a layer or a pack brings. */
export interface DigPrize extends Row {
  title: string
  note: string
  /** In which of the game's things it is paid for. */
  coin?: number
  choices: DigChoice[]
}
export const SecretTreasureRewardCellUI = layout(620, 158, [
  image('common_json.row', { w: 620, h: 158 }),
  {
    titleLabel: name('通过秘境寻宝99层', { x: 18, y: 10, w: 280, align: 'left' }),
    scheduleLabel: hint('(每日限购99/99次)', { x: 300, y: 12, w: 290, align: 'right' }),
  },
  { list: list(SecretTreasureRewardItem, { x: 16, bottom: 12, w: 400, h: 92, across: true, align: 'left', gap: 8, showHint: true }) },
  {
    getBtn: button('领 取', 'common_json.btn_15', { right: 16, bottom: 26 }),
    iconCost: icon(34, { right: 132, bottom: 44, touch: 'none' }),
  },
])
const SecretTreasureRewardCell = cell(SecretTreasureRewardCellUI, (ui, row: DigPrize) => {
  ui.titleLabel.text = row.title
  ui.scheduleLabel.text = row.note
  ui.list.dataSource = row.choices
  setButton(ui.getBtn, row)
  ui.iconCost.skin = row.coin && row.state === 'open' ? ImgUrlUtil.getMiddleItemById(row.coin) : ''
})
/** The window of packs, and that of layers, each under a picture of its own. */
export const SecretTreasureRewardUI = layout(
  sheet({ title: '秘境礼包', gap: 14 }, [
    { titleImg: image('secretTreasure/bg/secretT_bannerGift.png') },
    { goodsList: list(SecretTreasureRewardCell, { w: 620, h: 660, gap: 8 }) },
  ]),
)

/** What can be found: its treasures, and the rest. */
const FIVE = 5 * 91 + 4 * 26
export const SecretTreasureRewardPreViewUI = layout(
  sheet({ title: '预览奖励' }, [
    image('secretTreasure/bg/secretT_bannerTreasure.png'),
    { treasureLab: name('寻宝有机会获得以下珍宝奖励') },
    { list: list(ItemJBN2, { w: FIVE, h: 208, gap: 14 }) },
    {
      rewardBox: box({ w: FIVE, h: 368 }, [
        name('寻宝有机会获得以下普通奖励', { y: 0 }),
        { list2: list(ItemJBN2, { y: 50, w: FIVE, h: 318, gap: 14 }) },
      ]),
    },
  ]),
)
/** The same for one layer, and below it those of all layers. */
export const SecretTreasureRewardPreView2UI = layout(
  sheet({ title: '预览奖励' }, [
    image('secretTreasure/bg/secretT_bannerTreasure.png'),
    { treasureLab: name('本层寻宝有机会获得以下珍宝奖励') },
    { list: list(ItemJBN2, { w: FIVE, h: 91, gap: 14 }) },
    { rewardBox: box({ w: 604, h: 500 }, [name('所有珍宝奖励预览', { y: 0 }), { list2: list(SetLine, { y: 50, w: 604, h: 450 }) }]) },
  ]),
)
