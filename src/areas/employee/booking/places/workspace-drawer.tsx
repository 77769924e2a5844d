import { Route } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { translateMapsPoi } from '~/data/maps/place-kinds'
import { reservationSidebarHelper } from '~/data/reservations/reservation-sidebar-helper'
import { browseReservationUIService } from '~/data/reservations/reservation-ui-service'
import { Button } from '~/kit/buttons/button'
import { Skeleton } from '~/kit/feedback/skeleton'
import { ModalBody, ModalFooter } from '~/kit/overlays/dialog-parts'
import { wideStack } from '~/kit/styles/arranging.css'
import { bold } from '~/kit/styles/text.css'
import { PlaceDay } from '~/parts/reservations/place-day'
import { LoadFailure } from '~/parts/screens/load-failure'
import { t } from '~/platform/texts/texts'
import { toInstant } from '~/platform/time/time-zone-helper'
import type { PlaceDrawerProps } from '../drawer-props'
import { DrawerTop } from '../drawer-top'
import { photosOf } from '~/parts/reservations/place/resource-photos'
import { PlaceFacts } from '~/parts/reservations/place/place-facts'
import { PlaceOnPlan } from '~/parts/reservations/place/place-on-plan'
import { askForTime, findTime } from './place-time'
import { nameDrawer, readOpened, readWorkspace, writeGone } from './read-place'
import { ReservationWorkspaceRestrictions } from '~/parts/reservations/place/reservation-workspace-restrictions'
import { usePlace } from './use-place'

/** A room or a desk at the time that somebody has in mind: how it stands, how its day looks, and where it is. */
export default observer(function WorkspaceDrawer({ item, options, close }: PlaceDrawerProps) {
  const [time] = useState(() => findTime(options))
  const { result, hasFailed, reload } = usePlace(() => readWorkspace(item.id, time))
  const place = result?.place ?? readOpened(item)
  const isGone = result !== undefined && !result.place
  const startAt = toInstant(time.startDate, time.timeZone)

  const { create: mayCreate } = browseReservationUIService.getResouceSupportedActions(place, false, startAt)
  const { showReserveButton, showSelectButton } = options.actionButtons ?? {}
  const canShowWay = browseReservationUIService.isWayfindingEnabled() && Boolean(place?.floorId)
  const canBeHad =
    place && place.isReservable !== false && !isGone && mayCreate && browseReservationUIService.canBookWorkspaces()
  const kind = translateMapsPoi(place?.subType) ?? place?.subType

  return (
    <>
      <DrawerTop
        place={place}
        photos={photosOf(place)}
        title={nameDrawer(place, isGone, hasFailed)}
        subtitle={[kind, place?.floorName, place?.networkName].filter(Boolean).join(' · ')}
      />
      <ModalBody className={wideStack}>
        {!result && hasFailed && <LoadFailure onTryAgain={reload} />}
        {!result && !hasFailed && <Skeleton height={72} />}
        {isGone && place && <p>{writeGone()}</p>}
        {result?.place && (
          <>
            <p className={bold}>{result.statusLabel}</p>
            {result.entries && (
              <PlaceDay
                entries={result.entries}
                chosen={{ start: time.startDate, end: time.endDate }}
                timeZone={time.timeZone}
              />
            )}
            <PlaceFacts {...result.place} />
            <ReservationWorkspaceRestrictions resource={result.place} date={startAt} />
            <PlaceOnPlan place={result.place} time={time} />
          </>
        )}
      </ModalBody>
      {place && !isGone && (canShowWay || (canBeHad && (showReserveButton || showSelectButton))) && (
        <ModalFooter growButtons>
          {canShowWay && (
            <Button category="blind" icon={Route} onClick={() => reservationSidebarHelper.openPathfinderMapView(place)}>
              {t('EMPLOYEEAPP.RESERVATIONS.MAP.SHOW_WAY', 'Show the way')}
            </Button>
          )}
          {canBeHad && showSelectButton && (
            <Button category={showReserveButton ? 'blind' : 'primary'} onClick={() => close([place])}>
              {t('COMMON.ACTIONS.SELECT', 'Select')}
            </Button>
          )}
          {canBeHad && showReserveButton && (
            <Button onClick={() => reservationSidebarHelper.openReservationSidebar(place, askForTime(time))}>
              {t('EMPLOYEEAPP.RESERVATIONS.ACTIONS.BOOK', 'Book')}
            </Button>
          )}
        </ModalFooter>
      )}
    </>
  )
})
