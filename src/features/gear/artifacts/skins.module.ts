import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgFun, type Reply, request } from '#net/messages'
import { oneByOne } from '#play'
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
