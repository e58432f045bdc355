/*
 * Lays out the star gift: its page with a row for each step of stars, the sheet where a hero is
 * picked, and the one that asks before he is settled. A name given in braces becomes a field of
 * the built view, which the cells here and the page use, so renaming one breaks them. StarStep and
 * Choice carry what the store has worked out; the cells only turn their values into pictures,
 * texts and visibility.
 */
import { drawHero } from '#cells/cards'
import { drawItem } from '#cells/draw-item'
import { NewRoleBagCellUI } from '#cells/hero-card.layout'
import { ItemJBN2 } from '#cells/item-cell'
import { ItemCellUI } from '#cells/item-cell.layout'
import { pageTabs } from '#cells/page-tabs'
import { ABOVE_FOOT, pageWall, timeLeft } from '#cells/sale.layout'
import { FighterCampViewUI } from '#cells/sift.layout'
import { heading, hub, sheet, strip } from '#framework/layout/frames'
import { box, button, cell, column, count, hint, image, layout, line, list, redDot, text, use, whole } from '#layout'
import { getFighter } from '#play/players'
import { type Row, setButton } from '#play/rows'
import type { Item } from '#state'
import './star-gift.pictures'

/** A step of a hero's stars: a gift for everybody, and a pack for him alone. */
export interface StarStep extends Row {
  stars: number
  /**
   * False until the choice is confirmed, as the store counts 0 stars till then.
   */
  reached: boolean
  free: Item
  isFreeTaken: boolean
  /**
   * Comes from the same prize state as isFreeTaken, so the two are never both true; in the
   * remaining states both are false.
   */
  isFreeOpen: boolean
  /**
   * Ready text with what is left before the total: 1 bought of 3 reads 限购2/3.
   */
  limit: string
  /** 1 the first step, -1 the last. */
  head: 1 | 0 | -1
  /** For whom it is has been settled. */
  isChosen: boolean
  /**
   * For a tap on the free gift; the pack's button is set up from the step by setButton.
   */
  take: () => void
}
const WIDE = 704
const HIGH = 132
/**
 * Middle of the way of stars: the line, 16 wide, runs from 176 to 192 and the badge, 96 wide, from
 * 136 to 232, both centred on 184.
 */
const WAY = 184
/**
 * Half a row high. The upper and lower halves of rows without a gap join into one line, and either
 * end can be left off.
 */
const way = (at: { y: number } | { bottom: number }) =>
  box({ x: WAY - 8, w: 16, h: HIGH / 2, touch: 'none', ...at }, [image('sale_json.way0', { x: 0, y: 0, w: 16, h: HIGH / 2 })])
const lit = (at: { y: number } | { bottom: number }) => image('sale_json.way1', { x: WAY - 8, w: 16, h: HIGH / 2, ...at })
export const StarGiftItemUI = layout(WIDE, HIGH, [
  image('timepackage_json.starGift_row', { x: 0, y: 0 }),
  { rateBox1: way({ y: 0 }), rateBox2: way({ bottom: 0 }) },
  { rate1: lit({ y: 0 }), rate2: lit({ bottom: 0 }) },
  {
    starBar: image('timepackage_json.starGift_starBg0', { x: WAY - 48 }),
    starTxt: count('', { x: WAY - 40, w: 80, h: 44, size: 26, align: 'center' }),
  },
  { item: use(ItemCellUI, { x: 12 }), getImg: image('common_json.gou', { x: 47 }), redImg: redDot({ x: 108, y: 6 }) },
  { itemList: list(ItemJBN2, { x: 252, w: 290, across: true, align: 'left', showHint: true }) },
  {
    getBtn: button('¥68', 'common_json.btn_Normal4', { right: 12, y: 24, w: 140 }),
    limitTxt: hint('', { right: 12, y: 90, w: 140, align: 'center' }),
  },
  {
    sellImg: image('common_json.sellout', { right: 36 }),
    tips: text('请先确定专属武将', { right: 12, w: 140, lines: 2, size: 23, align: 'center' }),
  },
])
export const StarGiftItem = cell(StarGiftItemUI, (ui, step: StarStep) => {
  const { stars, reached, free, isFreeTaken, isFreeOpen, limit, head, isChosen, state, items, take } = step
  ui.rateBox1.visible = head !== 1
  // The first step shows no upper half and the last no lower one, so the line starts and ends at a
  // star. The lit halves follow the same rule but need reached as well.
  ui.rateBox2.visible = head !== -1
  ui.rate1.visible = reached && head !== 1
  ui.rate2.visible = reached && head !== -1
  ui.starBar.skin = reached ? 'timepackage_json.starGift_starBg0' : 'timepackage_json.starGift_starBg1'
  ui.starTxt.text = `${stars}星`
  drawItem(ui.item, free)
  ui.item.gray = ui.getImg.visible = isFreeTaken
  ui.redImg.visible = isFreeOpen
  // Set on each draw because take is bound to this step; a cell that is given another step must
  // not claim for the old one.
  ui.item.setClickHandler(take)
  ui.itemList.dataSource = items
  const isSold = state === 'done'
  ui.sellImg.visible = isSold
  // Before a hero is settled the words in tips stand in for the button; a sold-out pack shows
  // sellImg instead.
  ui.getBtn.visible = !isSold && isChosen
  ui.tips.visible = !isChosen
  setButton(ui.getBtn, step)
  ui.limitTxt.text = isSold || !isChosen ? '' : limit
})

