import { DB, type EquipDataVo, factorText, tip } from '#state'

/** So much of a piece's own experience passes on, in ten-thousandths. */
const PASSED_ON = 2713
const sum = (numbers: readonly number[]) => numbers.reduce((all, one) => all + one, 0)

/** Equal pieces, of which the first so many are given. */
export interface Stack {
  piece: EquipDataVo
  mids: number[]
  chosen: number
}
/** From gold on a piece is worth more than a level of another one. */
const GOLD = 50
const isNew = (piece: EquipDataVo) => DB.ins.bagDB.isNewEquip(piece)
/** The lesser ones first. What came with something of its own, and whatever something has been spent on, lies by itself. */
const meritsOf = (piece: EquipDataVo) => {
  const { quaity, itemId, strengthLv, exp, randAttr, mid } = piece.vo!
  return [quaity, itemId, strengthLv, exp, isNew(piece) && !randAttr?.key ? 0 : mid]
}

/** A piece that grows by others, and which of them the player gives for it. */
export class Strengthening {
  /** How many of each stack. They are counted anew whenever they are asked for: pieces may leave the bag meanwhile. */
  private readonly counts = new Map<string, number>()
  constructor(readonly mid: number) {}
  get piece() {
    return DB.ins.bagDB.getEquipByMid(this.mid)
  }

  /** What was chosen holds until the piece has grown. */
  private keyOf = (piece: EquipDataVo) => `${this.piece?.vo?.exp},${meritsOf(piece)}`
  get stacks(): Stack[] {
    const free = DB.ins.bagDB.getAllEquip().filter(({ vo }) => vo && !vo.isWear && vo.mid !== this.mid)
    free.sort((a, b) => {
      const other = meritsOf(b)
      return (
        meritsOf(a)
          .map((merit, i) => merit - other[i]!)
          .find(Boolean) ?? 0
      )
    })
    const all = new Map<string, EquipDataVo[]>()
    for (const piece of free) {
      const key = `${meritsOf(piece)}`
      all.set(key, [...(all.get(key) ?? []), piece])
    }
    return [...all.values()].map((pieces) => {
      const chosen = Math.min(this.counts.get(this.keyOf(pieces[0]!)) ?? 0, pieces.length)
      return { piece: pieces[0]!, mids: pieces.map(({ vo }) => vo!.mid), chosen }
    })
  }
  get mids() {
    return this.stacks.flatMap(({ mids, chosen }) => mids.slice(0, chosen))
  }
  get chosen() {
    return this.stacks.flatMap(({ piece, chosen }) => (chosen ? [piece] : []))
  }
  private worth = ({ etab, vo }: EquipDataVo) => (etab?.exp ?? 0) + Math.floor((vo!.exp * Number(factorText(PASSED_ON))) / 10_000)

  /** What he has now, and where the chosen pieces lead. */
  get progress() {
    const { strengthLv: level = 0, exp = 0 } = this.piece?.vo ?? {}
    const steps = (this.piece?.etab?.forgingLv ?? []).map(({ exp = 0 }) => exp)
    const most = steps.length
    const need = steps[Math.min(level, most - 1)] ?? 0
    const gain = sum(this.stacks.map(({ piece, chosen }) => chosen * this.worth(piece)))
    let rest = exp + gain
    let reached = 0
    while (reached < most && rest >= steps[reached]!) rest -= steps[reached++]!
    const isExact = reached > level && rest === 0
    return {
      level,
      most,
      need,
      has: (level < most ? exp - sum(steps.slice(0, level)) : need) + gain,
      reached: Math.max(reached, level),
      /** A bar that is just full still stands at the level before. */
      shown: Math.max(reached, level) - Number(isExact),
    }
  }

  change({ piece, mids, chosen }: Stack, by: number) {
    const { reached, most } = this.progress
    if (by > 0 && reached >= most) return tip('等级已满')
    this.counts.set(this.keyOf(piece), Math.max(0, Math.min(chosen + by, mids.length)))
  }
  /** As many as the next level takes, of those that nobody would miss. */
  fill() {
    const { has, need } = this.progress
    let missing = need - has
    for (const { piece, mids, chosen } of this.stacks) {
      const worth = this.worth(piece)
      if (missing <= 0 || !worth || !isNew(piece) || piece.vo!.quaity >= GOLD) continue
      const more = Math.min(mids.length - chosen, Math.ceil(missing / worth))
      this.counts.set(this.keyOf(piece), chosen + more)
      missing -= more * worth
    }
  }
}
