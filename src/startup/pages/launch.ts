// Imports nothing of the game, which comes while the player logs in.
import type { StartParams } from '#hosts/page'
import type { start } from '#startup/entry'
import { hideLoading } from '#startup/loading-page'

/** The client's scripts, all at once. The last one starts it. */
const load = async () => {
  const { initial, game }: Record<string, string[]> = await (await fetch(`/js/manifest.json?v=${Math.random()}`)).json()
  for (const href of initial!) document.head.append(Object.assign(document.createElement('link'), { rel: 'modulepreload', href }))
  return (await import(/* @vite-ignore */ game!.at(-1)!)) as { start: typeof start }
}

/** Starts the game on a host's page. Native shells say later who plays, and have no parameters here. */
export const launch = async (asked?: Promise<StartParams | undefined>) => {
  try {
    const [client, urlParam] = await Promise.all([load(), asked])
    if (urlParam) Object.assign(globalThis, { urlParam })
    const main = await client.start()
    if (urlParam) main.initialPlatform(hideLoading)
  } catch (error) {
    console.error(error)
    const isNet = error instanceof TypeError // what the browser says of it is for developers
    alert(isNet ? '游戏加载失败，请检查网络后重试' : error instanceof Error ? error.message : error)
    location.reload()
  }
}
