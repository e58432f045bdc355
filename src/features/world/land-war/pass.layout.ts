import { rate } from '#cells/goals.layout'
import { BILL, bill, claimAll, saleWall, timeLeft, tracks } from '#cells/sale.layout'
import { FOOT, foot } from '#framework/layout/frames'
import { box, count, layout, line, list, tab, whole } from '#layout'
import { TaskLine } from '#windows/prize-win'
import './land-war.pictures'

/** The season's pass: its levels, or what brings points for it. */
export const LandWarBPMainViewUI = layout([
  whole([
    saleWall(),
    bill('landWar/bg/pass.png', '国战战令', [
      timeLeft(),
      line({ align: 'left', gap: 12 }, { levelLb: count('99级', { size: 40 }) }),
      rate(270),
      { tab: tab('战令,任务', 'common_json.tab_12', { w: 300 }) },
    ]),
    { passBox: box({ x: 0, right: 0, y: 0, bottom: 0, touch: 'through' }, tracks('无双战令', '国士战令')) },
    foot(claimAll()),
  ]),
  { viewBox: box([]) },
])
/** Goals of a day, of seven days and of the season. */
export const LandWarTaskViewUI = layout(
  whole(
    box({ y: BILL - 20, w: 700, bottom: FOOT, skin: 'common/bg/common_bg23.png' }, [
      { tab: tab('每日目标,七日目标,赛季目标', 'common_json.tab_12', { y: 2, w: 462 }) },
      { list: list(TaskLine, { y: 70, w: 620, bottom: 4 }) },
    ]),
  ),
)
