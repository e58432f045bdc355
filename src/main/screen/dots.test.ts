import { expect, test } from 'vitest'
import { CookieUtils } from '#media'
import { spots } from '#play'
import { DB } from '#state'
import { isRed, visit } from './dots'

test('a place that the player has been to stays dark on the next day, too', () => {
  spots.add('city/well', { red: () => true })
  const dots = [7, 8, 7].map((playerId) => {
    DB.ins.playerInfo = { playerId } as never
    const before = isRed('city/well')
    if (playerId === 7) visit('city/well')
    CookieUtils.clearAll() // as the first entry of a day does
    return before
  })
  expect(dots).toEqual([true, true, false])
})
