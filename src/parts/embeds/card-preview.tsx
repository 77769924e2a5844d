import { useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { useSize } from '~/kit/layout/use-size'
import { AuthoredFrame } from '~/kit/media/authored-frame'
import { cancelledBy } from '~/parts/screens/api-client'
import { ovQueryClient } from '~/parts/screens/query-client'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { sendHttpRequest } from '~/platform/requests/request-service'
import type { Address } from '~/platform/requests/address'
import { imagePreview } from '~/platform/requests/media-addresses'
import { isAllowedAddress } from '~/platform/texts/addresses'
import { t } from '~/platform/texts/texts'
import * as styles from './card-preview.css'
import { placeCard } from './card-scale'

interface Props {
  content: { id: string; contentUrl?: string; updatedAt?: string; aspect?: string } | undefined
  displayOptions?: CardDisplayOptions
  onLoad?(): void
}

export interface CardDisplayOptions {
  /** Shows the picture that the server has of the card, and not its page. */
  useImagePreview?: boolean
  /** The same only for cards that never move: a picture loads faster than a page. */
  useImagePreviewForStaticCard?: boolean
}

/** A card of the library, which is a page made for a display: whole, filling its place, or cut at its edges. */
export function CardPreview({ content, displayOptions = {}, onLoad }: Props) {
  const { useImagePreview = false, useImagePreviewForStaticCard = false } = displayOptions
  const { id, contentUrl = '', updatedAt, aspect } = content ?? {}
  const { ref, size } = useSize()
  const { data: manifest, isLoading } = useContentManifest(contentUrl.replace('index.html', 'manifest.json'), {
    enabled: useImagePreviewForStaticCard && !useImagePreview,
  })
  const [hasNoPicture, setHasNoPicture] = useState(false)
  if (!isAllowedAddress(contentUrl, 'frame')) return null

  const isStill = useImagePreview || staticTemplates.has(manifest?.Id ?? '')
  return (
    <div ref={ref} className={styles.place}>
      {isStill && !hasNoPicture ? (
        <img
          className={styles.picture}
          src={imagePreview(id, RAZEnums.ImageProfile.High, updatedAt)}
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

/** Cards made from these never move. */
const staticTemplates = new Set(['orvanti.card.notice'])

/** What a card says about itself, beside its page. Cards can lie on any server, and none gets the login. */
export const useContentManifest = (url: string, { enabled = true }: { enabled?: boolean } = {}) =>
  useQuery(
    {
      queryKey: ['contentManifest', url],
      queryFn: ({ signal }) =>
        cancelledBy(signal, sendHttpRequest<{ Id?: string }>({ url: url as Address, excludeToken: true })),
      enabled: enabled && url !== '',
    },
    // Cards also stand in the console's own dialogs, around which nothing hands it down.
    ovQueryClient,
  )
