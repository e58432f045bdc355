import { expect, test } from 'vitest'
import { functionOpen } from '../tables/functionOpen'
import { type Answers, functionOf } from './play'

const features = import.meta.glob<Answers>(['../features/**/*.ts', '!../features/**/*.test.ts'], { eager: true, import: 'default' })
const declared = import.meta.glob<Record<string, Record<string, { send?: string }>>>('../../src/**/*.messages.ts', { eager: true })
const sources = import.meta.glob<string>(['../../src/**/*.ts', '!../../src/**/*.{test,messages,scene}.ts'], {
  eager: true,
  query: '?raw',
  import: 'default',
})
/** Answered before there is a player. */
const AT_THE_GATE = ['LOGIN', 'CREATE_PLAYER']

test('whatever the client asks for has an answer', () => {
  const answered = new Set([...AT_THE_GATE, ...Object.values(features).flatMap((one) => Object.keys(one ?? {}))])
  const called = new Set(Object.values(sources).flatMap((text) => text.match(/\b[a-zA-Z]+_\w+/g) ?? []))
  const asked = Object.values(declared)
    .flatMap((file) => Object.values(file))
    .flatMap((part) => Object.entries(part ?? {}))
    .filter(([, message]) => message?.send && called.has(message.send))
  expect(asked.length).toBeGreaterThan(500)
  expect(asked.filter(([name]) => !answered.has(name)).map(([name]) => name)).toEqual([])
})

test('whatever opens answers and fights can open', () => {
  expect(functionOf.size).toBeGreaterThan(400)
  expect([...functionOf].filter(([, func]) => !functionOpen[func])).toEqual([])
})
