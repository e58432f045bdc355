import type { Image, Label } from '#kit'
import './cells.pictures'

/** A place in a row: a medal for the first three, for all others a text. 0: none. */
export const drawMedal = (medal: Image, label: Label, place: number, other = String(place || '未上榜')) => {
  medal.visible = place > 0 && place < 4
  if (medal.visible) medal.skin = `rank_json.rank_imgRank${place}`
  label.text = medal.visible ? '' : other
}
