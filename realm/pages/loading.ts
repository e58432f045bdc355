// The cover over the page until the game shows.
const find = (id: string) => document.getElementById(id)
let rate = 0
const bar = setInterval(() => {
  rate = Math.min(100, rate + 0.3)
  const shown = find('loadingBar')
  if (shown) shown.style.width = `${rate}%`
  else clearInterval(bar)
}, 50)

export const hideLoading = () => {
  clearInterval(bar)
  find('prossDiv')?.remove()
  setTimeout(() => find('loadingUi')?.remove(), 500)
}
