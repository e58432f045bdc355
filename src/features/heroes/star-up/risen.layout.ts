import { NewRoleBagCellUI } from '#cells/hero-card.layout'
import { roll } from '#cells/motion'
import { blankHint, dusk, strip } from '#framework/layout/frames'
import { box, cell, image, layout, line, list, name, price, series, text, use, whole } from '#layout'
import { attrText, getAttrName } from '#state/texts'
import '#features/heroes/hero/hero.pictures'
import './star-up.pictures'

/** What has grown; the rest keeps the colour of its neighbours. */
const GAINED = '#9be08a'
/** An attribute before and after. Its number runs to the new value, also when the server tells that a little later. */
export const NewRoleStarAttrUI = layout(600, 54, [
  strip({ w: 600, h: 48 }, []),
  { nameLb: text('', { x: 26, w: 140, align: 'left' }), preLb: text('', { x: 170, w: 130, align: 'right' }) },
  { arrow: image('common_json.btn_common_arrow2', { x: 318, scale: 0.6 }) },
  { curLb: price('', { x: 366, w: 208, h: 40, size: 30, align: 'left' }) },
])
export const NewRoleStarTipsAttr = cell(NewRoleStarAttrUI, (ui, { id, num, next }: { id: number; num: number; next: number }) => {
  ui.nameLb.text = getAttrName(id)?.name ?? ''
  ui.preLb.text = attrText(id, num)
  ui.arrow.visible = next !== num
  ui.curLb.color = next > num ? GAINED : ''
  if (ui.curLb.tag === next) return
  ui.curLb.tag = next
  const write = (now: number) => {
    ui.curLb.text = attrText(id, now)
  }
  roll(ui.curLb, write, num, next, 500)
})
/** A hero has risen: he himself, the new star, and what it brings. */
export const NewRoleStarTipsUI = layout(
  whole([
    // The hero's own screen lies behind: two of him would show.
    dusk(),
    box({ w: 720, h: 1280, touch: 'through' }, [
      { rays: image('newrolestar/rays.png', { x: -90, y: -40, w: 900, h: 900, alpha: 0 }) },
      { roleImg: image('', { x: -20, y: 134, w: 760, h: 780 }) },
      image('newrole_json.dais', { x: 0, y: 620, w: 720, h: 300 }),
      { boxBone: box({ x: 360, y: 70, w: 0, h: 0, touch: 'none' }, []) },
      {
        starBox: line(
          { y: 770, w: 470, h: 96, gap: -4 },
          series('star', [1, 2, 3, 4, 5], () => image('newrolestar_json.bigStar1')),
        ),
      },
      { skillName2: name('', { y: 790, w: 420, h: 60, size: 40 }) },
      { preWin: use(NewRoleBagCellUI, { x: 8, y: 748 }), curWin: use(NewRoleBagCellUI, { x: 582, y: 748 }) },
      { attrList: list(NewRoleStarTipsAttr, { y: 900, w: 600, h: 232, gap: 4, alpha: 0, touch: 'none' }) },
      { bottomBox: blankHint(1170) },
    ]),
  ]),
)
