import { TimeUtils } from '#base'
import { air } from '#cells/air.layout'
import { drawItem, writeName } from '#cells/draw-item'
import { ItemJBN2 } from '#cells/item-cell'
import { ItemCellUI } from '#cells/item-cell.layout'
import { FOOT, foot, nameplate, paper, strip } from '#framework/layout/frames'
import { button, cell, column, count, ground, hint, image, layout, line, list, name, text, title, use, whole } from '#layout'
import { countdown } from '#play'
import type { Item } from '#state'
import './mini-events.pictures'

/** Somebody who is here, and for how long. */
export const interactBtnUI = layout(120, 102, [
  { imgSel: image('common_json.halo', { y: -4, w: 92, h: 88, visible: false }) },
  { icon: image('interact_json.type0', { y: 0 }) },
  { typeName: count('问答', { y: 42, w: 112, align: 'center', size: 23 }) },
  strip({ bottom: 0, w: 112, h: 32, touch: 'none' }, [{ timeLb: count('14:59', { w: 106, h: 28, align: 'center', size: 22 }) }]),
])
const InteractBtn = cell(interactBtnUI, (ui, { type, end }: { type: number; end: number }) => {
  ui.icon.skin = type ? 'interact_json.type1' : 'interact_json.type0'
  ui.typeName.text = type ? '求签' : '问答'
  ui.imgSel.visible = ui.selected
  countdown(ui.timeLb, end, TimeUtils.format1)
})

const AnswerCell = cell(
  layout(620, 70, [
    image('common_json.row', { x: 0, right: 0, y: 0, bottom: 0 }),
    { nameLb: name('', { w: 560, align: 'center', size: 27 }) },
  ]),
  (ui, { words, tap }: { words: string; tap: () => void }) => {
    ui.nameLb.text = words
    ui.setClickHandler(tap)
  },
)
const PrizeCell = cell(
  layout(
    200,
    column({ gap: 8 }, [
      { item: use(ItemCellUI) },
      { nameLb: name('', { w: 190, align: 'center' }) },
      { getBtn: button('选 取', 'common_json.btn_Small4', { w: 150 }) },
    ]),
  ),
  (ui, { item, tap }: { item: Item; tap: () => void }) => {
    drawItem(ui.item, item)
    writeName(ui.nameLb, item.id)
    ui.getBtn.setClickHandler(tap)
  },
)

const PAPER = 440
const who = (hero: string, words: string) =>
  [
    image(`role/newbig/${hero}.png`, { bottom: FOOT + PAPER - 104, w: 720, h: 739 }),
    strip({ x: 30, bottom: FOOT + PAPER + 16, w: 660, h: 62, touch: 'none' }, [count(words, { w: 630, align: 'center', size: 25 })]),
  ] as const

export const interactMainViewUI = layout([
  { bgImg: ground('interact/bg/ques.jpg') },
  whole([air('petal')]),
  {
    quesBox: whole([
      ...who('zhuge', '山人有三问，主公若答得妙，自有谢礼。'),
      paper({ h: PAPER }, [
        {
          askBox: column({ w: 640, gap: 14 }, [
            line({ gap: 16 }, { stepLb: hint('第一问'), rightLb: hint('已答对3题') }),
            { quesLb: text('', { w: 620, lines: 2, size: 29, align: 'center' }) },
            { answers: list(AnswerCell, { w: 620, h: 230, gap: 10 }) },
          ]),
          prizeBox: column({ w: 640, gap: 20 }, [
            { prizeLb: text('三问答对三问，请任选一份谢礼', { w: 620, size: 27, align: 'center' }) },
            { prizes: list(PrizeCell, { w: 630, across: true }) },
          ]),
        },
      ]),
    ]),
    augruBox: whole([
      ...who('zuoci', '天机一线，尽在签中。主公不妨摇上一签。'),
      { plateImg: image('item/big/bagua.png', { bottom: FOOT + PAPER + 100, w: 220, h: 220, touch: 'self' }) },
      paper({ h: PAPER }, [
        column({ w: 640, gap: 14 }, [
          { lotLb: title('上上签', { w: 400, h: 70, size: 56 }) },
          { lotDes: text('', { w: 600, h: 76, lines: 2, align: 'center', size: 25 }) },
          { lotItems: list(ItemJBN2, { w: 600, across: true }) },
          line({ gap: 30 }, { takeBtn: button('收 下', 'common_json.btn_19', { w: 232 }), drawBtn: button('摇 签') }),
          { leftLb: hint('还可摇签3次') },
        ]),
      ]),
    ]),
  },
  whole([
    nameplate('奇遇'),
    foot([
      { typeList: list(InteractBtn, { x: 20, w: 440, h: 102, across: true, align: 'left' }) },
      { leaveBtn: button('告 辞', 'common_json.btn_Small4', { right: 20, w: 150 }) },
    ]),
  ]),
])
