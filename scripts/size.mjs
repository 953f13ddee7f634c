import { readFileSync } from 'node:fs'
import { gzipSync } from 'node:zlib'

// Prints what a phone loads before the login screen stands, and fails when it grows past its limit.
const limit = 95
const page = readFileSync('dist/app/index.html', 'utf8')
const files = [...page.matchAll(/"\/(assets\/[^"]+\.(?:js|css))"/g)].map(([, file]) => file)
const bytes = files.reduce((sum, file) => sum + gzipSync(readFileSync(`dist/app/${file}`)).length, 0)
const size = bytes / 1000
console.log(`The login screen loads ${size.toFixed(1)} KB after gzip (limit ${limit}).`)
if (size > limit) process.exit(1)
