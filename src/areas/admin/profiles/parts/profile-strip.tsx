import { useState } from 'react'
import { Skeleton } from '~/kit/feedback/skeleton'
import type { GridRecord, ItemGridProps } from '~/kit/lists/grid/grid-options'
import { ItemGrid } from '~/kit/lists/grid/item-grid'
import { ProfileSection } from './profile-section'
import * as styles from './profile-parts.css'

interface Props<Item extends GridRecord> extends Pick<
  ItemGridProps<Item>,
  'itemTemplate' | 'retrieveItemsAsync' | 'onItemClick'
> {
  title: string
  /** Said when there is none. */
  nothing: string
  /** Its cards are large pictures. */
  hasPictures?: boolean
}

/** Cards that belong to the thing, in one row. A click on one usually opens its own profile. */
export function ProfileStrip<Item extends GridRecord>({ title, nothing, hasPictures = false, ...grid }: Props<Item>) {
  const [count, setCount] = useState<number>()
  return (
    <ProfileSection title={title} count={count}>
      <ItemGrid
        {...grid}
        aria-label={title}
        direction="horizontal"
        sortOrder="name"
        itemWidth={hasPictures ? 168 : 232}
        itemSkeleton={<Skeleton height={hasPictures ? 164 : 84} borderRadius={20} />}
        emptyState={<p className={styles.nothing}>{nothing}</p>}
        onDataLoad={(_, total) => setCount(total)}
      />
    </ProfileSection>
  )
}
