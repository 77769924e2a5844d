import { Link2, MessageCircleQuestion } from 'lucide-react'
import type { ReactNode } from 'react'
import type { IconShape } from '~/kit/icons/icon'
import { Avatar } from '~/kit/media/avatar'
import { DateBadge } from '~/kit/media/badges'
import { type StandIn, Thumbnail } from '~/kit/media/thumbnail'
import { cutOff, cutOffAfterTwo } from '~/kit/styles/text.css'
import { PraiseBadge } from './card/praise-badge'
import * as styles from './media-card.css'
import { findPraiseType } from './praise-types'

export interface MediaCardProps {
  /** Makes the card a link. */
  href?: string
  target?: string
  /** Such as "page", "user" or "reservation". Anything else is only a link. */
  type?: string
  title?: string
  subtitle?: string
  subtitleTwo?: string
  footerText?: string
  imageURL?: string
  footerImageURL?: string
  /** When a reservation is: "14", "May". */
  day?: string | number
  month?: string
  praiseType?: string
  size?: keyof typeof thumbnailSizes
}

const thumbnailSizes = { small: 40, medium: 72, large: 80 }

/** Something of the organisation in few words, where a text leads to it. */
export function MediaCard({ type = '', size = 'medium', ...card }: MediaCardProps) {
  const { title, subtitle, subtitleTwo, imageURL, praiseType, day, month } = card
  const pixels = thumbnailSizes[size]
  const {
    standIn,
    icon,
    shows = 'title',
    footer = 'author',
  } = kinds[type] ?? {
    icon: Link2,
    footer: 'site',
  }
  if (type === 'praise' && !praiseType) return null

  const thumbnail = () => {
    if (type === 'user') return <Avatar url={imageURL} text={title} size={pixels} isDecorative />
    if (type === 'reservation' && day && month) return <DateBadge day={day} month={month} size={pixels} />
    if (type === 'praise') return <PraiseBadge praiseType={praiseType} size={pixels} />
    const picture = hasOnlySign.has(type) ? undefined : imageURL
    return <Thumbnail imageSrc={picture} kind={standIn} iconPath={icon} size={pixels} />
  }
  return (
    <MediaCardLayout
      href={card.href}
      target={card.target}
      size={size}
      thumbnail={thumbnail()}
      pretitle={type === 'praise' ? `${findPraiseType(praiseType).text()}!` : undefined}
      title={shows === 'words' ? undefined : title}
      subtitle={shows === 'title' ? undefined : subtitle}
      subtitleTwo={shows === 'all' ? subtitleTwo : undefined}
      footerText={footer === 'none' ? undefined : card.footerText}
      footerImageURL={footer === 'author' || footer === 'site' ? card.footerImageURL : undefined}
      isFooterAvatar={footer === 'author'}
    />
  )
}

interface Kind {
  standIn?: StandIn
  icon?: IconShape
  /** Its name, its first words, or all that is known. */
  shows?: 'title' | 'words' | 'all'
  /** Who has written it, with their face; only a text; or where it stands, with that one's sign. */
  footer?: 'author' | 'text' | 'site' | 'none'
}

const kinds: Record<string, Kind> = {
  page: { standIn: 'page' },
  story: { standIn: 'story' },
  community: { standIn: 'community', footer: 'text' },
  topic: { standIn: 'topic', footer: 'text' },
  channel: { standIn: 'channel', footer: 'text' },
  simplePost: { standIn: 'document', shows: 'words' },
  poll: { standIn: 'poll' },
  question: { icon: MessageCircleQuestion },
  praise: {},
  reservation: { standIn: 'event', shows: 'all' },
  event: { standIn: 'event', shows: 'all' },
  resource: { standIn: 'room', shows: 'all', footer: 'none' },
  user: { shows: 'all', footer: 'none' },
}

const hasOnlySign = new Set(['simplePost', 'poll', 'question', 'reservation'])

interface LayoutProps {
  href?: string
  target?: string
  size: keyof typeof thumbnailSizes
  thumbnail: ReactNode
  pretitle?: string
  title?: string
  subtitle?: string
  subtitleTwo?: string
  footerText?: string
  footerImageURL?: string
  isFooterAvatar: boolean
}

/** A small card has room for two lines: what it is, and one more thing. */
function MediaCardLayout({ href, target = '_blank', size, thumbnail, ...words }: LayoutProps) {
  const { pretitle, title, subtitle, subtitleTwo, footerText, footerImageURL } = words
  const isSmall = size === 'small'
  const linesFor = (isAlone: boolean) => (isAlone ? cutOffAfterTwo : cutOff)
  const content = (
    <>
      {thumbnail}
      <span className={styles.words}>
        {pretitle && !isSmall && <span className={`${styles.detail} ${cutOff}`}>{pretitle}</span>}
        {title && (
          <span dir="auto" className={`${styles.title} ${linesFor(!subtitle && !pretitle)}`}>
            {title}
          </span>
        )}
        {subtitle && !(isSmall && (title || subtitleTwo)) && (
          <span dir="auto" className={linesFor(!title)}>
            {subtitle}
          </span>
        )}
        {subtitleTwo && !isSmall && (
          <span dir="auto" className={`${styles.detail} ${cutOff}`}>
            {subtitleTwo}
          </span>
        )}
        {isSmall && subtitleTwo ? (
          <MediaCardFooter text={subtitleTwo} size={size} />
        ) : (
          (footerImageURL || footerText) && (
            <MediaCardFooter image={footerImageURL} text={footerText} isAvatar={words.isFooterAvatar} size={size} />
          )
        )}
      </span>
    </>
  )
  return href ? (
    <a href={href} target={target} className={`${styles.card} ${styles.link}`}>
      {content}
    </a>
  ) : (
    <span className={styles.card}>{content}</span>
  )
}

interface FooterProps {
  image?: string
  isAvatar?: boolean
  text?: string
  size: keyof typeof thumbnailSizes
}

function MediaCardFooter({ image, isAvatar = false, text, size }: FooterProps) {
  const pixels = size === 'large' ? 16 : 12
  return (
    <span className={`${styles.detail} ${styles.footer}`}>
      {image && isAvatar && <Avatar url={image} text={text} size={pixels} isDecorative />}
      {image && !isAvatar && <img src={image} alt="" width={pixels} height={pixels} />}
      <bdi className={cutOff}>{text}</bdi>
    </span>
  )
}
