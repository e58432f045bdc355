import { StringUtils } from '#base'

const short = (value: number) =>
  value > 10_000 ? `${Math.floor(value / 10_000)}万` : value > 1000 ? `${Math.floor(value / 1000)}千` : String(value)

export const GameStringFuc = {
  get instance() {
    return GameStringFuc
  },
  get_CH_Number: (value: number) => StringUtils.numToChn(value),
  setStrColor: (text: string | number, color = 'ffffff') => StringUtils.getColorHtmlString(text, color),
  /** "have/need", with what the player has in red when it is too little. */
  get_H_N_Str(have = 0, need = 0, [haveColor, slash, needColor]: readonly string[] = []) {
    const paint = GameStringFuc.setStrColor
    return paint(short(have), need > have ? 'ff0000' : haveColor) + paint('/', slash) + paint(short(need), needColor)
  },
  getPercent: (part: number, whole: number) => `${(part / whole) * 100}%`,
  getMoneyFormat: (_value?: number) => '',
}
