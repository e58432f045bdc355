/** Keeps the item with the smallest number in one of its fields on top. */
export class BinaryHeap<Item> {
  private list: Item[] = []
  constructor(private readonly field: keyof Item) {}
  getTop(): Item | undefined {
    return this.list[0]
  }
  getArr() {
    return this.list
  }
  hasElement(item: Item) {
    return this.list.includes(item)
  }
  clear() {
    this.list = []
  }
  addToBMH(item: Item) {
    this.up(this.list.push(item) - 1)
  }
  removeFromBMH(item: Item) {
    this.removeFromBMHByIndex(this.list.indexOf(item))
  }
  removeFromBMHByIndex(index: number) {
    if (!(index in this.list)) return
    const last = this.list.pop()!
    if (index === this.list.length) return
    this.list[index] = last
    this.settle(index)
  }
  /** Call it when the item's number has changed. */
  changeFromBMH(item: Item) {
    const index = this.list.indexOf(item)
    if (index >= 0) this.settle(index)
  }
  private settle(index: number) {
    this.up(index)
    this.down(index)
  }
  private up(index: number) {
    for (let at = index; at > 0; ) {
      const parent = (at - 1) >> 1
      if (!this.less(at, parent)) return
      this.swap(at, parent)
      at = parent
    }
  }
  private down(index: number) {
    for (let at = index; ; ) {
      const left = 2 * at + 1
      const child = this.less(left + 1, left) ? left + 1 : left
      if (!this.less(child, at)) return
      this.swap(child, at)
      at = child
    }
  }
  private less(a: number, b: number) {
    return a < this.list.length && this.list[a]![this.field] < this.list[b]![this.field]
  }
  private swap(a: number, b: number) {
    const { list } = this
    ;[list[a], list[b]] = [list[b]!, list[a]!]
  }
}
