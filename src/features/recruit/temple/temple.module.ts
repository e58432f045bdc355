import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgFun, type Reply } from '#net/messages'
import { Draw, GlobalFuc, keepFresh, pay, spots } from '#play'
import { DB } from '#state'
import './temple.messages'
import './temple.store'

declare module '#names' {
  interface Notices {
    TEMPLEGOD_INFO: []
    TEMPLEGOD_SWITCH_BACK: []
    TEMPLEGOD_TREASURE_BACK: []
    TEMPLEGOD_ALCH_REWARD_BACK: []
  }
  interface Modules {
    templeGodModule: TempleGodModule
  }
}
export const HALLS = 533
const db = DB.ins.templeGodDB
mvc.later(() => import('./temple.views'), HALLS, 'TempleGodMainView', 'TempleGodSelectView', 'TempleGodAchieveView', 'TempleGodPreview')
/** Whoever has no hall yet chooses one first. */
const open = () => mvc.open(db.branch ? 'TempleGodMainView' : 'TempleGodSelectView')
spots.add(`icon/${HALLS}`, { func: HALLS, red: db.showRed, open })

export class TempleGodModule extends Module {
  private readonly hunted = new Draw<Reply<'XIAN_MO_TEMPLE_RECRUIT'>>(({ totalTimes, rewards }) => {
    db.times = totalTimes
    GlobalFuc.showReward(rewards)
    mvc.send('TEMPLEGOD_TREASURE_BACK')
  })
  override takeServer = keepFresh({ func: HALLS, ask: () => this.getInfo() })
  getInfo = () =>
    MsgFun.recruit_XianMoTempleGetInfo(({ branch, achieveIds, totalTimes }) => {
      Object.assign(db, { branch, achieveIds, times: totalTimes })
      mvc.send('TEMPLEGOD_INFO')
    })
  switch = (branch: number) =>
    MsgFun.recruit_XianMoTempleSwitchBranch(branch, (reply) => {
      db.branch = reply.branch
      mvc.send('TEMPLEGOD_SWITCH_BACK')
      mvc.open('TempleGodMainView')
    })
  treasure = (branch: number, count: 1 | 10) =>
    pay(db.costOf(count), () =>
      this.hunted.ask(() => MsgFun.recruit_XianMoTempleRecruit(branch, count, 0, this.hunted.reply, undefined, this.hunted.refused)),
    )
  getAchReward = (id: number) =>
    MsgFun.recruit_XianMoTempleReceiveAchieveReward(id, ({ achieveId, rewards }) => {
      db.achieveIds = [...db.achieveIds, achieveId]
      GlobalFuc.showReward(rewards)
      mvc.send('TEMPLEGOD_ALCH_REWARD_BACK')
    })
}
ModuleMgr.templeGodModule = new TempleGodModule()
