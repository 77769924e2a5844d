import { gzipSync } from 'node:zlib'
import type { Plugin, Rolldown } from 'vite'
import { furtherDown, homePage } from './code-groups.ts'
import { findNeededFiles } from './needed-files.ts'

interface Budget {
  /** Of scripts, compressed. */
  firstScript: number
  /** Of all scripts and styles until an employee's home page can be read. */
  homePage: number
  homePageFiles: number
}

/**
 * Fails the build when people would wait too long: 200 KB take a slow phone a second. What an area adds to the first
 * script, such as its routes, everybody loads.
 */
export function codeBudget(most: Budget): Plugin {
  return {
    name: 'code-budget',
    apply: 'build',
    enforce: 'post',
    generateBundle: {
      // Vite, too, adds to the scripts when they are done.
      order: 'post',
      handler(_options, bundle) {
        const start = findNeededFiles(bundle, /\/src\/start\/main\.tsx$/)
        const home = [homePage, furtherDown].flatMap((modules) => findNeededFiles(bundle, modules))
        const all = [...new Set([...start, ...home])]

        const weigh = (files: string[]) => Math.round(files.reduce((sum, file) => sum + sizeOf(bundle[file]), 0) / 1024)
        const check = (what: string, size: number, limit: number) => {
          if (size > limit) this.error(`${what}: ${size}, and ${limit} at most`)
          this.info(`${what}: ${size}`)
        }
        check('KB of the first script', weigh(start.filter((file) => file.endsWith('.js'))), most.firstScript)
        check('KB until the home page can be read', weigh(all), most.homePage)
        check('Files until the home page can be read', all.length, most.homePageFiles)
      },
    },
  }
}

const sizeOf = (file: Rolldown.OutputAsset | Rolldown.OutputChunk | undefined): number =>
  file ? gzipSync(file.type === 'chunk' ? file.code : file.source).length : 0
