// The game's typefaces; the page fetches only the parts that its texts need.
import brush from '@fontsource/ma-shan-zheng/400.css?url'
import body from '@fontsource/noto-serif-sc/600.css?url'
import heavy from '@fontsource/noto-serif-sc/900.css?url'

const link = (href: string) =>
  new Promise((done) => {
    // A page that goes without them is better than none.
    document.head.append(Object.assign(document.createElement('link'), { rel: 'stylesheet', href, onload: done, onerror: done }))
  })
/** Before the first text is drawn: a browser that knows no typeface of a name takes another for it. */
export const fonts = Promise.all([brush, body, heavy].map(link))
