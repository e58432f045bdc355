// A partner's page: the partner's scripts know the player, and the game's login server asks them.
import type { StartParams } from '#hosts/page'

const PATH = '/pellumh5'
const CHANNEL = 'iOS_pellum'

/** The partner's scripts put themselves into the page. */
export interface PartnerScripts {
  WQ_SDK: { loginData: Record<string, string>; getLoginData(): void }
  tolvanSDK: { loginData: object; setUID(uid: string): void }
}
/** `loginURL`: the partner's own server, unless the login data name another. */
export const partnerPage = async ({ WQ_SDK, tolvanSDK }: PartnerScripts, loginURL = ''): Promise<StartParams> => {
  WQ_SDK.getLoginData()
  await new Promise((run) => setTimeout(run, 50)) // the script fills them in by then
  const { game_uri, ...data } = WQ_SDK.loginData
  tolvanSDK.loginData = WQ_SDK.loginData
  const base = game_uri ? game_uri.slice(0, game_uri.lastIndexOf(PATH)) : loginURL
  // Whatever else the address says stays out of it: this value names a picture too.
  const [, channelUID = CHANNEL] = location.search.match(/[?&]channelUID=([\w-]+)(?:&|$)/) ?? []
  const reply = await (await fetch(`${base}${PATH}/login?${new URLSearchParams({ channelUID, ...data })}`)).json()
  if (reply.code !== 1) throw new Error(reply.msg)
  tolvanSDK.setUID(reply.channelUID)
  const { openid, loginTime, sign, session_key, cdn, myChannelUID } = reply
  return {
    loginURL: base,
    channelUID: reply.channelUID,
    myChannelUID,
    openid,
    loginTime,
    cdn: cdn.slice(0, cdn.lastIndexOf('/') + 1),
    session_key,
    sign,
    control: PATH,
    wxVerify: reply.close ? 1 : 0,
  }
}
