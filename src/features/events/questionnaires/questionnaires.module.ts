import { platform } from '#hosts/sdk'
import { Module, ModuleMgr, mvc } from '#mvc'
import { fetchJson, query } from '#net/http'
import { keepFresh, spots } from '#play'
import { DB, tip } from '#state'
import { Session } from '#state/session'
import { QuestionNewDB } from './questionnaires.store'

declare module '#names' {
  interface Notices {
    QUESTION_UPDATE: []
  }
  interface Modules {
    questionNewModule: QuestionNewModule
  }
  interface Stores {
    questionNewDB: QuestionNewDB
  }
  interface Views {
    /** The questionnaire's number. */
    QuestionNewView: number
  }
}
mvc.later(() => import('./questionnaires.views'), 'QuestionNewView')

const linkTo = (url: string, own: URL) => {
  try {
    return new URL(url, own)
  } catch {
    return undefined // it is no address
  }
}

const db = new QuestionNewDB()
DB.ins.questionNewDB = db
spots.add('icon/150', {
  shown: () => db.list.length > 0 && (db.canReceiveAll() || !DB.ins.exchangeDB?.currCfg), // one questionnaire at a time
  red: db.canReceiveAll,
  open: () => db.next && mvc.open('QuestionNewView', db.next.id),
})
/** By what the game server knows the player, the login server does too. */
const identity = () => {
  const { userId, enterTime: time, enterSign: sign, white } = platform()
  return { userId, time, sign, white, playerId: DB.ins.playerInfo.playerId }
}
/** Mini-programs can't open pages of others. */
const address = () => (platform()?.isMini() ? undefined : Session.getInstance().config?.questionURL)

export class QuestionNewModule extends Module {
  override takeServer = keepFresh({ owner: address, ask: () => void this.ask() })
  override init() {
    // Whoever has answered comes back from another page.
    globalThis.document?.addEventListener('visibilitychange', () => {
      if (!document.hidden && db.list.length) void this.ask()
    })
  }
  /** `more`: a reward that is claimed. It comes by mail. */
  private async ask(more = {}) {
    try {
      const { data } = await fetchJson<{ data?: unknown }>(`${address()}?${query({ ...identity(), ...more })}`)
      db.setInfo(data)
    } catch (error) {
      console.warn('No questionnaires:', error) // the game goes on without them
    }
  }
  async claim(id: number) {
    await this.ask({ claim: id })
    if (!db.canReceive(id)) tip('奖励已通过邮件发放')
  }
  /** The page of a questionnaire, if it is one that may be trusted with a player. */
  open(id: number) {
    const { url = '' } = db.getInfo(id) ?? {}
    const own = new URL(address() ?? '', location.href)
    const page = linkTo(url, own)
    if (page?.protocol === 'https:' || page?.origin === own.origin) window.open(page, '_blank', 'noopener')
    else tip('问卷暂不可用')
  }
}
ModuleMgr.questionNewModule = new QuestionNewModule()
