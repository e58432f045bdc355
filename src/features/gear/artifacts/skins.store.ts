import { type ArtifactRow, artifactSkinRows, getArtifactSkin } from '#battle/battle.tables'
import { DB, valueAt } from '#state'
import type { ArtifactInfo } from './artifacts.store'

declare module '#names' {
  interface Stores {
    artifactSkinDB: ArtifactSkinDB
  }
}
/** How artifacts look. What the player has of their skins stands in their records. */
export class ArtifactSkinDB {
  getShowSkinList = (artifact: number) => artifactSkinRows().filter(({ link }) => link === artifact)
  private bearerOf = (skin: number) => DB.ins.artifactDB.getArtifactInfoById(getArtifactSkin(skin)?.link ?? 0)
  private activeIn = (skin: number) => this.bearerOf(skin)?.vo?.activatedSkins ?? []
  checkIsActive = (skin: number) => this.activeIn(skin).some(({ key }) => key === skin)
  getSkinLv = (skin: number) => valueAt(this.activeIn(skin), skin)
  /** It is there, with this level. */
  updateSkinActiveList(skin: number, level = 0) {
    const vo = this.bearerOf(skin)?.vo
    const known = vo?.activatedSkins.find(({ key }) => key === skin)
    if (known) known.value = level
    else vo?.activatedSkins.push({ key: skin, value: level })
  }
  /** It has been taken apart. */
  deleteSkin(skin: number) {
    const bearer = this.bearerOf(skin)
    if (!bearer?.vo) return
    const { vo } = bearer
    const activatedSkins = vo.activatedSkins.filter(({ key }) => key !== skin)
    bearer.vo = { ...vo, activatedSkins, skinId: vo.skinId === skin ? 0 : vo.skinId }
  }

  getArtifactIcon = (info: ArtifactInfo) => info.look.showIcon
  getArtifactName = (info: ArtifactInfo) => info.look.name
  getArtifactRid = (info: ArtifactInfo) => info.look.show
  getArtifactSkillDesc = (info: ArtifactInfo) => info.look.info
  getArtifactIconBySkinId = (skin: number, row: ArtifactRow) => (getArtifactSkin(skin) ?? row).showIcon
}
DB.ins.artifactSkinDB = new ArtifactSkinDB()
