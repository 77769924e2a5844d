import { observer } from 'mobx-react-lite'
import { useEffect, useEffectEvent } from 'react'
import { broadcastsHelper } from '~/data/broadcasts/broadcasts-helper'
import { Skeleton } from '~/kit/feedback/skeleton'
import { useLoaded } from '~/kit/layout/use-loaded'
import { StripButtons } from '~/kit/media/strip-buttons'
import { useStrip } from '~/kit/media/carousel-strip'
import { FailsAlone } from '~/kit/overlays/error-boundary'
import { LoadFailure } from '~/parts/screens/load-failure'
import { t } from '~/platform/texts/texts'
import { FeaturedContentCard } from './featured-content-card'
import * as styles from './featured-content.css'
import { type FeaturedOptions, readFeaturedItems, withPresentBroadcasts } from './featured-items'

interface Props {
  options?: FeaturedOptions
  /** As many cards stand there while it loads. */
  skeletonCount?: number
  /** Once it has loaded. Undefined when that failed, which it says itself. */
  onLoad(totalItems: number | undefined): void
}

/** What is featured for the signed-in person, and the broadcasts that reach them, side by side. */
export function BrowseHomeFeaturedContent({ options = {}, ...properties }: Props) {
  // Another choice is another strip.
  return <Strip key={JSON.stringify(options)} options={options} {...properties} />
}

const Strip = observer<Props & { options: FeaturedOptions }>(function Strip({ options, skeletonCount = 4, onLoad }) {
  const read = () => readFeaturedItems(options)
  const { result, hasFailed, reload } = useLoaded(read, (found) => onLoad(found?.length))
  const items = result && withPresentBroadcasts(result, options)
  const isEmpty = items?.length === 0
  const tellEmpty = useEffectEvent(() => onLoad(0))
  useEffect(() => {
    if (isEmpty) tellEmpty()
  }, [isEmpty])
  const { ref, ...paging } = useStrip<HTMLUListElement>()
  if (hasFailed) return <LoadFailure onTryAgain={reload} />

  const broadcasts = items?.flatMap((item) => ('broadcast' in item ? item.broadcast : [])) ?? []
  return (
    <div className={styles.place}>
      <ul ref={ref} className={styles.strip} aria-label={t('EMPLOYEEAPP.HOME.LABELS.FEATURED', 'Featured')}>
        {items?.map((item) => (
          <li key={item.id} className={styles.item}>
            <FailsAlone record={item}>
              <FeaturedContentCard
                item={item}
                onOpenBroadcast={() => void broadcastsHelper.openBroadcast(broadcasts, item.id)}
              />
            </FailsAlone>
          </li>
        )) ??
          Array.from({ length: skeletonCount }, (_, index) => (
            <li key={index} className={styles.item}>
              <Skeleton height={skeletonHeight} borderRadius={28} />
            </li>
          ))}
      </ul>
      <StripButtons {...paging} />
    </div>
  )
})

/** In pixels: that of a card. */
const skeletonHeight = 233
