import { ChevronLeft, ChevronRight } from 'lucide-react'
import { IconButton } from '~/kit/buttons/icon-button'
import { useTranslations } from '~/kit/translations'
import * as styles from './strip-buttons.css'
import type { useStrip } from './carousel-strip'

type Props = Pick<ReturnType<typeof useStrip>, 'hasPrevious' | 'hasNext' | 'showPrevious' | 'showNext'>

/**
 * Lie on the edges of a strip for as long as there is more on that side. The element around both has to be
 * `position: relative`. Where there is nothing but fingers, they don't come.
 */
export function StripButtons({ hasPrevious, hasNext, showPrevious, showNext }: Props) {
  const { translate } = useTranslations()
  return (
    <div className={styles.buttons}>
      {hasPrevious && (
        <IconButton
          size="small"
          icon={ChevronLeft}
          iconA11yMessage={translate('Previous page')}
          className={styles.previous}
          onClick={showPrevious}
        />
      )}
      {hasNext && (
        <IconButton
          size="small"
          icon={ChevronRight}
          iconA11yMessage={translate('Next page')}
          className={styles.next}
          onClick={showNext}
        />
      )}
    </div>
  )
}
