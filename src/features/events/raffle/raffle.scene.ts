import { iconOf } from '#cells/draw-item'
import { SkyLamps } from '#cells/drift'
import { spots } from '#play'
import { items, player } from '#samples'
import { set } from '#set'
import { Drum, SLOTS } from './drum'
import { drawSlot, LuckRewardMainViewUI, LuckRewardTab1UI } from './raffle.layout'

const [JADE, TICKET] = [2, 1012]
for (const n of [0, 1, 2, 3]) spots.standIn(`luckReward/${n}`, { open: () => {}, red: () => n === 1 })
const show = () => {
  const main = new LuckRewardMainViewUI()
  main.airBox.ac(new SkyLamps(7, 1100))
  const ui = new LuckRewardTab1UI()
  main.mc.addChild(ui)
  set(main.tabs, { dataSource: [0, 1, 2, 3], selectedIndex: 0 })
  for (const n of SLOTS)
    drawSlot(ui[`item${n}`], { item: items[n]!, grade: [0, 3, 0, 1, 0, 2, 0, 1, 0][n]!, icon: n === 1 ? 'raffle01' : undefined })
  ui.itemImg1.skin = iconOf(TICKET)
  ui.itemImg2.skin = iconOf(JADE)
  const line = `恭喜 <font color = #87c5ff>${player}</font> 抽中超级大奖 <font color =#FBDA91>神·关羽的信物宝箱X99</font>`
  ui.recordList.dataSource = [line, line, line, line]
  return { main, drum: new Drum(ui) }
}
export const Raffle = () => show().main
export const RaffleRuns = () => {
  const { main, drum } = show()
  main.once(
    'removed',
    drum.draw(6, () => {}),
  )
  return main
}
