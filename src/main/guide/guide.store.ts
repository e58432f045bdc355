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

export class NewGuideDB {
  /** Gifts for new players that wait to be shown. */
  rewardCache: Item[] = []
  private guide?: Readonly<GuideInfo>
  saveGuide(guide: GuideInfo) {
    this.guide = { ...guide }
  }
  /** The level whose guide was shown last. */
  getGuide = () => this.guide?.level
}
DB.ins.newGuideDB = new NewGuideDB()
