import { spawnSync } from 'node:child_process'
import { existsSync, readFileSync } from 'node:fs'

const [major, minor] = process.versions.node.split('.').map(Number)
if (major < 20 || (major === 20 && minor < 19)) {
  console.error(`Velmoro needs Node.js 20.19 or newer; this is ${process.version}.`)
  process.exit(1)
}

/** Runs a command and ends this process when it fails. */
export function run(command, ...args) {
  const { status } = spawnSync(command, args, { stdio: 'inherit', shell: process.platform === 'win32' })
  if (status !== 0) process.exit(status ?? 1)
}

/** Installs the packages of the lock file, unless they are there already. */
export function installPackages() {
  const installed = 'node_modules/.package-lock.json'
  if (existsSync(installed) && hasAllPackages(installed)) return
  console.log('Installing the packages, which takes a moment the first time.')
  run('npm', 'ci', '--no-audit', '--no-fund', '--loglevel=error')
}

function hasAllPackages(installed) {
  const locked = JSON.parse(readFileSync('package-lock.json', 'utf8')).packages
  const found = JSON.parse(readFileSync(installed, 'utf8')).packages
  return Object.entries(locked).every(
    ([path, { version, optional }]) => path === '' || optional || found[path]?.version === version,
  )
}
