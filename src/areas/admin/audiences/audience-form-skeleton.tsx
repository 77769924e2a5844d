import { VisuallyHidden } from '~/kit/buttons/visually-hidden'
import { Skeleton } from '~/kit/feedback/skeleton'
import { PageSection } from '~/kit/layout/page-parts'
import { radii } from '~/kit/styles/tokens'
import { loadingField } from '~/parts/editing/editing.css'
import { t } from '~/platform/texts/texts'

/** Stands in place of an audience's form until that is read. */
export const AudienceFormSkeleton = () => (
  <div role="status" aria-busy>
    <VisuallyHidden>{t('COMMON.LABELS.LOADING', 'Loading')}</VisuallyHidden>
    <PageSection>
      {/* Name, description, location and rules. */}
      {[40, 93, 40, 110].map((height, place) => (
        <div key={place} className={loadingField}>
          <Skeleton width={150} height={24} />
          <Skeleton width={740} height={height} borderRadius={radii.md} style={{ maxWidth: '100%' }} />
        </div>
      ))}
    </PageSection>
  </div>
)
