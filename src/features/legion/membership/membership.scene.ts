import { player } from '#samples'
import { ArmyCreateUI, ArmyListUI, ArmyNameSetUI, ArmyRankingUI } from './membership.layout'

const NAMES = ['桃园结义军团', '虎牢关前群雄', '江东小霸王们', '卧龙岗读书会', '铜雀台', '赤壁烽火连天', '常山赵家军', '五虎上将']
const legions = () =>
  NAMES.map((groupName, i) => ({
    rank: i + 1,
    groupName,
    nameColor: i % 3 ? '' : '#a5281d',
    level: 15 - i,
    leaderName: player,
    totalFight: '99999万',
    size: i ? '成员：<font color="#4c8b72">28</font>/30' : '成员：<font color="#d33939">30</font>/30',
    needs: i % 2 ? '需审核' : '等级要求：70',
    isApplyed: i === 2,
    tap: () => {},
  }))
export const ArmyList = () => {
  const ui = new ArmyListUI()
  ui.list.dataSource = legions()
  return ui
}
export const ArmyRanking = () => {
  const ui = new ArmyRankingUI()
  ui.list.dataSource = legions()
  ui.myNameLb.text = '所属军团:桃园结义军团'
  return ui
}
export const ArmyCreate = () => {
  const ui = new ArmyCreateUI()
  ui.signLb.text = '桃'
  ui.nameInput.text = '桃园结义军团'
  ui.costImg.skin = 'item/big/jade.png'
  return ui
}
export const ArmyNameSet = () => {
  const ui = new ArmyNameSetUI()
  ui.costImg.skin = 'item/big/brush.png'
  return ui
}
