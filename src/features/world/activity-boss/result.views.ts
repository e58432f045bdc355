import { BattleSuccessUI } from '#battle/result/result.layout'
import { victoryView } from '#battle/result/success'
import { Tween } from '#engine/tween'
import { DB } from '#state'

const COUNTING = 2000

/** The damage counts up. */
export class ActBossSuccess extends victoryView(BattleSuccessUI) {
  static NAME = 'ActBossSuccess'
  override updateReward() {
    super.updateReward()
    const { newsLb } = this.ui
    const damage = this.param.extraInfo?.damage ?? 0
    const counted = { value: 0 }
    this.filling = counted
    const draw = () => {
      newsLb.text = DB.ins.actBossDB.newsOf(damage, Math.round(counted.value)).lines.join('<br/>')
    }
    Tween.get(counted, { onChange: draw }).to({ value: damage }, COUNTING)
    draw()
  }
}
