/*
 * Shows the talk of one channel, or of the player with one friend, and hands what he types to the
 * chat module. A chosen tab leads through `turnTo` to `showChannel` or `showFriends`, and the
 * latter through `talkTo` to `showTalk`. The lines and unread counts live in the chat store; the
 * window remembers only the channel, the partner and who had written. Notices make it read the
 * store again. A text passes the checks in `submit`, then the host's, and leaves the input only
 * when the callback from `said` is called.
 */
import { App } from '#base'
import { tellNone } from '#cells/places'
import { TouchEvent, type TouchInfo } from '#engine/touch'
import type { FriendInfo } from '#features/social/friends/friends.store'
import { panel } from '#framework/live'
import { ModuleMgr, mvc } from '#mvc'
import { whenClean } from '#play'
import { DB, tip } from '#state'
import { ChatUI, HINT } from './chat.layout'
import { countText } from './chat.store'
import { ChatContentFilter } from './content-filter'
import { GMCmd } from './gm-cmd'
import { chatLevel, onlyPhrases } from './may-write'
import { ChatFaceList, ChatFastView } from './panels'
import { CHANNEL } from './settings'

const CROSS_SERVER = 1081
const SEND_GAP = 5
const COUNTERS = [1, 2, 3, 4] as const
/** Friends that the arrows turn by. */
const STEP = 4
const db = DB.ins.chatDB
/**
 * Missing army data and a position of 0 both count as outside.
 */
const isInLegion = () => !!DB.ins.armyDB?.armyData?.position

/** Everybody's talk by channel, and the player's own with each friend. */
export class ChatView extends panel(ChatUI)<{ index?: number; friendId?: number; content?: string } | undefined> {
  static NAME = 'ChatView'
  override isBare = true
  /**
   * -1 until the first tab is chosen, so that even channel 0 counts as a change then.
   */
  private channel = -1
  /**
   * Set only while the private channel is shown; what stands in the input then is meant for him.
   */
  private partner?: FriendInfo
  /** Who had written when the player turned to his friends: they stand first, since the strip shows few. */
  private callers: readonly string[] = []
  /** Whom to talk to first. */
  private wanted = 0
  private faces!: ChatFaceList
  private phrases!: ChatFastView

  override init() {
    super.init()
    const { ui } = this
    const only = onlyPhrases()
    this.faces = new ChatFaceList(ui.faceBox, ui.faceBtn)
    this.phrases = new ChatFastView(ui.fastBox, ui.limitBg, only ?? '')
    ui.limitBg.visible = ui.inputTipsLb.visible = !!only
    if (only) ui.inputLabel.tiplabel = ''
    ui.tab.selectHandler = (index) => this.turnTo(index)
    ui.friendList.selectHandler = (index) => this.talkTo(ui.friendList.dataSource[index])
    ui.friendList.scrollChangeHandler = () => this.drawArrows()
    ui.btnL.setClickHandler(() => this.turnFriends(-STEP))
    ui.btnR.setClickHandler(() => this.turnFriends(STEP))
    ui.sendBtn.setClickHandler(() => this.submit())
    ui.faceBtn.setClickHandler(() => this.faces.showFace())
    ui.limitBg.setClickHandler(() => this.phrases.showFast())
    // Not in `onOpen`, which runs again when a player's card that lies over the chat leads back to it.
    mvc.on('CHAT_UPDATE', this.hear, this)
    mvc.on('PRIVATE_CHAT_ALERT', this.showTalk, this)
    // A code goes in whole or not at all, since half of it would be no face.
    mvc.on('CHAT_FACE', (code) => void (this.typed.length + code.length <= ui.inputLabel.maxChars && this.write(this.typed + code)), this)
    mvc.on('CHAT_FAST', this.write, this)
    mvc.on('FRIEND_LIST', () => void (this.channel === CHANNEL.private && this.showFriends()), this)
  }
  override onOpen(param?: { index?: number; friendId?: number; content?: string }) {
    void ChatContentFilter.instance.fetch()
    App.stage.on(TouchEvent.TOUCH_TAP, this.tapped, this)
    // Must come before the tab is set, because `turnTo` and `showFriends` read it.
    this.wanted = param?.friendId ?? 0
    // Without an index the window returns to the channel it showed last; at first that is max(0,
    // -1) = 0.
    this.ui.tab.selectedIndex = param?.index ?? Math.max(CHANNEL.world, this.channel)
    // Comes after the tab, since leaving the private channel empties the input.
    if (param?.content) this.write(param.content)
    super.onOpen(param)
    ModuleMgr.guideModule?.onNextStep('SEND_BTN')
  }
  override onClose() {
    super.onClose()
    App.stage.off(TouchEvent.TOUCH_TAP, this.tapped, this)
    this.faces.destroy()
    this.phrases.destroy()
  }
  private tapped({ target }: TouchInfo) {
    // A tap on the opening button is left to the button: closing here as well would make its
    // toggle open the panel again.
    if (!this.faces.has(target)) this.faces.closeFace()
    if (!this.phrases.has(target)) this.phrases.closeFast()
  }

