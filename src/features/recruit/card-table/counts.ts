import { ItemJBN3 } from '#cells/item-cell'
import { PAGE } from '#features/recruit/recruit-count/recruit-count.store'
import { strip } from '#framework/layout/frames'
import { cell, count, layout, list, redDot } from '#layout'
import { mvc } from '#mvc'
import { spots } from '#play'
import { DB, type Item } from '#state'
import './card-table.pictures'

const WIDE = 224
const HIGH = 142
/** What the next few recruits bring, and how many they are. */
export const TimeLimitedRecruitBaseUI = layout(WIDE, HIGH, [
  strip({ w: WIDE, h: HIGH, touch: 'none' }, [
    { rewardList: list(ItemJBN3, { y: 10, w: 200, h: 84, across: true, touch: 'none' }) },
    { descLab: count('再招募99次可领取', { bottom: 8, w: 212, align: 'center', isHtml: true }) },
  ]),
  { redDot: redDot({ right: 0, y: 0 }) },
])
const TimeLimitedRecruitBase = cell(
  TimeLimitedRecruitBaseUI,
  (ui, { items, left, red, tap }: { items: Item[]; left: number; red: boolean; tap: () => void }) => {
    ui.rewardList.dataSource = items
    ui.descLab.text = left ? `<font color='#fde89b'>再招募${left}次可领取</font>` : "<font color='#6ffa96'>可领取</font>"
    ui.redDot.visible = red
    ui.setClickHandler(tap)
  },
)
/** Beside the stage, while the number of recruits counts. */
export const countsStrip = () => list(TimeLimitedRecruitBase, { x: 0, y: 496, w: WIDE, h: HIGH, touch: 'through' })

/** It leads to all that they bring. */
export const countsLine = () => {
  const { tlRecruitDB: db } = DB.ins
  if (!db.checkActivityTime()) return []
  const tap = () => {
    mvc.closeView('ChoukaMianView')
    mvc.open('TimePackageMainView', { type: PAGE })
  }
  return [{ items: db.recruitNormalAward(), left: db.getHaveCount(), red: spots.red(`packages/${PAGE}`), tap }]
}
