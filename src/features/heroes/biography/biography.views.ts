import { getDefeatCondition, getMonsterNew, getNpcNew } from '#battle/battle.tables'
import { BattleType } from '#battle/battle-type'
import { asksOf } from '#battle/formation/rules'
import { drawRate } from '#cells/goals'
import { drawStage } from '#cells/hero-stage'
import { FOOT } from '#framework/layout/frames'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import type { Views } from '#names'
import { pay, prepareFight } from '#play'
import { getFighter } from '#play/players'
import { AttributeUtils, DB, GD, PC, type Prize, rewardsIn, rowsOf, tip } from '#state'
import { FighterBiogInsViewUI, FighterBiogMainViewUI, FighterBiogSecondViewUI, type Holder, PAGE } from './biography.layout'
import { BUYING, OPEN, type Place, READY, SHUT } from './biography.store'
import { getMyLv, type getMyType, getMythIns, myTypeRows } from './biography.tables'
import { FighterBiogRedPoint } from './red-points'

const timesText = () => `今日剩余挑战：${DB.ins.biogDB.baseInfo?.fightNum ?? 0}次`
const doneText = (type: number, hero: number) => {
  const { biogDB } = DB.ins
  const stages = biogDB.chaptersOf(type, hero).flatMap((place) => place.contain.map((insId) => biogDB.isWon(place, insId)))
  return `已通关 ${stages.filter(Boolean).length}/${stages.length}`
}

/** Goes on at once, though the attempt may still have to be bought. */
const withAttempt = (go: () => void) => {
  const { biogDB } = DB.ins
  if (biogDB.checkChallengeTime()) return go()
  if (biogDB.checkBuyTime()) return tip('今日购买次数已达上限')
  const num = biogDB.getBuyTimePrice()
  const buy = () => {
    ModuleMgr.fighterBiogModule.requestBuyTimes()
    go()
  }
  pay([{ id: GD.Value_CCY, num }], buy, { ask: `是否花费${num}玉币进行购买1次挑战机会？`, once: BUYING })
}

/** The heroes of whom something is told, and the level that their stages bring. */
export class FighterBiogMainView extends panel(FighterBiogMainViewUI) {
  static NAME = 'FighterBiogMainView'
  static ID = PC.FIGHTERBIOG
  override lv = MvcConst.VIEW_LV_1
  override isBare = true
  override init() {
    super.init()
    const { btnAttr, btnLevel, types, list } = this.ui
    btnAttr.setClickHandler(() => mvc.open('FighterBiogTotalAttr'))
    btnLevel.setClickHandler(() => mvc.open('FighterBiogLevelAwardView'))
    types.selectHandler = (at) => {
      const tab = myTypeRows()[at]
      DB.ins.biogDB.curTab = tab
      list.scrollTo()
      if (tab) ModuleMgr.fighterBiogModule.requestBiogInfo(tab.type) // heroes may have come far enough for another chapter
    }
  }
  override onOpen() {
    this.ui.types.selectedIndex = 0
    super.onOpen()
  }
  override draw() {
    const { ui } = this
    const { biogDB } = DB.ins
    const { lv = 0, score = 0 } = biogDB.baseInfo ?? {}
    ui.levelLb.text = `列传等级：${lv}级`
    drawRate(ui, score, getMyLv(lv + 1)?.score ?? score)
    ui.btnLevel.showPoint = FighterBiogRedPoint.fighterBiogLvReward()
    ui.types.dataSource = myTypeRows().map(({ type }) => ({ type, red: FighterBiogRedPoint.checkFighterBiogRedPoint(type) }))
    if (biogDB.curTab) this.drawHeroes(biogDB.curTab)
  }
  private drawHeroes({ type, fighter }: NonNullable<ReturnType<typeof getMyType>>) {
    this.ui.list.dataSource = rowsOf(fighter).map(({ id }) => {
      const state = DB.ins.biogDB.getFighterLockState(type, id)
      const taps: Record<number, () => void> = {
        [SHUT]: () => tip('获得武将解锁'),
        [READY]: () => ModuleMgr.fighterBiogModule.requestOpenBiog(type, id),
        [OPEN]: () => mvc.open('FighterBiogSecondView', { type, id }),
      }
      return {
        tid: id,
        state,
        note: state === OPEN ? doneText(type, id) : state === SHUT ? '获得武将解锁' : '',
        red: FighterBiogRedPoint.fighterBiogByFighterId(type, id),
        tap: () => taps[state]?.(),
      }
    })
  }
}

