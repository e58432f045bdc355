import { mvc } from '#mvc'
import { MsgFun } from '#net/messages'
import { CHANNEL } from './settings'

const PREFIX = '/gm'
/** What developers type instead of a message. Builds for players know none of it, and the server asks who they are. */
export const GMCmd = {
  isGMCmmd: (text: string) => !!import.meta.env?.DEV && text.startsWith(PREFIX),
  /** Alone it opens the panel with all commands. */
  runCmd(text: string) {
    if (text.trim() === PREFIX) mvc.open('TestView')
    else MsgFun.chat_ChatByChannel(CHANNEL.world, text)
  },
}
