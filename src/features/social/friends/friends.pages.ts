import { BattleType } from '#battle/battle-type'
import { ImgUrlUtil } from '#cells/img-url-util'
import { page } from '#framework/live'
import { ModuleMgr, mvc } from '#mvc'
import { steadyRows } from '#play'
import { DB, GD, tip } from '#state'
import { FriendAppPageUI, FriendBlackItem, FriendListPageUI } from './friends.layout'
import type { FriendInfo } from './friends.store'
import { guestOf } from './guest'

const PRIVATE = 3
const db = DB.ins.friendDB
const module = () => ModuleMgr.friendModule

export class FriendListPage extends page(FriendListPageUI) {
  private isDel = false
  private readonly steady = steadyRows()
  override init() {
    super.init()
    const { icon, delBtn, addBtn, sendBtn } = this.ui
    icon.skin = ImgUrlUtil.getMiddleItemById(GD.Value_Friend)
    delBtn.setClickHandler(() => {
      this.isDel = !this.isDel
    })
    addBtn.setClickHandler(() => (db.friendNum >= db.friendMaxNum ? tip('您的好友数量已达上限') : mvc.open('FriendSearchView')))
    sendBtn.setClickHandler(() => module().exchangeGifts() || tip('无可赠送对象'))
  }
  override draw() {
    const { ui, isDel } = this
    const friends = module().friendListOk()
    ui.intiTxt.text = String(DB.ins.bagDB.getItemNumById(GD.Value_Friend))
    ui.numTxt.text = `好友数：${db.friendNum}/${db.friendMaxNum}`
    ui.sendBtn.showPoint = db.checkFriendRedDot1()
    ui.delBtn.label = isDel ? '取消删除' : '删除好友'
    ui.nullBox.visible = !friends.length
    // They change places whenever one of them comes or goes.
    const choose = this.steady(friends.map(({ playerId }) => playerId))((run: () => void) => run())
    ui.list.dataSource = friends.map((friend) => ({ friend: () => this.lineOf(friend, choose) }))
  }
  private lineOf(friend: FriendInfo, choose: (run: () => void) => void) {
    const { isDel } = this
    const { playerId } = friend
    const gift = db.giftOf(friend)
    return {
      ...guestOf(friend),
      gift,
      isDel,
      unread: (DB.ins.chatDB?.privateHaveChat[playerId] ?? 0) > 0,
      giveAndTake() {
        if (gift === 1 || gift === 2) module().getGift([playerId])
        if (gift === 1 || gift === 3) module().sendGift([playerId])
      },
      fight: () => choose(() => ModuleMgr.battleModule.showBattle(BattleType.FRIEND_FIGHT, playerId)),
      tap: () => choose(() => (isDel ? module().remove(playerId) : mvc.open('ChatView', { index: PRIVATE, friendId: playerId }))),
    }
  }
}

export class FriendAppPage extends page(FriendAppPageUI) {
  private readonly steady = steadyRows()
  override init() {
    super.init()
    const { addBox, noBtn, yesBtn } = this.ui
    addBox.visible = true
    noBtn.setClickHandler(() => module().doApply(0, this.ids.reverse()))
    yesBtn.setClickHandler(() => this.accept())
  }
  override onTabOpen() {
    module().askAppList()
    super.onTabOpen()
  }
  private get ids() {
    return db.applefriendList.map(({ playerId }) => playerId)
  }
  /** As many as there is room for; the rest stay. */
  private accept(ids = this.ids) {
    const room = db.friendMaxNum - db.friendNum
    if (room < 1) return tip('好友数量已达上线')
    module().doApply(1, ids.length <= room ? ids.reverse() : ids.slice(0, room))
  }
  override draw() {
    const { ui } = this
    const applicants = db.applefriendList
    ui.numTxt.text = `申请数：${applicants.length}/${db.friendMaxNum}`
    ui.nullBox.visible = ui.noBtn.disabled = ui.yesBtn.disabled = !applicants.length
    const steady = this.steady(this.ids)
    ui.list.dataSource = applicants.map((one) => ({
      ...guestOf(one),
      yes: steady(() => void this.accept([one.playerId])),
      no: steady(() => module().doApply(0, [one.playerId])),
    }))
  }
}

export class FriendBlackPage extends page(FriendAppPageUI) {
  private readonly steady = steadyRows()
  override init() {
    super.init()
    this.ui.blackBox.visible = true
    this.ui.tipTxt.text = '主公为人最好'
    this.ui.list.itemRender = FriendBlackItem
  }
  override draw() {
    const { ui } = this
    const blocked = Object.values(db.blackObj) // by their ids
    ui.blankTxt.text = `黑名单数：${blocked.length}/${db.blackMaxNum}`
    ui.nullBox.visible = !blocked.length
    const steady = this.steady(blocked.map(({ playerId }) => playerId))
    ui.list.dataSource = blocked.map((one) => ({ ...guestOf(one), no: steady(() => module().removeBlack(one.playerId)) }))
  }
}
