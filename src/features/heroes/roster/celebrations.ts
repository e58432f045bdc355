import { mvc } from '#mvc'
import { DB } from '#state'
import type { HeroRecord } from './fighter-info'

/** What a step has brought is celebrated with its answer or, if that was lost with the line, once the player is back and the hero's record shows it. */
export const celebrations = () => {
  let waiting: { hasRisen: () => boolean; show: () => void } | undefined
  const tell = () => {
    const now = waiting
    waiting = undefined
    now?.show()
  }
  mvc.on('SCENE_ENTERED', () => waiting?.hasRisen() && tell())
  return {
    /** Called before the step is asked for. */
    expect(pid: number, gradeOf: (hero: HeroRecord) => number, show: () => void) {
      const grade = () => {
        const hero = DB.ins.roleDB.getFighterInfo(pid)
        return hero ? gradeOf(hero.vo) : 0
      }
      const before = grade()
      waiting = { hasRisen: () => grade() > before, show }
    },
    tell,
  }
}
