import type { getMap } from '#main/campaign/campaign.tables'
import { table } from '../rows'
import { mainIns } from './mainIns'

const LANDS = [
  ['BT101', '涿郡郊野'],
  ['BT102', '虎牢关外'],
  ['BT103', '许都城下'],
  ['BT104', '官渡河岸'],
  ['BT105', '隆中山野'],
  ['BT106', '当阳长坂'],
  ['BT107', '赤壁江岸'],
  ['BT108', '长沙城外'],
  ['BT102', '潼关渡口'],
  ['BT103', '雒城山道'],
  ['BT104', '定军山下'],
  ['BT107', '樊城水畔'],
  ['BT101', '猇亭林间'],
  ['BT108', '南中密林'],
  ['BT105', '五丈原上'],
] as const
const scene = (chapter: number, insId?: number) => {
  const [resId, name] = LANDS[chapter - 1]!
  return { resId, name, music: 'field', initialPos: [{ posX: 5, posY: 17 }], insId }
}
/** Where a player first stands. */
export const HOME = 90001
/** The scenes of the idle fights: one for each stage. Those of a chapter lie in one land. */
export const map = table<typeof getMap, 'name'>()({
  ...Object.fromEntries(Object.values(mainIns).map(({ insId, chapter }) => [insId, scene(chapter, insId)])),
  [HOME]: scene(1),
})
