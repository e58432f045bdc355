import { StringUtils } from '#base'
import { drawItem, writeName } from '#cells/draw-item'
import { flash } from '#cells/films'
import { ImgUrlUtil } from '#cells/img-url-util'
import '#features/gear/pendants/pendants.store'
import { panel } from '#framework/live'
import type { Box } from '#kit'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { pay, wearOrder } from '#play'
import { AttributeUtils, ColorQuality, DB, EquipDataVo, getEquip, getEquipRefine, getEquipS, getItemNew, type Item, refined } from '#state'
import type { ChangeEquipInfo } from '#state/item-info'
import { type Wearable, wearWin } from '#windows/wear'
import { equipProfessionAlertUI, newEquipInfoViewUI } from './equipment.layout'

declare module '#names' {
  interface Views {
    EquipInfoView2: ChangeEquipInfo
    NewEquipChangeView: ChangeEquipInfo
    EquipProfessionAlert: number
  }
}
const ON_HERO = 3
const IN_LIST = 1
const GREEN = '#60c682'
const STAR_TOWER = 501
const LENT_HELP = 307001
/** The first two currencies are no thing that runs short. */
const MONEY = 2

/** Fighters of a kind, or of a camp. */
const whom = (isKind: boolean, key: number) => {
  const { getpfName, getCampName } = DB.ins.preciousDB
  return {
    name: isKind ? getpfName(key) : getCampName(key),
    icon: `common_json.${isKind ? 'fighter' : 'smallcamp'}_${key}` as const,
  }
}
/** "猛将武将穿戴基础属性提升25%" */
const inscriptionOf = ({ vo }: EquipDataVo) => {
  const { professionDecide, professionAttr } = vo ?? {}
  if (!professionAttr?.key) return
  const isKind = professionDecide === 1
  return { isKind, ...whom(isKind, professionAttr.key), percent: professionAttr.value / 100 }
}
/** Shines when the piece has been inscribed since `before`, also if it says the same again. */
const shine = (eff: Box, { vo }: EquipDataVo, before?: object) => {
  const words = vo?.professionAttr
  if (before && before !== words) flash(eff, 'UI2010_1', { scale: 1.4 })
  return words
}
const fits = ({ vo }: EquipDataVo, pid = vo?.belondTo ?? 0) => {
  const hero = DB.ins.roleDB.getFighterInfo(pid)
  const { professionDecide, professionAttr } = vo ?? {}
  return !!hero && professionAttr?.key === (professionDecide === 1 ? hero.tab.fightType : hero.camp)
}
/** Strengthening ends in fractions, which the server leaves out. */
const attrs = ({ vo, etab }: EquipDataVo): readonly Item[] =>
  (vo ? DB.ins.bagDB.getEquipArr(vo.mid) : (etab?.attr ?? [])).map(({ id, num }) => ({ id, num: Math.round(num) }))
const firstOf = (piece: EquipDataVo) => AttributeUtils.attributeToString(attrs(piece).slice(0, 1))
const random = ({ vo }: EquipDataVo) => (vo?.randAttr?.key ? AttributeUtils.oneToStr({ id: vo.randAttr.key, num: vo.randAttr.value }) : '')
/** What refining has added, and what its cells have rolled. */
const refinement = ({ itemId, rolled, vo }: EquipDataVo) => {
  const row = getEquipRefine(itemId)
  if (!row || !vo?.refineLv) return ''
  const rolls = rolled.map(
    ({ quality, ...one }) => `<font color='#${ColorQuality.getColorStringByQuality(quality)}'>${AttributeUtils.oneToStr(one)}</font>`,
  )
  return [`精炼+${vo.refineLv}：${AttributeUtils.attributeToString(refined(row, vo.refineLv), '  ')}`, rolls.join('  ')]
    .filter(Boolean)
    .join('\n')
}
/** What has been spent on it: whoever chooses between two pieces wants to know. */
const levelsOf = ({ vo }: EquipDataVo) =>
  [vo?.strengthLv ? `强化等级:${vo.strengthLv}` : '', vo?.refineLv ? `精炼等级:${vo.refineLv}` : ''].filter(Boolean).join('  ')
