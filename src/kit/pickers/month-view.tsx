import { isSameMonth, toCalendarDate } from '@internationalized/date'
import { ChevronDown, ChevronLeft, ChevronRight } from 'lucide-react'
import { use } from 'react'
import { Button } from 'react-aria-components/Button'
import {
  CalendarCell,
  CalendarGrid,
  CalendarGridBody,
  CalendarGridHeader,
  CalendarHeaderCell,
  CalendarHeading,
  CalendarMonthPicker,
  CalendarStateContext,
  CalendarYearPicker,
} from 'react-aria-components/Calendar'
import { Icon } from '~/kit/icons/icon'
import { beginLine } from '~/platform/texts/phrases'
import * as styles from './month-view.css'

/** What people can jump to above the days: nothing, a month of the year, or any year too. */
export type LeastDetail = 'month' | 'year' | 'decade' | 'century'

interface Props {
  minDetail?: LeastDetail
  /** Two stand side by side. */
  months?: 1 | 2
}

/** The inside of react-aria's `Calendar` and `RangeCalendar`. */
export const MonthView = ({ minDetail = 'month', months = 1 }: Props) => (
  <div className={styles.months}>
    <Month hasPrevious hasNext={months === 1} minDetail={months === 1 ? minDetail : 'month'} />
    {months === 2 && <Month offset={1} hasNext />}
  </div>
)

interface MonthProps {
  offset?: number
  hasPrevious?: boolean
  hasNext?: boolean
  minDetail?: LeastDetail
}

const Month = ({ offset = 0, hasPrevious, hasNext, minDetail = 'month' }: MonthProps) => (
  <div className={styles.month}>
    <div className={styles.header}>
      {hasPrevious ? <PageButton slot="previous" /> : <span />}
      <div className={styles.heading}>
        {minDetail === 'month' ? (
          <CalendarHeading offset={{ months: offset }} className={styles.title} />
        ) : (
          <>
            <CalendarMonthPicker format="long">{(picker) => <Jump {...picker} />}</CalendarMonthPicker>
            {minDetail === 'year' ? (
              <CalendarHeading format={{ year: 'numeric' }} className={styles.title} />
            ) : (
              <CalendarYearPicker visibleYears={200}>{(picker) => <Jump {...picker} />}</CalendarYearPicker>
            )}
          </>
        )}
      </div>
      {hasNext ? <PageButton slot="next" /> : <span />}
    </div>
    <CalendarGrid offset={{ months: offset }} weekdayStyle="narrow" className={styles.grid}>
      <CalendarGridHeader>
        {(day) => <CalendarHeaderCell className={styles.weekday}>{day}</CalendarHeaderCell>}
      </CalendarGridHeader>
      <CalendarGridBody>
        {(date) => (
          <CalendarCell date={date} className={styles.day}>
            {({ formattedDate }) => <span className={styles.dayNumber}>{formattedDate}</span>}
          </CalendarCell>
        )}
      </CalendarGridBody>
    </CalendarGrid>
  </div>
)

function PageButton({ slot }: { slot: 'previous' | 'next' }) {
  const calendar = use(CalendarStateContext)
  /** Tab goes on to the chosen day where the new month has it, else to the first. */
  const moveTabStop = () => {
    if (!calendar) return
    const { visibleRange, value } = calendar
    const first = slot === 'next' ? visibleRange.end.add({ days: 1 }) : visibleRange.start.subtract({ months: 1 })
    const chosen = value && 'day' in value && isSameMonth(value, first) ? toCalendarDate(value) : undefined
    calendar.setFocusedDate(chosen ?? first)
  }
  return (
    <Button slot={slot} className={styles.pageButton} onPress={moveTabStop}>
      <Icon path={slot === 'previous' ? ChevronLeft : ChevronRight} size={16} />
    </Button>
  )
}

interface JumpProps {
  'aria-label': string
  value: string | number
  items: readonly { id: number; formatted: string }[]
  onChange: (key: number) => void
}

/** The device's own list: a phone shows it as a wheel. */
const Jump = ({ items, value, onChange, ...label }: JumpProps) => (
  <span className={styles.jump}>
    <select
      {...label}
      className={styles.jumpList}
      value={String(value)}
      onChange={(event) => onChange(Number(event.target.value))}
    >
      {items.map((item) => (
        <option key={item.id} value={item.id}>
          {beginLine(item.formatted)}
        </option>
      ))}
    </select>
    <Icon path={ChevronDown} size={16} className={styles.jumpMark} />
  </span>
)
