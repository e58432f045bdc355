import { getDefeatCondition } from '#battle/battle.tables'
import { BattleType } from '#battle/battle-type'
import type { FightOrder } from '#battle/formation/arraying-vo'
import { asksOf } from '#battle/formation/rules'
import { fights } from '#battle/kinds'
import { limitsOf } from '#battle/result/limits'
import { nameOf } from '#battle/screen/names'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgFun, type Reply } from '#net/messages'
import { keepFresh, prepareFight, spots } from '#play'
import { ask, DB, MainTab, PC } from '#state'
import './ninth-tower.messages'
import { CHAPTERS, ImpDB, STONES } from './ninth-tower.store'
import { getLongevityTempleTier } from './ninth-tower.tables'

declare module '#names' {
  interface Notices {
    UPDATE_NINTH_INFO: []
    UPDATE_NINTH_TIMES: []
    /** The box of stars that was opened. */
    UPDATE_NINTH_REWARD: [box: number]
    /** What the player has chosen for a whole chapter; that he has taken it. */
    UPDATE_NINTH_REWARD_EXTRE: []
    UPDATE_NINTH_CHAPTER: []
  }
  interface Modules {
    impModule: ImpModule
  }
  interface Stores {
    impDB: ImpDB
  }
  interface Views {
    ImpMainView: undefined
    /** The page to begin with. */
    NinthTowerMainView: number | undefined
    /** A box of the chapter on the screen. */
    NinthTowerBoxPreView: number
    /** These get a chapter. */
    NinthTowerRewardView: number
    NinthTowerGetView: number
    NinthTowerTipsView: number
    NinthTowerRankView: undefined
    NinthTowerTimesAddView: undefined
  }
}
mvc.later(
  () => import('./ninth-tower.views'),
  PC.IMMORTAL_PALACE,
  PC.IMMORTAL_PALACE_JUMP,
  'ImpMainView',
  'NinthTowerMainView',
  'NinthTowerBoxPreView',
  'NinthTowerRewardView',
  'NinthTowerGetView',
  'NinthTowerTipsView',
  'NinthTowerRankView',
  'NinthTowerTimesAddView',
)

const db = new ImpDB()
DB.ins.impDB = db
spots.add('trial/4', { func: PC.IMMORTAL_PALACE, red: db.checkRedPoint })
spots.add(`ninth-tower/${CHAPTERS}`, { red: db.checkRedPoint, page: async () => (await import('./chapters.page')).NinthTowerView })
spots.add(`ninth-tower/${STONES}`, { page: async () => (await import('./stones.page')).NinthTowerChapterView })

const KIND = BattleType.NINTH_TOWER
/** "chapter_stage" */
const parts = ({ param }: { param: string }) => {
  const [chapter = 0, stage = 0] = param.split('_').map(Number)
  return [chapter, stage] as const
}
/** The team may go without what its stars ask for, but not unaware. */
const begin = (order: FightOrder) => {
  const limits = db.curLimits.flatMap((id) => getDefeatCondition(id) ?? [])
  const lacking = limits.find((row) => !db.checkCondition(row, KIND, order.teamNum))
  const fight = () => ModuleMgr.arrayingModule.becomeBattle(order)
  if (lacking) ask(`${lacking.described}，是否继续挑战`, { yes: fight })
  else fight()
}
fights.add(KIND, {
  title: '石兵八阵',
  func: PC.IMMORTAL_PALACE_JUMP,
  tab: MainTab.TRIALS,
  editor: () => ({ asks: asksOf(db.curLimits), btnFightFun: begin }),
  enemy: (entry) => nameOf(getLongevityTempleTier(...parts(entry))?.icon),
  success: 'BattleImmortalPalaceSuccessView',
  news(entry) {
    const { condition = [] } = getLongevityTempleTier(...parts(entry)) ?? {}
    return { limits: limitsOf(condition, (_, i) => !!entry.extraInfo?.star[i]) }
  },
  home: () => db.jumpNithTowerChapter(db.nowNinthChapter),
})

export class ImpModule extends Module {
  override takeServer = keepFresh({ func: PC.IMMORTAL_PALACE, ask: () => this.getNinthTowerInfo(), fights: [KIND] })
  getNinthTowerInfo = (then = () => {}) =>
    MsgFun.longevity_LongevityInfo(({ longevityTierInfo, challengesNumber, buyChallengesNumber }) => {
      db.setTimes(challengesNumber, buyChallengesNumber)
      db.setInfo(longevityTierInfo)
      then()
      mvc.send('UPDATE_NINTH_INFO')
    })
  /** What it brings shows by itself. */
  ninthSweep = (chapter: number, stage: number) => MsgFun.longevity_LongevitySweep(chapter, stage, () => db.setTimes(db.ninthTimes - 1))
  ninthBuyTimes = () =>
    MsgFun.longevity_LongevityBuyChallengesNumber(({ challengesNumber, buyChallengesNumber }) => {
      db.setTimes(challengesNumber, buyChallengesNumber)
      mvc.closeView('NinthTowerTimesAddView')
    })
  toFight() {
    const { nowNinthChapter, ninthTier, stage } = db
    prepareFight(KIND, `${nowNinthChapter}_${ninthTier}`, { teamNum: stage?.battle.length })
  }
  getNinthRankInfo = (show: (rank: Reply<'LONGEVITY_RANK_INFO'>['rank']) => void) =>
    MsgFun.longevity_LongevityRankInfo(({ rank }) => show(rank))
  getNinthReward = (chapter: number, box: number) =>
    MsgFun.longevity_LongevityDrawBox(chapter, box, ({ difficulty, targetId }) => {
      db.update(difficulty, ({ targetBox }) => ({
        targetBox: [...targetBox.filter(({ key }) => key !== targetId), { key: targetId, value: 2, valueStr: '' }],
      }))
      mvc.send('UPDATE_NINTH_REWARD', targetId)
    })
  /** `choice`: what is chosen in each place, from 1. */
  ninthTowerExtraSel = (chapter: number, choice: number[]) =>
    MsgFun.longevity_LongevityDifficultyCheckBox(chapter, choice, ({ difficulty, checkBoxInfo }) => {
      db.update(difficulty, () => ({ difficultyCheckBox: checkBoxInfo }))
      mvc.send('UPDATE_NINTH_REWARD_EXTRE')
    })
  ninthTowerExtraReward = (chapter: number) =>
    MsgFun.longevity_LongevityDrawDifficultyBox(chapter, ({ difficulty }) => {
      db.update(difficulty, () => ({ drawDifficultyCheckBox: 1 }))
      mvc.send('UPDATE_NINTH_CHAPTER')
    })
}
ModuleMgr.impModule = new ImpModule()
