import type { TextInput } from '#kit'
import { tip } from '#state'
import { getBlocLevel } from './membership.tables'

/** What the player has typed: nothing while the hint stands there, nor if there are only spaces, of which he is told. */
export const typedIn = ({ text, tiplabel }: TextInput, none: string) => {
  const typed = text.trim()
  if (typed === tiplabel) return ''
  if (!typed) tip(none)
  return typed
}

const FREE = '#4c8b72'
const FULL = '#d33939'
/** "28/30" members, red once a legion of that level takes no more. */
export const sizeText = (size: number, level: number) => {
  const most = getBlocLevel(level)?.personNum ?? size
  return `<font color="${size < most ? FREE : FULL}">${size}</font>/${most}`
}
