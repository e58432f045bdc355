export const TYPE_IMAGE_FORMAT2ZIP = { _PNG: 0, _JPG: 1, _JPEG: 2, _BMP: 3, _WEBP: 4 } as const
const KINDS = ['png', 'jpg', 'jpeg', 'bmp', 'webp']

export const ArrayBufferUtils = {
  /** The bytes of a picture as an address that shows it. */
  arrayBufferToBase64: (bytes: ArrayBuffer | Uint8Array, kind: number = TYPE_IMAGE_FORMAT2ZIP._PNG) =>
    ArrayBufferUtils.aFormat(ArrayBufferUtils.aToBase64(bytes), kind),
  aFormat: (base64: string, kind: number) => (KINDS[kind] ? `data:image/${KINDS[kind]};base64,${base64}` : ''),
  /** A host that has a conversion of its own puts it in here. */
  aToBase64(bytes: ArrayBuffer | Uint8Array) {
    let text = ''
    for (const byte of new Uint8Array(bytes)) text += String.fromCharCode(byte)
    return btoa(text)
  },
}

/** Texts in Base64. Bytes are passed on as characters below 256. */
export const Base64 = {
  base64encode: (text: string) => btoa(Base64.utf16To8(text)),
  /** Skips what isn't of the alphabet and ends at "=". */
  base64decode(text: string) {
    const signs = text.split('=')[0]!.replace(/[^A-Za-z0-9+/]/g, '')
    return Base64.utf8To16(atob(signs.length % 4 === 1 ? signs.slice(0, -1) : signs))
  },
  /** Each half of a character beyond the basic plane is written on its own, and 0 not at all, as the readers of these texts expect. */
  utf16To8(text: string) {
    const bytes = Array.from({ length: text.length }, (_, i) => text.charCodeAt(i)).flatMap((code) => {
      if (code < 0x80) return code ? [code] : []
      if (code < 0x800) return [0xc0 | (code >> 6), 0x80 | (code & 0x3f)]
      return [0xe0 | (code >> 12), 0x80 | ((code >> 6) & 0x3f), 0x80 | (code & 0x3f)]
    })
    return bytes.map((byte) => String.fromCharCode(byte)).join('')
  },
  /** Reads the four bytes of such a character as well as its halves. Bytes that begin nothing are skipped. */
  utf8To16(bytes: string) {
    const signs = bytes.match(/[^\x80-\uffff]|[\xc0-\xdf].|[\xe0-\xef]..|[\xf0-\xf3].../gs) ?? []
    const codes = signs.map((sign) => {
      const more = sign.length - 1
      const lead = sign.charCodeAt(0) & (more ? 0x3f >> more : 0x7f)
      return [...sign.slice(1)].reduce((code, byte) => (code << 6) | (byte.charCodeAt(0) & 0x3f), lead)
    })
    return codes.map((code) => String.fromCodePoint(code)).join('')
  },
}
