import { BellRing, Check, TriangleAlert, X } from 'lucide-react'
import { Pressable } from '~/kit/buttons/pressable'
import { Icon } from '~/kit/icons/icon'
import { useTranslations } from '~/kit/translations'
import { InlineMarkup } from './inline-markup'
import * as styles from './toast-message.css'

interface Props {
  toast: {
    type: 'success' | 'error' | 'warning' | 'info'
    title?: string
    /** May hold a little markup, such as `b` and `a`. */
    message?: string
    action?: { text: string; run(): void }
  }
  /** Shows a close button. */
  onDelete?(): void
}

/** A short message on dark. What concerns the whole page goes through `notificationHelper` instead. */
export function ToastMessage({ toast, onDelete }: Props) {
  const { translate } = useTranslations()
  return (
    <div className={styles.toast} data-brief={Boolean(toast.title && toast.action) || undefined}>
      <span className={styles.mark[toast.type]}>
        <Icon path={icons[toast.type]} size={24} />
      </span>
      <p className={styles.words} dir="auto">
        {toast.title && <b className={styles.title}>{toast.title}</b>}
        {toast.message && <InlineMarkup text={toast.message} />}
      </p>
      {toast.action && (
        <Pressable className={styles.action} onClick={toast.action.run}>
          {toast.action.text}
        </Pressable>
      )}
      {onDelete && (
        <Pressable className={styles.close} aria-label={translate('Close')} onClick={onDelete}>
          <Icon path={X} />
        </Pressable>
      )}
    </div>
  )
}

const icons = { success: Check, error: X, warning: TriangleAlert, info: BellRing }
