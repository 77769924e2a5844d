import { existsSync, readdirSync, readFileSync } from 'node:fs'
import { dirname, join } from 'node:path'
import { kitTextKey } from '../../src/platform/texts/kit-text-key.ts'

export interface EnglishText {
  english: string
  /** The files of the employee app that have it. The rest of the client is English in all languages. */
  shownBy: string[]
}

/** Every text of the client by its key, as it stands in the code. */
export function readEnglishTexts(): Map<string, EnglishText> {
  const files = new Map(
    readdirSync('src', { recursive: true, encoding: 'utf8' })
      .filter((file) => /(?<!\.test)\.tsx?$/.test(file))
      .toSorted()
      .map((file) => [`src/${file}`, readFileSync(`src/${file}`, 'utf8')]),
  )
  const employeeApp = findEmployeeApp(files)
  const texts = new Map<string, EnglishText>()
  for (const [file, code] of files) {
    for (const [key, english] of textsIn(code, file.startsWith('src/kit/'))) {
      const text = texts.get(key) ?? { english, shownBy: [] }
      if (text.english !== english) throw new Error(`${file}: "${key}" is both "${text.english}" and "${english}"`)
      if (employeeApp.has(file) && !inEnglishOnly.test(key)) text.shownBy.push(file)
      texts.set(key, text)
    }
  }
  return texts
}

const literal = String.raw`(?:'((?:[^'\\]|\\.)*)'|"((?:[^"\\]|\\.)*)"|${'`([^`$]*)`'})`
const textCall = new RegExp(String.raw`\bt\(\s*'([A-Z0-9_]+(?:\.[A-Za-z0-9_]+)+)',\s*${literal}`, 'g')
const kitTextCall = new RegExp(String.raw`\btranslate\(\s*${literal}`, 'g')

function textsIn(code: string, isKit: boolean): [key: string, english: string][] {
  const texts: [string, string][] = [...code.matchAll(textCall)].map(([, key, ...text]) => [key!, written(text)])
  if (!isKit) return texts
  const kitTexts = [...code.matchAll(kitTextCall)].map(([, ...text]) => written(text))
  return [...texts, ...kitTexts.map((text): [string, string] => [kitTextKey(text), text])]
}

/** The text between whichever quotes it stands. */
const written = (spellings: string[]) => (spellings.find((text) => text !== undefined) ?? '').replaceAll(/\\(.)/g, '$1')

/**
 * Other languages take the words for lengths of time from the browser; accounts may have some of their own. The page for
 * trying the pane beside calendars is for developers.
 */
const inEnglishOnly = /^(COMMON\.DATETIME\.DURATION|PLUGIN\.TEST)\./

/** What these import, and what that imports in turn, speaks the language of the person. */
const spoken = [
  'src/areas/employee/',
  'src/areas/calendar-plugin/',
  'src/areas/frame/',
  'src/start/',
  'src/kit/',
  // What is opened by name, in the employee app too. Those of the console alone are left out below.
  /^src\/parts\/[\w-]+\/(dialogs|screens)\.ts$/,
  'src/areas/admin/library/dialogs/create-browse-dialog.tsx',
  // Members of a community open it for their files.
  'src/areas/admin/library/editor/content-editor-dialog.tsx',
]
const inConsoleOnly = /^src\/parts\/(playlists|publishing|targets)\//

function findEmployeeApp(files: ReadonlyMap<string, string>): Set<string> {
  const isSpoken = (file: string) =>
    !inConsoleOnly.test(file) &&
    spoken.some((path) => (typeof path === 'string' ? file.startsWith(path) : path.test(file)))
  // A set hands out what is added while somebody goes through it.
  const found = new Set([...files.keys()].filter(isSpoken))
  for (const file of found) importsOf(file, files.get(file) ?? '').forEach((imported) => found.add(imported))
  return found
}

const importing = /^(?:import|export) (?!type\b)(?:[^'";]*? from )?'([~.][^']+)'|\bimport\('([~.][^']+)'\)/gm

function importsOf(file: string, code: string): string[] {
  return [...code.matchAll(importing)].flatMap(([, atStart, onUse]) => {
    const path = (atStart ?? onUse)!
    const target = path.startsWith('~') ? `src${path.slice(1)}` : join(dirname(file), path)
    return ['.ts', '.tsx'].map((ending) => target + ending).filter((name) => existsSync(name))
  })
}
