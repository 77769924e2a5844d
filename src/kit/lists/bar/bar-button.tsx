import { ChevronDown } from 'lucide-react'
import type { ReactNode } from 'react'
import { Pressable, type PressableProps } from '~/kit/buttons/pressable'
import { Icon, type IconShape } from '~/kit/icons/icon'
import * as styles from './list-bar.css'

interface Props extends PressableProps {
  icon?: IconShape
  isOn?: boolean
  hasMenu?: boolean
  children: ReactNode
}

/** A button in the bar above a list. */
export const BarButton = ({ icon, isOn = false, hasMenu = false, className = '', children, ...properties }: Props) => (
  <Pressable {...properties} className={`${isOn ? styles.buttonThatIsOn : styles.button} ${className}`}>
    {icon && <Icon path={icon} size={16} />}
    {children}
    {hasMenu && <Icon path={ChevronDown} size={16} />}
  </Pressable>
)
