import { mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { DB } from '#state'

type Info = Reply<'SMALL_GAME_INFO'>
export type MiniEvent = Info['answerGameDatas'][number]
export const QUESTIONS = 0
export const LOTS = 1
/** How long each lasts. */
const STAY = 900

/** Somebody wise passes by and stays for a while: he asks questions, or lets lots be drawn. */
export class InteractDB {
  private readonly events = new Map<number, MiniEvent>()

  checkEventCanShow = (event: MiniEvent) => this.endOf(event) > DB.ins.serverTimeDB.nowServerSecond
  endOf = ({ starTime }: MiniEvent) => starTime + STAY
  /** Those who are here now. */
  getEvents = () => [...this.events.values()].filter(this.checkEventCanShow)
  getInteractVo = (id: number) => this.events.get(id)
  /** When the next one leaves. */
  getNextTimer = () => Math.min(...[...this.events.values()].map(this.endOf))

  setInfo({ answerGameDatas, augruGameDatas }: Info) {
    this.events.clear()
    // Those who have left would be asked for again and again.
    const here = [...answerGameDatas, ...augruGameDatas].filter(this.checkEventCanShow)
    for (const event of here) this.events.set(event.actId, event)
    this.tell()
  }
  addEventVo(event: MiniEvent) {
    this.events.set(event.actId, event)
    this.tell()
  }
  removeEvent(id: number) {
    this.events.delete(id)
    this.tell()
  }
  private tell() {
    mvc.send('INTERACT_INFO_UPDATE')
    const ends = this.getEvents().map(this.endOf)
    const left = ends.length && Math.min(...ends) - DB.ins.serverTimeDB.nowServerSecond
    mvc.send('INTERACT_BTN_UDPATE', left, ends.length)
  }
}
