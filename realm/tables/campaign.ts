import type { getZyChapter, getZyMain, getZyReward } from '#features/pve/campaign-stage/campaign-stage.tables'
import { factors } from './factors'
import { hold } from './holds'
import { extend, table } from './rows'

/** On Mondays at midnight the next campaign begins. */
extend(factors, { 68001: { value: '1,0000' } })
const [STAGES, CHAPTERS, FIRST_BATTLE] = [4, 6, 2_900_000]
const LEADERS = [101, 102, 103, 105, 301, 303, 204, 206]
/** Every third chapter lets the player choose between two fights. */
const isChoice = (chapter: number) => chapter % 3 === 0
const stages = Array.from({ length: STAGES }, (_, i) => i + 1)
const chapters = stages.flatMap((stage) => Array.from({ length: CHAPTERS }, (_, i) => ({ id: 100 * stage + i + 1, stage, chapter: i + 1 })))
const fightOf = (id: number, branch: number, power: number) => {
  const battle = FIRST_BATTLE + 10 * id + branch
  hold(battle, power + 4 * (branch - 1), LEADERS[(id + branch) % LEADERS.length]!)
  return { battle }
}
export const zyMain = table<typeof getZyMain>()(
  Object.fromEntries(
    stages.map((stage) => [
      stage,
      { next: (stage % STAGES) + 1, barrier: chapters.filter((one) => one.stage === stage).map(({ id }) => id), rankReward: 1 },
    ]),
  ),
)
export const zyChapter = table<typeof getZyChapter>()(
  Object.fromEntries(
    chapters.map(({ id, stage, chapter }) => {
      const branches = isChoice(chapter) ? [1, 2] : [1]
      const power = 20 + 10 * stage + 2 * chapter
      return [id, { choose: Number(isChoice(chapter)), subId: Object.fromEntries(branches.map((n) => [n, fightOf(id, n, power)])) }]
    }),
  ),
)
const place = (min: number, max: number, jade: number) => ({ rank: [{ min, max }], reward: [{ id: 2, num: jade }] })
export const zyReward = table<typeof getZyReward>()({
  1: { subId: { 1: place(1, 1, 1000), 2: place(2, 3, 600), 3: place(4, 10, 300), 4: place(11, 50, 100) } },
})
