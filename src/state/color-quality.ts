import { factorText } from './tables'

const GRADES = [10, 20, 30, 40, 50, 60, 70, 80, 90]
const FIRST_FACTOR = 17
const hex = (text = '') => Number.parseInt(text, 16) || 0

/** By grade: the colour of texts, the frame, the stroke. Filled as grades are asked for. */
const cache = new Map<number, string[]>()
const cached = <T>(read: (parts: string[]) => T) => {
  const known = GRADES.flatMap((grade) => cache.get(grade) ?? [])
  return known.length ? GRADES.flatMap((grade) => (cache.has(grade) ? [read(cache.get(grade)!)] : [])) : undefined
}

/** How each quality of items looks. Grades that don't exist look like the lowest. */
export const ColorQuality = {
  // A scale of six that some tables use.
  QUALITY_WHITE: 1,
  QUALITY_GREEN: 2,
  QUALITY_BLUE: 3,
  QUALITY_PURPLE: 4,
  QUALITY_ORANGE: 5,
  QUALITY_RED: 6,
  COLOR_GRAY: 0x666666,
  COLOR_NAME: [] as string[],

  /** Once the tables are in. */
  init() {
    for (const grade of GRADES) ColorQuality.getCofigValueByQua(grade)
    ColorQuality.COLOR_NAME = ['白', '绿', '蓝', '紫', '橙', '红', '金', '暗金']
  },
  getCofigValueByQua(grade: number) {
    const at = GRADES.indexOf(grade)
    if (at < 0) return
    const value = cache.has(grade) ? undefined : factorText(FIRST_FACTOR + at)
    if (value) cache.set(grade, value.split(';'))
    return cache.get(grade)
  },
  getColorByQuality: (grade: number) => hex(partOf(grade, 0)),
  getColorStringByQuality: (grade: number) => partOf(grade, 0),
  getQualityBgByqua: (grade: number) => partOf(grade, 1),
  getStrokeByqua: (grade: number) => partOf(grade, 2),
  /** From the lowest grade; nothing before `init`. */
  getColorList: () => cached(([color]) => hex(color)),
  getStrokeList: () => cached(([, , stroke]) => Number(stroke) || 0),
}
const partOf = (grade: number, part: number) =>
  (ColorQuality.getCofigValueByQua(grade) ?? ColorQuality.getCofigValueByQua(GRADES[0]!))?.[part] ?? ''
