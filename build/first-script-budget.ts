import { gzipSync } from 'node:zlib'
import type { Plugin, Rolldown } from 'vite'

/** Fails the build when the script that must arrive before the first screen grows above its budget. */
export function firstScriptBudget({ kilobytes }: { kilobytes: number }): Plugin {
  return {
    name: 'first-script-budget',
    apply: 'build',
    generateBundle(_options, bundle) {
      const chunks = Object.values(bundle).filter((file): file is Rolldown.OutputChunk => file.type === 'chunk')
      const first = new Set<string>()
      const follow = (fileName: string) => {
        if (first.has(fileName)) return
        first.add(fileName)
        chunks.find((chunk) => chunk.fileName === fileName)?.imports.forEach(follow)
      }
      chunks.filter((chunk) => chunk.isEntry).forEach((chunk) => follow(chunk.fileName))

      const bytes = chunks
        .filter((chunk) => first.has(chunk.fileName))
        .reduce((sum, chunk) => sum + gzipSync(chunk.code).length, 0)
      const size = `${Math.round(bytes / 1024)} KB`
      if (bytes > kilobytes * 1024) this.error(`The first script is ${size} compressed; it may take ${kilobytes} KB`)
      this.info(`The first script is ${size} compressed`)
    },
  }
}
