import { CircleAlert, CircleCheck, Info, TriangleAlert } from 'lucide-react'
import type { ReactNode } from 'react'
import { Icon, type IconShape } from '~/kit/icons/icon'
import * as styles from './banner-alert.css'

interface Props {
  type?: keyof typeof styles.type
  message: ReactNode
  /** In place of the type's own. */
  iconPath?: IconShape
  /** What can be done about it: a button or a field. */
  children?: ReactNode
}

/** Says something about the page or the field above it, and stays: <BannerAlert type="warning" message="…" /> */
export const BannerAlert = ({ type = 'info', message, iconPath = icons[type], children }: Props) => (
  <div className={`${styles.banner} ${styles.type[type]}`} role={type === 'negative' ? 'alert' : undefined}>
    <Icon path={iconPath} className={styles.icon} />
    <div className={styles.body}>
      <p className={styles.message}>{message}</p>
      {children}
    </div>
  </div>
)

const icons = { info: Info, positive: CircleCheck, warning: TriangleAlert, negative: CircleAlert }
