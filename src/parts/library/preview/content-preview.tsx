import { useEffect, useState } from 'react'
import { Pressable } from '~/kit/buttons/pressable'
import { Skeleton } from '~/kit/feedback/skeleton'
import { modalHelper } from '~/data/dialogs/modal-helper'
import { getErrorMessageByCode } from '~/data/library/content-errors'
import type { CardDisplayOptions } from '~/parts/embeds/card-preview'
import { t } from '~/platform/texts/texts'
import * as styles from './content-preview.css'
import { DocumentView } from './document-view'
import { FilmView, PictureView, SoundView } from './media-views'
import { CardView, WebPageView, SnippetView } from './page-views'
import { type PreviewedContent, typeWordOf } from './previewed-content'

interface PreviewOptions extends CardDisplayOptions {
  /** A tap shows it over the whole screen. */
  fullPreviewOnClick?: boolean
}

interface Props {
  content: PreviewedContent
  options?: PreviewOptions
  /** It is on show, or the server has said that it can't be. */
  onLoad?(): void
  /** It can't be played or shown. */
  onError?(): void
}

/**
 * One content of the library as it will look: a picture, a film, a page, a card, a document. Whoever leafs past it
 * quickly never loads it.
 */
export const ClmContentPreview = (properties: Props) => {
  const { id, contentUrl, updatedAt } = properties.content
  return <Preview key={`${id} ${contentUrl} ${updatedAt}`} {...properties} />
}

/** Milliseconds that somebody looks at a content before it loads. */
const glance = 100

function Preview({ content, options = {}, onLoad, onError }: Props) {
  const isWanted = useIsWanted()
  const [hasFailed, setHasFailed] = useState(false)
  if (!isWanted) return <Skeleton height={240} borderRadius={20} />
  if (content.errorCode || hasFailed) return <DocumentView content={content} note={explain(content)} onLoad={onLoad} />

  const view = (
    <ViewOf
      word={options.useImagePreview && typeWordOf(content) === 'card' ? 'image' : typeWordOf(content)}
      displayOptions={options}
      content={content}
      onLoad={onLoad}
      onError={() => {
        setHasFailed(true)
        onError?.()
      }}
    />
  )
  if (!options.fullPreviewOnClick) return view
  return (
    <div className={styles.opener}>
      {view}
      <Pressable
        className={styles.cover}
        aria-label={t('LIBRARY.ACTIONS.SHOW_LARGE', 'Show large')}
        // It has no answer.
        onClick={() => void modalHelper.openFullContentPreviewModal(content).catch(() => {})}
      />
    </div>
  )
}

function useIsWanted(): boolean {
  const [isWanted, setIsWanted] = useState(false)
  useEffect(() => {
    const timer = setTimeout(() => setIsWanted(true), glance)
    return () => clearTimeout(timer)
  }, [])
  return isWanted
}

export interface ViewProps {
  content: PreviewedContent
  /** For cards. */
  displayOptions?: CardDisplayOptions
  onLoad?(): void
  onError?(): void
}

function ViewOf({ word, ...view }: ViewProps & { word: string }) {
  switch (word) {
    case 'image':
      return <PictureView {...view} />
    case 'video':
      return <FilmView {...view} />
    case 'audio':
      return <SoundView {...view} />
    case 'web':
    case 'external':
      return <WebPageView {...view} />
    case 'html text':
      return <SnippetView {...view} />
    case 'card':
    case 'dynamic':
      return <CardView {...view} />
    default:
      return <DocumentView {...view} />
  }
}

const explain = ({ errorCode }: PreviewedContent): string =>
  getErrorMessageByCode(errorCode) || t('LIBRARY.ERRORS.PREVIEW', 'It can’t be shown here.')
