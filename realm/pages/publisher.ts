// A publisher's page: it logs the player in, and gives the client its functions for roles, payments and texts.
import { type Host, openHost, visitor } from './account'
import { tell } from './tell'

interface Settings {
  control: string
  flag: 'isWeixinH5' | 'isIosH5'
  /** Some publishers want to know whether a role is new, and check texts. */
  full: boolean
  weixin_test: number
}
const VERSION = '1.1822'
const OPERATOR = 2797

/** Plays the publisher's script. */
const scriptOf = (host: Host) => ({
  getUserInfo: async () => visitor(),
  roleLogin: (role: object) => tell('roleLogin', role),
  pushData: (role: object) => tell('pushData', role),
  pay: (order: Record<string, string>) =>
    host.pay(order.game_order_id!, order.extension, Math.round(Number(order.amount) * 100), order.product_name),
  msgSecCheck: async ({ text }: { text: string }) => ({ status: /外挂|私服|代充/.test(text) ? 400 : 200 }),
  logout() {
    tell('logout')
    location.reload()
  },
})

const [LOGIN, CREATE, LEVEL] = [1, 2, 4]
export const functionsOf = (script: ReturnType<typeof scriptOf>, full: boolean) => ({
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
      const { status } = await script.msgSecCheck({ text })
      ;(status === 200 ? pass : fail).call(receiver)
    },
    logout: () => script.logout(),
  }),
})

export const publisher =
  ({ control, flag, full, weixin_test }: Settings) =>
  async () => {
    const host = await openHost(control)
    const script = scriptOf(host)
    Object.assign(window, { [flag]: true }, functionsOf(script, full))
    const login = await host.login(await script.getUserInfo())
    return { ...login, sg_ver: VERSION, wx_test_btn: 0, weixin_test, opId: OPERATOR }
  }
