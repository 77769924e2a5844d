import { type CalendarDate, getLocalTimeZone, startOfMonth, startOfYear, today } from '@internationalized/date'
import { CalendarDays, ChevronDown, ChevronLeft, ChevronRight } from 'lucide-react'
import { type ReactNode, useRef, useState } from 'react'
import { IconButton } from '~/kit/buttons/icon-button'
import { Pressable } from '~/kit/buttons/pressable'
import { Choice, ChoiceGroup } from '~/kit/fields/choice-group'
import { Select } from '~/kit/fields/select'
import { Icon } from '~/kit/icons/icon'
import { FloatingPanel } from '~/kit/overlays/floating-panel'
import { useTranslations } from '~/kit/translations'
import { datetime, daterangeGroup } from '~/platform/time/format'
import {
  findGroupings,
  getDateRange,
  getPreviousTrendDateRange,
  getRecentPeriod,
  type Grouping,
  isSinceBeginning,
  movePeriod,
  type Period,
  withGrouping,
} from '~/platform/time/periods'
import * as styles from './period-bar.css'
import { DateRangeField } from './range-fields'

interface Props {
  value: Period
  onChange: (period: Period) => void
  /** What else the figures depend on, such as a `LocationFilter`. */
  children?: ReactNode
  /** What people should know about these days, such as whose clocks count. */
  note?: ReactNode
  /** The day since which there is something to count. People can choose all time then, and nothing comes before it. */
  beginning?: CalendarDate
}

/**
 * The days that a page of figures is about, and with which they are compared. Arrows lead to the period before and after;
 * its name opens the usual periods, two dates and how charts group them.
 */
export function PeriodBar({ value, onChange, children, note, beginning }: Props) {
  const { translate } = useTranslations()
  const [isOpen, setIsOpen] = useState(false)
  const name = useRef<HTMLElement>(null)
  const next = movePeriod(value, 1)
  return (
    <div className={styles.bar}>
      <div className={styles.controls}>
        <div role="group" aria-label={translate('Period')} className={styles.steps}>
          <IconButton
            category="blind"
            size="small"
            icon={ChevronLeft}
            iconA11yMessage={translate('Period before')}
            onClick={() => onChange(movePeriod(value, -1))}
          />
          <Pressable
            ref={name}
            className={styles.name}
            aria-haspopup="dialog"
            aria-expanded={isOpen}
            onClick={() => setIsOpen(true)}
          >
            <Icon path={CalendarDays} size={16} />
            {writePeriodDays(value)}
            <Icon path={ChevronDown} size={16} />
          </Pressable>
          <IconButton
            category="blind"
            size="small"
            icon={ChevronRight}
            iconA11yMessage={translate('Period after')}
            disabled={next.firstDay.compare(today(getLocalTimeZone())) > 0}
            onClick={() => onChange(next)}
          />
        </div>
        {children}
      </div>
      <p className={styles.note}>
        {!isSinceBeginning(value, beginning) && writeComparison(value, translate)} {note}
      </p>
      <FloatingPanel
        isOpen={isOpen}
        onClose={() => setIsOpen(false)}
        triggerRef={name}
        title={translate('Period')}
        className={styles.panel}
      >
        <PeriodFields value={value} onChange={onChange} beginning={beginning} />
      </FloatingPanel>
    </div>
  )
}

