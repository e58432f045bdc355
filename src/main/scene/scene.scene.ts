/*
 * Shows the idle fight by itself on two maps, with sample rows in the tables and a fixed lineup of
 * five heroes and two soldiers. Each exported scene is a function that builds a new Field, so two
 * of them share no walkers. The lineup has to be in place before initHeroPos sets it out.
 */
import { Box } from '#kit'
import { ModuleMgr } from '#mvc'
import { mainIns } from '#realm/tables/main/mainIns'
import { mainInsCha } from '#realm/tables/main/mainInsCha'
import { map } from '#realm/tables/main/map'
import { onHook } from '#realm/tables/main/onHook'
import { Setup } from '#res'
import { heroes, sampleRows } from '#samples'
import { set } from '#set'
import { GD, setRoots } from '#state/constants'
import { GameScene } from './game-scene'
import { SceneFightMgr } from './scene-fight-mgr'
import { getSkillVO } from './walker'
import './scene.module'

sampleRows({ mainIns, mainInsCha, map, onHook })
ModuleMgr.sceneModule.sendToEnter = () => {} // a fight won in another scene leads nowhere

class Field extends Box {
  readonly scene = this.ac(new GameScene())
  readonly fight = new SceneFightMgr(this.scene)
  override onDestroy() {
    // The fight isn't a child of the box, so destroying the box alone wouldn't end it.
    this.fight.clearScene()
  }
}
/** The main lineup sets out. Six seconds later it fights. */
const field = (id: number) => () => {
  if (!GD.Res_Map_Url) setRoots(Setup.CDN)
  const box = set(new Field(), { width: 720, height: 1280 })
  const { scene, fight } = box
  scene.x = -Setup.wpx
  scene.init()
  const soldiers = [9, 10].map((slot) => ({ slot, id: `little${slot}`, key: 'shu_spearman', attack: 7000, size: 0.7 }))
  fight.places = () => [
    ...heroes.slice(0, 5).map(({ tid, head }, slot) => ({ slot, id: `${tid}`, key: head, attack: 38_600, skill: getSkillVO(slot) })),
    ...soldiers,
  ]
  // Not awaited: the heroes set out while the map still loads, and a failure is only logged.
  scene.loadMap(map[id]!).catch(console.error)
  fight.initHeroPos()
  fight.startFight()
  return box
}
export const Morning = field(90001)
export const Evening = field(30201)
