import { type Hero, shortOf } from '#play'
import { DB, factorNumbers, factorText, type Item, pricesIn } from '#state'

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
  isOpenWake = ({ vo }: Pick<Hero, 'vo'>, showTip = false) => this.checkTidCanWake(vo.tid) && DB.ins.isOpenFunc(FUNC, showTip)
  isShowBtnWake = (hero: Pick<Hero, 'vo'>) => this.isOpenWake(hero)
  getWakeMaterialTab = () => pricesIn(factorText(FACTOR.materials))
  /** Whether the bag holds all of it, and what is missing first. */
  isGoodsEnough(list: readonly Item[]): [isEnough: boolean, missing?: number] {
    const short = shortOf(list)
    return [!short, short?.id]
  }
  /** It is free still, or can be paid. */
  isCanWake = (hero: Pick<Hero, 'vo'>) =>
    this.isOpenWake(hero) && (this.getResTime() > 0 || this.isGoodsEnough(this.getWakeMaterialTab())[0])
  /** How often it is free each day, and still today. */
  getDayTime = () => Number(factorText(FACTOR.free)) || 0
  getResTime = () => Math.max(0, this.getDayTime() - DB.ins.playerInfo.awakenFreeNum)
}
DB.ins.fighterWakeDB = new FighterWakeDB()
