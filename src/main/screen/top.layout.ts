/*
 * Describes where the lasting parts of the main screen lie: the player and currencies above, news,
 * chat and tabs below them. The names given to parts are those by which the code reaches them, as
 * in `ui.moneyBox`, and texts start empty for the view to fill. Parts placed by `right` or
 * `bottom` keep to that edge when the window changes. The bars' backgrounds are larger than their
 * boxes, so no gap opens at the edges: both stand out 30 to each side, the upper one 120 above,
 * and the lower one, 170 high in a box of 120, 50 below.
 */
import { box, button, count, grid, hint, icon, image, layout, line, name, price, redDot, text, use, whole } from '#layout'
import { MarqueeUI } from '#windows/tips.layout'
import '#cells/cells.pictures'
import './screen.pictures'

/**
 * One tab, used seven times in the grid below. The highlight is 110 wide on a tab of 100, so `x:
 * -5` lets it stand out by 5 on either side, and it comes first in order to lie under the icon.
 * The names of the seven uses do not follow their places, nor do the places follow `TABS`: `fBtn4`
 * stands first and is the city's, while `fBtn8`, the field's, stands fourth, in the middle, though
 * the field is the last row there. Tie a tab to its row by name, not by position.
 */
const TabUI = layout(100, 120, [
  {
    callImg: image('mainMenu_json.tabOn', { x: -5, y: 1, visible: false }),
    onImg: image('mainMenu_json.tabOn', { x: -5, y: 1, visible: false }),
  },
  { iconImg: icon(68, { y: 8 }) },
  {
    nameLb: name('', { y: 74, w: 100, h: 38, size: 25 }),
    redDot: image('common_json.redDot', { x: 66, y: 4, w: 28, h: 28, visible: false }),
    lockImg: image('common_json.lock', { x: 58, y: 42, w: 36, h: 36, visible: false }),
  },
])
/**
 * A function, so that each of the two currencies gets a background of its own. With all four sides
 * at 0 it fills whatever box it is put in.
 */
const field = () => image('common_json.common_bottom', { x: 0, right: 0, y: 0, bottom: 0 })
/** Six digits find room. */
const SUM = 22
/**
 * At 44 high and `y: -2` the button stands out by 2 above and below its field, which is 40 high.
 */
const plus = () => button('', 'common_json.btn_add', { right: -2, y: -2, w: 44, h: 44 })

/** What stays while screens change: the player and two currencies above, the tabs below. */
export const MainTopViewUI = layout(
  whole([
    {
      head_vip_box: box({ x: 0, right: 0, y: 0, h: 118 }, [
        image('common_json.bottomBar', { x: -30, right: -30, y: -120, h: 238, touch: 'self' }),
        { headBox: box({ x: 14, y: 10, w: 92, h: 92 }, []), imgFrame: icon(100, { x: 10, y: 6, visible: false }) },
        { boxFrameEffect: box({ x: 60, y: 56, w: 0, h: 0, touch: 'none' }, []), headRed: redDot({ x: 86, y: 0, w: 30, h: 30 }) },
        { nameLb: name('', { x: 118, y: 7, w: 236, h: 36, size: 27, align: 'left' }) },
        { levelLb: hint('', { x: 118, y: 41, w: 72, h: 30, align: 'left' }) },
        image('common_json.rateBg', { x: 188, y: 49, w: 150, h: 14 }),
        { expBar: image('common_json.rate', { x: 191, y: 52, w: 144, h: 8 }) },
        hint('战力', { x: 118, y: 74, w: 52, h: 32, align: 'left' }),
        { powerBox: box({ x: 170, y: 70, w: 180, h: 44, touch: 'none' }, []) },
        {
          imgVipBg: box(
            { right: 246, y: 64, w: 100, h: 44 },
            { vipLb: name('', { x: 0, w: 100, size: 24 }), vipRed: redDot({ right: -12, y: -4, w: 26, h: 26 }) },
          ),
        },
        {
          targetLoadBox: box({ right: 18, y: 64, w: 220, h: 44 }, [
            line({ x: 0, right: 16, align: 'right', gap: 4 }, { iconTargetLoad: icon(40), roadLb: hint('将星路') }),
            { roadLight: box({ x: 62, y: 16, w: 0, h: 0, touch: 'none' }, []) },
          ]),
        },
      ]),
      moneyBox: box({ right: 14, y: 16, w: 338, h: 42 }, [
        box({ x: 12, y: 0, w: 150, h: 40 }, [
          field(),
          { yinbi_IconS: icon(46, { x: -14, y: -3 }), yinbiNumS: price('', { x: 23, w: 90, h: 38, size: SUM }) },
          { imgAdd2S: plus(), coinRed: redDot({ right: -10, y: -10, w: 26, h: 26 }) },
        ]),
        box({ x: 188, y: 0, w: 150, h: 40 }, [
          field(),
          { yuanbao_IconS: icon(46, { x: -14, y: -3 }), yuanbaoNumS: price('', { x: 23, w: 90, h: 38, size: SUM }) },
          { btncharge: plus(), chargeRed: redDot({ right: -10, y: -10, w: 26, h: 26 }) },
        ]),
      ]),
    },
    { newsBox: box({ y: 220, w: 560, h: 40, touch: 'through' }, { marquee: use(MarqueeUI, { visible: false }) }) },
    {
      chatBox: box({ x: 0, right: 0, bottom: 120, h: 40 }, [
        image('common_json.black', { x: 0, right: 0, y: 0, h: 40, alpha: 0.66 }),
        { chatImg: image('mainMenuBtn_json.chat', { x: 12, y: -6, w: 48, h: 48 }) },
        { channelLb: name('', { x: 68, y: 0, w: 54, h: 40, size: 23, color: '#8fc4e8' }) },
        { chatLb: text('', { x: 126, right: 66, y: 0, h: 40, size: 23, align: 'left' }) },
        { chatRed: redDot({ right: 22, y: 6, w: 28, h: 28 }) },
        {
          unreadBox: box({ right: 17, y: 1, w: 38, h: 38, visible: false, touch: 'none' }, [
            image('mainMenu_json.count', { x: 0, y: 0 }),
            { numTxt: count('', { x: 1, y: 2, w: 36, h: 32, size: 22 }) },
          ]),
        },
      ]),
      bottomArea: box({ x: 0, right: 0, bottom: 0, h: 120 }, [
        image('common_json.bottomBar', { x: -30, right: -30, y: 0, h: 170, touch: 'self' }),
        grid(
          7,
          { x: 4, right: 4, y: 0, h: 120, gap: 0 },
          {
            fBtn4: use(TabUI),
            fBtn2: use(TabUI),
            fBtn7: use(TabUI),
            fBtn8: use(TabUI),
            fBtn6: use(TabUI),
            fBtn1: use(TabUI),
            fBtn5: use(TabUI),
          },
        ),
      ]),
    },
    {
      warHint: box({ y: 0, w: 320, h: 110, visible: false, touch: 'none' }, [
        image('mainCity_json.bubble', { x: 0, right: 0, y: 0, h: 76 }),
        { warLb: text('', { x: 14, y: 4, w: 292, h: 52, size: 24 }) },
      ]),
    },
  ]),
)
