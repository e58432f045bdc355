import { ImgUrlUtil } from '#cells/img-url-util'
import { items } from '#samples'
import { StarRing } from './star-ring'
import { LegionTechResetViewUI, LegionTechViewUI } from './technology.layout'

const LIT = 5
export const LegionTechView = () => {
  const ui = new LegionTechViewUI()
  const ring = ui.ringBox.ac(new StarRing(8))
  for (const [i, star] of ring.stars.entries()) {
    star.techImg.skin = `legiontech_json.legiontech_${i < LIT ? 'light' : 'unlight'}_${i + 1}`
    star.selectImg.visible = i === LIT
    star.countLb.text = `${i < LIT ? 12 : 11}/20`
  }
  ui.tabs.dataSource = ['猛将', '虎卫', '谋士', '方士', '游侠'].map((name, i) => ({ name, red: i < 2 }))
  ui.tabs.selectedIndex = 0
  ring.join(LIT)
  ui.stageLb.text = '第12轮'
  ui.nextLb.text = '下一项：猛将<font color="#8fd8a8">最终增伤+12.5%</font><font color="#d33939">（军团15级可点亮）</font>'
  ui.costImg1.skin = ImgUrlUtil.getMiddleItemById(items[5]!.id)
  ui.costLb1.text = '999999/5000'
  ui.costImg2.skin = ImgUrlUtil.getMiddleItemById(items[6]!.id)
  ui.costLb2.text = '9999/200'
  return ui
}
export const LegionTechResetView = () => {
  const ui = new LegionTechResetViewUI()
  ui.costImg.skin = ImgUrlUtil.getMiddleItemById(items[5]!.id)
  ui.costLb.text = '500'
  ui.tipsLb.text = '重置后猛将所有科技将被清空等级(变为未激活状态),请慎重考虑!'
  ui.backLb.text = '同时将返回所有消耗100%军团贡献和50%科技图纸'
  ui.list.dataSource = items.slice(5, 7)
  return ui
}
