import { set } from '#set'
/** One playing of a sound. */
export interface SoundChannel {
  volume: number
  stop(): void
}

/** An effect that the browser held back for longer, until the first touch, would come too late. */
const LATE = 300

let context: AudioContext | undefined
let player: HTMLAudioElement | undefined
let music: Music | undefined

/** Sound is silent until the player touches the page, and on phones again after a call. */
const wake = () => {
  if (context && context.state !== 'running') context.resume().catch(console.error)
  music?.wake()
}
for (const type of ['pointerup', 'touchend', 'keydown']) globalThis.window?.addEventListener?.(type, wake, true)
globalThis.document?.addEventListener?.('visibilitychange', () => {
  if (!document.hidden) return wake()
  player?.pause() // else the music goes on in the player's pocket
  context?.suspend().catch(console.error)
})

/** The one piece of music: a new one ends the former. It is played from its file, since minutes of it would fill the memory. */
class Music implements SoundChannel {
  readonly #url: string
  constructor(file: Blob, start: number) {
    music?.stop()
    music = this
    player ??= new Audio()
    this.#url = URL.createObjectURL(file)
    set(player, { src: this.#url, loop: true, volume: 1, currentTime: start })
    this.wake()
  }
  wake() {
    if (player?.paused) player.play().catch(() => {}) // refused before the first touch, which tries again
  }
  get volume() {
    return music === this ? player!.volume : 0
  }
  set volume(value: number) {
    if (music === this) player!.volume = value
  }
  stop() {
    if (music !== this) return
    music = undefined
    player!.pause()
    player!.removeAttribute('src')
    URL.revokeObjectURL(this.#url)
  }
}

class Effect implements SoundChannel {
  readonly #loudness: GainNode
  #source?: AudioBufferSourceNode
  #stopped = false
  constructor(out: AudioContext, sound: Promise<AudioBuffer>, start: number, rounds: number) {
    this.#loudness = out.createGain()
    this.#loudness.connect(out.destination)
    this.#begin(out, sound, start, rounds).catch(console.error)
  }
  async #begin(out: AudioContext, sound: Promise<AudioBuffer>, start: number, rounds: number) {
    const buffer = await sound
    const asked = performance.now()
    await out.resume()
    if (this.#stopped || performance.now() - asked > LATE) return
    this.#source = out.createBufferSource()
    set(this.#source, { buffer, loop: rounds > 1 })
    this.#source.connect(this.#loudness)
    this.#source.start(0, start)
    if (rounds > 1) this.#source.stop(out.currentTime + buffer.duration * rounds - start)
  }
  get volume() {
    return this.#loudness.gain.value
  }
  set volume(value: number) {
    this.#loudness.gain.value = value
  }
  stop() {
    this.#stopped = true
    this.#source?.stop()
    this.#loudness.disconnect()
  }
}

/** A sound file. */
export class Sound {
  #buffer?: Promise<AudioBuffer>
  constructor(private readonly file: Blob) {}
  /** From `start` seconds on, `loops` times; 0 and -1 play without end, as music. */
  play(start = 0, loops = 0): SoundChannel {
    if (!globalThis.AudioContext) return { volume: 1, stop() {} }
    if (loops < 1) return new Music(this.file, start)
    context ??= new AudioContext()
    const out = context
    this.#buffer ??= this.file.arrayBuffer().then((bytes) => out.decodeAudioData(bytes))
    return new Effect(out, this.#buffer, start, loops)
  }
}
