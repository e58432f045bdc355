import { rowsOf } from '#state/tables'
import { clock } from '../../server/clock'
import { sold } from '../../server/credit'
import { answers, claim, own, refuse } from '../../server/play'
import { world } from '../../server/world'
import { giftCultivate } from '../../tables/commerce/giftCultivate'
import { SHOW } from '../../tables/factors'

/** By line, the days whose gifts were bought. */
const bought = own('openServerPacks', () => ({}) as Record<number, number[]>)
const gifts = Object.values(giftCultivate).flatMap((line) => rowsOf(line.gift).map((gift) => ({ ...gift, line: line.id })))
sold.push((me, charge) => {
  const gift = gifts.find(({ chargeId, limit }) => charge === chargeId || charge === limit[1])
  if (!gift) return false
  const { line, id: day, time, limit, chargeId, reward } = gift
  if (clock.second() < world.opened + ((charge === chargeId ? time : limit[0]) - 1) * 86_400) refuse('early')
  bought(me)[line] ??= []
  claim(bought(me)[line]!, day)
  me.give(reward, SHOW.window)
  return true
})

export default answers({
  GIFT_CULTIVATE_GET_INFO: (me) => ({ shopIds: Object.entries(bought(me)).map(([line, list]) => ({ key: Number(line), list })) }),
})
