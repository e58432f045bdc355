import { disc } from '#cells/disc.layout'
import { ABOVE_TABS, BILL, bill, saleHub } from '#cells/sale.layout'
import { vipLine } from '#features/commerce/vip/vip-line.layout'
import type { Skin } from '#framework/pictures'
import { box, button, cell, checkBox, count, hint, image, layout, line, list, price, whole } from '#layout'
import './recharge.pictures'

/** Everything that is paid for, one tab for each kind. */
export const NewRechargeMainViewUI = saleHub('recharge', ['充值', 'VIP', '特权卡', '少年馈赠', '每日充值', '天命特权'], 108)

export interface MoneyPack {
  picture: Skin
  amount: number
  /** In yuan. */
  price: number
  /** What a first purchase adds, and what else is special. */
  tip?: string
  tap: () => void
}
/** So much jade for so much money. The whole of it is the button. */
export const NewRechargeItemUI = layout(232, 292, [
  image('newrecharge_json.pack'),
  { iconImg: image('newrecharge_json.S001', { y: 56 }) },
  {
    costBox: line(
      { y: 14, w: 208, gap: 6 },
      { costImg: image('item/big/jadeCoin.png', { w: 36, h: 36 }), costLb: count('', { size: 30 }) },
    ),
  },
  {
    tipsImg: box({ x: 2, y: 184, w: 152, h: 42, touch: 'none' }, [
      image('newrecharge_json.tips', { x: 0 }),
      { tipsLab: count('', { x: 2, w: 134, size: 21, align: 'center' }) },
    ]),
  },
  { rmbLab: count('', { bottom: 8, w: 200, h: 50, size: 34, align: 'center' }) },
])
export const NewRechargeItem = cell(NewRechargeItemUI, (ui, { picture, amount, price, tip = '', tap }: MoneyPack) => {
  ui.iconImg.skin = picture
  ui.costLb.text = `×${amount}`
  ui.rmbLab.text = `¥${price}`
  ui.tipsImg.visible = !!tip
  ui.tipsLab.text = tip
  ui.setClickHandler(tap)
})

export const NewRechargeViewUI = layout(
  whole([
    bill('sale/bill/sunquan--green.png', '充值', [hint('提高VIP等级，享受更多特权'), { hideVIP: checkBox('隐藏VIP等级') }]),
    box({ y: 0, w: 720, h: BILL, touch: 'through' }, [
      {
        voucherBox: box({ x: 20, y: 166, w: 240, h: 122 }, [
          disc('voucherBtn', 'newrecharge_json.voucher', '代金券', { x: 0, y: 0 }),
          { freeBox: box({ x: 118, y: 0, w: 116, h: 120 }, [disc('freeBtn', 'newrecharge_json.free', '每日券', { x: 0, y: 0 })]) },
        ]),
      },
      { noticeBtn: button('', 'share_json.share_help', { x: 160, y: 18 }) },
      {
        diamondBox: box({ x: 270, y: 222, w: 300, h: 48, skin: 'common_json.common_bottom', rim: 0, visible: false }, [
          line({ gap: 8 }, [hint('多瑞克钻石'), { diamondLb: price('0') }, { diamondBtn: button('', 'common_json.btn_add') }]),
        ]),
      },
    ]),
    vipLine(),
    { rechrgeList: list(NewRechargeItem, { y: BILL + 22, w: 706, bottom: ABOVE_TABS, gap: 5 }) },
  ]),
)
