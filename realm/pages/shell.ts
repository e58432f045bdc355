// The native shells log in and pay on their own side, and take commands from the client.
import type { StartParams } from '#hosts/page'
import { openHost, visitor } from './account'
import { tell } from './tell'

interface Command {
  cmd: string
  data: Record<string, string> | ''
}
const GAME_VERSION = 1.0001

export const shell = (flag: 'nativeH5' | 'nativeAndroidH5') => async () => {
  const host = await openHost('/native')
  const call = (name: string, text: string) => {
    if (name !== 'sendToNative') return tell(name, text)
    const { cmd, data }: Command = JSON.parse(text)
    tell(cmd, data)
    if (cmd !== 'pay' || !data) return
    const { serverId, channelId, roleId, productId, productName, price } = data
    host.pay(crypto.randomUUID(), [serverId, channelId, roleId, productId].join('|'), Number(price), productName).catch(console.error)
  }
  const android = { logout: () => tell('logout'), firstLoginSDK: () => tell('firstLoginSDK'), guestRealName: () => tell('guestRealName') }
  const ExternalInterface: { call: typeof call; onLogin?(params: StartParams): void } = { call }
  Object.assign(window, { [flag]: true, gameVersion: GAME_VERSION, android, ExternalInterface })
  const urlParam = await host.login(visitor())
  if (ExternalInterface.onLogin) ExternalInterface.onLogin(urlParam)
  else Object.assign(window, { urlParam }) // the client asks once it listens
  return undefined
}
