// node tools/.play.mjs PATH step… : "x,y" taps, "w1000" waits, "sNAME" shoots
import { chromium } from 'playwright'
import { createServer } from 'vite'
import { executablePath } from './chromium.mjs'
const s = await createServer({ logLevel: 'error', server: { port: 0, strictPort: false, watch: null, hmr: false } })
await s.listen()
const base = `http://localhost:${s.httpServer.address().port}`
const b = await chromium.launch({ executablePath })
const page = await b.newPage({ viewport: { width: 720, height: 1280 } })
const lines = []
page.on('console', (l) => lines.push(l.text()))
page.on('console', (l) => !/vite|GL Driver/.test(l.text()) && console.log(l.type(), l.text().slice(0, 400)))
page.on('pageerror', (l) => console.log('ERROR', l.stack))
page.on('dialog', (d) => { console.log('dialog', d.message()); d.accept().catch(() => {}) })
const [path, ...steps] = process.argv.slice(2)
await page.goto(base + path)
for (const step of steps) {
  if (step[0] === 'c') { for (let i = 0; i < 300 && !lines.some((l) => l.includes(step.slice(1))); i++) await page.waitForTimeout(100) }
  else if (step[0] === 'w') await page.waitForTimeout(Number(step.slice(1)))
  else if (step[0] === 's') await page.screenshot({ path: `shots/play-${step.slice(1)}.png` })
  else if (step[0] === 'a') await page.evaluate(([p]) => fetch(p, { method: 'POST' }), [step.slice(1)])
  else if (step[0] === 't') await page.keyboard.type(step.slice(1))
  else { const [x, y] = step.split(',').map(Number); await page.mouse.move(x, y); await page.mouse.down(); await page.waitForTimeout(80); await page.mouse.up() }
}
process.exit(0)
