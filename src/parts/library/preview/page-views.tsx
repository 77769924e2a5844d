import { ExternalLink } from 'lucide-react'
import { getContentPreview } from '~/data/library/content-preview'
import { Button } from '~/kit/buttons/button'
import { Skeleton } from '~/kit/feedback/skeleton'
import { useLoaded } from '~/kit/layout/use-loaded'
import { AuthoredFrame } from '~/kit/media/authored-frame'
import { CardPreview } from '~/parts/embeds/card-preview'
import { LoadFailure } from '~/parts/screens/load-failure'
import { openTab } from '~/platform/browser/windows'
import { fetchInTime } from '~/platform/requests/fetch-in-time'
import { getContentUrl } from '~/platform/requests/media-addresses'
import { t } from '~/platform/texts/texts'
import type { ViewProps } from './content-preview'
import * as styles from './content-preview.css'

/** A page can refuse to be shown in others, and no browser says so. */
export function WebPageView({ content, onLoad }: ViewProps) {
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

/** It lies elsewhere, and the library has a file that says where. */
async function findPage({ id, contentUrl }: ViewProps['content']): Promise<string> {
  const { url } = await getContentPreview({ id, contentUrl, typeString: 'web' })
  return new URL(url || (contentUrl ?? ''), window.location.href).href
}

/** Markup that somebody has written or pasted. It runs, but as nobody. */
export function SnippetView({ content: { id, name = '', contentUrl }, onLoad }: ViewProps) {
  const {
    result: html,
    hasFailed,
    reload,
  } = useLoaded(async () => {
    const answer = await fetchInTime(contentUrl || getContentUrl(id))
    if (!answer.ok) throw new Error('This page can’t be had.')
    return answer.text()
  })
  if (hasFailed) return <LoadFailure onTryAgain={reload} />
  if (html === undefined) return <Skeleton height={480} borderRadius={20} />
  return <AuthoredFrame html={html} title={name} className={styles.snippet} onLoad={onLoad} />
}

/** A small page that was made for displays. */
export const CardView = ({ content, displayOptions, onLoad }: ViewProps) => (
  <CardPreview content={{ aspect: 'uniform', ...content }} displayOptions={displayOptions} onLoad={onLoad} />
)
