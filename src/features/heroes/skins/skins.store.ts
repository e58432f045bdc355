import { getNpcNew } from '#battle/battle.tables'
import { shortOf } from '#play'
import { type FighterSkinRow, getFighter, getFighterSkin, getFighterSkinLv } from '#play/players'
import { DB, JsonTabs, type Pair, rowsOf, valueAt } from '#state'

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
  /** Whether the player could have a skin now. */
  checkCanActive(skin: number) {
    const { cost } = getFighterSkin(skin) ?? {}
    return !!cost && !this.checkIsActive(skin) && !shortOf(cost.slice(0, 1))
  }
  /** Whether he could raise one that he has. */
  checkCanUp(skin: number) {
    const { costLv } = getFighterSkinLv(skin, this.getSkinLv(skin) + 1) ?? {}
    return !!costLv && this.checkIsActive(skin) && !shortOf(costLv.slice(0, 1))
  }
  /** Either of them, for one of a hero's. */
  checkRed = ({ vo }: { vo: { tid: number } }) =>
    this.getShowSkinList(vo.tid).some(({ id }) => this.checkCanActive(id) || this.checkCanUp(id))

  getFighterSkinIdByTid = (tid: number) => DB.ins.roleDB?.getInfoByTID(tid)?.vo.wearSkin ?? 0
  /** The name of a hero's pictures under a skin, or of kind 2 that of his figure. */
  getSkinRes(tid: number, skin = 0, kind = 1) {
    const look = getFighterSkin(skin) ?? getFighter(tid)
    return (kind === MODEL ? look?.modelId : (look?.rid ?? look?.modelId)) ?? String(getNpcNew(tid)?.model ?? '')
  }
  getSkinName = (tid: number, skin = this.getFighterSkinIdByTid(tid)) => (getFighterSkin(skin) ?? getFighter(tid))?.name ?? ''
  /** The pack of his moving portrait; a skin without one keeps still. */
  getSkinGD = (tid: number, skin = 0) => (getFighterSkin(skin) ?? getFighter(tid))?.gdNew ?? ''
  /** The skill that his skin puts in the place of this one. */
  getSkillId = ({ wearSkin = 0 }: { wearSkin?: number }, skill: number) =>
    getFighterSkin(wearSkin)?.skill?.find(({ old }) => old === skill)?.now ?? skill
}
DB.ins.fighterSkinDB = new FighterSkinDB()
