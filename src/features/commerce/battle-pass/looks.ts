import { ModuleMgr, mvc } from '#mvc'
import { runningEvent } from '#play'
import { DB, getMainIns, MainTab, PC } from '#state'
import { PASS } from './kinds'

export const NAMES: Readonly<Record<number, string>> = {
  [PASS.honour]: '荣耀圣令',
  [PASS.trial]: '试炼战令',
  [PASS.campaign]: '征战战令',
  [PASS.tiger]: '虎牢战令',
  [PASS.records]: '三国战令',
  [PASS.career]: '仕途青云',
  [PASS.royal]: '王佐金章',
  [PC.FIGHTERACT_STAR]: '超值战令',
  /** That of its event. */
  get [PC.FIGHTER_TOKEN]() {
    return runningEvent(PC.FIGHTER_TOKEN)?.name ?? '名将战令'
  },
}
/** Of passes that sell two. */
const TIERS: Record<number, readonly [string, string]> = {
  [PASS.relic]: ['探秘战令', '寻宝战令'],
  [PASS.landWar]: ['无双战令', '国士战令'],
}
export const nameOf = (kind: number, tier = 0) => TIERS[kind]?.[tier] ?? NAMES[kind] ?? ''

/** Longer ones in two equal lines. */
const title = (stage: number) => {
  const name = DB.ins.targetLoadDB?.getShowName(stage).slice(1, -1) || '平民'
  return name.length > 3 ? `${name.slice(0, name.length / 2)}\n${name.slice(name.length / 2)}` : name
}
const day = (lv: number) => `${lv}天`
const LEVELS: Record<number, (lv: number) => string> = {
  [PASS.campaign](stage) {
    const { chapter = 0, ins = 0 } = getMainIns(stage) ?? {}
    return `${chapter}章\n${ins}关`
  },
  [PASS.career]: title,
  [PASS.royal]: title,
  [PC.FIGHTER_TOKEN]: day,
  [PC.FIGHTERACT_STAR]: day,
}
/** A stage, a title, a day: two short lines at most. */
export const getLevelShow = (kind: number, lv: number) => LEVELS[kind]?.(lv) ?? String(lv)
/** What stands above what everybody gets, the levels, and what buyers get. */
export const headsOf = (kind: number) => {
  const way = LEVELS[kind] === day ? '天数' : kind === PASS.tiger ? '积分' : '等级'
  return kind === PC.FIGHTERACT_STAR ? { free: '免费奖励', way, sold: '超值奖励' } : { free: '普通奖励', way, sold: '进阶奖励' }
}
/** What stands above what a purchase brings at once, and what it brings on the way. */
export const purchaseHeads = (kind: number) =>
  kind === PASS.records || TIERS[kind]
    ? { atOnce: '直接领取', later: '额外累积领取' }
    : { atOnce: '激活可直接领取奖励', later: '活动期间可领取奖励' }

const road = () => {
  mvc.closeView('BattlePassView')
  mvc.send('CHANGE_MAIN_VIEW', MainTab.CITY, true, false)
  mvc.open('TargetLoadView')
}
/** Where its levels are won. */
export const WAYS: Record<number, { label: string; go: () => void }> = {
  [PASS.honour]: { label: '每日任务', go: () => ModuleMgr.noticeModule.jumpView(PC.TASK) },
  [PASS.trial]: { label: '前往试炼', go: () => ModuleMgr.noticeModule.jumpView(PC.TOWER_ID) },
  [PASS.campaign]: {
    label: '前往征战',
    go() {
      mvc.closeView('BattlePassView')
      mvc.send('CHANGE_MAIN_VIEW', MainTab.FIELD, true, false)
    },
  },
  [PASS.career]: { label: '将星路', go: road },
  [PASS.royal]: { label: '将星路', go: road },
}
