import { Button, type ButtonProps } from './button'
import * as styles from './overlay-action-button.css'

interface Props extends Pick<ButtonProps, 'icon' | 'category' | 'onClick'> {
  text: string
  isLoading?: boolean
  isDisabled?: boolean
}

/** A small button in the upper corner of what it lies in, such as a cover picture. That has to be positioned. */
export const OverlayActionButton = ({ text, category = 'overlay', isLoading, isDisabled, ...button }: Props) => (
  <Button
    {...button}
    category={category}
    size="small"
    iconSize={16}
    loading={isLoading}
    disabled={isDisabled}
    className={styles.corner}
  >
    {text}
  </Button>
)
