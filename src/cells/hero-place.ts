import { cell, image, layout, use } from '#layout'
import { drawHero, type ShownHero } from './cards'
import { NewRoleBagCellUI } from './hero-card.layout'

export interface Placed extends Pick<ShownHero, 'resonance' | 'resonanceLevel'> {
  /** 0: nobody stands here. */
  id: number
  star?: number
  level?: number
  skinId?: number
  /** Nobody can stand here either. */
  closed?: boolean
  tap?: () => void
}
/** A place of somebody's lineup: a hero, nobody, or a lock. */
export const HeroPlace = cell(
  layout(106, 116, [
    { emptyImg: image('common_json.slot', { y: 0, w: 94, h: 94 }), lockImg: image('common_json.lock', { y: 20, w: 54, h: 54 }) },
    { item: use(NewRoleBagCellUI, { y: 0, scale: 0.8, touch: 'none' }) },
  ]),
  (ui, { id, star = 0, level = 0, skinId, closed = false, tap, resonance, resonanceLevel }: Placed) => {
    const { emptyImg, lockImg, item } = ui
    ui.setClickHandler(() => tap?.())
    emptyImg.visible = !id
    lockImg.visible = closed
    item.visible = !!id
    if (!id) return
    drawHero(item, { tid: id, stars: star, level, skin: skinId, resonance, resonanceLevel })
    item.txtName.visible = false
  },
)
