import { panel } from '#framework/live'
import { box, button, column, hint, image, layout, title } from '#layout'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { getFunctionOpen, PC } from '#state'
import { bannerOf } from './time-limited.module'
import './time-limited.pictures'

interface Advert {
  funcId: number
  ad: string | number
}
declare module '#names' {
  interface Views {
    TimeDrawPopView: Advert
  }
}
export const TimeDrawPopViewUI = layout([
  { blank_bg: image('common/bg/blank.png', { touch: 'self' }) },
  column({ gap: 24 }, [
    box({ w: 620, h: 760 }, [
      { bannerImg: image('activity/banner/diaochan.png', { touch: 'self' }) },
      { nameLb: title('', { y: 60, w: 560, size: 64 }) },
    ]),
    { gotoBtn: button('立即前往') },
    hint('点击空白区域返回'),
  ]),
])
const LIMITED = 2
const WISHES = 3
/** Where an announcement leads. Events without a window of their own are recruiting for a time. */
const WAYS: Record<number, readonly [view: string, param?: object]> = {
  [PC.DRAW_GEN]: ['DrawGenMainView'],
  [PC.LUCK_REWARD]: ['LuckRewardMainView'],
  [PC.HONGYAN]: ['HongYanMainView'],
  [PC.GODEGG]: ['GodEggMainView'],
  [PC.FIGHTER_SOUL_RAFFLE]: ['FighterSoulRaffleView'],
  [PC.FIGHTERACT_STAR]: ['FighterActStarMainView'],
  [PC.MATERIALBUY]: ['SuperAffordableMainView', { type: 116 }],
  [PC.GIFTBUY]: ['SuperAffordableMainView', { type: 117 }],
  [PC.FIXEDBONUS]: ['ChoukaMianView', { openType: WISHES, openInx: 0 }],
}
/** Announces an event as the player enters. A tap beside it shows the next one. */
export class TimeDrawPopView extends panel(TimeDrawPopViewUI)<Advert> {
  static NAME = 'TimeDrawPopView'
  override layer = MvcConst.TIP_LAYER
  override isClickBlank = true
  override isKept = true
  override init() {
    super.init()
    this.ui.gotoBtn.setClickHandler(() => {
      const [view, param] = WAYS[this.param.funcId] ?? ['ChoukaMianView', { openType: LIMITED, openInx: 0 }]
      mvc.open(view as 'ChoukaMianView', param)
      this.close()
    })
  }
  override draw() {
    this.ui.bannerImg.skin = bannerOf(this.param.ad)
    this.ui.nameLb.text = getFunctionOpen(this.param.funcId)?.name ?? ''
  }
  override onClickImagBlank() {
    this.close()
    ModuleMgr.timeDrawCardsModule.popView()
  }
}
