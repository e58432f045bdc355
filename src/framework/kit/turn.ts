import type { Component } from './component'
import { Kit } from './settings'

/** What a tap or a choice has led to so far: the list that it was made in, and those that have begun anew since. */
let answer: { begun?: Set<object> } | undefined
/** Has a control do what it was given for a tap or a change. The screen that it lies in then draws anew. */
export const act = (on: Component, run: () => void) => {
  const outer = answer
  answer ??= {}
  try {
    Kit.act(on, run)
  } finally {
    answer = outer
  }
}
/** For taps: a finger turns to another tab, page or day. The lists that this fills show it from the first record on. */
export const turn = (by: object, run: () => void) => {
  if (answer) answer.begun = new Set([by])
  run()
}
/** Only once for each turn: its owner may lead on to a certain record. */
export const beginsAnew = (list: object) => {
  const begun = answer?.begun
  if (!begun || begun.has(list)) return false
  begun.add(list)
  return true
}
