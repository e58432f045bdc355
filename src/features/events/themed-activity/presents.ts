import { stamp } from '#cells/motion'
import { toss } from '#cells/props'
import { Ease, Tween } from '#engine/tween'
import type { Box, Component } from '#kit'
import { SoundMgr } from '#media'
import { set } from '#set'
import type { Item } from '#state'
import './themed-activity.pictures'

/** A box on the shelves. */
export interface Present {
  place: number
  isOpen: boolean
  /** What was in it. */
  item?: Item
  tap: () => void
}
const SCRAPS = ['subjectAct_json.scrapRed', 'subjectAct_json.scrapGold'] as const
/** Which present a cell last showed wrapped. */
const wrapped = new WeakMap<Box, number>()
/** Of one that has just been opened the paper flies. */
export const unwrap = ({ itemCell, glow }: { itemCell: Component; glow: Box }, { place, isOpen }: Present) => {
  const isNew = isOpen && wrapped.get(glow) === place
  if (isOpen) wrapped.delete(glow)
  else wrapped.set(glow, place)
  if (!isNew) return
  SoundMgr.play('stamp')
  stamp(itemCell, 260, 1.4)
  toss(glow, SCRAPS, { count: 16, size: 22, wide: 110, high: 130, fall: 160, ms: 800, spread: 80 })
}

interface Bag {
  bagBox: Box
  burstBox: Box
}
/** In milliseconds: a shake, the stretch before it bursts open, and how long the paper flies. */
const SHAKE = 70
const STRETCH = 160
const FLY = 650
/** A lucky bag shakes, bulges and throws out what is in it; `won` is the place of the prize among those around it. */
export const openBag = ({ bagBox, burstBox }: Bag, won: Component, end: () => void) => {
  const rest = { scaleX: 1, scaleY: 1, rotation: 0 }
  const shakes = [5, -6, 7, -7, 6, -4]
  const move = Tween.get(bagBox).to({ scaleX: 1.08, scaleY: 0.92 }, STRETCH)
  for (const rotation of shakes) move.to({ rotation }, SHAKE)
  move
    .to({ scaleX: 0.94, scaleY: 1.1, rotation: 0 }, STRETCH, Ease.cubic.out)
    .call(() => {
      SoundMgr.play('burst')
      stamp(won, 420, 1.3)
      toss(burstBox, SCRAPS, { count: 40, size: 34, wide: 330, high: 330, fall: 520, ms: 1000, spread: 160 })
    })
    .to(rest, STRETCH, Ease.sine.out)
    .wait(FLY)
    .call(end)
  return () => {
    Tween.removeTweens(bagBox)
    set(bagBox, rest)
  }
}
