import type { getMap } from '#main/campaign/campaign.tables'
import { table } from './rows'

const scene = (resId: string, name: string, insId: number) => ({ resId, name, music: 'march', initialPos: [{ posX: 5, posY: 17 }], insId })
/** The scenes of the idle fights, each with the stage from which on it is played in. */
export const map = table<typeof getMap, 'name'>()({
  90001: scene('BT101', '涿郡郊野', 30101),
  90002: scene('BT102', '虎牢关外', 30201),
  90003: scene('BT103', '许都城下', 30301),
})
