/** Common characters that the brush typeface lacks; of the rare ones it has next to none. */
const LACKING = '劐阢坶塥蒈蓰猸弪艴骣桊轷戤赇牿犋毪胲脶膪憝铴镩稆瘭耠耢耥蟓筢蹯鲰齄'
let common: Set<string> | undefined

/** Else a word would show a box, or one sign in another hand: such words are written in the heavy face. */
export const isBrushable = (text: string) => {
  if (!common) {
    const reader = new TextDecoder('gb2312')
    const rows = Array.from({ length: 0xf7 - 0xaf }, (_, row) => Array.from({ length: 94 }, (_, i) => [0xb0 + row, 0xa1 + i]))
    common = new Set(reader.decode(new Uint8Array(rows.flat(2))))
    for (const sign of LACKING) common.delete(sign)
  }
  return [...text].every((sign) => !/\p{Script=Han}/u.test(sign) || common!.has(sign))
}
