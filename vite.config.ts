import react from '@vitejs/plugin-react'
import { defineConfig } from 'vite'
import { configDefaults } from 'vitest/config'

// `--mode test` adds the gallery of components and charts, which the shipped app leaves out.
export default defineConfig(({ mode }) => ({
  plugins: [react()],
  build: {
    outDir: mode === 'test' ? 'dist/test' : 'dist/app',
    target: 'chrome100',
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
