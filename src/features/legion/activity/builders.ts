import { Troop } from '#features/legion/home/troop'
import './activity.pictures'

/** Friends who cut wood at both sides of the site. */
const MEN = [
  { x: 92, y: 396, delay: 0 },
  { x: 620, y: 396, isLeft: true, delay: 5 },
  { x: 188, y: 372, scale: 0.86, delay: 9 },
]
export const builders = () => new Troop({ file: 'legionactive/bg/builders.png', looks: 3, steps: 8, size: [180, 150], round: 13 }, MEN)
