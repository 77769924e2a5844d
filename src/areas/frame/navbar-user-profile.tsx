import { ChevronsUpDown } from 'lucide-react'
import { Icon } from '~/kit/icons/icon'
import { OwnFace, ProfileButton } from '~/parts/users/profile-button'
import { authorizationService } from '~/platform/session/authorization-service'
import * as styles from './navbar-user-profile.css'

/** `isCompact` shows the face alone. */
export const NavbarUserProfile = ({ isCompact = false }: { isCompact?: boolean }) =>
  isCompact ? (
    <ProfileButton loadCard={loadCard} />
  ) : (
    <ProfileButton loadCard={loadCard} className={styles.person}>
      <OwnFace size={28} />
      <span className={styles.name}>{authorizationService.getCurrentUser()?.name}</span>
      <Icon path={ChevronsUpDown} size={16} className={styles.arrows} />
    </ProfileButton>
  )

const loadCard = async () => (await import('./profile-card')).ConsoleProfileCard
