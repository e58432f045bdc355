import { PC } from '#state/function-ids'
import { PLACE } from './system'
import { COUNT } from './task'

/** What missions all over the game ask for: how they say it, where it is done, and by what number the client knows it. `features/goals` counts it. */
export const GOALS = {
  stages: { title: '攻城略地', text: (n: number) => `通关${n}个主线关卡`, place: PLACE.stages, kind: COUNT.stages },
  level: { title: '励精图治', text: (n: number) => `主公等级达到${n}级`, place: PLACE.stages, kind: COUNT.level },
  heroes: { title: '求贤若渴', text: (n: number) => `麾下武将达到${n}名`, place: PLACE.recruit, kind: COUNT.heroes },
  heroLevel: { title: '练兵讲武', text: (n: number) => `一名武将达到${n}级`, place: PLACE.heroes, kind: COUNT.heroLevel },
  heroStars: { title: '名将养成', text: (n: number) => `一名武将达到${n}星`, place: PLACE.heroes, kind: COUNT.heroStars },
  recruits: { title: '招贤纳士', text: (n: number) => `招募武将${n}次`, place: PLACE.recruit, kind: COUNT.recruits },
  quickBattles: { title: '兵贵神速', text: (n: number) => `快速作战${n}次`, place: PC.QUICK_CHALLENGE, kind: COUNT.quickBattles },
  spent: { title: '千金散尽', text: (n: number) => `累计消耗${n}玉币`, place: PLACE.recruit, kind: COUNT.spent },
  login: { title: '勤政不辍', text: (n: number) => `累计登录${n}天`, place: 0, kind: COUNT.login },
}
export type Goal = keyof typeof GOALS
type Award = readonly [id: number, num: number]
/** A mission as tables list it. Its `goal` is the realm's own word for what counts. */
export const mission = (goal: Goal, num: number, ...award: Award[]) => ({
  goal,
  taskTitle: GOALS[goal].title,
  taskDesc: GOALS[goal].text(num),
  reward: award.map(([id, num]) => ({ id, num })),
  num,
  jumpId: GOALS[goal].place,
})
