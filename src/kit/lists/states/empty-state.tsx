import { CloudOff } from 'lucide-react'
import type { HTMLAttributes, ReactNode } from 'react'
import { Button } from '~/kit/buttons/button'
import { Icon, type IconShape } from '~/kit/icons/icon'
import * as styles from './empty-state.css'

export interface EmptyStateProps extends Omit<HTMLAttributes<HTMLDivElement>, 'title'> {
  backgroundColor?: string
  imageSrc?: string
  imageWidth?: number | string
  imageHeight?: number | string
  /** "big" fills a page. */
  size?: keyof typeof styles.size
  /** Something would be here, but didn’t load. */
  hasFailed?: boolean
  title?: ReactNode
  text?: ReactNode
  buttonText?: string
  buttonIcon?: IconShape
  /** The next step. Without it there is no button. */
  onButtonClick?: () => void
}

/** What stands where a list has nothing to show: what would be here, and the next step. */
export function EmptyState({
  backgroundColor,
  imageSrc,
  imageWidth = 176,
  imageHeight = 120,
  size = 'default',
  hasFailed = false,
  title,
  text,
  buttonText,
  buttonIcon,
  onButtonClick,
  className = '',
  style,
  children,
  ...attributes
}: EmptyStateProps) {
  return (
    <div
      {...attributes}
      className={`${styles.size[size]} ${className}`}
      style={{ background: backgroundColor, ...style }}
    >
      {imageSrc && (
        <img
          className={styles.picture}
          src={imageSrc}
          width={imageWidth}
          height={imageHeight}
          role="img"
          aria-hidden
          alt=""
        />
      )}
      {hasFailed && (
        <span className={styles.trouble}>
          <Icon path={CloudOff} size={24} />
        </span>
      )}
      {title && <p className={styles.title}>{title}</p>}
      {text && <p className={styles.text}>{text}</p>}
      {children && <div className={styles.text}>{children}</div>}
      {onButtonClick && (
        <Button className={styles.button} icon={buttonIcon} iconSize={18} onClick={onButtonClick}>
          {buttonText}
        </Button>
      )}
    </div>
  )
}
