import { Pencil, X } from 'lucide-react'
import { IconButton } from '~/kit/buttons/icon-button'
import { grow, stack } from '~/kit/styles/arranging.css'
import { bold } from '~/kit/styles/text.css'
import { t } from '~/platform/texts/texts'
import * as styles from './sentence-list.css'

interface Props {
  'aria-label': string
  /** Such as "Tags contains `fire`". */
  sentences: readonly string[]
  onEdit(index: number): void
  onRemove(index: number): void
}

/** Rules and filters, in words. */
export const SentenceList = ({ sentences, onEdit, onRemove, ...names }: Props) =>
  sentences.length > 0 && (
    <ul {...names} className={stack}>
      {sentences.map((sentence, index) => (
        <li key={`${index} ${sentence}`} className={styles.sentence}>
          <span dir="auto" className={grow}>
            {sentence.split('`').map((part, place) =>
              place % 2 === 1 ? (
                <bdi key={place} className={bold}>
                  {part}
                </bdi>
              ) : (
                part
              ),
            )}
          </span>
          <IconButton
            icon={Pencil}
            category="iconNeutral"
            size="small"
            iconA11yMessage={t('CONNECTORS.RULE.EDIT_THIS', 'Edit: {{rule}}', { rule: sentence })}
            onClick={() => onEdit(index)}
          />
          <IconButton
            icon={X}
            category="iconNeutral"
            size="small"
            iconA11yMessage={t('CONNECTORS.RULE.REMOVE_THIS', 'Remove: {{rule}}', { rule: sentence })}
            onClick={() => onRemove(index)}
          />
        </li>
      ))}
    </ul>
  )
