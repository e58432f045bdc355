import '#features/heroes/skins/skins.store'
import { BattleType } from '#battle/battle-type'
import { togetherRows } from '#features/heroes/fetters/fetters.tables'
import { ModuleMgr, mvc } from '#mvc'
import { type ReasonToKeep, reasonsToKeep, shortOf, tellShort } from '#play'
import { isTrained, MISSED, qualityOfStars } from '#play/heroes'
import { type FighterRow, getFighter, type SkillStep } from '#play/players'
import { ask, DB, type EquipDataVo, factorText, gemUpgradeRows, heaped, type Item, inlayCost, isAsked, tip, valueAt } from '#state'
import type { FighterInfo as AnyHero } from '#state/hero'
import { kindOf, slotsOf } from './demands'
import { current, type FighterInfo, isSpirit, SPIRIT } from './fighter-info'
import {
  getFighterLingSkillSubId,
  getGeneralBreach,
  getGeneralStarPhase,
  getGeneralStarPhaseStep,
  getGeneralStarStar,
  getGeneralUp,
  type Material,
} from './heroes.tables'
import { type Choice, canFill, checkUseCard } from './materials'
import { breachOf, openSteps, quenchedTo } from './skill-steps'

declare module '#names' {
  interface Stores {
    newRoleDB: NewRoleDB
  }
}

type Order = (a: FighterInfo, b: FighterInfo) => number
/** A skill as a hero has it now. */
export interface NewRoleSkillVo {
  /** Steps that are open; 0: none. */
  lv: number
  skillId: number
  skillData: readonly SkillStep[]
  fighterInfo?: FighterInfo
  fighterId?: number
  /** The one that only spirits have. */
  isSpecial?: boolean
}
/** When a place for equipment opens. */
export interface EquipSlot {
  position: number
  /** 1: the hero's level, 2: his stars. */
  condType: number
  condValue: number
  condDay: number
}

/** What a breakthrough does to a hero's skills. */
export const SKILL = { new: 1, raised: 2, same: 3 } as const
const FACTOR = { slots: 2714, types: 30899, quenching: 32601 }
const OWN_SKILL = -1
/** Windows in which heroes are chosen to be spent. */
const PICKERS = [
  'HeroPickWin',
  'NewRoleStarSelectView',
  'NewRoleLinkSkillUpCostSelectView',
  'TongquetaiSelectView',
  'TongquetaiDisplaceSelecteView',
  'TotemsSelectView',
  'FighterSoulMaterialSelectView',
  'QuenchingSelectView',
]
/** What a star asks for, by kind from 1. */
const MATERIALS = ['needSelf', 'campCost', 'otherCost', 'otherItem', 'aCost', 'specificCost'] as const
const demandAt = (row: Material | undefined, slot: number) => row?.[MATERIALS[kindOf(slot) - 1]!]?.[slot % 10]
/** The tab of tactics on a hero's screen. */
const TACTICS = 3
const BY_LEVEL = 1
const BY_STARS = 2
/** A hero's places count on: equipment, pendants, the gems beside these. */
const GEAR_PLACES = 4
const PENDANT_PLACES = 2
/** Up to there one tap raises several levels. */
const SINGLE_FROM = 60
/** Where a scale of stars lacks a row, that of this star holds. */
const DEFAULT_STAR = 3

const sum = (lists: (readonly Item[] | undefined)[]) => heaped(lists.flatMap((list) => list ?? []))
const range = (from: number, to: number) => Array.from({ length: Math.max(0, to - from) }, (_, i) => from + i)
const levelCost = (from: number, to: number) => sum(range(from, to).map((level) => getGeneralUp(level)?.cost))

