// Plays a partner's two scripts for the partner's page.
import { type PartnerScripts, partnerPage } from '#startup/pages/partner'
import { vouch } from '#startup/pages/publisher'
import { openHost, visitor } from './account'
import { tell } from './tell'

const PATH = '/pellumh5'

export const partner = async () => {
  const { account } = await openHost(PATH)
  const WQ_SDK = {
    loginData: {} as Record<string, string>,
    getLoginData() {
      this.loginData = { game_uri: `${location.origin}${PATH}/index.html`, ...vouch(visitor(), account) }
    },
    logout: () => tell('logout'),
    diamondNum: 0,
    DorRickGetDiamondNum() {
      this.diamondNum = 12_345
    },
    showDiamondStore: () => tell('showDiamondStore'),
  }
  const scripts: PartnerScripts = { WQ_SDK, tolvanSDK: { loginData: {}, setUID: (uid) => tell('setUID', uid) } }
  Object.assign(window, scripts)
  return partnerPage(scripts)
}
