import { tally } from '#cells/goals.layout'
import { footDiscs } from '#cells/side-discs'
import { FOOT, foot, strip } from '#framework/layout/frames'
import { box, button, checkBox, count, icon, image, layout, line, price, series, whole } from '#layout'
import { placeOf } from './compass'
import './divination.pictures'

export const ORDINARY = [0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13, 14] as const
const prize = (place: number, size: number) => {
  const { x, y } = placeOf(place)
  return { x: x - size / 2, y: y - size / 2 }
}
/** What the player has of something. */
const purse = { w: 148, h: 44, skin: 'common_json.common_bottom', rim: 0 } as const
export const GossipMainViewUI = layout(
  whole([
    image('gossip/bg/bg.jpg', { x: 0, right: 0, y: -200, bottom: 0, touch: 'self' }),
    image('gossip_json.title', { x: 8, y: 8 }),
    box({ ...purse, right: 172, y: 20 }, [line({ w: 140, gap: 4 }, { iconSinan: icon(34), txtSinanCount: count('9999', { size: 22 }) })]),
    box({ ...purse, right: 14, y: 20 }, [line({ w: 140, gap: 4 }, { iconLuopan: icon(34), txtLuopanCount: count('99999', { size: 22 }) })]),
    { txtTime: count('剩余时间：29天23时59分', { right: 14, y: 72, w: 306, align: 'right' }) },
    {
      report: strip(
        { y: 124, w: 560, h: 42, touch: 'none' },
        {
          txtTip1: count('', { y: 3, w: 540, align: 'center', isHtml: true }),
          txtTip2: count('', { y: 40, w: 540, align: 'center', isHtml: true }),
        },
      ),
    },
    box({ x: 0, right: 0, y: 150, bottom: FOOT + 274, touch: 'through' }, [
      box({ w: 720, h: 690, touch: 'through' }, [
        box({ x: 0, y: -15, w: 720, h: 720, touch: 'through' }, [
          image('gossip/plate.png'),
          { rings: box({ x: 360, y: 360, w: 0, h: 0, touch: 'none' }, []) },
          { boxModel: box({ x: 360, y: 420, w: 0, h: 0, touch: 'none' }, []) },
          series('iconReward', ORDINARY, (i) => icon(82, { ...prize(i + 1, 82), touch: 'self' })),
          { iconReward15: icon(96, { ...prize(16, 96), touch: 'self' }), imgAdd: image('gossip_json.add', prize(16, 76)) },
          { imgRefresh: image('gossip_json.change', { x: 414, y: 206 }) },
          { lights: box({ x: 0, y: 0, w: 0, h: 0, touch: 'none' }, []), joy: box({ x: 0, y: 0, w: 0, h: 0, touch: 'none' }, []) },
        ]),
      ]),
    ]),
    { btnHelp: button('', 'share_json.share_help', { x: 22, y: 122 }) },
    { checkBox: checkBox('跳过动画', { x: 14, bottom: FOOT + 286 }) },
    tally(FOOT + 130, {
      txtName: count('今日推演次数', { w: 150, align: 'center' }),
      txtTimes: count('999', { w: 150, align: 'center', size: 32 }),
      txtProgress: count('999/999', { w: 150, align: 'center' }),
    }),
    line(
      { x: 50, bottom: FOOT + 90, w: 280, h: 40, gap: 6, skin: 'common_json.common_bottom', rim: 0 },
      { icon1: icon(36), txtCount1: price('', { isHtml: true }) },
    ),
    line(
      { right: 50, bottom: FOOT + 90, w: 280, h: 40, gap: 6, skin: 'common_json.common_bottom', rim: 0 },
      { icon2: icon(36), txtCount2: price('', { isHtml: true }) },
    ),
    { btnOne: button('推演一次', 'common_json.btn_Normal4', { x: 50, bottom: FOOT + 6, w: 280, h: 84 }) },
    { btnTen: button('推演十次', 'common_json.btn_9', { right: 50, bottom: FOOT + 6, w: 280, h: 84 }) },
    foot([]),
    { discs: footDiscs(4) },
  ]),
)
