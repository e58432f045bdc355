import { Box, Image } from '#kit'
import { ModuleMgr } from '#mvc'
import { set } from '#set'
import { PIECES, TOWN } from './screen.pictures'

/** What the town stands on: from the pack that has come with the scene, else piece by piece. */
export class CityGround extends Box {
  override initialize() {
    super.initialize()
    Object.assign(this, TOWN)
    const pack = ModuleMgr.sceneModule?.mainCityMapResCache
    for (const [i, place] of PIECES.entries()) {
      const piece = this.ac(set(new Image(), place))
      if (pack?.[i]) piece.texture = pack[i]
      else piece.skin = `copy/bg/bg_${i + 1}.jpg`
    }
  }
}
