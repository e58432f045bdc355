import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgFun, type Reply, request } from '#net/messages'
import { Draw, GlobalFuc, keepFresh, oneByOne, spots } from '#play'
import { DB, getEquipRefine, type Item, PC } from '#state'
import './forge.messages'
import './forge.store'

declare module '#names' {
  interface Notices {
    FORGE_GRADES: []
  }
  interface Modules {
    newForgeModule: NewForgeModule
  }
  interface Views {
    /** The page to begin with. */
    NewForgeView: number | undefined
    /** `closed`: however it closes, nothing stays chosen. */
    ForgeCombineTipsView: { products: Item[]; cost: Item[]; go: () => void; closed: () => void }
    ForgeEquipSelView: undefined
    /** A cell of the piece on the refining page, from 0. */
    ForgeRefinePreView: { cell: number; isOpen: boolean }
    ForgeEquipRefineAlert: number
    ForgeSmeltTipsView: { mids: number[]; rewards: Item[]; closed: () => void }
    ForgeSmeltSetView: undefined
  }
}
const REFINE = 8012
/** Its pages for equipment. */
const COMBINE = 0
const REFINING = 1
const SMELT = 2
/** Three pieces that the player has chosen are combined, or all that a plan uses up. */
export const CHOSEN = 0
export const ALL = 1

mvc.later(
  () => import('./forge.views'),
  PC.FORGE_ID,
  'NewForgeView',
  'ForgeCombineTipsView',
  'ForgeEquipSelView',
  'ForgeRefinePreView',
  'ForgeEquipRefineAlert',
  'ForgeSmeltTipsView',
  'ForgeSmeltSetView',
)
spots.add('city/forge', { func: PC.FORGE_ID, red: () => spots.red('forge') })
spots.add(`forge/${COMBINE}`, { page: async () => (await import('./forge.views')).ForgeSubPage1, red: DB.ins.newForgeDB.checkForgeRed })
spots.add(`forge/${REFINING}`, { func: REFINE, page: async () => (await import('./forge.views')).ForgeSubPage3 })
spots.add(`forge/${SMELT}`, { page: async () => (await import('./forge.views')).ForgeSubPage2 })

export class NewForgeModule extends Module {
  /** The piece on the refining page. */
  refining = 0
  /** Grades that are melted down as they come, and chosen with one tap. */
  grades: number[] = []
  /** What the fire brings, shown once its animation is through. */
  readonly fire = new Draw<Reply<'EQUIP_SMELT'>>(({ rewards }) => {
    GlobalFuc.showReward(rewards)
    mvc.send('UPDATE_FORGE_EQUIP_SEL', true)
  })
  /** One step at a time. Whoever opens a cell is shown what it holds. */
  private readonly step = oneByOne()

  override takeServer = keepFresh({ func: PC.FORGE_ID, ask: () => MsgFun.equip_EquipSmeltInfo(this.takeGrades, this) })
  private takeGrades({ grades }: Reply<'EQUIP_SMELT_INFO'>) {
    this.grades = grades
    mvc.send('FORGE_GRADES')
  }
  canRefine = (equip: number) => DB.ins.isOpenFunc(REFINE) && !!getEquipRefine(equip)
  openRefine(mid: number) {
    this.refining = mid
    mvc.open('NewForgeView', REFINING)
  }
  sendEquipComine(type: typeof CHOSEN | typeof ALL, mids: number[]) {
    this.fire.ask(request(MsgFun.equip_EquipCombine, type, mids))
  }
  smelt(mids: number[]) {
    this.fire.ask(request(MsgFun.equip_EquipSmelt, mids))
  }
  equipRefine(mid: number) {
    const { itemId = 0, vo } = DB.ins.bagDB.getEquipByMid(mid) ?? {}
    const opens = vo && getEquipRefine(itemId)?.needLv.includes(vo.refineLv + 1)
    this.step(request(MsgFun.equip_EquipRefine, mid), () => void (opens && mvc.open('ForgeEquipRefineAlert', mid)))
  }
  /** `locks`: cells that stay as they are, from 0. */
  equipReforge(mid: number, locks: number[]) {
    this.step(request(MsgFun.equip_EquipReforge, mid, locks))
  }
  setGrades = (grades: number[]) =>
    this.step(request(MsgFun.equip_EquipSmeltSet, grades), (reply) => {
      this.takeGrades(reply)
      mvc.closeView('ForgeSmeltSetView')
    })
}
ModuleMgr.newForgeModule = new NewForgeModule()
