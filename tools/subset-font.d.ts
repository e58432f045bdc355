declare module 'subset-font' {
  const cut: (
    font: Uint8Array,
    signs: string,
    options: { targetFormat: 'sfnt' | 'woff2'; dropTables?: readonly string[] },
  ) => Promise<Uint8Array<ArrayBuffer>>
  export default cut
}
