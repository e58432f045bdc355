// What a broken line leaves behind: requests whose answers never came, and windows that wait for them.
import { App } from '#base'
import type { Component } from '#kit'
import { Context, mvc, RootContainer } from '#mvc'
import { Net } from '#net/socket'
import { GD } from '#state/constants'
import { DB } from '#state/db'
import { BagConst } from '#state/item-kinds'
import { heaped } from '#state/items'
import { GlobalFuc } from './rewards'

/** All but coins and experience, which idle heroes bring all the time. */
const CURRENCIES = [GD.Value_CCY, ...Array.from({ length: GD.Value_score - GD.Value_EXP }, (_, i) => GD.Value_Goods + i)]
/** What the player has of each thing, and what may become another while it stays his: pendants and heroes. */
const possessions = () => {
  const { bagDB, roleDB, playerInfo } = DB.ins
  const all = [bagDB.itemMap, bagDB.equipMap, bagDB.gemMap].flatMap((map) => map.values())
  return {
    player: playerInfo?.playerId,
    things: [...all.map(({ itemId: id, num }) => ({ id, num })), ...CURRENCIES.map((id) => ({ id, num: bagDB.getItemNumById(id) || 0 }))],
    pendants: new Map(bagDB.getAllPrecious().map(({ vo, itemId }) => [vo!.treasureId, itemId])),
    heroes: new Map(roleDB?.getAllFighter().map(({ vo }) => [vo.pid, vo])),
  }
}
type Possessions = ReturnType<typeof possessions>

let isIn = false
Net.note = () => (isIn ? possessions() : undefined) // until then his things are still on their way
Net.cmds.on('SOCEKT_CLOSE', () => {
  isIn = false
})
/** If the server had heard of the lost requests, what they brought lies among the player's things, and stands among his heroes. */
const showLost = () => {
  const before = Net.lost as Possessions | undefined
  Net.lost = undefined
  const { player, things, pendants, heroes } = possessions()
  if (!before || before.player !== player) return
  const come = [...heroes.values()].filter(({ pid, tid }) => before.heroes.get(pid)?.tid !== tid) // whoever has risen is celebrated as such
  const made = [...pendants].flatMap(([own, id]) => (before.pendants.has(own) ? [] : { id, num: 1 }))
  const gained = heaped([...things, ...made, ...before.things.map(({ id, num }) => ({ id, num: -num }))]).filter(({ num }) => num > 0)
  const joined = come.map(({ tid, stars }) => ({ type: BagConst.ItemType_Hero, id: tid, num: 1, extra: stars }))
  GlobalFuc.showReward2([...joined, ...gained])
}

/** What open windows and pages have asked the server, by their layouts or the tabs that led to it. */
const questions = new Map<Component, (() => void)[]>()
Context.opening = (place, run) => {
  const outer = Net.questions
  const own: (() => void)[] = []
  Net.questions = own
  try {
    run()
  } finally {
    Net.questions = outer
  }
  if (!place || !own.length) return
  if (!questions.has(place)) place.once('destroyed', () => questions.delete(place))
  questions.set(place, own)
}

const askAnew = () => {
  const { rootContainer } = RootContainer.getInstance()
  for (const [place, asked] of questions) if (rootContainer.contains(place)) for (const ask of asked) Net.unasked(ask)
}
mvc.on('SCENE_ENTERED', () => {
  if (isIn) return
  isIn = true
  showLost()
  askAnew()
})
mvc.on('DAILY_RESET', () => App.timer.doOnce(2000, askAnew)) // at midnight sharp the server may still answer with yesterday
