import { observable } from 'mobx'
import type { ReservableResource } from '~/data/reservations/availability/reservable-resource'
import type { PlaceCard } from '~/data/reservations/places/place-cards'
import type { GridRecord } from '~/kit/lists/grid/grid-options'
import type { ListHeading } from '~/parts/reservations/search/recent-groups'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'

/** A row of a finder. */
export type FinderEntry = FoundPlace | (GridRecord & ListHeading)

interface FoundPlace extends GridRecord {
  id: string
  name: string
  isHeader?: false
  place: ReservableResource & PlaceCard
  startAt: Date
}

type Places = readonly ReservableResource[]

interface Limits {
  /** Of the booking, for rules that only hold for some time. */
  startAt: Date
  /** What the booking holds already. */
  resources: Places
  /** How many more it may hold; 0 for a full one. */
  maxSelectable?: number
  /** Why a place can't be added to these. */
  explainRefusal?: (place: ReservableResource, chosen: Places) => string | undefined
}

export type FinderPicks = ReturnType<typeof createFinderPicks>

/** What people have ticked in a finder, and what they still can. */
export function createFinderPicks({ startAt, resources, maxSelectable = Infinity, explainRefusal }: Limits) {
  const picks = observable(
    {
      selectedItems: [] as Places,
      /** Why the place that was tapped last wasn't added. */
      resourceSearchErrorLabel: '',
      get isFull(): boolean {
        return this.selectedItems.length >= maxSelectable
      },
    },
    undefined,
    { deep: false },
  )

  /** What the list reads on a row. A full booking refuses nothing by name, so its rows have no reason of their own. */
  function judge(place: ReservableResource) {
    const isAmong = (places: Places) => places.some(({ id }) => id === place.id)
    if (isAmong(resources)) {
      const tooltip = t('EMPLOYEEAPP.RESERVATIONS.LABELS.ALREADY_SELECTED', 'Already selected')
      return { isSelectable: false, isSelected: true, tooltip, customClass: 'item-disabled' }
    }
    // What is ticked can always be given up.
    if (isAmong(picks.selectedItems)) return { isSelectable: true, tooltip: '', customClass: '' }
    const tooltip = explainRefusal?.(place, [...resources, ...picks.selectedItems]) ?? ''
    return { isSelectable: !tooltip && !picks.isFull, tooltip, customClass: tooltip && 'item-disabled' }
  }

  return {
    picks,
    /** Where only one can be chosen, a tap does it. */
    canTick: maxSelectable > 1,

    toEntry: (place: ReservableResource & PlaceCard): FoundPlace => ({
      id: place.id,
      name: place.name,
      place,
      startAt,
      ...judge(place),
    }),

    onItemSelectionChange(selected: readonly FinderEntry[], shown: readonly FinderEntry[]): void {
      change(picks, { selectedItems: selected.flatMap(placeOf), resourceSearchErrorLabel: '' })
      for (const entry of shown) if (!entry.isHeader) change(entry, judge(entry.place))
    },

    /** What the finder answers when somebody taps a place. Nothing when it can't be added, which `picks` then says. */
    pick({ place }: FoundPlace): ReservableResource[] | undefined {
      const { selectedItems } = picks
      const { isSelectable, tooltip } = judge(place)
      change(picks, { resourceSearchErrorLabel: isSelectable ? '' : tooltip || writeFull() })
      return isSelectable ? [...selectedItems.filter(({ id }) => id !== place.id), place] : undefined
    },
  }
}

export const writeFull = () =>
  t('EMPLOYEEAPP.RESERVATIONS.LABELS.NO_MORE_PLACES', 'No more places fit into this reservation')

const placeOf = (entry: FinderEntry) => (entry.isHeader ? [] : entry.place)
