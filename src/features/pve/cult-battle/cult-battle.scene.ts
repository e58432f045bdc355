import { showFigure } from '#battle/scene/panel-figure'
import { drift } from '#cells/drift'
import { heroes, items } from '#samples'
import { GD } from '#state/constants'
import { CultBattleActViewUI, CultBattleMainViewUI, type Tier } from './cult-battle.layout'
import { Storm } from './storm'

const CHIEFS = ['rebel1', 'rebel2', 'rebel4', 'dianwei', 'ganning', 'dongzhuo', 'zhangjiao', 'lvbu']
const [TIERS, OPEN] = [12, 5]
export const CultBattleMainView = () => {
  const ui = new CultBattleMainViewUI()
  drift(
    ui.airBox,
    { skin: 'weather_json.rain', count: 46, pace: [-16, 56], size: [0.7, 1.5], alpha: 0.6 },
    { skin: 'weather_json.mist', count: 8, pace: [3, 0], size: [2, 3.4], alpha: 0.2, area: [-800, 200, 1900, 1000] },
  )
  ui.airBox.ac(new Storm())
  ui.list.dataSource = Array.from({ length: TIERS }, (_, i): Tier => {
    const lvId = TIERS - i
    const isOpen = lvId <= OPEN
    return {
      ...{ lvId, isOpen, grade: isOpen && lvId < OPEN ? 1 + (lvId % 3) : 0, canSweep: lvId % 3 === 0 && lvId < OPEN, needGrade: 2 },
      ...{ need: `第${lvId - 1}关评价        解锁`, hero: CHIEFS[(lvId - 1) % CHIEFS.length]!, x: lvId % 2 ? 4 : 316, isLast: lvId === 1 },
      ...{ items: items.slice(2, 5), tap: () => {} },
    }
  })
  ui.list.vMoveToIndex(TIERS - OPEN - 2)
  ui.btn1.showPoint = true
  return ui
}
export const CultBattleActView = () => {
  const ui = new CultBattleActViewUI()
  showFigure(ui.roleBox, 'zhangjiao', { dir: GD.SW, size: 1.4 })
  ui.roleList.dataSource = heroes.slice(0, 5).map(({ tid, stars }) => ({ lineupData: { key: tid, value: 999, valueStr: String(stars) } }))
  ui.rwdList.dataSource = items.slice(2, 6)
  ui.firstList.dataSource = items.slice(5, 9).map((itenInfo, i) => ({ itenInfo, isFirst: Number(!i) }))
  return ui
}
