import { Display } from '#engine/display'

/** In place of the show, for tests: all cards lie open at once. */
export class Table extends Display {
  constructor(_: unknown, way: { rest: () => void }) {
    super()
    way.rest()
  }
}
