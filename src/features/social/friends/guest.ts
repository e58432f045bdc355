import { StringUtils } from '#base'
import { DB } from '#state'
import type { Guest } from './friends.layout'
import type { FriendInfo } from './friends.store'

/** What each row tells of a player. */
export const guestOf = ({ playerId, playerName, head, titleWear, wearHeadFrame, fightValue, logoutTime }: FriendInfo): Guest => ({
  playerId,
  playerName,
  head,
  titleWear,
  wearHeadFrame,
  power: StringUtils.numberToShortString(fightValue),
  online: DB.ins.friendDB.getOnlineTxt(logoutTime),
  isAway: logoutTime > 0,
})
