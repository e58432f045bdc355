// Login, the way into the game, and what ends it.
import { list, num, record, text } from './kinds'
import { messages, type Part } from './messages'

const rolePlayer = record({ playerId: num, sex: num })

export const login = messages({
  LOGIN: {
    id: 10302001,
    send: 'login_LoginInfo',
    args: [
      num, // user
      num, // login time
      text, // signature
      num, // white list
      num, // status
      num, // server
      num, // new to the game
      num, // inviting player
      text, // uid
      text, // protocol version
      text, // operator
      text, // address of the device
      text, // account
      text, // old device
      text, // channel
      text, // advert
      text, // multiscreen
      text, // bundle
      text, // model
      text, // country
      text, // region
      text, // time zone
      text, // language
      text, // device
      text, // oaid
      text, // model again
      text, // operating system
      text, // channel's app
      text, // channel's user
    ],
    reply: { userId: num, key: text, registerStatus: num, players: list(rolePlayer), data: text },
  },
  ENTER_GAME: {
    id: 10000003,
    send: 'login_EnterGame',
    again: true,
    reply: {
      playerId: num,
      playerName: text,
      timestamp: num,
      hp: num,
      hpMax: num,
      fightValue: num,
      totalValue: num,
      sceneId: num,
      level: num,
      exp: num,
      head: text,
      sex: num,
      attributes: list(num),
      currencies: list(num),
      openTime: num,
      createTime: num,
      checksum: text,
      nickname: text,
      lastSceneId: num,
      functionIds: list(num),
      quality: num,
      titleId: num,
      fashionId: num,
      mounts: num,
      arenaRestTimes: num,
      partnerTableId: num,
      extend: text,
      timezoneOffset: num,
      worldLvExpAddRate: num,
      worldLv: num,
      wing: num,
      vip: num,
      todayOnlineTime: num,
      hefu: num,
      createPlayerType: num,
      defaultDelete: list(num),
      hideVipLevel: num,
      insId: num,
      partnerResetFreeNum: num,
      awakenFreeNum: num,
      fighterSoulLevel: num,
    },
  },
  CREATE_PLAYER: { id: 10302002, send: 'login_CreatePlayer' },
  // args: user, sex, name, sex as text, hero
  REGISTER_MODIFY_PLAYER: {
    id: 10302003,
    send: 'login_RegisterModifyPlayer',
    args: [num, num, text, text, num],
    reply: { registerStatus: num, playerName: text, sex: num, fashionId: num },
  },
  TIME_SYNC: { id: 10302004, send: 'login_TimeSync', again: true, reply: { timestamp: num } },
  OFFLINE_NOTICE: { id: 10302005, reply: { type: num } },
})

declare module './messages' {
  interface Table extends Part<typeof login> {}
}
