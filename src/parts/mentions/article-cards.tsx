import type { MentionedRecord } from '~/data/mentions/mentioned-record'
import { MaybeLink } from '~/kit/buttons/maybe-link'
import { Avatar } from '~/kit/media/avatar'
import { DateBadge } from '~/kit/media/badges'
import { GeneratedCover } from '~/kit/media/generated-cover'
import { PictureFrame } from '~/kit/media/picture-frame'
import { usePicture } from '~/kit/media/use-picture'
import { cutOffAfterThree, cutOffAfterTwo } from '~/kit/styles/text.css'
import { getContentPreviewUrl } from '~/platform/requests/media-addresses'
import { getLocale } from '~/platform/texts/texts'
import { datetime, useDateTimeFormat } from '~/platform/time/format'
import * as styles from './mentions.css'

/** A page or a story. */
export const MentionPageCard = ({ page, pageHref }: { page: MentionedRecord; pageHref: string | null }) => (
  <article aria-label={page.title}>
    <PictureFrame imageSrc={page.cover} kind="page" className={styles.picture} />
    <div className={styles.words}>
      {page.publishedDate && <p className={styles.detail}>{page.publishedDate}</p>}
      <CardTitle title={page.title} href={pageHref} />
      {page.subtitle && (
        <p className={`${styles.subtitle} ${cutOffAfterTwo}`} dir="auto">
          {page.subtitle}
        </p>
      )}
      {page.author && (
        <p className={styles.detail}>
          <Avatar url={page.author.avatar} text={page.author.name} size={20} isDecorative /> {page.author.name}
        </p>
      )}
    </div>
  </article>
)

export function MentionEventCard({ event, eventHref }: { event: MentionedRecord; eventHref: string | null }) {
  const { getDateRangeLabel } = useDateTimeFormat()
  const { title, subtitle, startAt, endAt, isAllDay, locations } = event
  const place = locations?.[0]?.name
  return (
    <article aria-label={title}>
      <div className={styles.dated}>
        <CardCover url={findPicture(event)} seed={event.id} />
        {startAt && (
          <DateBadge
            size={48}
            day={datetime(startAt, 'DD')}
            month={datetime(startAt, 'MMM').toLocaleUpperCase(getLocale())}
            className={styles.date}
          />
        )}
      </div>
      <div className={styles.words}>
        {startAt && (
          <p className={styles.detail}>
            {getDateRangeLabel(startAt, endAt ?? startAt, isAllDay)} {place && `· ${place}`}
          </p>
        )}
        <CardTitle title={title} href={eventHref} />
        {subtitle && (
          <p className={`${styles.subtitle} ${cutOffAfterThree}`} dir="auto">
            {subtitle}
          </p>
        )}
      </div>
    </article>
  )
}

/** The picture of an event or a community, or a pattern that stays the same for each. */
export function CardCover({ url, seed, color }: { url: string | undefined; seed: string; color?: string }) {
  const picture = usePicture(url)
  return picture.url ? (
    <img className={styles.cover} src={picture.url} onError={picture.onError} alt="" />
  ) : (
    <GeneratedCover randomSeed={seed} themeColor={color} className={styles.cover} />
  )
}

export const CardTitle = ({ title = '', href }: { title?: string; href: string | null }) => (
  <p className={`${styles.title} ${cutOffAfterTwo}`} dir="auto">
    <MaybeLink href={href} className={styles.titleLink}>
      {title}
    </MaybeLink>
  </p>
)

function findPicture({ attachments }: MentionedRecord): string | undefined {
  const shown = attachments?.find(
    ({ embedType, contentType = '' }) => embedType === 'Inline' && ['Image', 'Video'].includes(contentType),
  )
  return shown?.contentId ? getContentPreviewUrl(shown.contentId, 'Low', shown.addedAt) : shown?.contentUrl
}
