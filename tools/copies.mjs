// npm run copies -- 500 copies the example feature so many times into a tree of its own, edits no other file, and shows that types, its
// tests and all layouts hold, and what the copies cost a player who enters the game.
import { spawnSync } from 'node:child_process'
import { cpSync, mkdtempSync, readdirSync, readFileSync, rmSync, symlinkSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join, resolve } from 'node:path'

const count = Number(process.argv[2] ?? 1)
const tree = mkdtempSync(join(tmpdir(), 'copies-'))
const run = (command, ...args) => {
  console.log('>', command, ...args)
  if (spawnSync(command, args, { cwd: tree, stdio: 'inherit' }).status !== 0) throw new Error(`${command} ${args.join(' ')} failed`)
}

const EXAMPLE = 'src/features/events/hoard-reward'
const FUNCTION = 1_000_000
const MESSAGE = 30_000_000
const MESSAGES = 50
/** Above all rows that the tables hold. */
const ROW = 10_000_000
const copy = (from, n) => {
  const renamed = (text) => text.replace(/hoard[-_]?reward/gi, `$&${n}`)
  const to = renamed(from)
  let id = MESSAGE + n * MESSAGES
  let text = renamed(readFileSync(join(tree, from), 'utf8')).replace(/\bid: \d{8}\b/g, () => `id: ${id++}`)
  if (from.startsWith(EXAMPLE)) text = text.replace(/\b1011\b/g, String(FUNCTION + n))
  else
    text = text
      .replace(/^import { PC }.*\n/m, '')
      .replace(/\bPC\.HOARDREWARD\d+/g, String(FUNCTION + n))
      .replace(/^extend\([\s\S]*?}\)\n/gm, (rows) => rows.replace(/(?<=[{,]\s+)\d+(?=: )/g, (id) => ROW + n * 1000 + Number(id))) // in tables that all share
  writeFileSync(join(tree, to), text)
}

try {
  const left = /^(node_modules|dist|shots|\.git)$/
  for (const name of readdirSync('.')) if (!left.test(name)) cpSync(name, join(tree, name), { recursive: true })
  symlinkSync(resolve('node_modules'), join(tree, 'node_modules'))
  const files = readdirSync(EXAMPLE).map((name) => `${EXAMPLE}/${name}`)
  for (let n = 1; n <= count; n++) {
    cpSync(join(tree, EXAMPLE), join(tree, `${EXAMPLE}${n}`), { recursive: true, filter: (path) => !/\.ts$/.test(path) })
    for (const file of [...files, 'realm/features/events/hoard-reward.ts', 'realm/tables/events/hoardReward.ts']) copy(file, n)
  }
  run('npx', 'tsc', '-p', '.')
  run('npx', 'vitest', 'run', '--project', 'node', `hoard-reward${count}`, 'startup/scenes', 'imports')
  run('node', 'tools/play.mjs')
} catch (error) {
  console.log(error.message)
  process.exitCode = 1
} finally {
  rmSync(tree, { recursive: true, force: true })
}
