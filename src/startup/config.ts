import type { StartParams } from '../hosts/page'

/** What the content network says, and what start-up adds to it. */
export interface GameConfig {
  /** For developers: they choose server and account themselves. */
  debug?: boolean
  showLog?: number
  /** Root of the content network. */
  res?: string
  version?: string | number
  verType?: number
  ip?: string
  channelBG?: Record<string, string>
  isPlatform?: boolean
  serverId?: number
  myserver?: string
  servers?: string
  destroyServerPlayer?: string
  payServer?: string
  payCallBack?: string
  pointServer?: string
  placardURL?: string
  questionURL?: string
  activityURL?: string
  /** What the host calls its player. */
  wxNickName?: string
}
/** What a channel has of its own. */
interface ChannelBlock {
  verify?: boolean
  serverId?: number
  res?: string
  verType?: number
}
interface Start {
  /** The host has handed over parameters. */
  isNet: boolean
  isBackstage: boolean
  isAlipay: boolean
  /** A trial build for iPhones. */
  isTrial: boolean
}
const TRIAL_SERVER = 9989

/** The configuration for this start, with all addresses. */
export const configure = (given: GameConfig, params: StartParams, { isNet, isBackstage, isAlipay, isTrial }: Start): GameConfig => {
  const base = (params.loginURL ?? '').replace(/\/$/, '')
  const { control = '', channelUID = '', sg_ver, cdn } = params
  const own = (given as Record<string, unknown>)[sg_ver ? `${channelUID}_${sg_ver}` : channelUID] as ChannelBlock | undefined
  const { serverId = given.serverId, res = cdn || given.res || '', verType = given.verType } = own?.verify === true ? own : {}
  const debug = !!given.debug && !isNet
  return {
    ...given,
    debug,
    isPlatform: isBackstage || debug ? false : isNet && given.debug ? true : given.isPlatform,
    res,
    verType,
    serverId: isTrial ? TRIAL_SERVER : serverId,
    myserver: `${base}/server/myServer`,
    servers: `${base}/server/servers`,
    destroyServerPlayer: `${base}/server/destroyServerPlayer`,
    payServer: `${base}${control}/${isAlipay ? 'preOrder' : 'charge'}`,
    payCallBack: `${base}${control}/payCallBack`,
    pointServer: `${base}/dot/`,
    placardURL: `${base}/dot/channelNotice.do`,
    questionURL: `${base}/dot/question.do`,
    activityURL: `${base}/activity/query_activity_info.do`,
  }
}
