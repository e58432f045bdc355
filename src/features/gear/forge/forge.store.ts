import { mvc } from '#mvc'
import { attrRows, ColorQuality, DB, type Item } from '#state'
import { combinable } from './pieces'

declare module '#names' {
  interface Notices {
    EQUIP_FORGE_RED: []
  }
  interface Stores {
    newForgeDB: NewForgeDB
  }
}

/** What others ask of the forge. */
export class NewForgeDB {
  /** Whether anything can be combined. */
  checkForgeRed = () => combinable().size > 0
  /** Whoever shows its dot looks again. */
  updateForgeRed() {
    mvc.send('EQUIP_FORGE_RED')
  }
  getRefineColor2 = ColorQuality.getColorByQuality
  /** A piece's attributes at its level, and at the one that is chosen; nothing: there is none above. */
  transformAttr = (now: Item[], next: Item[] = now) => attrRows(now, next)
}
DB.ins.newForgeDB = new NewForgeDB()
