// npm run hours plays the built game for eight hours of its own time. In each it opens and closes every screen, and tells what is left behind.
import { chromium } from 'playwright'
import { openBuilt } from './built.mjs'
import { executablePath } from './chromium.mjs'

const HOURS = 8
const LEVEL = 111
const THINGS = [1, 2, 3, 1012, 1013]
/** Milliseconds between two pictures: without a graphics card each costs a third of a second of a core. */
const BEAT = 1000
/** Pictures and chance make some difference. */
const MORE = 1.05
const withHours = {
  name: 'hours',
  transform: (code, id) =>
    id.endsWith('src/startup/game.ts')
      ? `${code}\nimport * as hand from '/tools/hand.ts'\nimport * as hours from '/tools/hours.ts'\nObject.assign(window, { hand, hours })`
      : undefined,
}
const [browser, { address, close }] = await Promise.all([
  chromium.launch({ executablePath }),
  openBuilt({ folder: 'node_modules/.cache/hours', plugins: [withHours], minify: false }),
])
const page = await browser.newPage({ viewport: { width: 180, height: 320 } })
page.setDefaultTimeout(600_000) // the machine may be busy
const faults = new Set()
page.on('pageerror', (error) => faults.add(error.stack))
page.on('console', (line) => line.type() === 'error' && faults.add(line.text()))
await page.addInitScript((beat) => {
  const next = requestAnimationFrame.bind(window)
  window.requestAnimationFrame = (draw) => setTimeout(next, beat, draw)
}, BEAT)
const tell = (action, query) => fetch(`${address}/realm/${action}?${new URLSearchParams(query)}`, { method: 'POST' })
const enter = async () => {
  while (!(await page.evaluate('window.hand?.begin()').catch(() => false))) await page.waitForTimeout(300)
}
await page.goto(`${address}/realm/enter?name=hours`)
await enter()
await tell('value', { id: LEVEL, num: 120 })
for (const id of THINGS) await tell('give', { id, num: 1e8 })
await page.reload()
await enter()

const devTools = await page.context().newCDPSession(page)
const living = async (kind) => {
  const objectGroup = 'living'
  const { result } = await devTools.send('Runtime.evaluate', { expression: `hours.kinds.${kind}.prototype`, objectGroup })
  const { objects } = await devTools.send('Runtime.queryObjects', { prototypeObjectId: result.objectId, objectGroup })
  const functionDeclaration = `function () { return hours.count.${kind}(this) }`
  const answer = await devTools.send('Runtime.callFunctionOn', { objectId: objects.objectId, functionDeclaration, returnByValue: true })
  await devTools.send('Runtime.releaseObjectGroup', { objectGroup })
  return answer.result.value
}
const measure = async () => {
  for (let i = 0; i < 3; i++) await devTools.send('HeapProfiler.collectGarbage')
  const { usedSize } = await devTools.send('Runtime.getHeapUsage')
  const own = await page.evaluate('({ timers: hours.timers(), onCard: hours.onCard() })')
  const [displays, textures, listeners] = [await living('displays'), await living('textures'), await living('listeners')]
  return { MB: Math.round(usedSize / 1e6), ...own, displays, textures, listeners }
}
const hours = []
for (let hour = 1; hour <= HOURS; hour++) {
  const screens = await page.evaluate('hours.round()')
  await page.evaluate('hours.hour()')
  hours.push(await measure())
  console.log(`hour ${hour}, ${screens} screens: ${JSON.stringify(hours.at(-1))}`)
}
await browser.close()
close()
// In the first hour all of it comes for the first time.
const [, second] = hours
for (const [what, number] of Object.entries(hours.at(-1)))
  if (number > second[what] * MORE) faults.add(`${what}: ${second[what]} after two hours, ${number} in the end`)
console.log([...faults].join('\n') || 'Nothing is left behind.')
process.exit(Number(faults.size > 0))
