// What the languages lack: npm run texts -- de
import { runnerImport } from 'vite'

// Whoever reads only the beginning closes the rest.
process.stdout.on('error', () => process.exit())

const { module } = await runnerImport('./build/texts/command.ts', { configFile: false, logLevel: 'error' })
module.listTexts(process.argv.slice(2))
