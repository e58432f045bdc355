// The two files that say how the game runs here. A host's page asks for them while the game's own code is on its way.
import type { StartParams } from '#hosts/page'
import { fetchJson } from '#net/http'
import type { GameConfig } from '#state/session'
import { configure } from './config'

/** Whoever asks again for the same content network gets the same answer. */
export const once = <T>(run: (cdn: string, params?: StartParams) => Promise<T>) => {
  let last: { cdn: string; answer: Promise<T> } | undefined
  return (cdn = '', params?: StartParams) => {
    if (last?.cdn !== cdn) last = { cdn, answer: run(cdn, params) }
    return last.answer
  }
}
export const readGiven = once(async (cdn, params) => {
  const config = await fetchJson<GameConfig>(`${cdn}gamecfg.json?v=${Date.now()}`)
  const { res, version = '', verType = 0 } = configure(config, params)
  const files = await fetchJson<Record<string, string>>(`${res}verJson.json?v=${Date.now()}`).catch((error) => {
    console.error('verJson', error) // every file has the default version then
    return {}
  })
  return { config, res, verType, version, files }
})