/** The rules by which heroes are listed, raised and spent. */
export class NewRoleDB {
  readonly ONEKEYUP_LEVEL = 100
  readonly ONEKEYUP_BREACH = 4
  readonly MAX_LV_UP = 5
  readonly nameDic: Record<number, string> = { 1: '魏', 2: '蜀', 3: '吴', 4: '群', 5: '神', 6: '魔' }
  readonly POSTION_NAME: Record<number, string> = { 1: '猛将', 2: '虎卫', 3: '谋士', 4: '方士', 5: '游侠' }
  readonly equipName: Record<number, string> = { 1: '武器', 2: '头盔', 3: '衣服', 4: '鞋子', 5: '玉佩', 6: '玉佩' }
  /** By hero of the tables: missing, he was never owned; 0, his reward waits in the codex; 1, he is activated there. */
  tableStateMap = new Map<number, number>()
  /** Levels of each fetter, for two of its heroes and for all. */
  readonly yokeInfo = new Map<number, { tow: number; four: number }>()
  /** As he was before his last level or breakthrough, and before his last star. */
  cacheBreakData?: { breakLv: number; fightValue: number; attrInfo: FighterInfo['attr'] }
  lastStarAttr: FighterInfo['attr'] = []
  /** As he would be without any step of his star. */
  zeroStepAttrInfo: FighterInfo['attr'] = []
  /** False while a window that tells of progress itself is open. */
  isPopBreak = true

  /** Heroes whose rewards wait in the codex. */
  get roleBookRedMap() {
    return DB.ins.rolesBookDB.toTake()
  }
  get yokeCfg() {
    return togetherRows()
  }
  get yokeRoles() {
    return this.yokeCfg.flatMap(({ fightid }) => fightid)
  }
  /** Places of the crystal, by the level that opens them. */
  get resCfgs() {
    return DB.ins.resonanceDB.rows
  }
  /** Who lends his level there. */
  get resonanceList() {
    return DB.ins.resonanceDB.lenders.map(({ vo }) => vo)
  }
  /** Who stands there. */
  get resonanceGrid() {
    return DB.ins.resonanceDB.resonanceGrid.map((place) => ({
      ...place,
      partnerInfo: DB.ins.roleDB.getFighterInfo(place.partnerPid)?.vo,
    }))
  }
  /** Grades of heroes by their aptitude. */
  get roleTypeName() {
    const entries = factorText(FACTOR.types).split(';').filter(Boolean)
    return entries
      .map((entry) => entry.split(':'))
      .map(([talent, quality, name = '']) => ({ talent: Number(talent), quality: Number(quality), name }))
  }

  // ---- Lists

  private byWorth: Order = (a, b) =>
    b.vo.stars - a.vo.stars ||
    b.vo.level - a.vo.level ||
    (b.tab.talent ?? 0) - (a.tab.talent ?? 0) ||
    a.tab.camp - b.tab.camp ||
    b.getPower() - a.getPower() ||
    b.vo.tid - a.vo.tid
  sortByRule: Order = (a, b) => b.inArray - a.inArray || this.byWorth(a, b)
  /** The main lineup, then the best: marks of the last edited team don't count here. Turned round, so that what is filled by itself spends the weakest first. */
  getSortCards(best = true) {
    const fielded = new Set(DB.ins.roleDB.battlePids)
    const heroes = DB.ins.roleDB.getAllFighter().filter(({ vo }) => vo.pid > 0)
    heroes.sort((a, b) => Number(fielded.has(b.vo.pid)) - Number(fielded.has(a.vo.pid)) || this.byWorth(a, b))
    return best ? heroes : heroes.reverse()
  }
  getCardIndex = (hero: FighterInfo) => this.getSortCards().indexOf(hero)
  private ofKind = (heroes: readonly FighterInfo[], camp: number, fightType: number) =>
    heroes.filter(
      (hero) =>
        (!camp || hero.camp === camp || (camp === SPIRIT && isSpirit(hero))) && (fightType <= 0 || hero.tab.fightType === fightType),
    )
  getCardsByCamp = (camp: number, fightType = 0, best = true) => this.ofKind(this.getSortCards(best), camp, fightType)
  getCardsByStar = (stars: number) => this.getSortCards().filter(({ vo }) => vo.stars === stars)
  getRoleStarById = (tid: number) => DB.ins.roleDB.getInfoByTID(tid)?.vo.stars
  /** Heroes with exactly so many stars, the weakest first. `most`: no more than that. `free`: only who may be spent. */
  private withStars(stars: number, fits: (hero: FighterInfo) => boolean, but: readonly FighterInfo[], most: number, free: boolean) {
    const found = this.getSortCards(false).filter(
      (hero) => hero.vo.stars === stars && fits(hero) && !but.includes(hero) && !(free && this.isFighterLimit(hero)),
    )
    return most > 0 ? found.slice(0, most) : found
  }
  /** Camp 0: all. `_kind`: windows keep what they have chosen to themselves, so nobody is missing here. */
  getCardsByCampAndStarNoPid = (camp: number, stars: number, _kind = 0, but: readonly FighterInfo[] = [], most = 0, free = false) =>
    this.withStars(stars, (hero) => !camp || hero.camp === camp, but, most, free)
  getCardsByTidAndStarNoPid = (tid: number, stars: number, _kind = 0, but: readonly FighterInfo[] = [], most = 0, free = false) =>
    this.withStars(stars, ({ vo }) => !tid || vo.tid === tid, but, most, free)
  getFighterInfosByTid = (tid: number, stars: number, _kind = 0, but: readonly FighterInfo[] = [], most = 0, _flag = true, free = false) =>
    this.withStars(stars, ({ vo }) => vo.tid === tid, but, most, free)
  /** Whether any of them stands in a lineup that is kept for this kind of fight. */
  checkArrayPidInArraying = (type: number, pids: readonly number[]) =>
    !!DB.ins.arrayingDB?.getParamList(type).some((team) => team.pids.some((pid) => pids.includes(pid)))
  isTeamByType = (type: number, { vo }: FighterInfo) => this.checkArrayPidInArraying(type, [vo.pid])

