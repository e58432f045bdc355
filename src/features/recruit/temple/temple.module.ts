import { priceTag } from '#features/recruit/card-table/draw-bar'
import { type Show, showOf } from '#features/recruit/card-table/shows'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgFun, type Reply, request } from '#net/messages'
import { Draw, GlobalFuc, keepFresh, pay, spots } from '#play'
import { set } from '#set'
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
/** Gods and demons answer in lights of their own. */
const SHOWS: Record<number, Show> = {
  1: showOf('temple', 0x8fe0c8, 'zuoci', 'lingguan', 'juling'),
  2: showOf('temple', 0xc070ff, 'lvbu', 'yecha', 'luocha'),
}
const db = DB.ins.templeGodDB
mvc.later(() => import('./temple.views'), HALLS, 'TempleGodMainView', 'TempleGodSelectView', 'TempleGodAchieveView', 'TempleGodPreview')
/** Whoever has no hall yet chooses one first. */
const open = () => mvc.open(db.branch ? 'TempleGodMainView' : 'TempleGodSelectView')
spots.add(`icon/${HALLS}`, { func: HALLS, red: db.showRed, open })
spots.add(`route/${HALLS}`, { func: HALLS, open })

const priceOf = (count: 1 | 10) => db.costOf(count).map((cost) => priceTag(cost))[0]

export class TempleGodModule extends Module {
  private readonly hunted = new Draw<Reply<'XIAN_MO_TEMPLE_RECRUIT'>>(({ totalTimes, rewards }) => {
    db.times = totalTimes
    const count = rewards.length > 1 ? 10 : 1
    const again = () => ({ label: count > 1 ? '再寻十次' : '再寻一次', price: priceOf(count), tap: () => this.treasure(db.branch, count) })
    mvc.open('RecruitTenAlert', { rewards, show: SHOWS[db.branch], again })
    mvc.send('TEMPLEGOD_TREASURE_BACK')
  })
  override takeServer = keepFresh({ func: HALLS, ask: () => this.getInfo() })
  getInfo = () =>
    MsgFun.recruit_XianMoTempleGetInfo(({ branch, achieveIds, totalTimes }) => {
      set(db, { branch, achieveIds, times: totalTimes })
      mvc.send('TEMPLEGOD_INFO')
    })
  /** Whoever is refused goes on choosing. */
  switch(branch: number) {
    const enter = mvc.ifStillHere(() => {
      mvc.closeView('TempleGodSelectView')
      mvc.open('TempleGodMainView')
    })
    MsgFun.recruit_XianMoTempleSwitchBranch(branch, (reply) => {
      db.branch = reply.branch
      mvc.send('TEMPLEGOD_SWITCH_BACK')
      enter()
    })
  }
  treasure = (branch: number, count: 1 | 10) =>
    pay(db.costOf(count), () => this.hunted.ask(request(MsgFun.recruit_XianMoTempleRecruit, branch, count, 0)))
  getAchReward = (id: number) =>
    MsgFun.recruit_XianMoTempleReceiveAchieveReward(id, ({ achieveId, rewards }) => {
      db.achieveIds = [...db.achieveIds, achieveId]
      GlobalFuc.showReward(rewards)
      mvc.send('TEMPLEGOD_ALCH_REWARD_BACK')
    })
}
ModuleMgr.templeGodModule = new TempleGodModule()
