import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { browseReservationUIService } from '~/data/reservations/reservation-ui-service'
import { Card } from '~/kit/layout/card'
import { BackBar, EmployeePage } from '~/kit/layout/employee-page'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { Drawer } from '~/kit/overlays/drawer'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { mediaQueries } from '~/kit/styles/tokens'
import { ReservationBuildingTypeahead } from '~/parts/reservations/buildings/reservation-building-typeahead'
import { ReservationDateRangePicker } from '~/parts/reservations/date-range/reservation-date-range-picker'
import { nextHalfHour } from '~/data/reservations/reservation-filters-helper'
import { SeriesEditor } from '~/parts/reservations/filters/series-editor'
import { change } from '~/platform/records'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import * as styles from './booking-page.css'
import { type BookingStore, createBookingStore } from './booking-store'
import { BookButton, ChosenPlace } from './chosen-place'
import { FoundPlaces } from './found-places'
import { OwnBookings } from './own-bookings'

/** Where, when and with whom: what is free then, and why the rest isn't. */
const BookingPage = observer(function BookingPage() {
  const [store] = useState(createBookingStore)
  useEffect(() => void store.open(), [store])
  const isWide = useMediaQuery(mediaQueries.tabletLandscape)
  const { place } = store.wish
  const leave = () => change(store.wish, { place: null })
  return (
    <EmployeePage
      bar={<BackBar backHref={routerService.getHref('samplelayouts.kit') ?? ''} />}
      title={t('SAMPLES.BOOKING.TITLE', 'Book a place')}
      lead={t('SAMPLES.BOOKING.LEAD', 'Rooms and desks, free when you need them.')}
    >
      <div className={styles.columns}>
        <div className={styles.column}>
          <WhereAndWhen store={store} />
          <FoundPlaces store={store} />
        </div>
        <div className={styles.column}>
          {isWide && place ? (
            <Card title={place.name} className={styles.chosen}>
              <ChosenPlace store={store} place={place} />
              <BookButton store={store} place={place} />
            </Card>
          ) : (
            <OwnBookings />
          )}
        </div>
      </div>
      {!isWide && (
        <Drawer show={place !== null} onClose={leave}>
          {place && (
            <>
              <ModalHeader>
                <bdi>{place.name}</bdi>
              </ModalHeader>
              <ModalBody>
                <ChosenPlace store={store} place={place} />
              </ModalBody>
              <ModalFooter growButtons>
                <BookButton store={store} place={place} />
              </ModalFooter>
            </>
          )}
        </Drawer>
      )}
    </EmployeePage>
  )
})
export default BookingPage

const WhereAndWhen = observer(function WhereAndWhen({ store }: { store: BookingStore }) {
  const { wish, range } = store
  const timeZone = range.timeZone ?? undefined
  const { isRecurrenceEventEnabled } = browseReservationUIService.getReservationConfiguration() ?? {}
  return (
    <Card className={styles.wish}>
      <ReservationBuildingTypeahead
        label={t('COMMON.LABELS.BUILDING', 'Building')}
        model={wish.building}
        onChange={(building) => store.chooseBuilding(building && 'groupLabel' in building ? building : null)}
      />
      <ReservationDateRangePicker
        model={range}
        // At 14:10 people book from 14:00.
        options={{ minDate: nextHalfHour(timeZone).subtract({ minutes: 30 }) }}
      />
      {isRecurrenceEventEnabled && range.startDate && (
        <SeriesEditor
          buildingId={wish.building?.id}
          model={wish.recurrence}
          startDate={range.startDate}
          timeZone={timeZone}
          onChange={(recurrence) => change(wish, { recurrence })}
        />
      )}
    </Card>
  )
})
