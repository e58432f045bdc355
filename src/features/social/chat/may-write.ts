import { platform } from '#hosts/sdk'
import { DB } from '#state'
import { getParameterSec } from '#state/tables'
import { LIMITED, THRESHOLD } from './settings'

const GROUP = 0
const CHAT_LEVEL = 19
/** From which level on players may speak. Test accounts always may. */
export const chatLevel = () => (platform().white ? 0 : Number(getParameterSec(GROUP, CHAT_LEVEL)) || 0)

/** Why the player may only send phrases; nothing if he writes freely. */
export const onlyPhrases = () => {
  const { limitLv, limitVipLv } = DB.ins.chatDB
  const { level, vip } = DB.ins.playerInfo
  const { channelUID, white } = platform()
  const isThreshold = !!channelUID && channelUID === THRESHOLD.channel
  const isLimited = !!channelUID && LIMITED.includes(channelUID)
  const isYoung = level < limitLv && vip < limitVipLv && !white
  const isPoor = isThreshold && (level < THRESHOLD.level || DB.ins.yuan < THRESHOLD.money)
  if (!isYoung && !isPoor && !isLimited) return
  return isLimited ? '聊天功能暂时只能发送快捷短语' : `${limitLv}级${isThreshold ? '且' : '或'}VIP${limitVipLv}之前只能发送快捷短语哦`
}
