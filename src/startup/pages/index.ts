// What the pages in `pages/` load. A page says which one it is in `data-page`, and what its operator has set in its `meta` lines.
import type { StartParams } from '#hosts/page'
import { launch } from './launch'
import { type PartnerScripts, partnerPage, showBackground } from './partner'
import { PUBLISHERS, type PublisherScript, publisherPage } from './publisher'

const setting = (name: string) => document.querySelector<HTMLMetaElement>(`meta[name="${name}"]`)?.content ?? ''
const LOST = '登录组件加载失败，请检查网络后重试'
/** The hosts' own scripts come from their servers, and put themselves into the page. */
const fetchScript = (src: string) =>
  new Promise<void>((done, fail) => {
    const script = document.createElement('script')
    script.src = src
    script.onload = () => done()
    script.onerror = () => fail(new Error(LOST))
    document.head.append(script)
  })
const given = globalThis as unknown as PartnerScripts & { publisherSDK: PublisherScript }

const GAME_VERSION = 1.0001
/** The shells tell the client themselves who plays. */
export const SHELLS = { androidH5: 'nativeAndroidH5', iosH5: 'nativeH5' } as const
const open = async (name: string): Promise<StartParams> => {
  const isPartner = !Object.hasOwn(PUBLISHERS, name)
  if (isPartner) showBackground()
  for (const address of setting('host-scripts').split(' ').filter(Boolean)) await fetchScript(address)
  if (!(isPartner ? given.WQ_SDK : given.publisherSDK)) throw new Error(LOST)
  const loginURL = setting('login-server')
  if (isPartner) return partnerPage(given, loginURL)
  const account = { loginURL, channelUID: setting('channel'), key: setting('page-key') }
  return publisherPage(name as keyof typeof PUBLISHERS, account, given.publisherSDK)
}

const { page = '' } = document.documentElement.dataset
if (Object.hasOwn(SHELLS, page)) {
  Object.assign(globalThis, { [SHELLS[page as keyof typeof SHELLS]]: true, gameVersion: GAME_VERSION })
  void launch()
} else void launch(open(page))
