import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgFun, request } from '#net/messages'
import { type Hero, heroOnScreen, oneByOne, spots } from '#play'
import { DB } from '#state'
import './magical-arts.messages'
import './magical-arts.store'
import type { Art } from './magical-arts.store'

declare module '#names' {
  interface Notices {
    UPDATE_STUNT_INFO: []
    /** A tempering proposes something. */
    STUNT_DISPOSE_UPDATE: []
    /** Two arts have become one. */
    STUNT_REFINE_UPDATE: []
    /** Which one of a list is to be spent. */
    STUNT_REFINE_SEL: [index: number]
  }
  interface Modules {
    stuntModule: StuntModule
  }
  interface Views {
    StuntMainView: undefined
    StuntLoadView: { magicals: Art[]; myMagical: Art }
    StuntDownView: undefined
    StuntRefineView: undefined
    StuntSelView: Art[]
  }
}
mvc.later(() => import('./magical-arts.views'), 'StuntMainView', 'StuntLoadView', 'StuntDownView', 'StuntRefineView', 'StuntSelView')
const FUNC = 131_001
const open = (hero: Hero) => DB.ins.stuntDB.asfStuntInfo(hero)
spots.add('hero/growth/arts', { func: FUNC, shown: ({ vo }) => !vo.failureTime, open })
/** What tempers an art leads to the hero on the screen, else to the first of the roster: beneath his art lies his own screen, from which one turns to others. */
spots.add(`route/${FUNC}`, {
  open: () => {
    const hero = heroOnScreen() ?? DB.ins.newRoleDB.getSortCards(true)[0]
    if (!hero) return
    if (!heroOnScreen()) mvc.open('NewRoleCultivateView', { info: hero })
    open(hero)
  },
})

export class StuntModule extends Module {
  private readonly step = oneByOne()
  /** What a tempering proposed may have been lost with the line: it would be saved unseen. */
  override takeServer() {
    if (mvc.getView('StuntMainView')?.isOpen) this.getInfo(DB.ins.stuntDB.stuntPid)
  }
  private take(stuntInfo: Art | undefined, stuntPid = DB.ins.stuntDB.stuntPid) {
    Object.assign(DB.ins.stuntDB, { stuntPid, stuntInfo })
    mvc.send('UPDATE_STUNT_INFO')
  }
  getInfo = (pid: number) => {
    const asked = heroOnScreen()
    MsgFun.magical_MagicalInfo(pid, ({ pid, magical }) => {
      if (asked && heroOnScreen() !== asked) return // the player has left him meanwhile
      this.take(magical, pid)
      mvc.open('StuntMainView')
    })
  }
  dispose = (pid: number) =>
    this.step(request(MsgFun.magical_MagicalDisposeAttr, pid), ({ pid, magical }) => {
      this.take(magical, pid)
      mvc.send('STUNT_DISPOSE_UPDATE')
    })
  saveAttr = (pid: number) => this.step(request(MsgFun.magical_MagicalDisposeSaveAttr, pid), ({ pid, magical }) => this.take(magical, pid))
  getStuntList = (pid: number) =>
    MsgFun.magical_MagicalList(pid, (reply) => void (mvc.getView('StuntMainView')?.isOpen && mvc.open('StuntLoadView', reply)))
  /** Arts that could be spent on his. */
  getMaterials = (pid: number, tell: (arts: Art[]) => void) =>
    MsgFun.magical_MagicalList(pid, ({ magicals }) => void (mvc.getView('StuntRefineView')?.isOpen && tell(magicals)))
  stuntUp = (pid: number, art: number) =>
    this.step(request(MsgFun.magical_MagicalUp, pid, art), ({ pid, myMagical }) => {
      mvc.closeView('StuntLoadView')
      this.take(myMagical, pid)
    })
  stuntDown = (pid: number) =>
    this.step(request(MsgFun.magical_MagicalDown, pid), ({ pid }) => {
      mvc.closeView('StuntDownView')
      const { stuntInfo } = DB.ins.stuntDB
      this.take(stuntInfo && { ...stuntInfo, mid: 0, tid: 0 }, pid)
    })
  stuntRefine = (pid: number, spent: number) =>
    this.step(request(MsgFun.magical_MagicalCompound, pid, spent), ({ myMagical }) => {
      this.take(myMagical)
      mvc.send('STUNT_REFINE_UPDATE')
    })
}
ModuleMgr.stuntModule = new StuntModule()
