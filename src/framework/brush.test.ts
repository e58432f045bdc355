import { expect, test } from 'vitest'
import { layer, text } from '#realm/art/kit'
import { isBrushable } from './brush'

const painted = (sign: string, font: string) =>
  layer(40, 40, (x) => text(x, sign, 4, 20, { size: 30, font }))
    .data()
    .toString('base64')

test('a word with a sign that the brush typeface lacks is written in the heavy face as a whole', () => {
  expect(['关羽', '神·赵云 Lv.9', '夏侯惇', '荀彧', '张郃', '程昱'].map(isBrushable)).toEqual([true, true, false, false, false, true])
  expect(painted('郃', 'Brush')).toBe(painted('郃', 'Heavy'))
  expect(painted('侯', 'Brush')).not.toBe(painted('侯', 'Heavy'))
})
