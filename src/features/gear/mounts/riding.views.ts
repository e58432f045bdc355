/*
 * Lets the player choose a mount for a hero, and shows one mount with its rider. The two windows
 * lead to each other: a row of the choice opens the details, and the details of a ridden mount can
 * open the choice for its rider. Putting on, exchanging and taking off all go through
 * `requestWearHorse`, with the hero first and the mount second.
 */
import { drawSkill } from '#cells/cards'
import { drawStars } from '#cells/stars'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { spots, wearOrder } from '#play'
import { DB } from '#state'
import { type Wearable, wearWin } from '#windows/wear'
import { drawMount, NewHorseInfoViewUI } from './riding.layout'

/** Mounts for a hero. */
export class SelectHorseView extends wearWin({ title: '更换', worn: '装备中' })<number> {
  static NAME = 'SelectHorseView'
  override here() {
    return DB.ins.roleDB.getFighterInfo(this.param)?.vo.horseId
  }
  override offer() {
    const { param: pid } = this
    const { requestWearHorse } = ModuleMgr.horseModule
    const mounts = DB.ins.horseDB.getHorseVos()
    // `vo` is surely there, as `getHorseVos` gives only mounts that are his.
    const worn = mounts.find(({ vo }) => vo!.partnerId === pid)
    return {
      rows: wearOrder(
        mounts,
        worn,
        ({ vo }) => vo!.partnerId,
        ({ power }) => power,
      ).map((mount): Wearable => {
        const { id, tab, level, power, vo } = mount
        const isWorn = mount === worn
        return {
          item: (cell) => drawMount(cell, mount),
          name: tab.name,
          quality: tab.quality,
          lines: [`等级：${level}`, `战力：${power}`],
          wearer: vo!.partnerId,
          label: isWorn ? '脱 下' : '装 备',
          // Mount 0 means none: the worn one is taken off, any other is put on.
          tap: () => requestWearHorse(pid, isWorn ? 0 : id),
          look: { label: '查 看', tap: () => mvc.open('NewHorseInfoView', { horseId: id, show: false }) },
        }
      }),
      none: '暂无可更换',
      go: { label: '前 往', tap: () => spots.open('hunt/mounts') },
    }
  }
}

/** One of the player's mounts. On a hero it can be exchanged or taken off. */
export class NewHorseInfoView extends panel(NewHorseInfoViewUI)<{ horseId: number; show: boolean }> {
  static NAME = 'NewHorseInfoView'
  override layer = MvcConst.TOP_LAYER
  override lv = MvcConst.VIEW_LV_3
  /** Who rides it. */
  override here() {
    return DB.ins.horseDB.getHorseVo(this.param.horseId)?.vo?.partnerId
  }
  override draw() {
    const { ui } = this
    const { horseId, show } = this.param
    const mount = DB.ins.horseDB.getHorseVo(horseId)
    // The window is given an id, not a record, so the mount is looked up at each draw, and without
    // one that is his there is nothing to show.
    if (!mount) return this.close()
    const { tab, level, star, power, vo } = mount
    const rider = vo!.partnerId
    drawMount(ui.item, mount)
    ui.horseName.text = `${tab.name} Lv.${level}`
    ui.horseName.color = DB.ins.bagDB.getColorByQuatily(tab.quality)
    ui.pointlb.text = `战力：${power}`
    ui.fighterlb.text = `穿戴者：${DB.ins.roleDB.getFighterInfo(rider)?.fighterName ?? '无'}`
    ui.attrList.dataSource = mount.calHorseTotalAttr()
    drawSkill(mount.getPreSkill(), ui.skillIcon, ui.skillName, ui.descLab)
    drawStars(ui.skillStars, star)
    // The buttons need both a caller that wants them and a rider. The choice of mounts opens this
    // window with `show` false, so it can't lead back into itself.
    ui.btnBox.visible = show && !!rider
    ui.btnForge.setClickHandler(() => ModuleMgr.horseModule.requestWearHorse(rider, 0))
    ui.opBtn.setClickHandler(() => {
      // This window closes before the next one opens, here as with the exchange below.
      this.close()
      mvc.open('HorseSecondView', mount)
    })
    ui.btnUp.setClickHandler(() => {
      this.close()
      mvc.open('SelectHorseView', rider)
    })
  }
}
