import { FileDown } from 'lucide-react'
import { useEffect, useEffectEvent, useState } from 'react'
import { downloadService } from '~/data/downloads/download-service'
import { getMediaIconByFilename } from '~/data/library/file-types'
import { eaFileTypeIcon } from '~/data/library/labels'
import { Button } from '~/kit/buttons/button'
import { Skeleton } from '~/kit/feedback/skeleton'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { usePicture } from '~/kit/media/use-picture'
import { text } from '~/kit/styles/text.css'
import { mediaQueries } from '~/kit/styles/tokens'
import { openNativeBrowser } from '~/platform/browser/windows'
import { mobileAppHelper } from '~/platform/phone/mobile-app-helper'
import { fetchInTime } from '~/platform/requests/fetch-in-time'
import { getContentPreviewUrl, getContentUrl } from '~/platform/requests/media-addresses'
import { getFileName } from '~/platform/router/query-values'
import { formatFileSize } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import * as styles from './content-preview.css'
import { type PreviewedContent, typeWordOf } from './previewed-content'

interface Props {
  content: PreviewedContent
  /** Why there is no more to see. */
  note?: string
  onLoad?(): void
}

/** A PDF to read where there is room for it. Phones and other documents have programs of their own for that. */
export function DocumentView(properties: Props) {
  const hasRoom = useMediaQuery(mediaQueries.tabletPortrait)
  const { content, note } = properties
  const isReadHere = typeWordOf(content) === 'pdf' && hasRoom && !note && !mobileAppHelper.isApp()
  return isReadHere ? <PdfView {...properties} /> : <FileCard {...properties} />
}

/**
 * No browser shows a PDF in a frame that is closed off. This one is open, so it gets the file as what it should be: a
 * page in disguise can't run.
 */
function PdfView(properties: Props) {
  const { id, contentUrl, name } = properties.content
  const file = usePdf(contentUrl || getContentUrl(id))
  if (file === 'missing') return <FileCard {...properties} />
  if (!file) return <Skeleton height={640} borderRadius={20} />
  return (
    // oxlint-disable-next-line react/iframe-missing-sandbox -- see above
    <iframe
      className={styles.document}
      src={file}
      title={name ?? t('LIBRARY.LABELS.DOCUMENT', 'Document')}
      onLoad={properties.onLoad}
    />
  )
}

function usePdf(url: string): string | undefined {
  const [address, setAddress] = useState<string>()
  useEffect(() => {
    let isGone = false
    let made: string | undefined
    async function load() {
      const answer = await fetchInTime(url)
      if (!answer.ok) throw new Error('This file can’t be had.')
      const bytes = await answer.arrayBuffer()
      if (isGone) return
      made = URL.createObjectURL(new Blob([bytes], { type: 'application/pdf' }))
      setAddress(made)
    }
    load().catch(() => setAddress('missing'))
    return () => {
      isGone = true
      if (made) URL.revokeObjectURL(made)
    }
  }, [url])
  return address
}

/** What the file is, and the way to it. */
function FileCard({ content, note, onLoad }: Props) {
  const { id, name, contentUrl = '', updatedAt, thumbnailUrl, size } = content
  const fileName = getFileName(contentUrl)
  const word = typeWordOf(content)
  const firstPage = usePicture(thumbnailUrl ?? (note ? undefined : getContentPreviewUrl(id, 'High', updatedAt)))
  const report = useEffectEvent(() => onLoad?.())
  useEffect(() => report(), [])
  return (
    <div className={styles.file}>
      {firstPage.url ? (
        <img className={styles.firstPage} src={firstPage.url} alt="" onError={firstPage.onError} />
      ) : (
        <img src={fileName ? getMediaIconByFilename(fileName) : eaFileTypeIcon(word)} width={72} height={72} alt="" />
      )}
      <p className={text.heading5} dir="auto">
        {fileName || name}
      </p>
      {Boolean(size) && <p className={styles.facts}>{formatFileSize(size ?? 0)}</p>}
      {note && <p role="status">{note}</p>}
      <Button icon={FileDown} onClick={() => void openFile(contentUrl || getContentUrl(id), fileName)}>
        {t('COMMON.ACTIONS.OPEN', 'Open')}
      </Button>
    </div>
  )
}

/** The phone app hands the file to whatever the phone has for it. */
async function openFile(url: string, fileName: string): Promise<void> {
  if (!mobileAppHelper.isApp()) return openNativeBrowser(url)
  try {
    const place = await downloadService.downloadFile(url, fileName)
    if (place) await mobileAppHelper.openLocalFile(place)
  } catch {
    notificationHelper.showError(t('DOWNLOADS.ERRORS.CONTENT', 'Error downloading the content. Please try again.'))
  }
}
