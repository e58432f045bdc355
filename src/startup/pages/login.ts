/** So long the login server may say nothing. */
const PATIENCE = 20_000
/** What the login server knows of a player. Its silence is like that of a net that has gone. */
export const askLogin = async (url: string, method = 'GET') => {
  const silence = new AbortController()
  const timer = setTimeout(() => silence.abort(new TypeError('no answer')), PATIENCE)
  const reply = await fetch(url, { method, signal: silence.signal }).finally(() => clearTimeout(timer))
  const login = await reply.json()
  if (login.code !== 1) throw new Error(login.msg)
  return login
}
