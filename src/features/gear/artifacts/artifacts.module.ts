import { BattleType } from '#battle/battle-type'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgFun, type Reply, request } from '#net/messages'
import { keepFresh, oneByOne, spots } from '#play'
import { DB, type Item, PC } from '#state'
import './artifacts.messages'
import './artifacts.store'
import type { ArtifactInfo } from './artifacts.store'
import { ArtifactRedPoint } from './red-points'
import { GUIDE } from './rules'

/** The next steps, each with its price. A step that is still on its way changes them. */
export interface Steps {
  costs: () => readonly (readonly Item[])[]
  send: (times: number) => void
}
interface SkillAt {
  info: ArtifactInfo
  /** In place of the one that it wears. */
  skin?: number
}
declare module '#names' {
  interface Notices {
    UPDATE_ARTIFACT_PAGE: []
    /** Turns their hall to another one, by its place in the list. */
    ARTIFACT_ITEM_CELL_SELECTED: [index: number]
    /** Puts one into the lineup whose window is open, or takes it out, by its place in the list. */
    ARTIFACTARRAYING_SEL: [index: number]
    /** One has woken. */
    ARTIFACT_ACTIVE_MSG: []
    /** Their hall has closed. */
    UPDATE_ARTIFACT_MAIN: []
    /** The window of a lineup has closed. */
    ARTIFACT_ARRAY_CLOSE: []
  }
  interface Modules {
    artifactModule: ArtifactModule
  }
  interface Views {
    /** 0: strengthening, 1: forging. */
    ArtifactForgeMainView: number | undefined
    /** With `type` 1 only what it does in a fight. */
    ArtifactInfoView: ArtifactInfo | { data: ArtifactInfo; type: number }
    /** What it does now and at its next star; the second one under a skin. */
    ArtifactSkillDetailView: SkillAt
    AartifactSkinSkillDetailView: SkillAt
    ArtifactStarUpView: undefined
    ArtifactTalentView: undefined
    ArtifactReturnCheckView: ArtifactInfo
    ArtifactMulTimesView: Steps
    /** `parm`: the team. */
    ArtifactArrangeView: { type: number; parm: number; ids?: readonly number[] }
  }
}
const views = [
  'ArtifactForgeMainView',
  'ArtifactInfoView',
  'ArtifactSkillDetailView',
  'AartifactSkinSkillDetailView',
  'ArtifactStarUpView',
  'ArtifactTalentView',
  'ArtifactReturnCheckView',
  'ArtifactMulTimesView',
  'ArtifactArrangeView',
] as const
mvc.later(() => import('./artifacts.views'), PC.ARTIFACT, ...views)
const db = () => DB.ins.artifactDB
spots.add('mansion/artifact', {
  func: PC.ARTIFACT,
  open: () => mvc.open('ArtifactForgeMainView'),
  red: ArtifactRedPoint.checkEntryRedPoint,
})
const isRed = (check: (info: ArtifactInfo) => boolean) => () => {
  const { selArtifactInfo: shown } = db()
  return !!shown && check(shown)
}
spots.add('artifact/0', { red: isRed(ArtifactRedPoint.checkArtifactStengthRedPoint) })
spots.add('artifact/1', { red: isRed(ArtifactRedPoint.checkArtifactForgingRedPoint) })

type Lineup = Reply<'ARTIFACT_ARRANGE_INFO'>
export class ArtifactModule extends Module {
  private readonly step = oneByOne()
  override takeServer = keepFresh({
    func: PC.ARTIFACT,
    ask: () => {
      MsgFun.artifact_ArtifactList(({ artifacts }) => this.take({ data: artifacts }))
      MsgFun.artifact_ArtifactArrangeInfo(BattleType.MAIN_INS_FIGHT, (lineup) => this.keep(lineup))
    },
  })
  readonly take = ({ data }: Reply<'ARTIFACT_STAR_UP'>) => {
    db().update(data)
    mvc.send('UPDATE_ARTIFACT_PAGE')
  }
  private keep({ type, ids }: Lineup) {
    db().lineups[type] = ids
    mvc.send('UPDATE_ARTIFACT_PAGE')
  }
  private tell(lineup: Lineup) {
    this.keep(lineup)
    mvc.send('ARTIFACT_ARRANGEINFO', [...lineup.ids])
  }
  getArtifactArrangeInfo(type: number, opens = true) {
    const open = mvc.ifStillHere(({ ids }: Lineup) => mvc.open('ArtifactArrangeView', { type, parm: 1, ids }))
    MsgFun.artifact_ArtifactArrangeInfo(type, (lineup) => {
      this.tell(lineup)
      if (opens) open(lineup)
    })
  }
  saveArtifactArrange(type: number, ids: readonly number[], param = 0) {
    this.step(request(MsgFun.artifact_ArtifactArrangeSave, type, [...ids], param), (lineup: Lineup) => this.tell(lineup))
  }
  /** Wakes it, or gives it its next star. */
  artifactStarUp = (id: number) =>
    this.step(request(MsgFun.artifact_ArtifactStarUp, id), (reply) => {
      const wakes = !db().getArtifactInfoById(id)?.vo
      this.take(reply)
      if (wakes) mvc.send('ARTIFACT_ACTIVE_MSG')
      this.leadOn()
    })
  /** The guide begins at the main screen, and the player is here already. */
  private leadOn() {
    const { guideModule: guide } = ModuleMgr
    if (guide?.currInfo.level !== GUIDE || !mvc.getView('ArtifactForgeMainView')?.isOpen) return
    for (const step of ['SGZ_BTN', 'TAP 神器']) guide.goNextStep(step)
  }
  artifactStrengthen = (id: number, times = 1) => this.step(request(MsgFun.artifact_ArtifactStrengthen, id, times), this.take)
  artifactTalent = (id: number, times = 1) => this.step(request(MsgFun.artifact_ArtifactTalent, id, times), this.take)
  artifactForge = (id: number, times = 1) => this.step(request(MsgFun.artifact_ArtifactForge, id, times), this.take)
  artifactBackLevel = (id: number) => this.step(request(MsgFun.artifact_ArtifactBackLevel, id), this.take)
}
ModuleMgr.artifactModule = new ArtifactModule()
