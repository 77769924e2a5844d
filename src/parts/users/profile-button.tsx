import { observer } from 'mobx-react-lite'
import { useRef, type ComponentType, type ReactNode } from 'react'
import { ownProfile } from '~/data/users/own-profile'
import { Pressable } from '~/kit/buttons/pressable'
import { Avatar } from '~/kit/media/avatar'
import { useOpening } from '~/kit/overlays/use-opening'
import { authorizationService } from '~/platform/session/authorization-service'
import { t } from '~/platform/texts/texts'
import * as styles from './profile-button.css'
import type { ProfileCardProps } from './profile-card'

interface Props {
  /** What the button opens: a `ProfileCard` with the area's own entries. */
  loadCard: () => Promise<ComponentType<ProfileCardProps>>
  className?: string
  /** In place of the face alone. */
  children?: ReactNode
}

/** Says who is signed in, and opens what they can do about it. */
export const ProfileButton = observer(function ProfileButton({ loadCard, className = styles.face, children }: Props) {
  const button = useRef<HTMLElement>(null)
  const { Opened: Card, isOpen, open, setIsOpen } = useOpening(loadCard)
  const user = authorizationService.getCurrentUser()
  if (!user) return null

  return (
    <>
      <Pressable
        ref={button}
        aria-label={t('PROFILE.MENU.OPEN', '{{name}}, your account', { name: user.name })}
        aria-haspopup="dialog"
        aria-expanded={isOpen}
        className={className}
        onClick={open}
      >
        {children ?? <OwnFace size={36} />}
      </Pressable>
      {Card && <Card user={user} isOpen={isOpen} onClose={() => setIsOpen(false)} triggerRef={button} />}
    </>
  )
})

/** Changes at once when the person gives themselves another picture. Without one, initials lie on the `tint`. */
export const OwnFace = observer(function OwnFace({ size, tint }: { size: number; tint?: string }) {
  const name = authorizationService.getCurrentUser()?.name
  return (
    <span className={styles.ground} style={{ '--tint': tint }}>
      <Avatar
        url={ownProfile.getPictureUrl()}
        text={name}
        size={size}
        isDecorative
        className={tint ? styles.painted : ''}
      />
    </span>
  )
})
