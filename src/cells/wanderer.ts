import type { Display } from '#engine/display'
import { Tween } from '#engine/tween'
import { SoundMgr } from '#media'
import { light } from '#play/draw'

/** Something that wanders over numbered places between draws, and comes to rest on one when it is told to. */
export abstract class Wanderer {
  private idle?: { stop(): void }
  /** `host`: it wanders no longer than that is there. */
  constructor(
    private readonly host: Display,
    protected at: number,
  ) {}
  /** Goes to a place, where it stays so long; without a time it is there at once. */
  protected abstract visit(at: number, ms: number): void
  protected abstract next(at: number): number
  /** It has come to the prize. */
  protected abstract cheer(at: number): void

  rest() {
    this.stop()
    this.idle = Tween.get(this.host, { loop: true })
      .wait(1000)
      .call(() => this.go(this.next(this.at), 500))
  }
  stop() {
    this.idle?.stop()
  }
  protected go(at: number, ms = 0) {
    this.at = at
    this.visit(at, ms)
  }
  /** From place to place, until it rests on the last; whoever stops it finds it there. */
  protected run(places: readonly number[], pauses: number[], end: () => void) {
    this.stop()
    const last = places.length - 1
    const stop = light(
      pauses,
      (step) => {
        SoundMgr.play('tick')
        this.go(places[step]!, pauses[step])
        if (step === last) this.cheer(places[last]!)
      },
      end,
    )
    return () => {
      stop()
      this.go(places[last]!)
    }
  }
}
