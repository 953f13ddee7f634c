import { readFileSync } from 'node:fs'
import { gzipSync } from 'node:zlib'

// Prints what a phone loads before the login screen stands, and fails when it grows past its limit.
const limit = 97
const manifest = JSON.parse(readFileSync('dist/app/.vite/manifest.json', 'utf8'))
const files = new Set()
const visit = (key) => {
  const { file, imports = [] } = manifest[key]
  if (files.has(file)) return
  files.add(file)
  imports.forEach(visit)
}
for (const key of ['index.html', 'src/pages/splash_page/page.tsx', 'src/pages/login_page/page.tsx']) visit(key)
const bytes = [...files].reduce((sum, file) => sum + gzipSync(readFileSync(`dist/app/${file}`)).length, 0)
const size = bytes / 1000
console.log(`The login screen loads ${size.toFixed(1)} KB of script after gzip (limit ${limit}).`)
if (size > limit) process.exit(1)
