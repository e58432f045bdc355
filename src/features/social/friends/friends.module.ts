import { BattleType } from '#battle/battle-type'
import { fights } from '#battle/kinds'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, type Reply } from '#net/messages'
import { Net } from '#net/socket'
import { addChore, keepFresh, spots } from '#play'
import { DB, GD, PC } from '#state'
import './friends.messages'
import { FriendDB, type FriendInfo, WAITS } from './friends.store'

declare module '#names' {
  interface Notices {
    FRIEND_LIST: []
    /** Who asks to become a friend. */
    FRIEND_APPLY_LIST: [reply: { friendInfos: FriendInfo[] }]
    /** Gifts were given. */
    FRIEND_SEND_POINT: []
    /** Gifts wait, or were collected. */
    FRIEND_GIFT_CANGET_RED_DOT: []
    FRIEND_PULLBLACK: []
    FRIEND_REMOVEBLACK: []
  }
  interface Modules {
    friendModule: FriendModule
  }
  interface Stores {
    friendDB: FriendDB
  }
  interface Views {
    /** The page to begin with. */
    FriendView: number | undefined
    FriendSearchView: undefined
    PlayerCardView: Reply<'GET_PLAYER_INFO'>
  }
}
mvc.later(() => import('./player-card.view'), 'PlayerCardView')
mvc.later(() => import('./friends.views'), PC.FRIEND_ID, 'FriendView', 'FriendSearchView')

const db = new FriendDB()
DB.ins.friendDB = db
const pages = () => import('./friends.pages')
const PRIVATE = 3
spots.add('friends/0', {
  page: async () => (await pages()).FriendListPage,
  red: () => db.checkFriendRedDot1() || (DB.ins.chatDB?.unRead[PRIVATE] ?? 0) > 0,
})
spots.add('friends/1', { page: async () => (await pages()).FriendAppPage, red: db.checkFriendRedDot2 })
spots.add('friends/2', { page: async () => (await pages()).FriendBlackPage })
fights.add(BattleType.FRIEND_FIGHT, {
  title: '好友切磋',
  home: () => mvc.open('FriendView'),
  enemy: ({ param }) => db.getFriendInfo(Number(param))?.playerName,
})

export class FriendModule extends Module {
  override init() {
    Net.cmds.on(MsgConst.S_FRIEND_NOTICE, this.told, this)
    Net.cmds.on(MsgConst.S_FRIEND_APPLY_LIST, this.applied, this)
    Net.cmds.on(MsgConst.S_FRIEND_SEND_POINT, this.given, this)
  }
  /** Also after the window that shows it has been closed by a break of the line. */
  askFrindInfo = () => {
    MsgFun.friend_FriendList(({ friendInfos, blackInfos, giftNum }) => {
      const silenced = Object.keys(db.blackObj).join()
      db.initList(friendInfos, blackInfos)
      db.giftNum = giftNum
      mvc.send('FRIEND_LIST')
      if (silenced !== Object.keys(db.blackObj).join()) mvc.send('FRIEND_PULLBLACK') // the answer that told of it was lost
    })
    this.askAppList()
  }
  override takeServer = keepFresh({ func: PC.FRIEND_ID, ask: this.askFrindInfo })
  askAppList = () => MsgFun.friend_FriendApplyList()
  friendListOk = () => db.friendList

  private told({ friendInfos, gone }: Reply<'FRIEND_NOTICE'>) {
    for (const friend of friendInfos) db.addInfo(friend)
    for (const id of gone) db.deleteInfo(id)
    mvc.send('FRIEND_LIST')
    mvc.send('FRIEND_GIFT_CANGET_RED_DOT')
  }
  private applied(reply: Reply<'FRIEND_APPLY_LIST'>) {
    db.askAppList(reply)
    mvc.send('FRIEND_APPLY_LIST', reply)
  }
  private given({ playerIds, favorValues }: Reply<'FRIEND_SEND_POINT'>) {
    db.sendGiftBack(playerIds, favorValues)
    DB.ins.otherDB.gather(MsgConst.S_FRIEND_SEND_POINT, [])
    mvc.send('FRIEND_SEND_POINT')
  }

