import { getArtifactSkin } from '#battle/battle.tables'
import { drawGround } from '#cells/hero-stage'
import type { Outfit } from '#play'
import { set } from '#set'
import { LookDecomposeWin, LookGainsWin, type LookParam, WardrobeWin } from '#windows/wardrobe'
import './artifacts.pictures'
import type { ArtifactInfo } from './artifacts.store'
import { showRelic } from './relic'
import { wardrobeOf } from './skins.store'

declare module '#names' {
  interface Views {
    ArtifactSkinPreView: LookParam
    ArtifactSkinDecomposeView: LookParam
  }
}
const GROUND = 5

export class ArtifactSkinView extends WardrobeWin<ArtifactInfo> {
  static NAME = 'ArtifactSkinView'
  override readonly others = { gains: 'ArtifactSkinPreView', decompose: 'ArtifactSkinDecomposeView' } as const
  override wardrobeOf = wardrobeOf
  override show({ id }: Outfit, sheet: number) {
    const { bgImg, roleImg, gdBox } = this.ui
    const { w, room } = drawGround(bgImg, GROUND, sheet)
    const size = Math.min(420, room * 0.7)
    const middle = { x: (w - size) / 2, y: room * 0.52 - size / 2 }
    set(roleImg, { ...middle, width: size, height: size })
    set(gdBox, { ...middle, width: size, height: size })
    showRelic({ imgShow: roleImg, effBox: gdBox }, this.param.tab, getArtifactSkin(id))
  }
}
export class ArtifactSkinPreView extends LookGainsWin {
  static NAME = 'ArtifactSkinPreView'
}
export class ArtifactSkinDecomposeView extends LookDecomposeWin {
  static NAME = 'ArtifactSkinDecomposeView'
}
