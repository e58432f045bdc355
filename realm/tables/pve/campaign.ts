/*
 * Lays out four campaigns of six chapters each, with their fights, first rewards, ranking rewards
 * and final chests. A flat list of chapters is made first; the campaign table picks its chapter
 * ids from it, and the chapter table turns the same list into rows. Making those rows also
 * registers the battles through hold, so ids, powers and leaders are settled while the module
 * loads.
 */
import type { getZyChapter, getZyMain, getZyReward } from '#features/pve/campaign-stage/campaign-stage.tables'
import { PC } from '#state/function-ids'
import { hold } from '../battle/holds'
import { factors } from '../factors'
import { functionOpen } from '../functionOpen'
import { extend, table } from '../rows'
import { system } from '../system'
import { COIN, JADE, PILL, PLAQUE, SCROLL, SUMMONS, TALLY, things } from '../things'
import { tipsShow } from '../tipsShow'

const LEVEL = 24

extend(functionOpen, { [PC.BATTLE_STORM]: { name: '征战天下', playerLv: LEVEL } })
extend(system, {
  [PC.BATTLE_STORM]: {
    name: '征战天下',
    functionId: PC.BATTLE_STORM,
    linkID: PC.BATTLE_STORM,
    gives: ['zyChapter', 'zyReward', 'zyRaffle'],
  },
})
extend(tipsShow, {
  681001: {
    text: '四大战役每周轮换一场，周一零时开启下一场。<br/>依次攻克六个章节；岔路处可择易取难，难者积分加倍。<br/>获胜所用回合越少，积分越高；重置后可从头再战，本周只计最高积分。<br/>每章首次通关有奖，全部通关后可在三个宝箱中任选其一；周末按积分排名，奖励通过邮件发放。',
  },
})
/** On Mondays at midnight the next campaign begins. */
extend(factors, { 68001: { value: '1,0000' } })
/**
 * The position gives the campaign its number, and the length sets STAGES, so a name added here
 * brings its six chapters and their battles with it.
 */
const NAMES = ['官渡之战', '赤壁之战', '夷陵之战', '祁山之战']
const STAGES = NAMES.length
const CHAPTERS = 6
const FIRST_BATTLE = 2_900_000
const LEADERS = [101, 102, 103, 105, 301, 303, 204, 206]
/** Every third chapter lets the player choose between two fights. */
const isChoice = (chapter: number) => chapter % 3 === 0
const stages = Array.from({ length: STAGES }, (_, i) => i + 1)
/**
 * The id joins campaign and chapter: chapter 3 of campaign 2 is 203.
 */
const chapters = stages.flatMap((stage) => Array.from({ length: CHAPTERS }, (_, i) => ({ id: 100 * stage + i + 1, stage, chapter: i + 1 })))
/**
 * Ten battle numbers are set aside for a chapter, one for each branch. Chapter 203, branch 2
 * becomes battle 2902032, led by LEADERS[205 % 8], hero 303. The second branch is the harder one,
 * with 4 more power.
 */
const fightOf = (id: number, branch: number, power: number) => {
  const battle = FIRST_BATTLE + 10 * id + branch
  hold(battle, power + 4 * (branch - 1), LEADERS[(id + branch) % LEADERS.length]!)
  return { battle }
}
/**
 * The campaigns form a ring through `next`: 1 leads to 2, and 4 leads back to 1.
 */
export const zyMain = table<typeof getZyMain>()(
  Object.fromEntries(
    stages.map((stage) => [
      stage,
      {
        name: NAMES[stage - 1]!,
        next: (stage % STAGES) + 1,
        rankReward: 1,
        barrier: chapters.filter((one) => one.stage === stage).map(({ id }) => id),
      },
    ]),
  ),
)
export const zyChapter = table<typeof getZyChapter>()(
  Object.fromEntries(
    chapters.map(({ id, stage, chapter }) => {
      const branches = isChoice(chapter) ? [1, 2] : [1]
      // Chapter 3 of campaign 2 has 20 + 10 + 6 = 36; its second branch is then held at 40.
      const power = 20 + 5 * stage + 2 * chapter
      const reward = things([COIN, 10_000 * chapter], [isChoice(chapter) ? PLAQUE : SUMMONS, 1], [SCROLL, 5 + chapter])
      // `choose` is 1 where two branches exist and 0 elsewhere, and the keys of subId are the
      // branch numbers that fightOf put into the battle ids.
      return [id, { reward, choose: Number(isChoice(chapter)), subId: Object.fromEntries(branches.map((n) => [n, fightOf(id, n, power)])) }]
    }),
  ),
)
/**
 * SCROLL is a tenth of the jade, so jade should be a multiple of ten to give whole numbers.
 */
const place = (min: number, max: number, jade: number) => ({ rank: [{ min, max }], reward: things([JADE, jade], [SCROLL, jade / 10]) })
/**
 * The bands join without gaps from rank 1 to 50; there is no reward row below that. The key 1 is
 * what each campaign names in rankReward.
 */
export const zyReward = table<typeof getZyReward>()({
  1: { subId: { 1: place(1, 1, 1000), 2: place(2, 3, 600), 3: place(4, 10, 300), 4: place(11, 50, 100) } },
})
/** What lies in the three chests at the end of a campaign, and how often. */
export const zyRaffle = table()({
  1: { item: things([PLAQUE, 3]), weight: 30 },
  2: { item: things([TALLY, 3]), weight: 25 },
  3: { item: things([PILL, 30]), weight: 20 },
  4: { item: things([JADE, 300]), weight: 20 },
  5: { item: things([PLAQUE, 10]), weight: 5 },
})
