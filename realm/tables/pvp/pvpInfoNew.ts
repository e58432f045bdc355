import { PC } from '#state/function-ids'
import { table } from '../rows'

const ground = (sceneRid: string) => ({ sonId: { 1: { sceneRid, round: 20 } } })
/** Where players fight each other, by function. */
export const pvpInfoNew = table<(id: number) => ReturnType<typeof ground>>()({
  [PC.AREA_ID]: ground('BT108'),
  419: ground('BT105'),
})
