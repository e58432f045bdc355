/*
 * Declares the notices of a fight and what comes with them, by merging into the shared `Notices`
 * interface; nothing here runs. The tuple after a name lists the arguments that a listener gets,
 * and an empty one means none.
 */
import type { CallBack } from '#base'
import type { FightResRow } from './battle.tables'
import type { BattleCacheData } from './entry'

declare module '#names' {
  interface Notices {
    BATTLE_MAININS_START: []
    BATTLE_MAININS_END: []
    /** One report is over. */
    BATTLE_NEW_SUCC: [entry: BattleCacheData]
    /** An action begins. */
    BATTLE_NEW_UPDATEROUND: []
    BATTLE_UPDATE_FURY: [round: number]
    /** Of a figure of the player's, or of the enemy's. */
    BATTLE_NEW_HPCHANGE: [isOwn: boolean]
    BATTLE_TOTAL_DAMAGE_CHANGE: []
    /**
     * Whoever shows the talk reports back through `callBack`; the test of BattleNewMgr does so at
     * once.
     */
    BATTLE_SHOW_START_TALK: [talk: { tab: { para: number; des: string }; callBack: CallBack }]
    ARTIFACT_SKILL_END: [entry: BattleCacheData]
    Battle_Dark_Show: [dark: { show: boolean; alphaRate: number }]
    Battle_shake: [row: FightResRow]
    BATTLE_CHANGE_SPEED: []
    BATTLE_START_FIGHT: []
    BATTLE_BOSS_SHOW_CLOSE: []
    BATTLE_MUL_TEAM_VIEW_CLOSE: []
    BATTLE_EXIT_SCENE: [isClickExit: boolean]
  }
}
