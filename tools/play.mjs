// The last test: the built client enters the game in a browser, nothing fails on the way, and whoever comes again waits for little.
import { chromium } from 'playwright'
import { openBuilt } from './built.mjs'
import { executablePath } from './chromium.mjs'

const PATIENCE = 300_000
const QUIET = 1500
/** However many features there are. */
const MOST = 20
const { address, close } = await openBuilt()
const browser = await chromium.launch({ executablePath, timeout: PATIENCE })
const openPage = async (options) => {
  const page = await browser.newPage(options)
  page.setDefaultTimeout(PATIENCE)
  return page
}
const faults = []

// A first script that doesn't come is asked for again, with a word. How often the browser itself tries before that is up to the browser.
const shaky = await openPage()
let isBroken = true
let hasCome = false
await shaky.route(/assets\/first-/, (route) => {
  if (isBroken) return route.fulfill({ status: 503 })
  hasCome = true
  return route.continue()
})
await shaky.goto(`${address}/game.html`, { waitUntil: 'commit' }) // the page may load itself anew before its picture is there
const isTold = 'document.body.innerText.includes("重新加载")'
await shaky.waitForFunction(isTold).catch(() => faults.push('a failed script is passed over'))
isBroken = false
for (const end = Date.now() + PATIENCE; Date.now() < end && !hasCome; ) await shaky.waitForTimeout(100)
if (!hasCome) faults.push('a failed script is never fetched again')
await shaky.close()

const page = await openPage({ viewport: { width: 720, height: 1280 } })
let last = 0
page.on('pageerror', (error) => faults.push(error.stack))
page.on('console', (line) => line.type() === 'error' && faults.push(line.text()))
page.on('response', (answer) => answer.status() >= 400 && faults.push(`${answer.status()} ${answer.url()}`))
const coming = new Set()
page.on('request', (request) => {
  coming.add(request)
})
for (const end of ['requestfinished', 'requestfailed'])
  page.on(end, (request) => {
    coming.delete(request)
    last = Date.now()
  })
await page.addInitScript(() => {
  globalThis.blocks = []
  performance.setResourceTimingBufferSize(2000)
  new PerformanceObserver((list) => blocks.push(...list.getEntries().map(({ duration }) => duration))).observe({ type: 'longtask' })
})

const nameOf = async () => (await (await fetch(`${address}/realm/state`)).json()).players[0]?.name
const until = async (test) => {
  for (const end = Date.now() + PATIENCE; Date.now() < end && !(await test()); ) await page.waitForTimeout(100)
}
const LOGIN = 1092
const GIFT = 1099 // where "领取福利" stands, over the making of the role
const ROLE = 1136 // and where "进入游戏" does
const tap = (y) => page.mouse.click(360, y)
const isQuiet = () => !coming.size && Date.now() - last > QUIET
const open = async () => {
  await page.goto(`${address}/realm/pages/host.html?host=wechat`)
  await until(() => page.evaluate('performance.getEntriesByName("ahead").length')) // the game comes while the player looks at the login screen
  await until(isQuiet)
}

await open()
/** Whoever has a name of his own has come through loading and the making of his role. */
const GIVEN = /^主公\d+$/
let name
await until(async () => {
  name = await nameOf()
  if (name && !GIVEN.test(name)) return true
  for (const place of name ? [GIFT, ROLE] : [LOGIN]) await tap(place)
  await page.waitForTimeout(500)
})
if (!name || GIVEN.test(name)) faults.push('no role could be made')
else {
  await open()
  const tapped = await page.evaluate('blocks.length = 0, performance.now()')
  await until(async () => {
    await tap(LOGIN)
    await page.waitForTimeout(300)
    return nameOf()
  })
  const entered = 'performance.getEntriesByName("entered").length'
  await page.waitForFunction(entered).catch(() => faults.push('nobody comes in a second time'))
  // What the main screen itself shows first is fetched from then on.
  const requests = await page.evaluate((tapped) => {
    const entered = performance.getEntriesByName('entered')[0]?.startTime
    return performance
      .getEntriesByType('resource')
      .flatMap(({ name, startTime }) => (startTime > tapped && startTime < entered ? name : []))
  }, tapped)
  const longest = await page.evaluate('Math.max(0, ...blocks)')
  console.log(`From the tap to the main screen: ${requests.length} requests, the longest block ${Math.round(longest)} ms.`)
  if (requests.length > MOST) faults.push(`more than ${MOST} requests:`, ...requests)
  const typefaces = await page.evaluate(
    'performance.getEntriesByType("resource").flatMap(({ name }) => (name.endsWith(".woff2") ? name : []))',
  )
  if (typefaces.length !== 9) faults.push('the game’s own texts come from three files for each typeface:', ...typefaces)
  await page.waitForTimeout(1000) // what the main screen does first must not fail either
}
await browser.close()
close()
console.log(faults.length ? faults.join('\n') : `The built client plays: ${name} is in the game.`)
process.exitCode = Number(faults.length > 0)
