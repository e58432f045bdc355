type Point = readonly [x: number, y: number]

export const MAP = { width: 2064, height: 1880 }
/** Where the figures of the marsh lie, by their position: the upper left corner of each. */
export const posMap: Readonly<Record<number, Point>> = {
  1: [839, 612],
  2: [1087, 612],
  3: [1324, 948],
  4: [1147, 1129],
  5: [1076, 1471],
  6: [846, 1471],
  7: [730, 1129],
  8: [594, 948],
  9: [629, 437],
  10: [801, 342],
  11: [1075, 342],
  12: [1296, 439],
  13: [1513, 808],
  14: [1795, 1008],
  15: [1749, 1335],
  16: [1642, 1609],
  17: [1385, 1609],
  18: [541, 1609],
  19: [245, 1609],
  20: [129, 1335],
  21: [91, 1009],
  22: [20, 709],
  23: [80, 393],
  24: [120, 150],
  25: [367, 319],
  26: [1500, 280],
  27: [1698, 158],
  28: [1797, 393],
  29: [1827, 709],
  30: [327, 861],
}
/** From its corner to the ground on which a figure stands. */
export const FEET: Point = [112, 215]
/** The altar in the middle. */
export const ALTAR: Point = [1072, 1080]
