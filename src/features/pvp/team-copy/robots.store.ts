import { getMonsterNew, getNpcNew } from '#battle/battle.tables'
import type { Hero } from '#play/heroes'
import { DB } from '#state'
import { isRobot } from './rules'
import { getMultiRobot } from './team-copy.tables'

declare module '#names' {
  interface Stores {
    robotDB: RobotDB
  }
}
/** A robot's hero. `pid`: his row among the monsters. */
export interface RobotArrayVo {
  tid: number
  pid: number
  level: number
  fightValue: number
  stars: number
  skillRefine: never[]
}
export interface RobotVo {
  name: string
  head: string
  level: number
  fighterValue: number
  fighterInfo: Hero[]
}

/** Members of a team whom nobody plays. Their numbers are those of their rows. */
export class RobotDB {
  isRobot = isRobot
  getRobotArraying = (tid: number, level: number, fightValue: number, stars: number, pid: number): RobotArrayVo => ({
    tid,
    pid,
    level,
    fightValue,
    stars,
    skillRefine: [],
  })
  getRobotArrayData = (robotId: number) =>
    (getMultiRobot(robotId)?.monster ?? []).flatMap(({ monsterID, fighting }) => {
      const { npcId = 0, level = 1 } = getMonsterNew(monsterID) ?? {}
      const npc = getNpcNew(npcId)
      return npc ? this.getRobotArraying(Number(npc.model), level, fighting, npc.star, monsterID) : []
    })
  combPlayerData(robotId: number): RobotVo {
    const { name = '', head = '', level = 0, playerfighting = 0 } = getMultiRobot(robotId) ?? {}
    const fighterInfo = this.getRobotArrayData(robotId).map((one) => DB.ins.roleDB.lend(one))
    return { name, head: String(head), level, fighterValue: playerfighting, fighterInfo }
  }
}
DB.ins.robotDB = new RobotDB()
