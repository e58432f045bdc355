// The login and payment server.
import { randomUUID } from 'node:crypto'
import type { IncomingMessage, ServerResponse } from 'node:http'
import { charge } from '../tables/charge'
import { errors } from '../tables/error'
import { notices, rechargeNotices } from '../texts/notices'
import { channels } from './channels'
import { deliver, hindranceTo } from './credit'
import { lines } from './play'
import { servers } from './servers'
import { settings } from './settings'
import { isPageSigned, isRecent, isSigned, now, sign } from './sign'
import { questionnaires, surveyPage } from './survey'
import { type Account, accountOf, changed, type Order, world } from './world'

/** What the address and the body of a request say, and the host that it was sent to. */
type Query = Partial<Record<string, string>>
/** Its text is shown to the player. */
class Refused extends Error {}
function refuse(why: string): never {
  throw new Refused(why)
}

const LONGEST = 64
/** Whoever makes room can buy it. */
const NO_ROOM = [errors.bagFull, errors.equipsFull, errors.heroesFull]
const knownAccount = ({ channelUID, openid }: Query): Account | undefined => world.accounts[`${channelUID}/${openid}`]
/** Whose request it is, by the signature that the login gave out. */
const owner = (query: Query) => {
  const { openid = '', channelUID = '', loginTime, sign: signature = '' } = query
  const account = knownAccount(query)
  return account && isSigned(signature, Number(loginTime), 'login', channelUID, openid) ? account : refuse('登录已过期，请重新登录')
}
const serversOf = (query: Query) => {
  const roles = knownAccount(query)?.roles ?? {}
  const { hostname, port } = new URL(`http://${query.host}`)
  const address = { serverIp: hostname, serverPort: Number(port) || 80 }
  return servers.map((row) => ({ ...row, ...address, isPlayer: Number(!!roles[row.serverId]) }))
}
/** The parts of a payment's extension text: server, channel, player and, from most hosts, the charge. */
const extension = (text = '') => text.split('|').map(Number)
const order = (player: number, id: number): Order =>
  world.players[player] && charge[id] ? { player, charge: id, paid: false } : refuse('商品不存在')

