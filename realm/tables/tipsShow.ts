import { table } from './rows'

/** The rules of features, behind their question marks. */
export const tipsShow = table()({
  113001: {
    text: '主线关卡达到要求后，可挑战试炼守将。<br/>每次获胜都能领取丰厚奖励，并永久提升所有挂机收益。<br/>战败不消耗任何道具，调整阵容后可再次挑战。',
  },
})
