/*
 * Shows an artifact in one of three ways and clears what the previous one left in the same box.
 * The picture and the film get a hovering motion; the skeleton is reused under the name bone.
 */
import type { ArtifactRow } from '#battle/battle.tables'
import { film } from '#cells/films'
import { bob } from '#cells/lively'
import type { Display } from '#engine/display'
import type { Box, Image } from '#kit'
import { DBPlayer } from '#media'
import { set } from '#set'

const MOVING = 1
const hovering = new WeakSet<Display>()
/**
 * Redraws come often, so bob is started once per display; the weak set does not keep discarded
 * ones alive.
 */
const hover = (thing: Display) => {
  if (!hovering.has(thing)) bob([thing])
  hovering.add(thing)
}
/** Shows an artifact large as it looks now: a picture, a film or a skeleton. */
export const showRelic = (
  { imgShow, effBox }: { imgShow: Image; effBox: Box },
  row: ArtifactRow,
  { show }: Pick<ArtifactRow, 'show'> = row,
) => {
  const { type, gd, para } = row
  const bone = type === MOVING && show === row.show ? gd : '' // skins have none
  imgShow.visible = type !== MOVING
  imgShow.skin = type === MOVING ? '' : `artifact/${show}.png`
  hover(imgShow)
  const { width, height } = effBox
  const player = film(effBox, 'show', type === MOVING && !bone ? show : '', { x: width / 2, y: height / 2 })
  if (player) hover(player)
  const known = effBox.getChildByName('bone') as DBPlayer | null
  if (!bone) return void known?.destroy()
  const puppet = known ?? effBox.ac(set(new DBPlayer(bone), { name: 'bone' }))
  if (puppet.url !== bone) puppet.url = bone
  // Scale is in percent: 80 becomes 0.8, and a missing one counts as 100.
  const [scale = 100, left = 0, top = 0] = para
  puppet.position.set(left, top)
  puppet.scale.set(scale / 100)
}
