import { fighterSkinRows, getFighter, getFighterSkin } from '#play/players'
import { DB } from '#state'

declare module '#names' {
  interface Stores {
    fighterSkinDB: FighterSkinDB
  }
}
const MODEL = 2

export class FighterSkinDB {
  /** The name of a hero's pictures under a skin, or of kind 2 that of his figure. */
  getSkinRes(tid: number, skin = 0, kind = 1) {
    const look = getFighterSkin(skin) ?? getFighter(tid)
    return (kind === MODEL ? look?.modelId : (look?.rid ?? look?.modelId)) ?? ''
  }
  checkHaveSkin = (tid: number) => fighterSkinRows().some(({ fighter }) => fighter === tid)
  /** The pack of his moving portrait. */
  getSkinGD = (tid: number, skin = 0) => (skin ? '' : (getFighter(tid)?.gdNew ?? ''))
  getSkinName = (tid: number, skin = DB.ins.roleDB?.getInfoByTID(tid)?.vo.wearSkin ?? 0) =>
    (getFighterSkin(skin) ?? getFighter(tid))?.name ?? ''
  /** The skill that his skin puts in the place of this one. */
  getSkillId = ({ wearSkin = 0 }: { wearSkin?: number }, skill: number) =>
    getFighterSkin(wearSkin)?.skill?.find(({ old }) => old === skill)?.now ?? skill
}
DB.ins.fighterSkinDB = new FighterSkinDB()
