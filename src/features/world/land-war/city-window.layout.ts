/*
 * Lays out the window of one city and the tent of a player camped before it. The upper part, with
 * the city's picture, name, description and warning, ends exactly where the camp begins, FOOT +
 * CAMP from the bottom, and the row of buttons lies below both. The names given here, such as
 * camp1 or btnAtk, are the fields through which the view fills the window, so renaming one means
 * changing the view too.
 */
import { HeadItemCell2UI } from '#cells/head-cell.layout'
import { FOOT, foot, strip } from '#framework/layout/frames'
import {
  alarm,
  box,
  button,
  checkBox,
  ground,
  hint,
  image,
  layout,
  line,
  name,
  passage,
  price,
  series,
  stack,
  text,
  use,
  whole,
} from '#layout'
import './land-war.pictures'

/** A player who is stationed in a city, before his tent. */
export const LandWarCampUI = layout(214, 300, [
  { tentImg: image('landWar_json.army1', { x: 7, y: 0 }), head: use(HeadItemCell2UI, { x: 72, y: 128, scale: 0.64 }) },
  strip({ x: 0, y: 206, w: 214, h: 76 }, [
    { nameLb: name('', { x: 8, y: 4, w: 198, h: 34, size: 23, align: 'center' }) },
    { powerLb: price('', { x: 8, y: 38, w: 198, h: 32, size: 21, align: 'center' }) },
  ]),
])
/** How high the ground is on which the garrison camps. */
const CAMP = 500
/** Around its fire. */
const PLACES = { 1: [16, 0], 2: [490, 0], 3: [253, 130] } as const
/**
 * The boxes under the city's picture are counted from the bottom of the upper part: the warning
 * takes 4 to 48, the description 56 to 262, the name 270 to 324, so a higher one means moving
 * those above it. The tents are 214 wide and 300 high: two stand at the sides, 16 to 230 and 490
 * to 704 of 720, the third is centred at 360 and reaches down to 430 of 460. series numbers them
 * camp1 to camp3, the order in which the view hands out players.
 */
export const LandWarCityViewUI = layout([
  { bgImg: ground('landWar/bg/camp.jpg') },
  whole([
    box({ x: 0, right: 0, y: 0, bottom: FOOT + CAMP, touch: 'through' }, [
      box({ w: 720, touch: 'through' }, [
        { imgCity: image('landWarCity/bg/city01.png', { bottom: 284, w: 495, h: 349 }) },
        box(
          { bottom: 270, w: 360, h: 54, skin: 'common_json.common_bottom' },
          { cityName: name('', { w: 330, size: 28, align: 'center' }) },
        ),
        box({ bottom: 56, w: 690, h: 206, skin: 'common/bg/common_bg23.png' }, { cityDesc: passage(5, { w: 654, size: 23 }) }),
        {
          warnBox: box(
            { bottom: 4, w: 690, h: 44, skin: 'common_json.common_bottom', visible: false },
            { warnTxt: alarm('', { w: 650, align: 'center' }) },
          ),
        },
      ]),
    ]),
    {
      cityInfoBox: strip({ right: 6, y: 88, w: 240, h: 66 }, [
        stack(
          { w: 230, h: 64, gap: 0 },
          {
            occupyTime: hint('占领：127:59:59', { w: 228, h: 30, align: 'center' }),
            fightTime: alarm('交战：00:29:59', { w: 228, h: 30, align: 'center' }),
          },
        ),
      ]),
    },
    box({ w: 720, bottom: FOOT, h: CAMP, touch: 'through' }, [
      image('landWar_json.logs', { x: 322, y: 74 }),
      { fireBox: box({ x: 310, y: 0, w: 100, h: 125, touch: 'none' }, []) },
      box({ x: 0, y: 10, w: 720, h: 460, touch: 'through' }, [
        series('camp', [1, 2, 3], (n) => use(LandWarCampUI, { x: PLACES[n][0], y: PLACES[n][1], visible: false })),
      ]),
      { noneBox: strip({ y: 180, w: 340, h: 50 }, text('城中暂无驻军', { align: 'center' })) },
      {
        pageBox: line({ y: 434, h: 60, gap: 30 }, [
          {
            btnLeft: button('', 'common_json.btn_common_arrow1'),
            pageTxt: name('10/10', { w: 110, align: 'center' }),
            btnRight: button('', 'common_json.btn_common_arrow2'),
          },
        ]),
      },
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
