import type { Rolldown } from 'vite'

/** The scripts and styles that have to arrive before any of these modules can run. */
export function findNeededFiles(bundle: Rolldown.OutputBundle, modules: RegExp): string[] {
  const chunks = Object.values(bundle).filter((file): file is Rolldown.OutputChunk => file.type === 'chunk')
  const loaded = new Set(chunks.filter(({ moduleIds }) => moduleIds.some((id) => modules.test(id))))
  for (const { imports } of loaded) {
    chunks.filter(({ fileName }) => imports.includes(fileName)).forEach((chunk) => loaded.add(chunk))
  }
  const styles = [...loaded].flatMap(({ viteMetadata }) => [...(viteMetadata?.importedCss ?? [])])
  return [...new Set([...[...loaded].map(({ fileName }) => fileName), ...styles])]
}
