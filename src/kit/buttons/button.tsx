import { ChevronDown } from 'lucide-react'
import { Icon, type IconShape } from '~/kit/icons/icon'
import { Spinner } from '~/kit/feedback/spinner'
import { colors } from '~/kit/styles/tokens'
import * as styles from './button.css'
import { useMainButton } from './main-button'
import { Pressable, type PressableProps } from './pressable'

/**
 * primary        what the screen is for; one a screen
 * secondary      another action, on grey
 * blind          the white one beside it: "Cancel", "Later"
 * blindSubtle    the same with grey text
 * destructive    deletes or removes
 * icon           no ground, in the brand's colour
 * iconNeutral    no ground, in the text's colour
 * link           looks like a link in a text
 * overlay        lies on a picture
 * raised         white like "blind", for buttons that lie on a plan or picture
 * onDeep         lies on a `deep` block of colour
 * ai             lets the assistant do something
 */
export type ButtonCategory = keyof typeof styles.category

export interface ButtonProps extends PressableProps {
  category?: ButtonCategory
  /** 44, 48 and 56 px high. */
  size?: 'small' | 'large' | 'jumbo'
  /** Stands before the label. */
  icon?: IconShape
  leftIcon?: IconShape
  iconSize?: number
  /** Shows that something opens below it. */
  dropdown?: boolean
  /** The label in the colour of deleting, for entries of a menu. */
  isNegative?: boolean
  /** As wide as what it lies in. */
  fullWidth?: boolean
}

/**
 * <Button onClick={save} loading={isSaving}>Save</Button>
 *
 * While loading, a spinner takes the label's place, and no tap or key gets through.
 */
export function Button({
  category = 'primary',
  size = 'large',
  icon,
  leftIcon = icon,
  iconSize = size === 'jumbo' ? 24 : 20,
  dropdown = false,
  isNegative = false,
  fullWidth = false,
  className = '',
  children,
  ...properties
}: ButtonProps) {
  const button = useMainButton(category, properties)
  const { loading } = button
  const look = [
    styles.button,
    styles.size[size],
    (loading ? styles.loadingCategory : styles.category)[category],
    isNegative && !loading && styles.negative,
    fullWidth && styles.fullWidth,
    children === undefined && styles.onlyIcon,
    className,
  ]
  return (
    <Pressable {...button} className={look.filter(Boolean).join(' ')}>
      <span className={styles.label}>
        {leftIcon && (
          <Icon path={leftIcon} size={iconSize} strokeColor={category === 'ai' ? colors.aiPurple : undefined} />
        )}
        {children}
        {dropdown && <Icon path={ChevronDown} size={16} className={styles.dropdownMark} />}
      </span>
      {loading && (
        <span className={styles.spinner}>
          <Spinner />
        </span>
      )}
    </Pressable>
  )
}
