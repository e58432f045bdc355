import { getFighter } from '#play/players'
import { DB, PC } from '#state'

/** By kind: who speaks for a pass, and its badge in its colour. */
export const DRESSES: Record<string, { bill: string; dress: string }> = {
  1: { bill: 'guanyu-tally-gold', dress: 'seal-gold' },
  2: { bill: 'huangzhong-tripod-bronze', dress: 'tripod-bronze' },
  3: { bill: 'zhaoyun-tower-blue', dress: 'tower-blue' },
  4: { bill: 'zhangfei-drum-red', dress: 'shield-red' },
  5: { bill: 'zuoci-bronzeChest-bronze', dress: 'seal-red' },
  6: { bill: 'lvbu-gate-plum', dress: 'drum-plum' },
  7: { bill: 'liubei-book-green', dress: 'shield-green' },
  9: { bill: 'zhouyu-banner-red', dress: 'seal-red' },
  10: { bill: 'zhouyu-lordHat-green', dress: 'cloud-green' },
  11: { bill: 'zhuge-seal-gold', dress: 'crown-gold' },
  /** The event's own hero. */
  get [PC.FIGHTERACT_STAR]() {
    const { modelId = 'zhaoyun' } = getFighter(DB.ins.fighterActStarDB?.hero ?? 0) ?? {}
    return { bill: `${modelId}-medal-gold`, dress: 'star-gold' }
  },
  [PC.FIGHTER_TOKEN]: { bill: 'sunshangxiang-medal-blue', dress: 'star-blue' },
}
export const dressOf = (kind: number) => DRESSES[kind] ?? DRESSES[1]!
