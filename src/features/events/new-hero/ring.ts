/*
 * Fills the ring page of a trial: hero, level, progress, daily reward and the row of side buttons.
 * `readyRing` sets the fight button once, and `drawRing` can then run again whenever the trial
 * changes.
 */
import { StringUtils } from '#base'
import { drawRate } from '#cells/goals'
import { greet } from '#features/recruit/card-table/host'
import { ModuleMgr, mvc } from '#mvc'
import { getFighter } from '#play/players'
import type { FighterNewActPageUI } from './new-hero.layout'
import type { NewFighterActDB } from './new-hero.store'

const short = (damage: number) => StringUtils.numberToShortString(damage)
/**
 * Names just the parts that are drawn here, so a page with another layout can use the ring if it
 * has them.
 */
type Ring = Pick<
  InstanceType<typeof FighterNewActPageUI>,
  'stage' | 'sides' | 'levelLb' | 'bestLb' | 'rateImg' | 'rateLb' | 'rewardList' | 'noneLb' | 'btnFight'
>
export const readyRing = (ui: Ring, trial: NewFighterActDB) =>
  ui.btnFight.setClickHandler(() => ModuleMgr.newFighterActModule.toFight(trial))
/** The hero of the event, the player's best fight against him, and what else goes with it. */
export const drawRing = (ui: Ring, trial: NewFighterActDB) => {
  const { maxDamage, daily } = trial
  const { level, at } = trial.reachedBy(maxDamage)
  greet(ui.stage, getFighter(trial.hero)?.modelId)
  ui.levelLb.text = `伤害等级：${level}级`
  ui.bestLb.text = `最高伤害：${short(maxDamage)}`
  // The bar is capped, the text below isn't: with a last level at 900, a damage of 950 fills the
  // bar and reads 950/900.
  drawRate(ui, Math.min(maxDamage, at), at)
  ui.rateLb.text = `${short(maxDamage)}/${short(at)}`
  ui.rewardList.dataSource = daily ?? []
  ui.noneLb.visible = !daily
  // Built anew on each draw, which keeps the two red dots up to date. The ranking takes the trial
  // wrapped in an object, the other windows take it bare.
  ui.sides.dataSource = [
    { icon: 'newFighterAct_json.board', name: '馈赠', red: trial.checkRed(), tap: () => mvc.open('NewFighterActServerView', trial) },
    { icon: 'newFighterAct_json.task', name: '任务', red: trial.checkTaskRed(), tap: () => mvc.open('NewFighterActTaskView', trial) },
    { icon: 'newFighterAct_json.gift', name: '礼包', tap: () => mvc.open('NewFighterActGiftView', trial) },
    { icon: 'newFighterAct_json.rank', name: '排行', tap: () => mvc.open('NewFighterActRankWin', { trial }) },
    { icon: 'newFighterAct_json.level', name: '奖励', tap: () => mvc.open('NewFighterActRewardView', trial) },
  ]
}
