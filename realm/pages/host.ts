// Starts the client as one of its hosts does.
import '../../src/startup/fonts'
import { hideLoading } from './loading'
import { mini } from './mini'
import { partner } from './partner'
import { publisher } from './publisher'
import { shell } from './shell'

/** What the last of the client's scripts offers. */
interface Client {
  start(): Promise<{ initialPlatform(hideLoading: () => void, page: Window): void }>
}
const hosts: Record<string, () => Promise<object>> = {
  lumo: publisher({ control: '/h5_Lumo', flag: 'isWeixinH5', full: true, weixin_test: 0 }),
  wechat: publisher({ control: '/ostik', flag: 'isWeixinH5', full: false, weixin_test: 0 }),
  iosWeb: publisher({ control: '/ostik_ios', flag: 'isIosH5', full: true, weixin_test: 1 }),
  ios: shell('nativeH5'),
  android: shell('nativeAndroidH5'),
  mini,
  partner,
}

const load = async () => {
  const { initial, game }: Record<string, string[]> = await (await fetch(`/js/manifest.json?v=${Math.random()}`)).json()
  let last: unknown
  for (const script of [...initial!, ...game!]) last = await import(/* @vite-ignore */ script)
  return last as Client
}
const name = new URLSearchParams(location.search).get('host') ?? ''
try {
  const urlParam = await hosts[Object.hasOwn(hosts, name) ? name : 'lumo']!()
  Object.assign(window, { urlParam })
  const client = await load()
  ;(await client.start()).initialPlatform(hideLoading, window)
} catch (error) {
  console.error(error)
  alert(error instanceof Error ? error.message : error)
  location.reload()
}
