import '#features/events/activity-control/activity-control.module'
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun, type Reply, request } from '#net/messages'
import { Net } from '#net/socket'
import { Draw, GlobalFuc, keepEvent, oneByOne, runningEvent } from '#play'
import { DB, type Item, PC, packsOf } from '#state'
import './layered-dig.messages'
import type { Broken, SecretTreasureDB } from './layered-dig.store'
import './layered-dig.store'
import { TREASURE } from './rules'

declare module '#names' {
  interface Notices {
    SECRETTREASURE_INFO: []
  }
  interface Modules {
    secretTreasureModule: SecretTreasureModule
  }
  interface Stores {
    secretTreasureDB: SecretTreasureDB
  }
  interface Views extends Record<(typeof views)[number], undefined> {}
}
const views = [
  'SecretTreasureMainView',
  'SecretTreasureGift',
  'SecretTreasureReward',
  'SecretTreasureRewardPreView',
  'SecretTreasureRewardPreView2',
] as const
mvc.later(() => import('./layered-dig.views'), PC.SECRET_TREASURE, ...views)

const db = DB.ins.secretTreasureDB
interface Dug {
  cell: Broken
  reward: Item[]
  isTreasure: boolean
}

export class SecretTreasureModule extends Module {
  /** The open pit breaks the block first. */
  readonly drawn = new Draw<Dug>(({ cell, reward, isTreasure }) => {
    db.addBroken(cell)
    if (isTreasure) GlobalFuc.showReward2(reward)
    else for (const one of reward) ModuleMgr.popitemModule.pop(one) // sixteen windows a layer would be in the way
  })
  private readonly step = oneByOne()
  override init() {
    Net.cmds.on(MsgConst.S_SECRE_TREASURE_GET_INFO, this.know)
  }
  override takeServer = keepEvent(PC.SECRET_TREASURE, db, {
    at: { 'icon/2200': { red: db.secretTreasureRed }, [`route/${packsOf(2200)}`]: { open: () => mvc.open('SecretTreasureGift') } },
    ask: () => this.reqGetInfo(),
    views,
  })
  /** Whatever comes after the end tells of nothing. */
  private readonly know = (info: Reply<'SECRE_TREASURE_GET_INFO'>) => void (runningEvent(PC.SECRET_TREASURE) && db.setInfo(info))
  reqGetInfo = () => MsgFun.secretTreasure_SecretTreasureGetInfo(this.know)
  reqeRaffle = (cell: number) =>
    this.drawn.ask((back, refused) =>
      MsgFun.secretTreasure_SecretTreasureRaffle(
        cell,
        ({ data }) => {
          const held = { key: data.value, value: Number(data.valueStr) }
          const { type, reward = [] } = db.findOf(held.key, held.value) ?? {}
          back({ cell: { key: data.key, value: held }, reward, isTreasure: type === TREASURE })
        },
        undefined,
        refused,
      ),
    )
  /** Lasts until the new state is there: what still shows as it was could be taken twice. */
  private take(send: (back: () => void, refused: () => void) => void) {
    this.step<void>((done, refused) => send(() => MsgFun.secretTreasure_SecretTreasureGetInfo(() => done(), undefined, refused), refused))
  }
  reqReceiveFreeGift = (id: number) => this.take(request(MsgFun.secretTreasure_SecretTreasureReceiveFreeGift, id))
  reqNextLayers = () => this.take(request(MsgFun.secretTreasure_SecretTreasureNextLayers))
  reqReceiveTaskReward = (layer: number, choice: number) =>
    this.take(request(MsgFun.secretTreasure_SecretTreasureReceiveTaskReward, layer, choice))
}
ModuleMgr.secretTreasureModule = new SecretTreasureModule()
