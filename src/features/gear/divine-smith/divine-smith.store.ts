/*
 * Keeps the last known state of the masters in `mainInfo` and works out what is shown about them
 * from it and from the tables. Server data comes in through `update` and the methods built on it,
 * which merge the change and then announce it. The getters compute anew at each call, so no
 * derived value can go stale. The sum of all masters' levels opens both the attributes to activate
 * and the places for heroes. Until data has come, masters read as level 0 and the dots that ask
 * for `mainInfo` stay off.
 */
import { BattleType } from '#battle/battle-type'
import { mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { shortOf, spots } from '#play'
import { DB, getAttrName, type Item, rowsOf } from '#state'
import {
  blacksmithAttrRows,
  blacksmithBlessRows,
  blacksmithRows,
  getBlacksmith,
  getBlacksmithSkin,
  type SkinRow,
} from './divine-smith.tables'
import { mastery, specialShare, taught } from './mastery'

type Info = Reply<'BLACKSMITH_INFO'>
export type Master = Info['blacksmithDatas'][number]
const HOUR = 3600
/**
 * An attribute without a row counts for nothing. With a power of 5000, 200 points count for 200 *
 * 5000 / 10,000 = 100.
 */
const powerOf = (attrs: readonly Item[]) => attrs.reduce((sum, { id, num }) => sum + ((getAttrName(id)?.power ?? 0) * num) / 10_000, 0)

export class BlacksmithDB {
  mainInfo?: Info
  update(change: Partial<Info>) {
    // The order of the spreads matters: empty lists, then what is known, then the change. A
    // partial answer that comes first still leaves all three lists there to be read.
    this.mainInfo = { blacksmithDatas: [], blessDatas: [], holes: [], ...this.mainInfo, ...change }
    mvc.send('BLACKSMITH_MAIN_INFO')
  }
  updateholes = ({ holes }: Pick<Info, 'holes'>) => {
    this.update({ holes })
    mvc.send('BLACKSMITH_ONE_INFO')
  }
  updateBlessDatas = ({ blessDatas }: Pick<Info, 'blessDatas'>) => {
    this.update({ blessDatas })
    mvc.send('BLACKSMITH_FIGHTER')
  }
  /** Also what he wears, and which skins he has. */
  updateBlacksmith = ({ blacksmithData: now }: { blacksmithData: Master }) => {
    // Starts from `masters`, not from the stored list, so a master who has no record yet still has
    // a default entry that the new one can replace.
    this.update({ blacksmithDatas: this.masters.map((one) => (one.blacksmithId === now.blacksmithId ? now : one)) })
    mvc.send('BLACKSMITH_ONE_INFO')
  }
  updateBlacksmithWear = this.updateBlacksmith
  updateBlacksmithLock = this.updateBlacksmith

  getBlacksmithList = blacksmithRows
  /** Also before his first step. */
  getBlacksmithInfo = (id: number): Master =>
    this.mainInfo?.blacksmithDatas.find(({ blacksmithId }) => blacksmithId === id) ?? {
      blacksmithId: id,
      lv: 0,
      exp: 0,
      wearSkin: 0,
      skins: [],
    }
  get masters() {
    return this.getBlacksmithList().map(({ id }) => this.getBlacksmithInfo(id))
  }
  getBlacksmithAllLv = () => this.masters.reduce((sum, { lv }) => sum + lv, 0)
  nextOf = ({ blacksmithId, lv }: Master) => getBlacksmith(blacksmithId)?.lv[lv + 1]
  /** What his next step costs, or the one after so many more; nothing at the top. */
  costOf(id: number, later = 0) {
    const row = getBlacksmith(id)
    let now: { lv: number; exp: number } | undefined = this.getBlacksmithInfo(id)
    // Walks ahead on a copy; the stored master stays as he is. If level 1 is reached at 100 points
    // and level 2 at 300, a step is 40 points, so from 100 a `later` of 5 lands on level 2 and
    // returns the cost towards level 3.
    for (let step = 0; row && now && step < later; step++) now = taught(row, now)
    return now && row?.lv[now.lv + 1]?.cost
  }
  /** What a master gives at a level, with what he has learnt of the next one. */
  static getBlacksmithAttr = (id: number, level: number) =>
    mastery(getBlacksmith(id)!, level, DB.ins.blacksmithDB.getBlacksmithInfo(id).exp)
  /** What he adds to the lineup. */
  getBlacksmithFight(id: number) {
    if (!this.mainInfo) return 0
    const { lv, exp } = this.getBlacksmithInfo(id)
    const attrs = mastery(getBlacksmith(id)!, lv, exp, (num) => num) // only the sum is a whole number
    const skin = this.getSkinList(id).find(({ isWorn }) => isWorn)
    // A lineup that is unknown or empty counts as one hero, or the product below would be 0.
    const heroes = DB.ins.arrayingDB?.getParamData(BattleType.MAIN_INS_FIGHT)?.fighterNum || 1
    // Rounded up for one hero first, then multiplied: 12.3 with 5 heroes gives 13 * 5 = 65, not
    // 62.
    return Math.ceil(powerOf([...attrs, ...(skin?.att ?? [])])) * heroes
  }
  /** What the masters' special bonuses add to so much of a thing. */
  calcAddValue = (type: number, value: number) => {
    const masters = this.mainInfo ? this.masters.map(({ blacksmithId, lv }) => ({ row: getBlacksmith(blacksmithId)!, lv })) : []
    return Math.ceil((value * specialShare(masters, blacksmithAttrRows(), type)) / 10_000)
  }

  getSkinList(id: number) {
    const { wearSkin, skins } = this.getBlacksmithInfo(id)
    const now = DB.ins.serverTimeDB.nowServerSecond
    return rowsOf<SkinRow>(getBlacksmithSkin(id)?.skinId).map((row) => {
      // No entry means not owned, 0 means for good, and another number is the second at which it
      // ends; at that very second it is no longer owned. The hours left are rounded up, so 3601
      // seconds read as 2.
      const end = skins.find(({ key }) => key === row.id)?.value
      const isOwned = end === 0 || (end ?? 0) > now
      return {
        ...row,
        isOwned,
        isWorn: isOwned && row.id === wearSkin,
        left: !isOwned ? '' : end ? `${Math.ceil((end - now) / HOUR)}小时后过期` : '永久皮肤',
        red: !!this.mainInfo && !isOwned && !shortOf(row.cost ?? []),
      }
    })
  }
  getBlacksmithOneSkinAct = (id: number, skinId: number) => this.getSkinList(id).some((skin) => skin.id === skinId && skin.isOwned)
  /** 0: none, or its time has run out. */
  getWearSkin = (id: number) => this.getSkinList(id).find(({ isWorn }) => isWorn)?.id ?? 0
  isWearIng = (id: number, skinId: number) => this.getWearSkin(id) === skinId

  /** Attributes that are activated one after the other. */
  getBlacksmithBlessGsList() {
    // Flattened before it is numbered: if level 1 has two attributes and level 2 has one, they get
    // the indices 1, 2 and 3. `holes` lists these same indices, counted from 1.
    const all = blacksmithBlessRows().flatMap(({ id: level, gs }) => gs.map((attr) => ({ ...attr, level })))
    const sum = this.getBlacksmithAllLv()
    return all.map((one, i) => {
      const isActive = this.getBlessGsInfo(i + 1)
      // Red tells only that the levels suffice, not that the earlier ones are activated; who sends
      // the request must check the order.
      return { ...one, index: i + 1, isActive, red: !!this.mainInfo && !isActive && sum >= one.level }
    })
  }
  getBlessGsInfo = (index: number) => !!this.mainInfo?.holes.includes(index)

  /** Places for heroes whose equipment gives more. */
  getBlacksmithBlessHolesList() {
    const sum = this.getBlacksmithAllLv()
    return blacksmithBlessRows()
      .filter(({ hole }) => hole)
      .map(({ id: level }, i) => {
        // `i` counts only the rows that open a place, since the others are filtered out first. A
        // `pid` of 0 is an empty place.
        const pid = this.getBlessHoleInfo(i + 1)?.value ?? 0
        return { holeIndex: i + 1, level, pid, isOpen: sum >= level, red: !!this.mainInfo && !pid && sum >= level }
      })
  }
  getBlessHoleInfo = (holeIndex: number) => this.mainInfo?.blessDatas.find(({ key }) => key === holeIndex)
  /** Whether the hero has such a place. */
  getBlessHoleInfo2 = (pid: number) => !!this.mainInfo?.blessDatas.some(({ value }) => value === pid)
  /** How much more, by grade: now, and at the next level that changes it. */
  getBlacksmithBlessLeveL() {
    const rows = blacksmithBlessRows()
    const sum = this.getBlacksmithAllLv()
    const entries = (row?: (typeof rows)[number]) => row?.holeAtt.map((value) => ({ level: row.id, value })) ?? []
    // Relies on rows that ascend by level. With rows for 1, 2 and 4 and a sum of 2, row 2 applies
    // and row 4 comes next; below the first row `currAct` is empty, from the last one on `nextAct`
    // is.
    return { currAct: entries(rows.findLast(({ id }) => id <= sum)), nextAct: entries(rows.find(({ id }) => id > sum)) }
  }

  canRise = (master: Master) => {
    const cost = this.nextOf(master)?.cost
    return !!this.mainInfo && !!cost && !shortOf(cost)
  }
  checkBlessLevelUpRed = () => this.masters.some(this.canRise)
  checkBlessSkinActRed = () => this.getBlacksmithList().some(({ id }) => this.getSkinList(id).some(({ red }) => red))
  checkBlessHolesRed = () => this.getBlacksmithBlessGsList().some(({ red }) => red)
  checkBlessFighterRed = () => this.getBlacksmithBlessHolesList().some(({ red }) => red)
  /** Any of them. */
  checkBlessRed = () => spots.red('smith')
}
DB.ins.blacksmithDB = new BlacksmithDB()
