/*
 * Keeps the server's last answer about the reward. `ask` fetches or claims, stores the reply and
 * then sends HOST_GUIDE, so listeners find the new state; the icon follows it.
 */
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgFun, type Reply } from '#net/messages'
import { spots } from '#play'
import { Session } from '#state'
import './host-guide.messages'

declare module '#names' {
  interface Modules {
    hostGuideModule: HostGuideModule
  }
  interface Notices {
    HOST_GUIDE: []
  }
  interface Views {
    WxGuideView: undefined
  }
}
mvc.later(() => import('./host-guide.views'), 'WxGuideView')

/** How to come back to the game from within the host's app. Who has read it gets a reward, once. */
export class HostGuideModule extends Module {
  /**
   * Empty until the first answer, and until then nothing is offered.
   */
  info?: Reply<'HOST_GUIDE'>
  get isOffered() {
    return !!this.info && !this.info.claimed
  }
  override takeServer() {
    // Elsewhere the server isn't asked at login, so the icon stays hidden.
    if (Session.getInstance().platform?.isWeixinMini()) this.ask(false)
  }
  ask(claims: boolean) {
    MsgFun.task_HostGuide(claims, (info) => {
      this.info = info
      mvc.send('HOST_GUIDE')
    })
  }
}
const module = new HostGuideModule()
ModuleMgr.hostGuideModule = module
spots.add('icon/3001', { open: () => mvc.open('WxGuideView'), shown: () => module.isOffered, red: () => module.isOffered })
