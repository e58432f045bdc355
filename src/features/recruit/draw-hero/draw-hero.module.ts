import '#features/events/activity-control/activity-control.module'
import '#features/recruit/recruit/recruit.module'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, type Reply, request } from '#net/messages'
import { Net } from '#net/socket'
import { Draw, keepEvent, oneByOne, spots } from '#play'
import { DB, PC, packsOf } from '#state'
import './draw-hero.messages'
import './draw-hero.store'

declare module '#names' {
  interface Notices {
    DRAWGEN_INTEGRAL_UPDATE: []
    DRAWGEN_TASK_UPDATE: []
    DRAWGEN_GIFT_UPDATE: []
  }
  interface Views extends Record<(typeof views)[number], undefined> {
    /** The page to begin with. */
    DrawGenMainView: number | undefined
  }
  interface Modules {
    drawGenModule: DrawGenModule
  }
}
const FUNC = PC.DRAW_GEN
const views = ['DrawGenIngetrlGiftView', 'DrawGenPreView', 'DrawGenPreView2', 'DrawGenRecordView'] as const
mvc.later(() => import('./draw-hero.views'), FUNC, 'DrawGenMainView', ...views)

const db = DB.ins.drawGenDB
const pages = () => import('./draw-hero.pages')
spots.add('draw-hero/1', { page: () => pages().then((all) => all.DrawGenTab1), red: db.getDrawRed })
spots.add('draw-hero/2', { page: () => pages().then((all) => all.DrawGenTab2), red: db.integralRed })
spots.add('draw-hero/3', { page: () => pages().then((all) => all.DrawGenTab3), red: db.shopRed })
spots.add('draw-hero/4', { page: () => pages().then((all) => all.DrawGenTab4), red: db.taskRed })
spots.add('draw-hero/5', { page: () => pages().then((all) => all.DrawGenTab5), red: db.giftRed })

export class DrawGenModule extends Module {
  readonly drawn = new Draw<Reply<'DRAWC_RAFFLE'>>((reply) => {
    db.showDrawn(reply)
    this.getInfo()
  })
  override init() {
    Net.cmds.on(MsgConst.S_DRAWC_GET_INFO, this.told, this)
  }
  override takeServer = keepEvent(FUNC, db, {
    at: { 'icon/2047': { red: db.getRed }, [`route/${packsOf(2047)}`]: { open: () => mvc.open('DrawGenMainView', 5) } },
    ask: () => this.getInfo(),
    views: ['DrawGenMainView', ...views],
  })
  getInfo = () => MsgFun.drawc_DrawcGetInfo()
  private told(info: Reply<'DRAWC_GET_INFO'>) {
    db.info = info.activityId ? info : undefined
    mvc.send('DRAWGEN_INTEGRAL_UPDATE')
    mvc.send('DRAWGEN_TASK_UPDATE')
    mvc.send('DRAWGEN_GIFT_UPDATE')
  }
  requestDraw = (count: 1 | 10) => this.drawn.ask(request(MsgFun.drawc_DrawcRaffle, count))
  private readonly take = oneByOne()
  getIngetraReward = (stage: number) => this.take(request(MsgFun.drawc_DrawcIntegralReward, stage), this.getInfo)
  getTaskReward = (id: number) => this.take(request(MsgFun.drawc_DrawcTaskReward, id), this.getInfo)
  buyFreeGift = (id: number) => this.take(request(MsgFun.drawc_DrawcFreeGift, id), this.getInfo)
  requestBuy = (id: number, count: number) => this.take(request(MsgFun.drawc_DrawcBuyShop, id, count), this.getInfo)
}
ModuleMgr.drawGenModule = new DrawGenModule()
