/*
 * Lets people narrow events by days, places, organizers and feeds, and shows what is set as chips
 * that can be taken away. The filter itself is held by the caller: the panel and the chips both
 * get it as `value` and answer with partial changes, in which null takes a filter away. Lists
 * travel as ids joined by commas, which `readList` and `writeList` translate. Names aren't part of
 * the value, so the known records supply them, and whatever is found or picked has to be kept
 * there.
 */
import { ListFilter } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { feedClient } from '~/data/feeds/feed-client'
import type { EventFilter } from '~/data/posts/event-filter'
import { eventPostClient } from '~/data/posts/event-post-client'
import { userService } from '~/data/users/user-service'
import { Button } from '~/kit/buttons/button'
import type { SuggestionRow } from '~/kit/fields/suggestions'
import { TagInput } from '~/kit/fields/tag-input'
import { type ActiveFilters, ConsoleActiveFilters } from '~/kit/lists/bar/active-filters'
import { PanelFilter } from '~/kit/lists/bar/panel-filter'
import { DateRangeField } from '~/kit/pickers/range-fields'
import { knownFeeds, type PickedFeed } from '~/parts/feeds/known-feeds'
import { createNamedRecords } from '~/parts/records/named-records'
import { knownPeople } from '~/parts/users/known-people'
import { UsersField } from '~/parts/users/user-field'
import type { Criteria } from '~/platform/requests/criteria'
import type { ListPage } from '~/platform/requests/list-page'
import type { Task } from '~/platform/requests/task'
import { t } from '~/platform/texts/texts'
import { daterangeGroup } from '~/platform/time/format'
import { readDay } from '~/platform/time/read-day'
import * as styles from './event-filters.css'

/**
 * Shared by the panel, its fields and the chips, so that all three can work on one value without a
 * state of their own.
 */
interface Props {
  value: EventFilter
  /** Gets only what changes. */
  onChange(changes: EventFilter): void
}

/**
 * Null for each parameter and not an empty object, because a change that leaves a name out says
 * nothing about it.
 */
export const noEventFilter = { startdate: null, enddate: null, locations: null, authorIds: null, feedIds: null }

/** A button that opens everything by which events can be narrowed. The list follows at once. */
export function FilterPanel({ value, onChange }: Props) {
  // Counts kinds and not single values: a first day, a last day and two places make 2.
  const count = countEventFilters(value)
  // `PanelFilter` calls this with the function that closes it. Each choice has gone through
  // `onChange` by then, so “View” has nothing to apply and merely closes the panel.
  const pick = (close: () => void) => (
    <div className={styles.form}>
      <FilterFields {...{ value, onChange }} />
      <div className={styles.footer}>
        <Button category="blind" disabled={count === 0} onClick={() => onChange(noEventFilter)}>
          {t('COMMON.ACTIONS.CLEAR_ALL', 'Clear all')}
        </Button>
        <Button onClick={close}>{t('COMMON.ACTIONS.VIEW', 'View')}</Button>
      </div>
    </div>
  )
  // The number is part of the button's name, while the title of the opened panel stays without it.
  return (
    <PanelFilter
      icon={ListFilter}
      name={
        count > 0
          ? t('POSTS.FILTERS.COUNT', 'Filters {{count}}', { count })
          : t('EMPLOYEEAPP.RESERVATIONS.LABELS.FILTERS', 'Filters')
      }
      isOn={count > 0}
      title={t('EMPLOYEEAPP.RESERVATIONS.LABELS.FILTERS', 'Filters')}
      picker={pick}
    />
  )
}

/**
 * Each field reports its own parameters alone, and the two days go together as one change. Where
 * `readDay` gives nothing for a day, the field gets null and is empty at that end.
 */