  sortByRuleInArraying = this.sortByRule
  /** On expeditions: whoever has fallen comes last. */
  sortByRuleInArraying2: Order = (a, b) => Number(a.discHp === 0) - Number(b.discHp === 0) || this.sortByRule(a, b)
  /** With marks for who stands in a team already. */
  getSortCardsInArraying(heroes: readonly FighterInfo[] | undefined, type: number, key = 1, isSorted = true) {
    const { arrayingDB } = DB.ins
    const list = [...(heroes ?? this.getSortCards())]
    for (const hero of list) {
      const found = arrayingDB?.getFighterInTeam(hero, type, key, arrayingDB.viewVO?.teamNum ?? 1)
      hero.inArray = !found || found.can ? 0 : found.key === key ? 2 : 1
    }
    return isSorted ? list.sort(type === BattleType.RELIC ? this.sortByRuleInArraying2 : this.sortByRuleInArraying) : list
  }
  getCardsByCampInArraying = (heroes: readonly FighterInfo[] | undefined, type: number, key: number, camp: number, fightType = 0) =>
    this.ofKind(this.getSortCardsInArraying(heroes, type, key), camp, fightType)

  getNormalQua = qualityOfStars
  getQuaByStar = (_starLib: number, stars: number) => qualityOfStars(stars)

  // ---- Levels

