import { ItemJBN2 } from '#cells/item-cell'
import { follow } from '#cells/motion'
import { brief } from '#engine/words'
import { blankHint } from '#framework/layout/frames'
import { box, cell, hint, icon, image, layout, line, list, name, price, row, stack, text, use } from '#layout'
import { attrText, getAttrName } from '#state/texts'

export interface AttrRise {
  /** Whose attributes they are: only theirs run. */
  of: object
  id: number
  num: number
  /** Left out: there is nothing to compare with. */
  next?: number
}
const gainText = (id: number, value: number) => `+${getAttrName(id)?.rate === 1 ? attrText(id, value) : brief(value, 2)}`
const AttrCell = cell(
  layout(
    316,
    38,
    row({ w: 316, gap: 6 }, [
      { nameLb: hint('', { w: 70, align: 'left' }), nowLb: price('', { w: 92, align: 'left' }) },
      box({ w: 26 }, { arrow: image('common_json.btn_common_arrow2', { w: 26, h: 26 }) }),
      { nextLb: price('', { w: 104, align: 'left', color: '#79F6B4' }) },
    ]),
  ),
  (ui, { of, id, num, next }: AttrRise) => {
    ui.nameLb.text = getAttrName(id)?.name ?? ''
    ui.nowLb.text = gainText(id, num)
    ui.arrow.visible = ui.nextLb.visible = next !== undefined
    follow(ui.nextLb, of, next ?? 0, (value) => {
      ui.nextLb.text = gainText(id, value)
    })
  },
)
const rule = () => image('common_json.line', { w: 180 })
const RankUI = layout(240, 172, {
  rank: stack({ w: 240, h: 172, gap: 2 }, [
    line({ w: 240, h: 96 }, { badge: icon(96) }),
    { title: name('', { w: 240, h: 40, size: 30, align: 'center' }), note: hint('', { w: 240, h: 32, align: 'center' }) },
  ]),
})

/** The board without its attributes or its rewards is shorter. */
export const BOARD = { y: 330, h: 606, attrs: 182, rewards: 150 }
export const REWARDS = 440
export const PromotionUI = layout([
  { blank_bg: image('common/bg/blank.png', { touch: 'self' }) },
  {
    contentBox: box({ y: BOARD.y, w: 720, h: BOARD.h }, [
      { bg: image('common/bg/itembg.png', { x: 0, y: 0, w: 720, h: BOARD.h, touch: 'self' }) },
      { boxBone: box({ x: 360, y: 0, w: 0, h: 0, touch: 'none' }, []) },
      line({ y: 76, w: 660, h: 172, gap: 24 }, { from: use(RankUI), arrowImg: image('common_json.btn_common_arrow2'), to: use(RankUI) }),
      {
        attrBox: box({ y: 258, w: 660, h: 174 }, [
          line({ y: 0, w: 640, h: 36 }, [rule(), text('全体属性加成'), rule()]),
          { attrList: list(AttrCell, { y: 44, w: 660, h: 130, gap: 8 }) },
        ]),
      },
      {
        rewardBox: box({ y: REWARDS, w: 660, h: 146 }, [
          line({ y: 0, w: 640, h: 36 }, [rule(), { rewardLb: text('获得奖励') }, rule()]),
          { rewardList: list(ItemJBN2, { y: 46, w: 640, h: 91, across: true, gap: 14, align: 'center' }) },
        ]),
      },
    ]),
  },
  { bottomBox: blankHint(BOARD.y + BOARD.h + 14) },
])
