import { Building2, Map } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { userPreferenceHelper } from '~/data/preferences/user-preference-helper'
import type { HomeBuilding } from '~/data/reservations/availability/home-building'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import { openBuildingMap } from '~/data/reservations/dialogs/building-map'
import { reservationSidebarHelper } from '~/data/reservations/dialogs/reservation-sidebar-helper'
import { getPlacePhoto } from '~/data/reservations/places/place-photo'
import { Button } from '~/kit/buttons/button'
import { Skeleton, SkeletonText } from '~/kit/feedback/skeleton'
import { useLoaded } from '~/kit/layout/use-loaded'
import { PictureFrame } from '~/kit/media/picture-frame'
import { radii } from '~/kit/styles/tokens'
import { LoadFailure } from '~/parts/screens/load-failure'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { readableName } from '~/platform/texts/names'
import { listFacts } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import * as styles from './location-card.css'

interface Props {
  /** Without one, the location where the signed-in person works. */
  locationId?: string
  /** Hears whether there is a location at all. One that didn't load says so itself. */
  onLoad?: (hasLocation: boolean) => void
}

/** A building, or another location, with ways to look around in it. */
export const LocationCard = observer(function LocationCard({ locationId, onLoad }: Props) {
  const id = locationId || userPreferenceHelper.getCurrentUser()?.homeNetworkId
  return <LoadedLocation key={id} locationId={id} onLoad={onLoad} />
})

const LoadedLocation = observer(function LoadedLocation({ locationId, onLoad }: Props) {
  const read = () => readLocation(locationId)
  const { result: home, hasFailed, reload } = useLoaded(read, (found) => onLoad?.(found !== null))
  if (hasFailed) {
    return (
      <LoadFailure
        text={t('EMPLOYEEAPP.HOME.LABELS.LOCATION_NOT_LOADED', 'Your building didn’t load.')}
        onTryAgain={reload}
      />
    )
  }
  if (home === undefined) return <LocationCardSkeleton />
  return home && <Location home={home} />
})

/** Null for people without a place of work. */
const readLocation = async (id: string | undefined): Promise<HomeBuilding | null> =>
  (await browseReservationUIService.getMyHomeBuilding(id)) ?? null

function Location({ home: { location, isBuilding, building } }: { home: HomeBuilding }) {
  const address = listFacts([building?.state, building?.country])
  const count = permissionHelper.canAccessEaReservations() ? (building?.reservableResourceCount ?? 0) : 0
  return (
    <div className={styles.card}>
      <div className={styles.place}>
        <PictureFrame imageSrc={getPlacePhoto(building, 'image-mid')} kind="building" className={styles.photo} />
        <div className={styles.words}>
          <h3 className={styles.name}>
            <bdi>{readableName(location.name)}</bdi>
          </h3>
          {address && <p className={styles.detail}>{address}</p>}
          {count > 0 && (
            <p className={styles.detail}>
              {t('EMPLOYEEAPP.HOME.LABELS.PLACES_TO_BOOK', 'Desks and rooms to book: {{count}}', { count })}
            </p>
          )}
        </div>
      </div>
      {isBuilding && <WaysIn location={building ?? location} />}
    </div>
  )
}

function WaysIn({ location }: { location: { id: string; name: string } }) {
  const { openBuildingSidebar } = reservationSidebarHelper
  const floorId = userPreferenceHelper.getCurrentUser()?.homeLocation?.floorId
  return (
    <div className={styles.waysIn}>
      <Button category="secondary" size="small" icon={Building2} onClick={() => openBuildingSidebar(location)}>
        {t('EMPLOYEEAPP.HOME.ACTIONS.BUILDING_INFO', 'Building info')}
      </Button>
      <Button category="secondary" size="small" icon={Map} onClick={() => openBuildingMap(location, floorId)}>
        {t('EMPLOYEEAPP.HOME.ACTIONS.BUILDING_MAP', 'Floor plans')}
      </Button>
    </div>
  )
}

const LocationCardSkeleton = () => (
  <div className={styles.card} aria-hidden>
    <div className={styles.place}>
      <Skeleton className={styles.photo} borderRadius={radii.lg} />
      <div className={styles.words}>
        <SkeletonText width="50%" className={styles.name} />
        <SkeletonText width="70%" className={styles.detail} />
      </div>
    </div>
  </div>
)
