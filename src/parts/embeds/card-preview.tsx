import { useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { useSize } from '~/kit/layout/use-size'
import { AuthoredFrame } from '~/kit/media/authored-frame'
import { cancelledBy } from '~/parts/screens/api-client'
import { sendHttpRequest } from '~/platform/requests/request-service'
import { type Address, withQuery } from '~/platform/requests/address'
import { isAllowedAddress } from '~/platform/texts/addresses'
import { t } from '~/platform/texts/texts'
import * as styles from './card-preview.css'
import { placeCard } from './card-scale'

interface Props {
  content: { id: string; contentUrl?: string; updatedAt?: string; aspect?: string } | undefined
  displayOptions?: {
    /** Cards made from these templates never move, so their picture does. It loads faster than a page. */
    staticTemplates?: readonly string[]
  }
  onLoad?(): void
}

/** A card of the library, which is a page made for a display: whole, filling its place, or cut at its edges. */
export function CardPreview({ content, displayOptions = {}, onLoad }: Props) {
  const { staticTemplates = [] } = displayOptions
  const { contentUrl = '', updatedAt = '', aspect } = content ?? {}
  const { ref, size } = useSize()
  const { data: manifest, isLoading } = useContentManifest(contentUrl.replace('index.html', 'manifest.json'), {
    enabled: staticTemplates.length > 0,
  })
  const [hasNoPicture, setHasNoPicture] = useState(false)
  if (!isAllowedAddress(contentUrl, 'frame')) return null

  const isStatic = staticTemplates.includes(manifest?.Id ?? '') && !hasNoPicture
  return (
    <div ref={ref} className={styles.place}>
      {isStatic ? (
        <img
          className={styles.picture}
          src={withQuery(contentUrl, `ts=${encodeURIComponent(updatedAt)}`)}
          alt={t('EMPLOYEEAPP.POSTS.LABELS.CARD_THUMBNAIL', 'Card thumbnail')}
          onLoad={onLoad}
          onError={() => setHasNoPicture(true)}
        />
      ) : (
        !isLoading && (
          <AuthoredFrame
            url={contentUrl}
            title={t('EMPLOYEEAPP.POSTS.LABELS.CARD', 'Card')}
            allow="camera"
            className={styles.card}
            style={placeCard(size, aspect)}
            onLoad={onLoad}
          />
        )
      )}
    </div>
  )
}

/** What a card says about itself, beside its page. Cards can lie on any server, and none gets the login. */
export const useContentManifest = (url: string, { enabled = true }: { enabled?: boolean } = {}) =>
  useQuery({
    queryKey: ['contentManifest', url],
    queryFn: ({ signal }) =>
      cancelledBy(signal, sendHttpRequest<{ Id?: string }>({ url: url as Address, excludeToken: true })),
    enabled: enabled && url !== '',
  })
