// The page for developers and the back office: its address says who plays.
import { hideLoading } from './loading-page'
import { launch } from './pages/launch'
import { checkLink, readParams } from './params'

/** Origins that the page's operator trusts with data and logins, beside its own. */
const trusted = document.querySelector<HTMLMetaElement>('meta[name="trusted-origins"]')?.content.split(' ') ?? []
try {
  const params = readParams(location.search)
  checkLink(params, location.origin, trusted)
  void launch(Promise.resolve(params), (main) => main.loginFromBackPlatorm(hideLoading))
} catch (error) {
  console.error(error)
  alert((error as Error).message)
}
