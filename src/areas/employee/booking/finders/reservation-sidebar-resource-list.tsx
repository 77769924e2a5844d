import { Plus } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useLayoutEffect, useRef, useState } from 'react'
import type { ReservableResource } from '~/data/reservations/availability/reservable-resource'
import type { FinderOptions } from '~/data/reservations/dialogs/drawer-options'
import { reservationSidebarHelper } from '~/data/reservations/dialogs/reservation-sidebar-helper'
import { Button } from '~/kit/buttons/button'
import { soft } from '~/kit/styles/text.css'
import { wholeDays } from '~/parts/reservations/date-range/reservation-range'
import { emptyGuid } from '~/platform/guids'
import { t } from '~/platform/texts/texts'
import { toInstant } from '~/platform/time/time-zone-helper'
import { ReservationSidebarResourceListCard } from '~/parts/reservations/form/reservation-sidebar-resource-list-card'

interface ResourceListOptions extends Omit<FinderOptions, 'maxAllowedResources'> {
  /** The most places that the booking may hold. */
  maxAllowedResources: number
  /** How the places stand is being asked. */
  isChecking?: boolean
  /** Nobody can add or remove any. */
  readOnly?: boolean
  /** Buildings are looked for, in place of what lies in them. */
  isBuildingPass?: boolean
  /** Of a booking in an outside calendar, one of the places that it had there stays. */
  preventRemoveAllProviderResources?: boolean
  /** The address under which that calendar keeps it: its place can't be removed. */
  providerOrganizerUsername?: string
}

interface Props {
  resources: readonly ReservableResource[]
  options: ResourceListOptions
  onChange: (resources: readonly ReservableResource[]) => void
}

/** The places of a booking. People remove some, and look for others. */
export const ReservationSidebarResourceList = observer(function ReservationSidebarResourceList({
  resources,
  options,
  onChange,
}: Props) {
  const { maxAllowedResources, isBuildingPass = false, isChecking, startDate, timeZone } = options
  const addButton = useRef<HTMLElement>(null)
  const newest = useRef(resources)
  useLayoutEffect(() => {
    newest.current = resources
  })
  const [initialProviderResourceIds] = useState(() => resources.flatMap(({ id, provider }) => (provider ? id : [])))
  const isReadOnlyResource = (place: ReservableResource) =>
    isHeld(place, resources, options, initialProviderResourceIds)

  const onRemoveClick = ({ id }: ReservableResource) => {
    addButton.current?.focus()
    onChange(resources.filter((place) => place.id !== id))
  }

  // Where there is room for one place only, another one takes its place.
  const isSwap = maxAllowedResources === 1 && resources.length > 0
  const findResourceClick = async () => {
    const found = await openFinder(resources, options, isSwap)
    // Meanwhile, the booking may have heard more about its places.
    const places = newest.current
    const added = found.filter(({ id }) => !places.some((place) => place.id === id))
    if (added.length > 0) onChange(isSwap ? added : [...places, ...added])
  }
  const mayAdd = isSwap ? !resources.some(isReadOnlyResource) : resources.length < maxAllowedResources
  return (
    <div>
      <ul aria-label={t('EMPLOYEEAPP.RESERVATIONS.LABELS.PLACES', 'Places')}>
        {resources.map((place) => (
          <ReservationSidebarResourceListCard
            key={place.id}
            model={place}
            isChecking={isChecking}
            readOnly={isReadOnlyResource(place)}
            showReason
            ignoreInPersonQRCodeRestricton={options.ignoreInPersonQRCodeRestricton}
            startAt={startDate && toInstant(startDate, timeZone ?? undefined)}
            onRemove={() => onRemoveClick(place)}
          />
        ))}
      </ul>
      {!options.readOnly && mayAdd && (
        <Button ref={addButton} category="blind" size="small" icon={Plus} onClick={() => void findResourceClick()}>
          {nameSearch(resources.length > 0, isSwap, isBuildingPass)}
        </Button>
      )}
      {!options.readOnly && !isSwap && !mayAdd && (
        <p className={soft}>
          {t(
            'EMPLOYEEAPP.RESERVATIONS.LABELS.MOST_PLACES',
            'A reservation holds {{count | one: # place | other: # places}} at most.',
            {
              count: maxAllowedResources,
            },
          )}
        </p>
      )}
    </div>
  )
})

function nameSearch(hasPlaces: boolean, isSwap: boolean, isBuildingPass: boolean): string {
  if (isBuildingPass) {
    return isSwap
      ? t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.ANOTHER_BUILDING', 'Choose another building')
      : t('EMPLOYEEAPP.RESERVATIONS.LABELS.ADD_RESOURCE', 'Choose a building')
  }
  if (isSwap) return t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.OTHER_PLACE', 'Choose another place')
  return hasPlaces
    ? t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.ANOTHER_PLACE', 'Add another place')
    : t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.CHOOSE_PLACE', 'Choose a place')
}

/** Whether a place has to stay in the booking. */
function isHeld(
  place: ReservableResource,
  resources: readonly ReservableResource[],
  { readOnly = false, preventRemoveAllProviderResources, providerOrganizerUsername }: ResourceListOptions,
  initialProviderResourceIds: readonly string[],
): boolean {
  const address = place.providerResource?.resourceEmailAddress
  if (readOnly || (address && address === providerOrganizerUsername)) return true
  if (!preventRemoveAllProviderResources || initialProviderResourceIds.length === 0) return false
  return !resources.some(({ id }) => id !== place.id && initialProviderResourceIds.includes(id))
}

/** Answers what people have picked: nothing when they leave it. */
function openFinder(resources: readonly ReservableResource[], options: ResourceListOptions, isSwap: boolean) {
  const { isBuildingPass, maxAllowedResources, startDate, endDate, ...rest } = options
  const { openBuildingFinderSidebar, openResourceFinderSidebar } = reservationSidebarHelper
  const finder = isBuildingPass
    ? openBuildingFinderSidebar(resources, {
        ...rest,
        ...(startDate && wholeDays(startDate, endDate ?? startDate)),
        isAllDay: true,
        maxAllowedResources: 1,
      })
    : openResourceFinderSidebar(isSwap ? [] : resources, {
        ...rest,
        startDate,
        endDate,
        maxAllowedResources: isSwap ? 1 : maxAllowedResources - resources.length,
        defaultBuildingId: options.defaultBuildingId ?? getDefaultBuildingId(resources),
      })
  return finder.result.catch(() => [])
}

function getDefaultBuildingId([first]: readonly ReservableResource[]): string | undefined {
  const id = first?.networkId
  return id === emptyGuid() ? undefined : id
}
