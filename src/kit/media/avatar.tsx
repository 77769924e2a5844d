import { User } from 'lucide-react'
import { Icon } from '~/kit/icons/icon'
import * as styles from './avatar.css'
import { initialsOf } from './initials'
import { usePicture } from './use-picture'

export interface AvatarProps {
  /** The person's picture. Without one, or when it doesn't load, their initials stand there. */
  url?: string | null
  /** The person's name. */
  text?: string | null
  /** In pixels: 12 in a line of text, 40 in a list, 80 on a profile. */
  size?: number | `${number}`
  /** The name stands beside it, so screen readers needn't say it twice. */
  isDecorative?: boolean
  className?: string
}

/** <Avatar url={getUserProfileImage(user.id)} text={user.name} size={40} /> */
export function Avatar({ url, text, size = 40, isDecorative = false, className = '' }: AvatarProps) {
  const picture = usePicture(url)
  const isNamed = !isDecorative && Boolean(text)
  return (
    <span
      className={`${styles.avatar} ${className}`}
      style={{ '--size': `${size}px` }}
      {...(isNamed ? { role: 'img', 'aria-label': text ?? '' } : { 'aria-hidden': true })}
    >
      {picture.url ? (
        <img
          className={styles.picture}
          src={picture.url}
          onError={picture.onError}
          alt=""
          loading={picture.loading}
          draggable={false}
        />
      ) : (
        <Initials name={text ?? ''} size={Number(size)} />
      )}
    </span>
  )
}

function Initials({ name, size }: { name: string; size: number }) {
  const initials = initialsOf(name)
  if (!initials) return <Icon path={User} size={size * 0.55} />
  // Two letters can't be read in a circle as small as a line of text.
  return <span className={styles.initials} data-letters={size < 24 ? [...initials][0] : initials} />
}
