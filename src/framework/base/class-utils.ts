import { StringUtils } from './string-utils'

// biome-ignore lint/suspicious/noExplicitAny: any class will do
type Class<T extends object = object> = new (...args: any[]) => T

const classes = new Map<string, Class>()
const names = new Map<unknown, string>()

/** Classes by full name, as in "game.ItemWayWin". They are registered, since a minified build shortens their own names. */
export const ClassUtils = {
  CONSTRUCTOR_NAME: 'constructor',
  register(fullName: string, kind: Class) {
    classes.set(fullName, kind)
    names.set(kind, fullName.slice(fullName.lastIndexOf('.') + 1))
  },
  forName: (fullName: string) => classes.get(fullName),
  forInstance: (one: object) => one.constructor as Class,
  /** Without the namespace. */
  getClassName(kind: Class, lowerFirst = false) {
    const name = names.get(kind) ?? kind.name
    return lowerFirst ? StringUtils.uncapitalize(name) : name
  },
  /** More than ten arguments are left out altogether. */
  newInstance: <T extends object>(kind: Class<T>, args: readonly unknown[] = []) => new kind(...(args.length > 10 ? [] : args)),
}
