/** What can be released. */
export interface IDestory {
  destroy(): void
}
export const DestroyUtils = {
  destroy(value: unknown) {
    const own = value as Partial<IDestory> | null | undefined
    if (typeof own?.destroy === 'function') own.destroy()
  },
}

/** `Own` is the form in which a map hands out its keys. */
export interface IMap<Key, Value, Own = Key> extends IDestory {
  put(key: Key, value: Value): void
  get(key: Key): Value | null | undefined
  remove(key: Key): Value | null | undefined
  size(): number
  isEmpty(): boolean
  hasKey(key: Key): boolean
  hasValue(value: Value): boolean
  keys(copy?: boolean): Own[]
  values(copy?: boolean): Value[]
  forEach(run: (value: Value) => void, receiver?: unknown): void
  forKeyValue(run: (key: Own, value: Value) => void, receiver?: unknown): void
  getContainer(): unknown
  clear(): void
}

export class ASFObject {}

abstract class BaseMap<Key, Value, Own = Key> extends ASFObject implements IMap<Key, Value, Own> {
  abstract put(key: Key, value: Value): void
  abstract get(key: Key | Own): Value | null | undefined
  abstract remove(key: Key): Value | null | undefined
  abstract keys(copy?: boolean): Own[]
  abstract getContainer(): unknown
  abstract clear(): void
  size() {
    return this.keys(false).length
  }
  isEmpty() {
    return !this.size()
  }
  hasKey(key: Key) {
    return this.get(key) != null
  }
  hasValue(value: Value) {
    return this.values(false).includes(value)
  }
  values(_copy?: boolean): Value[] {
    return this.keys(false).map((key) => this.get(key)!)
  }
  forEach(run: (value: Value) => void, receiver?: unknown) {
    for (const value of this.values()) run.call(receiver, value)
  }
  forKeyValue(run: (key: Own, value: Value) => void, receiver?: unknown) {
    for (const key of this.keys()) run.call(receiver, key, this.get(key)!)
  }
  destroy() {
    this.forEach(DestroyUtils.destroy)
    this.clear()
  }
}

/** Keys are texts: 5 and "5" are one. Whole numbers are listed first, ascending, then the others as they came. */
export class ObjectMap<Value> extends BaseMap<string | number, Value, string> {
  // Without a prototype, since a key may be a player's text, such as "constructor".
  private table: Record<string, Value> = Object.create(null)
  /** An empty value removes the entry. */
  put(key: string | number, value: Value) {
    if (value == null) this.remove(key)
    else this.table[key] = value
  }
  get(key: string | number): Value | undefined {
    return this.table[key]
  }
  remove(key: string | number) {
    const value = this.get(key)
    delete this.table[key]
    return value
  }
  keys() {
    return Object.keys(this.table)
  }
  getContainer() {
    return this.table
  }
  clear() {
    this.table = Object.create(null)
  }
}
export class HashMap<Value> extends ObjectMap<Value> {
  getSource() {
    return this.getContainer()
  }
}

/** Keys of any kind, compared by identity, in the order in which they came. A missing one gives null. */
export class Dictionary<Key, Value> extends BaseMap<Key, Value> {
  private keyList: Key[] = []
  private valueList: Value[] = []
  indexOf(key: Key) {
    return this.keyList.indexOf(key)
  }
  override hasKey(key: Key) {
    return this.indexOf(key) >= 0
  }
  put(key: Key, value: Value) {
    const at = this.indexOf(key)
    if (at < 0) this.keyList.push(key)
    this.valueList[at < 0 ? this.valueList.length : at] = value
  }
  get(key: Key): Value | null {
    const at = this.indexOf(key)
    return at < 0 ? null : this.valueList[at]!
  }
  remove(key: Key): Value | null {
    const at = this.indexOf(key)
    if (at < 0) return null
    this.keyList.splice(at, 1)
    return this.valueList.splice(at, 1)[0]!
  }
  /** Without a copy, the list that the map itself works on. */
  keys(copy = true) {
    return copy ? [...this.keyList] : this.keyList
  }
  override values(copy = true) {
    return copy ? [...this.valueList] : this.valueList
  }
  getContainer() {
    return this.valueList
  }
  clear() {
    this.keyList = []
    this.valueList = []
  }
}

/** May be changed while it is walked through; the changes are made when the walk has ended. */
export class DictionaryEx<Key, Value> extends Dictionary<Key, Value> {
  private later?: (() => void)[]
  override put(key: Key, value: Value) {
    if (this.later) this.later.push(() => super.put(key, value))
    else super.put(key, value)
  }
  override remove(key: Key) {
    if (!this.later) return super.remove(key)
    this.later.push(() => super.remove(key))
    return this.get(key)
  }
  override forEach(run: (value: Value) => void, receiver?: unknown) {
    this.walk(() => super.forEach(run, receiver))
  }
  override forKeyValue(run: (key: Key, value: Value) => void, receiver?: unknown) {
    this.walk(() => super.forKeyValue(run, receiver))
  }
  private walk(run: () => void) {
    if (this.later) return run() // the outer walk makes the changes
    const changes: (() => void)[] = []
    this.later = changes
    try {
      run()
    } finally {
      this.later = undefined
      for (const change of changes) change()
    }
  }
}

/** Keys are whole numbers from 0, listed ascending. An entry that holds nothing, 0, false or "" counts as none. */
export class NumberKeyMap<Value> extends BaseMap<number, Value> {
  private list: Value[] = []
  put(key: number, value: Value) {
    this.list[key] = value
  }
  get(key: number): Value | undefined {
    return this.list[key]
  }
  remove(key: number) {
    const value = this.get(key)
    delete this.list[key]
    return value
  }
  override hasKey(key: number) {
    return !!this.get(key)
  }
  indexOf(key: number) {
    return this.hasKey(key) ? key : -1
  }
  keys() {
    return Object.keys(this.list)
      .map(Number)
      .filter((key) => this.hasKey(key))
  }
  getContainer() {
    return this.list
  }
  clear() {
    this.list = []
  }
}
