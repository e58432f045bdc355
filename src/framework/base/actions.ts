import type { Fn } from './callback'
import { Dictionary, HashMap, type IDestory } from './maps'

/** How actions of one name get along, and the members through which an action is given its actor and parameter. */
export const ActionConsts = {
  /** Side by side. */
  SAME: 0,
  /** A new one ends the running one. */
  ALONE: 1,
  /** One after the other. */
  QUEUE: 2,
  INJECT_ACTOR: 'injectActor',
  INJECT_PARAM: 'injectParam',
  INJECT_SET_PARAMS: 'injectSetParams',
} as const
type Policy = 0 | 1 | 2

/** An action that ends tells its actor. */
export interface Actor {
  delAction(action: BasicAction, destroy: boolean): void
}
export interface IAction extends IDestory {
  initAction(callback?: Fn | null, receiver?: unknown, param?: unknown): void
  setName(name: string): void
  getName(): string
  setType(type: Policy): void
  getType(): Policy
  start(actor: Actor): void
}

export class BasicAction implements IAction {
  /** A getter, since a field would keep the class in every build. */
  static get NAME() {
    return 'BasicAction'
  }
  mType: Policy = ActionConsts.SAME
  mName = BasicAction.NAME
  mCallBack?: Fn | null
  mThisObj?: unknown
  mParam?: unknown
  mActor?: Actor
  mIsStart = false
  isDestory = false
  initAction(callback?: Fn | null, receiver?: unknown, param?: unknown) {
    this.mCallBack = callback
    this.mThisObj = receiver
    this.mParam = param
  }
  setName(name: string) {
    this.mName = name
  }
  getName() {
    return this.mName
  }
  setType(type: Policy) {
    this.mType = type
  }
  getType() {
    return this.mType
  }
  start(actor: Actor) {
    if (this.mIsStart) throw new Error(`重复调用start了${this}`)
    this.mIsStart = true
    this.isDestory = false
    this.mActor = actor
    const own = this as unknown as Record<string, unknown>
    const setParams = own[ActionConsts.INJECT_SET_PARAMS]
    if (ActionConsts.INJECT_ACTOR in this) own[ActionConsts.INJECT_ACTOR] = actor
    if (ActionConsts.INJECT_PARAM in this) own[ActionConsts.INJECT_PARAM] = this.mParam
    else if (typeof setParams === 'function') setParams.call(this, this.mParam)
    this.onStart()
  }
  destroy() {
    if (this.isDestory) return
    this.isDestory = true
    this.mIsStart = false
    const { mActor, mCallBack, mThisObj } = this
    mActor?.delAction(this, false)
    this.onDestory()
    mCallBack?.apply(mThisObj, mCallBack.length === 1 ? [mActor] : [])
    this.mCallBack = this.mActor = undefined
  }
  protected onStart() {}
  protected onDestory() {}
}

/** Actions of one name that wait for each other. */
export class QueueActionProxy {
  private readonly actions: BasicAction[] = []
  private actor?: Actor
  get isEmpty() {
    return !this.actions.length
  }
  addAction(action: BasicAction) {
    this.actions.push(action)
  }
  start(actor: Actor) {
    this.actor = actor
    this.actions[0]?.start(actor)
  }
  /** The action has ended, or needn't begin any more. */
  actAction(action: BasicAction) {
    const at = this.actions.indexOf(action)
    if (at < 0) return
    this.actions.splice(at, 1)
    if (!at) this.actions[0]?.start(this.actor!)
  }
}

/** Runs the actions of one actor, whose `delAction` passes on to the one here. */
export class ActorProxyer {
  private readonly running = new HashMap<BasicAction>()
  private readonly queues = new HashMap<QueueActionProxy>()
  /** The names under which further actions of one name run. */
  private readonly keys = new Dictionary<BasicAction, string>()
  private count = 0
  constructor(private actor: Actor) {}
  setActor(actor: Actor) {
    this.actor = actor
  }
  act(action: BasicAction, callback?: Fn | null, receiver?: unknown, param?: unknown) {
    action.initAction(callback, receiver, param)
    const name = action.getName()
    if (action.getType() === ActionConsts.QUEUE) {
      const running = this.queues.get(name)
      const queue = running ?? new QueueActionProxy()
      queue.addAction(action)
      if (running) return true
      this.queues.put(name, queue)
      queue.start(this.actor)
      return true
    }
    const before = this.running.get(name)
    if (before && action.getType() === ActionConsts.SAME) {
      const key = name + ++this.count
      this.keys.put(action, key)
      this.running.put(key, action)
    } else {
      this.delAction(before)
      this.running.put(name, action)
    }
    action.start(this.actor)
    return true
  }
  delAction(action?: BasicAction | null, destroy = true) {
    if (!action) return
    const name = action.getName()
    if (action.getType() === ActionConsts.QUEUE) {
      if (destroy) action.destroy() // comes back here if it had begun
      const queue = this.queues.get(name)
      queue?.actAction(action)
      if (queue?.isEmpty) this.queues.remove(name)
      return
    }
    const key = this.keys.remove(action) ?? name
    if (this.running.get(key) === action) this.running.remove(key)
    if (destroy) action.destroy()
  }
}
