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
  private events: MiniEvent[] = []

  endOf = ({ starTime }: MiniEvent) => starTime + STAY
  private isHere = (event: MiniEvent) => this.endOf(event) > DB.ins.serverTimeDB.nowServerSecond
  /** Those who are here now. */
  getEvents = () => this.events.filter(this.isHere)
  /** When the next one leaves. */
  getNextTimer = () => Math.min(...this.events.map(this.endOf))

  setInfo({ answerGameDatas, augruGameDatas }: Info) {
    this.events = [...answerGameDatas, ...augruGameDatas].filter(this.isHere) // else those who have left would be asked for again and again
    mvc.send('INTERACT_INFO_UPDATE')
  }
  /** What has become of one. */
  addEventVo(event: MiniEvent) {
    this.events = this.events.map((one) => (one.actId === event.actId ? event : one))
    mvc.send('INTERACT_INFO_UPDATE')
  }
  removeEvent(id: number) {
    this.events = this.events.filter(({ actId }) => actId !== id)
    mvc.send('INTERACT_INFO_UPDATE')
  }
}