const FilterFields = observer(function FilterFields({ value, onChange }: Props) {
  // The value holds ids alone, and the field needs people with names, so they are looked up among
  // the known ones.
  const organizers = knownPeople.useNamed(readList(value.authorIds))
  return (
    <>
      <DateRangeField
        clearable
        reportsOnLeave
        value={{ start: readDay(value.startdate) ?? null, end: readDay(value.enddate) ?? null }}
        onChange={({ start, end }) =>
          onChange({ startdate: start?.toString() ?? null, enddate: end?.toString() ?? null })
        }
      />
      <NamedField
        label={t('EMPLOYEEAPP.EVENTS.FILTERS.PLACE', 'Place')}
        placeholder={t('EMPLOYEEAPP.EVENTS.FILTERS.ANYWHERE', 'Anywhere')}
        ids={value.locations}
        known={knownPlaces}
        find={eventPostClient.getEventLocations}
        onChange={(locations) => onChange({ locations })}
      />
      <UsersField
        label={t('EMPLOYEEAPP.EVENTS.FILTERS.ORGANIZER', 'Organizer')}
        placeholder={t('EMPLOYEEAPP.EVENTS.FILTERS.ANYBODY', 'Anybody')}
        value={organizers}
        find={findOrganizers}
        onChange={(people) => {
          // Kept before the change is reported, so that the people are known by the time their ids
          // come back in `value`. Somebody without an id is left out, as there would be nothing to
          // find them by.
          knownPeople.keep(people.flatMap(({ id, ...person }) => (id ? [{ ...person, id }] : [])))
          onChange({ authorIds: writeList(people) })
        }}
      />
      <NamedField
        label={t('EMPLOYEEAPP.EVENTS.FILTERS.FEED', 'Published to')}
        placeholder={t('EMPLOYEEAPP.EVENTS.FILTERS.ANY_FEED', 'Any channel, topic or community')}
        ids={value.feedIds}
        known={knownFeeds}
        find={feedClient.getFeeds}
        onChange={(feedIds) => onChange({ feedIds })}
      />
    </>
  )
})

/**
 * `known` and `find` belong together: what `find` brings is kept in `known`, which later gives the
 * names for `ids`.
 */
interface NamedFieldProps {
  label: string
  placeholder: string
  ids: string | null | undefined
  known: ReturnType<typeof createNamedRecords<PickedFeed>>
  find(criteria: Criteria): Task<ListPage<PickedFeed>>
  onChange(ids: string | null): void
}

/** Several records of which the address keeps the ids. */
const NamedField = observer(function NamedField({ ids, known, find, onChange, ...texts }: NamedFieldProps) {
  // The label and the placeholder arrive through `texts`. The field suggests something before
  // anybody types, which shows people what there is to choose from.
  return (
    <TagInput<SuggestionRow>
      {...texts}
      suggestsAtOnce
      tags={known.useNamed(readList(ids))}
      onChange={(tags) => onChange(writeList(tags))}
      retrieveItemsAsync={(keywords, range) =>
        find({ keywords, ...range }).map(({ items, size }) => {
          // Cut down to id and name, the two things that a tag needs. They are kept while they are
          // still suggestions, so a picked one has its name at once. `size` is passed on
          // unchanged.
          const rows = items.map(({ id, name }) => ({ id, name }))
          known.keep(rows)
          return { items: rows, size }
        })
      }
    />
  )
})

