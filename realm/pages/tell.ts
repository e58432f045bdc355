/** Shows a call that reached the host, here and in the frame around the page. */
export const tell = (call: string, value: unknown = '') => {
  console.info(`host: ${call}`, value)
  if (parent !== window) parent.postMessage({ call, value: JSON.stringify(value) }, location.origin)
}
