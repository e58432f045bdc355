import { attempt, type Fn } from './callback'

export interface NoticeData {
  listener: Fn
  thisObj: object
  isOnce: boolean
}
/** Hears a notice by its member of that name, or else by `update`. */
export interface IObserver {
  update?: Fn
}
export interface ISubjects {
  on(name: string, listener: Fn, thisObj: object): NoticeData | undefined
  once(name: string, listener: Fn, thisObj: object): NoticeData | undefined
  off(name: string, listener: Fn, thisObj: object): void
  offs(thisObj: object): void
  send(name: string, ...values: unknown[]): void
  notice(name: string, values: readonly unknown[]): void
}

const entry = (listener: Fn, thisObj: object, isOnce: boolean): NoticeData => {
  if (!thisObj) throw new Error('thisObj不能为空')
  return { listener, thisObj, isOnce }
}
const handlerOf = (observer: IObserver, name: string) => {
  const own = (observer as Record<string, unknown>)[name]
  return (typeof own === 'function' ? own : observer.update) as Fn
}

/** Listeners by notice name. Lists are replaced, never changed, so that a running dispatch keeps the one it began with. */
export class Subjects implements ISubjects {
  private readonly lists = new Map<string, readonly NoticeData[]>()
  on(name: string, listener: Fn, thisObj: object) {
    return this.add(name, entry(listener, thisObj, false))
  }
  /** For the next notice of that name only. */
  once(name: string, listener: Fn, thisObj: object) {
    return this.add(name, entry(listener, thisObj, true))
  }
  off(name: string, listener: Fn, thisObj: object) {
    this.keep(name, (one) => one.listener !== listener || one.thisObj !== thisObj)
  }
  /** Forgets a receiver under every name. */
  offs(thisObj: object) {
    for (const name of this.lists.keys()) this.keep(name, (one) => one.thisObj !== thisObj)
  }
  onObserver(name: string, observer: IObserver, isOnce = false) {
    return this.add(name, entry(handlerOf(observer, name), observer, isOnce))
  }
  offObserver(name: string, observer: IObserver) {
    this.off(name, handlerOf(observer, name), observer)
  }
  has(name: string) {
    return this.lists.has(name)
  }
  send(name: string, ...values: unknown[]) {
    this.notice(name, values)
  }
  /** `heard`: who knows it already. */
  notice(name: string, values: readonly unknown[], heard?: Pick<NoticeData, 'listener' | 'thisObj'>) {
    const list = this.lists.get(name)
    if (!list) return
    this.keep(name, (one) => !one.isOnce) // first, so that a listener that sends the same notice isn't called by it again
    for (const { listener, thisObj } of list)
      if (listener !== heard?.listener || thisObj !== heard.thisObj) attempt(listener, thisObj, values)
  }
  private add(name: string, data: NoticeData) {
    const list = this.lists.get(name) ?? []
    if (list.some((one) => one.listener === data.listener && one.thisObj === data.thisObj)) return
    this.lists.set(name, [...list, data])
    return data
  }
  private keep(name: string, wanted: (one: NoticeData) => boolean) {
    const list = this.lists.get(name)
    if (!list || list.every(wanted)) return
    const kept = list.filter(wanted)
    if (kept.length) this.lists.set(name, kept)
    else this.lists.delete(name)
  }
}

/** The listeners of one notice. A function listens once, whatever its receiver; changes hold for the running dispatch too. */
export class Subject {
  private readonly listenerList = new Map<Fn, NoticeData>()
  constructor(public noticeStr = '') {}
  setNotice(name: string) {
    this.noticeStr = name
  }
  on(listener: Fn, thisObj: object) {
    this.add(entry(listener, thisObj, false))
  }
  once(listener: Fn, thisObj: object) {
    this.add(entry(listener, thisObj, true))
  }
  off(listener: Fn) {
    this.listenerList.delete(listener)
  }
  onObserver(observer: IObserver, isOnce = false) {
    this.add(entry(handlerOf(observer, this.noticeStr), observer, isOnce))
  }
  offObserver(observer: IObserver) {
    this.off(handlerOf(observer, this.noticeStr))
  }
  send(...values: unknown[]) {
    this.notice(values)
  }
  notice(values: readonly unknown[]) {
    for (const one of this.listenerList.values()) {
      attempt(one.listener, one.thisObj, values)
      if (one.isOnce && this.listenerList.get(one.listener) === one) this.off(one.listener)
    }
  }
  private add(data: NoticeData) {
    if (!this.listenerList.has(data.listener)) this.listenerList.set(data.listener, data)
  }
}
