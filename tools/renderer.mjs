// The renderer for tests in plain Node, in one file: its seven hundred modules take longer to load than most tests to run.
import { createCanvas } from '@napi-rs/canvas'
import { BrowserAdapter, DOMAdapter } from '../node_modules/pixi.js/dist/pixi.mjs'

export * from '../node_modules/pixi.js/dist/pixi.mjs'

// It measures text, and shows no pictures.
DOMAdapter.set({ ...BrowserAdapter, createCanvas: (width = 1, height = 1) => createCanvas(width, height) })
globalThis.createImageBitmap = async () => createCanvas(1, 1)
