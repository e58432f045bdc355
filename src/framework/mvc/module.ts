import type { Modules } from '#names'
import { set } from '#set'
import { BasicCore } from './core'
import type { View } from './view'

/** A feature's long-lived half: sends its requests and hears its pushes. */
export class Module extends BasicCore {
  constructor(name = '') {
    super()
    this.name = name
  }
  /** Once, when the module is registered: the place to listen. */
  init() {}
  /** After each login and reconnect: asks for the feature's first data. */
  takeServer() {}
  /** Gets each of its views when it is made. */
  $addView(_view: View<unknown>) {}
}

/** All modules by name. Putting one in registers it. */
export const ModuleMgr = new Proxy({} as Modules, {
  set(all, name: string, module: unknown) {
    set(all, { [name]: module })
    if (module instanceof Module) {
      module.name = name
      module.init()
    }
    return true
  },
})
