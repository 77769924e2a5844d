import { useState } from 'react'
import type { CalendarColumn, CalendarFilters } from '~/data/reservations/calendar/calendar-filters'
import { asColumn } from '~/data/reservations/calendar/calendar-filters'
import { readConciergePlaces } from '~/data/reservations/calendar/concierge-places'
import { conciergeClient } from '~/data/reservations/people/concierge-client'
import { Button } from '~/kit/buttons/button'
import { Skeleton } from '~/kit/feedback/skeleton'
import { SearchField } from '~/kit/fields/search-field'
import { Select } from '~/kit/fields/select'
import { useLoaded } from '~/kit/layout/use-loaded'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { Avatar } from '~/kit/media/avatar'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { stack, wideStack } from '~/kit/styles/arranging.css'
import { PlacePicture } from '~/parts/reservations/place-picture'
import { LoadFailure } from '~/parts/screens/load-failure'
import type { DialogProps } from '~/platform/dialogs'
import { largestPage } from '~/platform/requests/criteria'
import { getUserProfileImage } from '~/platform/requests/media-addresses'
import { byLabel } from '~/platform/texts/order'
import { hasWord } from '~/platform/texts/plain-words'
import { t } from '~/platform/texts/texts'
import { writePeopleCount, writePlaceCount, isAboutPeople } from './column-counts'
import { pair } from './filters.css'
import { ReservationResourceTypeDropdown } from './resource-type-dropdown'
import { getAllReports } from './team-dashboards'
import { TickList } from './tick-list'

type Choice = Pick<CalendarFilters, 'resources' | 'locationId' | 'resourceType'>

/** Which places or people a calendar shows. Nothing changes until people say so. */
export default function ColumnsDialog({ resolve, close, dismiss }: DialogProps<'calendarColumnsModal'>) {
  const { filters } = resolve.model
  const isTeam = isAboutPeople(filters)
  const [choice, setChoice] = useState<Choice>(() => ({
    // Who sees the whole team begins with nobody: it takes one tick to have all of them again.
    resources: isTeam && filters.peopleType === 'all' ? [] : [...filters.resources],
    locationId: filters.locationId,
    resourceType: filters.resourceType,
  }))
  const [keywords, setKeywords] = useState('')
  const count = choice.resources.length
  const set = (changes: Partial<Choice>) => setChoice((before) => ({ ...before, ...changes }))
  const list = { keywords, chosen: choice.resources, onChange: (resources: CalendarColumn[]) => set({ resources }) }
  return (
    <>
      <ModalHeader>
        {isTeam
          ? t('EMPLOYEEAPP.RESERVATIONS.LABELS.WHICH_PEOPLE', 'Which people?')
          : t('EMPLOYEEAPP.RESERVATIONS.LABELS.WHICH_PLACES', 'Which places?')}
      </ModalHeader>
      <ModalBody isTall className={wideStack}>
        <div className={stack}>
          <SearchField
            value={keywords}
            onChange={setKeywords}
            placeholder={
              isTeam
                ? t('COMMON.LABELS.PERSON_NAME', 'Name')
                : t('EMPLOYEEAPP.CONCIERGE.LABELS.FIND_PLACES', 'Name, floor or building')
            }
          />
          {!isTeam && <PlaceFilters choice={choice} onChange={set} />}
        </div>
        {isTeam ? (
          <People {...list} />
        ) : (
          <Places key={`${choice.locationId} ${choice.resourceType}`} {...list} {...choice} />
        )}
      </ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={() => dismiss('cancel')}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button disabled={count === 0 && filters.resources.length === 0} onClick={() => close(choice)}>
          {count > 0
            ? t('EMPLOYEEAPP.CONCIERGE.ACTIONS.SHOW', 'Show {{name}}', {
                name: isTeam ? writePeopleCount(count) : writePlaceCount(count),
              })
            : t('COMMON.ACTIONS.SHOW', 'Show')}
        </Button>
      </ModalFooter>
    </>
  )
}

