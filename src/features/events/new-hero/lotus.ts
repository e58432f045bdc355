import { stamp } from '#cells/motion'
import { toss } from '#cells/props'
import type { Display } from '#engine/display'
import type { Component, Image } from '#kit'
import { SoundMgr } from '#media'
import { light } from '#play/draw'
import { set } from '#set'
import './new-hero.pictures'

export const PETALS = [1, 2, 3, 4, 5, 6, 7, 8, 9] as const
type Petal = (typeof PETALS)[number]
/** The hero lies in the heart of the lotus. */
export const HEART = 10
export const MIDDLE = { x: 320, y: 320 }
const FAR = 202
const TURN = 360 / PETALS.length
/** Where a thing of that size lies on its petal, clockwise from the top. */
export const placeOf = (petal: number, w: number, h: number) => {
  const turn = ((petal - 1) * TURN * Math.PI) / 180
  return { x: Math.round(MIDDLE.x + FAR * Math.sin(turn) - w / 2), y: Math.round(MIDDLE.y - FAR * Math.cos(turn) - h / 2) }
}

const FAST = 150
const SLOW = 250
const REST = 500
/** Twice over all that is still closed, then more slowly on to the prize; the last one is reached as the second lap ends. */
export const wayTo = (prize: number, closed: readonly number[]) => {
  const laps = [...closed, ...closed]
  const places = prize === closed.at(-1) ? laps : [...laps, ...closed.slice(0, closed.indexOf(prize) + 1)]
  const pauses = places.map((_, i) => (i < laps.length ? FAST : SLOW))
  pauses[pauses.length - 1]! += REST
  return { places, pauses }
}

type Parts = { lightBox: Display; lightImg: Image; joy: Display; item10: Component } & { [K in `item${Petal}`]: Component }
/** A light goes over the lotus and comes to rest on the prize. */
export class Lotus {
  constructor(private readonly ui: Parts) {}
  private visit(place: number) {
    const { lightBox, lightImg } = this.ui
    const isHeart = place === HEART
    lightImg.skin = isHeart ? 'newFighterAct_json.fighterAct_Img28' : 'newFighterAct_json.fighterAct_Img25'
    set(lightImg, isHeart ? { width: 290, height: 290, x: -145, y: -145 } : { width: 238, height: 311, x: -119, y: -339 })
    lightImg.visible = true
    lightBox.rotation = isHeart ? 0 : (place - 1) * TURN
    SoundMgr.play('tick')
  }
  /** Returns how to end it at once. */
  open(prize: number, closed: readonly number[], end: () => void) {
    const { ui } = this
    const { places, pauses } = wayTo(prize, closed)
    const rest = () => {
      ui.lightImg.visible = false
      end()
    }
    return light(
      pauses,
      (step) => {
        this.visit(places[step]!)
        if (step < places.length - 1) return
        SoundMgr.play('burst')
        stamp(ui[`item${prize as Petal}`], 300, 1.3)
        toss(ui.joy, ['newFighterAct_json.petal'], { count: 40, size: 34, wide: 330, high: 260, fall: 420, ms: 1500 })
      },
      rest,
    )
  }
}
