import { ItemCell } from '#cells/item-cell'
import { ABOVE_FOOT, hall, NARROW, pageWall, rungLine, timeLeft } from '#cells/sale.layout'
import { popup } from '#framework/layout/frames'
import { box, button, image, layout, line, list, name, text, whole } from '#layout'
import './week-fund.pictures'

/** A fund that pays once a day, for some days. */
export const weekFundPageUI = layout(
  whole([
    pageWall(),
    hall('sale/hall/caiwenji--green.png', '周基金', ABOVE_FOOT + 460, [timeLeft(), { btnTips: button('', 'share_json.share_help') }]),
    box({ bottom: ABOVE_FOOT + 16, w: 660, h: 560 }, [
      image('timepackage_json.timepackage_img7'),
      { desLb: text('', { y: 164, w: 580, lines: 3, size: 24, align: 'center' }) },
      { rewardList: list(ItemCell, { y: 274, w: 600, across: true, gap: 18, showHint: true }) },
      {
        dayBg: box({ x: 34, y: 108, w: 130, h: 60 }, { dayLb: name('第三天', { w: 130, size: 30, align: 'center' }) }),
      },
      line(
        { bottom: 44, w: 600, gap: 30 },
        {
          btnPreview: button('奖励预览', 'common_json.btn_15', { w: 200 }),
          btnGo: button('¥68', 'common_json.btn_Normal4', { w: 280, h: 84 }),
        },
      ),
    ]),
  ]),
)
/** What each of its days brings. */
export const weekFundPreviewUI = layout(
  popup({ title: '奖励预览' }, [{ list: list(rungLine(NARROW), { w: NARROW, h: 7 * 126 - 60, gap: 0 }) }]),
)
