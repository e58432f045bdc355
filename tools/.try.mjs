import { chromium } from 'playwright'
import { createServer } from 'vite'
import { executablePath } from './chromium.mjs'

const s = await createServer({ logLevel: 'error', server: { port: 0, strictPort: false } })
await s.listen()
const base = `http://localhost:${s.httpServer.address().port}`
const b = await chromium.launch({ executablePath })
const page = await b.newPage({ viewport: { width: 1100, height: 900 } })
page.on('console', (l) => console.log(l.type(), l.text().slice(0, 300)))
page.on('pageerror', (l) => console.log('error', l.message))
page.on('dialog', (d) => {
  console.log('dialog', d.message())
  setTimeout(() => d.dismiss().catch(() => {}), 5000)
})
await page.goto(base + (process.argv[2] ?? '/realm/'))
await page.waitForTimeout(Number(process.argv[3] ?? 4000))
await page.screenshot({ path: 'shots/realm.png' }).catch((e) => console.log(e.message))
process.exit(0)
