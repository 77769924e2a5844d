import { t } from '~/platform/texts/texts'
import * as styles from './content-slides.css'

/** A page that the organisation has written itself. Its scripts run without our origin, so they can't read the login. */
export const AuthoredPage = ({ data }: { data: unknown }) => (
  <iframe
    className={styles.page}
    srcDoc={String(data)}
    title={t('EMPLOYEEAPP.HOME.LABELS.BANNER_PAGE', 'Web page in the banner')}
    sandbox="allow-scripts allow-forms allow-popups"
  />
)
