/*
 * Keeps the player's friends, applicants and blocked players, and works out from them what can be
 * given, what can be taken and when a red dot is due. Replies of the server come in through
 * `initList`, `addInfo`, `askAppList` and the two `GiftBack` methods; views read the getters. The
 * limits are looked up in the parameter table at each use, so they are not held here.
 */
import { mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { set } from '#set'
import { DB } from '#state'
import { getParameterSec } from '#state/tables'
import { roughly } from '#state/texts'

export type FriendInfo = Reply<'FRIEND_LIST'>['friendInfos'][number]

/** Sections of the friends' parameters. */
const GROUP = 32
const GIFTS = 1
const FRIENDS = 2
const BLACKLIST = 8
/**
 * A value that is no number becomes 0. For gifts that means none can be taken, as `giftNum < 0`
 * does not hold.
 */
const limit = (section: number) => Number(getParameterSec(GROUP, section)) || 0
/** A gift from a friend waits. */
export const WAITS = 1
const COLLECTED = 2

/**
 * `friendMap` and `friendList` hold the same record objects, the list being the sorted view of the
 * map. A change of a record therefore shows in both, but whoever adds a friend or changes a
 * `logoutTime` must call `arrange` afterwards.
 */
export class FriendDB {
  friendList: FriendInfo[] = []
  friendMap = new Map<number, FriendInfo>()
  applefriendList: FriendInfo[] = []
  blackObj: Record<number, FriendInfo> = {}
  /** Gifts collected today. */
  giftNum = 0

  get friendNum() {
    return this.friendList.length
  }
  get friendMaxNum() {
    return limit(FRIENDS)
  }
  get blackMaxNum() {
    return limit(BLACKLIST)
  }

  initList(friends: FriendInfo[], blacklisted: FriendInfo[]) {
    // The map is filled before `arrange`, which reads it. Should an id come twice, the later
    // record wins.
    this.friendMap = new Map(friends.map((friend) => [friend.playerId, friend]))
    this.arrange()
    this.setBlacklist(blacklisted)
  }
  /** Who is here comes first, then who has been away longest; of equal ones the latest friend. */
  private arrange() {
    // Somebody present has a `logoutTime` of 0 and so sorts first; a smaller time lies further
    // back. The sort is stable, so equal ones keep the order of the map.
    this.friendList = [...this.friendMap.values()].sort((a, b) => a.logoutTime - b.logoutTime)
  }
  setBlacklist(blacklisted: FriendInfo[]) {
    this.blackObj = Object.fromEntries(blacklisted.map((one) => [one.playerId, one]))
  }
  /** Somebody known already gets his new record. */
  addInfo(record: FriendInfo) {
    // A newcomer is put at the front of a new map, because a Map keeps the order of insertion and
    // `arrange` keeps it among equals.
    const known = this.friendMap.get(record.playerId)
    if (known) set(known, record)
    else this.friendMap = new Map([[record.playerId, record], ...this.friendMap])
    // Needed for a known friend too, since his new record may carry another `logoutTime`.
    this.arrange()
  }
  deleteInfo(playerId: number) {
    // Taking one out leaves the others in order, so the list is filtered and not sorted again.
    this.friendList = this.friendList.filter((friend) => friend.playerId !== playerId)
    this.friendMap.delete(playerId)
    mvc.send('FRIEND_LIST')
  }
  askAppList({ friendInfos }: { friendInfos: FriendInfo[] }) {
    this.applefriendList = friendInfos
  }
  /**
   * These are arrow functions held in fields, so they can be passed on alone and still find their
   * instance.
   */
  getFriendList = () => this.friendList
  getFriendApplyList = () => this.applefriendList
  getFriendMap = () => this.friendMap
  getFriendInfo = (playerId: number) => this.friendMap.get(playerId)
  isMyFriend = (playerId: number) => this.friendMap.has(playerId)
  isInBlack = (playerId: number) => playerId in this.blackObj

  /**
   * The two arrays run side by side. Ids [11, 77] with values [5, 6] give friend 11 the value 5
   * and pass over 77 if he is no friend; a missing value leaves the old one. The order of the list
   * does not depend on these fields, so nothing is sorted.
   */
  private update(playerIds: number[], favorValues: number[], change: Partial<FriendInfo>) {
    for (const [i, id] of playerIds.entries()) {
      const friend = this.friendMap.get(id)
      if (friend) set(friend, { ...change, favorValue: favorValues[i] ?? friend.favorValue })
    }
  }
  sendGiftBack = (playerIds: number[], favorValues: number[]) => this.update(playerIds, favorValues, { sendState: 1 })
  getGiftBack = (playerIds: number[], favorValues: number[]) => this.update(playerIds, favorValues, { receiveState: COLLECTED })

  /** 0 nothing, 1 to give and to take, 2 to take, 3 to give. */
  giftOf({ sendState, receiveState }: FriendInfo): 0 | 1 | 2 | 3 {
    // With a limit of 3, a waiting gift can be taken while `giftNum` is 2 but no longer at 3.
    const toTake = receiveState === WAITS && this.giftNum < limit(GIFTS)
    if (sendState) return toTake ? 2 : 0
    return toTake ? 1 : 3
  }
  /**
   * A friend may be blocked and still stand in the list, so he is passed over here.
   */
  checkFriendRedDot1 = () => this.friendList.some((friend) => !this.isInBlack(friend.playerId) && this.giftOf(friend) > 0)
  checkFriendRedDot2 = () => this.applefriendList.length > 0

  /** "在 线", or since when he is away. */
  getOnlineTxt = (logoutTime: number) =>
    logoutTime > 0 ? `离线${roughly(DB.ins.serverTimeDB.nowServerSecond - logoutTime).join('')}` : '在 线'
}
