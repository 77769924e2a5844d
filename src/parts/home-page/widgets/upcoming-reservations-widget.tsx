import { observer } from 'mobx-react-lite'
import { useEffect, useEffectEvent } from 'react'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import { UpcomingReservations, UpcomingReservationsSkeleton } from '~/parts/reservations/upcoming-reservations'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { t } from '~/platform/texts/texts'
import { translatedText } from '~/platform/texts/variations'
import { useFirstLoad } from '../use-first-load'
import type { HomeWidgetProps } from '../widget-contract'
import { WidgetSection } from '../widget-section'

type Props = HomeWidgetProps<'UpcomingReservations'>

/** What people have booked for the next days. */
export default observer(function BrowseHomeUpcomingReservationsWidget({ widget, size, ...callbacks }: Props) {
  const { isLoading, finish } = useFirstLoad({ widget, ...callbacks })
  const { data, isPlaceholder } = widget.config
  const mayBook = permissionHelper.canAccessEaReservations()
  const leave = useEffectEvent(() => finish(false))
  useEffect(() => {
    if (!mayBook) leave()
  }, [mayBook])

  const isHidden = browseReservationUIService.getReservationConfiguration()?.isReservationSectionHidden
  return (
    <WidgetSection
      isOnCard
      title={translatedText(widget, 'name')}
      isLoading={isLoading}
      linkText={t('EMPLOYEEAPP.HOME.LINKS.ALL_RESERVATIONS', 'All reservations')}
      linkSref={isHidden ? null : { state: 'browse.reservations' }}
    >
      {isPlaceholder || !mayBook ? (
        <UpcomingReservationsSkeleton />
      ) : (
        <UpcomingReservations onLoad={finish} isStrip={size === 'mobile' && data.mobileLayout === 'Carousel'} />
      )}
    </WidgetSection>
  )
})
