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
    async pay(orderNo: string, extend = '', amount?: number, product?: string) {
      tell('pay', { orderNo, extend, amount, product })
      const { name, rmb } = amount ? { name: product, rmb: amount } : await post(`${control}/order`, { orderNo })
      // Newcomers are promised a hundredth of the price.
      if (!confirm(`原价 ${rmb / 100} 元，0.1折只需支付 ${rmb / 10_000} 元。购买“${name}”？`)) return false
      const reply = await post(`${control}/payCallBack`, { orderNo, extend, amount: rmb, sign: sign(orderNo, extend, rmb) })
      tell('paid', reply)
      return reply.code === 1
    },
  }
}
export type Host = Awaited<ReturnType<typeof openHost>>
