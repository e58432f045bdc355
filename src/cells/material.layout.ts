import { ofNeeded } from '#engine/words'
import type { Image, Label } from '#kit'
import { box, cell, count, icon, image, layout, price } from '#layout'
import { DB } from '#state/db'
import type { FighterInfo } from '#state/hero'
import { getItemNew, gradeOf, type Item } from '#state/items'
import { drawHero, heroQuality } from './cards'
import { frameOf } from './draw-item'
import { ImgUrlUtil } from './img-url-util'
import { drawStars } from './stars'
import './cells.pictures'

/** A demand of a step: heroes with so many stars (copies of one, of a camp, or any), or a thing from the bag. */
export interface Material {
  num: number
  star?: number
  tid?: number
  camp?: number
  item?: number
  /** Who has been chosen. */
  heroes?: readonly FighterInfo[]
  tap: () => void
}
export const NewRoleStarItemUI = layout(130, 150, [
  { qualityImg: image('common_json.quality0', { y: 0, w: 112, h: 112 }), cardIcon: icon(90, { y: 11 }) },
  {
    campIcon: image('common_json.smallcamp_1', { x: 6, y: 0 }),
    addImg: image('common_json.plus', { y: 26, scale: 0.9 }),
    moreImg: image('common_json.plus', { right: 4, y: -4, scale: 0.72 }),
  },
  { maskImg: image('common_json.bagbg', { y: 82 }), starBox: box({ y: 82, w: 100, h: 22 }, []) },
  { nameLabel: count('', { y: 80, w: 106, h: 26, size: 20, align: 'center' }) },
  { txtNum: price('', { y: 112, w: 130, h: 34, size: 24, isHtml: true }) },
])
const ENOUGH = '#2c7a3f'
const SHORT = '#b92b20'
/** What the player has of what is needed, on paper: "3/5". */
export const heldText = (has: number, need: number) => {
  const [held, needed] = ofNeeded(has, need)
  return `<font color="${has < need ? SHORT : ENOUGH}">${held}</font>/${needed}`
}
/** What the player has of a thing, and what is taken of it. */
export const drawCost = ({ costImg, costLab }: { costImg: Image; costLab: Label }, cost?: Item) => {
  costImg.visible = costLab.visible = !!cost?.num
  if (!cost?.num) return
  costImg.skin = ImgUrlUtil.getMiddleItemById(cost.id)
  costLab.text = heldText(DB.ins.bagDB.getItemNumById(cost.id), cost.num)
}
export const drawMaterial = (
  ui: InstanceType<typeof NewRoleStarItemUI>,
  { num, star = 0, tid, camp, item, heroes = [], tap }: Material,
) => {
  const has = item ? DB.ins.bagDB.getItemNumById(item) : heroes.length
  ui.nameLabel.text = (item && getItemNew(item)?.name) || ''
  const [first] = heroes
  const shown = first?.tab.id ?? tid
  if (shown) drawHero(ui, { tid: shown, stars: star, skin: first?.vo.wearSkin })
  else {
    ui.qualityImg.skin = item ? frameOf(gradeOf(item)) : frameOf(heroQuality(star) / 10)
    ui.cardIcon.skin = item ? ImgUrlUtil.getMiddleItemById(item) : ''
    ui.campIcon.skin = camp ? `common_json.smallcamp_${camp}` : ''
    ui.maskImg.visible = star > 0 || !!item
    drawStars(ui.starBox, star)
  }
  // Nobody is chosen yet: the picture only says who could be.
  ui.cardIcon.alpha = ui.qualityImg.alpha = has || item ? 1 : 0.5
  ui.addImg.visible = !item && !shown
  ui.moreImg.visible = !item && !!shown && has < num // beside his face
  ui.txtNum.text = heldText(has, num)
  ui.setClickHandler(tap)
}
export const NewRoleStarCostItem = cell(NewRoleStarItemUI, drawMaterial)