function PeriodFields({ value, onChange, beginning }: Pick<Props, 'value' | 'onChange' | 'beginning'>) {
  const { translate } = useTranslations()
  const presets = findPresets(translate, beginning)
  const isShown = ({ firstDay, lastDay }: Days) =>
    firstDay.compare(value.firstDay) === 0 && lastDay.compare(value.lastDay) === 0
  const show = (days: Days) => onChange(withGrouping({ ...value, ...days }))
  // While people are changing them, one may be missing.
  const [days, setDays] = useState<{ start: CalendarDate | null; end: CalendarDate | null }>()
  const groupings = findGroupings(value)

  return (
    <>
      <ChoiceGroup
        aria-label={translate('Usual periods')}
        orientation="horizontal"
        size="small"
        className={styles.presets}
        value={presets.find(isShown)?.name}
        onValueChange={(name) => {
          const preset = presets.find((preset) => preset.name === name)
          if (!preset) return
          setDays(undefined)
          show({ firstDay: preset.firstDay, lastDay: preset.lastDay })
        }}
      >
        {presets.map(({ name }) => (
          <Choice key={name} id={name}>
            {name}
          </Choice>
        ))}
      </ChoiceGroup>
      <DateRangeField
        value={days ?? { start: value.firstDay, end: value.lastDay }}
        max={today(getLocalTimeZone())}
        onChange={(days) => {
          setDays(days)
          if (days.start && days.end && days.start.compare(days.end) <= 0) {
            show({ firstDay: days.start, lastDay: days.end })
          }
        }}
      />
      {groupings.length > 1 && (
        <Select
          label={translate('Charts are grouped by')}
          options={groupings.map((grouping) => ({ value: grouping, label: nameGroupings(translate)[grouping] }))}
          value={value.grouping}
          onChange={(grouping) => onChange({ ...value, grouping })}
        />
      )}
    </>
  )
}

type Days = Pick<Period, 'firstDay' | 'lastDay'>
type Translate = ReturnType<typeof useTranslations>['translate']

function findPresets(translate: Translate, beginning: CalendarDate | undefined): (Days & { name: string })[] {
  const now = today(getLocalTimeZone())
  const thisMonth = startOfMonth(now)
  const thisYear = startOfYear(now)
  const yesterday = now.subtract({ days: 1 })
  const getRecentMonths = (months: number) => ({ firstDay: now.subtract({ months }).add({ days: 1 }), lastDay: now })
  return [
    { name: translate('Today'), ...getRecentPeriod(1) },
    { name: translate('Yesterday'), firstDay: yesterday, lastDay: yesterday },
    { name: translate('Last 7 days'), ...getRecentPeriod(7) },
    { name: translate('Last 30 days'), ...getRecentPeriod(30) },
    { name: translate('Last 90 days'), ...getRecentPeriod(90) },
    { name: translate('Last 12 months'), ...getRecentMonths(12) },
    { name: translate('Last 24 months'), ...getRecentMonths(24) },
    { name: translate('This month'), firstDay: thisMonth, lastDay: now },
    {
      name: translate('Last month'),
      firstDay: thisMonth.subtract({ months: 1 }),
      lastDay: thisMonth.subtract({ days: 1 }),
    },
    { name: translate('This year'), firstDay: thisYear, lastDay: now },
    {
      name: translate('Last year'),
      firstDay: thisYear.subtract({ years: 1 }),
      lastDay: thisYear.subtract({ days: 1 }),
    },
    ...(beginning ? [{ name: translate('All time'), firstDay: beginning, lastDay: now }] : []),
  ]
}

const nameGroupings = (translate: Translate): Record<Grouping, string> => ({
  auto: translate('Whatever fits'),
  day: translate('Day'),
  week: translate('Week'),
  month: translate('Month'),
  quarter: translate('Quarter'),
  year: translate('Year'),
})

const writePeriodDays = ({ firstDay, lastDay }: Days) => writeDays(noon(firstDay), noon(lastDay))

/** The year only where it isn't this one. */
const writeDays = (first: Date, last: Date) => {
  const thisYear = new Date().getFullYear()
  return daterangeGroup(first, last, {}, false, first.getFullYear() === thisYear && last.getFullYear() === thisYear)
}

const noon = (day: CalendarDate) => new Date(day.year, day.month - 1, day.day, 12)

function writeComparison(period: Period, translate: Translate): string {
  const [range] = getDateRange(period).fullRange
  const { startDate, endDate } = getPreviousTrendDateRange(range)
  const isOver = range.endDate.getTime() <= Date.now()
  const days = writeDays(startDate, new Date(endDate.getTime() - 1))
  if (isOver) return translate('Compared with {{days}}.', { days })
  return translate('Compared with {{days}}, until {{time}}.', { days, time: datetime(endDate, 't') })
}
