import { drawStage } from '#cells/hero-stage'
import type { Outfit } from '#play'
import { LookDecomposeWin, LookGainsWin, type LookParam, WardrobeWin } from '#windows/wardrobe'
import { wardrobeOf } from './skins.store'

/** A hero's number; with `type` his looks are only shown. */
type Param = number | { fighterId: number; type?: number; layer?: number }
declare module '#names' {
  interface Views {
    FighterSkinView: Param
    FighterSkinPreView: LookParam
    FighterSkinDecomposeView: LookParam
  }
}

export class FighterSkinView extends WardrobeWin<Param> {
  static NAME = 'FighterSkinView'
  override readonly others = { gains: 'FighterSkinPreView', decompose: 'FighterSkinDecomposeView' } as const
  override wardrobeOf(param: Param) {
    return typeof param === 'number' ? wardrobeOf(param) : wardrobeOf(param.fighterId, !!param.type)
  }
  override show({ id }: Outfit, sheet: number) {
    const { param } = this
    drawStage(this.ui, { tid: typeof param === 'number' ? param : param.fighterId, skin: id }, sheet)
  }
}
export class FighterSkinPreView extends LookGainsWin {
  static NAME = 'FighterSkinPreView'
}
export class FighterSkinDecomposeView extends LookDecomposeWin {
  static NAME = 'FighterSkinDecomposeView'
}
