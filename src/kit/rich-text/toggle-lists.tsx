import { ChevronDown } from 'lucide-react'
import type { ComponentType } from 'react'
import { Icon } from '~/kit/icons/icon'
import type { EntityData, RichTextContent } from '~/platform/texts/rich-text'
import * as styles from './viewer.css'

interface Props {
  lists: readonly EntityData[]
  /** Draws what a line opens. */
  Text: ComponentType<{ content: RichTextContent | undefined; className: string }>
}

/** Lines that open a text below them. Those that follow each other look like one list. */
export const ToggleLists = ({ lists, Text }: Props) => (
  <div className={styles.toggles}>
    {lists.map(({ header, description }, index) => (
      <details key={index} className={styles.toggle}>
        <summary className={styles.toggleHeader} dir="auto">
          {header}
          <Icon path={ChevronDown} className={styles.toggleIcon} />
        </summary>
        <Text content={description} className={styles.toggleText} />
      </details>
    ))}
  </div>
)