/** One hero's story. */
export class FighterBiogSecondView extends panel(FighterBiogSecondViewUI)<Views['FighterBiogSecondView']> {
  static NAME = 'FighterBiogSecondView'
  override isBare = true
  override init() {
    super.init()
    this.ui.chapters.selectHandler = () => this.ui.stages.scrollTo()
    this.ui.btnAward.setClickHandler(() => mvc.open('FighterBiogChapterAwardView', this.param))
  }
  /** With the chapter that the player has come to. */
  override onOpen(param: Views['FighterBiogSecondView']) {
    super.onOpen(param)
    const chapters = this.chapters()
    const { biogDB } = DB.ins
    biogDB.fighterId = param.id
    const at = chapters.findIndex((place) => place.contain.some((insId) => !biogDB.isWon(place, insId)))
    this.ui.chapters.selectedIndex = at < 0 ? chapters.length - 1 : at
  }
  private chapters = () => DB.ins.biogDB.chaptersOf(this.param.type, this.param.id)
  override draw() {
    const { ui } = this
    const { type, id } = this.param
    const { biogDB } = DB.ins
    const chapters = this.chapters()
    drawStage(ui, { tid: id }, FOOT + PAGE)
    ui.nameLb.text = `${getFighter(id)?.name}传`
    ui.doneLb.text = doneText(type, id)
    ui.timesLb.text = timesText()
    ui.btnAward.showPoint = FighterBiogRedPoint.fighterBiogChapterReward(type, id)
    const stateOf = (place: Place) => biogDB.getBiogChapterData(place)?.unLock ?? SHUT
    ui.chapters.dataSource = chapters.map((place) => ({
      nameChapter: place.nameChapter,
      isShut: stateOf(place) === SHUT,
      red: FighterBiogRedPoint.fighterBiogByChapter(place),
    }))
    const place = chapters[Math.max(0, ui.chapters.selectedIndex)]
    if (!place) return
    const state = stateOf(place)
    ui.shutBox.visible = state !== OPEN
    ui.shutLb.text = state === READY ? `「${place.nameChapter}」的故事即将展开` : '通关上一章节的所有关卡后解锁'
    ui.btnUnlock.visible = state === READY
    ui.btnUnlock.setClickHandler(() => ModuleMgr.fighterBiogModule.requestLockBiog(place))
    ui.stages.dataSource = state === OPEN ? place.contain.map((insId) => this.stageOf(place, insId)) : []
  }
  private stageOf(place: Place, insId: number) {
    const { biogDB } = DB.ins
    const row = getMythIns(insId)
    const isOpen = biogDB.checkInsBattle(place, insId)
    const isDone = biogDB.checkInsFinish(place, insId)
    const marked = (rewards: string | undefined, has: boolean): Prize[] =>
      rewardsIn(rewards).map((one) => ({ ...one, state: has ? 'taken' : undefined }))
    return {
      name: row?.name ?? '',
      items: [...marked(row?.rewardCli, biogDB.isWon(place, insId)), ...marked(row?.extraRewardCli, isDone)],
      isDone,
      isOpen,
      price: isOpen && !isDone && !biogDB.checkChallengeTime() && !biogDB.checkBuyTime() ? biogDB.getBuyTimePrice() : 0,
      red: FighterBiogRedPoint.fighterBiogByInsId(place, insId),
      tap: () => (isOpen ? withAttempt(() => mvc.open('FighterBiogInsView', { ...place, insId })) : tip('请先通关上一关')),
    }
  }
}

/** Those who hold a stage, and what it asks for and gives. */
export class FighterBiogInsView extends panel(FighterBiogInsViewUI)<Views['FighterBiogInsView']> {
  static NAME = 'FighterBiogInsView'
  override isClickBlank = true
  override onOpen(param: Views['FighterBiogInsView']) {
    DB.ins.biogDB.insId = param.insId
    super.onOpen(param)
  }
  override draw() {
    const { ui, param } = this
    const { insId, type, hero, writings, chapterId } = param
    const { biogDB } = DB.ins
    const row = getMythIns(insId)
    if (!row || !biogDB.checkInsBattle(param, insId) || biogDB.checkInsFinish(param, insId)) return this.close()
    ui.titleLabel.text = row.name
    ui.enemies.dataSource = DB.ins.battleDB.getMonsterTabById(biogDB.battleId).map(holderOf)
    const asked = (ids: readonly number[], note: string) => ids.map((id) => ({ text: getDefeatCondition(id)?.described ?? '', note }))
    ui.conditions.dataSource = [...asked(row.condition, '上阵要求'), ...asked(row.extraCondition, '额外条件')]
    ui.rewardBox.dataSource = rewardsIn(row.rewardCli)
    ui.extraBox.dataSource = rewardsIn(row.extraRewardCli)
    ui.attrLb.text = AttributeUtils.attributeToString(row.extraAttr)
    ui.timesLb.text = timesText()
    ui.btnFight.disabled = ModuleMgr.fighterBiogModule.isBuying // until the attempt is there
    const stage = [type, hero, writings, chapterId, insId].join('_')
    ui.btnFight.setClickHandler(() => {
      if (biogDB.checkChallengeTime()) prepareFight(BattleType.MYTH_STORY, stage, { asks: asksOf(biogDB.battleConds) })
      else withAttempt(() => this.draw())
    })
  }
}
const holderOf = (monster: number): Holder | undefined => {
  const { npcId = 0, level = 0 } = getMonsterNew(monster) ?? {}
  const { model, star = 0 } = getNpcNew(npcId) ?? {}
  return model ? { tid: Number(model), level, stars: star } : undefined
}
