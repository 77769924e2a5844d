import { Mail, MapPin } from 'lucide-react'
import { Button } from '~/kit/buttons/button'
import { Icon } from '~/kit/icons/icon'
import { Avatar } from '~/kit/media/avatar'
import { usePicture } from '~/kit/media/use-picture'
import { t } from '~/platform/texts/texts'
import * as styles from './micro-profile-card.css'

/** What the card shows of a person. What they don't show to others is null. */
export interface CardUser {
  id: string
  name: string
  avatar?: string | null
  email?: string | null
  jobTitle?: string | null
  location?: string | null
}

interface Props {
  user: CardUser
  backgroundImageUrl?: string | null
  /** Without one, the card doesn't offer to go there. */
  userProfileHref?: string | null
}

export function MicroProfileCard({ user, backgroundImageUrl, userProfileHref }: Props) {
  const cover = usePicture(backgroundImageUrl)
  return (
    <article className={styles.card} aria-label={user.name}>
      <div className={styles.cover}>
        {cover.url && <img className={styles.picture} src={cover.url} onError={cover.onError} alt="" />}
      </div>
      <Avatar className={styles.face} url={user.avatar} text={user.name} size={80} isDecorative />

      <div className={styles.about}>
        <p className={styles.name}>{user.name}</p>
        {user.jobTitle && <p className={styles.jobTitle}>{user.jobTitle}</p>}
        <ul className={styles.details}>
          {user.email && (
            <li className={styles.detail}>
              <Icon path={Mail} size={16} />
              <a className={styles.email} title={user.email} href={`mailto:${encodeURIComponent(user.email)}`}>
                {user.email}
              </a>
            </li>
          )}
          {user.location && (
            <li className={styles.detail}>
              <Icon path={MapPin} size={16} />
              <span>{user.location}</span>
            </li>
          )}
        </ul>
      </div>

      {userProfileHref && (
        <Button category="blind" size="small" href={userProfileHref} fullWidth>
          {t('EMPLOYEEAPP.USER_PROFILE.SEE_PROFILE', 'See profile')}
        </Button>
      )}
    </article>
  )
}
