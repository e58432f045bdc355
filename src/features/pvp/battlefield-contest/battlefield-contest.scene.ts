import { drift } from '#cells/drift'
import { Image } from '#kit'
import { heroes, player } from '#samples'
import { set } from '#set'
import * as screens from './battlefield-contest.layout'

export const BattleFightMainView = () => {
  const ui = new screens.BattleFightMainViewUI()
  ui.modelBox.ac(set(new Image('role/newbig/dongzhuo.png'), { width: 600, height: 616 }))
  drift(ui.emberBox, { skin: 'arena_json.ember', count: 16, pace: [0.3, -9], sway: 18, size: [0.6, 1.2], area: [-60, 0, 780, 1000] })
  ui.nameLab.text = '西凉霸主董卓'
  ui.descLab.text = '挑战剩余时间:<font color="#6dc9a4">23:59:59</font>'
  ui.leftTime.text = '剩余次数:5'
  ui.fightBtn.gray = true
  ui.arraytBtn.redDot.visible = true
  ui.rankList.dataSource = Array.from({ length: 20 }, (_, i) => ({ rank: i + 1, name: '桃园结义军团', score: '99999亿' }))
  ui.rankImg.visible = false
  ui.rankLab.text = '未上榜'
  ui.nameLab2.text = '桃园结义军团'
  ui.scoreLab.text = '总积分:99999.99亿'
  return ui
}
export const BattleFightListView = () => {
  const ui = new screens.BattleFightListViewUI()
  ui.list.dataSource = [1, 2, 3, 4, 5].map((id) => ({
    ...{ id, name: player, legion: '桃园结义军团', power: '128650000', score: '999999', rob: () => {} },
    team: heroes.slice(id, id + 5).map(({ head, camp }, i) => ({ icon: `item/big/${head}.png`, quality: 6 - i, camp, level: '999级' })),
  }))
  return ui
}
