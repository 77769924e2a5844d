import { type HTMLAttributes, type ReactNode, useState } from 'react'
import { Avatar } from '~/kit/media/avatar'
import { useTranslations } from '~/kit/translations'
import { getUserProfileImage } from '~/platform/requests/media-addresses'
import { readableName } from '~/platform/texts/names'
import * as styles from './list-item.css'

export interface ListItemProps extends Omit<HTMLAttributes<HTMLElement>, 'title'> {
  title: ReactNode
  subtitle?: ReactNode
  size?: keyof typeof styles.size
  /** Lit up while the keyboard is on it, in a list whose field keeps the focus. */
  isFocused?: boolean
  /** The picture before the words. */
  children?: ReactNode
}

/** One of a list: picture, name and a line below it. With `onClick` it is a button. */
export function ListItem({
  title,
  subtitle,
  size = 'medium',
  isFocused = false,
  className = '',
  children,
  ...attributes
}: ListItemProps) {
  const isPressable = Boolean(attributes.onClick ?? attributes.onMouseDown)
  const look = [styles.size[size], isPressable && styles.pressable, isFocused && styles.focused, className]
  const all = { ...attributes, className: look.filter(Boolean).join(' ') }
  const content = (
    <>
      {children}
      <span className={styles.words}>
        <span className={styles.title} dir="auto">
          {typeof title === 'string' ? readableName(title) : title}
        </span>
        {subtitle && <span className={styles.subtitle}>{subtitle}</span>}
      </span>
    </>
  )
  return attributes.onClick ? (
    <button type="button" {...all}>
      {content}
    </button>
  ) : (
    <div {...all}>{content}</div>
  )
}

interface UserProps extends Omit<ListItemProps, 'id' | 'title' | 'children' | 'onClick'> {
  /** The person's, which also finds their picture. */
  id: string
  name: string
  isInactive?: boolean
  onClick?: (userId: string) => void
  /** Draws the small profile card; called while the pointer or the focus is on the person. */
  renderMicroProfile?: (userId: string) => ReactNode
}

/** A person in a list: <UserListItem id={author.userId} name={author.displayName} onClick={goToUserProfile} /> */
export function UserListItem({
  id,
  name,
  isInactive = false,
  subtitle,
  size = 'medium',
  onClick,
  renderMicroProfile,
  ...attributes
}: UserProps) {
  const { translate } = useTranslations()
  const [isNear, setIsNear] = useState(false)
  return (
    <span
      className={styles.person}
      onPointerEnter={() => setIsNear(true)}
      onPointerLeave={() => setIsNear(false)}
      onFocus={() => setIsNear(true)}
      onBlur={() => setIsNear(false)}
    >
      <ListItem
        {...attributes}
        size={size}
        title={name}
        subtitle={isInactive ? translate('No longer here') : subtitle}
        onClick={onClick && (() => onClick(id))}
      >
        <Avatar url={getUserProfileImage(id)} text={name} size={size === 'small' ? 32 : 40} isDecorative />
      </ListItem>
      {isNear && renderMicroProfile?.(id)}
    </span>
  )
}
