import { VisuallyHidden } from '~/kit/buttons/visually-hidden'
import { t } from '~/platform/texts/texts'

/** A greeting, a large widget and some smaller ones, as most home pages begin: see `home-outline.css`. */
export const HomeSkeleton = () => (
  <div role="status" aria-busy className="home-outline">
    <VisuallyHidden>{t('COMMON.LABELS.LOADING', 'Loading')}</VisuallyHidden>
    <i />
    <i />
    <i />
    <i />
  </div>
)