  /** How far he can rise: by his breakthroughs, and by his stars. */
  levelCaps({ tab, vo }: FighterInfo) {
    const phase = this.getStarLib2(vo.tid, vo.stars)
    const { starLib = 0 } = tab
    const row = phase ? getGeneralStarPhase(phase) : (getGeneralStarStar(starLib, vo.stars) ?? getGeneralStarStar(starLib, DEFAULT_STAR))
    return { breach: getGeneralBreach(vo.breachLevel ?? 0)?.leveLimit ?? 0, star: row?.leveLimit ?? Number.POSITIVE_INFINITY }
  }
  /** Several at once while they are cheap, but no more than the player can pay for. */
  getUpMaxLv({ vo: { level } }: FighterInfo) {
    const most = level < SINGLE_FROM ? this.MAX_LV_UP : 1
    return range(2, most + 1).findLast((levels) => !shortOf(levelCost(level, level + levels))) ?? 1
  }
  /** Levels that the next tap raises, as far as nothing stops him on the way; 0: he must break through. */
  nextLevels(hero: FighterInfo) {
    const { level } = hero.vo
    const { breach, star } = this.levelCaps(hero)
    if (level >= breach) return 0
    const most = Math.min(level + this.getUpMaxLv(hero), breach, star)
    const stop = range(level + 1, most).find((one) => this.limitText(hero, one)) ?? most
    return Math.max(1, stop - level)
  }
  /** The price of the next levels, or of the breakthrough. */
  calGeneralCost(hero: FighterInfo) {
    const { level, breachLevel = 0 } = hero.vo
    const levels = this.nextLevels(hero)
    return levels ? levelCost(level, level + levels) : sum([getGeneralBreach(breachLevel)?.cost])
  }
  checkLevelOrBreakEnough(hero: FighterInfo, showTip = false) {
    const short = shortOf(this.calGeneralCost(hero))
    if (short && showTip) tellShort(short)
    return !short
  }
  /** Some levels can only be passed once enough heroes have come that far. `at`: he will be there himself. */
  limitText({ vo: { pid, level: now } }: FighterInfo, at = now) {
    const [count = 0, level = 0] = getGeneralUp(at)?.limit ?? []
    if (!count) return ''
    const has = DB.ins.roleDB.getAllFighter().filter(({ vo }) => vo.pid > 0 && (vo.pid === pid ? at : vo.level) >= level).length
    return has >= count ? '' : `需要${count}个武将达到${level}级才能升级`
  }
  checkLimitLevelUp(hero?: FighterInfo | null, showTip = false) {
    if (!hero || !getGeneralUp(hero.vo.level)) return false
    const text = this.limitText(hero)
    if (text && showTip) tip(text)
    return !text
  }
  getOneKeyToCoust = ({ vo }: FighterInfo) =>
    sum([
      levelCost(vo.level, this.ONEKEYUP_LEVEL),
      ...range(vo.breachLevel ?? 0, this.ONEKEYUP_BREACH + 1).map((breach) => getGeneralBreach(breach)?.cost),
    ])
  checkIsCanOneKeyUp = (hero: FighterInfo) =>
    hero.vo.level < this.ONEKEYUP_LEVEL &&
    this.levelCaps(hero).star >= this.ONEKEYUP_LEVEL &&
    !range(hero.vo.level, this.ONEKEYUP_LEVEL).some((level) => this.limitText(hero, level)) &&
    !shortOf(this.getOneKeyToCoust(hero))

  // ---- Stars

