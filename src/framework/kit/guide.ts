import type { Component } from './component'

/** Controls by the names under which the new-player guide looks for them. */
export class GuideMgr {
  private static instance?: GuideMgr
  static getInstance() {
    GuideMgr.instance ??= new GuideMgr()
    return GuideMgr.instance
  }
  /** The last one to take a name has it; once that is gone, the one before it. */
  private readonly all = new Map<string, Component[]>()
  add(name: string, control: Component) {
    this.remove(name, control)
    this.all.set(name, [...(this.all.get(name) ?? []), control])
  }
  get(name: string) {
    return this.all.get(name)?.at(-1)
  }
  /** Without a control nobody has the name any more. */
  remove(name: string, control?: Component) {
    const left = control ? (this.all.get(name) ?? []).filter((one) => one !== control) : []
    if (left.length) this.all.set(name, left)
    else this.all.delete(name)
  }
}
