import type { MainIns } from '#state/functions.tables'

/** The length of one piece of the picture beneath the map. */
export const STRIP = 1080
const AXIS = 55
/** How far each stage lies off the axis: the way winds. */
const WIND = [-6, -11, 2, -19, 5, 8, -2, 7, -6, 0, -4, -9, 0, 6, -28, 4, -14, -16, 0, 7]
const TWENTY = [72, 228, 355, 438, 522, 644, 733, 827, 943, 1044, 1148, 1244, 1338, 1446, 1526, 1627, 1725, 1827, 1910, 1998]
/** By the number of stages: how far one lies from the next, and how many pieces the picture has. */
const STEPS: Readonly<Record<number, readonly [step: number, strips: number]>> = { 10: [111, 1], 16: [137, 2], 20: [120, 2], 40: [53, 2] }
/** So many stages before the next one stay in sight. */
const BEHIND = 3

/** Where the stages of a chapter lie on its map, and how far it is scrolled when one of them comes next. */
export const chapterMap = (stages: readonly MainIns[], next: Pick<MainIns, 'ins'>) => {
  const [step, strips] = STEPS[stages.length] ?? [111, Math.ceil((stages.length * 111) / STRIP)]
  const places = stages.map((stage, i) => ({
    stage,
    x: stages.length === 20 ? TWENTY[i]! : 23 + step * i,
    y: AXIS + WIND[i % WIND.length]!,
  }))
  return { places, strips, scroll: next.ins > BEHIND + 1 ? (next.ins - BEHIND) * step : 0 }
}
