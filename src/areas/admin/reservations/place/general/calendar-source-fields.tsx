import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { providerClient } from '~/data/reservations/outside-calendars/provider-client'
import { TextButton } from '~/kit/buttons/text-button'
import { ComboBox } from '~/kit/fields/combo-box'
import { Input } from '~/kit/fields/input'
import { RadioGroup } from '~/kit/fields/radio-group'
import type { RowRange, SuggestionRow } from '~/kit/fields/suggestions'
import { FoldingSection } from '~/kit/layout/folding-section'
import { useLoaded } from '~/kit/layout/use-loaded'
import { wideStack } from '~/kit/styles/arranging.css'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { featureService } from '~/platform/features/feature-service'
import { criteriaHelper } from '~/platform/requests/criteria'
import { t } from '~/platform/texts/texts'
import type { PlaceEditor } from '../place-editor'

const { CalendarProviderSource, SyncType } = ReservationEnums

/** Whether bookings are kept here, or in a calendar elsewhere. What a provider brings is managed there. */
export const CalendarSourceFields = observer(function CalendarSourceFields({ editor }: { editor: PlaceEditor }) {
  const { place, saved, change } = editor
  const { providerCalendar } = place
  const isBroughtByProvider = Boolean(saved.provider?.id && !saved.providerCalendar)
  if (isBroughtByProvider || !featureService.isFeatureOn(PlatformEnums.Features.ReservationHybridCalendar)) return null

  const title = t('RESERVATIONS.PLACE.CALENDAR', 'Calendar')
  const here = t('RESERVATIONS.PLACE.CALENDAR_HERE', 'This app’s')
  const elsewhere = t('RESERVATIONS.PLACE.CALENDAR_ELSEWHERE', 'One elsewhere')
  const choose = (source: string) =>
    change(
      source === CalendarProviderSource.Provider
        ? { provider: saved.provider, providerCalendar: saved.providerCalendar ?? { calendarId: '' } }
        : { provider: undefined, providerCalendar: undefined },
    )
  return (
    <FoldingSection title={title} summary={providerCalendar ? elsewhere : here}>
      <div className={wideStack}>
        <RadioGroup
          aria-label={title}
          options={[
            { value: CalendarProviderSource.Orvanti, label: here },
            { value: CalendarProviderSource.Provider, label: elsewhere },
          ]}
          value={providerCalendar ? CalendarProviderSource.Provider : CalendarProviderSource.Orvanti}
          onChange={choose}
        />
        {providerCalendar && (
          <>
            <ProviderField editor={editor} />
            <Input
              label={t('RESERVATIONS.PLACE.CALENDAR_ID', 'Calendar id')}
              labelRequired
              placeholder={t('RESERVATIONS.PLACE.CALENDAR_ID_HINT', 'Such as the address of the room')}
              value={providerCalendar.calendarId}
              onChange={({ target: { value: calendarId } }) => {
                const before = saved.providerCalendar
                change({ providerCalendar: before?.calendarId === calendarId ? before : { calendarId } })
              }}
            />
          </>
        )}
      </div>
    </FoldingSection>
  )
})

interface ProviderRow extends SuggestionRow {
  id: string
  type?: string
}

const ProviderField = observer(function ProviderField({ editor: { place, change } }: { editor: PlaceEditor }) {
  const id = place.provider?.id
  const [chosen, setChosen] = useState<ProviderRow>()
  const { result: stored, hasFailed, reload } = useLoaded(async () => (id ? providerClient.getProvider(id) : null))
  const shown = [chosen, stored].find((one) => one?.id === id)
  const isUnknown = hasFailed && !shown
  return (
    <ComboBox<ProviderRow>
      label={t('RESERVATIONS.PLACE.PROVIDER', 'Calendar provider')}
      labelRequired
      helper={isUnknown && <TextButton onClick={reload}>{t('COMMON.ACTIONS.TRY_AGAIN', 'Try again')}</TextButton>}
      error={
        isUnknown
          ? t(
              'RESERVATIONS.PLACE.PROVIDER_NOT_READ',
              'An error has occurred while retrieving the provider. Please try again.',
            )
          : undefined
      }
      value={shown ?? (id ? { id, name: '…' } : null)}
      retrieveItemsAsync={getCalendarProviders}
      onChange={(provider) => {
        if (!provider?.id) return
        setChosen({ ...provider, id: provider.id })
        change({ provider: { id: provider.id, type: 'type' in provider ? provider.type : undefined } })
      }}
    />
  )
})

const getCalendarProviders = (keywords: string, { start }: RowRange) =>
  providerClient.getProviders(
    criteriaHelper.createCriteria({
      start,
      limit: 20,
      sortBy: '-createdat',
      keywords: keywords || undefined,
      filters: { syncTypes: SyncType.Calendar },
    }),
  )
