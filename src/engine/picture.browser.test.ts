import type { Application } from 'pixi.js'
import { beforeAll, expect, test, vi } from 'vitest'
import { Clip } from './clip'
import { pass } from './clock'
import { Display } from './display'
import { colorFilter, glowFilter, shaderFilter } from './filters'
import { Picture } from './picture'
import { resources } from './resources'
import { Shape } from './shape'
import { openStage } from './stage'
import { isSolid, type Sheet } from './textures'

let app: Application
const root = new Display()
const R = '#f00'
const G = '#0f0'
const B = '#00f'
const LETTERS: Record<string, string> = { 'ff,0,0,ff': 'R', '0,ff,0,ff': 'G', '0,0,ff,ff': 'B', '0,0,0,0': '.' }

/** A sheet of 40 by 60 points from coloured rectangles. */
const paint = async (...blocks: [color: string | undefined, x: number, y: number, w: number, h: number][]) => {
  const canvas = new OffscreenCanvas(40, 60)
  const pen = canvas.getContext('2d')!
  for (const [color = '', ...box] of blocks) {
    pen.fillStyle = color
    pen.fillRect(...box)
  }
  return canvas.convertToBlob()
}
const sheet = {
  file: 'ui.png',
  frames: {
    // 20 by 40, two states of 20 by 20, one beneath the other: red, then green. 4 clear at the left and top, 6 at the bottom.
    tab: { x: 0, y: 0, w: 16, h: 30, offX: 4, offY: 4, sourceW: 20, sourceH: 40 },
    // 20 by 20 with 2 clear all around, then 4 blue around red
    panel: { x: 20, y: 0, w: 16, h: 16, offX: 2, offY: 2, sourceW: 20, sourceH: 20 },
    0: { x: 0, y: 40, w: 10, h: 10 },
    1: { x: 10, y: 40, w: 10, h: 10, offX: 10, offY: 0, sourceW: 20, sourceH: 10 },
  },
}
beforeAll(async () => {
  app = await openStage(root)
  app.stop()
  const picture = await paint(
    [R, 0, 0, 16, 16],
    [G, 0, 16, 16, 14],
    [B, 20, 0, 16, 16],
    [R, 24, 4, 8, 8],
    [R, 0, 40, 10, 10],
    [G, 10, 40, 10, 10],
  )
  const config = { resources: { ui_json: { type: 'sheet', url: 'ui.json' } } }
  vi.stubGlobal('fetch', async (url: string) => {
    if (url.endsWith('late.png')) await new Promise((go) => setTimeout(go, 50))
    if (url.endsWith('gone.png')) return new Response('', { status: 404 })
    return url.endsWith('.png') ? new Response(picture) : Response.json(url.endsWith('config.json') ? config : sheet)
  })
  await resources.init('config.json', '')
})

const look = (...points: [x: number, y: number][]) => {
  const { pixels, width } = app.renderer.extract.pixels({ target: root, frame: app.screen, resolution: 1 })
  return points
    .map(([x, y]) => {
      const from = (y * width + x) * 4
      const color = [...pixels.slice(from, from + 4)].map((part) => part.toString(16)).join()
      return LETTERS[color] ?? color
    })
    .join('')
}
const put = <D extends Display | Picture>(one: D, x = 0, y = 0) => {
  for (const former of root.removeChildren()) former.destroy()
  root.addChild(one)
  one.position.set(x, y)
  return one
}

test('states and stretched pictures keep the clear margins that their sheet has cut off', async () => {
  const picture = put(new Picture())
  picture.resize(20, 20)
  picture.show('ui_json.tab', undefined, 2, 0)
  await resources.settled()
  await vi.waitFor(() => expect(picture.texture).toBeDefined())
  const points: [number, number][] = [
    [2, 10],
    [6, 2],
    [6, 6],
    [6, 18],
  ]
  expect(look(...points)).toBe('..RR')
  picture.show('ui_json.tab', undefined, 2, 1)
  expect(look(...points), 'at once, since the sheet is in').toBe('.GG.')

  picture.show('ui_json.panel', [6, 6, 6, 6])
  picture.resize(100, 20)
  expect(look([1, 10], [3, 10], [5, 10], [20, 10], [80, 10], [95, 10], [99, 10])).toBe('.BBRRB.')
  picture.smoothing = false
  expect(look([11, 10]), 'a hard edge').toBe('R')
  picture.smoothing = true
  picture.show('ui_json.panel', [1, 1, 1, 1]) // the border is narrower than the clear margin, which stretches with the middle
  expect(look([4, 10], [15, 10], [85, 10], [96, 10])).toBe('.BB.')
})

