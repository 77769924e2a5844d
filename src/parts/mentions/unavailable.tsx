import { EyeOff, Lock, Trash2 } from 'lucide-react'
import { Icon } from '~/kit/icons/icon'
import { t } from '~/platform/texts/texts'
import * as styles from './mentions.css'

interface Props {
  title?: string
  reason: 'noAccess' | 'notPublished' | 'deleted'
}

/** Why a mention leads nowhere. */
export function MentionUnavailable({ title, reason }: Props) {
  const texts = {
    noAccess: t('EMPLOYEEAPP.MENTIONS.NO_ACCESS', 'You don’t have access to this content'),
    notPublished: t('EMPLOYEEAPP.MENTIONS.NOT_PUBLISHED', 'This content is not published'),
    deleted: t('EMPLOYEEAPP.MENTIONS.DELETED', 'This content was deleted'),
  }
  return (
    <div className={styles.words}>
      {title && (
        <p className={styles.title} dir="auto">
          {title}
        </p>
      )}
      <p className={styles.detail}>
        <Icon path={icons[reason]} size={16} /> {texts[reason]}
      </p>
    </div>
  )
}

const icons = { noAccess: Lock, notPublished: EyeOff, deleted: Trash2 }
