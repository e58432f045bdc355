// A partner's page: the partner's scripts know the player, and the game's login server asks them.
import { openHost, visitor } from './account'
import { tell } from './tell'

const PATH = '/pellumh5'
const CHANNEL = 'iOS_pellum'

/** Plays the partner's two scripts. */
const scripts = async () => {
  const host = await openHost(PATH)
  const WQ_SDK = {
    loginData: {} as Record<string, string>,
    getLoginData() {
      this.loginData = { game_uri: `${location.origin}${PATH}/index.html`, ...host.vouch(visitor()) }
    },
    logout: () => tell('logout'),
  }
  const tolvanSDK = { loginData: {}, setUID: (uid: string) => tell('setUID', uid) }
  return { WQ_SDK, tolvanSDK }
}

export const partner = async () => {
  const { WQ_SDK, tolvanSDK } = await scripts()
  Object.assign(window, { WQ_SDK, tolvanSDK })
  WQ_SDK.getLoginData()
  const { game_uri = '', ...data } = WQ_SDK.loginData
  tolvanSDK.loginData = WQ_SDK.loginData
  const loginURL = game_uri.slice(0, game_uri.lastIndexOf(PATH))
  // Whatever else the address says stays out of it: this value names a picture too.
  const [, channelUID = CHANNEL] = location.search.match(/[?&]channelUID=([\w-]+)(?:&|$)/) ?? []
  const reply = await (await fetch(`${loginURL}${PATH}/login?${new URLSearchParams({ channelUID, ...data })}`)).json()
  if (reply.code !== 1) throw new Error(reply.msg)
  tolvanSDK.setUID(reply.channelUID)
  const { openid, loginTime, sign, session_key, cdn } = reply
  return {
    loginURL,
    channelUID: reply.channelUID,
    myChannelUID: reply.myChannelUID,
    openid,
    loginTime,
    cdn: cdn.slice(0, cdn.lastIndexOf('/') + 1),
    session_key,
    sign,
    control: PATH,
    wxVerify: reply.close ? 1 : 0,
  }
}
