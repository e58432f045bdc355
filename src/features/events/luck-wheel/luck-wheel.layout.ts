import { ItemCellUI } from '#cells/item-cell.layout'
import { LuckRewardRecordItem1 } from '#features/events/raffle/raffle.layout'
import { FOOT, foot, strip } from '#framework/layout/frames'
import { box, button, checkBox, count, image, layout, list, series, use, whole } from '#layout'
import { FAR } from './wheel'
import './luck-wheel.pictures'

const SIZE = 0.8
const place = (n: number) => {
  const turn = ((n - 1) / 8) * 2 * Math.PI
  const half = 57 * SIZE
  return use(ItemCellUI, { x: Math.round(FAR * Math.sin(turn) - half), y: Math.round(-FAR * Math.cos(turn) - half), scale: SIZE })
}
export const LuckTurnViewUI = layout(
  whole([
    image('luckturn/bg/bg.png', { x: 0, right: 0, y: -200, bottom: 0, touch: 'self' }),
    { petals: box({ x: 0, right: 0, y: 0, bottom: FOOT, touch: 'none' }, []) },
    image('luckturn_json.luckturn_img4', { y: 22 }),
    { btnHelp: button('', 'share_json.share_help', { right: 22, y: 30 }) },
    { recordBox: strip({ y: 158, w: 690, h: 116 }, { recordList: list(LuckRewardRecordItem1, { w: 632, h: 104, gap: 1 }) }) },
    box({ w: 700, h: 700 }, [
      // of no size: it turns about its own point
      {
        itemBox: box({ x: 350, y: 350, w: 0, h: 0 }, [
          image('luckturn_json.luckturn_img3', { x: -350, y: -350 }),
          series('item', [1, 2, 3, 4, 5, 6, 7, 8], place),
        ]),
      },
      { pointer: box({ x: 350, y: 350, w: 0, h: 0, touch: 'none' }, [image('luckturn_json.luckturn_img2', { x: -35, y: -176 })]) },
      image('luckturn_json.luckturn_img1'),
      { joy: box({ x: 350, y: 350, w: 0, h: 0, touch: 'none' }, []) },
    ]),
    strip({ bottom: FOOT + 18, w: 430, h: 52 }, [
      { txtNum: count('今日剩余次数：99', { w: 410, align: 'center', isHtml: true, size: 24 }) },
    ]),
    { checkBox: checkBox('跳过动画', { x: 14, bottom: FOOT + 84 }) },
    foot([]),
    { btn: button('抽 奖', 'common_json.btn_17', { bottom: 26, w: 340, h: 84 }) },
  ]),
)
