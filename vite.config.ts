import { readFileSync } from 'node:fs'
import react from '@vitejs/plugin-react'
import { defineConfig, type Plugin } from 'vite'
import { configDefaults } from 'vitest/config'

/** Lets the sample company answer while the app is worked on. */
const sampleCompany: Plugin = {
  name: 'sample-company',
  async configureServer(server) {
    const { demoMiddleware } = (await server.ssrLoadModule('/demo/main.ts')) as typeof import('./demo/main')
    server.middlewares.use(demoMiddleware())
  },
}

/** Tells the worker that keeps the app's code on the phone which pieces there are. */
const codeKeeper: Plugin = {
  name: 'code-keeper',
  apply: (_, { command, mode, isSsrBuild }) => command === 'build' && mode !== 'gallery' && !isSsrBuild,
  generateBundle(_, bundle) {
    const pieces = Object.keys(bundle).filter((file) => /\.(js|css)$/.test(file))
    const names = JSON.stringify(pieces.map((file) => `/${file}`))
    const source = readFileSync('scripts/worker.js', 'utf8').replace('__PIECES__', names)
    this.emitFile({ type: 'asset', fileName: 'worker.js', source })
  },
}

/** The app imports its pieces in a way that can try again. The page names those of the start, so that they come at once. */
const patientImports: Plugin = {
  name: 'patient-imports',
  transform: {
    filter: { id: /vite\/preload-helper/ },
    handler: () => `export { importPieces as __vitePreload } from '/src/platform/pieces.ts'`,
  },
  transformIndexHtml: {
    order: 'post',
    handler: (_, { bundle = {} }) =>
      Object.keys(bundle)
        .filter((file) => /\/(start|rolldown)/.test(file))
        .map((file) => ({ tag: 'link', attrs: { rel: 'preload', as: 'fetch', href: `/${file}` }, injectTo: 'head' })),
  },
}

/** Each area's screens are one piece of code; those of the user's own account are another. */
const areas = /src\/pages\/(customer|contract|sale|office|product|dashboard)/

// `--mode gallery` builds that of components and charts beside the app that the journeys go through.
export default defineConfig(({ command, mode }) => ({
  plugins: [react(), codeKeeper, patientImports, command === 'serve' && mode !== 'test' && sampleCompany],
  build: {
    outDir: mode === 'gallery' ? 'dist/test' : 'dist/app',
    emptyOutDir: mode !== 'gallery',
    modulePreload: { polyfill: false },
    target: ['chrome106', 'safari16'],
    chunkSizeWarningLimit: 800,
    rolldownOptions: {
      output: {
        codeSplitting: {
          groups: [
            // One script, which needs no other: WebKit never asks again for one that the page loaded ahead and that failed.
            { name: 'launch', test: /index\.html/, priority: 5 },
            { name: 'start', test: /src\/main\.tsx/, priority: 4 },
            { name: 'charts', test: /src\/components\/charts\//, priority: 3 },
            { name: 'kit', test: /src\/(?!pages|platform\/map_view)\w+\/|node_modules\/(?!leaflet)/, priority: 2 },
            // The home board waits neither for maps nor for charts.
            { name: 'map', test: /customer_map_page/, priority: 1 },
            { name: 'trend', test: /dashboard_page\/(home\/charts|pages\/trend)/, priority: 1 },
            // Each area's screens are one piece.
            { debugName: 'areas', test: /src\/pages\//, name: (id) => id.match(areas)?.[1] ?? 'account', priority: 1 },
          ],
        },
      },
      // The gallery shows at once what the app fetches later.
      checks: { ineffectiveDynamicImport: mode !== 'gallery' },
      input: mode === 'gallery' ? 'gallery.html' : 'index.html',
    },
  },
  test: {
    environment: 'node',
    include: ['src/**/*.test.ts', 'demo/**/*.test.ts'],
    exclude: configDefaults.exclude,
    silent: 'passed-only',
    // A busy machine is no failure.
    testTimeout: 20_000,
    expect: { poll: { timeout: 10_000 } },
  },
}))
