import { air } from '#cells/air.layout'
import { drawHero } from '#cells/cards'
import { rate } from '#cells/goals.layout'
import { NewRoleBagCellUI } from '#cells/hero-card.layout'
import { rewards } from '#cells/item-cell'
import { ABOVE_FOOT } from '#cells/sale.layout'
import { heading, paper, sheet, standing, strip } from '#framework/layout/frames'
import { box, button, cell, column, count, hint, layout, line, list, row, text, whole } from '#layout'
import { getFighter } from '#play/players'
import { type Row, setButton } from '#play/rows'
import { WIDE } from '#windows/prize-win.layout'
import './package-hub.pictures'

/** The sheet of paper under the drill ground, and where the two stand on that. */
const SHEET = 330
const SIDES = { soldier: 196, hero: 524 }
const feet = (x: number) => box({ x, bottom: 96, w: 0, h: 0, touch: 'none' }, [])
const plate = (x: number) => ({ x: x - 110, bottom: 22, w: 220, h: 46, skin: 'common_json.common_bottom', rim: 0 }) as const
export const XiaoBingMainPageUI = layout(
  whole([
    standing('timepackage/bg/drill.jpg', ABOVE_FOOT),
    air('leaf', { bottom: ABOVE_FOOT + SHEET }),
    heading('小兵特训', { ground: 'scene' }),
    strip({ x: 22, y: 86, w: 316, h: 42 }, { timeLb: count('剩余时间：29天23时59分', { w: 300, align: 'center', size: 22 }) }),
    box({ bottom: ABOVE_FOOT + SHEET, w: 720, h: 560, touch: 'through' }, [
      { soldierBox: feet(SIDES.soldier), heroBox: feet(SIDES.hero) },
      { addBtn: button('', 'common_json.btn_add', { x: SIDES.hero - 24, bottom: 220 }) },
      box(plate(SIDES.soldier), count('小兵', { w: 200, align: 'center' })),
      box(plate(SIDES.hero), { heroLb: count('', { w: 200, align: 'center' }) }),
    ]),
    paper({ h: SHEET }, [
      column({ w: 640, gap: 18 }, [
        row({ w: 600 }, [text('资质', { w: 60 }), rate(520)]),
        { noteLb: text('', { w: 600, lines: 2, align: 'center' }) },
        line(
          { gap: 24 },
          {
            selectBtn: button('选择武将', 'common_json.btn_15'),
            trainBtn: button('训 练', 'common_json.btn_New4'),
            giftBtn: button('资质礼包', 'common_json.btn_Normal4'),
          },
        ),
      ]),
    ]),
  ]),
)

/** A training or a pack: what it brings, and what it costs. */
export const XiaoBingXunLianItemUI = layout(
  WIDE,
  row({ skin: 'common_json.row' }, [
    column({ align: 'left', gap: 6 }, { lb: text('', { isHtml: true }), list: rewards(370) }),
    column({ w: 150 }, { txtTimes: hint('限购：9/9', { align: 'center' }), btn: button('68元', 'common_json.btn_Normal4', { w: 150 }) }),
  ]),
)
export const XiaoBingXunLianItem = cell(XiaoBingXunLianItemUI, (ui, one: Row & { des: string; limit: string }) => {
  ui.lb.text = one.des
  ui.list.dataSource = one.items
  ui.txtTimes.text = one.limit
  setButton(ui.btn, one)
})

export interface Choice {
  tid: number
  /** The soldier isn't apt enough yet. */
  isFar: boolean
  isChosen: boolean
  tap: () => void
}
const XiaoBingSelectItem = cell(NewRoleBagCellUI, (ui, { tid, isFar, isChosen, tap }: Choice) => {
  drawHero(ui, { tid, level: 1, selected: isChosen })
  ui.txtName.text = getFighter(tid)?.name ?? ''
  ui.gray = isFar
  ui.setClickHandler(tap)
})
export const XiaoBingSelectFighterViewUI = layout(
  sheet({ title: '选择' }, [
    text('请选择要成为的武将：'),
    { list: list(XiaoBingSelectItem, { w: 600, h: 460, gap: 12 }) },
    { sureBtn: button('确 定') },
  ]),
)
