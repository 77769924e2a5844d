import type { HTMLAttributes } from 'react'
import { colorWithOpacity } from '~/kit/styles/color'
import type { ColorToken } from '~/kit/styles/tokens'
import { Icon, type IconShape } from './icon'
import { iconCircle } from './icon.css'

interface Props extends Omit<HTMLAttributes<HTMLSpanElement>, 'color'> {
  icon: IconShape
  size?: number
  color: ColorToken
  ariaLabel?: string
}

/** An icon on a round, pale ground of its own colour: on top of a question, or of a page that has nothing to show. */
export const IconCircle = ({ icon, size = 24, color, ariaLabel, className = '', style, ...attributes }: Props) => (
  <span
    {...attributes}
    className={`${iconCircle} ${className}`}
    style={{ background: colorWithOpacity({ color, opacity: 0.1 }), ...style }}
  >
    <Icon path={icon} size={size} strokeColor={color} aria-label={ariaLabel} />
  </span>
)
