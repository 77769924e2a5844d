import { observable, runInAction } from 'mobx'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import type { Meeting } from '../meeting/meeting'

/** What fills the pane between the meeting's time and its people. */
export type PaneView =
  | { name: 'search' }
  | { name: 'building'; id: string }
  /** A room, a desk or the like. */
  | { name: 'place'; id: string }
  /** Where the meeting is, as long as nobody knows that place here. */
  | { name: 'unknownPlace' }
  | { name: 'people' }

interface Visit {
  key: string
  view: PaneView
  /** Opens again what lay over the view before, such as a plan. */
  reopen?: () => unknown
}

const visits = observable.array<Visit>([], { deep: false })

let isMoved = false

/** Where people are in the pane, and where they have been. Only what they tap there opens a view. */
export const paneViews = {
  /** Each view once, the one on show last. The others wait as people have left them. */
  getVisits: (): readonly Visit[] => visits,

  /** Whether people have gone anywhere yet. */
  hasMoved: (): boolean => isMoved,

  /** The view that the pane begins with, unless people were quicker. */
  begin(view: PaneView): void {
    if (visits.length > 0) return
    paneViews.open(view)
    isMoved = false
  },

  open(view: PaneView, reopen?: () => unknown): void {
    const key = Object.values(view).join(' ')
    if (visits.at(-1)?.key === key) return
    const others = visits.filter((visit) => visit.key !== key)
    isMoved = true
    runInAction(() => visits.replace([...others, { key, view, reopen }]))
  },

  goBack(): void {
    if (visits.length < 2) return
    isMoved = true
    const left = runInAction(() => visits.pop())
    left?.reopen?.()
  },

  clear: (): void => void runInAction(() => visits.clear()),
}

/** The view of the meeting's place; without one, the search for it. */
export function findMeetingView({ place }: Meeting): PaneView {
  if (!place) return { name: 'search' }
  const { resource } = place
  if (!resource) return { name: 'unknownPlace' }
  return { name: resource.type === ReservationEnums.ResourceType.Building ? 'building' : 'place', id: resource.id }
}
