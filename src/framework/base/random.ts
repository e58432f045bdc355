export const RandomUtils = {
  /** A whole number between two others, both included. */
  random: (min: number, max: number) => min + Math.floor(Math.random() * (max - min + 1)),
  randomInt: (min: number, max: number) => RandomUtils.random(min, max),
  /** From -1 to 1: how far something drifts to either side. */
  randomWave: () => Math.random() * 2 - 1,
}
