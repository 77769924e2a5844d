/*
 * Edits the filter that decides which contents a folder brings into a playlist. Each field reports
 * through onChange a whole new filter: a copy of the given one with a single key replaced. The
 * filter itself lives with the caller, so a field shows its new value only once the caller passes
 * it back. Only the date field keeps state of its own, because a half-chosen range has no stored
 * form.
 */
import { useState } from 'react'
import { libraryService } from '~/data/library/library-service'
import { translateContentType } from '~/data/library/labels'
import { readFolderDates, writeFolderDates } from '~/data/playlists/folder-dates'
import type { FileFilter } from '~/data/playlists/playlist'
import { largestFolder } from '~/data/playlists/playlist-mapper'
import { NumberField } from '~/kit/fields/number-field'
import { Select } from '~/kit/fields/select'
import type { SuggestionRow } from '~/kit/fields/suggestions'
import { TagInput } from '~/kit/fields/tag-input'
import { DateRangeField } from '~/kit/pickers/range-fields'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { t } from '~/platform/texts/texts'
import * as styles from './playout.css'

interface Props {
  /** Of the library. */
  folderId: string | undefined
  value: FileFilter
  onChange: (filter: FileFilter) => void
}

/** Which contents of a folder come into a playlist. */
export function PlaylistFolderFilters({ folderId, value, onChange }: Props) {
  // Builds on the filter of the current render. Two calls before the next render would both start
  // from the same filter, and the second would drop what the first changed.
  const change = (changes: Partial<FileFilter>) => onChange({ ...value, ...changes })
  // The typed text is not sent along: the service gets only the folder, and its answer is narrowed
  // here, without regard to case or outer spaces. So " Sea " finds "seaside", and a blank text
  // keeps every tag, which fills the list before anybody types.
  const findTags = (text: string) =>
    libraryService
      .getAllContentTags(RAZEnums.Guid.Empty, folderId)
      .map(({ items }) => items.filter((tag) => tag.value.toLowerCase().includes(text.trim().toLowerCase())))
  return (
    <div className={styles.fields}>
      <div className={styles.pair}>
        <Select
          label={t('PLAYLISTS.FILTERS.TYPE', 'Type')}
          options={[
            { value: anything, label: t('PLAYLISTS.FILTERS.ALL_TYPES', 'All types') },
            ...playableTypes.map((type) => ({ value: type, label: translateContentType(type).label })),
          ]}
          value={playableTypes.find((type) => isSameType(type, value.contentType)) ?? anything}
          onChange={(type) => change({ contentType: type === anything ? null : type })}
        />
        <Select
          label={t('PLAYLISTS.FILTERS.ORIENTATION', 'Shape')}
          options={[
            { value: '0', label: t('PLAYLISTS.FILTERS.ANY_ORIENTATION', 'Any shape') },
            { value: '1', label: t('PLAYLISTS.FILTERS.LANDSCAPE', 'Landscape') },
            { value: '2', label: t('PLAYLISTS.FILTERS.PORTRAIT', 'Portrait') },
          ]}
          value={String(value.orientation)}
          onChange={(orientation) => change({ orientation: Number(orientation) })}
        />
      </div>
      <FolderDatesField value={value.dateRange} onChange={(dateRange) => change({ dateRange })} />
      <TagInput<SuggestionRow>
        label={t('COMMON.LABELS.TAGS', 'Tags')}
        hint={t('PLAYLISTS.FILTERS.TAGS_HINT', 'Only contents with one of them.')}
        tags={value.tags.map((tag) => ({ value: tag }))}
        onChange={(tags) => change({ tags: tags.flatMap((tag) => tag.value ?? []) })}
        retrieveItemsAsync={findTags}
        suggestsAtOnce
        allowCustomValues
      />
      <NumberField
        label={t('PLAYLISTS.FILTERS.MOST', 'At most')}
        hint={t('PLAYLISTS.FILTERS.MOST_HINT', 'The newest come first. No folder brings more than {{number}}.', {
          number: largestFolder,
        })}
        min={0}
        max={largestFolder}
        value={value.maxItems}
        onChange={(maxItems) => change({ maxItems })}
      />
    </div>
  )
}

/**
 * Stands for no limit in the selects for type and date. It becomes null before it is reported, so
 * the filter never receives this text from them.
 */
const anything = 'all'

const { ContentType } = RAZEnums
/**
 * The order here is the order of the options.
 */
const playableTypes: readonly string[] = [
  ContentType.Image,
  ContentType.Video,
  ContentType.Audio,
  ContentType.Card,
  ContentType.PDF,
  ContentType.PowerPoint,
  ContentType.Web_Page,
  ContentType.External_Content,
  ContentType.Dynamic_Media,
]

/** Filters hold a type in any of its forms. */
const isSameType = (one: string, other: string | null) =>
  other !== null && translateContentType(one).intValue === translateContentType(other).intValue

interface DatesProps {
  /**
   * Null for any day, a period such as "7d", or certain days as writeFolderDates writes them.
   */
  value: string | null
  onChange: (range: string | null) => void
}

/** The last days, which move on with the calendar, or certain ones. */
function FolderDatesField({ value, onChange }: DatesProps) {
  // The periods are stored just as they stand here. The first and the last value only steer the
  // select: one is stored as null, the other as a written range.
  const ranges = [
    { value: anything, label: t('PLAYLISTS.FILTERS.ANY_DAY', 'Any day') },
    { value: '1d', label: t('COMMON.LABELS.DATE_TODAY', 'Today') },
    { value: '2d', label: t('COMMON.LABELS.DATE_YESTERDAY', 'Yesterday') },
    { value: '7d', label: t('COMMON.LABELS.DATE_LAST_7_DAYS', 'Last 7 days') },
    { value: '30d', label: t('COMMON.LABELS.DATE_LAST_30_DAYS', 'Last 30 days') },
    { value: 'days', label: t('PLAYLISTS.FILTERS.CERTAIN_DAYS', 'Certain days') },
  ]
  // Case is ignored, so "7D" selects the last 7 days. Other text that isn't empty counts as
  // certain days, and null or an empty text as any day.
  const stored = ranges.find((range) => range.value === value?.toLowerCase())?.value ?? (value ? 'days' : anything)
  // Only the first render takes over the stored choice. It can't be derived each time: with
  // certain days chosen and nothing stored yet, it would jump back to any day and hide the date
  // field.
  const [chosen, setChosen] = useState(stored)
  /** While only one of the two is there, there is nothing to store. */
  const [days, setDays] = useState(() => readFolderDates(value))
  // Certain days report nothing at first: the filter keeps its former range until the date field
  // reports one. The days are read again, so a range left over from an earlier choice doesn't
  // reappear once another period is stored.
  const choose = (range: string) => {
    setChosen(range)
    if (range === 'days') setDays(readFolderDates(value))
    else onChange(range === anything ? null : range)
  }
  return (
    <div className={styles.panels}>
      <Select label={t('PLAYLISTS.FILTERS.ADDED', 'Added')} options={ranges} value={chosen} onChange={choose} />
      {chosen === 'days' && (
        <DateRangeField
          value={days}
          onChange={(next) => {
            setDays(next)
            onChange(writeFolderDates(next))
          }}
          reportsOnLeave
        />
      )}
    </div>
  )
}
