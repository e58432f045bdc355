import { openPage } from './page.mjs'
const { page, close } = await openPage()
const [,, id, size, from, step, count] = process.argv
const [width, height] = size.split('x').map(Number)
await page.setViewportSize({ width, height })
await page.evaluate('fit()')
await page.evaluate(`pose('${id}')`)
const later = (ms) => page.evaluate(`(async () => { for (let left = ${ms}; left > 0; left -= 200) { pass(Math.min(200, left)); await settled() } app.render() })()`)
await later(Number(from))
for (let i = 0; i < Number(count); i++) { await page.screenshot({ path: `shots/film${i}.png` }); await later(Number(step)) }
await close()
