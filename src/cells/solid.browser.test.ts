import { expect, test } from 'vitest'
import { openStage, settled } from '#engine/stage'
import { Box, Image } from '#kit'
import { set } from '#set'
import { solid } from './solid'

test('beside what is painted of a picture, a finger finds what lies behind', async () => {
  const root = new Box()
  const app = await openStage(root)
  set(app.canvas.style, { position: 'fixed', left: '0', top: '0' })
  const paper = set(document.createElement('canvas'), { width: 300, height: 100 })
  paper.getContext('2d')!.fillRect(0, 0, 100, 100)
  const heard: string[] = []
  const place = (name: string) => {
    const picture = root.ac(set(new Image(paper.toDataURL()), { width: 300, height: 100 }))
    picture.setClickHandler(() => heard.push(name))
    return picture
  }
  place('behind')
  solid(place('tower'))
  await settled()
  app.render() // hit tests go by the last picture
  for (const clientX of [3, 50, 200])
    for (const type of ['pointerdown', 'pointerup']) {
      app.canvas.dispatchEvent(new PointerEvent(type, { clientX, clientY: 50, pointerId: 1, pointerType: 'touch', bubbles: true }))
      app.render()
    }
  expect(heard).toEqual(['tower', 'tower', 'behind'])
})
