import { CookieUtils } from '#media'
import { DB, type GuideStep } from '#state'
import type { Item } from '#state/items'

declare module '#names' {
  interface Stores {
    newGuideDB: NewGuideDB
  }
}

/** The guide's place: which one runs, and the step that shows. */
export class GuideInfo {
  /** The main task whose guide it is. */
  taskId = 0
  /** Above 0: the guide that began at this level of the player. */
  level = 0
  step = 0
  cfg?: GuideStep
  isComplete = false
}

const DAY = 86_400_000
export class NewGuideDB {
  /** A newcomer's gift, of which the server tells at each arrival until he has a name. */
  rewardCache: Item[] = []
  private get seen() {
    return `${DB.ins.playerInfo.playerId}_newPlayerGift`
  }
  get isGiftSeen() {
    return !!CookieUtils.getCookie(this.seen)
  }
  seeGift() {
    CookieUtils.SetCookie(this.seen, '1', DAY)
  }
  private get due() {
    return `${DB.ins.playerInfo.playerId}_guides`
  }
  /** Levels whose guides are still to be shown, the next one last. */
  getDue = () => (CookieUtils.getCookie(this.due) ?? '').split(',').map(Number)
  keepDue(levels: readonly number[]) {
    if (levels.length) CookieUtils.SetCookie(this.due, levels.join(), DAY)
    else CookieUtils.delCookie(this.due)
  }
  private guide?: Readonly<GuideInfo>
  saveGuide(guide: GuideInfo) {
    this.guide = { ...guide }
  }
  /** The level whose guide was shown last. */
  getGuide = () => this.guide?.level
}
DB.ins.newGuideDB = new NewGuideDB()
