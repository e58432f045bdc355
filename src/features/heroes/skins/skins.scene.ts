import { mvc } from '#mvc'
import type { Views } from '#names'
import { attrName } from '#realm/tables/attrName'
import { fighterSkin } from '#realm/tables/heroes/fighterSkin'
import { sampleRows } from '#samples'
import { set } from '#set'
import { DB } from '#state'
import './skins.module'
import { FighterSkinDB } from './skins.store'
import * as views from './skins.views'

mvc.reg(...Object.values(views))
const GUANYU = 201
const rows = Object.fromEntries(
  [1, 2, 3, 4, 5, 6].map((id) => [id, { ...fighterSkin[id]!, fighter: GUANYU, name: '武圣临凡显圣', quality: 90 }]),
)
sampleRows({ attrName, fighterSkin: rows })
DB.ins.fighterSkinDB = set(new FighterSkinDB(), { skinInfo: [1, 2], skinLevelInfo: [{ key: 1, value: 4 }] })

const show = (param: Views['FighterSkinView']) => () => {
  mvc.open('FighterSkinView', param)
  return mvc.getView('FighterSkinView')!.container!
}
export const Skins = show(GUANYU)
export const SkinsShown = show({ fighterId: GUANYU, type: 1 })
const inner = (name: 'FighterSkinPreView' | 'FighterSkinDecomposeView') => () => {
  const view = new views.FighterSkinView()
  const wardrobe = view.wardrobeOf(GUANYU)
  mvc.open(name, { wardrobe, look: wardrobe.looks[0]! })
  return mvc.getView(name)!.container!
}
export const SkinGains = inner('FighterSkinPreView')
export const SkinDecompose = inner('FighterSkinDecomposeView')
