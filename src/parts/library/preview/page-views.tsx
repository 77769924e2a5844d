import { ExternalLink } from 'lucide-react'
import { findPageAddress, readMarkup } from '~/data/library/preview-address'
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

/** A page, or a content that lies elsewhere. It can refuse to be shown in others, and no browser says so. */
export function WebPageView({ content, onLoad }: ViewProps) {
  const { name = t('LIBRARY.LABELS.WEB_PAGE', 'Web page') } = content
  const { result: url, hasFailed, reload } = useLoaded(() => findPageAddress({ ...content, type: typeWordOf(content) }))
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

/** Markup that somebody has written or pasted. It runs, but as nobody. */
export function SnippetView({ content, onLoad }: ViewProps) {
  const { name = '' } = content
  const { result: html, hasFailed, reload } = useLoaded(() => readMarkup(content))
  if (hasFailed) return <LoadFailure onTryAgain={reload} />
  if (html === undefined) return <Skeleton height={480} borderRadius={20} />
  return <AuthoredFrame html={html} title={name} className={styles.snippet} onLoad={onLoad} />
}

/** A small page that was made for displays. */
export const CardView = ({ content, displayOptions, onLoad }: ViewProps) => (
  <CardPreview content={{ aspect: 'uniform', ...content }} displayOptions={displayOptions} onLoad={onLoad} />
)
