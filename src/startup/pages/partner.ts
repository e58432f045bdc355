// A partner's page: the partner's scripts know the player, and the game's login server asks them.
import type { StartParams } from '#hosts/page'
import { askLogin } from './login'

const PATH = '/pellumh5'
const CHANNEL = 'iOS_pellum'

/** The partner's scripts put themselves into the page. */
export interface PartnerScripts {
  WQ_SDK: { loginData: Record<string, string>; getLoginData(): void }
  tolvanSDK: { loginData: object; setUID(uid: string): void }
  /** The page's version. */
  sg_ver?: string
}
/** The address may say for which of the partner's channels the page is. Nothing else in it counts: the name leads to a picture, too. */
const channelOf = (search: string) => search.match(/[?&]channelUID=([\w-]+)(?:&|$)/)?.[1]
/** Each channel may have a background of its own. */
export const showBackground = () => {
  const own = new Image()
  own.onload = () => {
    const shown = document.getElementById('loadbgId') as HTMLImageElement | null
    if (shown) shown.src = own.src
  }
  own.src = `/res/module/loading/${channelOf(location.search) ?? CHANNEL}_html.jpg`
}
/** `loginURL`: the partner's own server, unless the login data name another. */
export const partnerPage = async ({ WQ_SDK, tolvanSDK, sg_ver }: PartnerScripts, loginURL = ''): Promise<StartParams> => {
  WQ_SDK.getLoginData()
  await new Promise((run) => setTimeout(run, 50)) // the script fills them in by then
  const { game_uri, ...data } = WQ_SDK.loginData
  tolvanSDK.loginData = WQ_SDK.loginData
  const base = game_uri ? game_uri.slice(0, game_uri.lastIndexOf(PATH)) : loginURL
  const channelUID = channelOf(location.search)
  const asked = new URLSearchParams({ ...(channelUID && { channelUID }), ...data })
  const reply = await askLogin(`${base}${PATH}/login?${asked}`)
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
    sg_ver,
  }
}
