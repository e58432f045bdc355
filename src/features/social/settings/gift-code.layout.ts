import { sheet } from '#framework/layout/frames'
import { box, button, hint, image, input, layout, text } from '#layout'
import './settings.pictures'

/** Two halves of a tally: with the right words they fit. */
export const ActiveCodeViewUI = layout(
  sheet({ title: '礼包码' }, [
    box({ w: 620, h: 300 }, [
      image('setting_json.tallyBed'),
      { lightImg: image('setting_json.tallyLight', { y: -60, h: 420, alpha: 0 }) },
      { halfL: image('setting_json.tally1', { x: 36, y: 24 }), halfR: image('setting_json.tally2', { x: 374, y: 24 }) },
    ]),
    text('凭符为信，兑换朝廷赏赐', { w: 600, align: 'center' }),
    box(
      { w: 560, h: 76, skin: 'settingMain_json.settingMain_img3' },
      {
        activacode: input('', { x: 24, right: 24, h: 52, size: 30, align: 'center' }),
        showFont: hint('请输入礼包码', { w: 480, size: 27, align: 'center' }),
      },
    ),
    { confirm: button('兑 换', 'common_json.btn_9', { w: 280 }) },
  ]),
)
