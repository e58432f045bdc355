import { BattleType as B } from '#battle/battle-type'
import type { BattleCacheData } from '#battle/entry'
import { drawItem } from '#cells/draw-item'
import { Tween } from '#engine/tween'
import { set } from '#set'
import { DB } from '#state/db'
import type { BattleMainViewUI } from './battle-main.layout'

declare module '#names' {
  interface Asked {
    battleSpecial: {
      chaseDeerDB: {
        camp: number
        curFightLayerNum: number
        getShowNextReward(score: number, camp: number, layer: number): { id: number; num: number; need: number } | undefined
        isCanReceive(camp: number, layer: number, need: number): boolean
        getMaxWaveNum(camp: number, layer: number): number
      }
      /** Levels of damage by what they take. */
      newFighterDB: { getLevels(type: number): Record<number, { harmLv: number }> }
    }
  }
}
type UI = InstanceType<typeof BattleMainViewUI>

/** A victory counts the more, the fewer rounds it took. */
const GRADES: readonly [rounds: number, grade: string][] = [
  [4, '甲'],
  [8, '乙'],
  [12, '丙'],
  [16, '丁'],
  [20, '戊'],
]
const BAR = 428
const [COME, STAY] = [3000, 600]

const drawGrade = (ui: UI, round: number) => {
  const [most, grade] = GRADES.find(([rounds]) => round <= rounds) ?? GRADES.at(-1)!
  ui.specialLb.text = `·不超过<font color = #6bf330>${most}</font>回合胜利：${grade}`
  ui.specialBar.visible = false
}
/** How much the boss has taken, and how much the next level takes. */
const drawDamage = (ui: UI, { type, key }: BattleCacheData) => {
  const { battleDB, newFighterDB } = DB.ins
  const taken = battleDB.getDamageMap2(type, key) ?? []
  const damage = Math.round(taken.reduce((sum, { unitId, value }) => sum + (battleDB.isAway(unitId) ? 0 : value), 0))
  const steps = Object.entries(newFighterDB?.getLevels(type) ?? {}).map(([least, { harmLv }]) => ({ least: Number(least), harmLv }))
  const next = steps.find(({ least }) => least > damage)
  const most = next?.least ?? steps.at(-1)?.least ?? damage
  const level = steps.findLast(({ least }) => least <= damage)?.harmLv ?? 0
  ui.specialLb.text = `${level}级　${next ? damage : most}/${most}`
  set(ui.specialBar, { visible: true, width: Math.max(20, Math.min(BAR, (damage * BAR) / (most || 1))) })
}

/** What only some kinds of battle tell, drawn anew whenever something has happened. */
export const drawSpecial = (ui: UI, entry: BattleCacheData) => {
  const isGraded = entry.type === B.CULT_BATTLE
  const isMeasured = entry.type === B.NEWFIGHTER_BAttle || entry.type === B.FIGHTERACTSTAR_AKT
  ui.specialBox.visible = isGraded || isMeasured
  if (isGraded) drawGrade(ui, entry.curRound)
  if (isMeasured) drawDamage(ui, entry)
}
/** The next first reward of a chase. */
export const drawChaseReward = (ui: UI, { type, extraInfo }: BattleCacheData) => {
  const { chaseDeerDB: chase } = DB.ins
  const score = extraInfo?.challengerFinalScore ?? 0
  const reward = type === B.CHASE_DEER && extraInfo ? chase?.getShowNextReward(score, chase.camp, chase.curFightLayerNum) : undefined
  ui.boxChaseDeerReward.visible = !!reward
  if (!chase || !reward) return
  const { id, num, need } = reward
  const isReady = chase.isCanReceive(chase.camp, chase.curFightLayerNum, need)
  const left = need - score
  drawItem(ui.rewardChaseDeerCell, { id, num })
  set(ui.txtChaseDeerRewardState, {
    text: isReady ? '可领取' : left > 0 ? `${left}关后可领取` : '已领取',
    color: isReady ? '#0fe82d' : '#ffffff',
  })
}
/** Which wave comes. */
export const tellWave = (ui: UI, { type, extraInfo }: BattleCacheData, speed: number) => {
  const { chaseDeerDB: chase } = DB.ins
  if (type !== B.CHASE_DEER || !chase || !extraInfo) return
  ui.txtWaveNum.text = `第${extraInfo.challengerFinalScore}/${chase.getMaxWaveNum(chase.camp, chase.curFightLayerNum)}波敌人`
  Tween.get(set(ui.txtWaveNum, { alpha: 0 }))
    .to({ alpha: 1 }, COME / speed)
    .wait(STAY / speed)
    .to({ alpha: 0 }, COME / speed)
}