  /** How many demands his next star has. */
  getGeneralStarCount(hero: FighterInfo) {
    const row = getGeneralStarStar(hero.tab.starLib ?? 0, hero.vo.stars)
    return row ? slotsOf(row, hero).length + (row.otherItem?.length ?? 0) : 0
  }
  // One demand alone. Its slot is told by its kind, in tens, and its place among those of the kind.
  checkUseCard = checkUseCard
  checkStarRedPointBytype = (slot: number, need: Parameters<typeof checkUseCard>[1] & { itemid?: number }, heroes: FighterInfo[]) =>
    need.itemid ? !shortOf([{ id: need.itemid, num: need.num }]) : checkUseCard(kindOf(slot), need, [...heroes])
  /** So many are enough for it. */
  getNumByType = ({ tab, vo }: FighterInfo, slot: number, count: number) =>
    (demandAt(getGeneralStarStar(tab.starLib ?? 0, vo.stars), slot)?.num ?? 0) <= count
  /** What the hero's screen, or a window over it, asks for now. */
  choice?: Choice
  /** The slot for which heroes are being chosen. */
  _costType = 0
  /** The chosen, by slot. */
  get selectCostDic() {
    const { slots = [], picks } = this.choice ?? {}
    const chosen = (slot: number) => picks?.of(slot).map((data, index) => [index, { data, index, isClick: true }] as const)
    return new Map(slots.map(({ key }, i) => [key, new Map(chosen(i))]))
  }
  getMatrialsByType = (kind: number) =>
    [...this.selectCostDic].flatMap(([slot, chosen]) => (kindOf(slot) === kind ? [...chosen.values()].map(({ data }) => data.vo.pid) : []))
  /** Things are paid from the bag: nobody chooses them. */
  checkMatrialEnough(row: Material, slots: readonly number[]) {
    const chosen = this.selectCostDic
    return slots.every((slot) => {
      const demand = demandAt(row, slot)
      return !demand || ('id' in demand ? !shortOf([demand]) : (chosen.get(slot)?.size ?? 0) >= demand.num)
    })
  }
  /** Of the chosen: 1, some were trained; 2, some are rare; 3, the player isn't asked about them any more. */
  get starFlag() {
    const { dear = [] } = this.choice?.picks ?? {}
    if (!isAsked(MISSED)) return 3
    return dear.length && (dear.every(isTrained) ? 1 : 2)
  }
  /** The stars at which a hero is raised in steps are listed with him; a phase is named by them. */
  getStarLib2 = (tid: number, stars: number) => (getFighter(tid)?.starLib2?.includes(stars) ? stars : 0)
  checkStarSecond = (tid: number, stars: number) => !!this.getStarLib2(tid, stars)
  /** A single step leads nowhere. */
  private stepsOf({ vo }: FighterInfo) {
    const steps = Object.keys(getGeneralStarPhase(this.getStarLib2(vo.tid, vo.stars))?.step ?? {}).map(Number)
    return steps.length > 1 ? steps : []
  }
  /** Every step is done and a further star waits. */
  checkStarSecondLvlUp(hero: FighterInfo) {
    const steps = this.stepsOf(hero)
    const { vo, tab } = hero
    return !vo.failureTime && steps.length > 0 && steps.every((step) => vo.star2?.includes(step)) && vo.stars < (tab.maxStar ?? 0)
  }
  checkStarSecondActiveByStep(hero: FighterInfo, step: number) {
    const row = getGeneralStarPhaseStep(this.getStarLib2(hero.vo.tid, hero.vo.stars), step)
    return !!row && !hero.vo.star2?.includes(step) && !shortOf(row.itemCost) && canFill(row, hero)
  }
  checkStarSecondActive = (hero: FighterInfo) =>
    !hero.vo.failureTime && this.stepsOf(hero).some((step) => this.checkStarSecondActiveByStep(hero, step))

  // ---- Skills

