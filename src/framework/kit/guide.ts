import type { Component } from './component'

/** Controls by the names under which the new-player guide looks for them. */
export class GuideMgr {
  private static instance?: GuideMgr
  static getInstance() {
    GuideMgr.instance ??= new GuideMgr()
    return GuideMgr.instance
  }
  private readonly all = new Map<string, Component>()
  add(name: string, control: Component) {
    this.all.set(name, control)
  }
  get(name: string) {
    return this.all.get(name)
  }
  /** With a control: only if the name still leads to it. A newer one may hold it by now. */
  remove(name: string, control?: Component) {
    if (!control || this.all.get(name) === control) this.all.delete(name)
  }
}
