// npm run bench measures the main thread's time and prints it beside what the bare renderer needs for the same, in one run.
import { start } from './bench-start.mjs'
import { openPage } from './page.mjs'

const login = await start()
const { page, close } = await openPage('tools/bench.html')
const rows = [...(await page.evaluate('bench()')), ...login.rows]
const kB = (bytes) => Math.round(bytes / 1000)
const ms = (value) => (value === undefined ? '' : `${value.toFixed(value < 1 ? 3 : 1)} ms`)
console.table(
  rows.map(({ what, ms: ours, against, bare, goal }) => ({
    what,
    took: ms(ours),
    goal: ms(goal),
    against,
    bare: ms(bare),
    ratio: (ours / bare).toFixed(1),
  })),
)
console.log(
  `Until then the browser loads ${kB(login.loaded.code)} kB of code and data, compressed (goal: 400), and ${kB(login.loaded.art)} kB of pictures, sounds and typefaces.`,
)
await close()
