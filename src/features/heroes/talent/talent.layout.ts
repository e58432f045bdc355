import { CostItem2UI } from '#cells/costs.layout'
import { heroPage } from '#cells/hero-stage.layout'
import { ImgUrlUtil } from '#cells/img-url-util'
import { exhibit, sheet } from '#framework/layout/frames'
import { box, button, cell, column, count, hint, icon, image, layout, line, list, name, price, row, series, text, use } from '#layout'
import { tellItem } from '#play'
import type { Item } from '#state/items'

/** One of a tier's talents. */
interface Slot {
  icon: string
  name: string
  level: string
  isShut: boolean
  isChosen: boolean
  red: boolean
  tap: () => void
}
export interface TierRow {
  slots: Slot[]
  /** What the tier says of itself, or what opens it, and what can be done. */
  desc: string
  price?: Item
  button: string
  red: boolean
  tap?: () => void
}
const SlotUI = layout(150, 150, [
  column({ gap: 4 }, [
    box({ w: 104, h: 104 }, [
      { selImg: image('common_json.chosen', { w: 104, h: 104 }), icon: image('skill/仁.png', { w: 82, h: 82 }) },
      {
        lockImg: image('common_json.lock', { right: 0, bottom: 0, w: 44, h: 44 }),
        levelLb: count('', { right: 6, bottom: 0, w: 82, align: 'right' }),
      },
      { redImg: image('common_json.redDot', { right: 0, y: 0 }) },
    ]),
    { nameLb: name('', { w: 146 }) },
  ]),
])
export const TalentItemUI = layout(
  600,
  column({ skin: 'common_json.row', gap: 8 }, [
    row(
      { gap: 20 },
      series('slot', [1, 2, 3], () => use(SlotUI)),
    ),
    row({ w: 560 }, [
      box({ w: 410 }, [
        { desc: text('', { w: 410, lines: 2 }) },
        { costBox: line({ x: 0, w: 240, h: 60, gap: 8, align: 'left', touch: 'self' }, { costIcon: icon(42), descLabel: price('') }) },
      ]),
      { btnGo: button('解 锁', 'common_json.btn_Small4') },
    ]),
  ]),
)
const TalentItem = cell(TalentItemUI, (ui, { slots, desc, price, button, red, tap }: TierRow) => {
  for (const n of [1, 2, 3] as const) {
    const slot = slots[n - 1]
    const part = ui[`slot${n}`]
    part.visible = !!slot
    if (!slot) continue
    part.icon.skin = ImgUrlUtil.getTalentIcon(slot.icon)
    part.nameLb.text = slot.name
    part.levelLb.text = slot.level
    part.lockImg.visible = slot.isShut
    part.selImg.visible = slot.isChosen
    part.redImg.visible = slot.red
    part.setClickHandler(slot.tap)
  }
  ui.desc.text = desc
  ui.costBox.visible = !!price
  if (price) {
    ui.costIcon.skin = ImgUrlUtil.getMiddleItemById(price.id)
    ui.descLabel.text = `${price.num}可解锁`
    ui.costBox.setClickHandler(() => tellItem(price))
  }
  ui.btnGo.visible = !!tap
  ui.btnGo.label = button
  ui.btnGo.showPoint = red
  ui.btnGo.setClickHandler(() => tap?.())
})
export const PAGE = 790
export const TalentMainViewUI = layout(
  heroPage(
    PAGE,
    { list: list(TalentItem, { w: 620, h: 756, gap: 4 }) },
    row({ w: 600 }, [
      { btnHelp: button('说 明', 'common_json.btn_Small4') },
      { costBox: use(CostItem2UI, { scale: 0.8 }), resetBtn: button('天赋重置', 'common_json.btn_Small4', { w: 166 }) },
    ]),
  ),
)

export interface Talent {
  icon: string
  name: string
  desc: string
  selected?: boolean
  tap?: () => void
}
export const TalentUnlockItemUI = layout(600, 168, [
  exhibit(600, { icon: icon(108) }, { nameLb: name(), descLb: text('', { lines: 3, size: 24 }) }),
  { selImg: image('common_json.chosen', { w: 600, h: 168 }) },
])
const TalentUnlockItem = cell(TalentUnlockItemUI, (ui, { icon, name, desc, selected, tap }: Talent) => {
  ui.icon.skin = ImgUrlUtil.getTalentIcon(icon)
  ui.nameLb.text = name
  ui.descLb.text = desc
  ui.selImg.visible = !!selected
  ui.setClickHandler(() => tap?.())
})
/** One step with a talent: what it is about, its price, its button. */
const step = (title: string, words: string, label: string, rows: number) =>
  layout(
    sheet({ title }, [
      { lvLabel: hint(words) },
      { list: list(TalentUnlockItem, { w: 620, h: 176 * rows, gap: 8 }) },
      { costBox: use(CostItem2UI) },
      line({ gap: 40 }, { preViewBtn: button('满级预览', 'common_json.btn_15'), btnOk: button(label) }),
    ]),
  )
export const TalentUnlockViewUI = step('天赋解锁', '激活后可以选择以下任意一种秘法', '解 锁', 3)
export const TalentActiveViewUI = step('天赋激活', '', '激 活', 1)
export const TalentLevelupViewUI = step('天赋升级', '', '升 级', 2)
export const TalentChangeViewUI = step('天赋切换', '', '切 换', 1)
export const TalentTipsViewUI = layout(sheet({ title: '天赋详情' }, [{ list: list(TalentUnlockItem, { w: 620, h: 640, gap: 8 }) }]))
