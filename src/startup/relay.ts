// Notices without values that lead to others: whoever sends the first of a chain reaches those who wait for its last.
import type { Relay } from '#base'
import { mvc } from '#mvc'

declare module '#names' {
  interface Notices extends Record<Relay, []> {}
}
const NEXT = { 1: 2, 3: 4, 4: 5, 6: 7, 7: 8, 10: 11, 11: 12 } as const

for (const [from, to] of Object.entries(NEXT)) mvc.on(`JUSTICE_DDYS_${from}` as Relay, () => mvc.send(`JUSTICE_DDYS_${to}`))
