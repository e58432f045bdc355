import { drawLargeCard } from '#cells/cards'
import { chests } from '#cells/goals.layout'
import { NewRoleBagCommonCellUI } from '#cells/hero-card.layout'
import { sideDiscs } from '#cells/side-discs'
import { countsStrip } from '#features/recruit/card-table/counts'
import { drawBar } from '#features/recruit/card-table/draw-bar'
import { banner, stageFor } from '#features/recruit/card-table/host'
import { sheet, strip } from '#framework/layout/frames'
import { button, cell, count, hint, image, layout, list, title, use, whole } from '#layout'
import './time-limited.pictures'

interface Featured {
  tid: number
  selected: boolean
  look: () => void
  tap: () => void
}
/** Who could be the great hero of these days. */
export const TimeCardItemUI = layout(132, 196, [
  { imgCard: use(NewRoleBagCommonCellUI, { scale: 0.7, touch: 'none' }) },
  { imgSelected: image('common_json.chosen', { w: 132, h: 192 }) },
  { btnLook: button('', 'drawcards_json.look', { right: 2, y: 4 }) },
])
const TimeCardItem = cell(TimeCardItemUI, (ui, { tid, selected, look, tap }: Featured) => {
  drawLargeCard(ui.imgCard, { tid, stars: 5 })
  ui.imgSelected.visible = selected
  ui.btnLook.setClickHandler(look)
  ui.btnLook.keepsTaps = true
  ui.setClickHandler(tap)
})
export const TimeDrawCardsViewUI = layout(
  whole([
    { imgRole: stageFor({ y: 290, bottom: 610 }) },
    { titleImg: banner('drawcards_json.title') },
    { tips: button('', 'share_json.share_help', { x: 108, y: 180 }) },
    strip({ y: 246, w: 330, h: 40, touch: 'none' }, { timeLab: count('', { w: 316, align: 'center' }) }),
    { counts: countsStrip(), sides: sideDiscs(2, { right: 8, bottom: 700 }) },
    {
      txtName: title('', { bottom: 566, w: 320, size: 40 }),
      txtResTimes: count('', { bottom: 532, w: 600, align: 'center', isHtml: true }),
    },
    { listCard: list(TimeCardItem, { bottom: 330, w: 690, h: 196, gap: 6, across: true }) },
    drawBar({ bottom: 180 }),
  ]),
)
export const TimeLimitedRecruitTimesRewardViewUI = layout(
  sheet({ title: '累计奖励' }, [chests(600), hint('活动期间达到指定次数即可领取奖励')]),
)
