import { getFighter } from '#play/players'
import { DB, PC } from '#state'
import { PASS } from './kinds'

/** By kind: who speaks for a pass, and its badge in its colour. */
const DRESSES: Record<string, { bill: string; dress: string }> = {
  [PASS.honour]: { bill: 'guanyu-tally-gold', dress: 'seal-gold' },
  [PASS.trial]: { bill: 'zhaoyun-tower-blue', dress: 'tower-blue' },
  [PASS.campaign]: { bill: 'zhangfei-drum-red', dress: 'shield-red' },
  [PASS.relic]: { bill: 'zuoci-bronzeChest-bronze', dress: 'seal-red' },
  [PASS.tiger]: { bill: 'lvbu-gate-plum', dress: 'drum-plum' },
  [PASS.records]: { bill: 'liubei-book-green', dress: 'shield-green' },
  [PASS.landWar]: { bill: 'zhouyu-banner-red', dress: 'seal-red' },
  [PASS.career]: { bill: 'zhouyu-lordHat-green', dress: 'cloud-green' },
  [PASS.royal]: { bill: 'zhuge-seal-gold', dress: 'crown-gold' },
  /** The event's own hero. */
  get [PC.FIGHTERACT_STAR]() {
    const { modelId = 'zhaoyun' } = getFighter(DB.ins.fighterActStarDB?.hero ?? 0) ?? {}
    return { bill: `${modelId}-medal-gold`, dress: 'star-gold' }
  },
  [PC.FIGHTER_TOKEN]: { bill: 'sunshangxiang-medal-blue', dress: 'star-blue' },
}
export const dressOf = (kind: number) => DRESSES[kind] ?? DRESSES[PASS.honour]!
