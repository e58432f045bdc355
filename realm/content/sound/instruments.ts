// Instruments that are reckoned, not recorded. Each returns the samples of one note.
import { rng } from '../../art/random'

export const RATE = 22_050
const TAU = Math.PI * 2

/** Semitones above A4. */
const pitch = (note: number) => 440 * 2 ** (note / 12)
const fill = (seconds: number, sample: (t: number, i: number) => number) =>
  Float32Array.from({ length: Math.round(seconds * RATE) }, (_, i) => sample(i / RATE, i))
/** Tones on top of each other, each dying away at its own pace. */
const ring = (seconds: number, tones: [frequency: number, loudness: number, fading: number][], attack = 0.002) => {
  const heard = tones.filter(([frequency]) => frequency < RATE / 2.2)
  return fill(seconds, (t) => {
    let sum = 0
    for (const [frequency, loudness, fading] of heard) sum += loudness * Math.exp(-fading * t) * Math.sin(TAU * frequency * t)
    return sum * Math.min(1, t / attack, (seconds - t) / (seconds * 0.3))
  })
}
/** Noise without its shrill part, which has no seam when it is played round and round. */
const breath = (seed: string, length: number, dull: number) => {
  const random = rng(seed)
  const raw = Float32Array.from({ length }, () => random() * 2 - 1)
  let [low, slow] = [0, 0]
  const dulled = (value: number) => {
    low += (value - low) * dull
    slow += (low - slow) * 0.004
    return low - slow
  }
  raw.forEach(dulled) // runs in, so that the start follows from the end
  return raw.map(dulled)
}

export const INSTRUMENT = {
  /** A silk string, plucked near its end. */
  string: (note: number, seconds = 2.4) => {
    const f = pitch(note)
    const tones = Array.from({ length: 10 }, (_, i): [number, number, number] => {
      const k = i + 1
      return [f * k * (1 + 0.0002 * k * k), (0.5 * Math.abs(Math.sin(k * 0.45))) / k ** 1.3, 1.1 + k * 0.75 + f / 900]
    })
    return ring(Math.max(2.4, seconds), tones)
  },
  /** A bamboo flute: it swells, and trembles once it stands. */
  flute: (note: number, seconds = 1) => {
    const f = pitch(note)
    const air = breath(`air${note}`, Math.round((seconds + 0.25) * RATE), 0.35)
    let phase = 0
    return fill(seconds + 0.25, (t, i) => {
      const tremble = Math.min(1, Math.max(0, t - 0.35) * 2) * Math.sin(TAU * 4.8 * t)
      phase += (TAU * f * (1 + 0.004 * tremble)) / RATE
      const swell = Math.min(1, t / 0.09) * Math.min(1, (seconds + 0.25 - t) / 0.25) * (0.85 + 0.1 * tremble)
      const tone = Math.sin(phase) + 0.22 * Math.sin(phase * 2) + 0.1 * Math.sin(phase * 3)
      return swell * (0.32 * tone + 0.05 * air[i]!)
    })
  },
  drum: (note: number) => {
    const seconds = 0.9
    const skin = breath(`skin${note}`, Math.round(seconds * RATE), 0.25)
    const low = pitch(note)
    let phase = 0
    return fill(seconds, (t, i) => {
      phase += (TAU * low * (1 + 0.9 * Math.exp(-30 * t))) / RATE
      return (
        0.9 * Math.sin(phase) * Math.exp(-5.5 * t) * Math.min(1, t / 0.002) + 0.9 * skin[i]! * Math.exp(-45 * t) * Math.min(1, t / 0.001)
      )
    })
  },
  /** Hard wood on wood. */
  block: (note: number) => {
    const f = pitch(note)
    return ring(0.16, [
      [f, 0.6, 38],
      [f * 2.42, 0.3, 60],
      [f * 3.9, 0.1, 90],
    ])
  },
  bell: (note: number) => {
    const f = pitch(note)
    const tones = [1, 2.01, 2.76, 4.07, 5.4].map((k, i): [number, number, number] => [f * k, 0.42 / (i + 1), 1.4 + i * 1.1])
    return ring(2.2, tones)
  },
  gong: (note: number) => {
    const f = pitch(note)
    const tones = [1, 1.48, 2.13, 2.65, 3.41, 4.6].map((k, i): [number, number, number] => [f * k, 0.34 / (1 + i * 0.6), 0.7 + i * 0.35])
    return ring(4.5, tones, 0.03)
  },
  /** A gust. */
  wind: (note: number, seconds = 1) => {
    const air = breath(`wind${note}`, Math.round(seconds * RATE), 0.02 + 0.002 * (note + 24))
    return fill(seconds, (t, i) => air[i]! * 2.6 * Math.sin((Math.PI * t) / seconds) ** 2)
  },
}
/** Wind over the hills, as long as a whole piece; it comes and goes a whole number of times. */
export const hillWind = (length: number) => {
  const air = breath('hills', length, 0.035)
  return air.map((value, i) => {
    const round = (TAU * i) / length
    return value * (1 + 0.5 * Math.sin(round * 2) + 0.3 * Math.sin(round * 5 + 1))
  })
}
