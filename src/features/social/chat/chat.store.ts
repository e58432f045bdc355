import { engineTime } from '#base'
import { ModuleMgr } from '#mvc'
import type { Reply } from '#net/messages'
import { DB } from '#state'
import { getSystem } from '#state/functions.tables'
import { CHANNEL, FACE, FREE, NAMES, PHRASES } from './settings'

type Line = Reply<'CHAT_NOTICE'>['chats'][number]
export type ChatRecord = Line['said']
/** What lists of lines hold. */
export interface ChatEntry {
  vo: ChatRecord
}
/** Older lines make room. */
const KEPT = 100
/** The same text may be said again after that time. */
export const REPEAT_GAP = 60_000
const add = (list: readonly ChatEntry[] | undefined, vo: ChatRecord) => [...(list ?? []), { vo }].slice(-KEPT)

/** "99+"; nothing for 0. */
export const countText = (count = 0) => (count > 99 ? '99+' : count > 0 ? String(count) : '')

export class ChatDB {
  /** By channel. The third counts private messages. */
  unRead = [0, 0, 0, 0, 0]
  /** Unread private messages, by friend. */
  privateHaveChat: Record<number, number> = {}
  privateMap = new Map<number, ChatEntry[]>()
  private channels: ChatEntry[][] = []
  /** The last line that the server has told. */
  lastId = 0
  /** The server second of the last message that went out. */
  lastSendTiem = 0
  /** When each text was last said. */
  lastChatMap = new Map<string, number>()
  limitLv = FREE.level
  limitVipLv = FREE.vip
  fastLanguage = PHRASES

  getChatList(channel: number): ChatEntry[] | undefined {
    return this.channels[channel]
  }
  /** For the main screen: what was said last on any channel. */
  getLatest() {
    const lasts = this.channels.flatMap((lines) => lines.at(-1)?.vo ?? [])
    const { type, sendPlayerName, context } = lasts.sort((a, b) => b.time - a.time)[0] ?? {}
    if (type === undefined) return
    const words = sendPlayerName ? `${sendPlayerName}：${context}` : context!.replace(/<[^>]*>/g, '')
    return { channel: NAMES[type]!, text: words.replace(FACE, '[表情]') }
  }
  /** Says whether it was unknown: the answer to a question may tell a line twice. */
  take({ id, partner, isNew, said }: Line) {
    if (id <= this.lastId) return false
    this.lastId = id
    if (partner) {
      this.privateMap.set(partner, add(this.privateMap.get(partner), said))
      if (isNew) this.countPrivate(partner, (this.privateHaveChat[partner] ?? 0) + 1)
    } else {
      this.channels[said.type] = add(this.channels[said.type], said)
      if (isNew && said.type !== CHANNEL.world) this.unRead[said.type]!++
    }
    return true
  }
  private countPrivate(partner: number, count: number) {
    this.unRead[CHANNEL.private]! += count - (this.privateHaveChat[partner] ?? 0)
    if (count) this.privateHaveChat[partner] = count
    else delete this.privateHaveChat[partner]
  }
  readPrivate(partner: number) {
    this.countPrivate(partner, 0)
  }
  /** With whom the friendship has ended, he can't be read any more. */
  keepFriends(isFriend: (id: number) => boolean) {
    for (const id of this.privateMap.keys()) {
      if (isFriend(id)) continue
      this.readPrivate(id)
      this.privateMap.delete(id)
    }
  }

  /** Before all of it is told anew. */
  forget() {
    this.unRead[CHANNEL.private] = this.lastId = 0
    this.privateHaveChat = {}
    this.privateMap = new Map()
    this.channels = []
  }
  /** `lines`: all that was ever said, of which he knows the rest. */
  joinLegion(lines: readonly Line[]) {
    this.lastId = Math.max(this.lastId, ...lines.map(({ id }) => id))
    this.channels[CHANNEL.legion] = lines.flatMap(({ said }) => (said.type === CHANNEL.legion ? { vo: said } : [])).slice(-KEPT)
  }
  /** What was said in a legion stays there. */
  leaveLegion() {
    this.unRead[CHANNEL.legion] = 0
    this.channels[CHANNEL.legion] = []
  }

  /** Shows the player's own text as if it had been sent. */
  addOnlyChat(channel: number, context: string, partner = 0) {
    const { playerId, name, vip, sex, head, level } = DB.ins.playerInfo
    const { title, wearHeadFrame } = DB.ins.leadDB?.titleInfo ?? {}
    const who = { sendPlayerId: playerId, sendPlayerName: name, vip, sex, head, playerLevel: level }
    const worn = { titleWear: title ?? 0, wearHeadFrame: wearHeadFrame ?? 0 }
    const said = { ...this.lineOf(channel, context), ...who, ...worn }
    if (partner) this.privateMap.set(partner, add(this.privateMap.get(partner), said))
    else this.channels[channel] = add(this.channels[channel], said)
  }
  /** News for this player alone. They are markup: names in them go through `plain` first. */
  addNews(channel: number, context: string) {
    this.channels[channel] = add(this.channels[channel], this.lineOf(channel, context))
    this.unRead[channel]!++
  }
  private lineOf(type: number, context: string): ChatRecord {
    return {
      sendPlayerId: 0,
      sendPlayerName: '',
      vip: 0,
      sex: 1,
      head: '',
      playerLevel: 0,
      titleWear: 0,
      wearHeadFrame: 0,
      titleId: 0,
      teamChat: 0,
      quality: 0,
      bubble: 0,
      loadStage: 0,
      hideVipLevel: 0,
      serverName: '',
      type,
      context,
      time: DB.ins.serverTimeDB.nowServerSecond,
    }
  }
  /** Says whether that text was said shortly before; if not, it is from now on. */
  isRepeated(text: string) {
    const now = engineTime()
    for (const [said, at] of this.lastChatMap) if (now - at >= REPEAT_GAP) this.lastChatMap.delete(said)
    if (this.lastChatMap.has(text)) return true
    this.lastChatMap.set(text, now)
    return false
  }
  /** A link leads to a place of the game. */
  dumpClickLink(link: string, _playerId: number) {
    if (getSystem(Number(link))) ModuleMgr.noticeModule.jumpView(Number(link))
  }
}
