import { Container, EventBoundary, FederatedPointerEvent, updateRenderGroupTransforms } from 'pixi.js'
import { engineTime, pass } from './clock'
import { stage } from './stage'
import { passage, widenTouches } from './touch'

const root = new Container({ isRenderGroup: true })
const boundary = new EventBoundary(root)
widenTouches(boundary)
/** What has opened since notes that by the page's clock, which tests don't step: each tap comes long after it. */
const LATER = 1e9
const send = (type: string, x: number, y: number) => {
  root.addChild(stage)
  updateRenderGroupTransforms(root.renderGroup!, true)
  const event = new FederatedPointerEvent(boundary)
  Object.assign(event, { type, pointerId: 1, pointerType: 'touch', nativeEvent: { timeStamp: LATER + engineTime() } })
  event.global.set(x, y)
  passage.through(() => boundary.mapEvent(event))
}
/** A finger taps whatever lies at a place of the stage, as in a browser. */
export const tapAt = (x: number, y: number) => {
  send('pointerdown', x, y)
  pass(33)
  send('pointerup', x, y)
  pass(33)
}
