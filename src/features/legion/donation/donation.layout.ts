import { chests } from '#cells/goals.layout'
import { ItemJBN5 } from '#cells/item-cell'
import { FOOT, foot, heading } from '#framework/layout/frames'
import { box, button, cell, column, hint, icon, image, layout, line, list, price, redDot, text, whole } from '#layout'
import './donation.pictures'

/** What can be given once a day. */
export interface Offering {
  kind: number
  words: string
  icon: string
  cost: number
  rewards: readonly { id: number; num: number }[]
  isDone: boolean
  red: boolean
  give: () => void
}
const CARD = 436
export const LegionMaterialItem = cell(
  layout(230, CARD, [
    image('common/bg/common_bg23.png', { x: 0, y: 0, w: 230, h: CARD }),
    { kindImg: image('legionmaterial_json.legionmaterial_img2', { y: 12, w: 170, h: 152 }) },
    { wordsLb: hint('', { y: 168, w: 216, lines: 2, align: 'center', size: 21 }) },
    { list: list(ItemJBN5, { y: 236, w: 216, across: true, gap: 5 }) },
    { costBox: line({ bottom: 78, w: 190, h: 36, gap: 6 }, { costImg: icon(34), costLb: price('') }) },
    { btnGo: button('供 奉', 'common_json.btn_Normal4', { bottom: 14 }), redDot: redDot({ right: 24, y: CARD - 82 }) },
    { doneImg: image('legionmaterial_json.done', { bottom: 14 }) },
  ]),
  (ui, { kind, words, icon, cost, rewards, isDone, red, give }: Offering) => {
    ui.kindImg.skin = `legionmaterial_json.legionmaterial_img${(kind + 1) as 2}`
    ui.wordsLb.text = words
    ui.list.dataSource = [...rewards]
    ui.costImg.skin = icon
    ui.costLb.text = String(cost)
    ui.costBox.visible = ui.btnGo.visible = !isDone
    ui.redDot.visible = red
    ui.doneImg.visible = isDone
    ui.btnGo.setClickHandler(give)
  },
)

const GOALS = 266
/** The legion's store, a cart on its way there, and what a member can give. */
export const LegionMateriaViewUI = layout(
  whole([
    image('common_json.black', { x: 0, right: 0, y: -200, bottom: 0, touch: 'self' }),
    box({ bottom: FOOT + CARD + GOALS - 30, w: 720, h: 20, touch: 'none' }, [
      image('legionmaterial/bg/depot.jpg', { x: -120, y: -870 }),
      { cartBox: box({ x: 0, y: 0, w: 720, h: 20 }, []) },
    ]),
    { titleLb: heading('军资库') },
    box({ x: 0, right: 0, bottom: FOOT - 10, h: CARD + GOALS, skin: 'common/bg/itembg.png', rim: [8, 18, 8, 14] }, [
      column({ y: 0, w: 704, h: GOALS - 30, gap: 4 }, [
        line({ w: 680, gap: 40 }, [{ levelLb: text('', { isHtml: true, size: 24 }) }, { sizeLb: text('', { isHtml: true, size: 24 }) }]),
        { nextLb: hint('', { w: 680, isHtml: true, align: 'center' }) },
        box({ w: 690, h: 150 }, [
          box({ x: 0, y: 80, w: 110, h: 60 }, [
            hint('今日活跃', { y: 0, w: 110, align: 'center', size: 22 }),
            { pointLb: price('', { y: 28, w: 110, align: 'center' }) },
          ]),
          box({ x: 120, w: 570, h: 150, touch: 'through' }, [chests(570)]),
        ]),
      ]),
      { list: list(LegionMaterialItem, { y: GOALS - 28, w: 704, h: CARD, across: true, gap: 7 }) },
    ]),
    foot([hint('每天0点重置', { w: 400, align: 'center' })]),
  ]),
)
