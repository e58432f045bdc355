import { lines, turn } from './play'
import { world } from './world'

const watched: (() => unknown)[] = []
/** For what changes as time goes by: whoever is in the game hears of it, and of what follows from it, in the same second. */
export const ringAt = (now: () => unknown) => void watched.push(now)

let rung = ''
const ring = () => {
  if (!lines.size) return // while the realm is still loading, half of its tables would be taken for all
  const now = JSON.stringify(watched.map((of) => of()))
  if (now === rung) return
  rung = now
  for (const id of lines.keys())
    try {
      turn(world.players[id]!, () => undefined)
    } catch (error) {
      console.error('What changes by itself:', error) // the others are to hear of it
    }
}
setInterval(ring, 1000).unref()
