import { Button } from '~/kit/buttons/button'
import { VisuallyHidden } from '~/kit/buttons/visually-hidden'
import { Skeleton, SkeletonText } from '~/kit/feedback/skeleton'
import { PageSection } from '~/kit/layout/page-parts'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { radii } from '~/kit/styles/tokens'
import { LoadFailure } from '~/parts/screens/load-failure'
import { getListHref } from '~/parts/records/use-list-query'
import type { StateName } from '~/platform/router/states'
import { t } from '~/platform/texts/texts'
import * as styles from './editing.css'
import { isMissing } from './open-record'

interface MissingProps {
  /** Without one, it is on its way. */
  failure: unknown
  /** For a record that is gone, or that people may not see. */
  goneTitle: string
  list: StateName
  onTryAgain(): void
}

/** Stands in place of a record that hasn't loaded. */
export function MissingRecord({ failure, goneTitle, list, onTryAgain }: MissingProps) {
  if (failure === undefined) return <LoadingEditor />
  if (!isMissing(failure))
    return <LoadFailure title={t('COMMON.ERRORS.PAGE_NOT_LOADED', 'This page didn’t load')} onTryAgain={onTryAgain} />
  return (
    <EmptyState size="big" role="alert" imageSrc="images/lgcta/404.svg" title={goneTitle}>
      <Button href={getListHref(list)}>{t('COMMON.ACTIONS.SEE_ALL', 'See all')}</Button>
    </EmptyState>
  )
}

/** As high as the fields that come in its place. */
export const LoadingForm = ({ fields = 4 }: { fields?: number }) => (
  <div role="status" aria-busy>
    <VisuallyHidden>{t('COMMON.LABELS.LOADING', 'Loading')}</VisuallyHidden>
    <PageSection>
      {Array.from({ length: fields }, (_, index) => (
        <div key={index} className={styles.loadingField}>
          <SkeletonText width={96} />
          <Skeleton height={48} borderRadius={radii.md} />
        </div>
      ))}
    </PageSection>
  </div>
)

export const LoadingEditor = () => (
  <>
    <Skeleton className={styles.tabs} width={320} height={52} borderRadius={26} />
    <LoadingForm />
  </>
)
