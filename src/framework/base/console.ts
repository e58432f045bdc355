const NAMES = ['trace', 'debug', 'log', 'info', 'warn', 'error'] as const
type Name = (typeof NAMES)[number]
type Output = (...values: unknown[]) => void

let own: Record<Name, Output> | undefined
let plus = false

const install = (output: (name: Name, own: Output) => Output) => {
  own ??= Object.fromEntries(NAMES.map((name) => [name, console[name]])) as Record<Name, Output>
  for (const name of NAMES) console[name] = output(name, own[name])
}
const silent = () => {}
const grouped =
  (name: Name, output: Output): Output =>
  (...values) => {
    console.group(`[${name}][${new Date()}]`)
    output(...values)
    console.groupEnd()
  }

/** Silences what the console is told below a level. In plus mode each output stands in a group that names its kind and time. */
export const ConsolePlus = {
  TRACE: 0,
  DEBUG: 1,
  LOG: 2,
  INFO: 3,
  WARN: 4,
  ERROR: 5,
  $level: 2,
  init(plusMode = false) {
    ConsolePlus.setConsoleMode(plusMode)
  },
  setLevel(level: number) {
    ConsolePlus.$level = level
    ConsolePlus.openConsole()
  },
  setConsoleMode(plusMode: boolean) {
    plus = plusMode
    ConsolePlus.openConsole()
  },
  openConsole() {
    install((name, output) => (NAMES.indexOf(name) < ConsolePlus.$level ? silent : plus ? grouped(name, output) : output))
  },
  closeConsole() {
    install(() => silent)
  },
  openConsolePlus() {
    ConsolePlus.setConsoleMode(true)
  },
  closeConsolePlus() {
    ConsolePlus.setConsoleMode(false)
  },
}
