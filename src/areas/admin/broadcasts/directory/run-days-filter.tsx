/*
 * Lets people choose the days whose runs are listed, by a preset or by a range of their own. The
 * span lives in the query's filters under the keys `from` and `until`; the component keeps no
 * state, but reads the span from there and hands a whole new query to `onChange`.
 */
import { getLocalTimeZone, today } from '@internationalized/date'
import { CalendarDays } from 'lucide-react'
import { Chip } from '~/kit/fields/chip'
import type { ListBarProps } from '~/kit/lists/bar/list-bar'
import { PanelFilter } from '~/kit/lists/bar/panel-filter'
import { DateRangeField } from '~/kit/pickers/range-fields'
import { t } from '~/platform/texts/texts'
import { daterange } from '~/platform/time/format'
import { type DaySpan, getLastDays, readDays, usualDays } from './broadcast-criteria'
import * as styles from './broadcasts-directory.css'

/** Of which days people see the runs. */
export function RunDaysFilter({ value: query, onChange }: Pick<ListBarProps, 'value' | 'onChange'>) {
  const days = readDays(query.filters)
  // Dates are objects, so `===` on them would compare identity. As text, two spans match when both
  // days do, as in `2024-05-01,2024-05-07`.
  const isSame = (other: DaySpan) => String([days.from, days.until]) === String([other.from, other.until])
  const preset = getPresets().find(({ count }) => isSame(getLastDays(count)))
  const show = ({ from, until }: DaySpan) => {
    // Filters with other keys stay; the old pair goes, so no key is there twice.
    const others = query.filters?.filter(({ key }) => key !== 'from' && key !== 'until') ?? []
    // `Object.values` follows the order in which `getLastDays` sets its keys: `from` has to come
    // before `until` there.
    const isUsual = String([from, until]) === String(Object.values(getLastDays(usualDays)))
    const chosen = [
      { key: 'from', value: String(from) },
      { key: 'until', value: String(until) },
    ]
    // The usual span is stored as no filter at all.
    onChange({ ...query, filters: isUsual ? others : [...others, ...chosen] })
  }
  const name = daterange(days.from.toDate(getLocalTimeZone()), days.until.toDate(getLocalTimeZone()), 'd')
  const pickDays = (close: () => void) => (
    <div className={styles.days}>
      <div className={styles.presets}>
        {getPresets().map(({ count, label }) => (
          <Chip
            key={count}
            isSelected={count === preset?.count}
            onClick={() => {
              show(getLastDays(count))
              close()
            }}
          >
            {label}
          </Chip>
        ))}
      </div>
      <DateRangeField
        value={{ start: days.from, end: days.until }}
        max={today(getLocalTimeZone())}
        onChange={({ start, end }) => start && end && show({ from: start, until: end })}
      />
    </div>
  )
  // For a range of people's own `preset` is undefined: the dates serve as name, and the filter
  // counts as on.
  return (
    <PanelFilter
      icon={CalendarDays}
      name={preset?.label ?? name}
      isOn={preset?.count !== usualDays}
      title={t('BROADCASTS.RUNS.WHICH_DAYS', 'Which days?')}
      picker={pickDays}
    />
  )
}

const getPresets = () => [
  { count: 7, label: t('BROADCASTS.RUNS.WEEK', 'Last 7 days') },
  { count: 30, label: t('BROADCASTS.RUNS.MONTH', 'Last 30 days') },
  { count: 90, label: t('BROADCASTS.RUNS.QUARTER', 'Last 90 days') },
  { count: 365, label: t('BROADCASTS.RUNS.YEAR', 'Last 12 months') },
]
