import { CalendarDateTime, parseTime, type Time } from '@internationalized/date'
import { observer } from 'mobx-react-lite'
import type { Resource } from '~/data/reservations/places/resource'
import { officeHourLabels } from '~/data/reservations/times/office-hours'
import { RadioGroup } from '~/kit/fields/radio-group'
import { FoldingSection } from '~/kit/layout/folding-section'
import { FieldPair } from '~/kit/layout/page-parts'
import { TimeField } from '~/kit/pickers/time-field'
import { wideStack } from '~/kit/styles/arranging.css'
import { t } from '~/platform/texts/texts'
import type { PlaceEditor } from '../place-editor'

type Hours = NonNullable<Resource['officeHourConfiguration']>

/** When people work there. Bookings for the day begin and end with these hours. */
export const OfficeHours = observer(function OfficeHours({ editor }: { editor: PlaceEditor }) {
  const { place, saved, change } = editor
  const { officeHourConfiguration: hours = {}, inheritedOfficeHourConfiguration: above } = place
  const isExplicit = hours.type === 'Explicit'
  const set = (officeHourConfiguration: Hours | undefined) => change({ officeHourConfiguration })
  const onOfficeHourTypeChange = (type: 'Inherit' | 'Explicit') => {
    const before = saved.officeHourConfiguration
    if (type === (before?.type ?? 'Inherit')) return set(before)
    const { startTime, endTime } = pickTimes(saved.id ? before : undefined) ?? pickTimes(above) ?? usualHours
    return set({ type, startTime, endTime })
  }
  const inherit = pickTimes(above)
    ? t('RESERVATIONS.PLACE.INHERIT_HOURS', 'Inherit ({{hours}})', { hours: describeHours(above) })
    : t('RESERVATIONS.PLACE.INHERIT', 'Inherit')
  return (
    <FoldingSection
      title={t('EMPLOYEEAPP.RESERVATIONS.LABELS.OFFICE_HOURS', 'Office hours')}
      summary={isExplicit ? describeHours(hours) : inherit}
    >
      <div className={wideStack}>
        <RadioGroup
          aria-label={t('EMPLOYEEAPP.RESERVATIONS.LABELS.OFFICE_HOURS', 'Office hours')}
          options={[
            { value: 'Inherit', label: inherit },
            { value: 'Explicit', label: t('RESERVATIONS.PLACE.OWN_HOURS', 'Hours of its own') },
          ]}
          value={isExplicit ? 'Explicit' : 'Inherit'}
          onChange={onOfficeHourTypeChange}
        />
        {isExplicit && (
          <FieldPair>
            <TimeField
              label={t('RESERVATIONS.PLACE.OPENS', 'From')}
              value={readTime(hours.startTime)}
              onChange={(time) => time && set({ ...hours, startTime: time.toString() })}
            />
            <TimeField
              label={t('RESERVATIONS.PLACE.CLOSES', 'To')}
              value={readTime(hours.endTime)}
              onChange={(time) => time && set({ ...hours, endTime: time.toString() })}
            />
          </FieldPair>
        )}
      </div>
    </FoldingSection>
  )
})

const usualHours = { startTime: '09:00:00', endTime: '17:00:00' }

const pickTimes = ({ startTime, endTime }: Hours = {}) => (startTime && endTime ? { startTime, endTime } : undefined)

function readTime(text: string | undefined): Time | null {
  try {
    return text ? parseTime(text) : null
  } catch {
    return null
  }
}

/** "9 AM - 5 PM" */
function describeHours({ startTime, endTime }: Hours = {}): string {
  const [start, end] = [startTime, endTime].map((text) => readTime(text))
  return start && end ? officeHourLabels.generateOfficeHourTimeSpan(onADay(start), onADay(end)) : ''
}

const onADay = ({ hour, minute }: Time) => new CalendarDateTime(2000, 1, 1, hour, minute)
