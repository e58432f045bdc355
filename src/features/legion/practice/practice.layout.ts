import { seat } from '#cells/disc.layout'
import { ShowNoneViewUI } from '#cells/small-cells.layout'
import { FOOT, foot, heading, sheet } from '#framework/layout/frames'
import { box, button, cell, count, hint, image, layout, line, list, series, text, use, whole } from '#layout'
import '#cells/cells.pictures'
import './practice.pictures'

/** A camp that the whole legion wears down, with the general who holds it. */
const camp = (n: 1 | 2 | 3 | 5 | 6) => {
  const w = n > 3 ? 340 : 236
  const high = w * 1.38
  return layout(w, high + 118, [
    { campImg: image(`legionPractice_json.camp${n}`, { x: 0, y: 0 }) },
    { maskImg: image('common_json.halo', { y: high - 56, w: w - 30, h: 54, visible: false }) },
    { clickBox: box({ x: 0, y: 0, w, h: high, touch: 'self' }, []) },
    { passedImg: image('legionPractice_json.passed', { right: 2, y: high - 108, w: 96, h: 96 }) },
    box({ y: high - 2, w: w - 12, h: 30 }, [
      image('common_json.rateBg', { w: w - 12 }),
      { rateImg: image('common_json.rate', { x: 0, w: w - 12 }), rateLb: count('100%', { align: 'center', h: 30 }) },
    ]),
    { btnGo: button('挑 战', 'common_json.btn_New4', { bottom: 14, w: Math.min(w - 30, 220) }) },
  ])
}
const EASY = { 1: camp(1), 2: camp(2), 3: camp(3) }
const HARD = { 5: camp(5), 6: camp(6) }
export const LegionPracticeEasyUI = layout(
  720,
  480,
  series('camp', [1, 2, 3], (n, i) => use(EASY[n], { x: 4 + 238 * i, y: 0 })),
)
export const LegionPracticeDiffUI = layout(
  720,
  600,
  series('camp', [5, 6], (n, i) => use(HARD[n], { x: 14 + 352 * i, y: 0 })),
)

/** The yard: soldiers drill between the camps and the way back. */
export const LegionPracticeMainViewUI = layout([
  { bgImg: image('legionPractice/bg/ground.jpg', { x: -120, y: -210, touch: 'self' }) },
  { drillBox: box({ x: 0, y: 0, w: 720, h: 1280, touch: 'none' }, []) },
  { easyBox: use(LegionPracticeEasyUI, { x: 0, y: 262 }) },
  { hardBox: use(LegionPracticeDiffUI, { x: 0, y: 176, visible: false }) },
  whole([
    { titleLb: heading('试炼之地') },
    { btnHelp: button('', 'share_json.share_help', { x: 288, y: 22 }) },
    {
      btnReward: seat('奖励', 'legionPractice_json.prizes', { right: 112, y: 14 }),
      btnRank: seat('排行', 'legionPractice_json.rank', { right: 12, y: 14 }),
    },
    box({ x: 20, y: 84, w: 260, h: 46, skin: 'common_json.common_bottom' }, { diffLb: text('难度：散人', { w: 228, align: 'center' }) }),
    box({ x: 16, right: 16, bottom: FOOT - 6, h: 52, skin: 'common_json.common_bottom' }, [
      line({ gap: 60 }, { timeLb: text('挑战倒计时：6天23:59:59'), ordersLb: text('将令剩余：99') }),
    ]),
    foot([
      line({ right: 26, w: 460, gap: 40 }, [
        {
          btnOrder: seat('将令', 'legionPractice_json.order'),
          btnRecord: seat('战报', 'legionPractice_json.record'),
          btnTreasure: seat('宝箱', 'legionPractice_json.treasure'),
        },
      ]),
    ]),
  ]),
])

/** Who struck which camp, and how hard. */
export interface Strike {
  time: string
  /** Who, and what he did. */
  text: string
}
const StrikeCell = cell(
  layout(620, 84, [
    image('common_json.row', { x: 0, y: 0, w: 620, h: 84 }),
    {
      timeLb: hint('', { x: 18, w: 120, lines: 2, size: 21, verticalAlign: 'middle' }),
      textLb: text('', { x: 146, w: 458, lines: 2, size: 23, verticalAlign: 'middle', isHtml: true }),
    },
  ]),
  (ui, strike: Strike) => {
    ui.timeLb.text = strike.time
    ui.textLb.text = strike.text
  },
)
export const LegionPracticeRecordViewUI = layout(
  sheet({ title: '战报' }, [
    box({ w: 620, h: 700 }, { list: list(StrikeCell, { w: 620, h: 700, gap: 1 }), noneBox: use(ShowNoneViewUI, { visible: false }) }),
  ]),
)
