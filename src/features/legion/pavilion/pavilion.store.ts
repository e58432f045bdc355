import { mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { factorNumbers, factorPrice } from '#state'
import { juxianPavilionRows, type WishRow } from './pavilion.tables'
import { BLESSING, THANKS, WHOLE } from './rules'

export type Prayer = Reply<'GROUP_JU_XIAN_PAVILION_INFO'>['mydata']

/** What the members of a legion wish for, and who has helped whom. */
export class JuxianDB {
  readonly GET_ITEMID = THANKS
  /** Nothing until the server has told it. */
  info?: Reply<'GROUP_JU_XIAN_PAVILION_INFO'>
  recordInfo?: Reply<'GROUP_JU_XIAN_PAVILION_ASSIST_DATA'>
  rankInfo?: Reply<'GROUP_JU_XIAN_PAVILION_ASSIST_RANK'>
  /** Ticked, but not yet wished for. */
  curSelectedData?: WishRow

  get full() {
    return factorNumbers(WHOLE)[0] ?? 0
  }
  get cost() {
    return factorPrice(BLESSING)
  }
  /** 0: of all camps. */
  getTabList = (camp = 0) => juxianPavilionRows().filter((row) => !camp || row.camp === camp)
  getCampIdList = () => [...new Set(juxianPavilionRows().map(({ camp }) => camp))]

  canPray = () => !!this.info && this.info.mydata.id <= 0 && this.info.mydata.schedule <= 0
  isScheduleMax = () => !!this.info && this.info.mydata.schedule >= this.full
  checkRed = () => (this.isScheduleMax() && this.info!.mydata.id > 0) || this.canPray()
  getMyschedule = (id: number) => (this.info?.mydata.id === id ? this.info.mydata.schedule : 0)
  /** When and by whom he has been helped: names may hold a "_" themselves. */
  get records() {
    return (this.recordInfo?.data ?? []).map((text) => {
      const at = text.indexOf('_')
      return { time: Number(text.slice(0, at)), name: at < 0 ? undefined : text.slice(at + 1) }
    })
  }
  isHelper = (player: string) => this.records.some(({ name }) => name === player)

  private change(player: number, change: Partial<Prayer>) {
    if (!this.info) return
    const changed = (one: Prayer) => (one.playerId === player ? { ...one, ...change } : one)
    this.info = { mydata: changed(this.info.mydata), data: this.info.data.map(changed) }
  }
  updateInfoAssist({ playerId, data: { date, schedule } }: Reply<'GROUP_JU_XIAN_PAVILION_ASSIST'>) {
    this.change(playerId, { date, schedule })
    mvc.send('JUXIAN_ASSIST')
  }
  updateInfoCheck({ id, mydata: { playerName: _, ...mydata } }: Reply<'GROUP_JU_XIAN_PAVILION_CHECK'>) {
    this.change(this.info?.mydata.playerId ?? 0, { ...mydata, id })
    mvc.send('JUXIAN_INFO')
  }
  /** His wish is over. Its progress stays until the next day, which keeps him from another one. */
  end() {
    if (this.info) this.info = { ...this.info, mydata: { ...this.info.mydata, id: 0 } }
    this.curSelectedData = undefined
  }
}
