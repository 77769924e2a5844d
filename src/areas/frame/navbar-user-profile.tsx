import { ChevronsUpDown } from 'lucide-react'
import { useRef, useState, type ComponentType } from 'react'
import { Pressable } from '~/kit/buttons/pressable'
import { Icon } from '~/kit/icons/icon'
import { Avatar } from '~/kit/media/avatar'
import { userAvatarUrl } from '~/platform/requests/media-addresses'
import { authorizationService } from '~/platform/session/current-user'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import * as styles from './navbar-user-profile.css'
import type { ProfileCardProps } from './profile-card'

/** Says who is signed in, and opens what they can do about it. `isCompact` shows the face alone. */
export function NavbarUserProfile({ isCompact = false }: { isCompact?: boolean }) {
  const button = useRef<HTMLElement>(null)
  const [Card, setCard] = useState<ComponentType<ProfileCardProps>>()
  const [isOpen, setIsOpen] = useState(false)
  const user = authorizationService.getCurrentUser()
  if (!user) return null

  const open = async () => {
    try {
      const { ProfileCard } = await import('./profile-card')
      setCard(() => ProfileCard)
      setIsOpen(true)
    } catch {
      notificationHelper.showError(
        t('COMMON.START.NOT_OPENED', 'This didn’t open. Check your connection, then try again.'),
      )
    }
  }
  return (
    <>
      <Pressable
        ref={button}
        aria-label={t('FRAME.PROFILE.OPEN', '{{name}}, your account', { name: user.name })}
        aria-haspopup="dialog"
        aria-expanded={isOpen}
        className={isCompact ? styles.compact : styles.person}
        onClick={open}
      >
        <Avatar url={userAvatarUrl(user.id)} text={user.name} size={isCompact ? 36 : 28} isDecorative />
        {!isCompact && <span className={styles.name}>{user.name}</span>}
        {!isCompact && <Icon path={ChevronsUpDown} size={16} className={styles.arrows} />}
      </Pressable>
      {Card && <Card user={user} isOpen={isOpen} onClose={() => setIsOpen(false)} triggerRef={button} />}
    </>
  )
}
