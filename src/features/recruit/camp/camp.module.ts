import '#features/recruit/recruit/recruit.messages'
import type { DrawReply } from '#features/recruit/card-table/card-table.views'
import { priceTag } from '#features/recruit/card-table/draw-bar'
import { HEROES, type Show } from '#features/recruit/card-table/shows'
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
const OF_CAMP = 100
const show = (light: number, wheel: 1 | 2 | 3 | 5, host: string, ...riders: string[]): Show => {
  return {
    ground: 'draw_json.theatre_camps',
    call: 'draw_json.call_camp',
    wheel: `shogun_json.orb${wheel}`,
    ...HEROES,
    light,
    host,
    riders,
  }
}
/** Each camp hears its own drums. */
const SHOWS: Record<number, Show> = {
  1: show(0x5aa4e8, 1, 'caocao', 'dianwei', 'zhangliao', 'simayi'),
  2: show(0x5fce8c, 2, 'liubei', 'zhaoyun', 'guanyu', 'zhangfei'),
  3: show(0xff6a48, 3, 'sunquan', 'ganning', 'zhouyu', 'sunshangxiang'),
  5: show(0xe8b85a, 5, 'zuoci', 'lvbu', 'zhangjiao', 'dongzhuo'),
}
mvc.later(() => import('./camp.views'), 'ShogunRecruitView', 'ShogunRecruitRewardView', 'ShogunShopView', 'ShogunRewardWin')
const open = () => mvc.open('ShogunRecruitView')
spots.add('city/shogun', { red: () => DB.ins.shogunRecruitDB.getRedDot(), open })
spots.add('route/55702', { open })

export class ShogunModule extends Module {
  private readonly drawn = new Draw<DrawReply>(({ recruitId, rewards, states, extraRewards }) => {
    const camp = recruitId / OF_CAMP
    const count = rewards.length > 1 ? 10 : 1
    mvc.open('ShogunRewardWin', {
      rewards,
      states,
      extraRewards,
      show: SHOWS[camp],
      isQuick: DB.ins.shogunRecruitDB.isJump,
      again: () => ({ label: count > 1 ? '招募十次' : '招募一次', price: priceTag(campPrice(count)), tap: () => this.draw(camp, count) }),
    })
  })
  override init() {
    mvc.on('SHOGUN_RECRUIT_EFFECT', this.drawn.reply)
  }
  draw(camp: number, count: 1 | 10) {
    const cost = campPrice(count)
    if (DB.ins.bagDB.getItemNumById(cost.id) < cost.num) return tellShort(cost)
    this.drawn.ask((_, refused) => MsgFun.recruit_StartRecruit(OF_CAMP * camp, count, undefined, undefined, refused))
  }
  private readonly takeSells = ({ sells }: Reply<'SHOGUN_SHOP_INFO'>) => {
    DB.ins.shogunRecruitDB.sells = sells
    mvc.send('SHOGUN_RECRUIT_BACK')
  }
  askShop = () => MsgFun.recruit_ShogunShopInfo(this.takeSells)
  buy = (id: number, count: number) => MsgFun.recruit_ShogunShopBuy(id, count, this.takeSells)
}
ModuleMgr.shogunModule = new ShogunModule()
