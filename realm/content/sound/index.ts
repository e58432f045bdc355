import { rng } from '../../art/random'
import { hillWind, INSTRUMENT, RATE } from './instruments'
import { mp3 } from './mp3'
import { SCORES, type Score } from './scores'

const STEPS = [0, 0, 2, 4, 5, 7, 9, 11]
const noteOf = (sign: string, key: number) => {
  const octaves = sign.split("'").length - sign.split(',').length
  return STEPS[Number(sign[0])]! + 12 * octaves + key
}
interface Note {
  at: number
  samples: Float32Array
  loud: number
}
const notesOf = ({ beat, key = 0, voices }: Score) =>
  voices.flatMap(({ play, notes, loud = 0.5, split = 1 }) => {
    const signs = notes.split(' ')
    return signs.flatMap((sign, i): Note[] => {
      if (sign === '-' || sign === '0') return []
      const held = signs.slice(i + 1).findIndex((one) => one !== '-')
      const seconds = ((held < 0 ? signs.length - i - 1 : held) + 1) * (beat / split)
      const at = (i * beat) / split
      return sign.split('+').map((one) => ({ at, loud, samples: INSTRUMENT[play](noteOf(one, key), seconds) }))
    })
  })
/** In seconds. A voice shorter than the piece begins anew until the piece is over. */
const lengthOf = ({ beat, voices }: Score) => Math.max(...voices.map(({ notes, split = 1 }) => (notes.split(' ').length * beat) / split))
const whole = (score: Score): Score => {
  const beats = lengthOf(score) / score.beat
  const voices = score.voices.map((voice) => {
    const own = voice.notes.split(' ').length / (voice.split ?? 1)
    return {
      ...voice,
      notes: Array(Math.round(beats / own))
        .fill(voice.notes)
        .join(' '),
    }
  })
  return { ...score, voices }
}

/** What rings on past the end of a loop sounds into its beginning, so that nobody hears where it starts. */
export const perform = (score: Score) => {
  const { loop, wind = 0, loud } = score
  const notes = notesOf(loop ? whole(score) : score)
  const end = Math.max(...notes.map(({ at, samples }) => Math.round(at * RATE) + samples.length))
  const length = loop ? Math.round(lengthOf(score) * RATE) : end
  const tape = new Float32Array(length)
  for (const { at, samples, loud } of notes) {
    const from = Math.round(at * RATE)
    for (let i = 0; i < samples.length; i++) tape[(from + i) % length]! += samples[i]! * loud
  }
  if (wind) for (const [i, value] of hillWind(length).entries()) tape[i]! += value * wind
  const fade = RATE / 25
  if (!loop) for (let i = 0; i < fade; i++) tape[length - 1 - i]! *= i / fade
  const peak = tape.reduce((most, value) => Math.max(most, Math.abs(value)), 0)
  return tape.map((value) => (value / peak) * loud)
}

/** Any other name gets a few notes of its own, as heroes do in place of a voice. */
const motif = (name: string): Score => {
  const random = rng(name)
  const line = (signs: string[], count: number) => Array.from({ length: count }, () => random.pick(signs)).join(' ')
  const high = ["1'", "2'", "3'", '5', '6', '3']
  return {
    beat: random.range(0.16, 0.26),
    key: random.pick([-9, -7, -5]),
    loud: 0.45,
    voices: [
      { play: 'string', notes: `${line(['1', '5,', '6,', '2'], 1)} ${line(high, 3)}`, loud: 0.5 },
      { play: 'flute', notes: `0 0 ${line(high, 2)} - -`, loud: 0.35 },
    ],
  }
}

export const sound = (name: string) => mp3(perform(Object.hasOwn(SCORES, name) ? SCORES[name]! : motif(name)))
