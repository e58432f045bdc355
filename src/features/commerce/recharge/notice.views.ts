import { noticeBoard } from '#windows/notice-board'

/** What the player's channel has to say of payments. */
export class RechargeTipsView extends noticeBoard('rechargeData') {
  static NAME = 'RechargeTipsView'
}
