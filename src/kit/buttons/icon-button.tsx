import { Icon, type IconShape } from '~/kit/icons/icon'
import { Spinner } from '~/kit/feedback/spinner'
import * as styles from './icon-button.css'
import { Pressable, type PressableProps } from './pressable'

export interface IconButtonProps extends Omit<PressableProps, 'type'> {
  /** As for `Button`, but "blind" is plain here: white, without a line or lip. */
  category?: keyof typeof styles.category
  /** 48 and 44 px wide. */
  size?: 'large' | 'small'
  icon: IconShape
  /** The button's name for screen readers; `aria-label` does the same. */
  iconA11yMessage?: string
  loaderA11yMessage?: string
  /** A small badge with this number; none for 0. */
  counter?: number
  strokeColor?: string
}

/** <IconButton icon={Trash2} iconA11yMessage={translate('Remove')} onClick={remove} /> */
export function IconButton({
  category = 'secondary',
  size = 'large',
  icon,
  iconA11yMessage,
  'aria-label': label = iconA11yMessage,
  loaderA11yMessage,
  counter = 0,
  strokeColor,
  className = '',
  ...properties
}: IconButtonProps) {
  const { loading = false } = properties
  const categoryClass = (loading ? styles.loadingCategory : styles.category)[category]
  return (
    <Pressable
      {...properties}
      aria-label={counter === 0 ? label : `${label} ${counter}`}
      className={`${styles.button} ${styles.size[size]} ${categoryClass} ${className}`}
    >
      <Icon path={icon} size={24} strokeColor={strokeColor} className={styles.icon} />
      {counter !== 0 && <span className={styles.counter}>{counter}</span>}
      {loading && (
        <span className={styles.spinner}>
          <Spinner a11ytext={loaderA11yMessage} />
        </span>
      )}
    </Pressable>
  )
}
