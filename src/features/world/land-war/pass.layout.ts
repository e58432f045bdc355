import { rate } from '#cells/goals.layout'
import { BILL, bill, passBuy, saleWall, timeLeft, tracks } from '#cells/sale.layout'
import { FOOT, foot } from '#framework/layout/frames'
import { box, count, hint, layout, line, list, redDot, tab, whole } from '#layout'
import { TaskLine } from '#windows/prize-win'
import './land-war.pictures'

const WIDE = 700
/** The levels of the season's pass. */
export const LandWarPassViewUI = layout(whole(tracks('无双战令', '国士战令')))
/** What brings points for it. */
export const LandWarTaskViewUI = layout(
  whole([
    box({ y: BILL - 20, w: WIDE, bottom: FOOT, skin: 'common/bg/common_bg23.png' }, [
      { tab: tab('每日目标,七日目标,赛季目标', 'common_json.tab_12', { y: 2, w: 462 }) },
      { red1: redDot({ x: 230, y: -4 }), red2: redDot({ x: 384, y: -4 }), red3: redDot({ x: 538, y: -4 }) },
      line({ y: 66, w: 600, h: 32, gap: 4 }, [hint('剩余时间：'), { endTime: hint('29天23时59分') }]),
      { list: list(TaskLine, { y: 106, w: 620, bottom: 4 }) },
    ]),
  ]),
)
export const LandWarBPMainViewUI = layout([
  whole([
    saleWall(),
    bill('landWar/bg/pass.png', '国战战令', [
      timeLeft(),
      line({ align: 'left', gap: 12 }, { levelLb: count('99级', { size: 40 }) }),
      rate(270),
      { tab: tab('战令,任务', 'common_json.tab_12', { w: 300 }) },
    ]),
  ]),
  { viewBox: box([]) },
  whole(foot([])),
])
export const LandWarPassBuyViewUI = layout(passBuy())
