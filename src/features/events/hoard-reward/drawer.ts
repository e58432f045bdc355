import { Prop, toss } from '#cells/props'
import { Ease, Tween } from '#engine/tween'
import type { Box, Image } from '#kit'
import { SoundMgr } from '#media'
import './hoard-reward.pictures'

export interface Drawer {
  place: number
  open: boolean
  tap: () => void
}
/** Which drawer a cell last showed shut. */
const shut = new WeakMap<Box, number>()

/** One that has just been opened slides out, and light wells up from it. */
export const drawDrawer = ({ boxImg, plate, glow }: { boxImg: Image; plate: Box; glow: Box }, { place, open }: Drawer) => {
  const isNew = open && shut.get(glow) === place
  boxImg.skin = `hoardReward_json.${open ? 'open' : 'shut'}`
  plate.visible = !open
  if (open) shut.delete(glow)
  else shut.set(glow, place)
  if (!isNew) return
  SoundMgr.play('stamp')
  boxImg.y = -16
  Tween.get(boxImg).to({ y: 0 }, 360, Ease.bounce.out)
  const light = glow.addChild(new Prop('hoardReward_json.light', 260))
  light.blendMode = 'add'
  light.tint = 0xffd25a
  light.scale.set(0.2)
  Tween.get(light)
    .to({ scaleX: 1.5, scaleY: 1.5 }, 300, Ease.cubic.out)
    .to({ alpha: 0 }, 700)
    .call(() => light.destroy())
  toss(glow, ['hoardReward_json.light', 'hoardReward_json.coin'], {
    count: 14,
    size: 30,
    wide: 90,
    high: 110,
    fall: 90,
    ms: 800,
    spread: 200,
  })
}
