import { spawnSync } from 'node:child_process'
import { installPackages, run } from './setup.mjs'

const has = (command) => spawnSync('which', [command]).status === 0

/** Installs Debian's packages where that is allowed, and tells whether they are there. */
function install(...packages) {
  if (!has('apt-get') || process.getuid?.() !== 0) return false
  process.env.DEBIAN_FRONTEND = 'noninteractive'
  const apt = (...args) => spawnSync('apt-get', ['-qq', ...args], { stdio: 'inherit' }).status === 0
  return apt('update') && apt('install', '-y', ...packages)
}

function installBrowsers() {
  const hasChromium = process.env.CHROMIUM || has('chromium') || has('google-chrome')
  if (!hasChromium && !install('chromium', 'fonts-noto-cjk')) {
    console.error('The tests need Chromium. Install it, or name its path in the variable CHROMIUM.')
    process.exit(1)
  }
  const hasWebKit = has('WebKitWebDriver') && has('Xvfb')
  if (!hasWebKit && !install('webkit2gtk-driver', 'xvfb')) {
    console.log('Left out: the journey in WebKit, as on an iPhone. It needs the packages webkit2gtk-driver and xvfb.')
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
