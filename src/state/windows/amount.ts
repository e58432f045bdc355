import { type Button, InputEvent, type TextInput } from '../../framework/kit'
import { button, input, line } from '../../framework/layout'

const named = <N extends string, P>(name: N, part: P) => ({ [name]: part }) as { readonly [K in N]: P }
const step = (label: string) => button(label, 'share_json.btn_share_max', { w: 84 })
/** "How many?": ten less, one less, a field, one more, ten more. Each window has names of its own for them. */
export const amountLine = <A extends string, B extends string, F extends string, C extends string, D extends string>(
  tenLess: A,
  oneLess: B,
  field: F,
  oneMore: C,
  tenMore: D,
) =>
  line({ gap: 12 }, [
    named(tenLess, step('-10')),
    named(oneLess, step('-1')),
    line({ w: 130, skin: 'common_json.common_bottom' }, named(field, input(''))),
    named(oneMore, step('+1')),
    named(tenMore, step('+10')),
  ])

/** A whole number from the least to the limit, also from what a player has typed; what is no number counts as the least. */
export const clampAmount = (value: unknown, limit: number, least = 1) => {
  const number = Math.floor(Number(value))
  return Math.max(least, Math.min(Number.isNaN(number) ? least : number, limit))
}

/** The number that such a line holds. */
export class Amount {
  private count = 1
  constructor(
    private readonly field: TextInput,
    [tenLess, oneLess, oneMore, tenMore]: readonly [Button, Button, Button, Button],
    private readonly limit: () => number,
    private readonly changed: () => void = () => {},
  ) {
    for (const [button, by] of [
      [tenLess, -10],
      [oneLess, -1],
      [oneMore, 1],
      [tenMore, 10],
    ] as const) {
      button.ansTime = 0 // who wants thirty taps thrice
      button.setClickHandler(() => this.set(this.value + by))
    }
    field.restrict = '0-9'
    field.on(InputEvent.FOCUS_OUT, () => this.set(field.text))
  }
  get value() {
    return this.count
  }
  set(value: unknown) {
    this.count = clampAmount(value, this.limit())
    this.field.text = String(this.count)
    this.changed()
  }
}
