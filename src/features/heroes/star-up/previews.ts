import type { FighterInfo } from '#features/heroes/roster/fighter-info'
import { ModuleMgr, mvc } from '#mvc'
import type { Reply } from '#net/messages'

/** What steps would add to a hero. The server tells how he would be with each, and without any, one after the other. */
export class Previews {
  private readonly known = new Map<number, Map<number, number>>()
  private readonly queue: number[]
  constructor(
    private readonly hero: FighterInfo,
    steps: readonly number[],
  ) {
    this.queue = [0, ...steps]
    mvc.on('UPDATE_FIGHTER_ATTRINFO2', this.take, this)
    this.ask()
  }
  private ask() {
    const step = this.queue.pop()
    if (step === undefined) return
    const { pid, level, stars, breachLevel } = this.hero.vo
    ModuleMgr.newRoleModule.requestFighterAttrInfo2(pid, level, stars, breachLevel, this.hero.camp, [step])
  }
  private take({ star2, attrInfo }: Reply<'PARTNER_GENERAL_ATTR_PREVIEW'>) {
    for (const step of star2) this.known.set(step, new Map(attrInfo.map(({ key, value }) => [key, value])))
    this.ask()
  }
  /** Nothing until the server has told both. */
  gains(step: number, attrs: readonly { id: number }[]) {
    const [after, before] = [this.known.get(step), this.known.get(0)]
    return attrs.map(({ id }) => ({ id, num: after && before && (after.get(id) ?? 0) - (before.get(id) ?? 0) }))
  }
  stop() {
    mvc.off('UPDATE_FIGHTER_ATTRINFO2', this.take, this)
  }
}
