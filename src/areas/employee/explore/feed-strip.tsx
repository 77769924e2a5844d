import { useState } from 'react'
import type { ItemGridProps } from '~/kit/lists/grid/grid-options'
import type { Feed } from '~/data/feeds/feed'
import { WidgetSection } from '~/parts/home-page/widget-section'
import type { StateReference } from '~/platform/router/states'
import { t } from '~/platform/texts/texts'
import { FeedGrid } from './feed-grid'
import { newestPosts } from './read-feeds'

interface Props {
  title: string
  /** Of names where there is little to see, as for groups. */
  hasPictures?: boolean
  /** Where all of them are. */
  list?: StateReference
  retrieveItemsAsync: NonNullable<ItemGridProps<Feed>['retrieveItemsAsync']>
}

/** Feeds of one kind in a row, those with news first. It goes where there are none. */
export function FeedStrip({ title, hasPictures = true, list, retrieveItemsAsync }: Props) {
  const [phase, setPhase] = useState<'loading' | 'here' | 'empty'>('loading')
  if (phase === 'empty') return null
  return (
    <WidgetSection
      title={title}
      isLoading={phase === 'loading'}
      linkText={t('COMMON.LABELS.SHOW_ALL', 'Show all')}
      linkSref={list}
    >
      <FeedGrid
        strip={hasPictures ? 'pictures' : 'names'}
        aria-label={title}
        sortOrder={hasPictures ? newestPosts : undefined}
        retrieveItemsAsync={retrieveItemsAsync}
        onDataLoad={(feeds) => setPhase(feeds.length > 0 ? 'here' : 'empty')}
        onDataFailure={() => setPhase('here')}
      />
    </WidgetSection>
  )
}
