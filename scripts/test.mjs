// Everything that must hold before a change lands. Stops at the first step that fails.
import { spawnSync } from 'node:child_process'
import { mkdtempSync, existsSync, readFileSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'

const reports = mkdtempSync(join(tmpdir(), 'test-reports-'))
const report = (name) => ['--', '--reporter=default', '--reporter=json', `--outputFile.json=${join(reports, name)}`]

const steps = [
  { name: 'types', command: ['types'] },
  { name: 'lint', command: ['lint'] },
  { name: 'format', command: ['format', '--', '--check'] },
  { name: 'unit tests', command: ['unit', ...report('unit')], report: 'unit' },
  { name: 'build', command: ['build'] },
  { name: 'journeys in the browser', command: ['journeys', ...report('journeys')], report: 'journeys' },
]

let passed = 0
let failed = 0
for (const step of steps) {
  console.log(`\n— ${step.name}`)
  const { status } = spawnSync('npm', ['run', '--silent', ...step.command], {
    stdio: 'inherit',
    shell: process.platform === 'win32',
  })
  const counts = readCounts(step.report)
  passed += counts.passed
  failed += counts.failed
  if (status === 0) continue
  console.error(`\nFailed: ${step.name}`)
  failed = Math.max(failed, 1)
  break
}

rmSync(reports, { recursive: true, force: true })
console.log(`\n${passed} passed, ${failed} failed`)
process.exit(failed === 0 ? 0 : 1)

function readCounts(name) {
  const file = name && join(reports, name)
  if (!file || !existsSync(file)) return { passed: 0, failed: 0 }
  const { numPassedTests, numFailedTests } = JSON.parse(readFileSync(file, 'utf8'))
  return { passed: numPassedTests, failed: numFailedTests }
}
