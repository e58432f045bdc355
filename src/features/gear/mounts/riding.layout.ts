/*
 * Lays out the window for one of the player's mounts and draws a mount's head wherever one is
 * needed. The keys given here are the names under which the views find their controls, so renaming
 * one means changing the views too.
 */
import { drawItem, frameOf, type ItemBox } from '#cells/draw-item'
import { ItemCellUI } from '#cells/item-cell.layout'
import { attrCell } from '#cells/raise.layout'
import { drawStars } from '#cells/stars'
import { exhibit, rule, tip } from '#framework/layout/frames'
import { box, button, column, hint, icon, layout, line, list, name, row, stack, text, use } from '#layout'
import type { HorseVo } from './mounts.store'
import './mounts.pictures'

/** Its head with frame and stars. */
export const drawMount = (ui: ItemBox, { tab, star }: Pick<HorseVo, 'tab' | 'star'>) => {
  // Only the table row and the star are needed, so a caller can also show a star that the mount
  // doesn't have now.
  drawItem(ui)
  ui.icon.skin = `horse/head/${tab.card}.png`
  // The table holds ten times the grade: a quality of 30 gives frame 3.
  ui.qualityImg.skin = frameOf(tab.quality / 10)
  drawStars(ui.starBox, star)
  // Without stars their backing is hidden too.
  ui.fontBg.visible = star > 0
}
export const HorseAttrItem2 = attrCell()
/** A mount's skill at its star. */
export const skillRow = () =>
  row({ w: 548, gap: 16 }, [
    box({ w: 90, h: 112 }, { skillIcon: icon(82, { y: 0 }), skillStars: box({ y: 86, w: 90, h: 24 }, []) }),
    column({ align: 'left', gap: 4 }, { skillName: name('', { w: 430 }), descLab: text('', { w: 430, lines: 2 }) }),
  ])
export const NewHorseInfoViewUI = layout(
  tip({ w: 640 }, [
    stack({ w: 560, h: 504, gap: 14 }, [
      exhibit(560, { item: use(ItemCellUI) }, { horseName: name(), pointlb: text(), fighterlb: hint() }),
      { attrList: list(HorseAttrItem2, { w: 548, h: 80, gap: 8 }) },
      rule(),
      skillRow(),
      {
        btnBox: line(
          { w: 548, h: 66, gap: 18 },
          {
            btnForge: button('卸 下', 'common_json.btn_16'),
            btnUp: button('更 换', 'common_json.btn_16'),
            opBtn: button('培 养', 'common_json.btn_17'),
          },
        ),
      },
    ]),
  ]),
)
