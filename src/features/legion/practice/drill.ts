import { Troop } from '#features/legion/home/troop'
import './practice.pictures'

/** Two lines of soldiers, the one in front larger. */
const LINES = [
  { y: 838, from: 150, step: 134, scale: 0.8 },
  { y: 950, from: 126, step: 148, scale: 1 },
]
const men = LINES.flatMap(({ y, from, step, scale }, line) =>
  [0, 1, 2, 3].map((i) => ({ x: from + i * step, y, scale, delay: line * 5 + i })),
)
/** Soldiers who thrust their spears, line after line. */
export const drill = () => new Troop({ file: 'legionPractice/bg/drill.png', looks: 3, steps: 8, size: [150, 116], round: 22 }, men)
