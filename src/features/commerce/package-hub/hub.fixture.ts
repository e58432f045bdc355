import { spots } from '#play'
import { functionOpen } from '#realm/tables/functionOpen'
import { sampleRows } from '#samples'
import { TimePackageMainViewUI } from './package-hub.views'

const NAMES = [
  '等级礼包',
  '小兵特训',
  '累充豪礼',
  '少年君主',
  '周基金',
  '招募有礼',
  '等级竞速',
  '限时兑换',
  '进度商店',
  '富甲天下',
  '升星有礼',
]
const FIRST = 9001
for (const i of NAMES.keys()) spots.standIn(`packages/${FIRST + i}`, { func: FIRST + i })

/** The hub around one of its pages. */
export const hub = (tab: number) => {
  sampleRows({ functionOpen: { ...functionOpen, ...Object.fromEntries(NAMES.map((name, i) => [FIRST + i, { name }])) } })
  const ui = new TimePackageMainViewUI()
  ui.tabs.dataSource = [...NAMES.keys()].map((i) => FIRST + i)
  ui.tabs.selectedIndex = tab
  return ui
}
