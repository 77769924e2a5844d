import { gzipSync } from 'node:zlib'
import type { Plugin, Rolldown } from 'vite'
import { furtherDown, homePage, nextScreens } from './code-groups.ts'
import { findNeededFiles } from './needed-files.ts'

interface Budget {
  /** Of scripts, compressed. */
  firstScript: number
  /** Of all scripts and styles until an employee's home page can be read. */
  homePage: number
  homePageFiles: number
  /** What any of `nextScreens` needs beyond the home page. */
  nextScreenFiles: number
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

        const check = (what: string, size: number, limit: number, files: string[]) => {
          if (size > limit) {
            const largest = listLargest(
              this,
              files.map((file) => bundle[file]),
            )
            this.error(`${what}: ${size}, and ${limit} at most. The largest parts of it:\n${largest}`)
          }
          this.info(`${what}: ${size}`)
        }
        const weigh = (files: string[]) => Math.round(files.reduce((sum, file) => sum + sizeOf(bundle[file]), 0) / 1024)
        const scripts = start.filter((file) => file.endsWith('.js'))
        check('KB of the first script', weigh(scripts), most.firstScript, scripts)
        check('KB until the home page can be read', weigh(all), most.homePage, all)
        check('Files until the home page can be read', all.length, most.homePageFiles, all)
        for (const [name, modules] of Object.entries(nextScreens)) {
          const more = findNeededFiles(bundle, modules).filter((file) => !all.includes(file))
          check(`Files of the screens for ${name}`, more.length, most.nextScreenFiles, more)
        }
      },
    },
  }
}

/** Packages and our own modules, with their size before compression, and because of whom they are there. */
function listLargest(build: Rolldown.PluginContext, files: (OutputFile | undefined)[]): string {
  const parts = new Map<string, { size: number; importers: Set<string> }>()
  for (const file of files) {
    for (const [id, { renderedLength }] of Object.entries(file?.type === 'chunk' ? file.modules : {})) {
      const { size = 0, importers = new Set<string>() } = parts.get(nameOf(id)) ?? {}
      build.getModuleInfo(id)?.importers.forEach((one) => importers.add(nameOf(one)))
      parts.set(nameOf(id), { size: size + renderedLength, importers })
    }
  }
  return [...parts]
    .toSorted(([, one], [, other]) => other.size - one.size)
    .slice(0, 40)
    .map(([name, { size, importers }]) => {
      const others = [...importers].filter((one) => one !== name && parts.has(one))
      return `${Math.round(size / 1024)} KB`.padStart(8) + `  ${name}  ←  ${others.slice(0, 3).join(', ')}`
    })
    .join('\n')
}

const nameOf = (id: string): string =>
  /.*\/node_modules\/((?:@[^/]+\/)?[^/]+)/.exec(id)?.[1] ?? id.replace(/.*\/src\//, '').replace(/\?.*/, '')

type OutputFile = Rolldown.OutputAsset | Rolldown.OutputChunk
const sizeOf = (file: OutputFile | undefined): number =>
  file ? gzipSync(file.type === 'chunk' ? file.code : file.source).length : 0