  /** By place; the fifth is a spirit's own. */
  getGeneralSKill(tid: number, hero?: FighterInfo) {
    const row: Partial<FighterRow> = getFighter(tid) ?? {}
    const skills: Record<number, readonly SkillStep[]> = {}
    for (const n of [1, 2, 3, 4] as const) if (row[`skill${n}`]?.length) skills[n] = row[`skill${n}`]!
    if (hero && isSpirit(hero)) {
      const lv = hero.vo.lingSkill ?? 0
      skills[5] = [{ type: OWN_SKILL, flv: 0, lv, id: getFighterLingSkillSubId(tid, lv || 1)?.skillId ?? 0 }]
    }
    return skills
  }
  getSkillData(hero: FighterInfo | null | undefined, skillData: readonly SkillStep[]): NewRoleSkillVo | null {
    if (!hero) return null
    const [first] = skillData
    if (isSpirit(hero) && first?.type === OWN_SKILL)
      return { lv: first.lv, skillId: first.id, skillData, fighterInfo: hero, isSpecial: true }
    const open = openSteps(skillData, breachOf(hero.vo), (type) => quenchedTo(hero.vo, type).order)
    const skillId = open.at(-1)?.id ?? 0
    return { lv: open.length, skillId: DB.ins.fighterSkinDB.getSkillId(hero.vo, skillId), skillData, fighterInfo: hero }
  }
  getQuenchingClass = ({ vo }: FighterInfo, type: number) => quenchedTo(vo, type)
  /** What a breakthrough opens, or several `from` one on: a skill (`lv` 1) or a further step of one. Of several, that in the last place. */
  skillOfBreach(hero: Pick<FighterInfo, 'vo'>, breach: number, from = breach) {
    const opened = Object.values(this.getGeneralSKill(hero.vo.tid)).flatMap((steps) =>
      steps.flatMap(({ id, lv, type, flv }, i) =>
        lv >= from && lv <= breach && quenchedTo(hero.vo, type).order >= flv ? { id, lv: i + 1 } : [],
      ),
    )
    return opened.at(-1)
  }
  /** What his last breakthrough brought. */
  getSkillStatus(hero: Pick<FighterInfo, 'vo'>) {
    const { lv } = this.skillOfBreach(hero, hero.vo.breachLevel) ?? {}
    return !lv ? SKILL.same : lv === 1 ? SKILL.new : SKILL.raised
  }
  /** The level that a skill had before a class raised it; -1 if the class didn't, or if a breakthrough is still missing. */
  getQuenchingSkill({ tab, vo }: FighterInfo, type: number, order: number) {
    const levelAt = (reached: number) => openSteps(tab[`skill${type}` as 'skill1'], breachOf(vo), () => reached).length
    const before = levelAt(order - 1)
    return before > 0 && levelAt(order) > before ? before : -1
  }
  /** Level, stars, then the level of each kind of skill. */
  private get qcParas() {
    return factorText(FACTOR.quenching).split(';').map(Number)
  }
  getQcParasLevel = (type?: number) => this.qcParas[type ? type + 1 : 0] ?? 0
  getQcParasStar = () => this.qcParas[1] ?? 0
  checkQcParas = (level: number, stars: number) => level >= this.getQcParasLevel() && stars >= this.getQcParasStar()

  // ---- What he wears

  getEquipInfo(position: number): Partial<EquipSlot> {
    const entries = factorText(FACTOR.slots)
      .split(';')
      .map((entry) => entry.match(/\d+/g)?.map(Number) ?? [])
    const found = entries.find(([slot]) => slot === position)
    if (!found) return {}
    const [, condType = 0, condValue = 0, condDay = 0] = found
    return { position, condType, condValue, condDay }
  }
  /** What still keeps a hero's place closed: "30级", "开服3天"; nothing: it is open. */
  lacksFor(slot: number, { vo }: Pick<FighterInfo, 'vo'>) {
    const { condType, condValue = 0, condDay = 0 } = this.getEquipInfo(slot)
    if (condType !== BY_LEVEL && condType !== BY_STARS) return []
    const [has, unit] = condType === BY_LEVEL ? [vo.level, '级'] : [vo.stars, '星']
    const lacks = has < condValue ? [`${condValue}${unit}`] : []
    return DB.ins.serverTimeDB.getNowDayTime() < condDay ? [...lacks, `开服${condDay}天`] : lacks
  }
  checkEquipLock = (slot: number, hero: FighterInfo) => !this.lacksFor(slot, hero).length
  /** The best free piece that is better than what he wears. */
  checkHighValue(slot: number, hero: FighterInfo): EquipDataVo | null {
    if (!this.checkEquipLock(slot, hero) || hero.vo.failureTime) return null
    const { bagDB } = DB.ins
    const mid = valueAt(hero.vo.equips, slot)
    const worn = mid > 0 ? bagDB.getEquipByMid(mid) : undefined
    if (mid > 0 && !worn) console.log('equipMidValue:', mid, 'mid:', hero.vo.pid)
    const merits = (piece?: EquipDataVo) => [piece?.vo?.quaity ?? 0, piece?.vo?.newStar ?? 0, piece?.vo?.fightValue ?? 0]
    const better = (a: number[], b: number[]) => (a.map((merit, i) => merit - b[i]!).find(Boolean) ?? 0) > 0
    return bagDB
      .getEquipByPart(slot)
      .filter(({ vo, etab }) => vo && !vo.isWear && ((etab?.occupation ?? -1) < 0 || etab?.occupation === hero.tab.fightType))
      .reduce<EquipDataVo | null>((best, piece) => (better(merits(piece), merits(best ?? worn)) ? piece : best), null)
  }
  /** The better pieces, one for each place. */
  checkEquipValue = (hero: FighterInfo) => [1, 2, 3, 4].flatMap((slot) => this.checkHighValue(slot, hero) ?? [])
  /** Whether a gem of the bag can be set into an empty place. A hero takes each only once. */
  hasEmpthStone(slot: number, pid: number, hero = DB.ins.roleDB.getFighterInfo(pid)) {
    if (!hero) return false
    const { gemItemIds = [], failureTime } = hero.vo
    if (failureTime || gemItemIds.some(({ key, value }) => key === slot && value > 0) || !this.checkEquipLock(slot, hero)) return false
    return gemUpgradeRows().some((gem) => !gemItemIds.some(({ value }) => value === gem.id) && !shortOf(inlayCost(gem)))
  }
  /** Whether a mount is free for him. */
  checkHasEmptyHorse = () => DB.ins.horseDB.checkHasEmptyHorse()
  /** Whether the bag has something better for one of his places; for a pendant's, whether a pendant or the gem beside it is missing there. */
  hasBetter(slot: number, hero: FighterInfo) {
    if (slot <= GEAR_PLACES) return !!this.checkHighValue(slot, hero)
    const { treasure = [], failureTime } = hero.vo
    const isEmpty = !treasure.some(({ key, value }) => key === slot - GEAR_PLACES && value > 0)
    const isFree = !failureTime && isEmpty && this.checkEquipLock(slot, hero)
    return (
      (isFree && DB.ins.bagDB.getAllPrecious().some(({ vo }) => vo && !vo.wear)) ||
      this.hasEmpthStone(slot + PENDANT_PLACES, hero.vo.pid, hero)
    )
  }
  /** What a hero's pendants teach him, but for one of them. */
  getPreciousSkillByPidAndTreasureId = (pid: number, treasureId = 0) =>
    (DB.ins.roleDB.getFighterInfo(pid)?.vo.treasure ?? [])
      .filter(({ value }) => value && value !== treasureId)
      .flatMap(({ value }) => DB.ins.bagDB.getPreciousByMid(value)?.vo?.skill ?? [])

