import type { ArtifactRow } from '#battle/battle.tables'
import { film } from '#cells/films'
import { live } from '#cells/lively'
import type { Display } from '#engine/display'
import type { Box, Image } from '#kit'
import { DBPlayer } from '#media'
import { set } from '#set'

const MOVING = 1
/** Where it hovers, how far it rises and sinks, and in how many beats. */
const homes = new WeakMap<Display, number>()
const REACH = 5
const PERIOD = 20
const hover = (thing: Display, y: number) => {
  const isNew = !homes.has(thing)
  homes.set(thing, y)
  if (!isNew) return
  live(thing, (beat) => {
    thing.y = homes.get(thing)! + REACH * Math.sin((2 * Math.PI * beat) / PERIOD)
  })
}
/** Shows an artifact large as it looks now: a picture, a film or a skeleton. `y`: where the picture belongs. */
export const showRelic = (
  { imgShow, effBox }: { imgShow: Image; effBox: Box },
  row: ArtifactRow,
  { show }: Pick<ArtifactRow, 'show'> = row,
  y = 0,
) => {
  const { type, gd, para } = row
  const bone = type === MOVING && show === row.show ? gd : '' // skins have none
  imgShow.visible = type !== MOVING
  imgShow.skin = type === MOVING ? '' : `artifact/${show}.png`
  hover(imgShow, y)
  const { width, height } = effBox
  const player = film(effBox, 'show', type === MOVING && !bone ? show : '', { x: width / 2, y: height / 2 })
  if (player) hover(player, height / 2)
  const known = effBox.getChildByName('bone') as DBPlayer | null
  if (!bone) return void known?.destroy()
  const puppet = known ?? effBox.ac(set(new DBPlayer(bone), { name: 'bone' }))
  if (puppet.url !== bone) puppet.url = bone
  const [scale = 100, left = 0, top = 0] = para
  puppet.position.set(left, top)
  puppet.scale.set(scale / 100)
}
