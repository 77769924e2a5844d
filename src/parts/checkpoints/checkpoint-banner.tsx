import type { ReservationRule } from '~/data/reservations/rules/reservation-rule'
import * as styles from './checkpoint-content.css'

/** The organisation's own colour or picture above what it asks. */
export function CheckpointBanner({ rule }: { rule: ReservationRule }) {
  const { checkpointBannerType: type, checkpointBannerUrl: url, checkpointBannerColor: color } = rule
  if (type === 'Color') return color ? <div className={styles.banner} style={{ backgroundColor: color }} /> : null
  return url ? <img className={styles.banner} src={url} alt="" /> : null
}
