import { md5 } from '#startup/pages/md5'
import { type Account, signIn } from '#startup/pages/publisher'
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
  const account: Account = { loginURL: location.origin, channelUID, key }
  const sign = (...parts: unknown[]) => md5([...parts, key].join(''))
  return {
    account,
    /** The start parameters of a player. */
    login: (uid: string) => signIn(uid, control, account),
    /** An order that the client has numbered itself needs the rest too: whom and what it is for, its price and name. */
    async pay(orderNo: string, extend = '', fen?: number, name = '商品') {
      tell('pay', { orderNo, extend, fen, name })
      const price = fen ? `原价 ${fen / 100} 元，0.1折只需支付 ${fen / 10_000} 元。` : '' // newcomers are promised so
      if (!confirm(`${price}购买“${name}”？`)) return false
      const amount = fen ?? ''
      const reply = await post(`${control}/payCallBack`, { orderNo, extend, amount, sign: sign(orderNo, extend, amount) })
      tell('paid', reply)
      return reply.code === 1
    },
  }
}
export type Host = Awaited<ReturnType<typeof openHost>>
