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

/** Each area's screens are one piece of code; those of the user's own account are another. */
const areas = /src\/pages\/(customer|contract|sale|office|product|dashboard)/

// `--mode test` adds the gallery of components and charts, which the shipped app leaves out.
export default defineConfig(({ command, mode }) => ({
  plugins: [react(), command === 'serve' && mode !== 'test' && sampleCompany],
  build: {
    outDir: mode === 'test' ? 'dist/test' : 'dist/app',
    target: 'chrome105',
    chunkSizeWarningLimit: 800,
    rolldownOptions: {
      output: {
        codeSplitting: {
          groups: [
            { name: 'map', test: /node_modules\/leaflet/, priority: 3 },
            { name: 'charts', test: /src\/components\/charts\//, priority: 3 },
            { name: 'start', tags: ['$initial'], priority: 4 },
            { name: 'kit', test: /src\/(?!pages)|node_modules/, priority: 2 },
            { debugName: 'areas', name: (id) => id.match(areas)?.[1] ?? 'account', priority: 1 },
          ],
        },
      },
      input: mode === 'test' ? ['index.html', 'gallery.html'] : ['index.html'],
    },
  },
  test: {
    environment: 'node',
    include: ['src/**/*.test.ts', 'demo/**/*.test.ts'],
    exclude: configDefaults.exclude,
  },
}))
