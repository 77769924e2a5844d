import { ArrowLeftRight, LogOut, Unlink, UserCog } from 'lucide-react'
import { createContext, use, useEffect, useState, type ReactNode, type RefObject } from 'react'
import { adminMode } from '~/data/users/admin-mode'
import { profileMenu } from '~/data/users/profile-menu'
import { Pressable, type PressableProps } from '~/kit/buttons/pressable'
import { entry, icon } from '~/kit/fields/list-entry.css'
import { Icon, type IconShape } from '~/kit/icons/icon'
import { FloatingPanel, type FloatingPanelProps } from '~/kit/overlays/floating-panel'
import { wash } from '~/kit/styles/surfaces.css'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { routerService } from '~/platform/router/router'
import type { CurrentUser } from '~/platform/session/authorization-service'
import { listFacts } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { OwnFace } from './profile-button'
import * as styles from './profile-card.css'
import { useAccentColor } from './use-accent-color'

export interface ProfileCardProps {
  user: CurrentUser
  isOpen: boolean
  onClose(): void
  triggerRef: RefObject<HTMLElement | null>
}

interface PanelProps extends ProfileCardProps, Pick<FloatingPanelProps, 'side' | 'align'> {
  /** `ProfileEntry`s. */
  children?: ReactNode
}

interface Props extends PanelProps {
  /** The outside product from which the person may part. */
  integration: string | undefined
}

/** Who is signed in, in which account and location, and the ways on from there. The area's own come first. */
export function ProfileCard({ integration, children, ...panel }: Props) {
  const mayMove = useOtherAccounts()
  return (
    <ProfilePanel {...panel}>
      {children}
      {mayMove && (
        <ProfileEntry icon={ArrowLeftRight} onClick={profileMenu.switchAccountClick}>
          {t('PROFILE.MENU.SWITCH', 'Switch account')}
        </ProfileEntry>
      )}
      {integration && (
        <ProfileEntry icon={Unlink} onClick={() => profileMenu.unlinkIntegrationUser(integration)}>
          {t('PROFILE.MENU.DISCONNECT', 'Disconnect from {{name}}', { name: integration })}
        </ProfileEntry>
      )}
      <ProfileEntry icon={LogOut} href={routerService.getHref('logout') ?? undefined}>
        {t('COMMON.ACTIONS.SIGN_OUT', 'Sign out')}
      </ProfileEntry>
    </ProfilePanel>
  )
}

/** The same with no ways on but one's own. */
export function ProfilePanel({ user, children, ...panel }: PanelProps) {
  const accentColor = useAccentColor()
  return (
    <FloatingPanel {...panel} aria-label={t('PROFILE.MENU.NAME', 'Your account')} className={styles.panel}>
      <CloseContext value={panel.onClose}>
        <div className={`${wash} ${styles.person}`} style={{ '--tint': accentColor }}>
          <OwnFace size={48} tint={accentColor} />
          <div className={styles.words}>
            <p className={styles.name}>{user.name}</p>
            <p>{permissionHelper.getUserRole()}</p>
          </div>
        </div>
        <div className={styles.place}>
          <p>{listFacts([...new Set([user.accountName, user.networkName])])}</p>
          <p>{profileMenu.getAccountNumber()}</p>
        </div>
        {children}
      </CloseContext>
    </FloatingPanel>
  )
}

const CloseContext = createContext(() => {})

interface EntryProps extends Pick<PressableProps, 'href'> {
  icon?: IconShape
  /** Called once the card has closed. */
  onClick?(): unknown
  children: ReactNode
}

export function ProfileEntry({ icon: shape, href, onClick, children }: EntryProps) {
  const close = use(CloseContext)
  return (
    <Pressable
      href={href}
      onClick={() => {
        close()
        onClick?.()
      }}
      className={`${entry} ${styles.action}`}
    >
      {shape && <Icon path={shape} className={icon} />}
      {children}
    </Pressable>
  )
}

/** The way to the organisation's older administration pages, for those who may go there. */
export const AdminModeEntry = () =>
  adminMode.isOffered() && (
    <ProfileEntry icon={UserCog} onClick={adminMode.adminModeClick}>
      {t('PROFILE.ADMIN_MODE.TITLE', 'Administrator Mode')}
    </ProfileEntry>
  )

function useOtherAccounts(): boolean {
  const [count = 0, setCount] = useState<number>()
  useEffect(() => void profileMenu.getAccountCount().then(setCount), [])
  return count > 1
}
