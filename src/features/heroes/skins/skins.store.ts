import { picturesOf } from '#battle/battle.tables'
import { ImgUrlUtil } from '#cells/img-url-util'
import { ModuleMgr } from '#mvc'
import { anyGrows, canGrow, type Wardrobe } from '#play'
import { type FighterSkinRow, getFighter, getFighterSkin, getFighterSkinLv } from '#play/players'
import { DB, type Item, JsonTabs, type Pair, rowsOf, valueAt } from '#state'

declare module '#names' {
  interface Stores {
    fighterSkinDB: FighterSkinDB
  }
}
const MODEL = 2

/** Whose skins the player has, and how every hero looks, owned or not. */
export class FighterSkinDB {
  skinInfo: number[] = []
  skinLevelInfo: Pair[] = []

  updateSkinActiveList(_tid: number, skin: number, level: number) {
    if (!this.checkIsActive(skin)) this.skinInfo.push(skin)
    this.updateLv(skin, level)
  }
  updateLv(key: number, value: number) {
    this.skinLevelInfo = [...this.skinLevelInfo.filter((pair) => pair.key !== key), { key, value }]
  }
  deleteSkin(skin: number) {
    this.skinInfo = this.skinInfo.filter((id) => id !== skin)
    this.skinLevelInfo = this.skinLevelInfo.filter(({ key }) => key !== skin)
  }

  checkIsActive = (skin: number) => this.skinInfo.includes(skin)
  getSkinLv = (skin: number) => valueAt(this.skinLevelInfo, skin)
  getShowSkinList = (tid: number) =>
    rowsOf((JsonTabs.getTabDatas('fighterSkin') ?? {}) as Record<number, FighterSkinRow>).filter(({ fighter }) => fighter === tid)
  checkHaveSkin = (tid: number) => this.getShowSkinList(tid).length > 0
  private grows(skin: number) {
    const wardrobe = wardrobeOf(getFighterSkin(skin)?.fighter ?? 0)
    return wardrobe.looks.some((look) => look.id === skin && canGrow(wardrobe, look))
  }
  /** Whether the player could have a skin now. */
  checkCanActive = (skin: number) => !this.checkIsActive(skin) && this.grows(skin)
  /** Whether he could raise one that he has. */
  checkCanUp = (skin: number) => this.checkIsActive(skin) && this.grows(skin)
  /** Either of them, for one of a hero's. */
  checkRed = ({ vo }: { vo: { tid: number } }) => anyGrows(wardrobeOf(vo.tid))

  getFighterSkinIdByTid = (tid: number) => DB.ins.roleDB?.getInfoByTID(tid)?.vo.wearSkin ?? 0
  /** The name of a hero's pictures under a skin, or of kind 2 that of his figure. */
  getSkinRes = (tid: number, skin = 0, kind = 1) => picturesOf(tid, skin)[kind === MODEL ? 'figure' : 'portrait']
  getSkinName = (tid: number, skin = this.getFighterSkinIdByTid(tid)) => (getFighterSkin(skin) ?? getFighter(tid))?.name ?? ''
  /** The pack of his moving portrait; a skin without one keeps still. */
  getSkinGD = (tid: number, skin = 0) => (getFighterSkin(skin) ?? getFighter(tid))?.gdNew ?? ''
  /** The skill that his skin puts in the place of this one. */
  getSkillId = ({ wearSkin = 0 }: { wearSkin?: number }, skill: number) =>
    getFighterSkin(wearSkin)?.skill?.find(({ old }) => old === skill)?.now ?? skill
}
DB.ins.fighterSkinDB = new FighterSkinDB()

/** What a hero can look like. `isShown`: only to be looked at. */
export const wardrobeOf = (tid: number, isShown = false): Wardrobe => {
  const { fighterSkinDB: db } = DB.ins
  const rows = db.getShowSkinList(tid)
  const rowOf = (id: number) => rows.find((row) => row.id === id)
  const first = (list: readonly Item[] = []) => list.slice(0, 1)
  return {
    of: '武将',
    isShown,
    looks: rows.map(({ id, name, quality, rid, time, skillDes, lv }) => ({
      id,
      name,
      quality,
      picture: ImgUrlUtil.getItemIcon(rid),
      text: skillDes,
      note: time === -1 ? '' : `${time}小时后过期`,
      top: Object.keys(lv).length - 1,
    })),
    isOwned: db.checkIsActive,
    levelOf: db.getSkinLv,
    wornId: () => db.getFighterSkinIdByTid(tid),
    gains: (id, level) => {
      const { attrOwn: own = [], attrAll: all = [] } = getFighterSkinLv(id, level) ?? {}
      return { own, all }
    },
    costOf: (id, level) => first(level ? getFighterSkinLv(id, level)?.costLv : rowOf(id)?.cost),
    restOf: (id, level) => getFighterSkinLv(id, level)?.recycle[0],
    unlock: (id) => ModuleMgr.fighterSkinModule.requestActive(tid, id),
    levelUp: (id) => ModuleMgr.fighterSkinModule.requestLevelup(id),
    wear: (id) => ModuleMgr.fighterSkinModule.requestWear(tid, id),
    decompose: (id) => ModuleMgr.fighterSkinModule.requestDecompose(id),
  }
}
