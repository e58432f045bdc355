import { headOf } from '#cells/head-cell'
import { HeadItemCell2UI } from '#cells/head-cell.layout'
import { pageTabs } from '#cells/page-tabs'
import { FOOT, foot, heading, popup } from '#framework/layout/frames'
import {
  box,
  button,
  cell,
  count,
  hint,
  icon,
  image,
  input,
  type Kids,
  layout,
  line,
  list,
  name,
  price,
  row,
  text,
  use,
  whole,
} from '#layout'
import './friends.pictures'

const WIDE = 700
const HIGH = 124
export interface Guest {
  playerId: number
  head: string
  titleWear: number
  wearHeadFrame: number
  playerName: string
  power: string
  /** "在线", or since when he is away. */
  online: string
  isAway: boolean
}
/** A player at the table. */
export const FriendItemUI = layout(WIDE, HIGH, [
  { bgImg: image('friend_json.row', { x: 0, y: 0 }) },
  { cell: use(HeadItemCell2UI, { x: 14, scale: 0.88 }) },
  { nameLb: name('', { x: 126, y: 14, w: 250, h: 38, size: 26, align: 'left' }) },
  line({ x: 126, y: 49, w: 250, h: 32, gap: 4, align: 'left' }, [hint('战力：'), { powerLb: text('', { size: 23 }) }]),
  { onLineTxt: hint('', { x: 126, y: 82, w: 250, h: 30, align: 'left' }) },
])
const drawHead = (ui: InstanceType<typeof HeadItemCell2UI>, { head, playerId, titleWear, wearHeadFrame }: Guest) => {
  headOf(ui).setDateByHead(head, playerId, titleWear, 0.5)
  headOf(ui).showFrame(wearHeadFrame)
}
const drawGuest = (ui: InstanceType<typeof FriendItemUI>, guest: Guest) => {
  const { playerName, power, online, isAway } = guest
  drawHead(ui.cell, guest)
  ui.bgImg.skin = isAway ? 'friend_json.rowAway' : 'friend_json.row'
  ui.nameLb.text = playerName
  ui.powerLb.text = power
  ui.onLineTxt.text = online
  ui.onLineTxt.color = isAway ? '' : '#2f7d55'
}

export interface Friend extends Guest {
  /** 0 nothing, 1 to give and to take, 2 to take, 3 to give. */
  gift: 0 | 1 | 2 | 3
  isDel: boolean
  unread: boolean
  giveAndTake: () => void
  fight: () => void
  tap: () => void
}
export const FriendListItemUI = layout(WIDE, HIGH, [
  { item: use(FriendItemUI, { x: 0, y: 0 }) },
  { giftBtn: button('', 'friend_json.friend_inti', { x: 384 }), arrowImg: image('friend_json.friend_arrow3', { x: 434, y: 72 }) },
  { fightBtn: button('', 'friend_json.friend_fight', { x: 470 }) },
  { btn: button('私 聊', 'common_json.btn_Small4', { right: 14, w: 130 }) },
])
/** Asked only when the row comes into view: a full list is redrawn as quickly as a short one. */
export interface FriendLine {
  friend: () => Friend
}
export const FriendListItem = cell(FriendListItemUI, (ui, line: FriendLine) => {
  const friend = line.friend()
  const { gift, isDel, unread, giveAndTake, fight, tap } = friend
  drawGuest(ui.item, friend)
  ui.giftBtn.visible = !isDel
  ui.giftBtn.gray = !gift
  ui.arrowImg.visible = !isDel && gift > 0
  if (gift) ui.arrowImg.skin = `friend_json.friend_arrow${gift}`
  ui.btn.label = isDel ? '移 除' : '私 聊'
  ui.btn.skin = isDel ? 'common_json.btn_New4' : 'common_json.btn_Small4'
  ui.btn.showPoint = unread && !isDel
  ui.giftBtn.setClickHandler(giveAndTake)
  ui.fightBtn.setClickHandler(fight)
  ui.btn.setClickHandler(tap)
})

/** Somebody who asks, or whom the player doesn't want to hear. */
export interface Stranger extends Guest {
  yes?: () => void
  no: () => void
}
export const FriendAppItemUI = layout(WIDE, HIGH, [
  { item: use(FriendItemUI, { x: 0, y: 0 }) },
  line(
    { right: 14, w: 290, h: 70, align: 'right' },
    {
      noBtn: button('拒 绝', 'common_json.btn_10', { w: 134, h: 62 }),
      yesBtn: button('同 意', 'common_json.btn_Small4', { w: 134 }),
    },
  ),
])
const applicant = (no: string) =>
  cell(FriendAppItemUI, (ui, one: Stranger) => {
    drawGuest(ui.item, one)
    ui.noBtn.label = no
    ui.yesBtn.visible = !!one.yes
    ui.yesBtn.setClickHandler(() => one.yes?.())
    ui.noBtn.setClickHandler(one.no)
  })
export const FriendAppItem = applicant('拒 绝')
export const FriendBlackItem = applicant('移 除')

