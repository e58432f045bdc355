import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, request } from '#net/messages'
import { Net } from '#net/socket'
import { keepFresh, oneByOne, spots } from '#play'
import { DB, PC, tip } from '#state'
import './skins.messages'
import './skins.store'

declare module '#names' {
  interface Notices {
    /** What the player has of skins, or who wears which, has changed. */
    FIGHTER_SKIN_INFO: []
    FIGHTER_SKIN_LEVELUP: []
  }
  interface Modules {
    fighterSkinModule: FighterSkinModule
  }
}
mvc.later(() => import('./skins.views'), 'FighterSkinView', 'FighterSkinPreView', 'FighterSkinDecomposeView')

spots.add('hero/growth/skin', {
  func: PC.FIGHTER_SKIN,
  shown: ({ vo }) => DB.ins.fighterSkinDB.checkHaveSkin(vo.tid),
  red: (hero) => DB.ins.fighterSkinDB.checkRed(hero),
  open: ({ vo }) => mvc.open('FighterSkinView', vo.tid),
})

export class FighterSkinModule extends Module {
  override init() {
    Net.cmds.on(MsgConst.S_FIGHTER_SKIN_EXPIRE_NOTIFY, this.requestInfo, this)
  }
  override takeServer = keepFresh({ func: PC.FIGHTER_SKIN, ask: () => this.requestInfo() })
  requestInfo() {
    if (!DB.ins.isOpenFunc(PC.FIGHTER_SKIN)) return
    MsgFun.fighterskin_FighterSkinGetInfo(({ skins, skinLevels }) => {
      const { fighterSkinDB: db, roleDB } = DB.ins
      db.skinInfo = skins
      db.skinLevelInfo = skinLevels
      // One that has run out comes off at once.
      for (const { vo } of roleDB.getAllFighter()) if (vo.wearSkin && !skins.includes(vo.wearSkin)) vo.wearSkin = 0
      mvc.send('FIGHTER_SKIN_INFO')
    })
  }
  private readonly step = oneByOne()
  requestActive = (tid: number, skin: number) =>
    this.step(request(MsgFun.fighterskin_FighterSkinUnlock, tid, skin), ({ fighterId, skinId, wearSkin }) => {
      tip('解锁成功')
      DB.ins.fighterSkinDB.updateSkinActiveList(fighterId, skinId, 0)
      this.dress(fighterId, wearSkin || undefined)
    })
  requestLevelup = (skin: number) =>
    this.step(request(MsgFun.fighterskin_FighterSkinLevelup, skin), ({ skinId, level }) => {
      tip('升级成功')
      mvc.send('FIGHTER_SKIN_LEVELUP')
      DB.ins.fighterSkinDB.updateLv(skinId, level)
      mvc.send('FIGHTER_SKIN_INFO')
    })
  /** 0 takes it off. */
  requestWear = (tid: number, skin: number) =>
    this.step(request(MsgFun.fighterskin_FighterSkinWear, tid, skin), ({ fighterId, skinId }) => this.dress(fighterId, skinId))
  requestDecompose = (skin: number) =>
    MsgFun.fighterskin_FighterSkinDecompose(skin, ({ skinId }) => {
      DB.ins.fighterSkinDB.deleteSkin(skinId)
      mvc.closeView('FighterSkinDecomposeView')
      const wearer = DB.ins.roleDB.getAllFighter().find(({ vo }) => vo.wearSkin === skinId)
      this.dress(wearer?.vo.tid ?? 0, 0)
    })
  /** All copies of a hero wear the same. */
  private dress(tid: number, skin?: number) {
    if (skin !== undefined) for (const { vo } of DB.ins.roleDB.getFighterListByTid(tid)) vo.wearSkin = skin
    mvc.send('FIGHTER_SKIN_INFO')
  }
}
ModuleMgr.fighterSkinModule = new FighterSkinModule()
