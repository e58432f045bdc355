import { drawItem } from '#cells/draw-item'
import { ItemCellUI } from '#cells/item-cell.layout'
import { Ease, Tween } from '#engine/tween'
import { type Drawn, Piece } from '#features/recruit/card-table/card'
import { COLOR, Light } from '#features/recruit/card-table/light'
import type { Steps } from '#features/recruit/card-table/sequence'
import { blast } from '#features/recruit/card-table/sparks'
import { LAMP, Table } from '#features/recruit/card-table/table'
import { Label } from '#kit'
import { SoundMgr } from '#media'
import { set } from '#set'
import { getItemNew, gradeOf, type Item } from '#state'
import { FEET, LANTERN, Machine, MOUTH, part } from './machine'

const SIZE = [170, 218] as const
const THROUGH = ['godEgg_json.through1', 'godEgg_json.through2', 'godEgg_json.through3', 'godEgg_json.through4'] as const
/** Where a thing hovers above its open shell. */
const THING = -40

const LOWEST = 3
const HIGHEST = 7
export const eggOf = ({ id, num }: Item): Drawn => {
  const tier = Math.min(HIGHEST, Math.max(LOWEST, gradeOf(id)))
  return { id, num, name: getItemNew(id)?.name ?? '', camp: 0, tier, star: 0, isNew: false }
}
/** A capsule breaks in two, and what lay in it rises. */
class Capsule extends Piece {
  private readonly upper = part('godEgg_json.upper', ...SIZE)
  private readonly lower = part('godEgg_json.lower', ...SIZE)
  #open = 0
  constructor(drawn: Drawn) {
    super(drawn, new Light('godEgg_json.halo', 290, 338), THROUGH, SIZE)
    const { id = 0, num = 1, name } = drawn
    this.back.addChild(this.lower)
    this.back.addChild(this.upper)
    for (const one of this.through) this.back.addChild(one)
    const cell = new ItemCellUI()
    drawItem(cell, { id, num })
    cell.position.set(-57, THING - 57)
    const called = set(new Label(), { text: name, styleName: 'count', size: 28, align: 'center', width: 210, height: 40 })
    called.position.set(-105, 112)
    this.face.addChild(cell)
    this.face.addChild(called)
    this.inner.addChild(this.face) // before the shell
    this.lay()
  }
  get open() {
    return this.#open
  }
  set open(value: number) {
    this.#open = value
    set(this.upper, { y: -120 * value, x: 40 * value, rotation: 50 * value, alpha: 1 - value })
    this.lower.y = 8 * value
    set(this.face, { alpha: Math.min(1, 2 * value), scaleX: value, scaleY: value })
  }
}

const NOTCHES = 3
const NOTCH = 300
/** The machine gives its capsules, and the light in each tells what it is worth. */
export class EggTable extends Table {
  protected override make(one: Drawn) {
    return new Capsule(one)
  }
  protected override *opening(): Steps {
    const { lamp, cards, under } = this
    const machine = new Machine()
    machine.position.set(LAMP.x, this.floor + FEET)
    const mouth = { x: LAMP.x, y: machine.y + MOUTH }
    const lantern = { x: LAMP.x, y: machine.y + LANTERN }
    const best = Math.max(...cards.map(({ drawn }) => drawn.tier))
    for (const card of cards) {
      card.lay()
      set(card, { ...mouth, size: 0.1, alpha: 0 })
    }
    set(lamp, { alpha: 0.3, size: 0.5 })
    under.addChild(machine)
    for (let i = 1; i <= NOTCHES; i++) {
      SoundMgr.play('deal')
      machine.turn(NOTCH)
      this.quake(3 * i, 200)
      Tween.get(lamp).to({ alpha: 0.3 + 0.15 * i, size: 0.5 + 0.12 * i }, NOTCH, Ease.cubic.out)
      yield NOTCH
    }
    // Its lantern flares. Another light tells that something rare is among them.
    SoundMgr.play('burst')
    blast(this.over, lantern, 0xffe0a0, 2)
    yield 260
    if (best >= 6) {
      lamp.tint = COLOR[best]!
      blast(under, lantern, COLOR[best]!, 2.6)
      SoundMgr.play(`climb${best}`)
      yield 320
    }
    const single = cards.length === 1
    Tween.get(machine)
      .wait(single ? 200 : 400)
      .to({ alpha: 0 }, 500)
    for (const card of cards) {
      this.deal(card, mouth)
      yield 90
    }
    Tween.get(lamp).to({ alpha: 0.35, size: 1 }, 500)
    yield single ? 900 : 450
  }
}
