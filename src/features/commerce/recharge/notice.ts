import { mvc } from '#mvc'
import { fetchJson, query } from '#net/http'
import { LabelUtil } from '#state/label-util'
import { tip } from '#state/say'
import { Session } from '#state/session'

interface Notice {
  title?: string
  text?: string
}
declare module '#state/session' {
  interface Session {
    rechargeData?: Record<string, Notice>
  }
}
const RECHARGE = 3
/** What the player's channel has to say of payments. It is fetched once. */
export const showNotice = async () => {
  const session = Session.getInstance()
  const { config, platform } = session
  try {
    const address = `${config.placardURL}?${query({ channelUID: platform.channelUID, type: RECHARGE })}`
    const { code, msg = '{}' } = session.rechargeData ? { code: -1 } : await fetchJson<{ code?: number; msg?: string }>(address)
    if (code !== -1) session.rechargeData = JSON.parse(msg)
  } catch (error) {
    console.error('recharge notice', error)
  }
  if (!mvc.getView('NewRechargeMainView')?.isOpen) return // the player has gone on
  const [first] = Object.values(session.rechargeData ?? {})
  if (!first) tip('暂无公告')
  else mvc.open('TipsShow', { title: '充值公告', text: LabelUtil.parseColorHTML(`${first.title ?? ''}<br><br>${first.text ?? ''}`) })
}
