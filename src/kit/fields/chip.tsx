import { X } from 'lucide-react'
import type { HTMLAttributes, MouseEvent, ReactNode } from 'react'
import { Icon, type IconProps } from '~/kit/icons/icon'
import { Avatar, type AvatarProps } from '~/kit/media/avatar'
import { colors } from '~/kit/styles/tokens'
import { useTranslations } from '~/kit/translations'
import * as styles from './chip.css'

export interface ChipProps extends HTMLAttributes<HTMLElement> {
  /** Makes the chip a link. */
  href?: string
  target?: string
  rel?: string
  avatarProps?: AvatarProps
  iconProps?: IconProps
  iconDuotoneProps?: IconProps
  size?: 'small' | 'large'
  /** Leave it out for a chip that only acts, so that screen readers don't take it for a switch. */
  isSelected?: boolean
  /** Only the look: a chip that can't be changed leaves out its handlers. */
  isDisabled?: boolean
  /** Adds a button that removes the chip. */
  onDelete?: (event: MouseEvent<HTMLButtonElement>) => void
  /** "Remove" unless given. */
  deleteButtonA11yLabel?: string
  children?: ReactNode
}

/**
 * A person, a filter or a tag in few words. With `href` it is a link, with `onClick` a button, else a label.
 *
 *     <Chip avatarProps={{ text: user.name, url }} onDelete={() => remove(user)}>{user.name}</Chip>
 */
export function Chip({
  avatarProps,
  iconProps,
  iconDuotoneProps,
  size = 'small',
  isSelected,
  isDisabled = false,
  onDelete,
  deleteButtonA11yLabel,
  className = '',
  children,
  ...attributes
}: ChipProps) {
  const { translate } = useTranslations()
  const isPressable = Boolean(attributes.href || attributes.onClick)
  const iconDefaults = { size: size === 'large' ? 20 : 18, strokeColor: isSelected ? colors.brand1 : undefined }
  const look = [
    styles.chip,
    styles.size[size],
    isPressable ? styles.pressable : styles.label,
    (avatarProps || iconProps || iconDuotoneProps) && styles.withPicture,
    isSelected && styles.selected,
    isDisabled && styles.disabled,
    className,
  ]
  return (
    <span className={look.filter(Boolean).join(' ')}>
      <ChipElement {...attributes} isSelected={isSelected}>
        {avatarProps && <Avatar size="24" isDecorative {...avatarProps} />}
        {iconProps && <Icon {...iconDefaults} {...iconProps} />}
        {iconDuotoneProps && <Icon {...iconDefaults} isTwoTone {...iconDuotoneProps} />}
        <span className={styles.text}>{children}</span>
      </ChipElement>
      {onDelete && (
        <button
          type="button"
          className={styles.deleteButton}
          aria-label={deleteButtonA11yLabel ?? translate('Remove')}
          onClick={(event) => {
            event.stopPropagation()
            onDelete(event)
          }}
        >
          <Icon path={X} size={16} strokeColor={isSelected ? colors.brand1 : undefined} />
        </button>
      )}
    </span>
  )
}

/** What is pressed. The button for removing stands beside it: one button can't hold another. */
function ChipElement({
  isSelected,
  ...attributes
}: HTMLAttributes<HTMLElement> & { href?: string; isSelected?: boolean }) {
  if (attributes.href) return <a {...attributes} className={styles.content} />
  if (attributes.onClick)
    return <button type="button" aria-pressed={isSelected} {...attributes} className={styles.content} />
  return <span {...attributes} className={styles.content} />
}
