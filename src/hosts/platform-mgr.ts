import { DB } from '../state/db'
import { WeixinSDK } from './mini'
import { NativeAndroidSDK, NativeIOS } from './native'
import { adapter, page } from './page'
import { type ChargeRow, type ISDK, platform } from './sdk'
import { WeixinH5SDK } from './web'

/** Development pages and hosts without calls of their own have none. */
const bridgeOf = (host: ReturnType<typeof platform>): Partial<ISDK> => {
  if (host.isNativeAndroidH5()) return NativeAndroidSDK
  if (host.isNativeH5()) return NativeIOS
  if (page.isWeixinH5 || page.isIosH5) return WeixinH5SDK
  return host.isMini() ? WeixinSDK : {}
}

/** The one way to the host, for all features. */
export class PlatformMgr {
  private static one?: PlatformMgr
  /** Only once the host has handed over who plays. */
  static get ins() {
    PlatformMgr.one ??= new PlatformMgr()
    return PlatformMgr.one
  }
  channelUID = ''
  private readonly sdk: Partial<ISDK>
  constructor() {
    const host = platform()
    this.sdk = bridgeOf(host)
    host.sceneId = (host.isQQMini() && adapter().getLaunchOptions?.().scene) || 0
  }
  /** Starts a payment. Whether it was made, the game server tells. */
  recharge(row?: ChargeRow) {
    if (!row) return console.error('充值配置不存在')
    if (DB.ins.isShowCharge(true)) this.sdk.reCharge?.(row)
  }
  rechargeConfirm(row?: ChargeRow) {
    this.recharge(row)
  }
  getIp() {
    return adapter().getIp?.() ?? ''
  }
}
type Passed = Omit<ISDK, 'reCharge'>
export interface PlatformMgr extends Passed {}
const PASSED: (keyof Passed)[] = [
  'collectResLoadPoint',
  'submitRoleInfo',
  'kvsdk_getQueryServerJson',
  'kvsdk_submitRoleInfo',
  'ad_submitRoleInfo',
  'ad_requestCharge',
  'openCustom',
  'checkWord',
  'shortcut',
  'showRealName',
  'showFollow',
  'showShare',
  'bindPhone',
  'loadAD',
  'triggerGC',
  'antiAddiction',
]
for (const name of PASSED)
  Object.assign(PlatformMgr.prototype, {
    [name](this: { sdk: Record<string, ((...values: unknown[]) => unknown) | undefined> }, ...values: unknown[]) {
      return this.sdk[name]?.(...values)
    },
  })
