// Imports next to nothing of the game, which comes while the player logs in.
import type { StartParams } from '#hosts/page'
import type { start } from '#startup/entry'
import { readGiven } from '#startup/given'
import { hideLoading, loadAnew } from '#startup/loading-page'

/** The client's scripts, all at once. The last one starts it. */
const load = async () => {
  const { initial, game }: Record<string, string[]> = await (await fetch(`/js/manifest.json?v=${Math.random()}`)).json()
  for (const href of initial!) document.head.append(Object.assign(document.createElement('link'), { rel: 'modulepreload', href }))
  const client = game!.at(-1)!
  Object.assign(globalThis, { client })
  return (await import(/* @vite-ignore */ client)) as { start: typeof start }
}

/** Whose game it is says where it lies: its settings needn't wait for its scripts. */
const readAhead = (urlParam?: StartParams) => {
  if (urlParam) readGiven(urlParam.cdn, urlParam).catch(() => {}) // the game asks for them too, and tells
  return urlParam
}

type Main = Awaited<ReturnType<typeof start>>
const enter = (main: Main) => main.initialPlatform(hideLoading)

/** Starts the game on a host's page. Native shells say later who plays, and have no parameters here. */
export const launch = async (asked?: Promise<StartParams | undefined>, go = enter) => {
  let isLoaded = false
  try {
    const [client, urlParam] = await Promise.all([load(), asked?.then(readAhead)])
    isLoaded = true
    if (urlParam) Object.assign(globalThis, { urlParam })
    const main = await client.start()
    if (urlParam) go(main)
  } catch (error) {
    console.error(error)
    if (!isLoaded && error instanceof TypeError) return loadAnew() // what the browser says of it is for developers
    const { message, msg } = Object(error) // the hosts' own scripts fail with records, too
    alert(message || msg || (typeof error === 'string' && error) || '登录失败，请重新登录')
    location.reload()
  }
}
