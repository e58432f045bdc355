import { frameOf } from '#cells/draw-item'
import { stage } from '#cells/hero-stage.layout'
import { ItemCellUI } from '#cells/item-cell.layout'
import { GainCell, RaiseUI } from '#cells/raise.layout'
import { change, folding, foot, ledge, sheet } from '#framework/layout/frames'
import { box, button, cell, column, count, hint, icon, image, layout, line, list, name, stack, text, title, use, whole } from '#layout'
import type { Outfit } from '#play/outfits'

interface LookCard extends Outfit {
  isLocked?: boolean
  isWorn?: boolean
  red?: boolean
  selected?: boolean
  tap?: () => void
}
export const LookCell = cell(
  layout(148, 196, [
    column({ y: 0, gap: 4 }, [
      box({ w: 120, h: 120 }, [
        { frame: image('common_json.quality5'), pic: icon(92) },
        {
          lockImg: image('common_json.lock', { right: 4, bottom: 4, w: 46, h: 46, visible: false }),
          wornImg: image('common_json.gou', { right: 4, bottom: 4, visible: false }),
        },
      ]),
      { nameLb: name('', { w: 140, lines: 2, align: 'center' }) },
    ]),
    {
      selImg: image('common_json.chosen', { y: -6, w: 146, h: 136, visible: false }),
      redImg: image('common_json.redDot', { right: 0, y: 0 }),
    },
  ]),
  (ui, { name, color = '', quality, picture, isLocked, isWorn, red, selected, tap }: LookCard) => {
    ui.frame.skin = frameOf(quality / 10)
    ui.pic.skin = picture
    ui.pic.gray = !!isLocked
    ui.nameLb.text = name
    ui.nameLb.color = color
    ui.lockImg.visible = !!isLocked
    ui.wornImg.visible = !!isWorn
    ui.redImg.visible = !!red
    ui.selImg.visible = !!selected
    ui.setClickHandler(() => tap?.())
  },
)
/**
 * Looks of one hero or one artifact: the chosen one large, what it gives, and what can be done with it. The others stay
 * under the finger at the sheet's foot, however high the sheet is.
 */
export const WardrobeUI = layout(
  whole([
    stage(),
    folding(
      'paper',
      ledge(
        654,
        [],
        [
          column({ w: 664, gap: 6 }, [
            stack({ h: 70, gap: 2 }, { skillDesc: text('', { w: 640, align: 'center' }), allLb: hint('', { w: 640, align: 'center' }) }),
            { step: use(RaiseUI) },
            { list: list(LookCell, { w: 664, h: 216, across: true, gap: 16, showHint: true }) },
          ]),
        ],
      ),
    ),
    box({ w: 720, y: 0, h: 180, touch: 'through' }, [
      { nameLabel: title('', { x: 28, y: 14, w: 640, h: 66, size: 46, align: 'left' }) },
      { noteLb: count('', { x: 30, y: 82, w: 400, align: 'left' }), skillIcon: icon(82, { right: 28, y: 92 }) },
    ]),
    foot(
      line(
        { gap: 24 },
        {
          btnDeco: button('分 解', 'common_json.btn_15'),
          btnTakeOff: button('穿 戴', 'common_json.btn_15'),
          btnLook: button('加 成', 'common_json.btn_15'),
        },
      ),
    ),
  ]),
)

const attrs = () => list(GainCell, { w: 600, h: 150 })
export const LookGainsUI = layout(
  sheet({ title: '满级加成' }, [{ ownLb: hint('武将自身属性'), list1: attrs(), allLb: hint('全体武将属性'), list2: attrs() }]),
)
export const LookDecomposeUI = layout(
  sheet({ title: '皮肤分解' }, [
    { txtDesc: text('武将皮肤将分解为', { w: 560, align: 'center' }) },
    change(600, [box({ w: 114, h: 114 }, { imgQ: image('common_json.quality5'), icon: icon(92) }), { lvLb: hint('Lv.10') }], {
      item2: use(ItemCellUI),
    }),
    { btnOK: button('分 解') },
  ]),
)
