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

const spansIn = (range = '') =>
  range.split(',').map((part) => {
    const [from = 0, to = from] = part
      .trim()
      .slice(2)
      .split('-')
      .map((one) => Number.parseInt(one, 16))
    return [from, to] as const
  })
const slices = Object.entries(files).map(([path, url]) => {
  const [, name, part = '', weight] = /files\/(ma-shan-zheng|noto-serif-sc)-(.*)-(\d+)-normal/.exec(path)!
  return { typeface: `${name}-${weight}`, spans: spansIn(ranges[part] ?? ranges[`[${part}]`]), url }
})
/** The files that hold these characters of a typeface such as "noto-serif-sc-600", each with all that it holds. */
export const slicesWith = (typeface: string, signs: number[]) => {
  const own = slices.filter((one) => one.typeface === typeface)
  const found = new Set(signs.flatMap((sign) => own.find(({ spans }) => spans.some(([from, to]) => from <= sign && sign <= to)) ?? []))
  return [...found].map(({ spans, url }) => ({
    url,
    signs: spans.flatMap(([from, to]) => Array.from({ length: to - from + 1 }, (_, i) => from + i)),
  }))
}
