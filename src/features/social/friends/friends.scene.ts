/*
 * Fills the friends' screens with fixed sample data and asks no server. Each exported function
 * builds a new instance of a layout and returns it. The tab screens start from `open`, which makes
 * the frame, and then put one page into `mc` and fill it; the search and the card have frames of
 * their own. The handlers are empty, so a tap changes nothing.
 */
import { showFigure } from '#battle/scene/panel-figure'
import { drift } from '#cells/drift'
import { headOf } from '#cells/head-cell'
import { ImgUrlUtil } from '#cells/img-url-util'
import { heroes, player } from '#samples'
import { FriendAppPageUI, FriendBlackItem, FriendListPageUI, FriendSearchUI as Search, FriendViewUI as View } from './friends.layout'
import { PlayerCardViewUI as Card } from './player-card.layout'

/**
 * The first two texts must stay those of somebody present, because `isAway` below turns true from
 * index 2 on.
 */
const AWAY = ['在线', '在线', '离线2小时', '离线3天', '离线超过30天']
const nothing = () => {}
/**
 * Power falls with the index so that texts of different length are seen: index 0 gives 99999.99万,
 * index 2 gives 33333.33万. From index 4 on the guests share the last text of AWAY.
 */
const guests = heroes.slice(0, 12).map(({ head }, i) => ({
  playerId: 0,
  titleWear: 0,
  wearHeadFrame: 0,
  head,
  playerName: player,
  power: `${(99_999.99 / (i + 1)).toFixed(2)}万`,
  online: AWAY[Math.min(i, 4)]!,
  isAway: i > 1,
}))
/**
 * The frame shared by the tabs. It only marks the tab as chosen; the caller has to add the page
 * that belongs to it.
 */
const open = (tab: number, title = '我的好友') => {
  const ui = new View()
  drift(ui.petalBox, { skin: 'friend_json.petal', count: 14, pace: [-1, 2.4], sway: 22, turn: 3, size: [0.7, 1.2] })
  ui.tabs.dataSource = [0, 1, 2]
  ui.tabs.selectedIndex = tab
  ui.titleLabel.text = title
  return ui
}
/**
 * A count of 0 shows the empty box and takes the point off the send button. `gift` runs through 1,
 * 2, 3, 0 as the index grows, so four rows in a row show each state of the arrow.
 */
const friends = (isDel: boolean, count = guests.length) => {
  const ui = open(0)
  const page = ui.mc.ac(new FriendListPageUI())
  page.icon.skin = ImgUrlUtil.getMiddleItemById(17)
  page.intiTxt.text = '99999'
  page.numTxt.text = `好友数：${count}/100`
  page.delBtn.label = isDel ? '取消删除' : '删除好友'
  page.sendBtn.showPoint = count > 0
  page.nullBox.visible = !count
  page.list.dataSource = guests.slice(0, count).map((guest, i) => {
    const deeds = { gift: ([1, 2, 3, 0] as const)[i % 4]!, isDel, unread: i === 1, giveAndTake: nothing, fight: nothing, tap: nothing }
    return { friend: () => ({ ...guest, ...deeds }) }
  })
  return ui
}
export const FriendList = () => friends(false)
export const FriendsToRemove = () => friends(true)
export const FriendNone = () => friends(false, 0)
export const FriendApplications = () => {
  const ui = open(1, '申请列表')
  const page = ui.mc.ac(new FriendAppPageUI())
  page.addBox.visible = true
  page.numTxt.text = '申请数：12/100'
  page.list.dataSource = guests.map((guest) => ({ ...guest, yes: nothing, no: nothing }))
  return ui
}
/**
 * Uses the same page as the applications, but shows `blackBox` and swaps the item renderer before
 * the rows are handed over. The slice from 2 to 5 gives three rows, to agree with 3/50.
 */
export const FriendBlacklist = () => {
  const ui = open(2, '黑名单')
  const page = ui.mc.ac(new FriendAppPageUI())
  page.blackBox.visible = true
  page.blankTxt.text = '黑名单数：3/50'
  page.list.itemRender = FriendBlackItem
  page.list.dataSource = guests.slice(2, 5).map((guest) => ({ ...guest, no: nothing }))
  return ui
}
/**
 * Only the first three rows have an entry among the notes; from index 3 on the note is undefined,
 * as it is for a stranger not yet asked.
 */
export const FriendSearchUI = () => {
  const ui = new Search()
  ui.numTxt.text = '好友数：88/100'
  ui.list.dataSource = guests.slice(0, 6).map((guest, i) => ({ ...guest, note: ['您的好友', '', '已申请'][i], apply: nothing }))
  return ui
}
/**
 * Long values show whether the fields are wide enough. The ranks grow by three, 1, 4, 7 and so on,
 * so that the five heroes differ.
 */
export const PlayerCard = () => {
  const ui = new Card()
  showFigure(ui.figureBox, 'liubei', { size: 2.8 })
  ui.titleItem.imgTitle.skin = 'title/镇国大元帅.png'
  headOf(ui.headItem).setDateByHead('liubei', 0)
  ui.nameLb.text = player
  ui.serverLb.text = '[双线9999服 桃园结义]'
  ui.powerLb.value = '123456万'
  ui.levelLb.text = '999级'
  ui.vipLb.text = 'V15'
  ui.armyLb.text = '天下第一军团'
  ui.officeLb.text = '镇国大元帅'
  ui.heroList.dataSource = heroes.slice(0, 5).map(({ tid, stars }, i) => ({ partnerInfo: { tid, stars, level: 999 }, rank: 3 * i + 1 }))
  return ui
}