  private turnTo(channel: number) {
    const { ui } = this
    // Choosing the same channel again matters only if a certain friend is wanted.
    if (channel === this.channel && !this.wanted) return
    if (channel === CHANNEL.legion && !isInLegion()) {
      tip('未加入军团')
      // Puts the tab back on the channel that is still shown, or on the world channel if there was
      // none.
      ui.tab.selectedIndex = Math.max(CHANNEL.world, this.channel)
      return
    }
    if (this.channel === CHANNEL.private && channel !== this.channel) this.write('') // it was for the friend alone
    // Taken before any talk is shown, as reading one deletes its count; the order of friends then
    // holds while he reads.
    if (channel !== this.channel) this.callers = Object.keys(db.privateHaveChat)
    this.channel = channel
    ui.privateBox.visible = channel === CHANNEL.private
    ui.otherBox.visible = !ui.privateBox.visible
    ui.sendBox.visible = channel !== CHANNEL.system
    if (ui.privateBox.visible) this.showFriends()
    else this.showChannel()
  }
  private hear() {
    if (this.channel === CHANNEL.legion && !isInLegion()) {
      // Has to be done here, because `turnTo` empties the input only when the private channel is
      // left.
      this.write('') // it was for his comrades alone
      this.ui.tab.selectedIndex = CHANNEL.world
    } else if (this.channel !== CHANNEL.private) this.showChannel()
  }
  private showChannel() {
    const { ui, channel } = this
    this.partner = undefined
    db.unRead[channel] = 0
    // The store makes a new list for each line it adds, so the same list means that nothing was
    // said here.
    const lines = db.getChatList(channel) ?? []
    if (lines !== ui.list.dataSource) ui.list.dataSource = lines // what is said elsewhere must not scroll it
    mvc.send('CHAT_RED')
  }
  private showFriends() {
    const { ui } = this
    const calls = ({ playerId }: FriendInfo) => Number(this.callers.includes(String(playerId)))
    // Sorts a copy. Friends of equal rank keep their order, so callers merely move to the front.
    const friends = [...ModuleMgr.friendModule.friendListOk()].sort((a, b) => calls(b) - calls(a))
    const id = this.wanted || this.partner?.playerId
    ui.friendList.dataSource = friends
    // If the friend is not in the list, -1 becomes 0 and the first one is taken.
    const at = Math.max(
      0,
      friends.findIndex(({ playerId }) => playerId === id),
    )
    if (this.wanted) ui.friendList.hMoveToIndex(at)
    // Used up now; later notices about friends stay with the partner.
    this.wanted = 0
    if (friends.length) ui.friendList.selectedIndex = at
    else this.talkTo()
    this.drawArrows()
  }
  private talkTo(friend?: FriendInfo) {
    // Without a partner before, the text stays: it may have come with the opening or from another
    // channel.
    if (this.partner && friend?.playerId !== this.partner.playerId) this.write('') // it was for nobody else
    this.partner = friend
    if (friend) this.showTalk(friend.playerId)
    else this.ui.chatList.dataSource = []
  }
  /** Somebody has written, or was chosen. */
  private showTalk(playerId: number) {
    const { ui, partner } = this
    if (!partner) return
    // Called for whoever has written. Only the partner's lines count as read, here and on the
    // server; for anybody else the list is just redrawn.
    if (playerId === partner.playerId) {
      ModuleMgr.chatModule.chatResetPersonalUnreadReq(playerId)
      db.readPrivate(playerId)
    }
    const lines = db.privateMap.get(partner.playerId) ?? []
    if (lines !== ui.chatList.dataSource) ui.chatList.dataSource = lines
    ui.friendList.updateList()
    mvc.send('PRIVATE_OPEN')
  }
  private turnFriends(by: number) {
    const { friendList: list } = this.ui
    // Stays within the list: from place 8 of 10 friends, four further ends at 9.
    list.hMoveToIndex(Math.max(0, Math.min(list.length - 1, list.getHCurrentIndex() + by)))
  }
  private drawArrows() {
    const { btnL, btnR, friendList: list } = this.ui
    btnL.disabled = list.hScrollBar.value <= 0
    btnR.disabled = list.hScrollBar.value >= list.hScrollBar.max
  }
  override draw() {
    const { ui, channel } = this
    for (const n of COUNTERS) {
      // The channel in view is being read and shows no count. The private one still does, since
      // other friends may be waiting.
      const text = n === channel && n !== CHANNEL.private ? '' : countText(db.unRead[n])
      ui[`red${n}`].visible = !!text
      ui[`redTxt${n}`].text = text
    }
    const nobody = !DB.ins.friendDB.friendNum
    const isPrivate = channel === CHANNEL.private
    const isQuiet = !(isPrivate ? ui.chatList : ui.list).length
    if (isPrivate && nobody) tellNone(ui.noneView, '去添加好友吧', 'icon/701')
    else tellNone(ui.noneView, isQuiet ? '暂无消息' : '')
    ui.friendTxt.text = `好友：${DB.ins.friendDB.friendNum}/${DB.ins.friendDB.friendMaxNum}`
  }

