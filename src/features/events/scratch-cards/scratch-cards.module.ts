import { mvc } from '#mvc'
import { PC } from '#state'

declare module '#names' {
  interface Views extends Record<(typeof views)[number], undefined> {}
}
const views = ['ScratchTicketMainView', 'ScratchTicketFlushView', 'ScratchTicketNoticeView', 'ScratchTicketMycardView'] as const
// No server draws the numbers yet: its function stays closed.
mvc.later(() => import('./scratch-cards.views'), PC.SCRATCH, ...views)
