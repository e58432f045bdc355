// What every test in the browser finds: typefaces, and the content network.
import { openContent } from '../src/startup/content'

await openContent('/res/')
