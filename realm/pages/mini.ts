// A mini-game host: the client finds its adapter as a global.
import { openHost, visitor } from './account'
import { tell } from './tell'

type Back = (value?: unknown) => void
const isOrder = (value: unknown): value is string => typeof value === 'string' && /^[\da-f]{8}-/.test(value)

export const mini = async () => {
  const host = await openHost('/varnel')
  const wxplatform = {
    /** Hosts pass on what the payment server has made, each in an order of its own: the order's number is among it. */
    async commitPay(...values: unknown[]) {
      const given = values.flatMap((value) => (value && typeof value === 'object' ? Object.values(value) : [value]))
      const orderNo = given.find(isOrder) ?? String(values[0])
      const fen = Number(values[3])
      if (!(await host.pay(String(values[2]), fen, orderNo))) throw { msg: 'pay:fail:已取消支付', code: 1 }
    },
    checkUser: (next: Back, receiver: unknown, row: unknown) => next.call(receiver, row),
    checkWord(text: string, pass: Back, fail: Back, receiver: unknown) {
      ;(/外挂|私服|代充/.test(text) ? fail : pass).call(receiver)
    },
    loadAD(request: { success: Back; ad_position: unknown }) {
      tell('loadAD', request.ad_position)
      setTimeout(() => request.success({ code: 200 }), 1000)
    },
    getCity: ({ success }: { success: Back }) => success({ code: 200, data: { is_switch: 0 } }),
  }
  const told = ['collectRole', 'collectResLoadPoint', 'openCustom', 'triggerGC', 'antiAddiction', 'shareAppMessage', 'exitMiniProgram']
  Object.assign(wxplatform, Object.fromEntries(told.map((name) => [name, (...values: unknown[]) => tell(name, values)])))
  Object.assign(window, { wxplatform })
  return host.login(visitor())
}