/** A text is a page. */
type Answer = (query: Query) => object | string
const common: Record<string, Answer> = {
  '/server/myServer': (query) => {
    const { user, history, white } = owner(query)
    const time = now()
    return {
      server: serversOf(query).find(({ serverId }) => serverId === history[0]),
      history: history.join(),
      userId: user,
      time,
      sign: sign(time, 'enter', user, Number(!!white)),
      white: Number(!!white),
    }
  },
  '/server/servers': (query) => ({ servers: serversOf(query) }),
  '/server/destroyServerPlayer': (query) => {
    const account = owner(query)
    const player = world.players[Number(query.playerId)]
    if (player?.user !== account.user) refuse('角色不存在')
    lines.get(player.id)?.drop()
    lines.delete(player.id) // the others speak to those who are here
    delete world.players[player.id]
    delete account.roles[player.server]
    account.history = account.history.filter((server) => server !== player.server)
    changed()
    return {}
  },
  '/dot/question.do': (query) => {
    const { userId = '', time, sign: signature = '', white = '' } = query
    if (!isSigned(signature, Number(time), 'enter', userId, white)) refuse('登录已过期，请重新登录')
    const player = world.players[Number(query.playerId)]
    if (player?.user !== Number(userId)) refuse('角色不存在')
    const data = questionnaires(player, Number(query.claim))
    changed()
    return { data }
  },
  '/dot/survey.do': (query) => {
    const text = surveyPage(query, (id) => world.players[id])
    changed()
    return text
  },
  '/dot/channelNotice.do': ({ type }) => ({ msg: JSON.stringify(type === '3' ? rechargeNotices : notices) }),
  '/activity/query_activity_info.do': () => ({ data: [] }),
}
const ofChannel: Record<string, Answer> = {
  /** Whoever the host's page vouches for. A new name is a new account. */
  login: ({ uid = '', channelUID = '', timestamp = '', sign: signature = '' }) => {
    if (!uid || uid.length > LONGEST || !Object.values(channels).includes(channelUID)) refuse('账号无效')
    if (!isRecent(Number(timestamp)) || !isPageSigned(signature, uid, channelUID, timestamp)) refuse('签名错误')
    accountOf(channelUID, uid)
    const loginTime = now()
    const own = { channelUID, myChannelUID: channelUID, openid: uid, loginTime, sign: sign(loginTime, 'login', channelUID, uid) }
    return { ...own, cdn: '/res/', close: 0, mobileBind: 0, session_key: '' }
  },
  /** What a host's page holds of its own. */
  page: ({ channel = '' }) => ({ channelUID: channels[channel], key: settings.pageKey }),
  /** An order, with the names that the hosts' clients have for its parts. */
  charge: ({ playerId, extend, extReserved = '{}', subject = '' }) => {
    const player = playerId ?? extension(extend)[2] ?? JSON.parse(extReserved).playerId
    const made = order(Number(player), Number.parseInt(subject, 10))
    const hindrance = hindranceTo(world.players[made.player]!, made.charge)
    if (hindrance) refuse(NO_ROOM.find(({ code }) => code === hindrance)?.message ?? '商品已售罄')
    const orderNo = randomUUID()
    world.orders[orderNo] = made
    changed()
    const { name, rmb } = charge[made.charge]!
    const numbers = { orderNo, cpOrderNumber: orderNo, cpOrderId: orderNo, requestId: orderNo }
    const data = { ...numbers, money: rmb, orderAmount: rmb, feeValue: rmb, amount: rmb, productName: name, displayName: name }
    return { ...data, data }
  },
  /** What the host asks the player to pay for. */
  order({ orderNo = '' }) {
    const known = world.orders[orderNo]
    if (!known) refuse('订单不存在')
    const { name, rmb } = charge[known.charge]!
    return { name, rmb }
  },
  /** The host's word that an order is paid; it may come twice. Orders that a client numbered itself are known by their extension. */
  payCallBack: ({ orderNo = '', extend = '', amount = '', sign: signature = '' }) => {
    if (!isPageSigned(signature, orderNo, extend, amount)) refuse('签名错误')
    if (!orderNo) refuse('订单不存在') // else the next one without a number would pass for this one, paid already
    const [, , player = 0, id = 0] = extension(extend)
    world.orders[orderNo] ??= order(player, id)
    const known = world.orders[orderNo]
    if (amount ? charge[known.charge]!.rmb !== Number(amount) : extend) refuse('金额不符')
    if (!known.paid) deliver(world.players[known.player]!, known.charge)
    known.paid = true
    changed()
    return {}
  },
}
ofChannel.preOrder = ofChannel.charge!

const answerOf = (path: string): Answer | undefined => {
  if (Object.hasOwn(common, path)) return common[path]
  if (/^\/dot\/\w+\.do$/.test(path)) return () => ({}) // event points: nobody counts them here
  const [, channel = '', action = ''] = path.match(/^\/(\w+)\/(\w+)$/) ?? []
  if (Object.hasOwn(channels, channel) && Object.hasOwn(ofChannel, action)) return (query) => ofChannel[action]!({ ...query, channel })
}
const LARGEST = 16_384
const bodyOf = async (request: IncomingMessage) => {
  let body = ''
  for await (const part of request) {
    body += part
    if (body.length > LARGEST) throw new Error('too long')
  }
  return body
}
const answer = async (run: Answer, request: IncomingMessage, response: ServerResponse) => {
  const send = (status: number, type: string, text: string) =>
    response.writeHead(status, { 'content-type': type, 'cache-control': 'no-store' }).end(text)
  const reply = (status: number, value: object) => send(status, 'application/json', JSON.stringify(value))
  try {
    const { searchParams } = new URL(request.url!, 'http://realm')
    const query = Object.fromEntries([...searchParams, ...new URLSearchParams(await bodyOf(request))])
    const made = run({ ...query, host: request.headers.host })
    if (typeof made === 'string') send(200, 'text/html; charset=utf-8', made)
    else reply(200, { code: 1, ...made })
  } catch (error) {
    if (error instanceof Refused) reply(200, { code: 0, msg: error.message })
    else reply(400, { code: 0, msg: '请求无效' })
  }
}

/** Answers what belongs to the login and payment server, and says whether it did. */
export const web = (request: IncomingMessage, response: ServerResponse) => {
  const run = answerOf(request.url!.split('?')[0]!)
  if (run) answer(run, request, response).catch(console.error)
  return !!run
}
