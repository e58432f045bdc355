import { Glory } from '#features/pvp/hub/glory'
import { fighter } from '#realm/tables/fighter'
import { heroes, items, player, sampleRows } from '#samples'
import * as screens from './match.layout'

sampleRows({ fighter })
const tap = () => {}
const places = (from: number) =>
  [0, 1, 2, 3, 4, 5, 6, 7, 8].map((i) => {
    const hero = heroes[(from + i) % heroes.length]!
    return i % 2 ? { refId: i % 4 === 1 ? 0 : -1 } : { refId: hero.tid, level: 999, star: hero.stars }
  })
const artifacts = ['gong', 'bell', ''].map((id, i) => ({ icon: id && `item/big/${id}.png`, quality: 6 - i, level: id && '+99' }))
export const TopBattleClashWin = () => {
  const ui = new screens.TopBattleClashWinUI()
  ui.roleImg.skin = 'role/newbig/liubei.png'
  ui.roleImg1.skin = 'role/newbig/caocao.png'
  ui.roleImg1.scaleX = -1 // they look at each other
  ui.roleImg1.x += ui.roleImg1.width
  ui.iconImg.skin = 'topBattleIcon_json.5_4'
  ui.iconImg1.skin = 'topBattleIcon_json.6_1'
  ui.roleName.text = ui.roleName1.text = player
  ui.serverName.text = ui.serverName1.text = '[一百零八服]'
  for (const [list, from] of [
    [ui.placeList, 0],
    [ui.placeList1, 5],
  ] as const)
    list.dataSource = places(from)
  for (const list of [ui.artList, ui.artList1]) list.dataSource = artifacts
  for (const label of [ui.powerTxt, ui.powerTxt1]) label.value = 128650000
  for (const label of [ui.matTxt, ui.matTxt1]) label.text = '八卦阵法'
  for (const image of [ui.matImg, ui.matImg1]) image.skin = 'arraying/1.png'
  return ui
}
export const TopBattleClashWinHidden = () => {
  const ui = TopBattleClashWin()
  ui.tabBtn.selectedIndex = 1
  ui.roleBox.visible = false
  ui.queBox.visible = true
  return ui
}
export const TopBattleArrayingWin = () => {
  const ui = new screens.TopBattleArrayingWinUI()
  ui.list.dataSource = (['edit', 'pick', 'place'] as const).map((mode, i) => ({
    ...{ label: `第${i + 1}队`, power: '128650000', formation: '八卦阵法', icon: '1', places: places(i * 4), artifacts, mode, tap },
  }))
  return ui
}
export const TopBattleDanChanWin = () => {
  const ui = new screens.TopBattleDanChangeWinUI()
  ui.gloryBox.ac(new Glory({ x: 540, y: 300 }))
  ui.lastIcon.skin = 'topBattleIcon_json.5_5'
  ui.nowIcon.skin = 'topBattleIcon_json.6_1'
  ui.lastTxt.text = '绝世无双五'
  ui.nowTxt.text = '一代宗师一'
  ui.list.dataSource = items.slice(0, 5)
  return ui
}
export const TopBattleDanDetailWin = () => {
  const ui = new screens.TopBattleDanDetailWinUI()
  ui.nowIcon.skin = 'topBattleIcon_json.5_4'
  ui.nextIcon.skin = 'topBattleIcon_json.5_5'
  ui.scoreTxt.text = '15000'
  ui.rateTip.text = '再获得<font color="#4c8b72">1000</font>积分'
  ui.rateNum.text = '15000/16000'
  ui.rateImg.width = 200
  ui.list.dataSource = [1, 2, 3, 4, 5, 6, 7].map((n) => ({
    ...{ icon: `topBattleIcon_json.${n}_5`, name: '绝世无双五', need: String(n * 3200), isReached: n < 5, items: items.slice(n, n + 3) },
  }))
  return ui
}
const rivals = (i: number) =>
  [{ name: player, head: 'liubei' }, i === 1 ? { name: '神秘对手' } : { name: player, head: heroes[i]!.head }] as const
export const TopBattleRecordWin = () => {
  const ui = new screens.TopBattleRecordWinUI()
  ui.list.dataSource = [48, -24, 0, 12, -6].map((change, i) => ({
    sides: rivals(i),
    isWon: change > 0,
    verdict: { isAttack: i !== 3, isWon: change > 0 },
    score: change > 0 ? '2:1' : '1:2',
    ...{ about: '2026-12-24 23:59:59', change: `积分${change}`, rise: change, replay: tap },
  }))
  return ui
}
const fights = [0, 1, 2].map((i) => ({ sides: rivals(i), score: `第${i + 1}场`, isWon: i !== 1, replay: tap }))
export const TopBattlePlayBackWin = () => {
  const ui = new screens.TopBattlePlayBackWinUI()
  ui.list.dataSource = fights
  return ui
}
export const TopBattleResultWin = () => {
  const ui = new screens.TopBattleResultsWinUI()
  ui.gloryBox.ac(new Glory({ x: 360, y: 262 }))
  ui.titleTxt.text = '大获全胜'
  ui.imgMvp.skin = 'item/big/guanyu.png'
  ui.txtMvpName.text = '关羽'
  ui.txtMvpDamage.text = '128650000(64.25%)'
  ui.scoreTxt.text = '+48'
  ui.scoreTxt.color = '#6dc9a4'
  ui.list.dataSource = fights
  return ui
}
