import { rate } from '#cells/goals.layout'
import { ItemJBN2 } from '#cells/item-cell'
import {
  ABOVE_TABS,
  BILL,
  benefits,
  bill,
  claimAll,
  NARROW,
  passBuy,
  poster,
  saleHub,
  saleWall,
  stepHeads,
  stepLine,
  till,
  timeLeft,
  tracks,
} from '#cells/sale.layout'
import { foot, popup } from '#framework/layout/frames'
import { box, button, count, layout, line, list, row, whole } from '#layout'
import { NAMES } from './looks'

/** All passes that run, one tab each. */
export const BattlePassViewUI = saleHub('pass', NAMES, 142)
const InsPassItem = stepLine()
/** One pass: its scene, how far the player has come, and its levels. */
export const InsPassViewUI = layout(
  whole([
    bill('sale/bill/guanyu-tally-gold.png', '荣耀圣令', [
      timeLeft(),
      line({ align: 'left', gap: 12 }, { levelLb: count('99级', { size: 40 }) }),
      rate(270),
      line(
        { align: 'left', gap: 10 },
        { goLine: button('前往征战', 'common_json.btn_16', { w: 152 }), jointBtn: button('福利', 'common_json.btn_16', { w: 168 }) },
      ),
    ]),
    box({ y: BILL - 20, w: 700, h: 40 }, [stepHeads()]),
    { list: list(InsPassItem, { y: BILL + 24, w: 700, bottom: ABOVE_TABS + 132, gap: 0 }) },
    till('立即获得', ABOVE_TABS - 4),
  ]),
)
export const battlePassBuyViewUI = layout(passBuy())
/** The relic expedition's pass, with two tracks for sale. */
export const relicBattlePassViewUI = layout(
  whole([
    saleWall(),
    bill('sale/bill/zuoci-bronzeChest-bronze.png', '遗迹战令', [
      timeLeft(),
      line({ align: 'left', gap: 12 }, { levelLb: count('99级', { size: 40 }) }),
      rate(270),
    ]),
    ...tracks('探秘战令', '寻宝战令'),
    foot(claimAll()),
  ]),
)
/** A pass with a window of its own, which stands over the screen that it belongs to. */
export const threeKBattlePassViewUI = layout(
  popup({ title: '三国战令', gap: 10 }, [
    poster('sale/poster/liubei-book-green.png'),
    stepHeads(NARROW, '基础福利', '等级', '超值福利'),
    { list: list(stepLine(NARROW), { w: NARROW, h: 5 * 126 - 40, gap: 0 }) },
    box({ w: NARROW, h: 100 }, [
      { btnAuto: button('一键领取', 'common_json.btn_19', { w: 260 }) },
      {
        chargeBox: row({ w: NARROW, h: 100 }, [
          { rewardList: list(ItemJBN2, { w: 380, across: true, align: 'left', showHint: true }) },
          { getBtn: button('¥128购买', 'common_json.btn_Normal4', { w: 220, h: 84 }) },
        ]),
      },
    ]),
  ]),
)
export const towerWarJointViewUI = layout(benefits())
