import { PC } from '#state/function-ids'
import { SELLS_VOUCHERS, VOUCHERS } from '#state/vouchers'
import { charge } from '../charge'
import { functionOpen } from '../functionOpen'
import { item, itemNew } from '../itemNew'
import { extend } from '../rows'

const [LIMITED, VOUCHER] = VOUCHERS
export const DAILY = [{ id: LIMITED, num: 1 }]
extend(functionOpen, { [PC.DAIJING_CHARGE]: { name: '代金券', playerLv: 10 }, [PC.DAIJING]: { name: '每日代金券', playerLv: 10 } })
extend(itemNew, { [LIMITED]: item('限时代金券', 'banknote', 5, '可在充值时抵扣1元，每日零点清空。') })
const pack = (yuan: number) => ({
  name: `${yuan}张代金券`,
  rmb: 100 * yuan,
  type: SELLS_VOUCHERS,
  sort: yuan,
  buys: [{ id: VOUCHER, num: yuan }],
  first: [],
})
/** The charge of the smallest; the larger ones follow. */
export const VOUCHER_PACKS = 11_060
extend(charge, Object.fromEntries([6, 30, 98, 198, 328, 648].map((yuan, i) => [VOUCHER_PACKS + i, pack(yuan)])))
