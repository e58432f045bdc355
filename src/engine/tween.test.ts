import { afterEach, expect, test, vi } from 'vitest'
import { pass } from './clock'
import { Ease, Tween } from './tween'

afterEach(() => Tween.removeAllTweens())

test('a chain goes step by step, each from the values it finds, and carries spare time over', () => {
  const log: string[] = []
  const box = { x: 0, y: 5, name: '' }
  Tween.get(box)
    .wait(100)
    .to({ x: 100 }, 100)
    .set({ name: 'there' })
    .call((word) => log.push(`${word} ${box.x}`), undefined, ['at'])
    .to({ x: 0, y: 15 }, 100)
  box.x = 50
  pass(150)
  expect(box.x).toBeCloseTo(75)
  pass(100)
  expect(box).toEqual({ x: 50, y: 10, name: 'there' })
  expect(log).toEqual(['at 100'])
  pass(1000)
  expect(box).toEqual({ x: 0, y: 15, name: 'there' })
})

test('loops begin anew, also a full turn; an empty one harms nothing', () => {
  const wheel = { rotation: 0 }
  const turns = vi.fn()
  Tween.get(wheel, { loop: true, onChange: turns }).to({ rotation: 360 }, 100)
  Tween.get({}, { loop: true }).call(() => {})
  pass(125)
  expect(wheel.rotation).toBeCloseTo(90)
  expect(turns).toHaveBeenCalledTimes(4)
})

test('pausing, removing and destroying end the motion of one target only', () => {
  const [paused, removed, destroyed, other] = [{ x: 0 }, { x: 0 }, { x: 0, destroyed: false }, { x: 0 }]
  for (const one of [paused, removed, destroyed, other]) Tween.get(one).to({ x: 10 }, 100)
  Tween.get(other).call(() => Tween.removeTweens(removed))
  Tween.pauseTweens(paused)
  pass(33)
  destroyed.destroyed = true
  const left = destroyed.x
  pass(200)
  expect([paused.x, removed.x < 10, destroyed.x === left, other.x]).toEqual([0, true, true, 10])
  Tween.resumeTweens(paused)
  pass(200)
  expect(paused.x).toBe(10)
})

test('one motion of a target ends while its others go on', () => {
  const point = { x: 0, y: 0 }
  const across = Tween.get(point).to({ x: 10 }, 100)
  Tween.get(point).to({ y: 10 }, 100)
  across.stop()
  pass(200)
  expect(point).toEqual({ x: 0, y: 10 })
})

test('a failing step is logged and the next one still runs', () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {})
  const done = vi.fn()
  Tween.get({})
    .call(() => {
      throw new Error('gone')
    })
    .call(done)
  pass(33)
  expect([log.mock.calls.length, done.mock.calls.length]).toEqual([1, 1])
})

test('every curve leads from 0 to 1', () => {
  for (const [name, ways] of Object.entries(Ease))
    for (const [way, curve] of Object.entries(ways))
      expect(
        [curve(0), curve(1)].map((end) => Math.abs(Math.round(end * 1e6) / 1e6)),
        `${name} ${way}`,
      ).toEqual([0, 1])
  expect(Ease.back.in(0.3)).toBeLessThan(0)
  expect(Ease.bounce.out(0.5)).toBeCloseTo(0.765625)
  expect(Ease.sine.inOut(0.5)).toBeCloseTo(0.5)
})
