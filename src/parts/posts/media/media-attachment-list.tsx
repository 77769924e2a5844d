import { Download, Link2, Play } from 'lucide-react'
import { Suspense, useState } from 'react'
import { getMediaIconByFilename } from '~/data/library/file-types'
import type { PostAttachment } from '~/data/posts/post'
import { postHelper } from '~/data/posts/post-helper'
import { postUsage } from '~/data/posts/post-usage'
import { IconButton } from '~/kit/buttons/icon-button'
import { Icon } from '~/kit/icons/icon'
import { ErrorBoundary } from '~/kit/overlays/error-boundary'
import { lazyPart } from '~/kit/overlays/lazy-part'
import { usePicture } from '~/kit/media/use-picture'
import { copyLink } from '~/platform/browser/copy-link'
import { openNativeBrowser } from '~/platform/browser/windows'
import { getContentPreviewUrl, getContentUrl } from '~/platform/requests/media-addresses'
import { formatFileSize } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import * as styles from './media-attachment-list.css'
import { useMediaViews } from './use-media-views'

interface Props {
  postId: string
  /** Those of a post that it offers for opening: see `filesOf`. */
  attachments: PostAttachment[]
  /** Readers pass on single files of an article. */
  canCopyLinks?: boolean
}

/** The files of a post. Films play here; all others open beside the app. */
export function MediaAttachmentList({ postId, attachments, canCopyLinks = false }: Props) {
  const { look, play } = useMediaViews(postId)
  const [film, setFilm] = useState<{ src: string; poster?: string; header?: string }>()
  const [isOpen, setIsOpen] = useState(false)
  if (attachments.length === 0) return null

  const open = (attachment: PostAttachment) => {
    const { contentId = '', contentName } = attachment
    if (isFilm(attachment)) {
      setFilm({
        src: getContentUrl(contentId),
        poster: getContentPreviewUrl(contentId, 'High'),
        header: contentName,
      })
      setIsOpen(true)
      look(contentId)
      return
    }
    openNativeBrowser(getContentUrl(contentId))
    postUsage.recordAttachmentOpen(postId, contentId)
  }
  const close = () => {
    setIsOpen(false)
    look()
  }
  return (
    <>
      <ul className={styles.files} aria-label={t('EMPLOYEEAPP.POSTS.LABELS.ATTACHMENTS', 'Attachments')}>
        {attachments.map((attachment) => (
          <li key={attachment.contentId} className={styles.entry}>
            <button type="button" className={styles.file} onClick={() => open(attachment)}>
              <FilePicture attachment={attachment} />
              <span className={styles.words}>
                <span className={styles.name} dir="auto">
                  {attachment.contentName ?? attachment.contentFileName}
                </span>
                {Boolean(attachment.contentSize) && (
                  <span className={styles.size}>{formatFileSize(attachment.contentSize ?? 0)}</span>
                )}
              </span>
              <Icon path={isFilm(attachment) ? Play : Download} />
            </button>
            {canCopyLinks && (
              <IconButton
                category="iconNeutral"
                icon={Link2}
                iconA11yMessage={t('EMPLOYEEAPP.PAGES.ACTIONS.COPY_FILE_LINK', 'Copy the link to {{name}}', {
                  name: attachment.contentName ?? attachment.contentFileName ?? '',
                })}
                onClick={() => void copyLink(getContentUrl(attachment.contentId ?? ''))}
              />
            )}
          </li>
        ))}
      </ul>
      {film && (
        <ErrorBoundary subject={film}>
          <Suspense>
            <VideoPlayerModal {...film} show={isOpen} onClose={close} onPlayed={play} />
          </Suspense>
        </ErrorBoundary>
      )}
    </>
  )
}

/** What is in it, or at least of which type it is. */
function FilePicture({ attachment }: { attachment: PostAttachment }) {
  const { contentThumbnailUrl, contentFileName = '', updatedAt } = attachment
  const { url, ...picture } = usePicture(contentThumbnailUrl && postHelper.getContentThumbnail(attachment, updatedAt))
  if (url) return <img {...picture} src={url} className={styles.picture} alt="" />
  return <img src={getMediaIconByFilename(contentFileName)} width={32} height={32} alt="" />
}

const VideoPlayerModal = lazyPart(() => import('~/kit/media/film-dialog'))

const isFilm = ({ contentType }: PostAttachment) => contentType === 'Video'
