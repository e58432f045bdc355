import { celebrate, float } from '#cells/feast'
import { ImgUrlUtil } from '#cells/img-url-util'
import { page } from '#framework/live'
import { tellItem } from '#play'
import { DB } from '#state'
import { WeekendRewardViewUI } from './weekend-reward.layout'

/** The gift of today stands on the dais; where today's is taken, the next one. */
export class WeekendRewardView extends page(WeekendRewardViewUI) {
  override init() {
    super.init()
    celebrate(this.ui, 'petal')
    float(this.ui.grandImg)
  }
  override draw() {
    const { ui } = this
    const gifts = DB.ins.weekendRewardDB.getShowTabList()
    ui.list.dataSource = gifts
    const gift = gifts.find(({ state }) => state === 'take') ?? gifts.find(({ state }) => state === 'later') ?? gifts.at(-1)
    const [grand] = gift?.items ?? []
    ui.grandLb.text = gift ? `${gift.state === 'take' ? '今日：' : ''}${gift.day}豪礼` : ''
    ui.grandImg.skin = gift?.icon ? ImgUrlUtil.getItemIcon(gift.icon) : ImgUrlUtil.getMiddleItemById(grand?.id)
    ui.grandImg.setClickHandler(() => grand && tellItem(grand))
  }
}
