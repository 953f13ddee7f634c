import { spawnSync } from 'node:child_process'
import { existsSync, mkdirSync, renameSync, rmSync, writeFileSync } from 'node:fs'
import { brotliDecompressSync } from 'node:zlib'
import { installPackages, run } from './setup.mjs'

const has = (command) => spawnSync('which', [command]).status === 0

/** Installs Debian's packages where that is allowed, and tells whether they are there. */
function install(...packages) {
  if (!has('apt-get') || process.getuid?.() !== 0) return false
  process.env.DEBIAN_FRONTEND = 'noninteractive'
  const apt = (...args) => spawnSync('apt-get', ['-qq', ...args], { stdio: 'inherit' }).status === 0
  return apt('update') && apt('install', '-y', ...packages)
}

/** Fetches the oldest Chromium that the app works in, once, and tells whether it starts here. */
function fetchOldChromium() {
  if (process.platform !== 'linux' || process.arch !== 'x64') return false
  const folder = '.cache/chromium-106'
  const path = `${folder}/chromium`
  if (!existsSync(path)) {
    console.log('Fetching Chromium 106 for one of the tests: 51 MB.')
    mkdirSync(folder, { recursive: true })
    const options = ['--silent', '--fetch-retries=0', `--pack-destination=${folder}`]
    const { stdout } = spawnSync('npm', ['pack', '@sparticuz/chromium@106.0.2', ...options], { encoding: 'utf8' })
    const pack = `${folder}/${stdout.trim()}`
    const { status, stdout: packed } = spawnSync('tar', ['-xzOf', pack, 'package/bin/chromium.br'], { maxBuffer: 1e9 })
    if (status !== 0) return false
    writeFileSync(`${path}.part`, brotliDecompressSync(packed), { mode: 0o755 })
    renameSync(`${path}.part`, path)
    rmSync(pack)
  }
  return spawnSync(path, ['--no-sandbox', '--dump-dom', 'about:blank'], { timeout: 20_000 }).status === 0
}

function installBrowsers() {
  const hasChromium = process.env.CHROMIUM || has('chromium') || has('google-chrome')
  if (!hasChromium && !install('chromium', 'fonts-noto-cjk')) {
    console.error('The tests need Chromium. Install it, or name its path in the variable CHROMIUM.')
    process.exit(1)
  }
  const hasWebKit = has('WebKitWebDriver') && has('Xvfb')
  if (!hasWebKit && !install('webkit2gtk-driver', 'xvfb')) {
    console.log('Left out: the journeys in WebKit, as on an iPhone. It needs the packages webkit2gtk-driver and xvfb.')
  }
  if (!fetchOldChromium()) {
    console.log('Left out: the journeys in Chromium 106, as on an older phone. It needs Linux on an x64 processor.')
  }
}

installPackages()
installBrowsers()
run('npm', 'run', '--silent', 'check')
run('npm', 'run', '--silent', 'unit')
run('npm', 'run', '--silent', 'build')
run('npm', 'run', '--silent', 'e2e', '--', '--grep-invert', '@speed')
// What is measured runs alone.
run('npx', 'playwright', 'test', '--grep', '@speed')
