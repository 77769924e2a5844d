import { ExternalLink } from 'lucide-react'
import { getContentPreview } from '~/data/library/content-preview'
import { Button } from '~/kit/buttons/button'
import { Skeleton } from '~/kit/feedback/skeleton'
import { useLoaded } from '~/kit/layout/use-loaded'
import { AuthoredFrame } from '~/kit/media/authored-frame'
import { CardPreview } from '~/parts/embeds/card-preview'
import { LoadFailure } from '~/parts/screens/load-failure'
import { openTab } from '~/platform/browser/windows'
import { t } from '~/platform/texts/texts'
import type { ViewProps } from './content-preview'
import * as styles from './content-preview.css'
import { typeWordOf } from './previewed-content'

/** A web page, or one that somebody has written. A page can refuse to be shown in others, and no browser says so. */
export function PageView({ content, onLoad }: ViewProps) {
  const { name = t('LIBRARY.LABELS.WEB_PAGE', 'Web page') } = content
  const { result: url, hasFailed, reload } = useLoaded(() => findPage(content))
  if (hasFailed) return <LoadFailure onTryAgain={reload} />
  if (url === undefined) return <Skeleton height={480} borderRadius={20} />
  return (
    <div className={styles.page}>
      <AuthoredFrame url={url} title={name} className={styles.frame} onLoad={onLoad} />
      <p className={styles.otherWay}>
        {t('LIBRARY.LABELS.PAGE_HINT', 'Does the page stay empty? Some can only be opened by themselves.')}
        <Button size="small" category="secondary" icon={ExternalLink} onClick={() => openTab(url)}>
          {t('COMMON.ACTIONS.OPEN_NEW_TAB', 'Open in a new tab')}
        </Button>
      </p>
    </div>
  )
}

/** A web page lies elsewhere, and the library has a file that says where. */
async function findPage(content: ViewProps['content']): Promise<string> {
  const { contentUrl = '' } = content
  if (typeWordOf(content) !== 'web') return contentUrl
  const { url } = await getContentPreview({ ...content, type: undefined, typeString: 'web' })
  return new URL(url || contentUrl, window.location.href).href
}

/** A small page that was made for displays. */
export const CardView = ({ content, onLoad }: ViewProps) => (
  <CardPreview content={{ aspect: 'uniform', ...content }} onLoad={onLoad} />
)
