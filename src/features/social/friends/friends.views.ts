/*
 * Shows the friends' window with its three tabs and the search for new friends. In the search an
 * answer of the server goes through `show`, which stores it in `found`, and `draw` makes the rows
 * from there. Applying goes through the friends' module and, once done, marks the stored record
 * and draws again.
 */
import { drift } from '#cells/drift'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst } from '#mvc'
import { MsgFun, type Reply } from '#net/messages'
import { DB, PC, tip } from '#state'
import { tabWin } from '#windows/tab-win'
import { FriendSearchUI, FriendViewUI, HINT, PAGES } from './friends.layout'
import type { FriendInfo } from './friends.store'
import { guestOf } from './guest'

/**
 * Taken once when the module loads, so the store must exist by then and must not be exchanged
 * later.
 */
const db = DB.ins.friendDB

/** The garden of peaches, where friends meet. */
export class FriendView extends tabWin(FriendViewUI, 'friends', [0, 1, 2]) {
  static NAME = 'FriendView'
  static ID = PC.FRIEND_ID
  override lv = MvcConst.VIEW_LV_1
  override isBare = true
  override init() {
    super.init()
    drift(this.ui.petalBox, { skin: 'friend_json.petal', count: 14, pace: [-1, 2.4], sway: 22, turn: 3, size: [0.7, 1.2] })
  }
  /**
   * Asks at each opening, so the lists are not left as an earlier visit found them.
   */
  override onOpen(param?: unknown) {
    ModuleMgr.friendModule.askFrindInfo()
    super.onOpen(param)
  }
  override turnTo(type: number) {
    super.turnTo(type)
    this.ui.titleLabel.text = PAGES[type]!
  }
}

type Infos = Reply<'FRIEND_RECOMMEND'>
export class FriendSearchView extends panel(FriendSearchUI) {
  static NAME = 'FriendSearchView'
  override layer = MvcConst.MAIN_TOP_LAYER
  override isClickBlank = true
  private found: FriendInfo[] = []
  /** Every second time the last one comes first. */
  private isTurned = true
  override init() {
    super.init()
    this.ui.btnSearch.setClickHandler(() => this.search())
    this.ui.btnChange.setClickHandler(() => this.recommend())
  }
  override onOpen() {
    this.recommend()
    super.onOpen()
  }
  private recommend = () =>
    MsgFun.friend_FriendRecommend(({ friendInfos }: Infos) => {
      // The flag starts as true and is turned before use, so the first answer keeps its order. The
      // second turns [a, b, c] into [c, a, b].
      this.isTurned = !this.isTurned
      this.show('推荐列表', this.isTurned ? [...friendInfos.slice(-1), ...friendInfos.slice(0, -1)] : friendInfos)
    })
  private search() {
    const { text } = this.ui.inputLb
    // The hint can stand in the field as its text; it then counts as nothing typed.
    if (text === HINT) return
    if (!text.trim()) return tip('名字不能为空')
    MsgFun.friend_FriendSerachTwo(text.trim(), ({ friendInfos }: Infos) => this.show('搜索列表', friendInfos))
  }
  private show(title: string, found: FriendInfo[]) {
    // The answer may come after the window was closed, and is then dropped. An empty answer is
    // still shown after its message, so no rows of the last search stay.
    if (!this.isOpen) return
    if (!found.length) tip('暂无符合条件玩家')
    this.found = found
    this.ui.titleTxt.text = title
    this.ui.list.scrollTo()
    this.draw()
  }
  override draw() {
    const { ui } = this
    ui.numTxt.text = `好友数：${db.friendNum}/${db.friendMaxNum}`
    ui.list.dataSource = this.found.map((one) => ({ ...guestOf(one), note: this.noteOf(one), apply: () => this.apply(one) }))
  }
  /**
   * The order of the checks matters: the player himself and friends come before `sendState`. Here
   * that field tells of an application, while `giftOf` in the store reads it as a gift given.
   */
  private noteOf({ playerId, sendState }: FriendInfo) {
    if (playerId === DB.ins.playerInfo.playerId) return '您自己'
    if (db.isMyFriend(playerId)) return '您的好友'
    return sendState ? '已申请' : undefined
  }
  /**
   * The row holds on to the record and not to its index. The mark is set even if the window has
   * closed meanwhile; only the drawing is left out.
   */
  private apply = (one: FriendInfo) =>
    ModuleMgr.friendModule.apply([one.playerId], () => {
      one.sendState = 1
      if (this.isOpen) this.draw()
    })
}
