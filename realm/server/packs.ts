import type { Item } from '#state/items'
import { SHOW } from '../tables/factors'
import { sold } from './credit'
import { countUp, type Me, own, refuse, today } from './play'

export interface Pack {
  reward: Item[]
  /** How often it can be had. */
  times: number
  /** 0: free. */
  chargeId: number
  isDaily?: boolean
}
/** What an event gives or sells in packs, by number. `tell`: the news that the client gets of a payment. `keep`: for how long they count. */
export const packs = (name: string, all: Readonly<Record<number, Pack>>, tell?: (me: Me) => void, keep: typeof own = own) => {
  const none = (): Record<number, number> => ({})
  const [ever, daily] = [keep(name, none), today(`${name}Today`, none)]
  const give = (me: Me, id: number, kind: number = SHOW.window) => {
    const { times, reward, isDaily } = all[id]!
    countUp((isDaily ? daily : ever)(me), id, times)
    return me.give(reward, kind)
  }
  sold.push((me, charge) => {
    const id = Object.keys(all).find((one) => all[Number(one)]!.chargeId === charge)
    if (!id) return false
    give(me, Number(id))
    tell?.(me)
    return true
  })
  return {
    /** How often each was had. */
    taken: (me: Me) => ({ ...ever(me), ...daily(me) }),
    /** Those that cost nothing. `kind` 0: the answer itself tells what came. */
    take: (me: Me, id: number, kind?: number) => (all[id]?.chargeId === 0 ? give(me, id, kind) : refuse('unknown')),
  }
}
