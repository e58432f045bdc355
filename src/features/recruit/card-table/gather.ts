import { App } from '#base'
import { Ease, Tween } from '#engine/tween'
import type { Box } from '#kit'
import { gradeOf } from '#state'
import './card-table.pictures'
import { COLOR, Light } from './light'

const [WISPS, FLIGHT, BURST] = [9, 900, 320]
/** Wisps gather around the middle of a box and burst; their colour tells the best thing that comes. Returns what stops them. */
export const gather = (box: Box, rewards: readonly { id: number }[], end: () => void, burst = () => {}) => {
  const color = COLOR[Math.min(7, Math.max(3, ...rewards.map(({ id }) => gradeOf(id))))]
  const glow = box.addChild(new Light('draw_json.soft', 300, 300, color))
  glow.size = 0.1
  Tween.get(glow).to({ size: 1.2 }, FLIGHT, Ease.cubic.in).to({ size: 3, alpha: 0 }, BURST, Ease.sine.out)
  for (let i = 0; i < WISPS; i++) {
    const wisp = box.addChild(new Light('draw_json.soft', 90, 90, color))
    const angle = (2 * Math.PI * i) / WISPS
    wisp.position.set(330 * Math.cos(angle), 330 * Math.sin(angle))
    wisp.alpha = 0
    Tween.get(wisp)
      .wait(40 * i)
      .to({ alpha: 1 }, 120)
      .to({ x: 0, y: 0 }, FLIGHT - 120 - 40 * i, Ease.cubic.in)
      .to({ alpha: 0 }, 80)
  }
  const timers = [App.timer.doOnce(FLIGHT, burst), App.timer.doOnce(FLIGHT + BURST, end)]
  return () => {
    for (const timer of timers) App.timer.clearTimer(timer)
    for (const one of box.removeChildren()) one.destroy()
  }
}
