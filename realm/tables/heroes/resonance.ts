import type { getResonance } from '#features/heroes/resonance/resonance.tables'
import { PC } from '#state/function-ids'
import { functionIcon, icon, MORE } from '../functionIcon'
import { functionOpen } from '../functionOpen'
import { extend, table } from '../rows'

extend(functionOpen, { [PC.RESONANCE]: { name: '共鸣水晶', playerLv: 10 } })
extend(functionIcon, { [PC.RESONANCE]: icon(PC.RESONANCE, MORE, 30, 0, ['共鸣', 'crystal-people']) })

const LEVELS = [10, 15, 20, 25, 30, 40, 50, 60]
export const resonance = table<typeof getResonance>()(Object.fromEntries(LEVELS.map((level, i) => [i + 1, { level, location: i + 1 }])))
