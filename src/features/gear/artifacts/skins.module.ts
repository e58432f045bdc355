import { getArtifactSkin, getArtifactSkinLv } from '#battle/battle.tables'
import { ImgUrlUtil } from '#cells/img-url-util'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgFun, type Reply, request } from '#net/messages'
import { oneByOne, type Wardrobe } from '#play'
import { DB, tip } from '#state'
import './skins.store'
import type { ArtifactInfo } from './artifacts.store'

declare module '#names' {
  interface Notices {
    ARTIFACT_SKIN_INFO: []
  }
  interface Modules {
    artifactSkinModule: ArtifactSkinModule
  }
  interface Views {
    ArtifactSkinView: ArtifactInfo
  }
}
mvc.later(() => import('./skins.views'), 'ArtifactSkinView', 'ArtifactSkinPreView', 'ArtifactSkinDecomposeView')

const db = () => DB.ins.artifactSkinDB
/** What an artifact can look like. */
export const wardrobeOf = (info: ArtifactInfo): Wardrobe => {
  const { tab, vo } = info
  const module = ModuleMgr.artifactSkinModule
  return {
    of: '神器',
    refuse: vo ? undefined : '请先解锁神器',
    looks: db()
      .getShowSkinList(tab.id)
      .map(({ id, name, info: text, quality, showIcon, lv }) => {
        const skill = {
          id: info.getArtifactSkillId(info.levels.starLevel, id),
          tap: () => mvc.open('AartifactSkinSkillDetailView', { info, skin: id }),
        }
        const color = DB.ins.bagDB.getColorByQuatily(quality)
        return { id, name, color, text, quality, picture: ImgUrlUtil.getItemIcon(showIcon), skill, top: Object.keys(lv).length - 1 }
      }),
    isOwned: db().checkIsActive,
    levelOf: db().getSkinLv,
    wornId: () => info.vo?.skinId ?? 0,
    gains: (id, level) => ({ all: getArtifactSkinLv(id, level)?.attrLv }),
    costOf: (id, level) => (level ? getArtifactSkinLv(id, level)?.costLv : getArtifactSkin(id)?.cost)?.slice(0, 1) ?? [],
    restOf: (id, level) => getArtifactSkinLv(id, level)?.recycle[0],
    unlock: module.requestActive,
    levelUp: module.requestLevelup,
    wear: (id) => module.requestWear(tab.id, id),
    decompose: module.requestDecompose,
  }
}

type Changed = Reply<'ARTIFACT_SKIN_ACTIVATE'> & Reply<'ARTIFACT_SKIN_LEVELUP'>
export class ArtifactSkinModule extends Module {
  private readonly step = oneByOne()
  /** The record may still tell of before: what the answer says besides counts. */
  private keep = (what: string, { data, skinId, level, wearSkin }: Partial<Changed> & Pick<Changed, 'data' | 'skinId'>) => {
    tip(what)
    ModuleMgr.artifactModule.take({ data: [wearSkin ? { ...data, skinId: wearSkin } : data] })
    db().updateSkinActiveList(skinId, level)
    mvc.send('ARTIFACT_SKIN_INFO')
  }
  requestActive = (skin: number) => this.step(request(MsgFun.artifact_ArtifactSkinActivate, skin), (reply) => this.keep('激活成功', reply))
  requestLevelup = (skin: number) => this.step(request(MsgFun.artifact_ArtifactSkinLevelup, skin), (reply) => this.keep('升级成功', reply))
  /** 0 takes it off. */
  requestWear = (artifact: number, skin: number) =>
    this.step(request(MsgFun.artifact_ArtifactSkinWear, artifact, skin), ({ id, skinId }) => {
      const info = DB.ins.artifactDB.getArtifactInfoById(id)
      if (info?.vo) info.vo = { ...info.vo, skinId }
      mvc.send('ARTIFACT_SKIN_INFO')
    })
  requestDecompose = (skin: number) =>
    MsgFun.artifact_ArtifactSkinDecompose(skin, ({ skinId }) => {
      db().deleteSkin(skinId)
      mvc.closeView('ArtifactSkinDecomposeView')
      mvc.send('ARTIFACT_SKIN_INFO')
    })
}
ModuleMgr.artifactSkinModule = new ArtifactSkinModule()
