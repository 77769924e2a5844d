import { observer } from 'mobx-react-lite'
import { DurationField } from '~/kit/fields/duration-field'
import type { FieldOption } from '~/kit/fields/field-option'
import { Select } from '~/kit/fields/select'
import { TimeZoneField } from '~/parts/reservations/date-range/time-zone-field'
import { BroadcastEnums } from '~/platform/enums/broadcast-enums'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { toWallClock } from '~/platform/time/time-zone-helper'
import type { EndChoice } from '../broadcast-session'
import { MomentFields } from '~/parts/recurrence/moment-fields'

interface Props {
  end: EndChoice
  endTypeItems: readonly FieldOption<EndChoice['endType']>[]
  error?: string
  /** Whether people say on which day, and by whose clocks. A planned one has both already. */
  hasDay?: boolean
}

/** When a run is over. */
export const EndFields = observer(function EndFields({ end, endTypeItems, error, hasDay = false }: Props) {
  const { endType, endAt, endDuration, timeZone } = end
  return (
    <>
      <Select
        label={t('BROADCASTS.SCHEDULE.ENDS', 'Ends')}
        options={endTypeItems}
        value={endType}
        onChange={(chosen) => change(end, { endType: chosen })}
      />
      {endType === BroadcastEnums.EndType.EndTime && (
        <>
          <MomentFields
            label={t('BROADCASTS.SCHEDULE.END', 'End')}
            hasDay={hasDay}
            min={hasDay ? toWallClock(Date.now(), timeZone) : undefined}
            value={endAt}
            error={error}
            onChange={(chosen) => change(end, { endAt: chosen })}
          />
          {hasDay && <TimeZoneField value={timeZone} onChange={(chosen) => change(end, { timeZone: chosen })} />}
        </>
      )}
      {endType === BroadcastEnums.EndType.Duration && (
        <DurationField
          label={t('BROADCASTS.SCHEDULE.LENGTH', 'How long')}
          value={endDuration}
          error={error}
          onChange={(seconds) => change(end, { endDuration: seconds })}
        />
      )}
    </>
  )
})