const gives = (piece: EquipDataVo) => [firstOf(piece), random(piece)].filter(Boolean).join('  ')
const setText = ([first, ...more]: ReturnType<typeof DB.ins.bagDB.getEquipSuitAttr>[number]) => {
  if (!first) return ''
  const text = `套装（${Math.min(first.cur, first.act)}/${first.act}）：${AttributeUtils.attributeToString([first, ...more], '  ')}`
  return first.cur >= first.act ? `<font color='${GREEN}'>${text}</font>` : text
}
/** All that belongs together, what the hero wears of it in green. */
const setMembers = ({ etab, vo }: EquipDataVo) => {
  const worn = vo?.belondTo ? DB.ins.bagDB.getAllEquip().filter((one) => one.vo?.belondTo === vo.belondTo) : []
  const names = [...new Set(etab?.suit?.flatMap((suit) => getEquipS(suit)?.equipId ?? []))].map((id) => {
    const name = getItemNew(id)?.name ?? ''
    return worn.some(({ itemId }) => itemId === id) ? `<font color='${GREEN}'>${name}</font>` : name
  })
  return names.length ? `部件：${names.join('、')}` : ''
}
const inscriptionMark = (piece: EquipDataVo) => {
  const words = inscriptionOf(piece)
  return words ? `(${words.name}穿戴基础属性提升${words.percent}%)` : ''
}
const pieceOf = ({ itemInfo }: ChangeEquipInfo) => {
  const piece = itemInfo && (itemInfo instanceof EquipDataVo ? itemInfo : new EquipDataVo(itemInfo.itemId))
  return (piece?.vo && DB.ins.bagDB.getEquipByMid(piece.vo.mid)) || piece // its record may have changed since
}

export class EquipInfoView2 extends panel(newEquipInfoViewUI)<ChangeEquipInfo> {
  static NAME = 'EquipInfoView2'
  override layer = MvcConst.TOP_LAYER
  private read?: object
  override onOpen(param: ChangeEquipInfo) {
    this.read = undefined
    super.onOpen(param)
  }
  /** Who wears it. */
  override here() {
    return pieceOf(this.param)?.vo?.belondTo
  }
  override draw() {
    const { ui } = this
    const { type, pid = 0, openType = 0 } = this.param
    const piece = pieceOf(this.param)
    if (!piece?.etab) return this.close()
    const { etab, vo } = piece
    drawItem(ui.item, piece)
    writeName(ui.nameLb, piece.itemId)
    const kinds = DB.ins.newRoleDB.POSTION_NAME[etab!.occupation ?? -1]
    ui.kindLb.text = `${DB.ins.newRoleDB.equipName[etab!.type] ?? ''}${kinds ? `　${kinds}专属` : ''}`
    ui.powerLb.text = vo ? `战力：${vo.fightValue}` : ''
    const sets = vo ? DB.ins.bagDB.getEquipSuitAttr(vo.mid) : []
    ui.descLb.text = [
      AttributeUtils.attributeToString(attrs(piece), '  '),
      random(piece),
      refinement(piece),
      ...sets.map(setText),
      setMembers(piece),
    ]
      .filter(Boolean)
      .join('<br/>')
    const words = inscriptionOf(piece)
    const text = words && `${words.name}武将穿戴基础属性提升${words.percent}%`
    ui.inscription.text = text ? (fits(piece, pid) ? `<font color='${GREEN}'>${text}</font>` : text) : ''
    ui.imgType.skin = words?.icon ?? ''
    this.read = shine(ui.uniEffBox, piece, this.read)

    const isLent = !!DB.ins.roleDB.getFighterInfo(pid)?.vo.failureTime
    const canAct = !openType && !isLent && !!vo
    const onHero = canAct && type === ON_HERO
    ui.btnDown.visible = onHero
    ui.btnUp.visible = onHero
    ui.btnStrong.visible = onHero && !!etab!.forgingLv?.length
    ui.btnForge.visible = onHero && ModuleMgr.newForgeModule.canRefine(etab!.id)
    ui.resetLink.visible = canAct && type !== IN_LIST && !!etab!.cost?.length
    ui.imgTrialHelp.visible = isLent && type === ON_HERO // why nothing can be done with it
    ui.imgTrialHelp.setClickHandler(() => mvc.open('TipsShow', LENT_HELP))
    ui.resetLink.label = words ? '重置铭刻' : '铭 刻'
    ui.btnDown.setClickHandler(() => ModuleMgr.bagModule.downEquip(pid, piece))
    ui.btnUp.setClickHandler(() => {
      if (!vo?.belondTo) return ModuleMgr.bagModule.upEquip(pid, piece)
      mvc.open('NewEquipChangeView', this.param)
      this.close()
    })
    ui.btnStrong.setClickHandler(() => {
      mvc.open('RoleEquipUpView', piece)
      this.close()
    })
    ui.btnForge.setClickHandler(() => {
      ModuleMgr.newForgeModule.openRefine(vo!.mid)
      this.close()
    })
    ui.resetLink.setClickHandler(() => (words ? mvc.open('EquipProfessionAlert', vo!.mid) : this.inscribe(piece)))
  }
  private inscribe({ etab, vo }: EquipDataVo) {
    const cost = etab!.cost!
    const price = cost.map(({ id, num }) => `${StringUtils.numberToShortString(num)}${getItemNew(id)?.name}`).join()
    pay(cost, () => ModuleMgr.equipmentModule.inscribe(vo!.mid), { ask: `是否花费 ${price} 进行铭刻？` })
  }
}

