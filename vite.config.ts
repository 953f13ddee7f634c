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
  apply: (_, { command, isSsrBuild }) => command === 'build' && !isSsrBuild,
  generateBundle(_, bundle) {
    const pieces = Object.keys(bundle).filter((file) => /\.(js|css)$/.test(file))
    const names = JSON.stringify(pieces.map((file) => `/${file}`))
    const source = readFileSync('scripts/worker.js', 'utf8').replace('__PIECES__', names)
    this.emitFile({ type: 'asset', fileName: 'worker.js', source })
  },
}

/**
 * The styles of the app would hold back the launch image, which brings its own: they follow it. Those that screens fetch
 * later go behind them, where they have the last word.
 */
const launchImageFirst: Plugin = {
  name: 'launch-image-first',
  transformIndexHtml: {
    order: 'post',
    handler: (page) => page.replace(/(\s*<link rel="stylesheet"[^>]*>)(.*\S)(?=\s*<\/body>)/s, '$2$1'),
  },
  transform: {
    filter: { id: /vite\/preload-helper/ },
    handler: (code) => code.replace('document.head.appendChild', 'document.body.appendChild'),
  },
}

/** Each area's screens are one piece of code; those of the user's own account are another. */
const areas = /src\/pages\/(customer|contract|sale|office|product|dashboard)/

// `--mode test` adds the gallery of components and charts, which the shipped app leaves out.
export default defineConfig(({ command, mode }) => ({
  plugins: [react(), codeKeeper, launchImageFirst, command === 'serve' && mode !== 'test' && sampleCompany],
  build: {
    outDir: mode === 'test' ? 'dist/test' : 'dist/app',
    target: ['chrome105', 'safari16'],
    chunkSizeWarningLimit: 800,
    rolldownOptions: {
      output: {
        codeSplitting: {
          groups: [
            { name: 'map', test: /node_modules\/leaflet/, priority: 3 },
            { name: 'charts', test: /src\/components\/charts\//, priority: 3 },
            { name: 'start', test: (id) => !/\.html$|main\.tsx$/.test(id), tags: ['$initial'], priority: 4 },
            { name: 'kit', test: /src\/(?!pages)\w+\/|node_modules/, priority: 2 },
            // Each area's screens are one piece.
            { debugName: 'areas', test: /src\/pages\//, name: (id) => id.match(areas)?.[1] ?? 'account', priority: 1 },
          ],
        },
      },
      // The gallery shows at once what the app fetches later.
      checks: { ineffectiveDynamicImport: mode !== 'test' },
      input: mode === 'test' ? ['index.html', 'gallery.html'] : ['index.html'],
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
