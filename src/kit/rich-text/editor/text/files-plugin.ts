import type { EditorPlugin, Handled } from '../editor-plugin'

/** Hands pasted and dropped files to whoever takes them. */
export function createFilesPlugin() {
  let take: ((files: File[]) => void) | undefined
  const handOver = (files: File[]): Handled => {
    take?.(files)
    return take ? 'handled' : 'not-handled'
  }
  return {
    giveTo: (taker: typeof take) => void (take = taker),
    handlePastedFiles: handOver,
    handleDroppedFiles: (_selection, files) => handOver(files),
  } satisfies EditorPlugin & Record<string, unknown>
}
