import { useLayoutEffect, useRef } from 'react'
import type { Content } from '~/data/library/content'
import type { EditedChannel, NewContent } from '~/data/library/editing/content-editing'
import { getResolutionMenu } from '~/data/library/editing/preview-menus'
import { Skeleton } from '~/kit/feedback/skeleton'
import { useLoaded } from '~/kit/layout/use-loaded'
import { sandboxOf } from '~/kit/media/authored-frame'
import { ClmPreviewToolbarEditor } from '~/parts/library/preview/preview-toolbar'
import { LoadFailure } from '~/parts/screens/load-failure'
import { t } from '~/platform/texts/texts'
import { type CardPage, findCardPage, talkWithCard } from './card-page'
import type { OpenCard } from './open-card'

interface Props {
  card: OpenCard
  content: NewContent | Content
  channel?: EditedChannel
}

/** The card as it is while somebody edits it, in the size of the screen that it is for. */
export function ClmCardEditorPreview({ card, content, channel }: Props) {
  const { result: page, hasFailed, reload } = useLoaded(() => findCardPage(card.shown))
  if (hasFailed) {
    return (
      <LoadFailure
        text={t('LIBRARY.CARDS.NO_PREVIEW', 'The preview didn’t load. You can edit the card all the same.')}
        onTryAgain={reload}
      />
    )
  }
  const resolutionMenu = getResolutionMenu({ channel })
  const { zoneId } = channel ?? {}
  if (!page) return <Skeleton height={280} borderRadius={20} />
  return (
    <ClmPreviewToolbarEditor
      content={'_isCreate' in content ? undefined : content}
      resolutionMenu={resolutionMenu}
      options={{
        // Some pages arrange themselves for any size.
        resolutionName: card.isResponsive ? 'responsive' : zoneId && zoneId in resolutionMenu ? zoneId : '2k',
        defaultAspectRatio: channel?.playoutProperties?.displayProperties?.aspectRatio ?? 'uniform',
      }}
    >
      <PageFrame page={page} form={card.form} />
    </ClmPreviewToolbarEditor>
  )
}

function PageFrame({ page, form }: { page: CardPage; form: OpenCard['form'] }) {
  const frame = useRef<HTMLIFrameElement>(null)
  // The page says only once that it is there, and may come from the browser's memory.
  useLayoutEffect(() => (frame.current ? talkWithCard(frame.current, page, form) : undefined), [page, form])
  return (
    <iframe
      ref={frame}
      src={page.url}
      sandbox={sandboxOf(page.url)}
      title={t('LIBRARY.CARDS.PREVIEW', 'Preview of the card')}
      allow="camera"
    />
  )
}
