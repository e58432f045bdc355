import { passage } from '#engine/touch'
import type { Component } from './component'
import { Kit } from './settings'

/** What a touch has led to so far: the screens that it has reached, and the lists that have begun anew. */
let answer: { screens: Set<Component>; begun?: Set<object> } | undefined
const answering = (run: () => void) => {
  if (answer) return run()
  answer = { screens: new Set() }
  try {
    run()
  } finally {
    Kit.draw(answer.screens)
    answer = undefined
  }
}
passage.through = answering

/** Has a control do what it was given for a tap or a change. Once the touch has reached everybody, the screen that the control lies in draws anew. */
export const act = (on: Component, run: () => void) =>
  answering(() => {
    const screen = Kit.screenOf(on) // before it leaves it
    if (screen) answer?.screens.add(screen)
    run()
  })
/** For taps: a finger turns to another tab, page or day. The lists that this fills show it from the first record on. */
export const turn = (by: object, run: () => void) => {
  if (answer) answer.begun = new Set([by])
  run()
}
/** What the finger has turned to is still closed: the lists stay where they are. */
export const stay = () => {
  if (answer) answer.begun = undefined
}
/** Only once for each turn: its owner may lead on to a certain record. */
export const beginsAnew = (list: object) => {
  const begun = answer?.begun
  if (!begun || begun.has(list)) return false
  begun.add(list)
  return true
}
