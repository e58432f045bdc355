import { TimeUtils } from '#base'
import { disc } from '#cells/disc.layout'
import { headOf } from '#cells/head-cell'
import { HeadItemCell2UI } from '#cells/head-cell.layout'
import { HeroPlace } from '#cells/hero-place'
import { ItemJBN2, ItemJBN3, ItemJBN5 } from '#cells/item-cell'
import { poster } from '#cells/sale.layout'
import { ShowNoneViewUI } from '#cells/small-cells.layout'
import { popup, sheet, strip } from '#framework/layout/frames'
import { box, button, cell, checkBox, column, count, hint, image, layout, line, list, name, price, type Renderer, text, use } from '#layout'
import { countdown } from '#play/countdown'
import type { Item } from '#state/items'
import './escort.pictures'

const WIDE = 620
/** A cart of a list, on its stretch of road. */
const cart = [
  image('common_json.row', { x: 0, y: 0, w: WIDE, h: 152 }),
  image('escort_json.stretch', { x: 8, y: 8 }),
  { carImg: image('escort/bg/escortCarImg_1.png', { x: 12, y: 14, w: 168, h: 123 }) },
  { rewardList: list(ItemJBN3, { x: 200, y: 58, w: 258, gap: 8, across: true, align: 'left', showHint: true }) },
] as const
export interface OwnCart {
  quality: number
  name: string
  items: Item[]
  /** The server second in which it arrives. */
  end: number
  hasArrived: boolean
  /** By how many percent it brings more. */
  bonus: number
  take: () => void
}
export const EscortCarItemUI = layout(WIDE, 152, [
  ...cart,
  { carName: name('', { x: 200, y: 12, w: 150, align: 'left' }) },
  { time: price('剩余走镖时间：01:59:59', { x: 346, y: 12, w: 266, align: 'left', size: 22 }) },
  {
    btnGet: button('领 取', 'common_json.btn_Small4', { right: 12, y: 66, w: 140 }),
    imgRun: image('escort_json.onWay', { right: 34, y: 56 }),
  },
  {
    buffBox: strip({ x: 6, y: 106, w: 180, h: 36 }, { buffLabel: count('', { w: 170, size: 21, align: 'center' }) }),
  },
])
export const EscortCarItem = cell(EscortCarItemUI, (ui, { quality, name, items, end, hasArrived, bonus, take }: OwnCart) => {
  ui.carImg.skin = `escort/bg/escortCarImg_${quality}.png`
  ui.carName.text = name
  countdown(ui.time, end, (left) => `剩余走镖时间：${TimeUtils.format1(left)}`, '已完成')
  ui.rewardList.dataSource = items
  ui.imgRun.visible = !hasArrived
  ui.btnGet.visible = hasArrived
  ui.buffBox.visible = !!bonus
  ui.buffLabel.text = `收益+${bonus}%`
  ui.btnGet.setClickHandler(take)
})
export interface Prey {
  quality: number
  owner: string
  power: string
  items: Item[]
  look: () => void
}
export const EscortRobItemUI = layout(WIDE, 152, [
  ...cart,
  {
    playerName: name('', { x: 200, y: 12, w: 210, align: 'left' }),
    fight: price('战力：99999.99亿', { x: 412, y: 12, w: 200, size: 21, align: 'left' }),
  },
  { btnRob: button('劫 镖', 'common_json.btn_New4', { right: 12, y: 66, w: 140 }) },
])
export const EscortRobItem = cell(EscortRobItemUI, (ui, { quality, owner, power, items, look }: Prey) => {
  ui.carImg.skin = `escort/bg/escortCarImg_${quality}.png`
  ui.playerName.text = owner
  ui.fight.text = `战力：${power}`
  ui.rewardList.dataSource = items
  ui.btnRob.setClickHandler(look)
})
/** The player's own carts, and those that he may rob. */
const carts = <C extends InstanceType<typeof EscortCarItem> | InstanceType<typeof EscortRobItem>>(
  title: string,
  Line: Renderer<C>,
  word: string,
  act: string,
) =>
  layout(
    sheet({ title }, [
      box({ w: WIDE, h: 792 }, [{ list: list(Line, { w: WIDE, h: 792, gap: 8 }) }, { noneBox: use(ShowNoneViewUI, { visible: false }) }]),
      line({ w: WIDE, h: 74, gap: 60 }, [
        line([{ desc: text(word), escortCount: price('99次') }]),
        { btnGet: button(act, 'common_json.btn_19', { w: 220 }) },
      ]),
    ]),
  )
