import { Icon, type IconShape } from '~/kit/icons/icon'
import { usePicture } from './use-picture'
import * as styles from './thumbnail.css'

/** The kinds of record that have a drawn sign of their own, in `images/stand-ins/`. */
export type StandIn =
  | 'app'
  | 'audio'
  | 'broadcast'
  | 'building'
  | 'channel'
  | 'channel-group'
  | 'community'
  | 'connector'
  | 'desk'
  | 'display'
  | 'document'
  | 'event'
  | 'floor'
  | 'folder'
  | 'image'
  | 'kiosk'
  | 'locker'
  | 'page'
  | 'parking'
  | 'playlist'
  | 'poll'
  | 'room'
  | 'story'
  | 'topic'
  | 'user'
  | 'user-group'
  | 'video'
  | 'visitor'

interface Props {
  imageSrc?: string | null
  /** Whose sign stands there without a picture, or when it doesn't load. */
  kind?: StandIn
  /** An icon in place of the sign. */
  iconPath?: IconShape
  /** Any colour; the ground is a pale tint of it. */
  iconColor?: string
  /** In pixels. */
  size?: number | `${number}`
  /** What the picture shows. Leave it out where the name stands beside it. */
  alt?: string
  className?: string
}

/** The square picture with which a row opens: <Thumbnail imageSrc={channel.picture} kind="channel" size={48} /> */
export function Thumbnail({
  imageSrc,
  kind = 'image',
  iconPath,
  iconColor,
  size = 64,
  alt = '',
  className = '',
}: Props) {
  const picture = usePicture(imageSrc)
  const box = {
    className: `${styles.thumbnail} ${cornerOf(Number(size))} ${className}`,
    style: { '--size': `${size}px` },
  }
  if (picture.url) {
    return (
      <img {...box} src={picture.url} onError={picture.onError} alt={alt} loading={picture.loading} draggable={false} />
    )
  }
  if (iconPath) {
    return (
      <span {...box} className={`${box.className} ${styles.iconGround}`} style={{ ...box.style, '--tint': iconColor }}>
        <Icon path={iconPath} size={Number(size) / 2} aria-label={alt || undefined} />
      </span>
    )
  }
  return <img {...box} src={`images/stand-ins/${kind}.svg`} alt={alt} draggable={false} />
}

/** A display and what is on it: a picture in a dark frame, dimmed while the display is off. */
export function ScreenThumbnail({
  imageSrc,
  isOff = false,
  alt = '',
}: {
  imageSrc?: string | null
  isOff?: boolean
  alt?: string
}) {
  const picture = usePicture(imageSrc)
  const look = `${styles.screen} ${isOff ? styles.off : ''}`
  if (!picture.url) return <span className={look} role={alt ? 'img' : undefined} aria-label={alt || undefined} />
  return (
    <img
      className={look}
      src={picture.url}
      onError={picture.onError}
      alt={alt}
      loading={picture.loading}
      draggable={false}
    />
  )
}

const cornerOf = (size: number) => (size < 48 ? styles.smallCorner : size < 96 ? styles.corner : styles.largeCorner)
