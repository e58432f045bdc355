import { md5 } from './md5'
import { tell } from './tell'

const post = async (path: string, values: object) => {
  const reply = await fetch(`${path}?${new URLSearchParams(values as Record<string, string>)}`, { method: 'POST' })
  return reply.json()
}
/** The visitor's name at the host. Nobody else can guess it. */
export const visitor = () => {
  const name = localStorage.getItem('host visitor') ?? crypto.randomUUID()
  localStorage.setItem('host visitor', name)
  return name
}

/** A host's own servers: they vouch for its players, and take play money. `control`: its path at the login server. */
export const openHost = async (control: string) => {
  const { channelUID, key } = await (await fetch(`${control}/page`)).json()
  const sign = (...parts: unknown[]) => md5([...parts, key].join(''))
  /** The host's word for who is playing. */
  const vouch = (uid: string) => {
    const timestamp = String(Math.floor(Date.now() / 1000))
    return { uid, channelUID, timestamp, sign: sign(uid, channelUID, timestamp) }
  }
  return {
    vouch,
    /** The start parameters of a player. */
    async login(uid: string) {
      const reply = await post(`${control}/login`, vouch(uid))
      if (reply.code !== 1) throw new Error(reply.msg)
      const { openid, loginTime, cdn, close, mobileBind } = reply
      const ours = { loginURL: location.origin, channelUID, myChannelUID: channelUID, control }
      return { ...ours, openid, loginTime, cdn, sign: reply.sign, wxVerify: close, mobileBind }
    },
    /** An order that the client has numbered itself needs the rest too: whom and what it is for, its price and name. */
    async pay(orderNo: string, extend = '', fen?: number, name = '商品') {
      tell('pay', { orderNo, extend, fen, name })
      if (!confirm(`${fen ? `支付 ${fen / 100} 元` : ''}购买“${name}”？`)) return false
      const amount = fen ?? ''
      const reply = await post(`${control}/payCallBack`, { orderNo, extend, amount, sign: sign(orderNo, extend, amount) })
      tell('paid', reply)
      return reply.code === 1
    },
  }
}
export type Host = Awaited<ReturnType<typeof openHost>>