export const StarGiftMainViewUI = layout(hub('升星赠礼', { tabs: pageTabs('star-gift', undefined, undefined, { wide: 128 }) }))
/**
 * Height of the head with banner, hero card and column titles; the list begins at the same number,
 * right below it.
 */
const SKY = 440
/** One hero is chosen, and the stars that he gains bring gifts. */
export const StarGiftViewUI = layout(
  whole([
    pageWall(),
    box({ y: 0, w: 720, h: SKY, touch: 'through' }, [
      { bannerImg: image('timepackage/bg/starGift_bg.png', { x: -120, right: -120, y: -100 }) },
      { glintBox: box({ x: 20, y: 130, w: 440, h: 220, touch: 'none' }, []) },
      { titleLabel: heading('升星赠礼'), tipBtn: button('', 'share_json.share_help', { x: 290, y: 22 }) },
      column({ x: 28, y: 86, w: 346, align: 'left' }, [timeLeft()]),
      box({ right: 24, y: 74, w: 204, h: 236 }, [
        { roleImg: image('timepackage_json.starGift_roleBg', { x: 0, y: 0 }), addImg: image('common_json.plus', { y: 84, w: 68, h: 68 }) },
        { roleItem: use(NewRoleBagCellUI, { y: 28, scale: 1.28, visible: false, touch: 'none' }) },
        { imgRect: box({ x: 0, y: 0, w: 204, h: 236, touch: 'self' }, []) },
      ]),
      { okBtn: button('确 定', 'common_json.btn_New4', { right: 28, y: 314, w: 196 }) },
      strip({ x: 8, bottom: 2, w: WIDE, h: 44 }, [
        hint('免费', { x: 0, w: 132, align: 'center' }),
        hint('星级', { x: 134, w: 100, align: 'center' }),
        hint('专属礼包', { x: 250, w: 290, align: 'center' }),
      ]),
    ]),
    { itemList: list(StarGiftItem, { y: SKY, w: WIDE, bottom: ABOVE_FOOT, gap: 0, showHint: true }) },
  ]),
)

export interface Choice {
  tid: number
  /**
   * The store gives 0 for a hero who is only lent.
   */
  stars?: number
  isOwned: boolean
}
/**
 * A hero whom the player doesn't own is grayed but still listed. The refusal lies in the store,
 * whose heroOf passes over such a pick.
 */
const StarGiftRoleItem = cell(layout(123, 140, { hero: use(NewRoleBagCellUI, { scale: 0.94 }) }), (ui, { tid, stars, isOwned }: Choice) => {
  drawHero(ui.hero, { tid, stars, selected: ui.selected })
  ui.hero.txtName.text = getFighter(tid)?.name ?? ''
  ui.gray = !isOwned
})
/**
 * The list's width takes five cells of 123 with four gaps of 3: 615 + 12 = 627.
 */
export const StarGiftRoleWinUI = layout(
  sheet({ title: '请选择武将' }, [
    { roleBox: box({ w: 620, h: 66 }, { sift: use(FighterCampViewUI, { x: 20, y: 0 }) }) },
    { roleList: list(StarGiftRoleItem, { w: 627, h: 600, gap: 3 }) },
    hint('点击头像选择武将', { w: 400, align: 'center' }),
    { goBtn: button('选 择') },
  ]),
)
/**
 * The last question before the choice is settled. The box has the size of the hero card on the
 * page, which is also that of starGift_roleBg.
 */
export const StarGiftSelectWinUI = layout(
  sheet({ title: '提示' }, [
    box({ w: 204, h: 236 }, [image('timepackage_json.starGift_roleBg'), { item: use(NewRoleBagCellUI, { scale: 1.28, touch: 'none' }) }]),
    text('确定选择武将后，活动期间无法再次更换', { w: 600, align: 'center' }),
    line({ gap: 30 }, { changeBtn: button('更 换', 'common_json.btn_10'), okBtn: button('确 定') }),
  ]),
)
