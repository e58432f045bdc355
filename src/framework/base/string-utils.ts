export const StringUtils = {
  /** The colour is six hexadecimal digits. */
  getColorHtmlString: (text: string | number, color: string) => StringUtils.getColorHtmlString2(text, `#${color}`),
  getColorHtmlString2: (text: string | number, color: string) => `<font color='${color}'>${text}</font>`,
  /** A tap on it gives the label's link handler the key. */
  getLinkHtmlString(text: string | number, key: string | number, underline = true) {
    const link = `<a href='event:${key}'>${text}</a>`
    return underline ? `<u>${link}</u>` : link
  },
  /** "1.50万", "2.50亿"; cut, not rounded, so that it never shows more than there is. */
  numberToShortString(value: number) {
    const [unit, name] = Math.abs(value) >= 1e8 ? [1e8, '亿'] : [1e4, '万']
    return Math.abs(value) < 1e4 ? String(value) : (Math.trunc(value / (unit / 100)) / 100).toFixed(2) + name
  },
  /** "十二", "一百零五", "三万". */
  numToChn(value: number, _option?: unknown) {
    const digits = String(Math.trunc(value))
    const signs = digits.replace(/\d/g, (digit, at) => {
      const place = digits.length - 1 - at
      return (
        '零一二三四五六七八九'[Number(digit)]! +
        (digit === '0' ? '' : ['', '十', '百', '千'][place % 4]) +
        (place % 4 ? '' : ['', '万', '亿'][place / 4])
      )
    })
    return (
      signs
        .replace(/零+/g, '零')
        .replace(/零(?=[万亿]|$)/g, '')
        .replace('亿万', '亿')
        .replace(/^一十/, '十') || '零'
    )
  },
  /** Puts the values in place of "{0}", "{1}" and so on. */
  formate: (template = '', _option: unknown, ...values: unknown[]) =>
    template.replace(/\{(\d+)\}/g, (place, index) => String(values[index] ?? place)),
  uncapitalize: (text: string) => text.charAt(0).toLowerCase() + text.slice(1),
}
