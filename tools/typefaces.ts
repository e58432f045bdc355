// Cuts the game's typefaces before each build: for each a small file with the characters of the first screens, one with those that a
// newcomer reads next, and one with those of all other texts of the game. Slices of all others come when players write them.
import { createHash } from 'node:crypto'
import { existsSync, mkdirSync, readdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs'
import { Blob, Face } from 'harfbuzzjs'
import cut from 'subset-font'
import type { Plugin } from 'vite'

const FOLDER = 'node_modules/.cache/typefaces'
/** Beside titles, whether layouts or features name them, the brush writes names: of heroes, their gear, looks, offices and bonds, of where they go. */
const BRUSH = new RegExp(
  [
    'layout\\.ts$|:title$|art.heroes',
    'tables.(fighter|gear.(artifactNew|battleFlags|beauties|godBeast|mounts)|heroes.(dressUp|roleOfficial|together))\\.ts$',
    'tables.(pve.(adventure|campaign)|pvp.teamsLadder)\\.ts$',
  ].join('|'),
)
/** The brush's characters are three times as large, so it has fewer. A slice for a single missing one is as large as two hundred. */
const FACES = [
  ['ma-shan-zheng', 400, BRUSH],
  ['noto-serif-sc', 600, /./],
  ['noto-serif-sc', 900, /./],
] as const
/** What the login screen says, its servers' names and notices included: a slow line has it seconds earlier without the rest. */
const FIRST = /^(src.startup|pages|realm.(server.servers|texts.notices)).+(ts|html|title)$/
/** What follows until the first fights are won: the gift, names, the guide's words, the main screen. A single sign of the rest has all of it come. */
const EARLY = new RegExp(
  [
    '^src.(battle|main).|^src.features.social.(chat.settings|mail.mail)|^realm.texts.names',
    '^realm.tables.(fighter|itemNew|task|main.taskGuide|pvp.campRanks)\\.ts',
  ].join('|'),
)
/** None holds what an earlier one does. */
const PARTS = { first: FIRST, early: EARLY, rest: /./ }
/** Also the agreements, which are long: without these their first lines would show with holes. */
const TEXTS = /\.(ts|html)$|(agreement|privacy|user-service)\.txt$/
/** Deputies have their names where they are drawn, servers where they are listed. */
const NAMES = ['realm/art/heroes.ts', 'realm/server/servers.ts']
/** What neither a line of Chinese nor its measures need. */
const dropTables = ['GSUB', 'GPOS', 'GDEF', 'BASE', 'STAT', 'VORG', 'vhea', 'vmtx']
const texts = (): [path: string, text: string][] => {
  const folders = ['src', 'pages', 'realm/tables', 'realm/texts', 'realm/fights']
  const files = folders.flatMap((folder) => readdirSync(folder, { recursive: true, encoding: 'utf8' }).map((file) => `${folder}/${file}`))
  return [...files, ...NAMES]
    .filter((path) => TEXTS.test(path) && !/\.(test|scene|fixture)\.ts$/.test(path))
    .flatMap((path): [string, string][] => {
      const text = readFileSync(path, 'utf8')
      return [
        [path, text],
        [`${path}:title`, String(text.match(/\b(title|artifact): .*|titleLabel\.text = .*|@@.*/g))],
      ]
    })
}
const ASCII = Array.from({ length: 95 }, (_, i) => String.fromCharCode(32 + i)).join('')
const signsIn = (all: ReturnType<typeof texts>, where: RegExp) =>
  new Set(all.flatMap(([path, text]) => (where.test(path) ? [...text.replace(/[\0-\x7f]+/g, '')] : [])))
/** Other builds may read it meanwhile. */
const write = (path: string, content: string | Uint8Array) => {
  writeFileSync(`${path}.${process.pid}`, content)
  renameSync(`${path}.${process.pid}`, path)
}

export const typefaces = (): Plugin => ({
  name: 'typefaces',
  apply: 'build',
  async buildStart() {
    mkdirSync(FOLDER, { recursive: true })
    const all = texts()
    for (const [name, weight, where] of FACES) {
      const whole = readFileSync(`node_modules/@fontsource/${name}/files/${name}-chinese-simplified-${weight}-normal.woff2`)
      const taken = new Set<string>()
      for (const [part, whose] of Object.entries(PARTS)) {
        const own = all.filter(([path]) => whose.test(path))
        const signs = [...(part === 'first' ? ASCII : ''), ...signsIn(own, where)].filter((sign) => !taken.has(sign))
        for (const sign of signs) taken.add(sign)
        const wanted = signs.sort().join('')
        const from = createHash('sha256').update(wanted).update(whole).digest('hex')
        const file = `${FOLDER}/${name}-${weight}-${part}`
        if (existsSync(`${file}.json`) && JSON.parse(readFileSync(`${file}.json`, 'utf8')).from === from) continue
        const font = await cut(whole, wanted, { targetFormat: 'sfnt', dropTables })
        write(`${file}.woff2`, await cut(font, wanted, { targetFormat: 'woff2', dropTables }))
        // It may lack some.
        write(`${file}.json`, JSON.stringify({ from, signs: String.fromCodePoint(...new Face(new Blob(font)).collectUnicodes()) }))
      }
    }
  },
})
