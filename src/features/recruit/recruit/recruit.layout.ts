import '#features/recruit/card-table/card-table.pictures'
import { foot, sheet } from '#framework/layout/frames'
import { box, button, cell, checkBox, count, hint, icon, image, layout, line, list, price, row, text, title, whole } from '#layout'

export interface Card {
  skin: 'draw_json.banner1' | 'draw_json.banner2'
  name: string
  red: boolean
  selected: boolean
  tap: () => void
}
const ChouKaSmallTypeCell = cell(
  layout(340, 136, [
    { pic: image('draw_json.banner1', { w: 330, h: 124 }), nameLb: title('', { size: 44, w: 300 }) },
    { selImg: image('common_json.chosen', { w: 340, h: 136 }), redImg: image('common_json.redDot', { right: 4, y: 4 }) },
  ]),
  (ui, { skin, name, red, selected, tap }: Card) => {
    ui.pic.skin = skin
    ui.nameLb.text = name
    ui.redImg.visible = red
    ui.selImg.visible = selected
    ui.setClickHandler(tap)
  },
)

/** Recruiting: who may come stands on the lit stage, the two draws lie under the thumb. */
export const choukaMainViewUI = layout(
  whole([
    { imgBg: image('draw_json.theatreLit', { x: 0, right: 0, y: -200, bottom: 0, touch: 'self' }) },
    { stage: box({ x: 0, right: 0, bottom: 470, h: 700, touch: 'none' }, []) },
    { titleImg: image('draw_json.title2', { x: 23, y: 150 }) },
    {
      tipBox: box(
        { x: 123, y: 150, w: 470, h: 62, skin: 'draw_json.bubble' },
        { txtTip: text('再招募10次必出5星武将', { isHtml: true, align: 'center', w: 440 }) },
      ),
    },
    {
      boxBox: box({ right: 14, bottom: 640, w: 116, h: 124 }, [
        { boxImg: image('draw_json.chest', { y: 0 }), boxRed: image('common_json.redDot', { right: 6, y: 0 }) },
        { present: count('9999/9999', { bottom: 4, w: 116, align: 'center' }) },
      ]),
    },
    box({ x: 0, right: 0, bottom: 130, h: 340 }, [
      {
        heldBox: line(
          { y: 0, w: 680, gap: 12 },
          { costIcon: icon(36), hasNum: price('9999'), costIcon2: icon(36), hasNum2: price('99999') },
        ),
      },
      line({ y: 48, x: 50, w: 290 }, { icon1: icon(38), onePrize: price('1', { isHtml: true }), freeTimedi: hint('', { w: 240 }) }),
      line({ y: 48, right: 50, w: 290 }, { icon2: icon(38), tenPrize: price('10', { isHtml: true }) }),
      { oneBtn: button('招募一次', 'common_json.btn_Normal4', { x: 60, y: 92, w: 270, h: 84, guide: '单次招募' }) },
      { tenBtn: button('招募十次', 'common_json.btn_9', { right: 60, y: 92, w: 270, h: 84, guide: '招募十次按钮' }) },
      { cardList: list(ChouKaSmallTypeCell, { y: 190, w: 700, h: 140, across: true, gap: 4 }) },
    ]),
    foot([line({ w: 560, gap: 26 }, { check: checkBox('跳过动画'), check2: checkBox('自动遣散1/3星') })], '点击返回'),
  ]),
)

export const ChouKaRewardWinUI = layout(
  sheet({ title: '积分招募' }, [
    { IconImg: image('draw_json.chest') },
    { tips1: text('', { w: 560, lines: 2, align: 'center' }), tips3: hint('', { w: 400, align: 'center' }) },
    row({ w: 300 }, { getBtn: button('领 取') }),
  ]),
)
