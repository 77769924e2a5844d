import { ArrowLeftRight, CircleUserRound, LogOut, Unlink } from 'lucide-react'
import { useEffect, useState, type ReactNode, type RefObject } from 'react'
import { profileMenu } from '~/data/users/profile-menu'
import { Pressable, type PressableProps } from '~/kit/buttons/pressable'
import { entry, icon } from '~/kit/fields/list-entry.css'
import { Icon, type IconShape } from '~/kit/icons/icon'
import { Avatar } from '~/kit/media/avatar'
import { FloatingPanel } from '~/kit/overlays/floating-panel'
import { wash } from '~/kit/styles/surfaces.css'
import { isDialogRegistered } from '~/platform/dialogs'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { userAvatarUrl } from '~/platform/requests/media-addresses'
import { routerService } from '~/platform/router/router'
import type { CurrentUser } from '~/platform/session/current-user'
import { t } from '~/platform/texts/texts'
import * as styles from './profile-card.css'

export interface ProfileCardProps {
  user: CurrentUser
  isOpen: boolean
  onClose(): void
  triggerRef: RefObject<HTMLElement | null>
}

/** Who is signed in, in which account and location, and the ways on from there. */
export function ProfileCard({ user, isOpen, onClose, triggerRef }: ProfileCardProps) {
  const accentColor = useAccentColor()
  const mayMove = useOtherAccounts()
  const integration = profileMenu.getIntegrationName({ consoleView: true })
  const after = (action: () => Promise<void>) => () => {
    onClose()
    void action()
  }
  return (
    <FloatingPanel
      isOpen={isOpen}
      onClose={onClose}
      triggerRef={triggerRef}
      side="top"
      aria-label={t('FRAME.PROFILE.NAME', 'Your account')}
      className={styles.panel}
    >
      <div className={`${wash} ${styles.person}`} style={{ '--tint': accentColor }}>
        <Avatar url={userAvatarUrl(user.id)} text={user.name} size={48} isDecorative />
        <div className={styles.words}>
          <p className={styles.name}>{user.name}</p>
          <p>{permissionHelper.getUserRole()}</p>
        </div>
      </div>
      <div className={styles.place}>
        <p>{[...new Set([user.accountName, user.networkName])].filter(Boolean).join(', ')}</p>
        <p>{profileMenu.getAccountNumber()}</p>
      </div>
      {isDialogRegistered('umEditUser') && (
        <Action icon={CircleUserRound} onClick={after(() => profileMenu.editProfile(user.id))}>
          {t('FRAME.PROFILE.EDIT', 'My profile')}
        </Action>
      )}
      {mayMove && (
        <Action icon={ArrowLeftRight} onClick={after(profileMenu.switchAccount)}>
          {t('FRAME.PROFILE.SWITCH', 'Switch account')}
        </Action>
      )}
      {integration && (
        <Action icon={Unlink} onClick={after(() => profileMenu.unlinkIntegrationUser(integration))}>
          {t('FRAME.PROFILE.DISCONNECT', 'Disconnect from {{name}}', { name: integration })}
        </Action>
      )}
      <Action icon={LogOut} href={routerService.getHref('logout') ?? undefined} onClick={onClose}>
        {t('COMMON.ACTIONS.SIGN_OUT', 'Sign out')}
      </Action>
    </FloatingPanel>
  )
}

interface ActionProps extends Pick<PressableProps, 'href' | 'onClick'> {
  icon: IconShape
  children: ReactNode
}

const Action = ({ icon: shape, children, ...properties }: ActionProps) => (
  <Pressable {...properties} className={`${entry} ${styles.action}`}>
    <Icon path={shape} className={icon} />
    {children}
  </Pressable>
)

function useAccentColor(): string | undefined {
  const [accentColor, setAccentColor] = useState<string>()
  useEffect(() => void profileMenu.getAccentColor().then(setAccentColor), [])
  return accentColor
}

/** Nobody is asked as long as there is no way to another account. */
function useOtherAccounts(): boolean {
  const canSwitch = isDialogRegistered('changeAccountModal')
  const [count = 0, setCount] = useState<number>()
  useEffect(() => {
    if (canSwitch) void profileMenu.getAccountCount().then(setCount)
  }, [canSwitch])
  return count > 1
}
