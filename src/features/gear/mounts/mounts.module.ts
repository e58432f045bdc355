import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, type Reply } from '#net/messages'
import { Net } from '#net/socket'
import { type Hero, keepFresh, oneByOne, spots } from '#play'
import { DB, factorText, PC, tip } from '#state'
import './mounts.messages'
import './mounts.pictures'
import './mounts.store'

declare module '#names' {
  interface Notices {
    /** Mounts have come, grown, or gone to other riders. */
    UPDATE_HORSE_INFO: []
  }
  interface Modules {
    horseModule: HorseModule
  }
  interface Views {
    /** `show`: with the buttons that change something. */
    NewHorseInfoView: { horseId: number; show: boolean }
    /** The hero who is to ride. */
    SelectHorseView: number
  }
  interface Asked {
    mounts: {
      /** 1: where mounts are to be found. */
      TreasureMainView: number
    }
  }
}
mvc.later(() => import('./riding.views'), 'NewHorseInfoView', 'SelectHorseView')

const mountOf = ({ vo }: Hero) => DB.ins.horseDB.getHorseVo(vo.horseId)
const lockOf = ({ vo }: Hero) => {
  const stars = Number(factorText(31101))
  return vo.stars < stars ? `${stars}星解锁` : ''
}
spots.add('hero/slot/mount', {
  func: PC.HORSE,
  worn(hero) {
    const mount = mountOf(hero)
    if (!mount) return { lock: lockOf(hero) }
    const { tab, level, star } = mount
    return { icon: `horse/head/${tab.card}.png`, q: tab.quality / 10, mark: `Lv.${level}`, stars: star }
  },
  open(hero) {
    const mount = mountOf(hero)
    if (mount) mvc.open('NewHorseInfoView', { horseId: mount.id, show: true })
    else if (lockOf(hero)) tip(lockOf(hero))
    else if (!hero.vo.failureTime) mvc.open('SelectHorseView', hero.vo.pid)
  },
})

/** Changed mounts and heroes come before each answer. */
export class HorseModule extends Module {
  private readonly step = oneByOne()
  override init() {
    Net.cmds.on(MsgConst.S_HORSE_DATA_MSG, (reply) => this.take(reply), this)
  }
  override takeServer = keepFresh({ func: PC.HORSE, ask: () => MsgFun.horse_HorseInfo((reply) => this.take(reply)) })
  private take(news: Partial<Reply<'HORSE_INFO'>>) {
    DB.ins.horseDB.take(news)
    mvc.send('UPDATE_HORSE_INFO')
  }
  /** Mount 0: he dismounts. */
  requestWearHorse = (pid: number, mount: number) =>
    this.step(
      (back, refused) => MsgFun.horse_HorseWear(pid, mount, back, this, refused),
      () => {
        mvc.closeView('SelectHorseView')
        mvc.closeView('NewHorseInfoView')
      },
    )
}
ModuleMgr.horseModule = new HorseModule()
