// The last test: the built client enters the game in a browser, and nothing fails on the way.
import { chromium } from 'playwright'
import { openBuilt } from './built.mjs'
import { executablePath } from './chromium.mjs'

const PATIENCE = 60_000
const { address, close } = await openBuilt()
const browser = await chromium.launch({ executablePath })
const page = await browser.newPage({ viewport: { width: 720, height: 1280 } })
const faults = []
page.on('pageerror', (error) => faults.push(error.stack))
page.on('console', (line) => line.type() === 'error' && faults.push(line.text()))
page.on('response', (answer) => answer.status() >= 400 && faults.push(`${answer.status()} ${answer.url()}`))

const nameOf = async () => (await (await fetch(`${address}/realm/state`)).json()).players[0]?.name
/** Whoever has a name of his own has come through loading and the making of his role. */
const GIVEN = /^主公\d+$/
await page.goto(`${address}/realm/enter?name=tester`)
let name
for (const end = Date.now() + PATIENCE; Date.now() < end && (!name || GIVEN.test(name)); name = await nameOf()) {
  await page.mouse.click(360, 938) // "进入游戏"
  await page.waitForTimeout(500)
}
await page.waitForTimeout(1000)
await browser.close()
close()
if (!name || GIVEN.test(name)) faults.push('no role could be made')
console.log(faults.length ? faults.join('\n') : `The built client plays: ${name} is in the game.`)
process.exitCode = Number(faults.length > 0)
