import { expect, test } from 'vitest'
import { perform } from '.'
import { RATE } from './instruments'
import { mp3 } from './mp3'

test('a loop is heard from its first sample to its last, so that it goes on without a gap', async () => {
  const tape = perform({ beat: 0.2, loud: 0.4, loop: true, voices: [{ play: 'string', notes: "1 3 5 1'" }] })
  const heard = await new OfflineAudioContext(1, 1, RATE).decodeAudioData(mp3(tape).buffer)
  const samples = heard.getChannelData(0)
  const off = tape.reduce((sum, value, i) => sum + (value - samples[i]!) ** 2, 0) / tape.reduce((sum, value) => sum + value ** 2, 0)
  expect([heard.length, off < 0.02]).toEqual([tape.length, true])
})
