import { getFightRes, type Recoil } from '#battle/battle.tables'
import { PLAYER, sideOf } from '#battle/battle-type'
import { type BattleEvent, Hit } from '#battle/events'
import type { Figure } from '#battle/scene/figure'
import type { Display } from '#engine/display'
import { Ease } from '#engine/tween'
import { mvc } from '#mvc'
import { set } from '#set'
import type { Field } from './field'
import { HurtTextViewMgr, type Kind } from './numbers'

const KIND_OF: Readonly<Record<number, Kind>> = {
  [Hit.critical]: 'crit',
  [Hit.miss]: 'miss',
  [Hit.true]: 'true',
  [Hit.reflected]: 'reflected',
  [Hit.shared]: 'shared',
}
/** What a blow without a row of its own does: hardly anything. */
const NUDGE = { startTime: 22, waitTime: 22, backTime: 22 }
/** A kind of portions: each covers the one before. */
const OVER = 3
/** Its times are those of half the speed, and a little quicker. */
const STAGGER = 0.75

/** Shows what blows do to whom they strike. */
export class Blows {
  /** Life that blows have taken, until those who were struck have staggered back. */
  private readonly owed = new Map<Figure, number>()
  constructor(
    private readonly field: Field,
    /** Hears of all damage as it shows. */
    private readonly hurts: (amount: number) => void,
  ) {}

  /** The numbers come in portions; the life changes once, by the whole, when the last of them has thrown the figure back. */
  strike({ value, extra }: BattleEvent, figure: Figure, clip: string) {
    const { play } = this.field
    this.settle(figure)
    if (!value && extra !== Hit.miss) return
    const staggers = value < 0 || (value > 0 && extra === Hit.normal)
    const kind = value > 0 ? 'heal' : (KIND_OF[extra] ?? 'hurt')
    const { dmgNum = [], feedback = [] } = getFightRes(clip) ?? {}
    const portions = (value ? dmgNum : []).flatMap(({ num, delayTime, time, proportion, type }, i) =>
      Array.from({ length: num }, (_, k) => ({
        wait: delayTime + time * k,
        amount: Math.ceil((Math.abs(value) * proportion) / 10_000 / num),
        recoil: feedback[i],
        isOver: type === OVER,
      })),
    )
    if (!portions.length) portions.push({ wait: 0, amount: Math.abs(value), recoil: feedback[0], isOver: false })
    for (const [i, { wait, amount, recoil, isOver }] of portions.entries())
      play.after(2 * wait, () => {
        this.number(figure, amount, kind, isOver)
        if (value < 0) this.hurts(amount)
        if (staggers) this.recoil(figure, recoil, i === 0)
      })
    const { wait, recoil: { startTime, waitTime, backTime } = NUDGE } = portions.at(-1)!
    this.owed.set(figure, value)
    play.after(2 * wait + (staggers ? STAGGER * (startTime + waitTime + backTime) : 0), () => this.settle(figure))
  }
  number(figure: Figure, amount: number, kind: Kind, isOver = false) {
    HurtTextViewMgr.getIns().show(figure, amount, kind, this.field.play.speed, isOver)
  }
  /** Nobody goes on with life that he has lost: what is owed changes now, of one figure or of all. */
  settle(figure?: Figure) {
    for (const [one, value] of figure ? [[figure, this.owed.get(figure) ?? 0] as const] : [...this.owed]) {
      this.owed.delete(one)
      if (value) this.change(one, 'hp', value)
    }
  }
  change(figure: Figure, what: 'hp' | 'maxHp', by: number) {
    const { fightDataVO } = figure
    fightDataVO[what] = Math.max(0, fightDataVO[what] + by)
    figure.hpChange()
    mvc.send('BATTLE_NEW_HPCHANGE', sideOf(fightDataVO.unitId) === PLAYER)
  }
  /** Stands still for a moment, flares up and is thrown back. */
  private recoil(figure: Figure, row: Recoil | undefined, isFirst: boolean) {
    const { inner, body } = figure as { inner?: Display; body?: { copy(): Display } }
    const { play } = this.field
    if (!inner) return
    const { axisY = 0, axisX = 0, axisZ = 0, startTime, waitTime, backTime } = row ?? { ...NUDGE, axisY: 3 }
    const way = sideOf(figure.fightDataVO.unitId) === PLAYER ? 1 : -1
    const [x, y] = axisY > 0 ? [axisY * way, axisY * way] : [axisX, axisZ]
    const time = (ms: number) => (STAGGER * ms) / play.speed
    play.move(inner).to({ x, y }, time(startTime)).wait(time(waitTime)).to({ x: 0, y: 0 }, time(backTime), Ease.cubic.out)
    if (!isFirst) return
    play.hold(waitTime * 0.9, figure)
    if (!body) return
    const flash = inner.addChild(set(body.copy(), { blendMode: 'add', alpha: 0.9 }))
    play.afterReal(90, () => flash.destroy())
  }
}
