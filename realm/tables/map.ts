import { table } from './rows'

const scene = (resId: string, name: string, insId: number) => ({ resId, name, music: 'city', initialPos: [{ posX: 20, posY: 20 }], insId })
/** The scenes of the idle fights, each with the stage from which on it is played in. */
export const map = table()({
  90001: scene('BT101', '涿郡郊野', 30101),
  90002: scene('BT102', '虎牢关外', 30201),
  90003: scene('BT103', '许都城下', 30301),
})