  /** Whoever would like to be somebody's friend hears him again. */
  apply(playerIds: number[], done?: () => void) {
    for (const id of playerIds) if (db.isInBlack(id)) this.removeBlack(id)
    MsgFun.friend_FriendApply(playerIds, done)
  }
  /** 1 accepts, 0 refuses. */
  doApply = (decision: 0 | 1, playerIds: number[]) => {
    if (playerIds.length) MsgFun.friend_FriendDoApply(decision, playerIds, this.askAppList)
  }
  remove = (playerId: number) => MsgFun.friend_FriendDelete([playerId])
  sendGift = (playerIds: number[]) => MsgFun.friend_FriendSendPoint(playerIds, this.given, this)
  /** Gives to all who have nothing yet, and takes what waits. Says whether there was anybody to give to. */
  exchangeGifts = () => {
    const idsOf = (fits: (friend: FriendInfo) => boolean) => db.friendList.filter(fits).map(({ playerId }) => playerId)
    const given = idsOf(({ sendState }) => !sendState)
    const taken = idsOf(({ receiveState }) => receiveState === WAITS)
    if (given.length) this.sendGift(given)
    if (taken.length) this.getGift(taken)
    return given.length > 0
  }
  getGift = (playerIds: number[]) => {
    const { bagDB, otherDB } = DB.ins
    const points = () => bagDB.getItemNumById(GD.Value_Friend)
    const before = points()
    const take = ({ playerIds, favorValues, giftNum }: Reply<'FRIEND_GET_POINT'>) => {
      db.giftNum = giftNum
      db.getGiftBack(playerIds, favorValues)
      otherDB.gather(MsgConst.S_FRIEND_SEND_POINT, [{ id: GD.Value_Friend, num: points() - before }])
      mvc.send('FRIEND_GIFT_CANGET_RED_DOT')
    }
    MsgFun.friend_FriendGetPoint(playerIds, take, this, () => otherDB.refused(MsgConst.S_FRIEND_SEND_POINT))
  }
  pullBlack = (playerId: number) => this.black(1, playerId)
  removeBlack = (playerId: number) => this.black(0, playerId)
  private black = (on: 0 | 1, playerId: number) =>
    MsgFun.friend_FriendBlack(on, playerId, ({ blackInfos }) => {
      db.setBlacklist(blackInfos)
      if (on) this.askAppList() // he may have asked to be a friend
      mvc.send(on ? 'FRIEND_PULLBLACK' : 'FRIEND_REMOVEBLACK')
    })

  /** Of several who were tapped in a row the last. */
  private wanted = 0
  askPlayerInfo = (playerId: number) => {
    this.wanted = playerId
    const open = mvc.ifStillHere((info: Reply<'GET_PLAYER_INFO'>) => mvc.open('PlayerCardView', info))
    MsgFun.login_GetPlayerInfo(playerId, (info) => void (playerId === this.wanted && open(info)))
  }
}
ModuleMgr.friendModule = new FriendModule()

/** The steward gives and takes in one go, and tells of both under one reply. */
addChore(PC.FRIEND_ID, {
  times() {
    const waits = db.checkFriendRedDot1()
    return [Number(waits), 0, 0, Number(!waits)]
  },
  reply: (_sid, mode) => (mode === 1 ? MsgConst.S_FRIEND_SEND_POINT : undefined),
  send() {
    const waits = db.friendList.some(({ receiveState }) => receiveState === WAITS)
    const gives = ModuleMgr.friendModule.exchangeGifts()
    return [gives, waits].flatMap((isSent) => (isSent ? 1 : []))
  },
  refuse: () => (db.friendNum ? undefined : '暂无好友，无法赠送'),
})
