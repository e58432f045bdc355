import { drawHero, type Hero } from '#cells/cards'
import { disc } from '#cells/disc.layout'
import { NewRoleBagCellUI } from '#cells/hero-card.layout'
import { ItemJBN3 } from '#cells/item-cell'
import { FOOT, foot, nameplate } from '#framework/layout/frames'
import { box, button, cell, count, hint, icon, image, layout, line, list, price, series, text, title, use, whole } from '#layout'
import type { Item } from '#state/items'
import './dispatch.pictures'

/** A hero who is on his way. */
export const AdventureMainGridUI = layout(106, 98, [{ bagCell: use(NewRoleBagCellUI, { y: 0, scale: 0.81, touch: 'none' }) }])
export const AdventureMainGrid = cell(AdventureMainGridUI, (ui, hero: Hero) => {
  ui.bagCell.selectBox.visible = ui.bagCell.txtName.visible = false
  drawHero(ui.bagCell, hero)
})

/** Something to send heroes out for. */
export interface Errand {
  name: string
  /** Which land it leads through. */
  land: number
  items: readonly Item[]
  /** Who may go: one with so many stars, and one of each camp. */
  stars: number
  camps: readonly number[]
  /** On their way, and how much of it they have gone. */
  heroes: readonly Hero[]
  share: number
  state: 'waits' | 'runs' | 'done'
  time: string
  tap: () => void
}
const LABELS = {
  waits: ['派 遣', 'common_json.btn_15'],
  runs: ['查 看', 'common_json.btn_16'],
  done: ['领 取', 'common_json.btn_Small4'],
} as const
const need = (camp: 1 | 2 | 3) => series('campIcon', [camp], () => image('common_json.smallcamp_1'))
/** Where the road begins and ends on the card. */
const [FROM, TO] = [34, 630]
export const AdventureItemUI = layout(688, 228, [
  { landImg: image('adventure_json.land1', { x: 0, y: 0 }) },
  {
    nameLb: title('', { x: 24, y: 8, w: 350, h: 52, size: 36, align: 'left' }),
    timeLb: count('', { right: 26, y: 16, w: 240, align: 'right', size: 24 }),
  },
  { rewardList: list(ItemJBN3, { x: 24, y: 62, w: 256, h: 80, across: true, gap: 6, align: 'left' }) },
  { heroList: list(AdventureMainGrid, { x: 24, y: 58, w: 470, h: 98, across: true, gap: 0, align: 'left' }) },
  { btnGo: button('', 'common_json.btn_15', { right: 26, y: 72, w: 150 }) },
  {
    needBox: line({ x: 24, y: 166, w: 420, h: 44, gap: 8, align: 'left' }, [
      hint('需要'),
      { starImg: image('adventure_json.adventure_newimg8'), starLab: text('14星') },
      need(1),
      need(2),
      need(3),
    ]),
  },
  {
    roadBox: box({ x: FROM, y: 136, w: TO - FROM, h: 84, touch: 'none' }, [
      image('adventure_json.road', { x: 0, bottom: 4, w: TO - FROM }),
      { goneImg: image('adventure_json.gone', { x: 2, bottom: 6, w: 200 }) },
      image('adventure_json.goal', { right: -22, bottom: 8 }),
      { travelImg: image('adventure_json.traveller', { x: 0, bottom: 8 }) },
    ]),
  },
])
export const AdventureItem = cell(AdventureItemUI, (ui, { name, land, items, stars, camps, heroes, share, state, time, tap }: Errand) => {
  const [label, skin] = LABELS[state]
  ui.landImg.skin = `adventure_json.land${land}`
  ui.nameLb.text = name
  ui.timeLb.text = time
  ui.rewardList.visible = state !== 'runs'
  ui.rewardList.dataSource = items
  ui.heroList.visible = state === 'runs'
  ui.heroList.dataSource = heroes
  ui.btnGo.label = label
  ui.btnGo.skin = skin
  ui.btnGo.showPoint = state === 'done'
  ui.roadBox.visible = state !== 'waits'
  ui.needBox.visible = state === 'waits'
  ui.starLab.text = `${stars}星`
  for (const [i, icon] of [ui.campIcon1, ui.campIcon2, ui.campIcon3].entries()) {
    icon.visible = i < camps.length
    icon.skin = camps[i] ? `common_json.smallcamp_${camps[i]}` : ''
  }
  const gone = (TO - FROM - 70) * share
  ui.goneImg.width = gone + 20
  ui.travelImg.x = gone - 20
  ui.btnGo.setClickHandler(tap)
})
const SCENE = 432
export const AdventureMainViewUI = layout([
  whole([
    { bgImg: image('adventure/bg/inn.jpg', { x: 0, right: 0, y: -100, bottom: 0, touch: 'self' }) },
    { airBox: box({ x: 0, y: 0, w: 720, h: 600, touch: 'none' }, []) },
    nameplate('游历', 'btnHelp'),
    box({ right: 8, y: 18, w: 300, h: 52, skin: 'common_json.common_bottom' }, [
      line({ h: 42, gap: 8 }, { costImg: icon(40), costLab: text('游历值 999/999') }),
    ]),
    disc('tips1', 'adventure_json.privilege1', '特权', { right: 116, y: 84 }),
    disc('tips2', 'adventure_json.privilege2', '良驹', { right: 4, y: 84 }),
    { list: list(AdventureItem, { w: 692, y: SCENE, bottom: FOOT, gap: 8 }) },
    foot([
      line({ w: 600, h: 80, gap: 24 }, [
        line({ w: 280, h: 76, gap: 6 }, { btnReset: button('刷 新', 'common_json.btn_15'), resetIcon: icon(34), resetLb: price('50') }),
        { btnAll: button('一键领取', 'common_json.btn_Normal4') },
      ]),
    ]),
  ]),
])

/** Tells of a privilege and leads to it. */
export const AdventureTipsViewUI = layout([
  { blankImg: image('common_json.black', { x: 0, right: 0, y: -200, bottom: -200, alpha: 0.1, touch: 'self' }) },
  box({ x: 230, y: 120, w: 470, h: 236 }, [
    { tipsImg: image('common/bg/itembg.png', { w: 470, h: 236, touch: 'self' }) },
    { titleLab1: title('[ 云游仆从 ]', { y: 20, w: 420, h: 50, size: 34 }) },
    { descLab1: text('', { y: 78, w: 410, h: 84, lines: 2, isHtml: true }) },
    { btnLab1: hint('前往购买', { y: 180, w: 200, align: 'center', size: 24 }) },
  ]),
])
