const memory = new Map<string, string>()
const kept = () => {
  try {
    return globalThis.localStorage ?? undefined
  } catch {} // forbidden by the player's settings
}

/** What outlasts the page; where the browser keeps nothing, it lasts as long as the page. */
export const storage = {
  get: (name: string) => memory.get(name) ?? kept()?.getItem(name) ?? undefined,
  set(name: string, value: string) {
    memory.delete(name)
    try {
      const place = kept()
      if (place) return place.setItem(name, value)
    } catch {} // it is full
    memory.set(name, value)
  },
  remove(name: string) {
    memory.delete(name)
    kept()?.removeItem(name)
  },
  names() {
    const place = kept()
    return [...(place ? Array.from({ length: place.length }, (_, i) => place.key(i)!) : []), ...memory.keys()]
  },
}
