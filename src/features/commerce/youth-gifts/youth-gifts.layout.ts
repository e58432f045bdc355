import { ABOVE_TABS, BILL, packs, stall } from '#cells/sale.layout'
import { box, button, hint, layout, line, tabButton, whole } from '#layout'

const half = (words: string) => tabButton(words, 'common_json.tab_12', { w: 160 })
/** What certain payments bring at once, and each day. */
export const ChargeOnlyGiftViewUI = layout(
  whole([
    stall(
      'sale/bill/xiaoqiao-gift-green.png',
      '少年馈赠',
      [hint('购买代金券即可激活'), line({ align: 'left' }, { tabBtn1: half('激活奖励'), tabBtn2: half('每日奖励') })],
      packs(),
      ABOVE_TABS,
    ),
    box({ y: 0, w: 720, h: BILL, touch: 'through' }, [{ btnHelp: button('', 'share_json.share_help', { x: 290, y: 22 }) }]),
  ]),
)
