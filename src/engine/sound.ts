import { set } from '#set'
/** One playing of a sound. */
export interface SoundChannel {
  volume: number
  stop(): void
}

/** An effect that was held back for longer, until the first touch, would come too late. */
const LATE = 300
/** Seconds in which a sound dies away that is stopped: cut off in the middle of a wave it would crack. */
const FADING = 0.06
/** Bytes of a file. Only what is decoded goes on without a gap, but minutes of it would fill the memory. */
const LONG = 300_000

let context: AudioContext | undefined
let entrance: AudioNode | undefined
let player: HTMLAudioElement | undefined
let music: SoundChannel | undefined

/** Where all sounds meet. Many at once, or one great one over the music, are held down instead of torn. */
const open = () => {
  context ??= new AudioContext()
  if (entrance) return { out: context, entrance }
  const limiter = context.createDynamicsCompressor()
  for (const [name, value] of Object.entries({ threshold: -3, knee: 0, ratio: 20, attack: 0.002, release: 0.12 }))
    limiter[name as 'ratio'].value = value
  const trim = context.createGain()
  trim.gain.value = 0.82 // takes back by how much a limiter makes everything louder
  limiter.connect(trim).connect(context.destination)
  entrance = limiter
  return { out: context, entrance }
}
/** Sound is silent until the player touches the page, and on phones again after a call. */
const wake = () => {
  if (context && context.state !== 'running') context.resume().catch(console.error)
  if (music instanceof Streamed) music.wake()
}
for (const type of ['pointerup', 'touchend', 'keydown']) globalThis.window?.addEventListener?.(type, wake, true)
globalThis.document?.addEventListener?.('visibilitychange', () => {
  if (!document.hidden) return wake()
  player?.pause() // else the music goes on in the player's pocket
  context?.suspend().catch(console.error)
})
/** Until the page may be heard: the player sees it, and has touched it. */
const audible = async (out: AudioContext) => {
  while (document.hidden) await new Promise((shown) => document.addEventListener('visibilitychange', shown, { once: true }))
  await out.resume()
}

/** A long piece of music, played from its file. */
class Streamed implements SoundChannel {
  readonly #url: string
  constructor(file: Blob, start: number) {
    player ??= new Audio()
    this.#url = URL.createObjectURL(file)
    set(player, { src: this.#url, loop: true, volume: 1, currentTime: start })
    this.wake()
  }
  wake() {
    if (player?.paused && !document.hidden) player.play().catch(() => {}) // refused before the first touch, which tries again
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

class Decoded implements SoundChannel {
  readonly #loudness: GainNode
  #source?: AudioBufferSourceNode
  #stopped = false
  constructor(sound: Promise<AudioBuffer>, start: number, rounds: number) {
    const { out, entrance } = open()
    this.#loudness = out.createGain()
    this.#loudness.connect(entrance)
    this.#begin(out, sound, start, rounds).catch(console.error)
  }
  async #begin(out: AudioContext, sound: Promise<AudioBuffer>, start: number, rounds: number) {
    const buffer = await sound
    const isEndless = rounds === Number.POSITIVE_INFINITY
    if (document.hidden || out.state !== 'running') {
      const asked = performance.now()
      await audible(out)
      if (!isEndless && performance.now() - asked > LATE) return
    }
    if (this.#stopped) return
    this.#source = out.createBufferSource()
    set(this.#source, { buffer, loop: rounds > 1 })
    this.#source.connect(this.#loudness)
    this.#source.start(0, start)
    if (rounds > 1 && !isEndless) this.#source.stop(out.currentTime + buffer.duration * rounds - start)
  }
  get volume() {
    return this.#loudness.gain.value
  }
  set volume(value: number) {
    this.#loudness.gain.value = value
  }
  stop() {
    this.#stopped = true
    const { context, gain } = this.#loudness
    const isHeard = context.state === 'running'
    if (isHeard) gain.setTargetAtTime(0, context.currentTime, FADING / 5)
    else this.#loudness.disconnect()
    this.#source?.stop(isHeard ? context.currentTime + FADING : 0)
    this.#source = undefined // and with it what is decoded
  }
}

/** A sound file. */
export class Sound {
  #buffer?: Promise<AudioBuffer>
  constructor(private readonly file: Blob) {}
  /**
   * From `start` seconds on, `loops` times; 0 and -1 play without end, as the one piece of music: a new one ends the former. While nobody
   * looks at the page, effects are lost.
   */
  play(start = 0, loops = 0): SoundChannel {
    if (!globalThis.AudioContext || (loops > 0 && document.hidden)) return { volume: 1, stop() {} }
    if (loops > 0) {
      this.#buffer ??= this.#decode()
      return new Decoded(this.#buffer, start, loops)
    }
    music?.stop()
    music = this.file.size > LONG ? new Streamed(this.file, start) : new Decoded(this.#decode(), start, Number.POSITIVE_INFINITY)
    return music
  }
  async #decode() {
    return open().out.decodeAudioData(await this.file.arrayBuffer())
  }
}
