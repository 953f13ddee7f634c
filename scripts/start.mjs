import { installPackages, run } from './setup.mjs'

installPackages()
run('npm', 'run', '--silent', 'build')
run('npm', 'run', '--silent', 'build:server')
await import('../dist/server/main.js').then(({ start }) => start())
