import type { getActivityControl } from '#state/events.tables'
import { table } from './rows'

/** Events, and which row of their own table holds. Each adds its own. Days count from the opening of the servers. */
export const activityControl = table<typeof getActivityControl>()({})
