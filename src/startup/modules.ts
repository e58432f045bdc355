import { ModuleMgr } from '../framework/mvc'

/** What start-up asks of the game's modules. One that isn't there is passed over. */
interface Asked {
  sceneModule: { sendToEnter(scene: number, force?: boolean): void; clearLoop(): void }
  incomeModule: { askOfflineInfo(): void }
  vipModule: { getVipInfo(): void }
  battleModule: { clearAll(): void }
  /** Whether the first main task stands at that step. */
  taskModule: { isFirstStep(step: number): boolean }
  roleModule: { regetFightList(): void }
  newRechargeModule: { askChargeView?(): void }
}
export const modules = ModuleMgr as unknown as Partial<Asked>
