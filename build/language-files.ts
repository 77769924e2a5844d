import type { Plugin } from 'vite'
import { languageCodes } from '../src/platform/texts/language-codes.ts'
import { readEnglishTexts } from './texts/english-texts.ts'
import { makeLanguageFile } from './texts/tables.ts'

/**
 * Makes `lang/de.json` and the others of the texts in the code and the tables in `languages/`. Each language has a
 * file, since a missing one would be an error in the browser's console.
 */
export function languageFiles(): Plugin {
  return {
    name: 'language-files',
    // Stands in the files' addresses, since browsers keep them.
    config: () => ({ define: { 'import.meta.env.VITE_BUILD_TIME': String(Date.now()) } }),
    configureServer(server) {
      server.middlewares.use((request, response, next) => {
        const [, language = ''] = /^\/console\/lang\/(.+)\.json/.exec(request.url ?? '') ?? []
        if (!languageCodes.includes(language)) return next()
        response.setHeader('Content-Type', 'application/json').end(makeLanguageFile(language, readEnglishTexts()))
      })
    },
    generateBundle() {
      const texts = readEnglishTexts()
      for (const language of languageCodes) {
        const fileName = `console/lang/${language}.json`
        this.emitFile({ type: 'asset', fileName, source: makeLanguageFile(language, texts) })
      }
    },
  }
}
