import { mvc, type Views } from '#mvc'
import { attrName } from '#realm/tables/attrName'
import { skillNew } from '#realm/tables/battle/skillNew'
import { factors } from '#realm/tables/factors'
import { artifactforge, artifactNew, artifactSkin, artifactstar, artifactstrengthen, artifacttalent } from '#realm/tables/gear/artifactNew'
import { itemNew } from '#realm/tables/itemNew'
import { sampleRows } from '#samples'
import { DB } from '#state'
import './artifacts.module'
import { ArtifactDB, type ArtifactInfo } from './artifacts.store'
import * as views from './artifacts.views'
import { wardrobeOf } from './skins.store'
import * as skinViews from './skins.views'

mvc.reg(...Object.values(views), ...Object.values(skinViews))
sampleRows({
  artifactforge,
  artifactNew,
  artifactSkin,
  artifactstar,
  artifactstrengthen,
  artifacttalent,
  attrName,
  factors,
  itemNew,
  skillNew,
})
const artifactDB = new ArtifactDB()
const rest = { attrs: [], order: 0, skinId: 0, activatedSkins: [] }
const dressed = { ...rest, skinId: 1, activatedSkins: [{ key: 1, value: 3, valueStr: '' }] }
const grown = { starLevel: 5, strengthenLevel: 33, forgeLevel: 28, talentLevel: 6, talentProgress: 0, fightValue: 9_999_999 }
const young = { starLevel: 2, strengthenLevel: 5, forgeLevel: 3, talentLevel: 0, talentProgress: 60, fightValue: 4321 }
artifactDB.update([
  { id: 1, ...grown, ...dressed },
  { id: 2, ...young, ...rest },
])
artifactDB.lineups[1] = [2, 0, 1]
const show =
  <N extends keyof Views & `Artifact${string}`>(name: N, param: Views[N] | undefined, chosen = 1) =>
  () => {
    Object.assign(DB.ins, { artifactDB })
    artifactDB.seletArtifactId = chosen
    for (const id of [1, 2, 11, 12, 13, 21]) DB.ins.bagDB.updateItem({ itemId: 131_000 + id, num: 9999 })
    mvc.open(name as 'ArtifactInfoView', param as ArtifactInfo)
    return mvc.getView(name)!.container!
  }
const info = (id: number) => artifactDB.getArtifactInfoById(id)!
export const ArtifactStrengthen = show('ArtifactForgeMainView', 0)
export const ArtifactTalent = show('ArtifactForgeMainView', 0, 2)
export const ArtifactTalents = show('ArtifactTalentView', undefined, 2)
export const ArtifactTalentsShut = show('ArtifactTalentView', undefined, 3)
export const ArtifactForging = show('ArtifactForgeMainView', 1)
export const ArtifactAsleep = show('ArtifactForgeMainView', 0, 3)
export const ArtifactInfoView = show('ArtifactInfoView', info(1))
export const ArtifactInfoShort = show('ArtifactInfoView', { data: info(3), type: 1 })
export const ArtifactSkill = show('ArtifactSkillDetailView', { info: info(2) })
export const ArtifactStar = show('ArtifactStarUpView', undefined, 2)
export const ArtifactWake = show('ArtifactStarUpView', undefined, 3)
export const ArtifactReturn = show('ArtifactReturnCheckView', info(1))
export const ArtifactTimes = show('ArtifactMulTimesView', { costs: () => [[{ id: 131_011, num: 99_999 }]], send: () => {} })
export const ArtifactArrange = show('ArtifactArrangeView', { type: 1, parm: 1 })
export const ArtifactArrangeNext = show('ArtifactArrangeView', { type: 1, parm: 2 })
export const ArtifactSkins = show('ArtifactSkinView', info(1))
export const ArtifactSkinsAsleep = show('ArtifactSkinView', info(3))
const inner = (name: 'ArtifactSkinPreView' | 'ArtifactSkinDecomposeView') => () => {
  Object.assign(DB.ins, { artifactDB })
  const wardrobe = wardrobeOf(info(1))
  return show(name, { wardrobe, look: wardrobe.looks[0]! })()
}
export const ArtifactSkinGains = inner('ArtifactSkinPreView')
export const ArtifactSkinDecompose = inner('ArtifactSkinDecomposeView')
