import { set } from '#set'

type Count = 1 | 2 | 3 | 4 | 5 | 6 | 7 | 8 | 9 | 10 | 11 | 12 | 13 | 14 | 15
export type Relay = `JUSTICE_DDYS_${Count}`
const RELAY = Array.from({ length: 15 }, (_, i) => `JUSTICE_DDYS_${i + 1}`)

const agent = () => navigator.userAgent
const isTablet = () => agent().includes('Macintosh') && navigator.maxTouchPoints > 1 // it calls itself a desktop machine

/** What the client runs on. */
export const DeviceUtils = {
  /** Notices without values that modules pass on, each hearing one and sending the next. */
  ...(Object.fromEntries(RELAY.map((name) => [name, name])) as { readonly [N in Relay]: N }),

  /** Hosts on which developer tools show. One that ends in "." names all addresses that begin so. */
  developmentHosts: ['localhost', '127.0.0.1', ...(import.meta.env.VITE_DEVELOPMENT_HOSTS?.split(',') ?? [])] as string[],
  get isLocation(): boolean {
    const host = globalThis.location?.hostname ?? ''
    const isAddress = /^[\d.]+$/.test(host)
    return DeviceUtils.developmentHosts.some((one) => one === host || (isAddress && one.endsWith('.') && host.startsWith(one)))
  },
  /** A web page, and not the runtime of a mini-game. */
  get IsHtml5() {
    return 'document' in globalThis
  },
  get IsPC(): boolean {
    return !DeviceUtils.IsIOS && !/Android|Mobile/.test(agent())
  },
  get IsIOS() {
    return /iPhone|iPad|iPod/.test(agent()) || isTablet()
  },
  get IsAndroid() {
    return agent().includes('Android')
  },
  copyStr(text: string) {
    const field = set(document.createElement('textarea'), { value: text })
    set(field.style, { position: 'fixed', opacity: '0' })
    document.body.append(field)
    field.select()
    document.execCommand('copy') // unlike the clipboard's own interface it also works on pages without encryption
    field.remove()
  },
}