/** What the list is narrowed to, each by itself, to be taken away. */
export const FilterChips = observer(function FilterChips({ value, onChange }: Props) {
  const { startdate, enddate } = value
  // The keys are the names of the parameters, because they are written into `changes` below as
  // they stand.
  const lists = {
    locations: knownPlaces.useNamed(readList(value.locations)),
    authorIds: knownPeople.useNamed(readList(value.authorIds)),
    feedIds: knownFeeds.useNamed(readList(value.feedIds)),
  }
  // Each chip carries the change that removes it, which is the list without its own record. With
  // places 4 and 7, the chip of 4 changes `locations` to "7", and the chip of a sole place changes
  // it to null. The parameter's name in the id keeps a place and a feed with the same id apart.
  const chips = Object.entries(lists).flatMap(([name, records]) =>
    records.map((record) => ({
      id: `${name} ${record.id}`,
      label: record.name,
      changes: { [name]: writeList(records.filter((other) => other !== record)) },
    })),
  )
  if (startdate || enddate) {
    // Both days share one chip, just as they count as one kind of filter, and it goes in front of
    // the others.
    chips.unshift({
      id: 'days',
      label: nameDays(startdate, enddate),
      changes: { startdate: null, enddate: null },
    })
  }
  // `ConsoleActiveFilters` knows the chips by these keys and hands one back as `type`, by which
  // the matching change is found. Without a match, the empty change alters nothing.
  const filters: ActiveFilters = Object.fromEntries(chips.map(({ id, label }) => [id, { _filterLabel: label }]))
  // Must stay below the calls of `useNamed`: these are hooks, and React needs the same ones at
  // each drawing, even when nothing is set.
  if (countEventFilters(value) === 0) return null
  return (
    <div className={styles.chips}>
      <ConsoleActiveFilters
        filters={filters}
        onRemoveFilter={({ type }) => onChange(chips.find(({ id }) => id === type)?.changes ?? {})}
        onClearAll={() => onChange(noEventFilter)}
      />
    </div>
  )
})

/** How many kinds of filter are set. */
export const countEventFilters = ({ startdate, enddate, locations, authorIds, feedIds }: EventFilter): number =>
  [startdate || enddate, locations, authorIds, feedIds].filter(Boolean).length

/**
 * Finds the name for an id that is known from the address alone. An empty answer becomes a
 * rejection, so that a place that is gone counts as a failure and not as a record without content.
 */
const knownPlaces = createNamedRecords((id) =>
  eventPostClient
    .getEventLocations({ limit: 1, filters: [{ key: 'ids', value: id }] })
    .map(({ items: [place] }) => place ?? Promise.reject(new Error('There is no such place.'))),
)

/**
 * Brings organizers into the shape that `UsersField` takes, with `userId` as `id`, which is what
 * later goes into `authorIds`.
 */
const findOrganizers = (keywords: string, range: { start: number; limit: number }) =>
  eventPostClient.getEventOrganizers({ keywords, ...range }).map(({ items, size }) => ({
    size,
    items: items.map(({ userId: id, displayName: name }) => ({
      id,
      name,
      iconModel: { name, thumbnail: userService.getUserAvatar(id) },
    })),
  }))

/**
 * Null, undefined and an empty text all give an empty list, and gaps are dropped: "4,,7" gives 4
 * and 7.
 */
const readList = (text: string | null | undefined): string[] => (text ?? '').split(',').filter(Boolean)

/**
 * A record without an id falls back to an empty list, which `flatMap` drops. An empty result
 * becomes null, so that removing the last record clears the filter.
 */
const writeList = (records: readonly { id?: string }[]): string | null =>
  records.flatMap(({ id = [] }) => id).join(',') || null

/**
 * Expects at least one of the two days, which the caller checks before it asks.
 */
function nameDays(start: string | null | undefined, end: string | null | undefined): string {
  const year = String(new Date().getFullYear())
  // The last argument is true when both days lie in the current year. From 2030-12-30 to
  // 2031-01-02 it is false in either year, since one of the days lies outside.
  const write = (from: string, to: string) =>
    daterangeGroup(from, to, {}, false, from.startsWith(year) && to.startsWith(year))
  if (start && end) return write(start, end)
  // With one end open, the same day serves as start and end, so a single day is written by the
  // same function as a range.
  const day = write(start || end || '', start || end || '')
  // “From” when the start is the day that is set, otherwise “Until”.
  return start
    ? t('EMPLOYEEAPP.EVENTS.FILTERS.FROM', 'From {{day}}', { day })
    : t('EMPLOYEEAPP.EVENTS.FILTERS.UNTIL', 'Until {{day}}', { day })
}
