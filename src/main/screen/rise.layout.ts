/*
 * Lays out two displays that rise fills: the level-up window and the rolling fight value. Sizes in
 * the first are starting values, since its draw sets the heights of predictBox and bg and moves
 * bottomBox beneath them. The boxes without width or height are anchors: films and number lines
 * are added there at run time, so moving an anchor moves what it carries.
 */
import { ItemJBN4 } from '#cells/item-cell'
import { blankHint } from '#framework/layout/frames'
import { box, cell, count, icon, image, layout, line, list, name, text } from '#layout'
import './screen.pictures'

/** A function that has opened, or the one that comes next. */
const FunctionNews = cell(
  layout(620, 150, [
    image('common_json.row', { x: 0, y: 0, w: 620, h: 142 }),
    { icon: icon(104, { x: 22, y: 18 }) },
    {
      funName: name('', { x: 146, y: 12, w: 270, h: 38, align: 'left' }),
      predictLv: text('', { x: 420, y: 14, w: 180, h: 34, size: 23, align: 'right' }),
    },
    { descLb: text('', { x: 146, y: 54, w: 450, h: 74, lines: 2, size: 24, align: 'left' }) },
  ]),
  (ui, { info: [icon, name = '', text = '', when = ''], isOpen }: { info: string[]; isOpen: boolean }) => {
    // `info` is read by position: picture, name, text, and when it opens. Missing entries after
    // the picture become empty texts. For an open function the last one is ignored, so a row
    // ["12", "A", "B", "30级"] shows 已开启 once isOpen is true and 30级 before.
    ui.icon.skin = `notebook/${icon}.png`
    ui.funName.text = name
    ui.descLb.text = text
    ui.predictLv.text = isOpen ? '已开启' : when
    ui.predictLv.color = isOpen ? '#116a00' : ''
  },
)

/** The lord has risen: from which level to which, what that brings, what has opened and which function comes next. */
export const roleLevelUpAlertUI = layout([
  { blank_bg: image('common/bg/blank.png', { touch: 'self' }) },
  {
    contentBox: box({ y: 365, w: 720, h: 526 }, [
      { bg: image('common/bg/itembg.png', { x: 0, y: 0, w: 720, h: 526, touch: 'self' }) },
      { boxBone: box({ x: 360, y: 0, w: 0, h: 0, touch: 'none' }, []) },
      line(
        { y: 92, gap: 26 },
        { curLab: name('999级', { size: 36 }), arrowImg: image('common_json.btn_common_arrow2'), nextLab: name('999级', { size: 44 }) },
      ),
      { list: list(ItemJBN4, { y: 186, w: 102, h: 110, across: true }) },
      { predictBox: list(FunctionNews, { y: 314, w: 620, h: 150, gap: 0 }) },
    ]),
  },
  { bottomBox: blankHint(907) },
])

/** The fight value rolls over whatever is open. */
export const MainAttrChangeAlertUI = layout([
  {
    rollBox: box({ x: 73, y: 307, w: 574, h: 180, touch: 'none' }, [
      image('mainMenu/bg/Combat_power2.png', { y: 57 }),
      { effBox: box({ x: 46, y: 75, w: 0, h: 0 }, []), numBox: box({ x: 159, y: 78, w: 0, h: 0 }, []) },
      { changeBox: box({ x: 326, y: 84, w: 0, h: 0 }, []) },
      count('战力', { x: 82, y: 82, w: 70, h: 40, size: 28 }),
    ]),
  },
])
