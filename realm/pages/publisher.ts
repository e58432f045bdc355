// Plays the publisher's script for the publisher's pages.
import { PUBLISHERS, type PublisherScript, publisherPage } from '#startup/pages/publisher'
import { openHost, visitor } from './account'
import { tell } from './tell'

export const publisher = (name: keyof typeof PUBLISHERS) => async () => {
  const host = await openHost(PUBLISHERS[name].control)
  const script: PublisherScript = {
    getUserInfo: async () => visitor(),
    roleLogin: (role) => tell('roleLogin', role),
    pushData: (role) => tell('pushData', role),
    async pay({ game_order_id, extension, amount, product_name }) {
      const isPaid = await host.pay(game_order_id!, extension, Math.round(Number(amount) * 100), product_name)
      if (!isPaid) throw new Error('已取消支付')
    },
    msgSecCheck: async ({ text }) => ({ status: /外挂|私服|代充/.test(text) ? 400 : 200 }),
    logout() {
      tell('logout')
      location.reload()
    },
  }
  return publisherPage(name, host.account, script)
}
