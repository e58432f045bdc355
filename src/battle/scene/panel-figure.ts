import type { Display } from '#engine/display'
import { GD } from '#state/constants'
import { RoleEntity } from './game-entity'
import type { PlayerInfo } from './player-info'

interface Stance {
  /** Which way it looks. */
  dir?: number
  size?: number
  shadow?: boolean
}
/** Lets the figure of a model stand in a window, with its feet on the point of the box; without a model nobody stands there. */
export const showFigure = (box: Display, key = '', { dir = GD.ES, size = 1, shadow = true }: Stance = {}) => {
  let figure = box.children.find((one) => one instanceof RoleEntity)
  if (figure?.rid === key && figure.direction === dir) return
  if (!key) return figure?.destroy()
  figure ??= box.addChild(new RoleEntity())
  figure.scal = size
  figure.showShadow(shadow)
  figure.setEntityInfo({ key, isUI: true })
  figure.changeActionAndDirection(GD.Idle, dir)
}

export const RoleUtils = {
  /** A figure for whoever places it himself. */
  createPanelPlayer(info: PlayerInfo) {
    const figure = new RoleEntity()
    figure.showShadow(false)
    figure.setEntityInfo({ ...info, isUI: true })
    figure.setAction(GD.Idle)
    return figure
  },
}
