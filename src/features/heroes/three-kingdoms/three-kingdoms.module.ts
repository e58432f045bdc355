import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, type Reply } from '#net/messages'
import { Net } from '#net/socket'
import { Draw, keepFresh, pay, spots, tellShort } from '#play'
import { DB, type ItemInfo, PC, tip } from '#state'
import './three-kingdoms.messages'
import type { Piece, ThreeKDB } from './three-kingdoms.store'
import './three-kingdoms.store'

declare module '#names' {
  interface Notices {
    THREEK_FIRESTSTAGE_INFO: []
    THREEK_SECONDSTAGE_INFO: []
    /** The book has been opened. */
    THREEK_UNLOCK_SUCC: []
  }
  interface Modules {
    threeKModule: ThreeKModule
  }
  interface Stores {
    threeKDB: ThreeKDB
  }
  interface Views {
    ThreeKTaskView: undefined
    ThreeKUnlockView: undefined
    ThreeKView: undefined
    ThreeKLevelView: undefined
    ThreeKAutoView: undefined
    /** A new piece beside the one that is worn; or only that. */
    ThreeKEquipView: { piece?: Piece; slot: number }
    ThreekEquipExtralRewardView: ItemInfo
  }
}
mvc.later(() => import('./seal.views'), 'ThreeKTaskView', 'ThreeKUnlockView')
mvc.later(() => import('./three-kingdoms.views'), PC.THREEK_STEP2, 'ThreeKView', 'ThreeKLevelView', 'ThreeKAutoView')
mvc.later(() => import('./pieces.views'), 'ThreeKEquipView', 'ThreekEquipExtralRewardView')
/** Where the game leads to the records. */
const ROUTE = 204_001
const db = DB.ins.threeKDB
const entrance = {
  func: PC.THREEK_STEP1,
  open: () => mvc.open(db.secondMsg ? 'ThreeKView' : 'ThreeKTaskView'),
}
spots.add('mansion/three-kingdoms', { ...entrance, red: db.checkRed })
spots.add(`route/${ROUTE}`, entrance)

export class ThreeKModule extends Module {
  /** One page at a time. */
  readonly draws = new Draw<Piece>((piece) => this.drawn(piece))
  /** After a cut the book may hold a piece that nobody has seen: no page turns before the server has told of it. */
  private isKnown = false
  override init() {
    Net.cmds.on(MsgConst.S_THREE_KING_FIRST_INFO, db.setFirst, db)
    Net.cmds.on(MsgConst.S_THREE_KING_SECOND_STAGE_INFO, this.told, this)
    Net.cmds.on('SOCEKT_CLOSE', () => {
      this.isKnown = false
      this.stop()
    })
  }
  requestFirstStageInfo = () => MsgFun.threeKing_ThreeKingFirstInfo()
  requestSecondStageInfo = () => MsgFun.threeKing_ThreeKingSecondStageInfo()
  override takeServer = keepFresh({
    func: PC.THREEK_STEP1,
    ask: () => {
      this.requestSecondStageInfo()
      if (!db.secondMsg) this.requestFirstStageInfo()
    },
    due: () => db.secondMsg?.nextLevelUpTime || Number.POSITIVE_INFINITY,
  })
  requestFirstStageAccopTask = (ids: number[]) => MsgFun.threeKing_ThreeKingFirstTask(ids, this.requestFirstStageInfo)
  requestFirstStageUnlock = () => MsgFun.threeKing_ThreeKingUnlock(this.requestSecondStageInfo)
  requestSecondStageAccopTask = (id: number) => MsgFun.threeKing_ThreeKingSecondTask(id, this.requestSecondStageInfo)
  requestLevelUp = () => MsgFun.threeKing_ThreeKingLevelUp(this.requestSecondStageInfo)
  requestSpeedUp = (count: number) => MsgFun.threeKing_ThreeKingSpeedUp(count, this.requestSecondStageInfo)
  /** It counts at once: pages may begin to turn before the server has it. */
  requestSecondStageUpdateConfig(config: Record<number, number>) {
    if (db.secondMsg) db.secondMsg.config = Object.entries(config).map(([key, value]) => ({ key: Number(key), value, valueStr: '' }))
    MsgFun.threeKing_ThreeKingConfig(Object.entries(config).map(([key, value]) => `${key}_${value}`))
  }
  /** Puts the new piece in its place, or lets it go. No page turns before that is done: the piece would be shown again. */
  requestEquip(isWorn: boolean) {
    const done = () => {
      this.draws.refused()
      if (db.autoDraw) this.draw(true)
    }
    this.draws.ask(() => MsgFun.threeKing_ThreeKingEquip(isWorn, done, this, done))
  }

  private told(info: Reply<'THREE_KING_SECOND_STAGE_INFO'>) {
    const before = db.secondMsg?.level
    this.isKnown = true
    db.secondMsg = info.level ? info : undefined
    if (before && info.level > before) tip(`三国志等级提升为${info.level}`)
    // The answer to the unlocking may have been lost with the line.
    if (!before && info.level && mvc.getView('ThreeKTaskView')?.isOpen) mvc.open('ThreeKView')
    mvc.send('THREEK_SECONDSTAGE_INFO')
  }

  /** Turns a page. A piece that still waits comes first, unless pages turn by themselves and it may go. */
  draw(isAuto = false) {
    if (!this.isKnown || this.draws.isBusy) return
    const { pending } = db
    if (pending && !(isAuto && db.checkIsContinue(pending))) return this.decide(pending)
    const send = () =>
      MsgFun.threeKing_ThreeKingDraw(
        isAuto,
        ({ equip }) => {
          const piece = { ...equip }
          db.setTempEquip(piece)
          this.draws.reply(piece)
        },
        this,
        () => {
          this.draws.refused()
          this.stop()
        },
      )
    const short = (missing: { id: number }) => {
      this.stop()
      tellShort(missing)
    }
    pay([db.pagePrice()], () => this.draws.ask(send), { short })
  }
  private drawn(piece: Piece) {
    if (!mvc.getView('ThreeKView')?.isOpen) return this.stop()
    if (db.checkIsContinue(piece)) this.draw(true)
    else this.decide(piece)
    ModuleMgr.popitemModule.delayPopExtral()
  }
  private decide(piece: Piece) {
    this.stop()
    mvc.open('ThreeKEquipView', { piece, slot: piece.type2 })
  }
  /** From now on pages turn by themselves, until the player or a piece stops it. */
  start() {
    if (!this.isKnown) return
    db.autoDraw = true
    this.draw(true)
    mvc.send('THREEK_SECONDSTAGE_INFO')
  }
  stop() {
    if (!db.autoDraw) return
    db.autoDraw = false
    mvc.send('THREEK_SECONDSTAGE_INFO')
  }
}
ModuleMgr.threeKModule = new ThreeKModule()
