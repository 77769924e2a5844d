import type { ReactNode } from 'react'
import { VisuallyHidden } from '~/kit/buttons/visually-hidden'
import { Skeleton, SkeletonText } from '~/kit/feedback/skeleton'
import { text } from '~/kit/styles/text.css'
import { t } from '~/platform/texts/texts'
import * as styles from './service-order.css'

interface Props {
  title?: string
  isLoading?: boolean
  /** Tiles. */
  children: ReactNode
}

/** A category of a menu. */
export const MenuSection = ({ title, isLoading = false, children }: Props) => (
  <section className={styles.section}>
    {title && (
      <h3 className={text.heading6} dir="auto">
        {title}
      </h3>
    )}
    {isLoading && <SkeletonText width={150} />}
    <div className={styles.tiles}>{children}</div>
  </section>
)

export const MenuSkeleton = () => (
  <div role="status">
    <VisuallyHidden>{t('COMMON.LABELS.LOADING', 'Loading')}</VisuallyHidden>
    <MenuSection isLoading>
      {Array.from({ length: 8 }, (_, index) => (
        <Skeleton key={index} height={112} />
      ))}
    </MenuSection>
  </div>
)
