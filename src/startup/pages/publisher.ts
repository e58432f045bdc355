// The pages of a publisher: they log the player in, and give the client functions for roles, payments and texts.
import type { StartParams } from '#hosts/page'
import { askLogin } from './login'
import { md5 } from './md5'

/** What the publisher's own script offers. */
export interface PublisherScript {
  /** The player's name at the publisher. */
  getUserInfo(): Promise<string>
  roleLogin(role: object): unknown
  pushData(role: object): unknown
  pay(order: Record<string, string>): unknown
  msgSecCheck(text: { text: string }): Promise<{ status: number }>
  logout(): unknown
}
/** What tells the publisher's three pages apart. */
export const PUBLISHERS = {
  LumoH5: { flag: 'isWeixinH5', control: '/h5_Lumo', weixin_test: 0, full: true },
  weixin_h5: { flag: 'isWeixinH5', control: '/ostik', weixin_test: 0, full: false },
  iosWebH5: { flag: 'isIosH5', control: '/ostik_ios', weixin_test: 1, full: true },
} as const
/** Set by whoever runs the game. */
export interface Account {
  loginURL: string
  channelUID: string
  /** Signs logins, and never leaves the page. */
  key: string
}
const VERSION = '1.1822'
const OPERATOR = 2797
const LOGIN = 1
const CREATE = 2
const LEVEL = 4

/** `full`: the publisher also wants to know whether a role is new, and checks texts. */
export const functionsOf = (script: PublisherScript, full: boolean) => ({
  collectRole(action: number, server: number, serverName: string, role: number, name: string, level: number, isNew: number) {
    const record = {
      role_id: role,
      role_name: name,
      server_id: server,
      server_name: serverName,
      ...(full && { is_new: isNew }),
      ...(action === CREATE && { type: 'rolecreate' }),
      ...(action === LEVEL && { type: 'levelup' }),
      ...((action === LOGIN || action === LEVEL) && { level }),
    }
    if (action === LOGIN) script.roleLogin(record)
    else script.pushData(record)
  },
  commitPay(...values: [order: string, product: number, name: string, fen: number, ...role: unknown[]]) {
    const [order, product, name, fen, server, serverName, role, roleName, , extension] = values
    return script.pay({
      server_id: String(server),
      server_name: String(serverName),
      role_id: String(role),
      role_name: String(roleName),
      game_order_id: String(order),
      extension: String(extension),
      amount: String(fen / 100),
      product_name: name,
      product_id: String(product),
    })
  },
  ...(full && {
    async msgSecCheck(text: string, pass: () => void, fail: () => void, receiver: unknown) {
      const ask = async () => script.msgSecCheck({ text }) // an older script may lack it
      const answer = await ask().catch(console.warn) // whoever typed it must not wait for ever
      ;(answer?.status === 200 ? pass : fail).call(receiver)
    },
    logout: () => script.logout(),
  }),
})

/** The page's word for who is playing. */
export const vouch = (uid: string, { channelUID, key }: Account) => {
  const timestamp = String(Math.floor(Date.now() / 1000))
  return { uid, channelUID, timestamp, sign: md5(uid + channelUID + timestamp + key) }
}
/** The start parameters of a player whom the login server accepts. */
export const signIn = async (uid: string, control: string, account: Account): Promise<StartParams> => {
  const { loginURL, channelUID } = account
  const login = await askLogin(`${loginURL}${control}/login?${new URLSearchParams(vouch(uid, account))}`, 'POST')
  const { openid, loginTime, cdn, sign, close, mobileBind } = login
  return { loginURL, channelUID, myChannelUID: channelUID, control, openid, loginTime, cdn, sign, wxVerify: close, mobileBind }
}

export const publisherPage = async (name: keyof typeof PUBLISHERS, account: Account, script: PublisherScript) => {
  const { flag, control, weixin_test, full } = PUBLISHERS[name]
  Object.assign(globalThis, { [flag]: true }, functionsOf(script, full))
  const uid: unknown = await script.getUserInfo()
  // Else all whom the publisher doesn't know would share the account "undefined".
  if (!uid || typeof uid === 'object') throw new Error('未能获取账号，请重新登录')
  const login = await signIn(String(uid), control, account)
  return { ...login, sg_ver: VERSION, wx_test_btn: 0, weixin_test, opId: OPERATOR }
}
