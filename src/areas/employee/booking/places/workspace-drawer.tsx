import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { translateMapsPoi } from '~/data/maps/place-kinds'
import type { ReservableResource } from '~/data/reservations/availability/reservable-resource'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import type { PlaceDrawerOptions } from '~/data/reservations/dialogs/drawer-options'
import { reservationSidebarHelper } from '~/data/reservations/dialogs/reservation-sidebar-helper'
import { isPlaceClosed } from '~/data/reservations/places/closed-places'
import { Button } from '~/kit/buttons/button'
import { ModalBody, ModalFooter } from '~/kit/overlays/dialog-parts'
import { wideStack } from '~/kit/styles/arranging.css'
import { bold } from '~/kit/styles/text.css'
import type { BookingTime } from '~/parts/reservations/form/time/booking-time'
import { PlaceDay } from '~/parts/reservations/place-day'
import { PlaceFacts } from '~/parts/reservations/place/place-facts'
import { PlaceOnPlan } from '~/parts/reservations/place/place-on-plan'
import { ReservationWorkspaceRestrictions } from '~/parts/reservations/place/reservation-workspace-restrictions'
import { photosOf } from '~/parts/reservations/place/resource-photos'
import { t } from '~/platform/texts/texts'
import { toInstant } from '~/platform/time/time-zone-helper'
import type { PlaceDrawerProps } from '../drawer-props'
import { DrawerTop } from '../drawer-top'
import { WayButton } from '../way-button'
import { askForTime, findTime } from './place-time'
import { PlaceToCome } from './place-to-come'
import { readWorkspace } from './read-place'
import { usePlace } from './use-place'

/** A room or a desk at the time that somebody has in mind: how it stands, how its day looks, and where it is. */
export default observer(function WorkspaceDrawer({ item, options, close }: PlaceDrawerProps) {
  const [time] = useState(() => findTime(options))
  const reading = usePlace(item, () => readWorkspace(item.id, time))
  const { found, place, isGone, title } = reading
  const kind = translateMapsPoi(place?.subType) ?? place?.subType
  return (
    <>
      <DrawerTop
        place={place}
        photos={photosOf(place)}
        title={title}
        subtitle={[kind, place?.floorName, place?.networkName].filter(Boolean).join(' · ')}
      />
      <ModalBody className={wideStack}>
        <PlaceToCome reading={reading} />
        {found?.place && (
          <>
            <p className={bold}>{found.statusLabel}</p>
            {found.entries && (
              <PlaceDay
                entries={found.entries}
                chosen={{ start: time.startDate, end: time.endDate }}
                timeZone={time.timeZone}
              />
            )}
            <PlaceFacts {...found.place} />
            <ReservationWorkspaceRestrictions resource={found.place} date={toInstant(time.startDate, time.timeZone)} />
            <PlaceOnPlan place={found.place} time={time} />
          </>
        )}
      </ModalBody>
      {place && !isGone && <NextSteps place={place} time={time} buttons={options.actionButtons} onSelect={close} />}
    </>
  )
})

interface NextStepsProps {
  place: ReservableResource
  time: BookingTime
  buttons: PlaceDrawerOptions['actionButtons']
  onSelect(places: ReservableResource[]): void
}

/** To go there, or to have it. */
const NextSteps = observer(function NextSteps({ place, time, buttons = {}, onSelect }: NextStepsProps) {
  const { canBookWorkspaces, getResouceSupportedActions, isWayfindingEnabled } = browseReservationUIService
  const { create: mayCreate } = getResouceSupportedActions(place, false, toInstant(time.startDate, time.timeZone))
  const canBeHad = place.isReservable !== false && !isPlaceClosed(place) && mayCreate && canBookWorkspaces()
  const hasWay = isWayfindingEnabled() && Boolean(place.floorId)
  const canSelect = canBeHad && buttons.showSelectButton
  const canBook = canBeHad && buttons.showReserveButton
  if (!hasWay && !canSelect && !canBook) return null
  return (
    <ModalFooter growButtons>
      {hasWay && <WayButton place={place} />}
      {canSelect && (
        <Button category={canBook ? 'blind' : 'primary'} onClick={() => onSelect([place])}>
          {t('COMMON.ACTIONS.SELECT', 'Select')}
        </Button>
      )}
      {canBook && (
        <Button onClick={() => reservationSidebarHelper.openReservationSidebar(place, askForTime(time))}>
          {t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.BOOK', 'Book')}
        </Button>
      )}
    </ModalFooter>
  )
})
