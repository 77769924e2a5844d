import { observer } from 'mobx-react-lite'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { imagePreview } from '~/platform/requests/media-addresses'
import { t } from '~/platform/texts/texts'
import type { EmailLook } from '~/data/notifications/email-look'
import { AuthoredText } from '../texts/authored-text'
import * as styles from './email-look.css'

const { Top, Middle, Bottom } = ReservationEnums.AdditionalTextPosition

interface Props {
  look: EmailLook
  /** Of a logo that has no address of its own yet. */
  logoUrl?: string
}

/** A sketch of an e-mail that looks so. */
export const NotificationEmailPreview = observer(function NotificationEmailPreview({ look, logoUrl }: Props) {
  const picture = logoUrl ?? getLogoContentUrl(look)
  const drawText = (position: string) =>
    look.additionalTextPosition === position &&
    look.additionalText && <AuthoredText html={look.additionalText} className={styles.ownText} />
  return (
    <figure className={styles.preview}>
      <figcaption className={styles.caption}>{t('NOTIFICATIONS.EMAIL.PREVIEW', 'Preview')}</figcaption>
      <div className={styles.mail}>
        <div className={styles.accent} style={getAccentColorStyle(look)} />
        <div className={styles.letter}>
          {picture && <img src={picture} alt={t('NOTIFICATIONS.EMAIL.LOGO', 'Logo')} className={styles.logo} />}
          {drawText(Top)}
          <Lines widths={['62%', '88%']} />
          {drawText(Middle)}
          <Lines widths={['94%', '80%', '46%']} />
          {drawText(Bottom)}
        </div>
      </div>
    </figure>
  )
})

const getAccentColorStyle = ({ accentColor }: EmailLook) => ({ backgroundColor: accentColor || '#CCCCCC' })

const getLogoContentUrl = ({ logoContentId, logoContentUrl }: EmailLook) =>
  imagePreview(logoContentId, RAZEnums.ImageProfile.Low) ?? (logoContentUrl || undefined)

/** Stand for what the e-mail is about. */
const Lines = ({ widths }: { widths: readonly string[] }) => (
  <div aria-hidden className={styles.lines}>
    {widths.map((width) => (
      <span key={width} className={styles.line} style={{ width }} />
    ))}
  </div>
)
