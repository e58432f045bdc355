/** After so many bytes half of a bar is full, after as many again half of what was left. */
const HALF = 300_000
/** Another server may keep its files' sizes to itself. */
const UNKNOWN = 10_000

/** Tells a bar how full it is whenever a file has come. Nobody knows how many there will be, so it nears its end without reaching it. */
export const watchArrivals = (tell: (rate: number) => void, fromStart = false) => {
  let left = 1
  const observer = new PerformanceObserver((list) => {
    for (const file of list.getEntries()) left *= 0.5 ** (((file as PerformanceResourceTiming).encodedBodySize || UNKNOWN) / HALF)
    tell(1 - left)
  })
  observer.observe({ type: 'resource', buffered: fromStart })
  return () => observer.disconnect()
}
