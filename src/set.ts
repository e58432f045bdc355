/** Sets several properties at once. Unlike the language's own way it refuses names and values that the target doesn't have. */
export const set = <T extends object>(target: T, ...values: { [K in keyof T]?: NoInfer<T>[K] }[]): T => Object.assign(target, ...values)
