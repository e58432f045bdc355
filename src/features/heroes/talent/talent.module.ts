import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgFun, type Reply, request } from '#net/messages'
import { oneByOne, spots } from '#play'
import { getFighter } from '#play/players'
import { DB, PC, tip } from '#state'
import './talent.messages'
import './talent.store'

declare module '#names' {
  interface Notices {
    TALENT_UNLOCK: []
    TALENT_LEVELUP: []
    /** Another talent was chosen; his record follows. */
    TALENT_CHANGE: [pid: number]
  }
  interface Modules {
    talentModule: TalentModule
  }
}
mvc.later(
  () => import('./talent.views'),
  'TalentMainView',
  'TalentUnlockView',
  'TalentActiveView',
  'TalentLevelupView',
  'TalentChangeView',
  'TalentTipsView',
)
spots.add('hero/growth/talent', {
  func: PC.TALENT_ID,
  shown: ({ vo }) => {
    const tiers = getFighter(vo.tid)?.mifaLib
    return !!tiers && !tiers[0]
  },
  red: (hero) => DB.ins.talentDB.checkRed(hero),
  open: (hero) => mvc.open('TalentMainView', hero),
})

/** The hero's record as it is comes before each answer. */
export class TalentModule extends Module {
  private readonly step = oneByOne()
  sendUnlock = (pid: number, star: number) =>
    this.step(request(MsgFun.partnergeneral_PartnerGeneraMiFaActive, pid, star), (reply) => {
      this.updateTalent(reply, '天赋解锁成功')
      mvc.send('TALENT_UNLOCK')
    })
  sendChange = (pid: number, star: number, id: number) =>
    this.step(request(MsgFun.partnergeneral_PartnerGeneraMiFaCheckId, pid, star, id), (reply) => {
      tip('天赋激活成功')
      mvc.send('TALENT_CHANGE', reply.pid)
    })
  sendLevelup = (pid: number, star: number) =>
    this.step(request(MsgFun.partnergeneral_PartnerGeneraMiFaLvUp, pid, star), (reply) => {
      this.updateTalent(reply, '天赋升级成功')
      mvc.send('TALENT_LEVELUP')
    })
  sendReset = (pid: number) => this.step(request(MsgFun.partnergeneral_PartnerGeneraMiFaReset, pid))
  private updateTalent({ pid, data }: Reply<'PARTNER_GENERA_MI_FA_ACTIVE'>, text: string) {
    const hero = DB.ins.roleDB.getFighterInfo(pid)
    if (!hero) return
    hero.updateTalent(data)
    tip(text)
  }
}
ModuleMgr.talentModule = new TalentModule()
