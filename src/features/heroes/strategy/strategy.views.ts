import { drawRate } from '#cells/goals'
import { page, panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { type Hero, spots } from '#play'
import { getFighter } from '#play/players'
import { DB, tip } from '#state'
import { tabWin } from '#windows/tab-win'
import {
  StrategyMainViewUI,
  StrategyPage1UI,
  StrategyPage2UI,
  StrategyPage3UI,
  StrategyPage4UI,
  StrategyTeamViewUI,
  type Way,
} from './strategy.layout'
import { fielded } from './strategy.module'
import { getStrategyTeam, strategyAnswerRows, strategyAssetRows, strategyTeamRows } from './strategy.tables'

type Scores = Reply<'NEW_STRATEGY_INFO'>
const HEROES = 60101
const TECHNOLOGY = 61201
/** Pages of a hero's screen. Levels, equipment, breakthroughs and pendants share one. */
const LEVEL = 0
const STARS = 2
/** To the page of his screen where it is done. */
const toPage = (index: number) => (hero: Hero) => {
  if (!DB.ins.roleDB.getFighterInfo(hero.vo.pid)) return false // he has left the roster
  ModuleMgr.noticeModule.jumpView(HEROES)
  mvc.open('NewRoleCultivateView', { info: hero, index })
  ModuleMgr.guideModule?.goNextStep('NEWGUIDE_TECH_LEVEL')
  return true
}
const toTechnology = () => {
  ModuleMgr.noticeModule.jumpView(TECHNOLOGY)
  return true
}
const toArtifacts = () => {
  if (!spots.get('mansion/artifact')) {
    tip('神器尚未开放')
    return false
  }
  spots.open('mansion/artifact')
  return true
}
type Row = Pick<Way, 'picture' | 'name' | 'advice'> & { score: keyof Scores['myData']; go: (hero: Hero) => boolean }
const WAYS: Row[] = [
  { picture: 'strategy_json.level', name: '等级', advice: '简单的培养，适合前期发展', score: 'levelScore', go: toPage(LEVEL) },
  { picture: 'strategy_json.equip', name: '装备', advice: '穿戴装备可迅速提升实力', score: 'equipScore', go: toPage(LEVEL) },
  { picture: 'strategy_json.break', name: '突破', advice: '前期提升战力的关键', score: 'breakthroughsScore', go: toPage(LEVEL) },
  { picture: 'strategy_json.star', name: '星级', advice: '大幅度提升武将实力', score: 'starScore', go: toPage(STARS) },
  { picture: 'strategy_json.pendant', name: '玉佩', advice: '可获得额外的技能', score: 'treasureScore', go: toPage(LEVEL) },
  { picture: 'strategy_json.legion', name: '军团科技', advice: '后期最强属性增幅', score: 'groupMemberScore', go: toTechnology },
  { picture: 'strategy_json.artifact', name: '神器', advice: '提升神器等级可提升整体属性加成', score: 'artifactScore', go: toArtifacts },
]

export class StrategyMainView extends tabWin(StrategyMainViewUI, 'strategy') {
  static NAME = 'StrategyMainView'
  override lv = MvcConst.VIEW_LV_1
}

/** What the lineup is worth, hero by hero. */
export class StrategyPage1 extends page(StrategyPage1UI) {
  private chosen = 0
  private scores?: Scores
  override onTabOpen() {
    this.chosen = 0
    const [first] = fielded()
    if (first) this.choose(first)
    super.onTabOpen()
    if (fielded().length > 1) ModuleMgr.guideModule?.goNextStep('NEWGUIDE_TECH_INFO')
  }
  private choose({ vo: { pid } }: Hero) {
    if (pid === this.chosen) return
    if (this.chosen) ModuleMgr.guideModule?.goNextStep('NEWGUIDE_TECH_SECOND') // the first one shows by himself
    this.chosen = pid
    ModuleMgr.strategyModule.requestScores(pid, ({ myData, maxData }) => {
      if (pid !== this.chosen) return // another one was asked for meanwhile
      this.scores = { myData, maxData }
      this.draw()
    })
  }
  override draw() {
    const { ui, scores } = this
    const heroes = fielded()
    const index = heroes.findIndex(({ vo }) => vo.pid === this.chosen)
    const hero = heroes[index]
    ui.roleList.dataSource = heroes.map((one) => {
      const { tid, stars, level = 0, wearSkin: skin } = one.vo
      return { tid, stars, level, skin, tap: () => this.choose(one) }
    })
    ui.roleList.selectedIndex = index
    const second = ui.roleList.cells[1]
    if (second) second.guide = '新手攻略阵容第二个武将'
    ui.roleLb.text = hero ? `当前角色：${getFighter(hero.vo.tid)?.name ?? ''}` : '尚未布阵'
    const { myData, maxData } = scores ?? {}
    drawRate(ui, myData?.partnerScore ?? 0, maxData?.partnerScore ?? 0)
    if (!scores) ui.rateLb.text = ''
    const ways = WAYS.map(({ score, go, ...way }, i) => ({
      ...way,
      mine: myData?.[score] ?? 0,
      max: maxData?.[score],
      guide: i ? '' : '新手攻略前往升级',
      go: () => void (hero && go(hero) && mvc.closeView('StrategyMainView')),
    }))
    ui.typeList.dataSource = hero ? ways : []
  }
}

const placesOf = (heroes: readonly number[]) => heroes.map((id) => ({ id, star: getFighter(id)?.initialStar ?? 0 }))
export class StrategyPage2 extends page(StrategyPage2UI) {
  override draw() {
    this.ui.list.dataSource = strategyTeamRows().map(({ id, title, heroes }) => ({
      title,
      heroes: placesOf(heroes),
      owned: heroes.filter(DB.ins.roleDB.checkHaveFighter).length,
      tap: () => mvc.open('StrategyTeamView', id),
    }))
  }
}
export class StrategyTeamView extends panel(StrategyTeamViewUI)<number> {
  static NAME = 'StrategyTeamView'
  override draw() {
    const { title = '', note = '', heroes = [], des = '' } = getStrategyTeam(this.param) ?? {}
    this.ui.titleLabel.text = title
    this.ui.titleLb.text = note
    this.ui.roleList.dataSource = placesOf(heroes).map((one) => ({ ...one, tap: () => mvc.open('RoleDetailView2', one.id) }))
    this.ui.descLb.text = des
  }
}
export class StrategyPage3 extends page(StrategyPage3UI) {
  override draw() {
    this.ui.list.dataSource = strategyAssetRows().map(({ id, des }) => ({ id, des, tap: () => mvc.open('ItemWayWin', id) }))
  }
}
export class StrategyPage4 extends page(StrategyPage4UI) {
  override draw() {
    this.ui.list.dataSource = strategyAnswerRows().map(({ title, text }) => ({ title, tap: () => mvc.open('TipsShow', { title, text }) }))
  }
}
