import type { CampRank } from '#battle/battle.tables'
import { BattleType } from '#battle/battle-type'
import { fights } from '#battle/kinds'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun } from '#net/messages'
import { Net } from '#net/socket'
import { prepareFight } from '#play/fights'
import { DB } from '#state/db'
import { tip } from '#state/say'
import type { ArrayingViewVO, FightOrder } from './arraying-vo'
import type { Heroes } from './camp-bonus'
import type { Standing } from './lineups'
import '#battle/battle.store'
import './arraying.store'
import './formation.messages'

declare module '#names' {
  interface Notices {
    /** A lineup has been saved. */
    ARRAYING_EDIT_INFO: [fights: boolean]
    /** The server has been asked to save one, or has refused. */
    ARRAYING_SAVING: []
  }
  interface Modules {
    arrayingModule: ArrayingModule
  }
  interface Views {
    /** `layer`: for openers that stand on a higher one. */
    ArrayingView: (Partial<ArrayingViewVO> & { layer?: number }) | { vo: Partial<ArrayingViewVO>; layer: number }
    CampAttrView: Heroes
    /** The kind of battle. */
    ArrayingBeautyView: number
    /** `shown`: the team that takes another one's place. */
    ArrayingTeamView: { callBack: (team: Standing) => void; shown: Standing }
    ChangeArrayingView: { callBack: (choice: { tab: CampRank }) => void; curUseingCampData?: CampRank }
  }
}
mvc.later(() => import('./arraying-view'), 'ArrayingView')
mvc.later(() => import('./side-panels'), 'CampAttrView', 'ArrayingBeautyView', 'ChangeArrayingView', 'ArrayingTeamView')

const MAIN = BattleType.MAIN_INS_FIGHT

/** Brings lineups from the server and back, and fights into which they go. */
export class ArrayingModule extends Module {
  private waiting = 0
  /** Whether a fight was asked for that hasn't been heard of yet. The story's doesn't count: its editor turns to the next stage. */
  private isBeginning = false

  override init() {
    Net.cmds.on(MsgConst.S_LINEUP_INFO, ({ all }) => {
      for (const { type, lineups } of all) DB.ins.arrayingDB.setParamData(type, lineups)
    })
  }
  /** What was asked on the old line is never answered. A fight may have been fought unseen: its feature tells what is to be fought now. */
  override takeServer() {
    this.wait(-this.waiting)
    if (!this.isBeginning) return
    this.isBeginning = DB.ins.battleDB.isJump = false
    mvc.getView('ArrayingView')?.close()
  }
  /** Until the server has answered, another tap would begin a second fight. */
  get isSaving() {
    return this.waiting > 0 || DB.ins.battleDB.isOpening
  }
  private wait(more: number) {
    if (!more) return
    this.waiting = Math.max(0, this.waiting + more)
    mvc.send('ARRAYING_SAVING')
  }

  /** `kind` 1: all teams, 3: those of a defence. */
  getInfo(kind: number, type: number) {
    const tell = () => mvc.send('ARRAYING_UPDATE_INFO') // also when refused: the editor waits for it
    MsgFun.lineup_GetLineup(
      kind,
      type,
      ({ lineups }) => {
        DB.ins.arrayingDB.setParamData(type, lineups)
        tell()
      },
      this,
      tell,
    )
  }
  /** Saves the lineup that was edited, and begins its fight. */
  edit(type: number, fights = true, artifactIds: number[] = []) {
    const texts = this.textsOf(type, fights)
    if (!texts) return
    const { arrayingType, battleType } = DB.ins.arrayingDB
    const fight = type === arrayingType ? battleType : type // a kind of fight may have several lineups
    this.save(type, texts, fights ? fight : 0, artifactIds)
  }
  private textsOf(type: number, fights: boolean) {
    if (this.isSaving) return
    const teams = DB.ins.arrayingDB.getEditParam(type)
    const empty = teams.filter(({ isAllEmpty }) => isAllEmpty).length
    if (fights ? empty || !teams.length : empty === teams.length) return tip('请先上阵武将')
    return teams.map(({ s }) => s)
  }
  /** `fight`: the kind of fight that follows, if one does. */
  private save(type: number, texts: string[], fight = 0, artifactIds: number[] = []) {
    this.wait(1)
    this.isBeginning = !!fight && fight !== MAIN
    if (fight) DB.ins.battleDB.isJump = !!fights.of(fight).isSkipped?.() // not as the last fight was
    MsgFun.lineup_SaveLineup(
      type,
      texts,
      artifactIds,
      fight ? DB.ins.arrayingDB.battleParam : '',
      fight,
      ({ lineups }) => {
        DB.ins.arrayingDB.setParamData(type, lineups)
        this.isBeginning = false
        this.wait(-1)
        mvc.send('ARRAYING_EDIT_INFO', !!fight)
      },
      this,
      () => {
        this.isBeginning = false
        this.wait(-1)
        if (!fight) return
        DB.ins.battleDB.isJump = false
        mvc.send('FIGHT_REFUSED', fight)
      },
    )
  }
  /** Keeps the lineup that is edited for all kinds that wait for an attack, too. */
  useForAll(type: number) {
    const texts = this.textsOf(type, false)
    if (texts) for (const one of DB.ins.arrayingDB.arrayingBattleTypeList) this.save(one, texts)
  }
  sendEditToServer2 = (texts: string[]) => this.save(MAIN, texts)
  sendEditToServer3 = (type: number, texts: string[]) => this.save(type, texts)
  /** The fight button of features whose teams bring artifacts of their own. */
  becomeBattle = ({ type, aIds }: FightOrder) => this.edit(type, true, aIds)

  /** Prepares the next stage of the story; once it is told, only the main lineup. */
  openMainInsArrayingView(callback?: () => void) {
    prepareFight(MAIN, DB.ins.worldMapDB?.getCurInsTab()?.insId, { initCallBack: callback })
  }
}
ModuleMgr.arrayingModule = new ArrayingModule()