test('where the former picture would tell of something else, nothing shows until the new one is in', async () => {
  const picture = put(new Picture())
  picture.resize(40, 60)
  picture.show('ui_json.0')
  picture.show('own/late.png', undefined, 1, 0, true)
  expect(look([20, 30])).toBe('.')
  await vi.waitFor(() => expect(look([4, 4])).toBe('R'))
})

test('the picture asked for last shows; a failed one leaves the former; a released one stays as long as it shows', async () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {})
  const picture = put(new Picture())
  picture.resize(40, 60)
  picture.show('late.png')
  picture.show('ui_json.0')
  await new Promise((go) => setTimeout(go, 100))
  expect(look([20, 30])).toBe('R')
  picture.show('gone.png')
  await vi.waitFor(() => expect(log).toHaveBeenCalledWith('资源加载失败：gone.png', expect.anything()))
  const { source } = picture.texture!
  resources.release('ui_json')
  expect(look([20, 30])).toBe('R')
  put(new Display())
  expect(source.destroyed).toBe(true)
})

test('a clip shows its pictures in turn around its middle', async () => {
  const clip = put(new Clip(), 50, 50)
  clip.sheet = await resources.load<Sheet>('ui_json')
  clip.play()
  expect(look([46, 50], [54, 50], [56, 50])).toBe('RR.')
  pass(120)
  expect(look([46, 50], [54, 50], [59, 50])).toBe('.GG')
})

test('shapes erase, fade outwards and draw lines; filters change colours', () => {
  const dark = new Display()
  dark.addChild(new Shape()).rect(0, 0, 200, 200, 0x0000ff)
  const hole = dark.addChild(new Shape())
  hole.erase = true
  const strength = [1, 1, 0].map((alpha, i) => [i / 2, 0, alpha] as const)
  hole.circle(100, 100, 90, { x: 100, y: 100, radius: 60, stops: strength })
  dark.cacheAsTexture(true)
  put(dark)
  expect(look([10, 10], [100, 100], [120, 100], [170, 100])).toBe('B..B')

  const around = [0, 0, 1].map((alpha, i) => [i / 2, 0xff0000, alpha] as const)
  put(new Shape()).rect(0, 0, 200, 200, { x: 100, y: 100, radius: 60, stops: around })
  expect(look([100, 100], [10, 10]), 'a light in the dark').toBe('.R')

  const line = put(new Shape()).line(10, 10, 100, 10, 8, 0xff0000)
  expect(look([50, 8], [50, 12], [50, 20])).toBe('RR.')
  line.filters = [colorFilter([0, 0, 0, 0, 0, 1, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 1, 0])]
  expect(look([50, 8])).toBe('G')
  const fragment = `in vec2 vTextureCoord; out vec4 finalColor; uniform sampler2D uTexture; uniform float blue;
    void main() { finalColor = vec4(0., 0., blue, 1.) * texture(uTexture, vTextureCoord).a; }`
  const { filter, values } = shaderFilter(fragment, { blue: 0 })
  values.blue = 1
  line.filters = [filter]
  expect(look([50, 8])).toBe('B')
  line.filters = [glowFilter({ color: 0x00ff00, blur: 10, strength: 4 })]
  expect(look([50, 10], [50, 16], [50, 40])).toMatch(/^R.+\.$/)
  expect(look([50, 16])).not.toBe('.')
})

test('a picture is solid where it has colour, wherever its sheet holds it', async () => {
  const panel = (await resources.picture('ui_json.tab'))!
  const solid = (x: number, y: number) => isSolid(panel, x / 20, y / 40)
  expect([solid(10, 20), solid(2, 20), solid(10, 37), solid(19, 5)]).toEqual([true, false, false, true])
})
