import { observable, runInAction } from 'mobx'

/** Milliseconds after a change for which calendars may still report an earlier one. */
const delayOfReports = 3000

export type PaneChanges = ReturnType<typeof createPaneChanges>

/**
 * Calendars report the pane's own changes too, some time later, when somebody may already have chosen otherwise. So while
 * a change is under way no report counts, and for a while after it the meeting is read again instead.
 */
export function createPaneChanges(readAgain: () => void) {
  const underWay = observable.box(0)
  const count = (change: 1 | -1) => runInAction(() => underWay.set(underWay.get() + change))
  let endedAt = -Infinity
  return {
    isUnderWay: (): boolean => underWay.get() > 0,

    /** Whatever comes of it, the calendar then says how the meeting is. */
    async make(sendChange: () => Promise<unknown>): Promise<void> {
      count(1)
      try {
        await sendChange()
      } finally {
        count(-1)
        endedAt = performance.now()
        if (underWay.get() === 0) readAgain()
      }
    },

    /** For handlers of reports that a change here may have caused. */
    unlessOutdated:
      (handle: (data: unknown) => void) =>
      (data: unknown): void => {
        if (underWay.get() > 0) return
        if (performance.now() - endedAt < delayOfReports) readAgain()
        else handle(data)
      },
  }
}
