import type { MovesItemVo } from '#cells/moves-cell'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, type Reply, request } from '#net/messages'
import { Net } from '#net/socket'
import { keepFresh, oneByOne, spots } from '#play'
import { DB, PC, tip } from '#state'
import './moves.messages'
import { asShown } from './moves.store'

declare module '#names' {
  interface Notices {
    /** Moves have come, changed or gone. */
    NEWROLEMOVES_INFO_UPDATE: []
    NEWROLEMOVES_LOCK_UPDATE: [id: number]
    /** A book or move has been chosen (1) for the one that learns, or put back (2). */
    NEWROLEMOVES_STRONG_SELECT_UPDATE: [change: [id: number, kind: number]]
    /** Their red dots may have changed. */
    NEWROLEMOVES_RED_UPDATE: []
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

type Moves = Reply<'MOVES_INFO'>['moves']
type Step = Parameters<ReturnType<typeof oneByOne>>[0]

export class NewRoleMovesModule extends Module {
  private readonly step = oneByOne()
  /** If the line is cut before the answer has come: looks in the whole list for what has become of the step, and does what is left of it. */
  private follow?: (moves: Moves) => void
  override init() {
    Net.cmds.on(
      MsgConst.S_MOVES_INFO,
      (info) => {
        DB.ins.movesDB.setInfo(info)
        mvc.send('NEWROLEMOVES_INFO_UPDATE')
        mvc.send('NEWROLEMOVES_RED_UPDATE')
      },
      this,
    )
  }
  override takeServer = keepFresh({
    func: PC.NEWROLE_MOVES,
    ask: () =>
      MsgFun.moves_MovesInfo(({ moves }) => {
        const { follow } = this
        this.follow = undefined
        follow?.(moves)
        DB.ins.movesDB.keepOnly(moves)
      }),
  })
  private followed<R>(follow: (moves: Moves) => void, send: Step, take: (reply: R) => void) {
    this.step<R>(
      (back, refused) => {
        this.follow = follow
        send(back as never, () => {
          this.follow = undefined
          refused()
        })
      },
      (reply) => {
        this.follow = undefined
        take(reply)
      },
    )
  }
  upOrDownMoves = (action: number, pid: number, ids: number[]) => this.step(request(MsgFun.moves_MovesUpOrDown, action, pid, ids))
  /** Takes it from whoever wears it, which is another request: a cut between them would leave it with neither. */
  wear = (pid: number, { id, wearGeneralPid }: { id: number; wearGeneralPid: number }) =>
    this.followed(
      (moves) => moves.some((move) => move.id === id && !move.wearGeneralPid) && wearGeneralPid && this.upOrDownMoves(ON, pid, [id]),
      (back, refused) => {
        const put = () => MsgFun.moves_MovesUpOrDown(ON, pid, [id], back, this, refused)
        if (wearGeneralPid) MsgFun.moves_MovesUpOrDown(OFF, wearGeneralPid, [id], put, this, refused)
        else put()
      },
      () => mvc.closeView('NewRoleMovesSelectView'),
    )
  /** `books`: "id_count" */
  strongMoves = (id: number, ids: number[], books: string[]) =>
    this.step(request(MsgFun.moves_MovesStrong, id, ids, books), () => tip('强化成功'))
  lock = (id: number, lock: boolean | number) => MsgFun.moves_MovesLock(id, lock, () => mvc.send('NEWROLEMOVES_LOCK_UPDATE', id))
  /** A record as cells show it; `isOwn`: the player has it. */
  setInfo = asShown
  wake(id: number) {
    const celebrate = () => {
      mvc.closeView('NewRoleMovesJuexView')
      mvc.open('NewRoleMovesWakeSuccess', id)
    }
    this.followed(
      (moves) => moves.some((move) => move.id === id && move.wakeStage) && celebrate(),
      request(MsgFun.moves_MovesWake, id),
      celebrate,
    )
  }
  /** The first one rises, the others are spent on it. */
  combine(ids: number[]) {
    const known = new Set(DB.ins.movesDB.movesListInfo.keys().map(Number))
    const celebrate = ({ id }: Reply<'MOVES_COMPOUND'>) => mvc.open('NewRoleMovesGetNewView', id)
    this.followed(
      (moves) => {
        const made = moves.find(({ id }) => !known.has(id))
        if (made && !moves.some(({ id }) => ids.includes(id))) celebrate(made)
      },
      request(MsgFun.moves_MovesCompound, ids),
      celebrate,
    )
  }
}
ModuleMgr.newRoleMovesModule = new NewRoleMovesModule()
