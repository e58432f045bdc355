import { set } from '#set'
export const TypeofUtils = {
  isNumber: (value: unknown): value is number => typeof value === 'number',
}

const hex = (bytes: ArrayBuffer) => [...new Uint8Array(bytes)].map((byte) => byte.toString(16).padStart(2, '0')).join('')

export const JSUtils = {
  /** Runs a script that was fetched, if it is the very one whose SHA-256 (in hexadecimal) the client knows. */
  async addJS(text: string, sha256: string) {
    const found = hex(await crypto.subtle.digest('SHA-256', new TextEncoder().encode(text)))
    if (found !== sha256.toLowerCase()) throw new Error(`script refused, its SHA-256 is ${found}`)
    const script = set(document.createElement('script'), { text })
    document.head.append(script)
    script.remove()
  },
}
