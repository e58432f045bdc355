import { box, button, cell, count, hint, icon, image, layout, line, list, whole } from '#layout'
import './card-table.pictures'

/** What the player may do once the cards are known. */
export interface Choice {
  label: string
  tap: () => void
  /** Leads away from the table. */
  isQuiet?: boolean
  /** What it costs. */
  price?: { icon: string; text: string }
  guide?: string
}
const ChoiceCell = cell(
  layout(226, 122, [
    line({ y: 0, w: 220, gap: 8 }, { costImg: icon(40), costLb: count('', { size: 26, isHtml: true }) }),
    { btn: button('再抽十次', 'common_json.btn_9', { bottom: 2, w: 222 }) },
  ]),
  (ui, { label, tap, isQuiet, price, guide = '' }: Choice) => {
    ui.costImg.visible = !!price?.icon
    ui.costImg.skin = price?.icon ?? ''
    ui.costLb.text = price?.text ?? ''
    ui.btn.skin = isQuiet ? 'common_json.btn_10' : 'common_json.btn_9'
    ui.btn.label = label
    ui.btn.guide = guide
    ui.btn.setClickHandler(tap)
  },
)
/** The dark around a show that is as large as the design. */
export const ZhaoMuTenAlertUI = layout(
  whole([
    { blank_bg: image('common/bg/blank.png', { x: 0, right: 0, y: -200, bottom: 0, touch: 'self' }) },
    { host: box({ w: 720, h: 1280 }, []) },
    {
      okBox: box({ w: 720, h: 1280, visible: false }, [
        { noteLb: hint('', { y: 1029, w: 660, align: 'center', isHtml: true }) },
        { choices: list(ChoiceCell, { y: 1062, w: 706, h: 122, across: true }) },
      ]),
    },
  ]),
)
/** One hero alone needs no choices. */
export const HeroTableUI = layout(
  whole([
    { blank_bg: image('common/bg/blank.png', { x: 0, right: 0, y: -200, bottom: 0, touch: 'self' }) },
    { host: box({ w: 720, h: 1280 }, []) },
  ]),
)
