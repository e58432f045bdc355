// npm run hand -- STEP… plays the game against the realm, a step an argument; the game stays open between two calls, for a while.
// After an edit it begins anew, with a new player of that name.
import { spawn } from 'node:child_process'
import { existsSync, mkdirSync, openSync, readdirSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs'
import { createConnection, createServer as listen } from 'node:net'
import { dirname, join, resolve } from 'node:path'
import { chromium } from 'playwright'
import { openBuilt } from './built.mjs'
import { executablePath } from './chromium.mjs'

const HELP = `Steps:
  enter NAME [390x844]      opens the game as this player, new ones too, at a window size
  host NAME [390x844]       opens the login screen as a host does, for somebody new there (ios, weixin, lumo, …: realm/pages/host.ts)
  begin NAME [LEVEL] [390x844]  the same as enter, at that level, and closes all that lies over the main screen
  as NAME                   turns to a player who entered before: all stay in the game, side by side
  size 1920x1080            changes the window
  open VIEW [PARAM]         any view, with a parameter in JSON
  home                      closes all that lies over the main screen
  see                       open views, texts and controls (* hears a finger, x is covered)
  tap WHAT                  a name (btnGo, list.getBtn#2), a text (确定) or a place (360,640); before the game has come, one in the window
  follow [TIMES]            taps where the guide points, as soon as it does
  drag WHAT DX,DY           moves a finger from there, in points of the stage; in wide windows the mouse
  type TEXT                 into the open input, then Enter
  wait WHAT|VIEW|MS         until it can be tapped or is open, 45 s at most
  shot [NAME]               photographs into shots/NAME.png
  give ID NUM, value ID NUM things; numbers of the player's own such as the level (111)
  hero ID LEVEL STARS       one more hero
  fight KIND PARAM [TEAMS]  prepares a battle of that kind (BattleType), as its feature will
  gm WORDS                  what developers type after "/gm": stage setId 30201, tournament 1, guide 90106 (or a level)
                            (give, value, hero, gm, pay, drop and kick are for the player who is turned to)
  refuse MESSAGE [ERROR]    refuses a message (BAG_USE_ITEM coins), or never answers it; "refuse" alone ends that
  slow MS, drop, kick, shut SECONDS, clock HOURS (ahead of now), pay CHARGE
  line KB                   a line that brings so many kilobytes a second; 0 ends that
  minor [STATE]             logins tell of a minor who is warned, or barred at night, on a holiday, on a workday, or for his papers
  answer yes|no             how the page's own questions are answered from now on, such as a host's for a payment
  reload, close`
const SOCKET = resolve('node_modules/.cache/hand.sock')
/** How the game began, for when it begins anew. */
const PLAYER = `${SOCKET}.player`
const BEGINS = /^(enter|begin|host) /
const LEVEL = 111
const IDLE = 10 * 60_000
const REST = 1000
const PATIENCE = 45_000
/** So long a photograph, or who has opened a window, waits for windows and pictures that are on their way. */
const MOST_WAITING = 10_000
/** What is done to the player who is turned to alone. */
const MINE = new Set(['give', 'hero', 'value', 'gm', 'pay', 'drop', 'kick'])

/** So many milliseconds lie between two pictures: without a graphics card each costs a third of a second of a core. */
const BEAT = 200

/** The game as it is built, but with the hand's half inside. */
const withHand = {
  name: 'hand',
  transform: (code, id) =>
    id.endsWith('src/startup/game.ts') ? `${code}\nimport * as hand from '/tools/hand.ts'\nwindow.hand = hand` : undefined,
}
const serve = async () => {
  process.env.NODE_ENV = 'development'
  const [browser, { address }] = await Promise.all([
    chromium.launch({ executablePath }),
    openBuilt({ folder: 'node_modules/.cache/hand', plugins: [withHand], minify: false }),
  ])
  const said = []
  /** By name; `page` is the one that is turned to. */
  const pages = new Map()
  /** What slows a page's line: it holds as long as this stays. */
  const lines = new WeakMap()
  let page
  let agrees = false
  const open = async (name, url) => {
    await sleep(true)
    await pages.get(name)?.context().close()
    const context = await browser.newContext({
      viewport: { width: 390, height: 844 },
      hasTouch: true,
      isMobile: true,
      deviceScaleFactor: 2,
    })
    page = await context.newPage()
    pages.set(name, page)
    page.on('pageerror', (error) => said.push(`${name}: page error: ${error.message}`))
    page.on('console', (line) => {
      if (line.type() === 'error') said.push(`${name}: error: ${line.text()}`)
      else if (/^(tip|host): /.test(line.text())) said.push(`${name}: ${line.text()}`)
    })
    page.on('dialog', (dialog) => {
      said.push(`${name}: the page asks: ${dialog.message()}`)
      ;(agrees ? dialog.accept() : dialog.dismiss()).catch(() => {})
    })
    await page.addInitScript((beat) => {
      const { getContext } = HTMLCanvasElement.prototype
      HTMLCanvasElement.prototype.getContext = function (kind, settings) {
        return getContext.call(this, kind, /webgl/.test(kind) ? { ...settings, antialias: false } : settings)
      }
      const next = window.requestAnimationFrame.bind(window)
      let waiting
      window.requestAnimationFrame = (draw) => (waiting ? waiting.push(draw) : setTimeout(next, beat, draw))
      window.sleep = (on) => {
        const late = waiting ?? []
        waiting = on ? late : undefined
        if (!on) for (const draw of late) next(draw)
      }
    }, BEAT)
    await page.goto(url)
  }
  const inGame = (name, ...args) => page.evaluate(([name, args]) => window.hand[name](...args), [name, args])
  const until = async (test, what) => {
    for (const end = Date.now() + PATIENCE; Date.now() < end; await page.waitForTimeout(100)) if (await test().catch(() => false)) return
    throw new Error(`${what} didn't come`)
  }
  const tell = async (action, query = {}) => {
    if (MINE.has(action)) query.player = await inGame('player')
    const answer = await fetch(`${address}/realm/${action}?${new URLSearchParams(query)}`, { method: 'POST' })
    const { refused } = await answer.json()
    if (refused) throw new Error(refused)
  }
  const settle = async () => {
    const isSettled = () => page.evaluate(() => window.hand?.isSettled() ?? true)
    for (const end = Date.now() + MOST_WAITING; Date.now() < end && !(await isSettled()); ) await page.waitForTimeout(100)
  }
  const sized = (text = '390x844') => {
    const [width, height] = text.split('x').map(Number)
    if (!(width > 0 && height > 0)) throw new Error(`${text} is no size such as 390x844`)
    return { width, height }
  }
  const steps = {
    async enter(name, size) {
      await open(name, `${address}/realm/enter?name=${encodeURIComponent(name)}`)
      await page.setViewportSize(sized(size))
      await until(() => inGame('see').then((seen) => /^views: \w/.test(seen)), 'the game')
    },
    async host(name, size) {
      await open(name, `${address}/realm/pages/host.html?host=${name}`)
      await page.setViewportSize(sized(size))
      await until(() => page.evaluate(() => !document.getElementById('loadingUi')), 'the login screen')
    },
    async begin(name, ...more) {
      const [level, size] = [/^\d+$/, /x/].map((kind) => more.find((word) => kind.test(word)))
      await steps.enter(name, size)
      await until(() => inGame('begin'), 'the main screen')
      if (level) await steps.value(LEVEL, level)
      await page.reload() // who comes back at a higher level needs no early guide
      await until(() => inGame('begin'), 'the main screen')
      await steps.home(8)
    },
    async home(rest = 2) {
      // The main screen's own tabs open their views again.
      for (let quiet = 0, left = 30; quiet < rest && left--; await page.waitForTimeout(300)) quiet = (await inGame('clear')) ? 0 : quiet + 1
    },
    async as(name) {
      if (!pages.has(name)) throw new Error(`${name} hasn’t entered`)
      await sleep(true)
      page = pages.get(name)
      await sleep(false)
    },
    async open(name, ...param) {
      await inGame('show', name, param.join(' ') || undefined)
      await settle()
    },
    size: (size) => page.setViewportSize(sized(size)),
    see: () => inGame('see'),
    async tap(...what) {
      const hasCome = await page.evaluate(() => !!window.hand) // an app's first question comes before the game
      const [x, y] = hasCome ? await inGame('onPage', await inGame('place', what.join(' '))) : what.join().split(',').map(Number)
      await page.touchscreen.tap(x, y)
      await page.waitForTimeout(350) // buttons refuse quicker taps
    },
    async follow(times = '1') {
      const taps = []
      for (let i = 0; i < Number(times); i++) {
        let at
        await until(async () => (at = await inGame('finger')), 'a finger')
        await page.waitForTimeout(600) // a window may still be opening beneath it
        at = (await inGame('finger')) ?? at
        taps.push(at)
        await steps.tap(at)
        for (let rest = 0; rest < 20 && (await inGame('finger')) === at; rest++) await page.waitForTimeout(100) // what it opens may take a while
      }
      return taps.join('  ')
    },
    async drag(what, by) {
      const [dx, dy] = by.split(',').map(Number)
      const from = await inGame('place', what)
      const [x, y] = await inGame('onPage', from)
      const [toX, toY] = await inGame('onPage', { x: from.x + dx, y: from.y + dy })
      const { width, height } = page.viewportSize()
      if (width > height) {
        await page.mouse.move(x, y)
        await page.mouse.down()
        await page.mouse.move(toX, toY, { steps: 10 })
        return page.mouse.up()
      }
      const devTools = await page.context().newCDPSession(page)
      const finger = (type, ...touchPoints) => devTools.send('Input.dispatchTouchEvent', { type, touchPoints })
      await finger('touchStart', { x, y })
      for (let i = 1; i <= 10; i++) await finger('touchMove', { x: x + ((toX - x) * i) / 10, y: y + ((toY - y) * i) / 10 })
      await finger('touchEnd')
      await devTools.detach()
    },
    async type(...text) {
      await page.keyboard.insertText(text.join(' '))
      const isLong = await page.evaluate(() => document.activeElement.matches('textarea'))
      if (isLong) await page.evaluate(() => document.activeElement.blur())
      else await page.keyboard.press('Enter')
    },
    async wait(...words) {
      const what = words.join(' ')
      if (Number(what)) return page.waitForTimeout(Number(what))
      await until(async () => (await inGame('isOpen', what)) || inGame('has', what), what)
    },
    async shot(name = 'hand') {
      const path = `shots/${name}.png`
      mkdirSync(dirname(path), { recursive: true })
      await settle()
      await page.waitForTimeout(2 * BEAT) // until what has come is drawn
      await page.screenshot({ path })
      return path
    },
    give: (id, num = '1') => tell('give', { id, num }),
    hero: (id, level = '1', stars = '0') => tell('hero', { id, level, stars }),
    fight: (kind, param, teams) => inGame('fight', Number(kind), param, Number(teams) || undefined),
    value: (id, num) => tell('value', { id, num }),
    gm: (...words) => tell('gm', { words: words.join(' ') }),
    refuse: (message = '', error = '') => tell('refuse', { message, error }),
    slow: (ms = '0') => tell('slow', { ms }),
    async line(kilobytes = '0') {
      await lines.get(page)?.detach()
      const devTools = await page.context().newCDPSession(page)
      lines.set(page, devTools)
      const downloadThroughput = 1024 * Number(kilobytes) || -1
      await devTools.send('Network.emulateNetworkConditions', { offline: false, latency: 0, downloadThroughput, uploadThroughput: -1 })
    },
    minor: (state = '') => tell('minor', { state }),
    async answer(word) {
      agrees = word === 'yes'
    },
    shut: (seconds) => tell('shut', { seconds }),
    async clock(hours) {
      await tell('clock', { hours })
      for (const one of pages.values()) await one.evaluate(() => window.hand?.setClock())
    },
    pay: (charge) => tell('pay', { charge }),
    drop: () => tell('drop'),
    kick: () => tell('kick'),
    reload: () => page.reload().then(() => {}),
  }
  const run = async (step) => {
    const [verb, ...words] = step.trim().split(/\s+/)
    if (!Object.hasOwn(steps, verb)) throw new Error(`no step is called ${verb}\n${HELP}`)
    if (BEGINS.test(step)) writeFileSync(PLAYER, step)
    else if (!page) throw new Error('the game isn’t open: begin with "enter NAME"')
    return steps[verb](...words)
  }

  const close = () => {
    rmSync(SOCKET, { force: true })
    browser.close().finally(() => process.exit(0))
  }
  /** A game that nobody looks at would go on drawing, which keeps a whole core busy. Its pictures wait for the next call. */
  const sleep = (on) => page?.evaluate((on) => window.sleep(on), on).catch(() => {})
  let idle = setTimeout(close, IDLE)
  let rest
  rmSync(SOCKET, { force: true })
  listen((client) => {
    let text = ''
    client.on('error', () => {})
    client.on('data', async (data) => {
      text += data
      if (!text.endsWith('\n')) return
      clearTimeout(idle)
      clearTimeout(rest)
      await sleep(false)
      let failed = false
      for (const step of JSON.parse(text)) {
        if (step === 'close') return client.end('closed\n', close)
        try {
          const answer = await run(step)
          client.write(`${[`> ${step}`, answer, ...said.splice(0)].filter(Boolean).join('\n')}\n`)
        } catch (error) {
          client.write(`${[`> ${step}`, `FAILED: ${error.message.split('\n    at ')[0]}`, ...said.splice(0)].join('\n')}\n`)
          failed = true
          break
        }
      }
      clearTimeout(idle) // another call may have ended meanwhile
      clearTimeout(rest)
      idle = setTimeout(close, IDLE)
      rest = setTimeout(() => sleep(true), REST)
      client.end(failed ? '\u0000' : '')
    })
  }).listen(SOCKET)
}

/** Whether a file has changed since the game was opened: it would go on playing the old code. */
const isOld = () => {
  const opened = statSync(SOCKET, { throwIfNoEntry: false })?.mtimeMs ?? 0
  const isNewer = (path) => {
    const found = statSync(path)
    return found.isDirectory() ? readdirSync(path).some((name) => isNewer(join(path, name))) : found.mtimeMs > opened
  }
  return opened > 0 && ['src', 'realm', 'tools'].some(isNewer)
}
const pause = (ms) => new Promise((go) => setTimeout(go, ms))
const connect = () =>
  new Promise((ready, fail) => {
    const line = createConnection(SOCKET, () => ready(line))
    line.on('error', fail)
  })
const call = async (steps) => {
  let line = await connect().catch(() => undefined)
  if (!line && steps[0] === 'close') return
  if (line && steps[0] !== 'close' && isOld()) {
    await new Promise((go) => line.resume().on('close', go).end('["close"]\n'))
    while (existsSync(SOCKET)) await pause(50)
    line = undefined
    console.log('files have changed: the game begins anew')
    if (!BEGINS.test(steps[0])) steps.unshift(readFileSync(PLAYER, 'utf8'))
  }
  if (!line) {
    mkdirSync(dirname(SOCKET), { recursive: true })
    const log = openSync(`${SOCKET}.log`, 'w')
    const server = spawn(process.execPath, [process.argv[1], '--serve'], { detached: true, stdio: ['ignore', log, log] })
    server.unref()
    let gone = false
    server.on('exit', () => (gone = true))
    while (!line) {
      if (gone) throw new Error(`the game could not be served; ${SOCKET}.log tells why`)
      await pause(100)
      line = await connect().catch(() => undefined)
    }
  }
  line.on('data', (data) => {
    const text = String(data)
    if (text.includes('\u0000')) process.exitCode = 1
    process.stdout.write(text.replace('\u0000', ''))
  })
  line.on('end', () => process.exit())
  line.write(`${JSON.stringify(steps)}\n`)
}

const [first, ...rest] = process.argv.slice(2)
if (first === '--serve') await serve()
else if (!first) console.log(HELP)
else await call([first, ...rest])
