import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, type Reply } from '#net/messages'
import { Net } from '#net/socket'
import { keepFresh, spots } from '#play'
import { set } from '#set'
import { DB } from '#state'
import '#windows/marquee.module'
import './chat.messages'
import { ChatDB } from './chat.store'
import { CHANNEL } from './settings'

declare module '#names' {
  interface Notices {
    CHAT_UPDATE: []
    /** A friend has written, or the player to him. */
    PRIVATE_CHAT_ALERT: [playerId: number]
    PRIVATE_CHAT_RED: []
    /** A channel has been read. */
    CHAT_RED: []
    /** A conversation has been read. */
    PRIVATE_OPEN: []
    /** The code of a face that the player has picked. */
    CHAT_FACE: [code: string]
    CHAT_FAST: [phrase: string]
  }
  interface Modules {
    chatModule: ChatModule
  }
  interface Stores {
    chatDB: ChatDB
  }
  interface Views {
    /** `friendId`: whom to talk to; `content`: what stands in the input. */
    ChatView: { index?: number; friendId?: number; content?: string } | undefined
  }
}
mvc.later(() => import('./chat.views'), 'ChatView')
spots.add('top/chat', { open: () => mvc.open('ChatView') })

const db = new ChatDB()
DB.ins.chatDB = db
/** So many seconds news are news. Each runs through the main screen's strip for ten: whoever has been away would see old ones for long. */
const NEWS = 60

export class ChatModule extends Module {
  override init() {
    Net.cmds.on(MsgConst.S_CHAT_NOTICE, this.told, this)
    mvc.on('FRIEND_LIST', () => db.keepFriends(DB.ins.friendDB.isMyFriend))
    for (const notice of ['FRIEND_PULLBLACK', 'FRIEND_REMOVEBLACK'] as const) mvc.on(notice, this.listenAnew, this)
    mvc.on('ARMY_JOIN', (isAsked) => void (!isAsked && this.joinLegion()))
  }
  /** Also for what was said while the line was away. */
  override takeServer = keepFresh(
    {
      owner: () => DB.ins.playerInfo.playerId,
      drop: () => void set(db, new ChatDB()),
      ask: () => {
        const lost = new Map(this.unheard)
        this.unheard.clear()
        for (const text of lost.keys()) db.lastChatMap.delete(text)
        MsgFun.chat_ChatList(db.lastId, (reply) => {
          this.told(reply)
          const own = reply.chats.filter(({ said }) => said.sendPlayerId === DB.ins.playerInfo.playerId)
          for (const { said } of own) lost.get(said.context)?.()
        })
      },
    },
    {
      owner: () => DB.ins.armyDB?.legionId,
      drop: () => {
        db.leaveLegion()
        mvc.send('CHAT_UPDATE')
      },
    },
  )
  /** Texts on their way, and who waits for them. Those that a broken line has lost may be said again at once. */
  private readonly unheard = new Map<string, (() => void) | undefined>()
  /** Whoever is kept away falls silent at once, also with what he has said before. */
  private listenAnew() {
    MsgFun.chat_ChatList(0, (reply) => {
      const partners = [...db.privateMap.keys()]
      db.forget()
      this.told(reply)
      mvc.send('CHAT_UPDATE')
      mvc.send('PRIVATE_CHAT_RED')
      for (const partner of partners) mvc.send('PRIVATE_CHAT_ALERT', partner)
    })
  }
  /** He reads what his new comrades have said before. Who has just logged in is told of it with the rest. */
  private joinLegion() {
    if (!db.lastId || db.getChatList(CHANNEL.legion)?.length) return
    MsgFun.chat_ChatList(0, ({ chats }) => {
      db.joinLegion(chats)
      mvc.send('CHAT_UPDATE')
    })
  }
  private told({ chats }: Reply<'CHAT_NOTICE'>) {
    const fresh = chats.filter((line) => db.take(line))
    const partners = new Set(fresh.flatMap(({ partner }) => partner || []))
    if (fresh.some(({ partner }) => !partner)) mvc.send('CHAT_UPDATE')
    if (partners.size) mvc.send('PRIVATE_CHAT_RED')
    for (const partner of partners) mvc.send('PRIVATE_CHAT_ALERT', partner)
    if (globalThis.document?.hidden) return
    const since = DB.ins.serverTimeDB.nowServerSecond - NEWS
    for (const { said, isNew } of fresh)
      if (said.type === CHANNEL.system && isNew && said.time > since) ModuleMgr.marqueeModule.addItemList(said)
  }
  private hearing(text: string, said?: () => void) {
    this.unheard.set(text, said)
    const heard = () => {
      this.unheard.delete(text)
      said?.()
    }
    return [heard, this, () => void db.lastChatMap.delete(text)] as const
  }
  sendChat = (channel: number, text: string, said?: () => void) => MsgFun.chat_ChatByChannel(channel, text, ...this.hearing(text, said))
  sendPrivateChat = (playerId: number, text: string, said?: () => void) =>
    MsgFun.chat_ChatToPersonal(playerId, text, ...this.hearing(text, said))
  /** Who advertises thinks that others read it. */
  keepToSelf(channel: number, text: string, partner: number, said: () => void) {
    db.addOnlyChat(channel, text, partner)
    if (partner) mvc.send('PRIVATE_CHAT_ALERT', partner)
    else mvc.send('CHAT_UPDATE')
    said()
  }
  chatResetPersonalUnreadReq = (playerId: number) => MsgFun.chat_ChatResetPersonalUnread(playerId)
}
ModuleMgr.chatModule = new ChatModule()
