// The page, app or mini-game around the game.
import type { HostName } from './hosts'

/** Hands over who plays, and where. The page sets it before the game starts. */
export interface StartParams {
  loginURL?: string
  cdn?: string
  /** Path of the channel at the login server, as in "/varnel". */
  control?: string
  channelUID?: string
  openid?: string | number
  loginTime?: string | number
  sign?: string
  sg_ver?: string
  zoneid?: number
  /** Above 0 iPhones see no payments; 2 hides their events too. */
  wxVerify?: number
  isCloseIosCharge?: number
  [name: string]: unknown
}
type Back = (value?: never) => unknown
/** One of the calls that take their answers as two functions. */
interface Call<Answer = unknown> {
  success?(answer: Answer): void
  fail?(error: { msg?: string; errMsg?: string; code?: number }): void
}

/** What a host may offer, whatever it is. What it lacks simply doesn't happen. */
export interface Adapter {
  /** Its row in the table of hosts, where the channel doesn't tell. */
  host?: HostName
  // Payments.
  commitPay?(...order: unknown[]): unknown
  checkUser?(next: (row: never) => void, receiver: unknown, row: object): void
  /** In place of the browser's own, which some mini-games lack. Adds `data` to the address. */
  request?(call: { url: string; method: 'GET'; data: object; header: object } & Call<{ statusCode?: number; data: object }>): void
  getAuthCode?(call: { scopes: string } & Call<{ authCode: string }>): void
  showToast?(toast: { title: string; message: string; icon: 'none'; duration: number }): void
  can_pay?(): boolean
  // What it wants to know.
  collectRole?(action: number, server: number, serverName: string, player: number, name: string, level: number, isNew?: number): void
  collectResLoadPoint?(point: unknown, server: number, serverName: string, player: number, name: string, level: number): void
  collectRanking?(heroes: number, time: number): void
  antiAddiction?(value: unknown): void
  triggerGC?(): void
  // What it does for the player.
  checkWord?(text: string, pass: Back, fail: Back, receiver: unknown, scene: number): void
  /** The same on pages. */
  msgSecCheck?(text: string, pass: Back, fail: Back, receiver: unknown): void
  openCustom?(): void
  /** Shows its own button for customer service over the game. */
  showCustomButton?(picture: string, x: number, y: number, width: number, height: number): void
  loadAD?(request: Record<string, unknown> & Call<{ code: number }>): void
  shareAppMessage?(player: number): void
  startRecord?(start: Back, stop: (path: string) => void, receiver: unknown): void
  stopRecord?(): void
  shareVideo?(path: string, success: Back, fail: Back): void
  addShortcut?(): void
  // What it knows.
  getUserInfo?(call: Call<{ nickName: string; avatarUrl?: string }>): void
  getCity?(call: { role_level: number; vip_level: number } & Call<{ code: number; data?: { is_switch: number } }>): void
  getLaunchOptions?(): { scene?: number; query?: Record<string, string> }
  getIp?(): string
  /** The text of the one file in an archive. */
  loadZip?(url: string): Promise<string>
  // Ways out.
  exitMiniProgram?(): void
  logout?(): void
}

/** The globals that pages set. Pages without an adapter put the calls beside them. */
export interface HostPage extends Adapter {
  urlParam?: StartParams
  /** The script with which the game began. */
  client?: string
  wxplatform?: Adapter
  isWeixinH5?: boolean
  isIosH5?: boolean
  isIphone?: boolean | number
  /** 1 keeps payments from iPhones until the host says otherwise. */
  is_switch?: number
  is_Trial?: boolean
  topOffset?: number
  tolvan_android?: boolean
  /** Takes away the page's cover. */
  hideLoadingUI?(): void
  // Native shells.
  nativeH5?: boolean
  nativeAndroidH5?: boolean
  gameVersion?: number
  ExternalInterface?: { call(name: 'sendToNative' | 'logout', text: string): void; onLogin?(params: StartParams): void }
  android?: { logout?(): void; firstLoginSDK?(): void; guestRealName?(): void }
  webkit?: { messageHandlers?: { logout?: { postMessage(value: string): void } } }
  /** A partner's; where he has a store of his own, its diamonds come some time after they were asked for. */
  WQ_SDK?: {
    repeatLogin?(): void
    DorRickGetDiamondNum?(): void
    diamondNum?: number
    showDiamondStore?(): void
    [name: string]: unknown
  }
}
export const page = globalThis as unknown as HostPage
/** A host that throws doesn't stop the game: its call has failed, if whoever made it wants to know. */
export const callHost = <T>(name: PropertyKey, call: () => T, fail?: (error: unknown) => void) => {
  try {
    return call()
  } catch (error) {
    console.error('host', name, error)
    fail?.(error)
  }
}
/** Whoever makes one of these hears of its failure himself. */
const HEARD: readonly PropertyKey[] = ['commitPay', 'loadZip', 'checkWord']
/** What the host offers at that moment. Its calls may need each other, so each is made on the host's own object. */
const offers = new Proxy({} as Adapter, {
  get(_, name) {
    const host = page.wxplatform ?? page
    const offer = host[name as keyof Adapter] as unknown
    if (typeof offer !== 'function') return offer
    if (HEARD.includes(name)) return offer.bind(host)
    return (...values: [call?: Call, ...more: unknown[]]) =>
      callHost(
        name,
        () => offer.apply(host, values),
        (error) => values[0]?.fail?.(Object(error)),
      )
  },
})
export const adapter = () => offers