export const EscortCarViewUI = carts('我的粮车', EscortCarItem, '押运次数：', '一键领取')
export const EscortRobViewUI = carts('劫 粮', EscortRobItem, '劫粮次数：', '刷新')

/** A cart up close: whose it is, who guards it and what it carries. */
export const EscortDetailViewUI = layout(
  sheet({ title: '粮车', gap: 12 }, [
    box({ w: WIDE, h: 300 }, [
      { roadImg: image('escort/bg/look.png') },
      { carImg: image('escort/bg/escortCarImg_1.png', { x: 150, y: 44 }) },
      strip({ x: 14, y: 14, w: 190, h: 44 }, { carName: name('', { w: 180, align: 'center' }) }),
      { assistBox: box({ right: 10, y: 12, w: 112, h: 120 }, [disc('btnAssist', 'escort_json.btnInvite', '助战')]) },
      strip({ x: 14, bottom: 14, w: 290, h: 44 }, { time: price('剩余01:59:59', { w: 280, align: 'center' }) }),
    ]),
    box({ w: WIDE, h: 92 }, [
      { head: use(HeadItemCell2UI, { x: 6, scale: 0.8 }) },
      {
        playerName: name('', { x: 108, y: 10, w: 300, align: 'left', size: 26 }),
        fight: price('', { x: 108, y: 48, w: 300, align: 'left' }),
      },
    ]),
    { roleList: list(HeroPlace, { w: 590, across: true, gap: 14 }) },
    { rewardList: list(ItemJBN2, { w: 590, across: true, gap: 12 }) },
    line({ h: 76, gap: 40 }, [
      { txtTimes: price('剩余次数：10/10') },
      { btnRob: button('劫 镖'), btnBack: button('返 回', 'common_json.btn_10') },
    ]),
  ]),
)

/** Somebody of the legion asks for help on the road. */
export const EscortAlertViewUI = layout(
  popup({ title: '提 示' }, [
    line({ h: 92, gap: 14 }, [{ head: use(HeadItemCell2UI, { scale: 0.8 }) }, { playerName: name('桃园结义大将军', { size: 26 }) }]),
    { desc: text('', { w: 560, isHtml: true, align: 'center' }) },
    { checkBox: checkBox('本次登陆不再提示，聊天消息移至聊天频道内。') },
    line({ gap: 40 }, { btn1: button('取 消', 'common_json.btn_10'), btn2: button('确 认') }),
  ]),
)
export interface Helper {
  name: string
  head: string
  playerId: number
  power: string
  times: number
  heroes: { id: number; star: number; level: number }[]
  items: Item[]
  state: 'free' | 'asked' | 'accepted'
  invite: () => void
}
export const EscortAssistanceItemUI = layout(WIDE, 250, [
  image('common_json.row', { x: 0, y: 0, w: WIDE, h: 250 }),
  { head: use(HeadItemCell2UI, { x: 12, y: 12, scale: 0.8 }) },
  { playerName: name('', { x: 112, y: 16, w: 220, align: 'left' }), fight: price('', { x: 112, y: 50, w: 220, align: 'left' }) },
  hint('助战次数：', { right: 48, y: 14, w: 118 }),
  { times: price('99', { right: 10, y: 12, w: 40, align: 'left' }) },
  {
    btnInvite: button('邀 请', 'common_json.btn_Normal4', { right: 14, y: 50, w: 140 }),
    invited: image('escort_json.asked', { right: 46, y: 42 }),
  },
  hint('助战阵容', { x: 112, y: 88, w: 200, align: 'left' }),
  { list: list(HeroPlace, { x: 12, y: 126, w: 390, across: true, gap: 0, align: 'left', showHint: true }) },
  hint('协助奖励', { right: 14, y: 124, w: 190, align: 'center' }),
  { rewardList: list(ItemJBN5, { right: 14, y: 160, w: 190, across: true, gap: 6 }) },
  {
    acceptBox: box({ x: 0, y: 0, w: WIDE, h: 250, touch: 'none' }, [
      image('common/bg/common_roleMask.png', { x: 3, y: 3, w: WIDE - 6, h: 244 }),
      image('escort_json.accepted', { x: 338, y: 4 }),
    ]),
  },
])
export const EscortAssistanceItem = cell(EscortAssistanceItemUI, (ui, helper: Helper) => {
  ui.playerName.text = helper.name
  headOf(ui.head).setDateByHead(helper.head, helper.playerId)
  ui.fight.text = `战力：${helper.power}`
  ui.times.text = String(helper.times)
  ui.list.dataSource = helper.heroes
  ui.rewardList.dataSource = helper.items
  ui.btnInvite.visible = helper.state !== 'asked'
  ui.invited.visible = helper.state === 'asked'
  ui.acceptBox.visible = helper.state === 'accepted'
  ui.btnInvite.setClickHandler(helper.invite)
})
export const EscortAssistanceViewUI = layout(
  sheet({ title: '助战选择', gap: 10 }, [
    name('军团成员'),
    box({ w: WIDE, h: 790 }, [
      { list: list(EscortAssistanceItem, { w: WIDE, h: 790, gap: 8 }) },
      { noneBox: use(ShowNoneViewUI, { visible: false }) },
    ]),
  ]),
)
/** Who defends a cart, and where his heroes stand. */
export const EscortAssistanceChoiceViewUI = layout(
  sheet({ title: '助战阵容' }, [
    box({ w: WIDE, h: 560 }, [
      image('escort/bg/camp.png'),
      {
        whoBox: strip({ x: 14, y: 14, w: 440, h: 96 }, [
          { head: use(HeadItemCell2UI, { x: 8, scale: 0.7 }) },
          column(
            { x: 104, w: 320, align: 'left', gap: 4 },
            { playerName: name('桃园结义大将军', { size: 26 }), fight: price('战力：99999.99亿') },
          ),
        ]),
      },
      { list: list(HeroPlace, { w: 430, h: 400, bottom: 24, gap: 18 }) },
    ]),
    { btnOk: button('确 定') },
  ]),
)

