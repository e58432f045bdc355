import { ClassUtils, StringUtils } from '#base'
import { set } from '#set'
import type { BasicCore } from './core'

/** A class that is known by a name of its own, and perhaps by a function id. */
export type Named<Core extends BasicCore = BasicCore> = (new () => Core) & { NAME?: string; ID?: number }
interface Bean<Core extends BasicCore = BasicCore> {
  name: string
  id: number
  instance?: Core
  readonly clazz: Named<Core>
}
interface Configured {
  config?: object
}

/** A class has a name of its own: minifiers change that of the code, and a base's belongs to the base. */
export const nameOf = (clazz: Named) => {
  if (!Object.hasOwn(clazz, 'NAME')) throw new Error(`需要注册 NAME 属性：${clazz.name}`)
  return StringUtils.uncapitalize(clazz.NAME!)
}

/** The steps by which classes become known and views are made. */
export const MvcUtils = {
  /** Enters what is known of a class under its name and id, which no other may have. */
  regIdName<B extends Bean>(beans: Map<string | number, B>, clazz: Named, bean: B) {
    const name = nameOf(clazz)
    const id = (Object.hasOwn(clazz, 'ID') && clazz.ID) || 0
    const other = beans.get(id)
    if (beans.has(name)) throw new Error(`${name}已经注册过，出现相同名字！${clazz.name}`)
    if (other) throw new Error(`${other.name}已经注册过，出现相同ID！${other.clazz.name} class2:${clazz.name}`)
    clazz.NAME = name
    for (const key of id ? [name, id] : [name]) beans.set(key, bean)
    return set(bean, { name, id } as Partial<B>)
  },
  /** What has a name or id already keeps it. */
  setIdName(core: BasicCore, { name, id }: Pick<Bean, 'name' | 'id'>) {
    core.name ||= name
    core.id ||= id
  },
  createCore<Core extends BasicCore>(bean: Bean<Core>) {
    bean.instance ??= new bean.clazz()
    return bean.instance
  },
  /** Under which it can be opened and closed. */
  getViewKey: (core: BasicCore) => core.id || core.name || ClassUtils.getClassName(ClassUtils.forInstance(core)),

  /** Each gets the other as a member of the other's name. */
  mvcInject(one: { name: string }, other: { name: string }) {
    Object.assign(one, { [other.name]: other })
    Object.assign(other, { [one.name]: one })
  },
  eachInject: (one: { name: string }, other: { name: string }) => MvcUtils.mvcInject(one, other),

  /** The object's own settings, if they are of that class; else new ones with the same values. */
  createConfig: <C extends object>({ config }: Configured, Config: new () => C): C =>
    config instanceof Config ? config : MvcUtils.copyConfig({ config }, new Config()),
  copyConfig: <C extends object>({ config }: Configured, into: C): C => Object.assign(into, config),
}
