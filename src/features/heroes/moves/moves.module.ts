import type { MovesItemVo } from '#cells/moves-cell'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, type Reply } from '#net/messages'
import { Net } from '#net/socket'
import { keepFresh, oneByOne, spots } from '#play'
import { DB, PC, tip } from '#state'
import './moves.messages'
import './moves.store'

declare module '#names' {
  interface Notices {
    /** Moves have come, changed or gone. */
    NEWROLEMOVES_INFO_UPDATE: []
  }
  interface Modules {
    newRoleMovesModule: NewRoleMovesModule
  }
  interface Views {
    NewRoleMovesInfoView: [vo: MovesItemVo, showButtons: boolean, allowLock: boolean]
    /** 1: for an empty place, 2: in place of another. */
    NewRoleMovesSelectView: [action: number, pos: number]
    /** Two moves side by side: one that could be worn, and what is worn. */
    NewMovesCheckInfoView: [other: MovesItemVo, worn: MovesItemVo]
    NewRoleMovesStrongView: MovesItemVo
    NewMovesSelectItemView: { id: number; most: number; choose: (num: number) => void }
    /** The place whose move awakens. */
    NewRoleMovesJuexView: number
    NewRoleMovesWakeSuccess: number
    NewMovesComSelectView: undefined
    /** One that has just been won. */
    NewRoleMovesGetNewView: number
    NewMovesIllustraView: undefined
    NewMovesCheckAttrView: undefined
    /** 1: its lesser attributes, 2: those of awakening. */
    NewMovesCheckAttrView1: [vo: MovesItemVo, kind: number]
  }
}
mvc.later(
  () => import('./moves.views'),
  'NewRoleMovesInfoView',
  'NewRoleMovesSelectView',
  'NewMovesCheckInfoView',
  'NewRoleMovesJuexView',
  'NewRoleMovesWakeSuccess',
  'NewMovesIllustraView',
  'NewMovesCheckAttrView',
  'NewMovesCheckAttrView1',
)
mvc.later(() => import('./strengthen.views'), 'NewRoleMovesStrongView', 'NewMovesSelectItemView')
mvc.later(() => import('./combine.views'), 'NewMovesComSelectView', 'NewRoleMovesGetNewView')
spots.add('hero/tab/5', {
  func: PC.NEWROLE_MOVES,
  page: async () => (await import('./moves.page')).NewRoleMovesView,
  red: (hero) => DB.ins.movesDB.checkRed(hero),
})

export const ON = 0
export const OFF = 1

export class NewRoleMovesModule extends Module {
  private readonly step = oneByOne()
  /** On its way from one hero to another, which takes two requests: a cut between them would leave it with neither. */
  private passing?: { id: number; pid: number }
  override init() {
    Net.cmds.on(
      MsgConst.S_MOVES_INFO,
      (info) => {
        DB.ins.movesDB.setInfo(info)
        mvc.send('NEWROLEMOVES_INFO_UPDATE')
      },
      this,
    )
  }
  override takeServer = keepFresh({
    func: PC.NEWROLE_MOVES,
    ask: () =>
      MsgFun.moves_MovesInfo(({ moves }) => {
        DB.ins.movesDB.keepOnly(moves)
        const { id = 0, pid = 0 } = this.passing ?? {}
        this.passing = undefined
        if (moves.some((move) => move.id === id && !move.wearGeneralPid)) this.upOrDownMoves(ON, pid, [id])
      }),
  })
  upOrDownMoves = (action: number, pid: number, ids: number[]) =>
    this.step((back, refused) => MsgFun.moves_MovesUpOrDown(action, pid, ids, back, this, refused))
  /** Takes it from whoever wears it. */
  wear = (pid: number, { id, wearGeneralPid }: { id: number; wearGeneralPid: number }) =>
    this.step(
      (back, refused) => {
        const stay = () => {
          this.passing = undefined
          refused()
        }
        const put = () => MsgFun.moves_MovesUpOrDown(ON, pid, [id], back, this, stay)
        if (!wearGeneralPid) return put()
        this.passing = { id, pid }
        MsgFun.moves_MovesUpOrDown(OFF, wearGeneralPid, [id], put, this, stay)
      },
      () => {
        this.passing = undefined
        mvc.closeView('NewRoleMovesSelectView')
      },
    )
  /** `books`: "id_count" */
  strongMoves = (id: number, ids: number[], books: string[]) =>
    this.step(
      (back, refused) => MsgFun.moves_MovesStrong(id, ids, books, back, this, refused),
      () => tip('强化成功'),
    )
  lock = (id: number, lock: boolean) => MsgFun.moves_MovesLock(id, lock)
  wake = (id: number) =>
    this.step(
      (back, refused) => MsgFun.moves_MovesWake(id, back, this, refused),
      () => {
        mvc.closeView('NewRoleMovesJuexView')
        mvc.open('NewRoleMovesWakeSuccess', id)
      },
    )
  /** The first one rises, the others are spent on it. */
  combine = (ids: number[]) =>
    this.step(
      (back, refused) => MsgFun.moves_MovesCompound(ids, back, this, refused),
      ({ id }: Reply<'MOVES_COMPOUND'>) => mvc.open('NewRoleMovesGetNewView', id),
    )
}
ModuleMgr.newRoleMovesModule = new NewRoleMovesModule()
