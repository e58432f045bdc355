import type { Hero } from '#play'
import { DB, factorNumbers, factorText, pricesIn } from '#state'

declare module '#names' {
  interface Stores {
    fighterWakeDB: FighterWakeDB
  }
}
export const FUNC = 840
const FACTOR = { forms: 32300, free: 32304, materials: 32305 }

/** Some heroes are one: awakened, he takes another of his forms. */
export class FighterWakeDB {
  getWakeTids = () => factorNumbers(FACTOR.forms)
  checkTidCanWake = (tid: number) => this.getWakeTids().includes(tid)
  isShowBtnWake = ({ vo }: Pick<Hero, 'vo'>) => this.checkTidCanWake(vo.tid) && DB.ins.isOpenFunc(FUNC)
  getWakeMaterialTab = () => pricesIn(factorText(FACTOR.materials))
  /** How often it is free each day, and still today. */
  getDayTime = () => Number(factorText(FACTOR.free)) || 0
  getResTime = () => Math.max(0, this.getDayTime() - DB.ins.playerInfo.awakenFreeNum)
}
DB.ins.fighterWakeDB = new FighterWakeDB()
