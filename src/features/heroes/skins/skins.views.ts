import { pictureOf } from '#cells/draw-item'
import { drawStage } from '#cells/hero-stage'
import { FOOT } from '#framework/layout/frames'
import { ModuleMgr } from '#mvc'
import { getFighterSkinLv } from '#play/players'
import { DB, type Item } from '#state'
import { type Look, LookDecomposeWin, LookGainsWin, type LookParam, type Wardrobe, WardrobeWin } from '#windows/wardrobe'
import { PAGE } from '#windows/wardrobe.layout'

/** A hero's number; with `type` his looks are only shown. */
type Param = number | { fighterId: number; type?: number; layer?: number }
declare module '#names' {
  interface Views {
    FighterSkinView: Param
    FighterSkinPreView: LookParam
    FighterSkinDecomposeView: LookParam
  }
}

const wardrobeOf = (tid: number, isShown: boolean): Wardrobe => {
  const { fighterSkinDB: db } = DB.ins
  const { fighterSkinModule: module } = ModuleMgr
  const rows = db.getShowSkinList(tid)
  const rowOf = (id: number) => rows.find((row) => row.id === id)
  const first = (list: readonly Item[] = []) => list.slice(0, 1)
  return {
    isShown,
    looks: rows.map(({ id, name, quality, rid, time, skillDes, lv }) => ({
      id,
      name,
      quality,
      picture: pictureOf(rid),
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
    unlock: (id) => module.requestActive(tid, id),
    levelUp: module.requestLevelup,
    wear: (id) => module.requestWear(tid, id),
    decompose: module.requestDecompose,
  }
}
export class FighterSkinView extends WardrobeWin<Param> {
  static NAME = 'FighterSkinView'
  override readonly others = { gains: 'FighterSkinPreView', decompose: 'FighterSkinDecomposeView' } as const
  override wardrobeOf(param: Param) {
    return typeof param === 'number' ? wardrobeOf(param, false) : wardrobeOf(param.fighterId, !!param.type)
  }
  override show({ id }: Look) {
    const { param } = this
    drawStage(this.ui, { tid: typeof param === 'number' ? param : param.fighterId, skin: id }, FOOT + PAGE)
  }
}
export class FighterSkinPreView extends LookGainsWin {
  static NAME = 'FighterSkinPreView'
}
export class FighterSkinDecomposeView extends LookDecomposeWin {
  static NAME = 'FighterSkinDecomposeView'
}
