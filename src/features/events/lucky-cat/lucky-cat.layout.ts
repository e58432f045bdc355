import { gleam } from '#cells/air.layout'
import { rate } from '#cells/goals.layout'
import { ItemCellUI } from '#cells/item-cell.layout'
import { banner } from '#features/recruit/card-table/host'
import { scenery, strip } from '#framework/layout/frames'
import { box, button, cell, column, count, hint, icon, image, layout, line, list, number, price, series, text, use } from '#layout'
import './lucky-cat.pictures'

/** Who has won how much. */
const RecordLine = cell(layout(620, 32, { txt: hint('', { w: 620, isHtml: true, align: 'center' }) }), (ui, words: string) => {
  ui.txt.text = words
  ui.touch = 'none' // only to be read
})
const digit = () => number('common_json.numberline_power', '0', { w: 30, align: 'center', scale: 1.6 })

export const LuckyCatViewUI = layout(
  scenery(
    {
      ground: 'luckyCat/bg/market.jpg',
      paper: 460,
      tabs: line({ btnHelp: button('招财规则', 'common_json.btn_15') }),
    },
    [
      { airBox: box({ x: 0, right: 0, y: 0, bottom: 0, touch: 'none' }, []) },
      { imgTitle: banner('luckyCat_json.title') },
      strip({ y: 96, w: 340, h: 42 }, { txtTime: count('', { w: 330, align: 'center', size: 22 }) }),
      image('luckyCat_json.dais', { bottom: 20 }),
      gleam({ x: 60, right: 60, bottom: 60, h: 200 }),
      box({ bottom: 124, w: 460, h: 440 }, [
        { pawImg: image('luckyCat_json.paw', { x: 222, y: 60 }) },
        { catImg: image('luckyCat_json.cat', { x: 0, touch: 'self' }) },
      ]),
      box({ bottom: 24, w: 360, h: 100, skin: 'draw_json.bubble' }, [
        { boxWheel: line({ gap: 8 }, series('txtNum', [5, 4, 3, 2, 1], digit)) },
        { txtNone: text('招财进宝') },
      ]),
      {
        luckyBox: column({ right: 16, y: 150, w: 140, gap: 6 }, [
          { item1: use(ItemCellUI) },
          { proBox: box({ w: 130, h: 30 }, [rate(130)]) },
          { gotImg: hint('已获得') },
        ]),
      },
    ],
    column({ gap: 10, rim: [24, 30, 24, 16] }, [
      { txtGet: text('第99/99次招财：招财最高可获得99999玉币', { isHtml: true, w: 600, align: 'center' }) },
      line(
        { gap: 2 },
        {
          txtsec: hint('（活动期间，再累计充值9999元可获得一次机会，'),
          txtRecharge: button('去充值', 'common_json.btn_15', { w: 116 }),
          txtsec1: hint('）'),
        },
      ),
      line({ gap: 4 }, { costImg1: icon(36), costLb1: price('99999') }),
      { btnOK: button('招 财', 'common_json.btn_Normal4') },
      { txtTimes: hint('拥有的招财次数：99次') },
      { contentList: list(RecordLine, { w: 620, h: 96, gap: 0 }) },
    ]),
  ),
)
