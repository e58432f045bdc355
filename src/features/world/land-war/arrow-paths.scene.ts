/*
 * Draws three streams of arrows from one city over a map and runs the clock until they have filled
 * their ways.
 */
import { pass } from '#base'
import { Box, Image } from '#kit'
import { set } from '#set'
import { BasePathArrow, UnrulePathMgr } from './arrow-paths'

class Arrow extends BasePathArrow {
  /**
   * The picture points down, so a quarter turn back makes it point right, where angle 0 lies.
   */
  override _rot = -90
  override init() {
    this.ac(set(new Image('common_json.hintArrow'), { x: -22, y: -18 }))
  }
}
/** From one city to three others. */
export const ArrowPaths = () => {
  const map = set(new Box(), { width: 720, height: 1280 })
  map.ac(set(new Image('common/bg/baseWin_bg30.png'), { width: 720, height: 1280 }))
  const paths = new UnrulePathMgr()
  paths.addPath('1_2', [360, 640, 360, 300, 120, 160], map, Arrow, 160)
  paths.addPath('1_3', [360, 640, 600, 700, 620, 1100], map, Arrow, 160)
  paths.addPath('1_4', [360, 640, 90, 1000], map, Arrow, 160)
  // 3.3 seconds: the longest way, about 648 points at 0.2 a millisecond, takes some 3.24.
  for (let i = 0; i < 100; i++) pass(33)
  return map
}
