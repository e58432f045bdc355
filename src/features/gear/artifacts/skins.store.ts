import { type ArtifactRow, artifactSkinRows, getArtifactSkin, getArtifactSkinLv, skillUnder } from '#battle/battle.tables'
import { ImgUrlUtil } from '#cells/img-url-util'
import { ModuleMgr, mvc } from '#mvc'
import { anyGrows, type Wardrobe } from '#play'
import { DB, valueAt } from '#state'
import type { ArtifactInfo } from './artifacts.store'

declare module '#names' {
  interface Stores {
    artifactSkinDB: ArtifactSkinDB
  }
}
/** How artifacts look. What the player has of their skins stands in their records. */
export class ArtifactSkinDB {
  /** The one on the screen. */
  get artifactInfo() {
    return DB.ins.artifactDB.getArtifactInfoById(DB.ins.artifactDB.seletArtifactId)
  }
  checkHaveSkin = (artifact: number) => this.getShowSkinList(artifact).length > 0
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
  /** Whether one of its skins can be had, or raised, now. */
  checkRed = (info: ArtifactInfo) => anyGrows(wardrobeOf(info))

  /** Its skill with a skin, if not said otherwise the one that it wears. */
  getArtifactSkillId = (info: ArtifactInfo, skin = 0) => info.getArtifactSkillId(info.levels.starLevel, skin || undefined)
  /** What a skin makes of a skill. */
  getArtifactSkillId2 = (skill: number, skin: number) => skillUnder(skin, skill)
  getArtifactIcon = (info: ArtifactInfo) => info.look.showIcon
  getArtifactName = (info: ArtifactInfo) => info.look.name
  getArtifactRid = (info: ArtifactInfo) => info.look.show
  getArtifactSkillDesc = (info: ArtifactInfo) => info.look.info
  getArtifactIconBySkinId = (skin: number, row: ArtifactRow) => (getArtifactSkin(skin) ?? row).showIcon
}
DB.ins.artifactSkinDB = new ArtifactSkinDB()

/** What an artifact can look like. */
export const wardrobeOf = (info: ArtifactInfo): Wardrobe => {
  const { tab, vo } = info
  const { artifactSkinDB: db } = DB.ins
  return {
    of: '神器',
    refuse: vo ? undefined : '请先解锁神器',
    looks: db.getShowSkinList(tab.id).map(({ id, name, info: text, quality, showIcon, lv }) => {
      const skill = {
        id: info.getArtifactSkillId(info.levels.starLevel, id),
        tap: () => mvc.open('AartifactSkinSkillDetailView', { info, skin: id }),
      }
      const color = DB.ins.bagDB.getColorByQuatily(quality)
      return { id, name, color, text, quality, picture: ImgUrlUtil.getItemIcon(showIcon), skill, top: Object.keys(lv).length - 1 }
    }),
    isOwned: db.checkIsActive,
    levelOf: db.getSkinLv,
    wornId: () => info.vo?.skinId ?? 0,
    gains: (id, level) => ({ all: getArtifactSkinLv(id, level)?.attrLv }),
    costOf: (id, level) => (level ? getArtifactSkinLv(id, level)?.costLv : getArtifactSkin(id)?.cost)?.slice(0, 1) ?? [],
    restOf: (id, level) => getArtifactSkinLv(id, level)?.recycle[0],
    unlock: (id) => ModuleMgr.artifactSkinModule.requestActive(id),
    levelUp: (id) => ModuleMgr.artifactSkinModule.requestLevelup(id),
    wear: (id) => ModuleMgr.artifactSkinModule.requestWear(tab.id, id),
    decompose: (id) => ModuleMgr.artifactSkinModule.requestDecompose(id),
  }
}
