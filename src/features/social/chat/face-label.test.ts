/*
 * Checks that `FaceLabel` shows pictures for codes of faces alone, once a text has gone through
 * `plain`.
 */
import { expect, test } from 'vitest'
import { pass } from '#base'
import { Image } from '#kit'
import { set } from '#set'
import { plain } from '#state'
import { FaceLabel } from './face-label'

/**
 * Pictures that a shorter text no longer needs stay children of the label, merely hidden, so only
 * visible ones count.
 */
const facesOf = (label: FaceLabel) => label.children.filter((one) => one instanceof Image && one.visible).map((one) => (one as Image).skin)

test('codes of faces become pictures, whatever else a stranger types stays text', () => {
  const label = set(new FaceLabel(), { width: 400, height: 200, wordWrap: true })
  const show = (text: string) => {
    label.says(plain(text))
    pass(20)
    return facesOf(label)
  }
  expect(show('好$00$$52$<b>$$</b>')).toEqual(['icon/chat/face00.png', 'icon/chat/face52.png'])
  expect(show('$62$ $70$ <a href="face:00">x</a>')).toEqual([])
})
