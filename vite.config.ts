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

// `--mode test` adds the gallery of components and charts, which the shipped app leaves out.
export default defineConfig(({ command, mode }) => ({
  plugins: [react(), command === 'serve' && mode !== 'test' && sampleCompany],
  build: {
    outDir: mode === 'test' ? 'dist/test' : 'dist/app',
    target: 'chrome105',
    manifest: true,
    chunkSizeWarningLimit: 800,
    rolldownOptions: { input: mode === 'test' ? ['index.html', 'gallery.html'] : ['index.html'] },
  },
  test: {
    environment: 'node',
    include: ['src/**/*.test.ts', 'demo/**/*.test.ts'],
    exclude: configDefaults.exclude,
  },
}))
