import { ChevronRight, Sparkles } from 'lucide-react'
import { Pressable } from '~/kit/buttons/pressable'
import { Icon, type IconShape } from '~/kit/icons/icon'
import { colors } from '~/kit/styles/tokens'
import * as styles from './panels.css'

interface Props {
  icon: IconShape
  name: string
  /** How it stands there now. */
  state: string
  /** The AI helps there. */
  hasAI?: boolean
  onClick(): void
}

export const PanelEntry = ({ icon, name, state, hasAI = false, onClick }: Props) => (
  <li>
    <Pressable className={styles.entry} onClick={onClick}>
      <Icon path={icon} />
      <span className={styles.words}>
        <span className={styles.name}>{name}</span>
        <span className={styles.state}>{state}</span>
      </span>
      {hasAI && <Icon path={Sparkles} size={16} strokeColor={colors.aiPurple} />}
      <Icon path={ChevronRight} size={16} />
    </Pressable>
  </li>
)
