// One process runs many test files. Each begins with modules and globals of its own, and without the timers of the one before.
import { afterAll, vi } from 'vitest'

const scope = globalThis as { [key: symbol]: () => void }
const TIDY = Symbol.for('tidy')
scope[TIDY]?.()

const globals = () => Object.entries(Object.getOwnPropertyDescriptors(globalThis)).filter(([name]) => !name.startsWith('__vitest'))
const untouched = Object.fromEntries(globals())
const { clearImmediate, clearTimeout, setImmediate, setInterval, setTimeout } = globalThis
const timers: NodeJS.Timeout[] = []
const noting =
  (start: (...all: never[]) => unknown) =>
  (...all: never[]) => {
    const timer = start(...all) as NodeJS.Timeout
    timers.push(timer)
    return timer
  }
Object.assign(globalThis, {
  console: Object.create(console),
  setImmediate: noting(setImmediate),
  setInterval: noting(setInterval),
  setTimeout: noting(setTimeout),
})
scope[TIDY] = () => {
  for (const [name] of globals()) if (!(name in untouched)) delete globalThis[name as never]
  Object.defineProperties(globalThis, untouched)
  vi.resetModules()
}
// What comes later would come into the next file.
afterAll(() => {
  vi.useRealTimers()
  for (const timer of timers) {
    clearTimeout(timer)
    clearImmediate(timer as never)
  }
  return vi.dynamicImportSettled()
})
