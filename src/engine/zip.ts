import { strFromU8, unzipSync } from 'fflate'

/** An archive whose entries are unpacked when they are read. */
export class Zip {
  readonly names: readonly string[]
  /** Throws if there is none, or only half of one. */
  constructor(private readonly archive: Uint8Array) {
    const names: string[] = []
    unzipSync(archive, {
      filter: ({ name }) => {
        names.push(name)
        return false
      },
    })
    this.names = names
  }
  bytes(name: string): Uint8Array<ArrayBuffer> | undefined {
    return unzipSync(this.archive, { filter: (one) => one.name === name })[name] as Uint8Array<ArrayBuffer> | undefined
  }
  text(name: string) {
    const bytes = this.bytes(name)
    return bytes && strFromU8(bytes)
  }
}
