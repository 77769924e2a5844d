// Everything that must hold before a change lands. Stops at the first step that fails.
import { spawnSync } from 'node:child_process'
import { mkdtempSync, existsSync, readFileSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join, relative } from 'node:path'

/**
 * A new folder for each run, so readResults can't take up figures from an earlier one.
 */
const reports = mkdtempSync(join(tmpdir(), 'test-reports-'))
/**
 * The leading '--' makes npm pass the rest on to the script. The file name has to be the step's
 * `report`, by which readResults finds it.
 */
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
const secondTries = []
/**
 * A set, since several tests may give the same reason for being left out.
 */
const leftOut = new Set()
for (const step of steps) {
  console.log(`\n— ${step.name}`)
  const { status } = spawnSync('npm', ['run', '--silent', ...step.command], {
    stdio: 'inherit',
    shell: process.platform === 'win32',
  })
  // Read before the status is looked at, so that a failing step's figures still reach the summary.
  const results = readResults(step.report)
  passed += results.passed
  failed += results.failed
  secondTries.push(...results.secondTries)
  results.leftOut.forEach((what) => leftOut.add(what))
  if (status === 0) continue
  console.error(`\nFailed: ${step.name}`)
  // A step such as lint has no report and counts no failures; this makes it 1, so the exit code is
  // 1 too. Three failed tests stay 3.
  failed = Math.max(failed, 1)
  break
}

rmSync(reports, { recursive: true, force: true })
if (secondTries.length > 0) console.warn(`\nPassed only at the second try. Find out why:\n${secondTries.join('\n')}`)
console.log(`\n${passed} passed, ${failed} failed`)
if (leftOut.size > 0) console.log(`Left out: ${[...leftOut].join('; ')}`)
process.exit(failed === 0 ? 0 : 1)

function readResults(name) {
  const file = name && join(reports, name)
  // Steps without a report come here, and so does one whose command ended before writing its file.
  if (!file || !existsSync(file)) return { passed: 0, failed: 0, secondTries: [], leftOut: [] }
  const { numPassedTests, numFailedTests, testResults } = JSON.parse(readFileSync(file, 'utf8'))
  const tests = testResults.flatMap(({ assertionResults }) => assertionResults)
  return {
    passed: numPassedTests,
    failed: numFailedTests,
    secondTries: testResults.flatMap(findSecondTries),
    leftOut: tests.flatMap(({ meta }) => meta.leftOut ?? []),
  }
}

/** What passed in the end, with the reason why it didn't at first. */
function findSecondTries({ name, assertionResults }) {
  // A passed test that still carries failure messages failed before it was tried again.
  const late = assertionResults.filter(
    ({ status, failureMessages }) => status === 'passed' && failureMessages.length > 0,
  )
  return late.map(({ fullName, failureMessages: [failure] }) => {
    const [reason] = failure.split('\n')
    // Takes what stands between the file's name and the next colon: from 'a.test.ts:12:5' it gets
    // 12. It is undefined when the message doesn't name the file.
    const line = failure.split(`${name}:`)[1]?.split(':')[0]
    return `  ${relative('', name)}:${line}: ${fullName}\n    ${reason}`
  })
}
