import { itemJBM } from '#cells/item-cell'
import { popup, sheet } from '#framework/layout/frames'
import { box, button, checkBox, hint, image, layout, line, list, name, series, text, use, whole } from '#layout'
import './screen.pictures'

/** What the fourth privilege card gives at once, and its price. */
export const QuickPrivilegePopViewUI = layout(
  sheet({ title: '速战特权' }, [
    image('mainMenu/bg/camp.png'),
    text('丰厚好礼，解锁后立即获得以下道具', { size: 25 }),
    { list: list(itemJBM, { w: 400, h: 102, gap: 5, across: true, align: 'center' }) },
    { btnGet: button('99999元解锁', 'common_json.btn_Normal4', { w: 260 }) },
  ]),
)
/** Beside the entrance to quick fights: who has more of them. */
export const QuickPrivilegeTipUI = layout(
  whole([
    { imgClick: image('common/bg/blank.png', { x: 0, right: 0, y: 0, bottom: 0, touch: 'self' }) },
    {
      imgBox: box({ right: 10, bottom: 430, w: 470, h: 124 }, [
        { imgBg: image('common_json.row') },
        { txtLb: text('今日的速战已用完。<br/>速战特权每天免费99次', { x: 24, w: 360, h: 90, lines: 2, align: 'left', isHtml: true }) },
        { imgGoTo: image('common_json.btn_common_arrow2', { right: 20 }) },
      ]),
    },
  ]),
)
/** A picture that leads somewhere, over its name. */
const ShortcutUI = layout(136, 128, [
  { icon: image('stopTip_json.T_001', { y: 0 }) },
  { nameLb: name('四字功能', { bottom: 0, w: 136, align: 'center' }) },
])
/** Short ways to what an idle player may want. */
export const StopTipsViewUI = layout(
  popup({ title: '主公，接下来做什么？' }, [
    image('mainMenu/bg/camp.png'),
    line(
      { gap: 16 },
      series('btn', [1, 2, 3, 4], () => use(ShortcutUI)),
    ),
    { check: checkBox('今日不再提示') },
    image('common_json.line'),
    hint('点击前往对应玩法'),
  ]),
)
