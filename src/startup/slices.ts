// The typefaces whole: each lies in a hundred slices with a few characters each.
const [ranges = {}] = Object.values(
  import.meta.glob<Record<string, string>>('/node_modules/@fontsource/noto-serif-sc/unicode.json', { eager: true, import: 'default' }),
)
const files = import.meta.glob<string>(
  [
    '/node_modules/@fontsource/ma-shan-zheng/files/*-400-normal.woff2',
    '/node_modules/@fontsource/noto-serif-sc/files/*-{600,900}-normal.woff2',
    '!**/*-chinese-simplified-*', // all of them in one
  ],
  { eager: true, query: '?url&no-inline', import: 'default' },
)

const signsIn = (range = '') =>
  range.split(',').flatMap((part) => {
    const [from = 0, to = from] = part
      .trim()
      .slice(2)
      .split('-')
      .map((one) => Number.parseInt(one, 16))
    return Array.from({ length: to - from + 1 }, (_, i) => from + i)
  })
const slices = Object.entries(files).map(([path, url]) => {
  const [, name, part = '', weight] = /files\/(ma-shan-zheng|noto-serif-sc)-(.*)-(\d+)-normal/.exec(path)!
  return { typeface: `${name}-${weight}`, signs: new Set(signsIn(ranges[part] ?? ranges[`[${part}]`])), url }
})
/** Those that hold these characters of a typeface such as "noto-serif-sc-600". */
export const slicesWith = (typeface: string, signs: number[]) =>
  new Set(signs.flatMap((sign) => slices.find((one) => one.typeface === typeface && one.signs.has(sign)) ?? []))
