import { expect, test } from 'vitest'
import { HEART, wayTo } from './lotus'

test('the light goes twice over what is closed and ends on the prize', () => {
  const [A, B] = [4, HEART]
  expect(wayTo(A, [A, B]).places).toEqual([A, B, A, B, A])
  expect(wayTo(B, [A, B]).places).toEqual([A, B, A, B])
  expect(wayTo(A, [A, B]).pauses).toEqual([150, 150, 150, 150, 750])
})
