import { BattleNewFailView, type Way } from '#battle/result/fail'
import { BattleImmortalPalaceSuccessUI } from '#battle/result/result.layout'
import { victoryView } from '#battle/result/success'
import { DB, factorText } from '#state'

const WAYS = 77
/** Functions whose ways come first. */
const FIRST = [1001, 8]
const rankOf = (func = 0) => (FIRST.includes(func) ? FIRST.indexOf(func) : FIRST.length)

export class FighterBiogSuccessView extends victoryView(BattleImmortalPalaceSuccessUI) {
  static NAME = 'FighterBiogSuccessView'
}
export class FighterBiogFailedView extends BattleNewFailView {
  static override NAME = 'FighterBiogFailedView'
  /** "function,picture,way;…" */
  protected override ways() {
    const all = factorText(WAYS)
      .split(';')
      .map((entry) => entry.replace(/[[\]\s]/g, '').split(','))
      .map(([func, picture = '', way]) => ({ func: Number(func), way: [Number(way), picture] as Way }))
    return all
      .filter(({ func }) => func > 0 && DB.ins.isOpenFunc(func))
      .sort((a, b) => rankOf(a.func) - rankOf(b.func))
      .map(({ way }) => way)
  }
}
