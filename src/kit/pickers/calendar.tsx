import { type CalendarDate, getLocalTimeZone, minDate as earlierOf, today } from '@internationalized/date'
import { type Ref, useState } from 'react'
import { Calendar as AriaCalendar, type CalendarProps as AriaCalendarProps } from 'react-aria-components/Calendar'
import { I18nProvider } from 'react-aria-components/I18nProvider'
import { RangeCalendar } from 'react-aria-components/RangeCalendar'
import { Button } from '~/kit/buttons/button'
import { useTranslations } from '~/kit/translations'
import * as styles from './calendar.css'
import { type LeastDetail, MonthView } from './month-view'

/** Days as a wall calendar names them, without time and zone. The end belongs to the range. */
export interface DateRange {
  start: CalendarDate
  end: CalendarDate
}

interface SharedProps extends Pick<AriaCalendarProps<CalendarDate>, 'aria-label' | 'autoFocus' | 'isDateUnavailable'> {
  /** The language of months and weekdays. */
  locale?: string
  minDetail?: LeastDetail
  /** Today unless given, or the day that it opened with if that is earlier. */
  minDate?: CalendarDate
  maxDate?: CalendarDate
  /** Where it opens while nothing is chosen. */
  defaultValue?: CalendarDate
  isMobile?: boolean
  /** Stands in another control, which has the surface. */
  isEmbedded?: boolean
  className?: string
  /** The element around all. */
  ref?: Ref<HTMLDivElement>
}

interface DayProps extends SharedProps {
  multiDate?: false
  value?: CalendarDate | null
  onChange?: (day: CalendarDate) => void
}

interface RangeProps extends SharedProps {
  /** A range: the first click begins it, the second ends it. */
  multiDate: true
  value?: DateRange | null
  onChange?: (range: DateRange) => void
  /** Names the chosen range beside the buttons. These show from 668 px; on a phone the host commits the range. */
  rangeFormattedValue?: string
  disableButton?: boolean
  onClickCancel?: () => void
  onClickApply?: () => void
}

export type CalendarProps = DayProps | RangeProps

/** <Calendar value={day} onChange={setDay} locale={getLanguage()} aria-label={t(…)} /> */
export function Calendar(props: CalendarProps) {
  const { locale = 'en', minDate, maxDate, defaultValue, minDetail, isMobile, isEmbedded, className = '', ref } = props
  const { autoFocus, isDateUnavailable, 'aria-label': label } = props
  const { translate } = useTranslations()
  const [openedWith] = useState(props.multiDate ? props.value?.start : props.value)
  const shared = {
    'aria-label': label ?? (props.multiDate ? translate('Choose the first and last day') : translate('Choose a day')),
    minValue: minDate ?? earlierOf(today(getLocalTimeZone()), openedWith),
    maxValue: maxDate,
    defaultFocusedValue: defaultValue,
    autoFocus,
    isDateUnavailable,
  }
  return (
    <I18nProvider locale={locale}>
      <div ref={ref} className={`${styles.calendar} ${isEmbedded ? '' : styles.surface} ${className}`}>
        {props.multiDate ? (
          <>
            <RangeCalendar
              {...shared}
              data-range
              // Only clicks choose: a day that the pointer merely passed on its way out isn't the last one.
              commitBehavior="reset"
              value={props.value ?? null}
              onChange={props.onChange}
              visibleDuration={{ months: isMobile ? 1 : 2 }}
            >
              <MonthView minDetail={minDetail} months={isMobile ? 1 : 2} />
            </RangeCalendar>
            {!isMobile && <RangeFooter {...props} />}
          </>
        ) : (
          <AriaCalendar {...shared} value={props.value ?? null} onChange={props.onChange}>
            <MonthView minDetail={minDetail} />
          </AriaCalendar>
        )}
      </div>
    </I18nProvider>
  )
}

function RangeFooter({ rangeFormattedValue, disableButton, onClickCancel, onClickApply }: RangeProps) {
  const { translate } = useTranslations()
  return (
    <footer className={styles.footer}>
      <span className={styles.rangeText}>{rangeFormattedValue}</span>
      <ul className={styles.buttons}>
        <li>
          <Button category="secondary" onClick={onClickCancel}>
            {translate('Cancel')}
          </Button>
        </li>
        <li>
          <Button onClick={onClickApply} disabled={disableButton}>
            {translate('Apply')}
          </Button>
        </li>
      </ul>
    </footer>
  )
}
