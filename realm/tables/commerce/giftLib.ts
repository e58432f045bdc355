import type { getGiftLib } from '#features/commerce/value-packs/value-packs.tables'
import { table } from '../rows'

/** Packs for money, by type. Each feature adds its own. */
export const giftLib = table<typeof getGiftLib>()({} as Record<number, NonNullable<ReturnType<typeof getGiftLib>>>)
