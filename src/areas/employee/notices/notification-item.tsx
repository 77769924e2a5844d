import type { NotificationBlock, NotificationPreview, UserNotification } from '~/data/notifications/notification'
import { usePicture } from '~/kit/media/use-picture'
import { text } from '~/kit/styles/text.css'
import { MarkdownToHtml } from '~/parts/texts/markdown-to-html'
import { linksHelper } from '~/platform/router/links-helper'
import { isAllowedAddress } from '~/platform/texts/addresses'
import { replaceMarkDownBoldPlaceholder, replaceMarkDownLinkPlaceholder } from '~/platform/texts/wording'
import { timeago } from '~/platform/time/format'
import * as styles from './notification-item.css'

type Attachments = UserNotification['attachments']

/** One thing that people were told, as it looked in the message. */
export const EaNotificationItem = ({ item: { previews = [], attachments, createdAt } }: { item: UserNotification }) => (
  <article className={styles.card}>
    {previews.map((preview, index) => (
      // oxlint-disable-next-line react/no-array-index-key -- they have no ids, and never change places
      <Preview key={index} preview={preview} attachments={attachments} />
    ))}
    {createdAt && <bdi className={styles.time}>{timeago(createdAt)}</bdi>}
  </article>
)

function Preview({ preview, attachments }: { preview: NotificationPreview; attachments: Attachments }) {
  const { titleUrl, blocks = [] } = preview.body?.payload ?? {}
  const target = linksHelper.getLinkTarget(titleUrl)
  return (
    <>
      {preview.title && showsTitle(preview) && (
        <h2 className={text.heading5} dir="auto">
          {target ? (
            <a {...target} className={styles.link}>
              {preview.title}
            </a>
          ) : (
            preview.title
          )}
        </h2>
      )}
      {blocks.map((block, index) => (
        // oxlint-disable-next-line react/no-array-index-key -- the same here
        <Block key={index} block={block} title={preview.title} attachments={attachments} />
      ))}
    </>
  )
}

/** A card says itself what it is. The last block decides, unless the server has. */
export function showsTitle({ showTitle, body }: NotificationPreview): boolean {
  return showTitle ?? body?.payload?.blocks?.at(-1)?.type !== 'card'
}

interface BlockProps {
  block: NotificationBlock
  title?: string
  attachments: Attachments
}

/** Kinds that this client doesn't know are left out. */
function Block({ block: { type, text: words, contentId }, title, attachments }: BlockProps) {
  if (type === 'text' && words) {
    return <MarkdownToHtml markdown={replaceMarkDownLinkPlaceholder(replaceMarkDownBoldPlaceholder(words))} />
  }
  const isPicture = type === 'image' || type === 'card'
  return isPicture && <EaNotificationAttachment contentId={contentId} attachments={attachments} alt={title} />
}

interface AttachmentProps {
  contentId?: string
  attachments: Attachments
  alt?: string
}

/** The picture of one of a notification's attachments. */
function EaNotificationAttachment({ contentId, attachments = [], alt = '' }: AttachmentProps) {
  const address = attachments.find((one) => contentId && one.ContentId === contentId)?.Url
  const { url, onError, loading } = usePicture(address && toPictureAddress(address))
  return url && <img className={styles.picture} src={url} alt={alt} onError={onError} loading={loading} />
}

/** Pictures of the client's own lie where it runs, whatever name the organisation has for it. */
function toPictureAddress(address: string): string | undefined {
  const isOurs = linksHelper.isEmployeeAppUrl(address) || linksHelper.isAdminUrl(address)
  const url = isOurs ? new URL(address, window.location.href) : undefined
  if (url) return `${url.pathname}${url.search}`
  return isAllowedAddress(address, 'frame') ? address : undefined
}
