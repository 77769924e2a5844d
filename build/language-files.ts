import { readdirSync, readFileSync } from 'node:fs'
import type { Plugin } from 'vite'
import { kitTextKey } from '../src/platform/texts/kit-text-key.ts'

/**
 * Each has a file, since a missing one would be an error in the browser's console. Nobody has translated them yet, so
 * all are in English: an account's own translations can then take the place of every text.
 */
const languages =
  'ar ca cs da de en en-AU en-GB es fi fr fr-CA it ja ko nb nl nl-BE pl pt ro sk sv th tr zh-Hans'.split(' ')

const textCall = /\bt\(\s*'([A-Z0-9_]+(?:\.[A-Za-z0-9_]+)+)',\s*(?:'((?:[^'\\]|\\.)*)'|"((?:[^"\\]|\\.)*)"|`([^`$]*)`)/g

/**
 * Gathers the English texts from the code into `lang/en.json`. An organisation's own texts replace only
 * keys that this file has.
 */
export function languageFiles(): Plugin {
  return {
    name: 'language-files',
    // Stands in the files' addresses, since browsers keep them.
    config: () => ({ define: { 'import.meta.env.VITE_BUILD_TIME': String(Date.now()) } }),
    configureServer(server) {
      server.middlewares.use((request, response, next) => {
        const [, language = ''] = /^\/console\/lang\/(.+)\.json/.exec(request.url ?? '') ?? []
        if (!languages.includes(language)) return next()
        response.setHeader('Content-Type', 'application/json').end(gatherTexts())
      })
    },
    generateBundle() {
      const source = gatherTexts()
      languages.forEach((language) =>
        this.emitFile({ type: 'asset', fileName: `console/lang/${language}.json`, source }),
      )
    },
  }
}

const kitTextCall = /\btranslate\(\s*(?:'((?:[^'\\]|\\.)*)'|"((?:[^"\\]|\\.)*)")/g

type Table = { [key: string]: string | Table }

/** Every text of the client as JSON, in the families that its keys name. */
export function gatherTexts(): string {
  const texts: Table = {}
  const files = readdirSync('src', { recursive: true, encoding: 'utf8' }).filter((file) =>
    /(?<!\.test)\.tsx?$/.test(file),
  )
  for (const file of files.toSorted()) {
    const code = readFileSync(`src/${file}`, 'utf8')
    for (const [, key, ...spellings] of code.matchAll(textCall)) {
      put(texts, key!.split('.'), written(spellings), file)
    }
    if (!file.startsWith('kit/')) continue
    for (const [, ...spellings] of code.matchAll(kitTextCall)) {
      put(texts, kitTextKey(written(spellings)).split('.'), written(spellings), file)
    }
  }
  return JSON.stringify(texts, null, 2)
}

/** The text between whichever quotes it stands. */
const written = (spellings: string[]) => (spellings.find((text) => text !== undefined) ?? '').replaceAll(/\\(.)/g, '$1')

function put(table: Table, [first, ...rest]: string[], text: string, file: string): void {
  if (rest.length === 0) {
    const known = (table[first!] ??= text)
    if (typeof known === 'object') throw new Error(`${file}: "${first}" is both a text and a family of texts`)
    if (known !== text) throw new Error(`${file}: "${first}" is both "${known}" and "${text}"`)
    return
  }
  const family = (table[first!] ??= {})
  if (typeof family === 'string') throw new Error(`${file}: "${first}" is both a text and a family of texts`)
  put(family, rest, text, file)
}