  // ---- Spending

  /** Whether he must be kept; if told to, a question says why and leads to where he is freed. */
  isFighterLimit(hero: AnyHero, showAlert = false) {
    const reason = reasonsToKeep.find(({ holds }) => holds(hero))
    if (reason && showAlert) ask(reason.question, { yes: () => this.leadTo(reason, hero) })
    return !!reason
  }
  // Where he is freed.
  confirmToMainInsArrayingView = () => ModuleMgr.arrayingModule?.openMainInsArrayingView()
  confirmToFighterView = (hero: AnyHero, index?: number) => mvc.open('NewRoleCultivateView', { info: current(hero)!, index })
  confirmToFighterZhanFaView = (hero: AnyHero) => this.confirmToFighterView(hero, TACTICS)
  confirmToFighterPotentialView = (hero: AnyHero) => mvc.open('PotentialView', current(hero)!)
  private leadTo({ way }: ReasonToKeep, hero: AnyHero) {
    this.closeAllFighterSelectView() // they would lie over where the way leads
    way(hero)
  }
  closeAllFighterSelectView() {
    for (const name of PICKERS) {
      const view = mvc.getView(name)
      if (view?.isOpen) mvc.closeView(view)
    }
  }
}
DB.ins.newRoleDB = new NewRoleDB()

reasonsToKeep.unshift(
  {
    holds: (hero) => !!DB.ins.arrayingDB?.isInMainInsArraying(hero),
    question: '该武将已在主线关卡中上阵，是否前往调整？',
    way: DB.ins.newRoleDB.confirmToMainInsArrayingView,
  },
  {
    holds: ({ vo }) => DB.ins.roleDB.getFighterInfo(vo.pid)?.vo.lock === 1,
    question: '该武将已上锁，是否前往解锁？',
    way: (hero) => DB.ins.newRoleDB.confirmToFighterView(hero),
  },
)
