import { disc } from '#cells/disc.layout'
import { ImgUrlUtil } from '#cells/img-url-util'
import { ABOVE_TABS, BILL, bill, PackUI, poster } from '#cells/sale.layout'
import { sheet } from '#framework/layout/frames'
import { box, button, cell, column, count, hint, icon, image, layout, line, list, name, redDot, row, text, use, whole } from '#layout'
import './vip.pictures'
import { vipLine } from './vip-line.layout'

export interface VipTab {
  vipLevel: number
  name: string
  /** What its gift is known by. */
  icon: number
  red: boolean
}
export const NewVipMainItemUI = layout(174, 91, [
  image('newvip_json.newvip_img17'),
  { imgIcon: icon(62, { x: 8 }) },
  { vipLab: count('', { x: 70, y: 12, w: 98, size: 28 }), giftLab: count('', { x: 70, y: 50, w: 98, size: 21 }) },
  { selectImg: image('newvip_json.newvip_img12', { visible: false }), redImg: redDot({ x: 150, y: -2 }) },
])
const NewVipMainItem = cell(NewVipMainItemUI, (ui, { vipLevel, name, icon, red }: VipTab) => {
  ui.vipLab.text = `VIP${vipLevel}`
  ui.giftLab.text = name
  ui.imgIcon.skin = ImgUrlUtil.getMiddleItemById(icon)
  ui.selectImg.visible = ui.selected
  ui.redImg.visible = red
})
export interface Right {
  des: string
  /** The level before hasn't got it. */
  isNew: boolean
}
/** A right that a level, a card or the destiny grants. */
export const rightLine = (wide: number, size: number) =>
  cell(
    layout(
      wide,
      row({ gap: 8 }, [
        image('newvip_json.right'),
        { desLb: text('', { h: 56, lines: 2, size, verticalAlign: 'middle' }) },
        box({ w: 36, h: 56 }, { newImg: image('newvip_json.new') }),
      ]),
    ),
    (ui, { des, isNew }: Right) => {
      ui.desLb.text = des
      ui.newImg.visible = isNew
    },
  )
/** What each VIP level grants, and the gift that it may buy. */
export const NewVipMainViewUI = layout(
  whole([
    bill('sale/bill/caocao--plum.png', '尊享特权', [hint('提高VIP等级，享受更多特权')]),
    vipLine(),
    box(
      { y: 0, w: 720, h: BILL, touch: 'through' },
      line({ x: 28, y: 140, w: 300, h: 130, align: 'left', gap: 12 }, [
        {
          dailyBox: box({ w: 140, h: 130 }, [
            { dailyBtn: button('', 'newvip_json.daily', { y: 0 }), redImg: redDot({ x: 104, y: 4 }) },
            count('月卡礼', { bottom: 0, w: 140, align: 'center' }),
          ]),
        },
        { serviceBox: box({ w: 116, h: 130 }, [disc('serviceBtn', 'newvip_json.service', '客服', { y: 4 })]) },
      ]),
    ),
    { levelList: list(NewVipMainItem, { y: BILL + 18, w: 700, h: 92, across: true, align: 'left', gap: 4, showHint: true }) },
    box({ y: BILL + 116, w: 712, bottom: ABOVE_TABS }, [
      column({ x: 0, right: 0, y: 0, bottom: 0, gap: 8 }, [
        box({ skin: 'common/bg/common_bg23.png' }, [
          column({ gap: 6 }, [
            { rightLb: name('', { size: 27, align: 'center' }) },
            { rightList: list(rightLine(660, 27), { gap: 4, showHint: true }) },
          ]),
        ]),
        { gift: use(PackUI) },
      ]),
    ]),
  ]),
)
/** Whoever has become a VIP is invited to a contact of his own. */
export const KfViewUI = layout(
  sheet({ title: '专属客服' }, [
    poster('sale/poster/zhenji-letter-plum.png'),
    { lb: text('尊敬的用户恭喜您获得VIP用户资格，尊享尊荣礼遇，我们诚挚邀请您添加VIP客服~', { w: 580, lines: 3 }) },
    row({ w: 600 }, [
      { lb2: name('1、专属一对一服务\n2、专属月度福利\n3、更多其他专属服务', { w: 320, lines: 3, fixed: true }) },
      box({ w: 240, h: 240, skin: 'common_json.row' }, { erWeiMaImg: image('kf/bg/contact.png') }),
    ]),
  ]),
)
