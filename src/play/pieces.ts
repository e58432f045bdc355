import { DB } from '#state/db'
import { EquipDataVo, type PreciousDataVo } from '#state/gear'
import { getItemNew } from '#state/items'
import { ask, listed } from '#state/say'

type Piece = EquipDataVo | PreciousDataVo
/** The names of those on which something has been spent. */
export const spentOn = (pieces: readonly Piece[]) => {
  const dear = pieces.filter((piece) => (piece instanceof EquipDataVo ? !DB.ins.bagDB.isNewEquip(piece) : piece.mark))
  return listed(
    dear.map(({ itemId, mark }) => `${getItemNew(itemId)?.name}${mark && `（${mark}）`}`),
    '件',
  )
}
/** Every step that uses up equipment or pendants: asks first if anything has been spent on one. */
export const givePieces = (pieces: readonly Piece[], send: () => void) => {
  const names = spentOn(pieces)
  if (names) ask(`${names}曾经培养，确定消耗吗？`, { yes: send })
  else send()
}
