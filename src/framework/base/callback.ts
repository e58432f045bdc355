// biome-ignore lint/suspicious/noExplicitAny: what a function is given is settled between those who pass it on and those who call it
export type Fn<Result = unknown> = (...args: any[]) => Result

/** A function with its receiver and, if wanted, its first argument. Whoever holds it last releases it. */
// biome-ignore lint/suspicious/noExplicitAny: as above
export class CallBack<Args extends unknown[] = any[], Result = unknown> {
  constructor(
    public fun?: Fn<Result>,
    public thisObj?: unknown,
    public param?: unknown,
    private once = false,
  ) {}
  static create<Args extends unknown[], Result>(fun: (...args: Args) => Result, thisObj?: unknown): CallBack<Args, Result>
  /** A `once` handle releases itself when it is executed. */
  static create<Param, Args extends unknown[], Result>(
    fun: (param: Param, ...args: Args) => Result,
    thisObj: unknown,
    param: Param | null | undefined,
    once?: boolean,
  ): CallBack<Args, Result>
  static create(fun: Fn, thisObj?: unknown, param?: unknown, once?: boolean) {
    return new CallBack(fun, thisObj, param, once)
  }
  static relesea(handle: CallBack | null | undefined) {
    handle?.destroy()
  }
  execute(...args: Args): Result | undefined {
    const { fun, thisObj, param, once } = this
    if (once) this.destroy()
    return fun?.apply(thisObj, param == null ? args : [param, ...args])
  }
  destroy() {
    this.fun = this.thisObj = this.param = undefined
  }
}

export const FuncUtils = {
  execute(run?: (() => unknown) | null, thisObj?: unknown) {
    run?.call(thisObj)
  },
}

/** Runs it for a service that has others to serve: its failure is told and stops none of them. */
export const attempt = (run: Fn, thisObj: unknown, args: readonly unknown[]) => {
  try {
    run.apply(thisObj, args as unknown[])
  } catch (error) {
    console.error(error)
  }
}
