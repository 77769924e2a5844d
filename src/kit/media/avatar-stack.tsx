import type { MouseEvent, ReactNode } from 'react'
import { Pressable } from '~/kit/buttons/pressable'
import { useTranslations } from '~/kit/translations'
import { Avatar, type AvatarProps } from './avatar'
import * as styles from './avatar.css'

interface Props {
  items: readonly { id: string; text: string; url?: string | null }[]
  size?: AvatarProps['size']
  /** More than these are a number at the end. */
  maxAvatars?: number
  /** How many there are where `items` holds only the first. */
  total?: number
  /** Beside each other instead of overlapping. */
  isSpread?: boolean
  onAvatarClick?(id: string, event: MouseEvent): void
  onMoreButtonClick?(event: MouseEvent): void
}

/** <AvatarStack items={people} maxAvatars={5} total={64} /> */
export function AvatarStack({
  items,
  size = 40,
  maxAvatars = 4,
  total = items.length,
  isSpread = false,
  onAvatarClick,
  onMoreButtonClick,
}: Props) {
  const { translate } = useTranslations()
  const shown = items.slice(0, maxAvatars)
  const more = Math.max(0, total - shown.length)
  if (total === 0) return null
  return (
    <ul
      className={`${styles.faces} ${isSpread ? styles.spread : styles.overlapping}`}
      style={{ '--size': `${size}px` }}
    >
      {shown.map(({ id, text, url }) => (
        <Face key={id} label={text} onClick={onAvatarClick && ((event) => onAvatarClick(id, event))}>
          <Avatar url={url} text={text} size={size} isDecorative={onAvatarClick !== undefined} />
        </Face>
      ))}
      {more > 0 && (
        <Face
          label={translate('{{number | one: # more person | other: # more people}}', { number: more })}
          onClick={onMoreButtonClick}
        >
          <span className={styles.avatar} dir="ltr">
            +{more}
          </span>
        </Face>
      )}
    </ul>
  )
}

interface FaceProps {
  label: string
  onClick?: (event: MouseEvent) => void
  children: ReactNode
}

const Face = ({ label, onClick, children }: FaceProps) => (
  <li className={styles.face}>
    {onClick ? (
      <Pressable className={styles.pressable} aria-label={label} onClick={onClick}>
        {children}
      </Pressable>
    ) : (
      children
    )}
  </li>
)
