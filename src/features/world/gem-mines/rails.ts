/** The middles of the ten chambers: the first lies near the surface, rails lead on from each to the next. */
export const RAILS: [x: number, y: number][] = [
  [150, 110],
  [290, 440],
  [150, 770],
  [540, 720],
  [560, 280],
  [890, 130],
  [930, 470],
  [850, 768],
  [1230, 640],
  [1250, 240],
]