/** They narrow the list, not the calendar. */
function PlaceFilters({ choice, onChange }: { choice: Choice; onChange: (changes: Partial<Choice>) => void }) {
  const { result: locations } = useLoaded(() => conciergeClient.getMyConciergeLocations({ limit: largestPage }))
  const names = (locations?.items ?? []).map(({ id, name }) => ({ value: id, label: name })).toSorted(byLabel)
  return (
    <div className={pair}>
      <Select
        aria-label={t('COMMON.LABELS.LOCATION', 'Location')}
        options={[{ value: 'all', label: t('EMPLOYEEAPP.CONCIERGE.LABELS.ALL_LOCATIONS', 'All locations') }, ...names]}
        value={choice.locationId}
        onChange={(locationId) => onChange({ locationId })}
      />
      <ReservationResourceTypeDropdown
        aria-label={t('EMPLOYEEAPP.RESERVATIONS.LABELS.TYPE', 'Kind')}
        options={{ placeholder: t('EMPLOYEEAPP.RESERVATIONS.LABELS.ALL_WORKSPACE_TYPES', 'All types') }}
        model={choice.resourceType === 'all' ? null : choice.resourceType}
        onChange={(resourceType: string | null) => onChange({ resourceType: resourceType ?? 'all' })}
      />
    </div>
  )
}

interface ListProps {
  keywords: string
  chosen: readonly CalendarColumn[]
  onChange: (chosen: CalendarColumn[]) => void
}

function Places({
  keywords,
  chosen,
  onChange,
  ...where
}: ListProps & Pick<CalendarFilters, 'locationId' | 'resourceType'>) {
  const { result, hasFailed, reload } = useLoaded(() =>
    readConciergePlaces(where).map((places) => places.map((resource) => ({ ...asColumn(resource), resource }))),
  )
  if (hasFailed) return <LoadFailure onTryAgain={reload} />
  if (!result) return <ListSkeleton />
  const items = result.filter(({ name, resource }) => fits(keywords, name, resource.floorName, resource.networkName))
  if (items.length === 0) return <NothingFound />
  return (
    <TickList
      {...{ items, chosen, onChange }}
      renderPicture={({ resource }) => <PlacePicture place={resource} size={40} />}
      hintOf={({ resource }) => [resource.networkName, resource.floorName].filter(Boolean).join(' · ')}
    />
  )
}

function People({ keywords, chosen, onChange }: ListProps) {
  const { result, hasFailed, reload } = useLoaded(getAllReports)
  if (hasFailed) return <LoadFailure onTryAgain={reload} />
  if (!result) return <ListSkeleton />
  const items = result.filter(({ name, email }) => fits(keywords, name, email))
  if (items.length === 0) return <NothingFound />
  return (
    <TickList
      {...{ items, chosen, onChange }}
      renderPicture={({ id, name }) => <Avatar url={getUserProfileImage(id)} text={name} size={40} isDecorative />}
      hintOf={({ email }) => email}
    />
  )
}

const ListSkeleton = () => (
  <div className={stack} aria-busy>
    {Array.from({ length: 6 }, (_, index) => (
      <Skeleton key={index} height={56} borderRadius={12} />
    ))}
  </div>
)

const NothingFound = () => (
  <EmptyState
    title={t('EMPLOYEEAPP.CONCIERGE.LABELS.NOTHING_TO_CHOOSE', 'Nothing found')}
    text={t('EMPLOYEEAPP.CONCIERGE.LABELS.CHOOSE_OTHERWISE', 'Try another name, location or kind.')}
  />
)

/** Every word that was typed has to begin one of theirs. */
const fits = (keywords: string, ...texts: (string | undefined)[]): boolean =>
  keywords.split(/\s+/).every((word) => hasWord(texts.join(' '), word))
