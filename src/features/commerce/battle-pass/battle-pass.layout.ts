import { rate } from '#cells/goals.layout'
import { ItemJBN2 } from '#cells/item-cell'
import { BILL, bill, discTabs, poster, StepLine, saleWall, stepHeads, till, timeLeft } from '#cells/sale.layout'
import { FOOT, foot, sheet } from '#framework/layout/frames'
import { box, button, count, layout, line, list, text, whole } from '#layout'

/** All passes that run, one tab each. */
export const BattlePassViewUI = layout([whole(saleWall()), { mc: box([]) }, whole(foot([{ tabList: discTabs() }]))])
/** One pass: its scene, how far the player has come, and its levels. */
export const InsPassViewUI = layout(
  whole([
    bill('sale/bill/guanyu-tally-gold.png', '荣耀圣令', [
      timeLeft(),
      line({ align: 'left', gap: 12 }, { levelLb: count('99级', { size: 40 }) }),
      rate(270),
      { goLine: button('获取积分', 'common_json.btn_16', { w: 180 }) },
    ]),
    box({ y: BILL - 20, w: 700, h: 40 }, [stepHeads()]),
    { list: list(StepLine, { y: BILL + 24, w: 700, bottom: FOOT + 122, gap: 0 }) },
    till(),
  ]),
)
/** What a pass brings its buyers: at once, and on the way. */
export const battlePassBuyViewUI = layout(
  sheet({ title: '战令赠礼' }, [
    poster('sale/poster/guanyu-tally-gold.png'),
    text('激活可直接领取奖励'),
    { rewardList1: list(ItemJBN2, { w: 592, across: true, gap: 10, showHint: true }) },
    text('活动期间可领取奖励'),
    { rewardList2: list(ItemJBN2, { w: 592, h: 200, gap: 10 }) },
    { btnBuy: button('¥68购买', 'common_json.btn_Normal4', { w: 260, h: 84 }) },
  ]),
)
