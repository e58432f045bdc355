import { BattleType as B } from '#battle/battle-type'
import { DB } from '#state/db'
import { ArrayingViewVO } from './arraying-vo'
import { PlacementRules } from './rules'

declare module '#names' {
  interface Stores {
    arrayingDB: ArrayingDB
  }
  interface Notices {
    /** What is kept of the main lineup has changed. */
    ARRAYING_CHANGE: []
    /** Lineups have come from the server. */
    ARRAYING_UPDATE_INFO: []
    ARRAYING_UPDATE_CELL: [change: { oldPid: number; newPid: number }]
    ARRAYING_CHANGE_CELL_DATA: []
  }
}

const arrayingBattleTypeName: Record<number, string> = {
  [B.MAIN_INS_FIGHT]: '主线剧情',
  [B.NORMAL_FIGHT]: '日常副本',
  [B.ARENA_FIGHT]: '竞技场',
  [B.ARENA_FIGHT_DEF]: '无双防守',
  [B.HEGEMONY_FIGHT]: '争霸防守',
  [B.NEWTEAM_COPY]: '试炼副本',
  [B.RELIC]: '过关斩将',
  [B.NINTH_TOWER]: '石兵八阵',
  [B.FOREST]: '远古之森',
  [B.LEGION_JIAOFEI]: '军团剿匪',
  [B.BATTLEFIGHT_TYPE]: '战场之争',
  [B.MYTH_STORY]: '武将列传',
  [B.BATTLEFIGHT_TYPE_2]: '战场之争防守',
  [B.FRIEND_FIGHT]: '好友切磋',
  [B.TOP_BATTLE]: 'zava',
  [B.TOP_BATTLE_DEF]: 'zava防守',
  [B.MYSTERY]: '黄天秘境',
  [B.ACT_BOSS]: '武将试炼',
  [B.CHASE_DEER]: '乱世逐鹿',
  [B.LEGION_PRACTICE]: '军团试炼之地',
  [B.SEVEN_DAYS_CELE_PASS]: '七日庆典关卡战',
  [B.SEVEN_DAYS_CELE_BOSS]: '七日庆典BOSS战',
  [B.TOTEMFIGHT]: '图腾试炼',
  [B.MINE_FIGHT]: '矿地',
  [B.INVADE_BOSS]: '南蛮入侵',
  [B.WAR_TEMPLE]: '战神殿',
  [B.LEGION_BATTLE_DEF]: '军团争霸防守',
  [B.LEGION_BATTLE_ACK]: '军团争霸',
  [B.CRAZY_CHAMPION_ATK]: '巅峰夺魁',
  [B.CULT_BATTLE]: '乱党征讨',
  [B.LEVEL_TEST]: '关卡试炼',
  [B.CRAZY_CHAMPION_DEF]: '巅峰夺魁.防守',
  [B.NEWFIGHTER_BAttle]: '新将活动',
  [B.TIGER_BATTLE]: '虎牢关',
  [B.YUNMENG_BATTLE]: '云梦泽',
  [B.AFFAIR_JIAOFEI]: '主公事务-剿匪',
  [B.AFFAIR_LEVY]: '主公事务-征收',
  [B.HONGYAN_RICH]: '红颜赠礼-寻芳',
  [B.LAND_WAR_ATK]: '诸侯之战',
}
/** Where the kind's name would tell players nothing. */
const TITLES: Record<number, string> = { [B.TOP_BATTLE]: '进攻布阵', [B.TOP_BATTLE_DEF]: '防守布阵' }
/** Lineups that wait for an attack, or for a fight that begins elsewhere. */
const KEPT: readonly number[] = [
  B.ARENA_FIGHT_DEF,
  B.HEGEMONY_FIGHT,
  B.BATTLEFIGHT_TYPE_2,
  B.TOP_BATTLE,
  B.TOP_BATTLE_DEF,
  B.LEGION_BATTLE_DEF,
  B.CRAZY_CHAMPION_DEF,
  B.LAND_WAR_DEF,
  B.THREE_BATTLE,
  B.ESCORT,
]
const LADDER: readonly number[] = [B.TOP_BATTLE, B.TOP_BATTLE_DEF]
const LADDER_TEAMS = 3

/** The player's lineups, and what the formation editor needs to know. */
export class ArrayingDB extends PlacementRules {
  readonly arrayingBattleTypeName = arrayingBattleTypeName
  /** The tabs of all lineups that are kept, and of an escort's: defence, help, robbery. */
  readonly arrayingBattleTypeList: readonly number[] = [B.MAIN_INS_FIGHT, B.ARENA_FIGHT_DEF, B.HEGEMONY_FIGHT, B.BATTLEFIGHT_TYPE_2]
  readonly arrayingEscortTypeList: readonly number[] = [B.ESCORT_DEF, B.ESCORT_ASSIST, B.ESCORT_ROB]
  /** Their teams choose artifacts together. */
  readonly moreTeamType: readonly number[] = [B.MINE_FIGHT, B.TOP_BATTLE, B.NINTH_TOWER]

  /** How the editor opens for a kind of battle. */
  getArrayingVo(type: number) {
    if (!Object.values<number>(B).includes(type)) return undefined
    const vo = new ArrayingViewVO()
    vo.battleType = vo.arrayingType = type
    vo.tabLabels = TITLES[type] ?? arrayingBattleTypeName[type] ?? '布阵'
    vo.showBtnSave = KEPT.includes(type)
    if (type === B.MAIN_INS_FIGHT) {
      const stage = DB.ins.worldMapDB?.getCurInsTab()
      vo.battleParam = String(stage?.insId ?? '')
      vo.teamNum = stage?.battleId?.length || 1
      vo.showBtnSave = !stage // the story has been told
    }
    vo.showBtnFight = !vo.showBtnSave
    if (LADDER.includes(type)) vo.teamNum = LADDER_TEAMS
    if (type === B.ESCORT) Object.assign(vo, { type: ArrayingViewVO.TYPE4, tabLabels: '护送,协助,劫镖' })
    return vo
  }
}
DB.ins.arrayingDB = new ArrayingDB()
