import { counts } from '#features/heroes/roster/red-points'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, type Reply, request } from '#net/messages'
import { Net } from '#net/socket'
import { type Hero, keepFresh, oneByOne, spots } from '#play'
import { DB, factorText, type Item, PC, tip } from '#state'
import './mounts.messages'
import './mounts.pictures'
import type { HorseVo } from './mounts.store'
import './mounts.store'
import { HorseRedPoint } from './red-points'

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
    HorseMainView: undefined
    HorseSecondView: HorseVo
    HorseInfoView2: HorseVo
    HorseTalentView: HorseVo
    HorseSkillTipsView: HorseVo
    HorseStarUpView: HorseVo
    HorseBackView: HorseVo
    HorseTab3View: undefined
    HorseFetterAttrView: undefined
  }
}
mvc.later(() => import('./riding.views'), 'NewHorseInfoView', 'SelectHorseView')
mvc.later(
  () => import('./mounts.views'),
  'HorseMainView',
  'HorseSecondView',
  'HorseInfoView2',
  'HorseTalentView',
  'HorseSkillTipsView',
  'HorseStarUpView',
  'HorseBackView',
  'HorseTab3View',
  'HorseFetterAttrView',
)
const WAY = 57_101
const entrance = { func: PC.HORSE, open: () => mvc.open('HorseMainView') }
spots.add(`fief/${WAY}`, { ...entrance, red: HorseRedPoint.checkEntryRedPoint })
spots.add(`route/${WAY}`, entrance)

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
  red: (hero) => counts(hero) && !mountOf(hero) && !lockOf(hero) && DB.ins.horseDB.checkHasEmptyHorse(),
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
    this.step(request(MsgFun.horse_HorseWear, pid, mount), () => {
      mvc.closeView('SelectHorseView')
      mvc.closeView('NewHorseInfoView')
    })
  requestHorseActive = (mount: number) => this.step(request(MsgFun.horse_HorseActive, mount), () => tip('激活成功'))
  requestHorseGetInfo = (mount: number) => this.step(request(MsgFun.horse_HorseCollect, mount), () => tip('激活成功'))
  requestLevelUp = (mount: number, spent: readonly Item[]) =>
    this.step((back, refused) => {
      const food = spent.map(({ id, num }) => `${id}_${num}`)
      MsgFun.horse_HorseLevelUp(mount, food, back, this, refused)
    })
  requestStarUp = (mount: number) =>
    this.step(request(MsgFun.horse_HorseStarUp, mount), () => mvc.open('HorseStarUpView', DB.ins.horseDB.getHorseVo(mount)!))
  requestHorseFetterAward = (fetter: number) => this.step(request(MsgFun.horse_HorseFetterReward, fetter), (reply) => this.take(reply))
  requestRebornHorseInfo = (mount: number) => this.step(request(MsgFun.horse_HorseReborn, mount))
}
ModuleMgr.horseModule = new HorseModule()