export const PAGES = ['我的好友', '申请列表', '黑名单']
const GARDEN = 374
export const FriendViewUI = layout([
  whole([
    { blank_bg: image('friend/bg/garden.jpg', { x: 0, right: 0, y: -200, bottom: 0, touch: 'self' }) },
    box({ y: 0, w: 720, h: 400, touch: 'none' }, [image('friend/bg/feast.png', { x: -120, right: -120, y: -100 })]),
    { petalBox: box({ x: 0, right: 0, y: 0, h: GARDEN, touch: 'none' }, []) },
    { titleLabel: heading('我的好友') },
  ]),
  { mc: box([]) },
  whole(foot([{ tabs: pageTabs('friends', PAGES, {}, { wide: 156 }) }])),
])
/** How many there are, before the garden. */
const counter = <const K extends Kids>(y: number, kids: K) =>
  box({ x: 28, y, w: 260, h: 50, skin: 'common_json.common_bottom' }, line({ x: 0, w: 232, h: 42, gap: 8, align: 'left' }, kids))
const empty = (words: string) =>
  [
    image('friend/bg/friend_null.png', { y: 0 }),
    box({ y: 226, w: 360, h: 50, skin: 'common_json.common_bottom' }, { tipTxt: text(words, { w: 320, align: 'center' }) }),
  ] as const
const BAR = 96
export const FriendListPageUI = layout(
  whole([
    counter(84, [image('friend_json.friend_icon2'), { numTxt: count('好友数：999/999', { size: 22 }) }]),
    counter(138, [{ icon: icon(40), intiTxt: price('') }]),
    { list: list(FriendListItem, { y: GARDEN, w: WIDE, bottom: FOOT + BAR, gap: 5 }) },
    { nullBox: box({ y: GARDEN + 120, w: 400, h: 290, visible: false }, empty('去添加好友吧')) },
    row(
      { x: 0, right: 0, bottom: FOOT - 4, h: BAR, skin: 'common/bg/itembg.png', rim: [18, 10, 18, 10], gap: 16 },
      {
        delBtn: button('删除好友', 'common_json.btn_10', { w: 190, h: 68 }),
        addBtn: button('添加好友', 'common_json.btn_15', { w: 200, h: 68 }),
        sendBtn: button('一键赠领', 'common_json.btn_19', { w: 250, h: 72 }),
      },
    ),
  ]),
)
/** Of applications, and of those who are kept away. */
export const FriendAppPageUI = layout(
  whole([
    { list: list(FriendAppItem, { y: GARDEN, w: WIDE, bottom: FOOT + BAR, gap: 5 }) },
    { nullBox: box({ y: GARDEN + 120, w: 400, h: 290, visible: false }, empty('暂无加好友申请')) },
    {
      addBox: box({ x: 0, right: 0, y: 0, bottom: 0, visible: false, touch: 'through' }, [
        counter(84, [image('friend_json.friend_icon1'), { numTxt: count('申请数：99/999', { size: 22 }) }]),
        row(
          { x: 0, right: 0, bottom: FOOT - 4, h: BAR, skin: 'common/bg/itembg.png', rim: [18, 10, 18, 10], gap: 24 },
          {
            noBtn: button('一键拒绝', 'common_json.btn_10', { w: 230, h: 68 }),
            yesBtn: button('一键同意', 'common_json.btn_19', { w: 260, h: 72 }),
          },
        ),
      ]),
      blackBox: box({ x: 0, right: 0, y: 0, bottom: 0, visible: false, touch: 'through' }, [
        counter(84, [image('friend_json.friend_icon1'), { blankTxt: count('黑名单数：99/999', { size: 22 }) }]),
      ]),
    },
  ]),
)

export interface Found extends Guest {
  /** In place of the button. */
  note?: string
  apply: () => void
}
const NARROW = 620
export const FriendSearchItemUI = layout(NARROW, 112, [
  image('common_json.row', { x: 0, y: 0, w: NARROW, h: 112 }),
  { cell: use(HeadItemCell2UI, { x: 12, scale: 0.82 }), nameLb: name('', { x: 116, y: 12, w: 330, h: 36, size: 25, align: 'left' }) },
  line({ x: 116, y: 44, w: 330, h: 32, gap: 4, align: 'left' }, [hint('战力：'), { powerLb: text('', { size: 22 }) }]),
  { onLineTxt: hint('', { x: 116, y: 74, w: 330, h: 28, align: 'left' }) },
  { btn: button('添 加', 'common_json.btn_Small4', { right: 14 }), lbTips: hint('', { right: 14, w: 132, align: 'center' }) },
])
const FriendSearchItem = cell(FriendSearchItemUI, (ui, found: Found) => {
  const { playerName, power, online, note, apply } = found
  drawHead(ui.cell, found)
  ui.nameLb.text = playerName
  ui.powerLb.text = power
  ui.onLineTxt.text = online
  ui.btn.visible = !note
  ui.lbTips.text = note ?? ''
  ui.btn.setClickHandler(apply)
})
/** What stands in the input while nothing is typed. */
export const HINT = '请输入玩家姓名'
export const FriendSearchUI = layout(
  popup({ title: '添加好友' }, [
    row({ w: NARROW, h: 66, gap: 12 }, [
      box({ h: 60 }, [
        image('friend_json.friend_intiBg', { x: 0, right: 0, h: 60 }),
        { inputLb: input(HINT, { x: 18, right: 18, maxChars: 6 }) },
      ]),
      { btnSearch: button('搜 索', 'common_json.btn_15', { w: 150 }) },
    ]),
    row({ w: NARROW, h: 40 }, { titleTxt: text('推荐列表', { align: 'left' }), numTxt: hint('好友数：999/999', { align: 'right' }) }),
    { list: list(FriendSearchItem, { w: NARROW, h: 590, gap: 6 }) },
    { btnChange: button('换一批', 'common_json.btn_19', { w: 240 }) },
  ]),
)
