import { drift } from '#cells/drift'
import { Walker } from '#features/pve/land/walker'
import { items } from '#samples'
import {
  type Chapter,
  ImpMainViewUI,
  NinthTowerPathUI,
  ninthTowerBoxPreViewUI,
  ninthTowerChapterViewUI,
  ninthTowerMainViewUI,
  ninthTowerViewUI,
  standAt,
} from './ninth-tower.layout'

const main = (page: 1 | 2) => {
  const ui = new ninthTowerMainViewUI()
  ui.bg.skin = `immortalPalace/bg/imp_bg${page}.jpg`
  ui.tab.selectedIndex = page - 1
  drift(ui.skyBox, { skin: 'weather_json.mist', count: 9, pace: [1.1, 0], size: [1.6, 3], alpha: 0.4, area: [-700, 380, 1900, 900] })
  return ui
}
const chapter = (n: number): Chapter => ({
  ...{ chapter: n, picture: `chapter${n}`, stars: n === 1 ? 30 : 18, most: 30, waits: n === 2, taken: n === 1, red: n === 2 },
  locked:
    n > 4 ? '通关主线副本章节48-20<font color=#e85d5d>（32-18）</font>\n第6章收集24颗星<font color=#e85d5d>（18/24）</font>' : undefined,
  tap: () => {},
  prize: () => {},
})
export const NinthTowerView = () => {
  const ui = main(1)
  const page = ui.mc.ac(new ninthTowerViewUI())
  page.list.dataSource = [1, 2, 3, 4, 5, 6, 7, 8].map(chapter)
  return ui
}
export const NinthTowerChapterView = () => {
  const ui = main(2)
  const page = ui.mc.ac(new ninthTowerChapterViewUI())
  const path = page.itemPanel.ac(new NinthTowerPathUI())
  const now = 4
  for (let n = 1; n <= 10; n++) {
    const item = path[`item${n as 1}`]
    item.imgLine.visible = n > 1
    item.imgLine.skin = `immortalPalace_json.imp_img${n % 2 ? 25 : 26}`
    item.imgStatue.skin = `immortalPalace_json.imp_state${n === 10 ? 2 : 1}${n === now ? 1 : 0}`
    item.numLb.text = `第12-${n}关`
    for (const k of [1, 2, 3] as const) item[`s${k}`].skin = `immortalPalace_json.imp_img${n < now && k < 4 - (n % 2) ? 9 : 8}`
  }
  path.walkBox.ac(new Walker('liubei')).stand(standAt(now))
  page.itemPanel.scrollTo(0, 80 * (6 - now))
  for (const [k, words] of ['战斗胜利', '上阵武将中至少有三名蜀国武将', '十回合内取得胜利'].entries()) {
    page[`limitLb${(k + 1) as 1}`].text = words
    page[`s${(k + 1) as 1}`].skin = `immortalPalace_json.imp_img${k ? 8 : 9}`
    const box = page[`box${(k + 1) as 1}`]
    box.imgBox.skin = `immortalPalace_json.imp_box${k + 1}${k ? 0 : 1}`
    box.boxLb.text = String(10 + k * 10)
  }
  page.list.dataSource = items.slice(2, 7)
  return ui
}
export const ImpMainView = () => {
  const ui = new ImpMainViewUI()
  drift(ui.skyBox, { skin: 'weather_json.cloud', count: 9, pace: [1.2, 0], size: [0.8, 1.7], alpha: 0.8 })
  ui.list.dataSource = ([1, 2, 3] as const).map((picture) => ({
    picture,
    items: picture === 1 ? items.slice(2, 6) : [],
    isOpen: picture === 1,
    tap: () => {},
  }))
  return ui
}
export const NinthTowerBoxPreView = () => {
  const ui = new ninthTowerBoxPreViewUI()
  ui.barLb.text = '获得30星时可领取<font color=#e85d5d>(18/30)</font>'
  ui.list.dataSource = items.slice(2, 7)
  ui.imgGet.visible = false
  return ui
}
