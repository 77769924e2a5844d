import { FloatingPanel, type FloatingPanelProps } from './floating-panel'
import * as styles from './popover.css'

interface Props extends Omit<FloatingPanelProps, 'isOpen' | 'matchTriggerWidth'> {
  show: boolean
}

/** A card that tells more about its trigger; for entries to choose from take a `Menu`. */
export const Popover = ({ show, className = '', ...panel }: Props) => (
  <FloatingPanel {...panel} isOpen={show} className={`${styles.card} ${className}`} />
)
