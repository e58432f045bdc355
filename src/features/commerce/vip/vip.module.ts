import { MsgConst } from '#net/messages'
import { Net } from '#net/socket'
import { DB } from '#state'
import './vip.messages'

/** A payment may raise the player's VIP level at once, and with it what he may do. */
Net.cmds.on(MsgConst.S_VIP_INFO, ({ vip }) => {
  DB.ins.playerInfo.vip = vip
})
