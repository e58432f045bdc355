import '#features/recruit/recruit/recruit.messages'
import type { DrawReply } from '#features/recruit/card-table/card-table.views'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgFun, type Reply } from '#net/messages'
import { Draw, spots, tellShort } from '#play'
import { DB } from '#state'
import './camp.messages'
import { campPrice } from './camp.store'

declare module '#names' {
  interface Notices {
    /** What was bought in the hall has changed. */
    SHOGUN_RECRUIT_BACK: []
  }
  interface Modules {
    shogunModule: ShogunModule
  }
}
/** A recruit's number is a hundred times its camp. */
export const OF_CAMP = 100
mvc.later(() => import('./camp.views'), 'ShogunRecruitView', 'ShogunRewardWin', 'ShogunRecruitRewardView', 'ShogunShopView')
const open = () => mvc.open('ShogunRecruitView')
spots.add('city/shogun', { red: () => DB.ins.shogunRecruitDB.getRedDot(), open })
spots.add('route/55702', { open })

export class ShogunModule extends Module {
  /** The open hall plays a show before the result. */
  readonly drawn = new Draw<DrawReply>((drawn) => mvc.open('ShogunRewardWin', drawn))
  override init() {
    mvc.on('SHOGUN_RECRUIT_EFFECT', this.drawn.reply)
  }
  draw(camp: number, count: 1 | 10) {
    const cost = campPrice(count)
    if (DB.ins.bagDB.getItemNumById(cost.id) < cost.num) return tellShort(cost)
    this.drawn.ask(() => MsgFun.recruit_StartRecruit(OF_CAMP * camp, count, undefined, undefined, this.drawn.refused))
  }
  private readonly takeSells = ({ sells }: Reply<'SHOGUN_SHOP_INFO'>) => {
    DB.ins.shogunRecruitDB.sells = sells
    mvc.send('SHOGUN_RECRUIT_BACK')
  }
  askShop = () => MsgFun.recruit_ShogunShopInfo(this.takeSells)
  buy = (id: number, count: number) => MsgFun.recruit_ShogunShopBuy(id, count, this.takeSells)
}
ModuleMgr.shogunModule = new ShogunModule()
