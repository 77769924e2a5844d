import { type ReactNode, useState } from 'react'
import { getContentTypeFilterList } from '~/data/library/library-menu'
import { Select } from '~/kit/fields/select'
import { daysOf, instantsOf } from '~/kit/pickers/day-instants'
import { DateRangeField } from '~/kit/pickers/range-fields'
import { BrowseContentTagsAutocomplete } from '../tags/content-tags-autocomplete'
import { t } from '~/platform/texts/texts'
import * as styles from './more-filters.css'

interface Props {
  valueOf: (key: string) => string
  /** An empty text takes the filter away. */
  onChange: (key: string, value: string) => void
}

/** All types, tags, and when something came or expires. */
export function MoreFilters({ valueOf, onChange }: Props) {
  const types = getContentTypeFilterList(true)
  const type = valueOf('type')
  return (
    <div className={styles.fields}>
      <Select
        label={t('LIBRARY.LABELS.TYPE', 'Type')}
        options={types}
        value={types.some(({ value }) => value === type) ? type : 'all'}
        onChange={(chosen) => onChange('type', chosen === 'all' ? '' : chosen)}
      />
      <BrowseContentTagsAutocomplete
        label={t('LIBRARY.LABELS.TAGS', 'Tags')}
        tags={valueOf('tags').split(',').filter(Boolean)}
        onChange={(tags) => onChange('tags', tags.join(','))}
      />
      <DaysFilter
        title={t('LIBRARY.LABELS.ADDED', 'Added')}
        value={valueOf('created')}
        // It ends with the next day's beginning.
        slack={1}
        onChange={(days) => onChange('created', days)}
      />
      <DaysFilter
        title={t('LIBRARY.LABELS.EXPIRES', 'Expires')}
        value={valueOf('expiry')}
        slack={0}
        onChange={(days) => onChange('expiry', days)}
      />
    </div>
  )
}

interface DaysProps {
  title: ReactNode
  /** Two moments with "/" between them. */
  value: string
  /** Milliseconds between the last moment of the last day and the end that the server is given. */
  slack: number
  onChange: (value: string) => void
}

function DaysFilter({ title, value, slack, onChange }: DaysProps) {
  const [days, setDays] = useState(() => {
    const [startDate, end] = value.split('/')
    return daysOf({ startDate, endDate: end && Date.parse(end) - slack })
  })
  return (
    <fieldset className={styles.days}>
      <legend className={styles.legend}>{title}</legend>
      <DateRangeField
        clearable
        value={days}
        onChange={(chosen) => {
          setDays(chosen)
          const { startDate, endDate } = instantsOf(chosen)
          const isWhole = startDate && endDate
          onChange(isWhole ? `${startDate.toISOString()}/${new Date(endDate.getTime() + slack).toISOString()}` : '')
        }}
      />
    </fieldset>
  )
}
