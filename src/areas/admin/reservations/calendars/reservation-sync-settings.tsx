import { observer } from 'mobx-react-lite'
import { Select } from '~/kit/fields/select'
import { Switch } from '~/kit/fields/switch'
import { BannerAlert } from '~/kit/media/banner-alert'
import { widerStack } from '~/kit/styles/arranging.css'
import { durationInWords } from '~/platform/time/format'
import { t } from '~/platform/texts/texts'
import { type ProviderDraft, usualSyncDuration } from './provider-draft'

/** Whether bookings come, and how far ahead. */
export const ReservationSyncSettings = observer(function ReservationSyncSettings({ draft }: { draft: ProviderDraft }) {
  const { isEventSynced = false, eventSyncDurationInMinutes = 0 } = draft.state.sync
  const periodItems = [
    { value: '10080', label: t('RESERVATIONS.CALENDARS.ONE_WEEK', '1 week') },
    { value: '20160', label: t('RESERVATIONS.CALENDARS.TWO_WEEKS', '2 weeks') },
    { value: '30240', label: t('RESERVATIONS.CALENDARS.THREE_WEEKS', '3 weeks') },
    { value: '43200', label: t('RESERVATIONS.CALENDARS.ONE_MONTH', '1 month') },
  ]
  const period = String(eventSyncDurationInMinutes)
  const isUsual = periodItems.some(({ value }) => value === period)
  return (
    <div className={widerStack}>
      {!draft.mayChangeAll && <ForAllRooms />}
      <Switch
        label={t('RESERVATIONS.CALENDARS.SYNC_EVENTS', 'Take over reservations')}
        hint={t(
          'RESERVATIONS.CALENDARS.SYNC_EVENTS_HINT',
          'What is booked in the calendar stands here, too, and the other way round.',
        )}
        checked={isEventSynced}
        disabled={!draft.mayChangeAll}
        onChange={(isOn) =>
          draft.setSync({ isEventSynced: isOn, eventSyncDurationInMinutes: isOn ? usualSyncDuration : 0 })
        }
      />
      {isEventSynced && (
        <Select
          label={t('RESERVATIONS.CALENDARS.PERIOD', 'How far ahead')}
          hint={t('RESERVATIONS.CALENDARS.PERIOD_HINT', 'Later reservations follow as soon as they come that near.')}
          options={isUsual ? periodItems : [...periodItems, { value: period, label: durationInWords(Number(period)) }]}
          value={period}
          disabled={!draft.mayChangeAll}
          onChange={(chosen) => draft.setSync({ isEventSynced: true, eventSyncDurationInMinutes: Number(chosen) })}
        />
      )}
    </div>
  )
})

/** Why somebody can't change what concerns every room. */
export const ForAllRooms = () => (
  <BannerAlert
    message={t(
      'RESERVATIONS.CALENDARS.FOR_ALL',
      'This holds for all rooms of the calendar, and others look after some of them. Ask an account owner.',
    )}
  />
)
