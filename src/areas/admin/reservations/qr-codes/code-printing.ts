import { computed, observable, runInAction } from 'mobx'
import type { CodeLinks } from './code-links'
import type { CodeSheet } from './sheet-layout'

/** So many requests are on their way at once. */
const sheetsAhead = 4

/**
 * Draws sheets for the printer, one after the other, so that people can go on using the page. Only the newest job goes on.
 */
export function createSheetPrinter(links: CodeLinks) {
  const isDrawing = computed(() => state.message !== '')
  const state = observable<{ sheets: readonly CodeSheet[]; message: string }>(
    {
      /** Those that are drawn. */
      sheets: [],
      /** How far it has come. Empty while nothing is on its way. */
      message: '',
    },
    {},
    { deep: false },
  )
  const set = (changed: Partial<typeof state>) => runInAction(() => void Object.assign(state, changed))
  let lastJob = 0

  const cancel = () => {
    lastJob++
    set({ sheets: [], message: '' })
  }
  return {
    state,
    isDrawing: (): boolean => isDrawing.get(),
    cancel,
    /** Isn't done when something else has begun meanwhile, or when the codes of a sheet didn't come. */
    async draw(
      sheets: readonly CodeSheet[],
      describe: (index: number) => string,
    ): Promise<{ isDone: boolean; missing?: CodeSheet }> {
      cancel()
      const job = lastJob
      const readings: Promise<boolean>[] = []
      const begin = (sheet: CodeSheet) =>
        links.read(sheet.resources).then(
          () => true,
          () => false,
        )
      for (const [position, sheet] of sheets.entries()) {
        set({ message: describe(sheet.index) })
        readings.push(...sheets.slice(readings.length, position + sheetsAhead).map(begin))
        const isRead = await readings[position]
        if (job !== lastJob) return { isDone: false }
        if (!isRead) {
          cancel()
          return { isDone: false, missing: sheet }
        }
        set({ sheets: sheets.slice(0, position + 1) })
        await new Promise((resolve) => setTimeout(resolve))
        if (job !== lastJob) return { isDone: false }
      }
      set({ message: '' })
      return { isDone: true }
    },
  }
}
