/*
 * Lists the places of the resonance crystal with the level that opens each, and registers its
 * function and icon.
 */
import type { getResonance } from '#features/heroes/resonance/resonance.tables'
import { PC } from '#state/function-ids'
import { functionIcon, icon, MORE } from '../functionIcon'
import { functionOpen } from '../functionOpen'
import { extend, numbered, table } from '../rows'

extend(functionOpen, { [PC.RESONANCE]: { name: '共鸣水晶', playerLv: 10 } })
extend(functionIcon, { [PC.RESONANCE]: icon(PC.RESONANCE, MORE, 30, 0, ['共鸣', 'crystal-people']) })

const LEVELS = [10, 15, 20, 25, 30, 40, 50, 60]
/** Further places that no level opens: VIP levels do. */
const FOR_VIP = 3
const last = { level: LEVELS.at(-1)!, location: LEVELS.length }
/**
 * Gives eleven rows: eight with a level and place of their own, then three that repeat level 60
 * and place 8.
 */
const rows = [...LEVELS.map((level, i) => ({ level, location: i + 1 })), ...Array.from({ length: FOR_VIP }, () => last)]
export const resonance = table<typeof getResonance>()(numbered(rows))