  /** What the player has typed. */
  private get typed() {
    // An empty input holds the hint as its text, which must not be sent.
    const { text } = this.ui.inputLabel
    return text === HINT ? '' : text
  }
  private write(text: string) {
    this.ui.inputLabel.type(text)
    this.ui.inputTipsLb.visible = this.ui.limitBg.visible && !text
  }
  private submit() {
    const { channel, partner, typed: text } = this
    const level = chatLevel()
    // The notice goes into the input itself, replacing what was typed.
    if (DB.ins.playerInfo.level < level) return this.write(`${level}级开启聊天功能`)
    if (channel === CHANNEL.cross && !DB.ins.isOpenFunc(CROSS_SERVER)) return tip('暂未开启')
    if (!text) return
    if (channel === CHANNEL.legion && !isInLegion()) return tip('请先加入军团')
    if (GMCmd.isGMCmmd(text)) {
      GMCmd.runCmd(text)
      return this.write('')
    }
    const now = DB.ins.serverTimeDB.nowServerSecond
    // Must precede `isRepeated`, which notes the text as said: one that came too early would
    // otherwise be barred for a minute.
    if (db.lastSendTiem > 0 && now - db.lastSendTiem < SEND_GAP) return tip('需要间隔5秒才能继续发言')
    if (db.isRepeated(text)) return tip('重复内容发送需间隔1分钟')
    if (channel === CHANNEL.private && !partner) return this.write('')
    // Fixed now, so that the text still reaches this friend if another is chosen before the host
    // answers.
    const to = channel === CHANNEL.private ? partner!.playerId : 0
    // While the host looks at the text, the player may turn to another channel.
    whenClean(text, 'chat', () => {
      // The gap counts from the host's consent, not from the tap.
      db.lastSendTiem = DB.ins.serverTimeDB.nowServerSecond
      const { chatModule } = ModuleMgr
      // A text with a listed word takes `keepToSelf` instead of the two ways of sending.
      if (!ChatContentFilter.instance.checkChatMsg(text)) chatModule.keepToSelf(channel, text, to, this.said(text))
      else if (to) chatModule.sendPrivateChat(to, text, this.said(text))
      else chatModule.sendChat(channel, text, this.said(text))
    })
  }
  /** A text that the server refuses, or never gets, stays in the input. */
  private said = (text: string) => () => {
    // He may have typed something else meanwhile, which must stay.
    if (this.isOpen && this.typed === text) this.write('')
  }
}
