/*
 * Lays out two windows: one for choosing the moves to combine, and one that celebrates a move just
 * won. Labels with empty text are filled by the views that use these layouts.
 */
import { NewRoleMovesMainItemUI } from '#cells/moves-cell.layout'
import { nothing } from '#cells/small-cells.layout'
import { blankHint, change, dusk, sheet } from '#framework/layout/frames'
import { box, button, column, hint, layout, list, name, tab, use, whole } from '#layout'
import { NewRoleMovesStrongItem } from './strengthen.layout'

/**
 * The rows are those of the strengthening window, so whoever fills the list must supply the same
 * fields. The tab's labels are a start value that the view replaces.
 */
export const NewMovesComSelectViewUI = layout(
  sheet({ title: '招式选择' }, [
    { tab: tab('3星,4星', 'common_json.tab_12', { w: 620 }) },
    box({ w: 628, h: 486 }, { list: list(NewRoleMovesStrongItem, { w: 628, h: 486, gap: 6 }), noneBox: nothing('当前未拥有招式') }),
    hint('已强化招式的经验会以100%转移到所合成的招式中', { w: 620, align: 'center' }),
    change(
      600,
      { chosenItem: use(NewRoleMovesMainItemUI), countLb: name('', { w: 260, align: 'center' }) },
      { resultItem: use(NewRoleMovesMainItemUI), resultLb: name('', { w: 260, align: 'center' }) },
    ),
    { sureBtn: button('确 定') },
  ]),
)

/**
 * `boxBone` has no size: it is a point at x 360, the middle of the 720 wide box.
 */
export const NewRoleMovesGetNewViewUI = layout(
  whole([
    dusk(),
    box({ w: 720, h: 1280, touch: 'through' }, [
      { boxBone: box({ x: 360, y: 400, w: 0, h: 0, touch: 'none' }, []) },
      column({ y: 620, w: 600, gap: 12, skin: 'common/bg/itembg.png' }, [
        { item: use(NewRoleMovesMainItemUI) },
        { nameLb: name('', { w: 520, align: 'center' }) },
      ]),
      { bottomBox: blankHint(860) },
    ]),
  ]),
)
