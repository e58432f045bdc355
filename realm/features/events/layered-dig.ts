/*
 * Lets players dig up a board cell by cell, layer by layer, with one treasure hidden in each. A
 * dig is paid for, drawn by chance, noted in the player's state and then rewarded; when the layer
 * is full he may go on to the next. The same state decides which layers count as passed, both for
 * rewards he claims and for those mailed to him at the end. What he holds belongs to a single run
 * of the event.
 */
import { findsAt, grown, lastLayer, passedLayers, TREASURE } from '#features/events/layered-dig/rules'
import { PC } from '#state/function-ids'
import { rowsOf } from '#state/tables'
import { packs } from '../../server/packs'
import { answers, type Me, pairs, pick, refuse } from '../../server/play'
import { secretTreasure, secretTreasureExcavate } from '../../tables/events/secretTreasure'
import { SHOW } from '../../tables/factors'
import { untaken } from '../social/mail'
import { duringEvent, eventOf, mailLeft } from './activity-control'

const tab = () => secretTreasure[eventOf(PC.SECRET_TREASURE).mainId]!
const thisEvent = duringEvent(PC.SECRET_TREASURE)
/**
 * Layers count from 1. dug covers the present layer alone, while claimed lasts for the run.
 */
const begin = () => ({
  layer: 1,
  /** What each cell has held: a row of finds, and its number there. */
  dug: [] as { cell: number; row: number; sub: number }[],
  /** The choice for each layer whose reward was taken. */
  claimed: {} as Record<number, number>,
})
const pit = thisEvent('layeredDig', begin)
/** Whoever hasn't chosen gets the first choice. */
mailLeft<ReturnType<typeof begin>>(PC.SECRET_TREASURE, 'layeredDig', ({ layer: layers, dug, claimed }, row) => {
  const passed = passedLayers(secretTreasure[row]!, { layers, dug: dug.length })
  // Keys of an object are strings, but layers are compared as numbers.
  const taken = Object.keys(claimed).map(Number)
  // Taking a slice instead of the first element leaves nothing to add where a layer offers no
  // choice.
  return untaken(secretTreasure[row]!.rewards, taken, ({ reward, select }, layer) => layer <= passed && [...select.slice(0, 1), ...reward])
})
const { gifts } = secretTreasure[1]! // each run sells the same
/**
 * A gift whose only is 0 or missing gets a limit so high that it is never reached.
 */
const sold = rowsOf(gifts).map(({ id, only, ...one }) => [id, { ...one, times: only || Number.MAX_SAFE_INTEGER, isDaily: true }] as const)
const goods = packs('layeredDigGifts', Object.fromEntries(sold), undefined, thisEvent)

/** Each layer hides one treasure, as likely in one cell as in another. */
const findIn = (me: Me) => {
  const { layer, dug } = pit(me)
  // Counts the cell being dug as well, so the find must be drawn before that cell is entered in
  // dug.
  const left = tab().times - dug.length
  const isFound = dug.some(({ row }) => secretTreasureExcavate[row]!.type === TREASURE)
  // The chance is 1 in the cells left. With three left it is 1/3, then 2/3 * 1/2 = 1/3, then the
  // rest, so the cells are equally likely. With one left, Math.random() * 1 is below 1 for
  // certain, and no layer ends without its treasure.
  const isTreasure = !isFound && Math.random() * left < 1
  // Once it is settled whether this is the treasure, the row is drawn from finds of that kind
  // alone; the sub row is then drawn by weight.
  const row = pick(findsAt(tab(), layer).filter((id) => (secretTreasureExcavate[id]!.type === TREASURE) === isTreasure))
  const { id: sub, reward } = pick(rowsOf(secretTreasureExcavate[row]!.subId), ({ weight }) => weight)
  return { row, sub, reward }
}

export default answers(PC.SECRET_TREASURE, {
  SECRE_TREASURE_GET_INFO(me) {
    const { layer, dug, claimed } = pit(me)
    return {
      ...eventOf(PC.SECRET_TREASURE),
      layers: layer,
      taskIds: pairs(claimed),
      buyGift: pairs(goods.taken(me)),
      layersData: dug.map(({ cell, row, sub }) => ({ key: cell, value: { key: row, value: sub } })),
    }
  },
  SECRE_TREASURE_RAFFLE(me, cell) {
    const { times, cost, bonus } = tab()
    const { dug } = pit(me)
    // Counted from 0. A number that isn't whole would never equal a cell and could be dug besides
    // the real ones.
    if (!(Number.isInteger(cell) && cell >= 0 && cell < times)) refuse('unknown')
    if (dug.some((one) => one.cell === cell)) refuse('taken')
    me.take(cost)
    const { row, sub, reward } = findIn(me)
    dug.push({ cell, row, sub })
    me.give(grown(reward, bonus))
    return { data: { key: cell, value: row, valueStr: String(sub) } }
  },
  SECRE_TREASURE_RECEIVE_NEXT_LAYERS(me) {
    const mine = pit(me)
    // The layer must be dug up completely, and there must be another one below it.
    if (mine.dug.length < tab().times || mine.layer >= lastLayer(tab())) refuse('early')
    // The finds of the old layer are dropped, which makes its cells free again; rewards already
    // claimed remain.
    Object.assign(mine, { layer: mine.layer + 1, dug: [] })
    return { layers: mine.layer }
  },
  SECRE_TREASURE_RECEIVE_TASK_REWARD(me, layer, choice) {
    const { reward, select } = tab().rewards[layer] ?? refuse('unknown')
    const { layer: layers, dug, claimed } = pit(me)
    if (layer > passedLayers(tab(), { layers, dug: dug.length })) refuse('early')
    // Tests for the key and not for its value, because the first choice is stored as 0.
    if (layer in claimed) refuse('taken')
    // Where the layer offers no choice, the number sent is ignored; otherwise it must point at an
    // entry, counted from 0.
    const chosen = select.length ? [select[choice] ?? refuse('unknown')] : []
    claimed[layer] = choice
    me.give([...chosen, ...reward], SHOW.window)
    return { taskIds: pairs(claimed) }
  },
  SECRE_TREASURE_RECEIVE_FREE_GIFT(me, giftId) {
    const { currency, chargeId } = tab().gifts[giftId] ?? refuse('unknown')
    // Just the first entry of the currency is charged, and only for a gift without a chargeId.
    if (!chargeId) me.take(currency.slice(0, 1))
    goods.take(me, giftId)
    return { giftId }
  },
})
