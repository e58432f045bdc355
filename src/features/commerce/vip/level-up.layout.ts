import { ItemJBN2 } from '#cells/item-cell'
import { blankHint } from '#framework/layout/frames'
import { box, button, image, layout, line, list, number, text } from '#layout'
import { rightLine } from './vip.layout'

const TOP = 190
const HIGH = 852
const VipLevelUpDescItem = rightLine(310, 22)
const level = () => number('common_json.numberline_power', 0, { w: 70, align: 'left', interval: -8 })
/** A new VIP level: what it allows, and what its gift holds. */
export const VipLevelUpViewUI = layout([
  { blank_bg: image('common/bg/blank.png', { touch: 'self' }) },
  box({ y: TOP, w: 720, h: HIGH }, [
    { imgBg: image('common/bg/itembg.png', { x: 0, y: 0, w: 720, h: HIGH, touch: 'self' }) },
    { boxBone: box({ x: 360, y: 0, w: 0, h: 0, touch: 'none' }, []) },
    line({ y: 78, w: 660, h: 70, gap: 16 }, [
      text('VIP'),
      { numVip1: level() },
      image('common_json.btn_common_arrow2'),
      text('VIP'),
      { numVip2: level() },
    ]),
    { listDesc: list(VipLevelUpDescItem, { y: 160, w: 650, h: 420, gap: 4, showHint: true }) },
    text('等级礼包', { y: 592, w: 300, align: 'center' }),
    { listReward: list(ItemJBN2, { y: 632, w: 640, h: 91, across: true, gap: 14, align: 'center' }) },
    { btnOK: button('前往购买', 'common_json.btn_Normal4', { y: 748, w: 260, h: 84 }) },
  ]),
  { bottomBox: blankHint(TOP + HIGH + 14) },
])
