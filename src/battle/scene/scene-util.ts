import { App, MathUtils } from '#base'
import { resources } from '#engine/resources'
import { GD } from '#state/constants'

/** What a mount's own description says of it. */
export type MountConfig = Record<string, unknown>
let mounts: Record<string, MountConfig> | undefined

/** Pieces of a map: the columns from `right` up to, not including, `left`, and the rows from `top` up to, not including, `bottom`. */
export interface Pieces {
  left: number
  right: number
  top: number
  bottom: number
}
/** How far a scene may be moved, 0 or less. */
interface Borders {
  mapBorderWidth: number
  mapBorderHieght: number
}
const TURNS: Record<number, number> = {
  [GD.S]: 270,
  [GD.ES]: 315,
  [GD.E]: 0,
  [GD.NE]: 45,
  [GD.N]: 90,
  [GD.WN]: 135,
  [GD.W]: 180,
  [GD.SW]: 225,
}

/** Ways and places on a scene. */
export const SceneUtil = {
  /** In degrees from 0 to 360; 90 points down. */
  getAngleByPoint: (x1: number, y1: number, x2: number, y2: number) => MathUtils.plusAngle(MathUtils.angle(x2, y2, x1, y1)),
  /** Figures look to four sides. Who goes to the left and hardly upwards keeps his face to us. */
  getDirByAngle: (angle: number): number =>
    angle > 90 && angle <= 190 ? GD.SW : angle > 190 && angle <= 270 ? GD.WN : angle > 270 && angle <= 360 ? GD.NE : GD.ES,
  /** Where a figure looks that goes from the first point to the second. */
  getDirByParam: (x1: number, y1: number, x2: number, y2: number) =>
    SceneUtil.getDirByAngle(Math.floor(SceneUtil.getAngleByPoint(x1, y1, x2, y2))),
  /** With 90 pointing up. */
  getAngleByDir: (dir: number) => TURNS[dir] ?? 0,

  /** Where a scene lies that shows a point in the middle of the stage, as far as its borders let it. */
  getSceneXY(x: number, y: number, { mapBorderWidth, mapBorderHieght }: Borders) {
    const { stageWidth, stageHeight } = App.stage
    const within = (at: number, least: number) => Math.max(least, Math.min(0, at))
    return { x: within(stageWidth / 2 - x, mapBorderWidth), y: within(stageHeight / 2 - y, mapBorderHieght) }
  },
  /** The pieces that cover the stage, written into `known`; nothing while they are what it held. */
  getMapRectangle(
    x: number,
    y: number,
    pieceWidth: number,
    pieceHeight: number,
    mapWidth: number,
    mapHeight: number,
    known?: Pieces,
    force = false,
  ): Pieces | undefined {
    const { stageWidth, stageHeight } = App.stage
    const range = (at: number, piece: number, stage: number, map: number) => {
      const first = Math.abs(Math.ceil(at / piece))
      return [first, Math.min(Math.floor(map / piece), first + Math.ceil(stage / piece) + 1)] as const
    }
    const [right, left] = range(x, pieceWidth, stageWidth, mapWidth)
    const [top, bottom] = range(y, pieceHeight, stageHeight, mapHeight)
    const now = { left, right, top, bottom }
    if (!Object.values(now).every(Number.isFinite)) return
    const isNew = !known || (Object.keys(now) as (keyof Pieces)[]).some((side) => known[side] !== now[side])
    return isNew || force ? Object.assign(known ?? now, now) : undefined
  },

  /** Nothing until its file has been loaded. */
  getMountCfg(id: number | string) {
    if (!mounts) {
      mounts = resources.get('mount_json')
      if (mounts) resources.release('mount_json')
    }
    return mounts?.[id]
  },
}
