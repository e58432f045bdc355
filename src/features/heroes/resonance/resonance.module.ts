/*
 * Keeps the crystal's state in step with the server and ties the feature to its entrances. Each
 * answer carries the full lists; `take` stores them and then sends `RESONANCE_UPDATE`. Placing and
 * removing share one `step` guard, and `keepFresh` asks for the state by means of `getInfo`.
 */
import { current } from '#features/heroes/roster/fighter-info'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgFun, type Reply, request } from '#net/messages'
import { keepFresh, lastPassed, oneByOne, reasonsToKeep, spots } from '#play'
import { DB, PC } from '#state'
import '#features/heroes/roster/cultivation.module'
import './resonance.messages'
import './resonance.store'

type Info = Reply<'RESONANCE_INFO'>
declare module '#names' {
  interface Notices {
    RESONANCE_UPDATE: []
  }
  interface Modules {
    resonanceModule: ResonanceModule
  }
  interface Views {
    ResonanceMainView: undefined
    /** Of this place, from 0. */
    ResonanceSelectWin: number
    ResonanceDownWin: number
    /** A hero who has just come into the crystal. */
    ResonanceTipWin: number
  }
}
const windows = ['ResonanceMainView', 'ResonanceSelectWin', 'ResonanceDownWin', 'ResonanceTipWin'] as const
mvc.later(() => import('./resonance.views'), PC.RESONANCE, ...windows)
/**
 * One object for both spots, so the icon and the fief show the same red dot.
 */
const entrance = { func: PC.RESONANCE, red: () => DB.ins.resonanceDB.checkRed() }
spots.add(`icon/${PC.RESONANCE}`, entrance)
spots.add(`fief/${PC.RESONANCE}`, entrance)
reasonsToKeep.push({
  // Looks up the current record, as the one handed in may be older than his last change in the
  // crystal.
  holds: ({ vo }) => !!current({ vo })?.vo.resonance,
  question: '该武将正在共鸣中，是否前往卸下？',
  way: () => mvc.open('ResonanceMainView'),
})

export class ResonanceModule extends Module {
  private readonly take = ({ resonanceList, resonanceGrid }: Info) => {
    // Both lists are replaced before the notice goes out, so listeners read the new state.
    Object.assign(DB.ins.resonanceDB, { resonanceList, resonanceGrid })
    mvc.send('RESONANCE_UPDATE')
  }
  getInfo = () =>
    MsgFun.resonance_ResonanceInfo((info) => {
      this.take(info)
      // `free` is read after `take`, so it reflects this answer. A negative value means no free
      // place.
      if (mvc.getView('ResonanceMainView')?.isOpen && DB.ins.resonanceDB.free < 0) this.endGuide()
    })
  /** Nobody can be put into the crystal now: there it has nothing to show. */
  private endGuide() {
    for (const step of ['TAP 共鸣空位', 'CLICK_RESONANCE_FIRSTFIGHTER', 'CLICK_RESONANCE_SELECT']) ModuleMgr.guideModule?.goNextStep(step)
  }
  override takeServer = keepFresh({
    func: PC.RESONANCE,
    ask: this.getInfo,
    // A rest that ends changes the state without any answer from the server, so the end times of
    // the slots decide when to ask again.
    due: () => lastPassed(DB.ins.resonanceDB.resonanceGrid.map(({ endTime }) => endTime)),
  })
  private readonly step = oneByOne()
  getResonancePlace = (pos: number, pid: number) =>
    this.step<Info>(request(MsgFun.resonance_ResonancePlace, pos, pid), (info) => {
      // The state comes first, then the select window gives way to the success window for the same
      // hero.
      this.take(info)
      mvc.closeView('ResonanceSelectWin')
      mvc.open('ResonanceTipWin', pid)
    })
  /**
   * Needs nothing beyond `take`: its answer opens and closes no window here.
   */
  remove = (pos: number) => this.step<Info>(request(MsgFun.resonance_ResonanceRemove, pos), this.take)
}
ModuleMgr.resonanceModule = new ResonanceModule()
