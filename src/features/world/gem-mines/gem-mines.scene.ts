/*
 * Builds two filled samples of the mine screen without a server: the ten areas of a line, and the
 * ten mines of an area with four robbers. Both take the same frame from `open`, put one page into
 * it and fill the cells in a loop. Remainders of the cell's index choose its flags, holder and
 * lock, so that many states stand side by side. Glints and background come last, once the page is
 * in place.
 */
import { showFigure } from '#battle/scene/panel-figure'
import { cover } from '#cells/cover'
import { headOf } from '#cells/head-cell'
import { glitter } from '#cells/shine'
import { player } from '#samples'
import { set } from '#set'
import { behind, cart } from './cart'
import { MineAreaUI, MineLineUI, MineMainViewUI } from './gem-mines.layout'
import { RAILS } from './rails'

const TEN = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10] as const
const NAMES = ['青石矿区', '翡翠矿区', '碧波矿区', '紫晶矿区', '琥珀矿区', '赤焰矿区', '黄金矿区', '灵玉矿区', '云霞矿区', '天星矿区']
const MINES = ['浅层矿脉', '碎晶矿脉', '回声矿脉', '滴水矿脉', '幽光矿脉', '断崖矿脉', '深井矿脉', '地火矿脉', '龙骨矿脉', '天心矿脉']
const open = () => {
  const ui = new MineMainViewUI()
  cover(ui.bgImg)
  ui.line1.skin = 'mine_json.tabOn'
  ui.robTxt.text = '抢夺次数：10/10'
  ui.numTxt.text = '可占矿数：10/10'
  return ui
}
export const MineLines = () => {
  const ui = open()
  ui.arrowImg.skin = 'mine_json.in'
  const page = new MineLineUI()
  ui.p1.ac(page)
  for (const [i, areaName] of NAMES.entries()) {
    // The cast lends the computed name the type of the first cell, as the compiler cannot check a
    // name that is put together.
    const one = page[`item${i + 1}` as 'item1']
    const isOpen = i < 7
    one.iconImg.skin = `mine/area/${i + 1}.png`
    one.lvLb.text = areaName
    // Three diggers fewer for each area: 30 at index 0, 12 at index 6, and 0 for the closed ones
    // from index 7 on.
    one.occupyTxt.text = `挖矿人数：${isOpen ? 30 - i * 3 : 0}/30`
    // Held are the indices 0, 2, 3, 5 and 6: 1 and 4 leave a remainder of 1, and 7 to 9 are
    // closed.
    const isHeld = isOpen && i % 3 !== 1
    for (const part of [one.nameBg, one.nameLb, one.headIem]) part.visible = isHeld
    one.nameLb.text = '军团：桃园结义军团'
    if (isHeld) headOf(one.headIem).setDateByHead(['caocao', 'zhaoyun', 'sunquan'][i % 3], 1)
    set(one.robFlag, { visible: isOpen && i % 2 === 0 })
    one.addFlag1.visible = isOpen && i % 2 === 1
    one.addFlag2.visible = isOpen && i % 3 === 0
    one.meImg.visible = i === 1
    one.maskImg.visible = !isOpen
  }
  cart(page.cartBox)
  glitter(
    page.glintBox,
    'mine_json.glint',
    12,
    RAILS.map(([x, y]) => ({ x: x - 80, y: y - 70, width: 160, height: 110 })),
  )
  behind(ui.bgImg, ui.p1)
  return ui
}
export const MineArea = () => {
  const ui = open()
  ui.bgImg.skin = 'mine/bg/area4.jpg'
  const page = new MineAreaUI()
  ui.p1.visible = false
  set(ui.p2, { visible: true }).ac(page)
  for (const [i, mineName] of MINES.entries()) {
    const one = page[`cell${i + 1}` as 'cell1']
    // Only indices 2 and 6 are free; they show `imgNull` in place of the holder's boxes.
    const isHeld = i % 4 !== 2
    one.iconImg.skin = 'mine/vein/4.png'
    one.lvLb.text = mineName
    for (const part of [one.infoBox, one.headItem, one.itemBox]) part.visible = isHeld
    one.imgNull.visible = !isHeld
    one.lockBox.visible = i === 1
    one.lockLb.text = '00:29:59'
    one.nameTxt.text = `[卧龙出山]${player}`
    one.teamTxt.text = '军团：桃园结义军团'
    one.rateTxt.text = '100/100'
    one.flagImg.visible = i % 2 === 0
    one.addFlag.visible = i % 3 === 0
    one.itemImg.skin = 'item/big/jade.png'
    one.numTxt.text = '9999'
    if (isHeld) headOf(one.headItem).setDateByHead(['caocao', 'zhaoyun', 'sunquan'][i % 3], 1)
  }
  for (const [i, hero] of ['zhangjiao', 'dongzhuo', 'lvbu', 'menghuo'].entries()) {
    const one = page[`rob${i + 1}` as 'rob1']
    showFigure(one.robBox, hero, { size: 1.3 })
    one.robName.text = ['黄巾盗首', '西凉悍匪', '赤兔游侠', '南蛮掠夺者'][i]!
  }
  // The boxes are reckoned from where the cells lie: a cell at 100, 200 gives one that begins at
  // 170, 250.
  glitter(
    page.glintBox,
    'mine_json.glint',
    12,
    TEN.map((n) => page[`cell${n}`]).map(({ x, y }) => ({ x: x + 70, y: y + 50, width: 160, height: 100 })),
  )
  behind(ui.bgImg, ui.p2)
  return ui
}
