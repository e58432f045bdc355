import type { Step } from '#cells/sale.layout'
import type { PassRow } from './battle-pass.store'
import { dressOf } from './dresses'
import { getLevelShow } from './looks'

/** A pass's levels as its list shows them. */
export const stepsOf = (kind: number, rows: readonly PassRow[], text = getLevelShow): Step[] =>
  rows.map((row) => ({ ...row, dress: dressOf(kind).dress, level: text(kind, row.lv) }))
