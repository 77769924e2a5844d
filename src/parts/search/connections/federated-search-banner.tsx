import { X } from 'lucide-react'
import { IconButton } from '~/kit/buttons/icon-button'
import { Pressable } from '~/kit/buttons/pressable'
import { Icon } from '~/kit/icons/icon'
import { t } from '~/platform/texts/texts'
import type { SearchBanner } from './banners'
import * as styles from './federated-search-banner.css'

/** An invitation to search in an outside service too. */
export const FederatedSearchBanner = ({ icon, label, onClick, onDismiss }: Omit<SearchBanner, 'id'>) => (
  <div className={styles.banner} data-entry>
    <Pressable className={styles.invitation} onClick={onClick}>
      <Icon path={icon} className={styles.icon} />
      <span className={styles.words}>
        {label}
        <b className={styles.connect}>{t('EMPLOYEEAPP.SEARCH.CONNECTIONS.CONNECT', 'Connect')}</b>
      </span>
    </Pressable>
    <IconButton
      category="iconNeutral"
      size="small"
      icon={X}
      iconA11yMessage={t('COMMON.ACTIONS.DISMISS', 'Dismiss')}
      title={t('COMMON.ACTIONS.DISMISS', 'Dismiss')}
      onClick={onDismiss}
    />
  </div>
)
