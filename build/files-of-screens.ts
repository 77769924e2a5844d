import type { Plugin, Rolldown } from 'vite'
import { homePage } from './code-groups.ts'
import { findNeededFiles } from './needed-files.ts'

/**
 * Vite asks for all files of a screen side by side, and lists them where that screen is imported. The first script
 * imports every screen there is, so a sixth of it were such lists. They stand in a file of their own, which comes with
 * the first screen that needs more than the home page does.
 */
export function filesOfScreens(): Plugin {
  return {
    name: 'files-of-screens',
    apply: 'build',
    enforce: 'post',
    generateBundle: {
      order: 'post',
      handler(_options, bundle) {
        const start = bundle[findStart(bundle)]
        const [table, names] = (start?.type === 'chunk' && tableOfVite.exec(start.code)) || []
        if (start?.type !== 'chunk' || !table || !names) return this.error('Vite lists the files of screens otherwise.')

        const files: string[] = JSON.parse(names)
        const ofHome = new Set(findNeededFiles(bundle, homePage).map(besideIt))
        const screens: string[] = []
        const listFiles = (_call: string, indexes: string) => {
          const own = indexes.split(',').map((index) => files[Number(index)] ?? '')
          if (own.length === 1 || own.every((file) => ofHome.has(file))) return JSON.stringify(own)
          return `filesOfScreen(${screens.push(`[${indexes}]`) - 1})`
        }
        const code = start.code.slice(table.length).replaceAll(/__vite__mapDeps\(\[([\d,]+)\]\)/g, listFiles)
        const fileName = nameLists(start.fileName)
        start.code = loadLists(besideIt(fileName)) + code
        const source = `export const files=${names},screens=[${screens.join()}]`
        this.emitFile({ type: 'asset', fileName, source })
      },
    },
  }
}

const tableOfVite = /^const __vite__mapDeps=.*?(\[".*?"\]).*\n/

/** Vite only goes through the files with `map`, and waits for each answer, so they may come late. */
const loadLists = (file: string) =>
  `const filesOfScreen=screen=>({length:1,map:load=>[import("${file}").then(({files,screens})=>Promise.all(screens[screen].map(index=>load(files[index]))))]});\n`

const findStart = (bundle: Rolldown.OutputBundle): string =>
  Object.keys(bundle).find((file) => /\/start-[^/]+\.js$/.test(file)) ?? ''

/** They change together with the first script. */
const nameLists = (start: string) => start.replace('/start-', '/files-of-screens-')
/** Who opens another screen than the home page needs them at once. */
export const findLists = (bundle: Rolldown.OutputBundle): string => nameLists(findStart(bundle))
const besideIt = (file: string) => file.replace(/.*\//, './')
