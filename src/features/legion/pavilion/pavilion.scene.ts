import { drawItem } from '#cells/draw-item'
import { SkyLamps } from '#cells/drift'
import { ImgUrlUtil } from '#cells/img-url-util'
import { FighterCampViewUI } from '#cells/sift.layout'
import { itemNew } from '#realm/tables/itemNew'
import { heroes, items, player, sampleRows } from '#samples'
import { set } from '#set'
import { JuxianMainViewUI, JuxianPrayViewUI, JuxianRecordViewUI, type Wish } from './pavilion.layout'

sampleRows({ itemNew })
const pavilion = (schedule: number, count: number) => {
  const ui = new JuxianMainViewUI()
  ui.skyBox.ac(new SkyLamps(7, 560))
  const wish = (_: unknown, i: number): Wish => ({
    playerName: player,
    position: ['军团长', '副军团长', '普通成员'][Math.min(2, i)]!,
    item: { id: heroes[i]!.tid, num: 1 },
    fighterName: heroes[i]!.name,
    schedule: 36 * i,
    full: 200,
    isHelper: i === 1,
    assist: () => {},
  })
  ui.list.dataSource = Array.from({ length: count }, wish)
  ui.noneBox.visible = !count
  ui.noneBox.txtTips.text = '军团中暂无祈愿'
  ui.txtProgress.text = `${schedule}/200`
  ui.imgBar.width *= schedule / 200
  ui.btnOK.visible = schedule > 0
  ui.imgAdd.visible = !schedule
  ui.txtName.text = schedule ? '已祈愿：诸葛亮' : '未祈愿'
  drawItem(ui.itemCell, schedule ? { id: 202, num: 1 } : { id: 0, num: 0 })
  ui.icon1.skin = ImgUrlUtil.getMiddleItemById(items[3]!.id)
  ui.icon2.skin = ImgUrlUtil.getMiddleItemById(items[4]!.id)
  ui.txtCount1.text = '9999'
  ui.txtCount2.text = '999999'
  return ui
}
export const JuxianMainView = () => pavilion(150, 9)
export const JuxianMainViewNew = () => pavilion(0, 0)
export const JuxianRecordView = () => {
  const ui = new JuxianRecordViewUI()
  ui.list.dataSource = Array.from({ length: 12 }, (_, i) => ({
    time: `12-2${i % 10} 23:59`,
    text: `<font color="#a5281d">${player}</font>为你助愿`,
  }))
  return ui
}
export const JuxianPrayView = () => {
  const ui = new JuxianPrayViewUI()
  const bar = set(new FighterCampViewUI(), { x: 20 })
  bar.campList.dataSource = [0, 1, 2, 3, 5, 6].map((index) => ({ index, type: 1 }))
  bar.campList.selectedIndex = 0
  ui.siftBox.addChild(bar)
  ui.list.dataSource = heroes.map(({ tid, name, level }, i) => ({
    id: tid,
    name,
    level: i % 4 ? `${level}级` : '',
    pieces: '碎片：999/50',
    isKnown: i % 4 > 0,
    isChosen: i === 2,
    tap: () => {},
  }))
  return ui
}
