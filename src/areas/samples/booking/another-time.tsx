import { observer } from 'mobx-react-lite'
import { Button } from '~/kit/buttons/button'
import { BannerAlert } from '~/kit/media/banner-alert'
import { t } from '~/platform/texts/texts'
import { datetime } from '~/platform/time/format'
import { toWallClock } from '~/platform/time/time-zone-helper'
import type { BookingStore } from './booking-store'

/** Offers the next time at which something is free, when nothing is. */
export const AnotherTime = observer(function AnotherTime({ store }: { store: BookingStore }) {
  const { startAt, name } = store.wish.nextFree ?? {}
  if (!startAt || !name) return null
  const timeZone = store.range.timeZone ?? undefined
  return (
    <BannerAlert type="warning" message={t('SAMPLES.BOOKING.NOTHING_FREE', 'Nothing is free at that time.')}>
      <Button category="blind" size="small" onClick={() => store.moveTo(toWallClock(startAt, timeZone))}>
        {t('SAMPLES.BOOKING.NEXT_FREE', '{{name}}, {{time}}', { name, time: datetime(startAt, undefined, timeZone) })}
      </Button>
    </BannerAlert>
  )
})
