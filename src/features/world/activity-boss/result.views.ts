import type { BattleCacheData } from '#battle/entry'
import { fights } from '#battle/kinds'
import { BattleSuccessUI } from '#battle/result/result.layout'
import { victoryView } from '#battle/result/success'
import { drawRate } from '#cells/goals'
import { Tween } from '#engine/tween'

const COUNTING = 4000
/** So often the bar fills meanwhile. */
const SWEEPS = 10

/** What a fight against a boss has done to him counts up. */
export class ActBossSuccess extends victoryView(BattleSuccessUI) {
  static NAME = 'ActBossSuccess'
  override updateReward() {
    super.updateReward()
    const { newsLb, progressBox, rateLb } = this.ui
    const damage = this.param.extraInfo?.damage ?? 0
    const counted = { value: 0 }
    this.filling = counted
    progressBox.visible = true
    const draw = () => {
      const extraInfo = { ...this.param.extraInfo, damage: Math.round(counted.value) }
      const entry: BattleCacheData = Object.create(this.param, { extraInfo: { value: extraInfo } })
      const { lines = [] } = fights.of(entry.type).news?.(entry) ?? {}
      newsLb.text = lines.join('<br/>')
      const share = damage ? counted.value / damage : 1
      drawRate(this.ui, share < 1 ? (share * SWEEPS) % 1 : 1, 1)
      rateLb.text = ''
    }
    Tween.get(counted, { onChange: draw }).to({ value: damage }, COUNTING)
    draw()
  }
}
