// Requests to the login and payment server.
const FORM = { 'Content-Type': 'application/x-www-form-urlencoded;charset=UTF-8' }
type Value = string | number | undefined
type Back = (text: string) => void

/** "a=1&b=2": no value can add a parameter of its own. Missing ones are left empty. */
export const query = (values: Record<string, Value>) =>
  Object.entries(values)
    .map(([name, value]) => `${name}=${encodeURIComponent(value ?? '')}`)
    .join('&')

/** So long a server may say nothing: a net that has gone lets a request hang for minutes. What comes may come slowly, but not for ever. */
const [PATIENCE, SLOWEST] = [20_000, 90_000]
/** Its text is what the server said, if it said anything. */
class RequestError extends Error {}
const send = async (url: string, method = 'GET', body?: string) => {
  const silence = new AbortController()
  const giveUp = () => silence.abort()
  let timer = setTimeout(giveUp, PATIENCE)
  try {
    const reply = await fetch(url, { method, headers: FORM, body: body || undefined, signal: silence.signal })
    clearTimeout(timer)
    timer = setTimeout(giveUp, SLOWEST)
    const text = await reply.text()
    if (!reply.ok) throw new RequestError(text)
    return text
  } finally {
    clearTimeout(timer)
  }
}
/** Replies carry signatures and payment tokens, and so do addresses: a log gets the path and the code alone. */
const about = (url: string, text = '') => `${url.split('?')[0]} ${/"code"\s*:\s*(-?\d+)/.exec(text)?.[1] ?? ''}`

/** Waits for a reply in JSON. */
export const fetchJson = async <Reply extends object>(url: string, method?: string): Promise<Reply> => {
  const text = await send(url, method)
  console.log('http', about(url, text))
  const reply = JSON.parse(text)
  if (typeof reply !== 'object' || !reply) throw new SyntaxError(`no record from ${about(url)}`)
  return reply
}

export const HttpUtil = {
  ins: {
    /** Without a callback nobody hears of the end, be it good or bad. */
    request(url: string, method: string, body?: string, callback?: Back, thisObj?: unknown, errBack?: Back) {
      const done = (text: string) => {
        console.log('http', about(url, text))
        callback?.call(thisObj, text)
      }
      const failed = (error: Error) => {
        const text = error instanceof RequestError ? error.message : ''
        console.error('http failed', about(url, text))
        if (callback) errBack?.call(thisObj, text)
      }
      send(url, method, body).then(done, failed).catch(console.error)
    },
  },
}

type Id = number | string
/** Tells the login server how far a player has come on the way into the game, and what he thinks of it. */
export const PointNotes = {
  /** Filled at start-up: who is on the way, and whether that account has played before. */
  player: () => ({ openid: '' as Id, userId: 0 as Id, serverId: 0 as Id, hasPlayed: false }),
  config: { debug: false, pointServer: '' } as { debug?: boolean; pointServer?: string },
  init(config: { debug?: boolean; pointServer?: string }) {
    PointNotes.config = config
  },
  beforeLoginPoint: (userId: Id, serverId: Id) => point('before_server_login', { userId, serverId, openid: PointNotes.player().openid }),
  createViewPoint: (userId: Id, serverId: Id) => point('after_server_login', { userId, serverId, openid: PointNotes.player().openid }),
  creatBtnPoint: (userId: Id, serverId: Id) => point('create_player', { userId, serverId }),
  welcome() {
    const { userId, serverId, hasPlayed } = PointNotes.player()
    if (hasPlayed) point('welcome', { userId, serverId })
  },
  skdLoadTime: (userId: Id, sdkTime: number) => point('sdk_expire', { userId, sdkTime }),
  /** What he has chosen, question by question. */
  questionnaire(question: Id, answers: string) {
    const { userId, serverId } = PointNotes.player()
    point('questionnaire', { userId, serverId, question, answers })
  },
  // No server counts these.
  loadPackOrResPoint(_pack: string) {},
  dotPoint(_point: unknown) {},
}
const point = (name: string, values: Record<string, Id>) => {
  const { debug, pointServer = '' } = PointNotes.config
  if (debug) return
  const url = `${pointServer}${name}.do`
  send(`${url}?${query(values)}`, 'POST').catch((error) => console.error('请求错误:', url, error.message))
}
