import { getArtifactNew } from '#battle/battle.tables'
import type { BattleCacheData } from '#battle/entry'
import { ImgUrlUtil } from '#cells/img-url-util'
import { count, icon, image, layout } from '#layout'
import { DB } from '#state/db'
import './battle.pictures'

/** An artifact of a side, and how many rounds it still takes. */
export const BattleArtifactCellUI = layout(56, 56, [
  image('battleNew_json.battleNew_bCirle', { x: 0, y: 0 }),
  {
    imgIcon: icon(44),
    imgLock: image('common_json.lock', { scale: 0.5 }),
    txtEnergy: count('', { right: 0, bottom: -2, w: 26, size: 22 }),
  },
])
/** Rounds until the artifact of a slot, from 0, acts: one after the other, and all again when the first is ready. */
export const roundsLeft = (slot: number, round: number, cd: number) => {
  if (!round) return slot
  const past = round % (cd + 1)
  const first = past && cd + 1 - past
  return first + slot > cd ? first + slot - cd - 1 : first + slot
}

type Slots = readonly InstanceType<typeof BattleArtifactCellUI>[]
/** The three places of a side. */
export const drawArtifacts = (slots: Slots, entry: BattleCacheData, isOwn: boolean, round: number) => {
  const artifacts = DB.ins.battleDB.getBattleArtiactList(entry, isOwn)
  for (const [i, { imgIcon, imgLock, txtEnergy }] of slots.entries()) {
    const own = artifacts.find(({ position }) => position === i + 1)
    const row = own && getArtifactNew(own.refId)
    const left = row ? roundsLeft(i, round, row.cd) || (entry.hasSkillActionCache(own.artifactId) ? row.cd + 1 : 0) : 0
    const worn = row && DB.ins.artifactSkinDB?.getArtifactIconBySkinId(own.skinId, row)
    imgIcon.skin = row ? ImgUrlUtil.getItemIcon(worn || row.showIcon) : ''
    imgIcon.gray = left > 0
    imgLock.visible = !row
    txtEnergy.text = left > 0 ? String(left) : ''
  }
}
