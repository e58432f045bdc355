import { resources } from '#engine/resources'
import { Session } from '#state/session'

/** As it compares texts: neither blanks nor capitals hide a word. */
const bare = (text: string) => text.replace(/\s/g, '').toLowerCase()

/** Decides whether a typed text may go to the server. */
export class ChatContentFilter {
  static readonly instance = new ChatContentFilter()
  private words: string[] = []
  private load?: Promise<void>

  /** The list comes once somebody is about to write. */
  fetch() {
    this.load ??= this.read().catch((error) => {
      console.error('filterWords', error)
      this.load = undefined // the next opening tries again
    })
    return this.load
  }
  private async read() {
    const url = `${Session.getInstance().config.res}config/filterWords.txt`
    const text = await resources.loadUrl<string>(url, 'text')
    resources.release(url)
    this.words = text
      .replace(/^\ufeff/, '')
      .split(/\r?\n/)
      .map(bare)
      .filter(Boolean)
  }
  checkChatMsg(text: string) {
    const said = bare(text)
    return !this.words.some((word) => said.includes(word))
  }
}
