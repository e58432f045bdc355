/*
 * Checks that a place stays dark for the player who has been there, even after the cookies are
 * gone, and that a hub turns red again once something new appears below it.
 */
import { expect, test } from 'vitest'
import { pass } from '#base'
import { CookieUtils } from '#media'
import { mvc } from '#mvc'
import { spots } from '#play'
import { DB } from '#state'
import { isRed, visit } from './dots'

test('a place that the player has been to stays dark on the next day, too', () => {
  spots.add('city/well', { red: () => true })
  // Player 8 in between makes leftBy drop the set of 7, so the last false has to come from storage
  // and not from memory.
  const dots = [7, 8, 7].map((playerId) => {
    DB.ins.playerInfo = { playerId } as never
    const before = isRed('city/well')
    if (playerId === 7) visit('city/well')
    CookieUtils.clearAll() // as the first entry of a day does
    return before
  })
  expect(dots).toEqual([true, true, false])
})

test('a hub that the player has been to calls again when another of its tabs has something new', () => {
  DB.ins.playerInfo = { playerId: 9 } as never
  let isNew = false
  spots.add('fair/1', { red: () => true })
  spots.add('fair/2', { red: () => isNew })
  spots.add('icon/9', { red: () => spots.red('fair') })
  const before = isRed('icon/9')
  visit('icon/9')
  const after = isRed('icon/9')
  isNew = true
  mvc.send('RECHARGE')
  // Longer than the 500 of PAUSE: until look has run, isRed answers from what it knew before.
  pass(600)
  expect([before, after, isRed('icon/9')]).toEqual([true, false, true])
})
