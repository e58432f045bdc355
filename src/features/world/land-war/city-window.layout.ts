import { HeadItemCell2UI } from '#cells/head-cell.layout'
import { foot, strip } from '#framework/layout/frames'
import { alarm, box, button, checkBox, hint, image, layout, line, name, panel, price, text, use, whole } from '#layout'
import './land-war.pictures'

/** A player who is stationed in a city, before his tent. */
export const LandWarCampUI = layout(214, 300, [
  { tentImg: image('landWar_json.army1', { x: 7, y: 0 }), head: use(HeadItemCell2UI, { x: 72, y: 128, scale: 0.64 }) },
  strip({ x: 0, y: 206, w: 214, h: 76 }, [
    { nameLb: name('', { x: 8, y: 4, w: 198, h: 34, size: 23, align: 'center' }) },
    { powerLb: price('', { x: 8, y: 38, w: 198, h: 32, size: 21, align: 'center' }) },
  ]),
])
export const LandWarCityViewUI = layout([
  { bgImg: image('landWar/bg/camp.jpg', { x: 0, y: 0, touch: 'self' }) },
  whole([
    box({ w: 720, y: 0, h: 1130, touch: 'through' }, [
      { imgCity: image('landWarCity/bg/city01.png', { x: 112, y: 10 }) },
      box({ y: 318, w: 360, h: 54, skin: 'common_json.common_bottom' }, { cityName: name('', { w: 330, size: 28, align: 'center' }) }),
      {
        cityInfoBox: strip({ x: 474, y: 12, w: 240, h: 66 }, [
          {
            occupyTime: hint('', { x: 6, y: 4, w: 228, h: 30, align: 'center' }),
            fightTime: alarm('', { x: 6, y: 32, w: 228, h: 30, align: 'center' }),
          },
        ]),
      },
      box({ y: 384, w: 690, h: 190, skin: 'common/bg/common_bg23.png' }, [
        { txtPanel: panel({ w: 650, h: 154, vScrollBarSkin: '' }) },
        { imgArrow: image('common_json.hintArrow', { bottom: 0, visible: false }) },
      ]),
      {
        warnBox: box(
          { y: 582, w: 690, h: 44, skin: 'common_json.common_bottom', visible: false },
          { warnTxt: alarm('', { w: 650, align: 'center' }) },
        ),
      },
      image('landWar_json.logs', { x: 322, y: 694 }),
      { fireBox: box({ x: 310, y: 620, w: 100, h: 125, touch: 'none' }, []) },
      { campBox: box({ x: 0, y: 640, w: 720, h: 460, touch: 'through' }, []) },
      line({ y: 1064, h: 60, gap: 30 }, [
        {
          btnLeft: button('', 'common_json.btn_common_arrow1'),
          pageTxt: name('10/10', { w: 110, align: 'center' }),
          btnRight: button('', 'common_json.btn_common_arrow2'),
        },
      ]),
    ]),
    foot([
      line({ x: 4, right: -20, gap: 8 }, [
        { cbx: checkBox('跳过') },
        {
          btnDispatch: button('派 遣', 'common_json.btn_16'),
          btnStation: button('入 驻', 'common_json.btn_17'),
          btnAtk: button('进 攻', 'common_json.btn_New4'),
        },
      ]),
    ]),
  ]),
])
export const LandWarDescUI = layout(640, { cityDesc: text('', { w: 640, lines: 6, isHtml: true }) })