export interface Report {
  /** For robberies: whether they succeeded. */
  robbed?: boolean
  /** Two short lines for everything else. */
  caption: string
  name: string
  head: string
  playerId: number
  time: string
  words: string
  color: string
}
export const EscortReportItemUI = layout(WIDE, 124, [
  image('common_json.row', { x: 0, y: 0, w: WIDE, h: 124 }),
  {
    imgIcon: image('escort_json.escortRobSucceed', { x: 18 }),
    descLabel: name('', { x: 8, w: 104, h: 70, lines: 2, size: 24, align: 'center' }),
  },
  { head: use(HeadItemCell2UI, { x: 116, scale: 0.8 }) },
  {
    playerName: name('', { x: 214, y: 14, w: 230, align: 'left' }),
    time: hint('12-24 23:59', { right: 14, y: 16, w: 150, align: 'right' }),
  },
  { desc: text('', { x: 214, y: 50, w: 392, h: 60, lines: 2, size: 22 }) },
])
export const EscortReportItem = cell(EscortReportItemUI, (ui, { robbed, caption, name, head, playerId, time, words, color }: Report) => {
  ui.imgIcon.visible = robbed !== undefined
  ui.imgIcon.skin = robbed ? 'escort_json.escortRobSucceed' : 'escort_json.escortRobFail'
  ui.descLabel.text = robbed === undefined ? caption : ''
  ui.playerName.text = name
  headOf(ui.head).setDateByHead(head, playerId)
  ui.time.text = time
  ui.desc.text = words
  ui.desc.color = color
})
export const EscortReportViewUI = layout(
  sheet({ title: '劫粮记录' }, [
    box({ w: WIDE, h: 790 }, [
      { list: list(EscortReportItem, { w: WIDE, h: 790, gap: 6 }) },
      { noneBox: use(ShowNoneViewUI, { visible: false }) },
    ]),
  ]),
)
export const EscortPrivilegeViewUI = layout(
  sheet({ title: '押运特权' }, [
    poster('sale/poster/zhaoyun-cart-green.png'),
    { list: list(ItemJBN2, { w: 560, across: true, gap: 12 }) },
    { btnGet: button('98元解锁', 'common_json.btn_Normal4', { w: 260, h: 84 }) },
  ]),
)
