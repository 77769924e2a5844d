import type { ReactNode } from 'react'
import { VisuallyHidden } from '~/kit/buttons/visually-hidden'
import { Skeleton, SkeletonText } from '~/kit/feedback/skeleton'
import { useLoaded } from '~/kit/layout/use-loaded'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { reasonOf } from '~/kit/lists/states/list-states'
import { useTranslations } from '~/kit/translations'
import { LoadFailure } from '~/parts/screens/load-failure'
import { isForbidden, isGone } from '~/platform/requests/request-service'
import { t } from '~/platform/texts/texts'
import * as styles from './profile-parts.css'

interface Props<Item> {
  /** Answers null for what isn't there. */
  read: () => PromiseLike<Item | null>
  onLoad: (item: Item) => void
  /** Heads whatever there is to say when it doesn't come. */
  failureTitle: string
  children: (item: Item) => ReactNode
}

/** Reads what a profile is about, and shows it when it is there. For something else, it needs another `key`. */
export function LoadedProfile<Item>({ read, onLoad, failureTitle, children }: Props<Item>) {
  const { translate } = useTranslations()
  const { result: item, hasFailed, failure, reload } = useLoaded(read, (loaded) => loaded && onLoad(loaded))
  if (item) return <div className={styles.profile}>{children(item)}</div>
  if (item === null || isGone(failure)) {
    return (
      <EmptyState
        role="alert"
        imageSrc="images/lgcta/404.svg"
        title={failureTitle}
        text={
          isForbidden(failure)
            ? reasonOf(failure, translate)
            : t('PROFILES.LABELS.NOT_THERE', 'There is nothing here anymore. It may have been removed.')
        }
      />
    )
  }
  if (hasFailed) return <LoadFailure title={failureTitle} text={reasonOf(failure, translate)} onTryAgain={reload} />
  return <LoadingProfile />
}

const LoadingProfile = () => (
  <div role="status" aria-busy className={styles.profile}>
    <VisuallyHidden>{t('COMMON.LABELS.LOADING', 'Loading')}</VisuallyHidden>
    <div className={styles.banner}>
      <Skeleton width={72} height={72} borderRadius={12} />
      <div className={styles.words}>
        <SkeletonText width="30%" />
        <SkeletonText width="60%" />
      </div>
    </div>
    <Skeleton height={56} borderRadius={12} />
    <Skeleton height={160} borderRadius={20} />
  </div>
)
