import type { RawParams } from '@uirouter/core'
import { observable, runInAction } from 'mobx'
import { isDeepEqual } from '~/platform/equality'
import { change } from '~/platform/records'

export interface OpenedScreen {
  state: string
  params: RawParams
  address: string
  /** Its place in the browser's own history: later ones have larger numbers. */
  step: number
  /** The name of that place. Older browsers have none. */
  key?: string
}

/** A screen that people have seen. */
export interface Visit extends OpenedScreen {
  /** What the screen calls itself. */
  title?: string
  /** Whether it shows a way back. The root of a section has none: there, the menu leads on. */
  hasBack: boolean
  isHome: boolean
}

/**
 * What a screen means for the way back. A "page" makes it one longer, and "same" is the screen before with other
 * parameters. From the root of a "section" it leads "home", behind which there is nothing. Nothing leads back to a screen
 * that is "aside".
 */
type Role = 'page' | 'same' | 'section' | 'home' | 'aside'

/** Answers for the screens of its area, and nothing for others. */
export type FindRole = (screen: OpenedScreen, before: OpenedScreen | undefined) => Role | undefined

/** Elsewhere each set of parameters is a page of its own. */
const tellApart = (screen: OpenedScreen, before: OpenedScreen | undefined): Role =>
  screen.state === before?.state && isDeepEqual(screen.params, before.params) ? 'same' : 'page'

/** The way back, from where it begins to the screen on show. What it answers can be watched. */
export function createBackHistory() {
  const visits = observable.array<Visit>([], { deep: false })
  const onShow = observable.box<Visit>(undefined, { deep: false })
  let findRole: FindRole = () => undefined
  let destination: Visit | undefined

  /** What is still behind people: the browser's own back takes screens away too. */
  function findBefore({ state, step }: OpenedScreen): Visit[] {
    const place = destination?.state === state ? visits.indexOf(destination) : -1
    return place < 0 ? visits.filter((visit) => visit.step <= step) : visits.slice(0, place + 1)
  }

  return {
    /** For the area that has sections and a home. */
    setRules: (rules: FindRole): void => void (findRole = rules),

    /** People have come to a screen. */
    addToHistory(screen: OpenedScreen): void {
      const before = findBefore(screen)
      const last = before.at(-1)
      const role = findRole(screen, last) ?? tellApart(screen, last)
      const title = role === 'same' && isDeepEqual(last?.params, screen.params) ? last?.title : undefined
      const hasBack = role === 'page' || (role === 'same' && last?.hasBack === true)
      const visit = observable<Visit>({ ...screen, title, hasBack, isHome: role === 'home' }, {}, { deep: false })
      const way: Record<Role, Visit[]> = {
        // A screen may have taken the place of another, whose address then leads nowhere any more.
        page: [...before.filter(({ step }) => step < screen.step), visit],
        same: [...before.slice(0, -1), visit],
        section: [...before.filter(({ isHome }) => isHome), visit],
        home: [visit],
        aside: before,
      }
      destination = undefined
      runInAction(() => {
        visits.replace(way[role])
        onShow.set(visit)
      })
    },
    /** The screen on show has other parameters now, but wasn't drawn anew. */
    refresh(screen: OpenedScreen): void {
      const visit = onShow.get()
      if (visit) change(visit, screen)
    },
    setLastHistoryTitle(title: string | undefined): void {
      const visit = onShow.get()
      if (visit) change(visit, { title })
    },

    getCurrent: (): Visit | undefined => onShow.get(),
    /** The screen that "back" leads to. With `isLeaving` people are on their way there, which is no step forward. */
    getPrevious(isLeaving = false): Visit | undefined {
      const previous = visits.at(visits.at(-1) === onShow.get() ? -2 : -1)
      if (isLeaving) destination = previous
      return previous
    },
  }
}
