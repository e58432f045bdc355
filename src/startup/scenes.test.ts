import { GlobalFonts } from '@napi-rs/canvas'
import { expect, test } from 'vitest'
import { pass } from '#base'
import { code } from '#engine/code'
import { flush } from '#engine/display'
import { check } from '#framework/layout/check'
import { Box } from '#kit'
import '#framework/live'
import { RootContainer } from '#mvc'
import { clear, type Scene, scenes, show } from './scenes'

for (const [file, family, weights] of [
  ['ma-shan-zheng', 'Ma Shan Zheng', [400]],
  ['noto-serif-sc', 'Noto Serif SC', [600, 900]],
] as const)
  for (const part of ['latin', 'chinese-simplified'])
    for (const weight of weights)
      GlobalFonts.registerFromPath(`node_modules/@fontsource/${file}/files/${file}-${part}-${weight}-normal.woff2`, family)
// Layouts take the sizes of pictures from their lists. Films and skeletons stay away.
const { fetch } = globalThis
globalThis.fetch = (from, options) => (/\.(png|jpg)$/.test(String(from)) ? fetch(from, options) : new Promise(() => {}))
RootContainer.getInstance(new Box())

const faultsOf = async (scene: Scene) => {
  try {
    const ui = await show(scene)
    await code.settled()
    pass(33)
    flush()
    return check(ui).map((fault) => Object.values(fault).filter(Boolean).join(' | '))
  } catch (error) {
    return [String(error)]
  } finally {
    clear()
  }
}

/** `SCENES=forge,chat npx vitest run scenes` looks at those of these files only. */
const { SCENES } = process.env
const chosen = SCENES ? scenes.filter(({ id }) => SCENES.split(',').includes(id.split('/')[0]!)) : scenes

test('every scene has a name of its own and holds the longest names and the largest numbers', async () => {
  expect(new Set(scenes.map(({ id }) => id)).size).toBe(scenes.length)
  const found: Record<string, string[]> = {}
  for (const scene of chosen) {
    const faults = await faultsOf(scene)
    if (faults.length) found[scene.id] = faults
  }
  expect(found).toEqual({})
})
