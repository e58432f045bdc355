import { expect, test, vi } from 'vitest'
import { engineTime, pageFrame } from './clock'

test('what a page hears while it sleeps happens now, not when it fell asleep', () => {
  const page = vi.spyOn(performance, 'now').mockReturnValue(5000)
  pageFrame(30)
  const before = engineTime()
  page.mockReturnValue(5900)
  expect(engineTime(), 'between two frames').toBe(before)
  page.mockReturnValue(65_000)
  expect(engineTime() - before).toBe(60_000)
  pageFrame(60_000)
  expect(engineTime() - before, 'no time counts twice').toBe(60_000)
})
