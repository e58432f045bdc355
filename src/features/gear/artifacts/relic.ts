import type { ArtifactRow } from '#battle/battle.tables'
import { film } from '#cells/films'
import type { Box, Image } from '#kit'
import { DBPlayer } from '#media'
import { set } from '#set'

const MOVING = 1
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
  film(effBox, 'show', type === MOVING && !bone ? show : '', { x: effBox.width / 2, y: effBox.height / 2 })
  const known = effBox.getChildByName('bone') as DBPlayer | null
  if (!bone) return void known?.destroy()
  const player = known ?? effBox.ac(set(new DBPlayer(bone), { name: 'bone' }))
  if (player.url !== bone) player.url = bone
  const [scale = 100, x = 0, y = 0] = para
  player.position.set(x, y)
  player.scale.set(scale / 100)
}
