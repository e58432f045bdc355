import type { getMap } from '#main/campaign/campaign.tables'
import { mainIns } from './mainIns'
import { table } from './rows'

const LANDS = [
  ['BT101', '涿郡郊野'],
  ['BT102', '虎牢关外'],
  ['BT103', '许都城下'],
  ['BT104', '官渡河岸'],
  ['BT105', '隆中山野'],
] as const
const scene = (chapter: number, insId?: number) => {
  const [resId, name] = LANDS[chapter - 1]!
  return { resId, name, music: 'march', initialPos: [{ posX: 5, posY: 17 }], insId }
}
/** Where a player first stands. */
export const HOME = 90001
/** The scenes of the idle fights: one for each stage. Those of a chapter lie in one land. */
export const map = table<typeof getMap, 'name'>()({
  ...Object.fromEntries(Object.values(mainIns).map(({ insId, chapter }) => [insId, scene(chapter, insId)])),
  [HOME]: scene(1),
})