/** Pieces that a hero could wear in one place. */
export class NewEquipChangeView extends wearWin({ title: '装备穿戴', hasNow: true })<ChangeEquipInfo> {
  static NAME = 'NewEquipChangeView'
  private get now() {
    const { pid, part = 0 } = this.param
    return DB.ins.bagDB.getEquipByPart(part).find(({ vo }) => !!pid && vo?.belondTo === pid)
  }
  override here() {
    return this.now?.vo?.mid
  }
  override offer() {
    const { pid = 0, part = 0 } = this.param
    const { now } = this
    const hero = DB.ins.roleDB.getFighterInfo(pid)
    const all = DB.ins.bagDB.getEquipByPart(part)
    const pieces = all.filter(
      ({ vo, etab }) => vo && !vo.belondTo && ((etab?.occupation ?? -1) < 0 || etab?.occupation === hero?.tab.fightType),
    )
    return {
      now: now
        ? { item: now, lines: [gives(now), levelsOf(now), inscriptionMark(now)].filter(Boolean) }
        : { name: '未穿戴装备哦！', lines: [] },
      rows: wearOrder(
        pieces,
        undefined,
        () => 0,
        ({ vo }) => vo!.fightValue,
        ({ vo }) => vo!.quaity,
        ({ etab }) => etab?.star ?? 0,
        ({ itemId }) => -itemId,
      ).map(
        (piece): Wearable => ({
          item: piece,
          lines: [gives(piece), levelsOf(piece), inscriptionMark(piece)].filter(Boolean),
          tap: () => {
            ModuleMgr.bagModule.upEquip(pid, piece)
            ModuleMgr.guideModule?.goNextStep('WEAR_BTN')
          },
        }),
      ),
      none: '暂无可替换装备，可前往【星楼】获取',
      go: { label: '前往星楼', tap: () => DB.ins.isOpenFunc(STAR_TOWER, true) && mvc.open(STAR_TOWER) },
    }
  }
}

/** Whether an inscription is to be written anew. */
export class EquipProfessionAlert extends panel(equipProfessionAlertUI)<number> {
  static NAME = 'EquipProfessionAlert'
  override layer = MvcConst.TOP_LAYER
  override isClickBlank = true
  private read?: object
  override onOpen(param: number) {
    this.read = undefined
    super.onOpen(param)
  }
  override draw() {
    const { ui } = this
    const piece = DB.ins.bagDB.getEquipByMid(this.param)
    const words = piece && inscriptionOf(piece)
    if (!piece || !words) return this.close()
    const { isKind } = words
    const wearer = DB.ins.roleDB.getFighterInfo(piece.vo!.belondTo)
    const own = wearer && (isKind ? wearer.tab.fightType : wearer.camp)
    const what = isKind ? '职业' : '阵营'
    ui.ownBox.visible = !!own
    if (own) {
      ui.ownLb.text = `当前武将${what}：【${whom(isKind, own).name}】`
      ui.curType.skin = whom(isKind, own).icon
    }
    ui.text.text = `装备${what}加成：【${words.name}】穿戴属性额外加成<font color='${GREEN}'>${words.percent}%</font>`
    ui.imgType.skin = words.icon
    this.read = shine(ui.uniEffBox, piece, this.read)
    const all = getEquip(piece.itemId)?.cost ?? []
    const cost = all.find(({ id }) => id > MONEY) ?? all[0]
    if (!cost) return this.close()
    ui.imgCost.skin = ImgUrlUtil.getMiddleItemById(cost.id)
    ui.costLb.text = `${DB.ins.bagDB.getItemNumById(cost.id)}/${cost.num}`
    ui.btnOk.setClickHandler(() => pay(all, () => ModuleMgr.equipmentModule.inscribe(this.param)))
  }
}
