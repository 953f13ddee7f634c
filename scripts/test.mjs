import { spawnSync } from 'node:child_process'
import { installPackages, run } from './setup.mjs'

const has = (command) => spawnSync('which', [command]).status === 0

/** The journeys need a Chromium: Debian's package is installed where that is allowed. */
function installChromium() {
  if (process.env.CHROMIUM || has('chromium') || has('google-chrome')) return
  if (has('apt-get') && process.getuid?.() === 0) {
    process.env.DEBIAN_FRONTEND = 'noninteractive'
    run('apt-get', 'update', '-qq')
    run('apt-get', 'install', '-y', '-qq', 'chromium', 'fonts-noto-cjk')
    return
  }
  console.error('The tests need Chromium. Install it, or name its path in the variable CHROMIUM.')
  process.exit(1)
}

installPackages()
installChromium()
run('npm', 'run', '--silent', 'check')
run('npm', 'run', '--silent', 'unit')
run('npm', 'run', '--silent', 'build')
run('npm', 'run', '--silent', 'e2e', '--', '--grep-invert', '@speed')
// What is measured runs alone.
run('npx', 'playwright', 'test', '--grep', '@speed')
