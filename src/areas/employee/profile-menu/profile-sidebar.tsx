/*
 * Fills one drawer in two ways: with the list of settings, or with the panel of a single one when
 * sidebarType matches its type. Choosing a row opens the sidebar again with that type, and the
 * back button calls closeSidebar.
 */
import { observer } from 'mobx-react-lite'
import { userProfileSidebarHelper } from '~/data/users/user-profile-sidebar-helper'
import { BackButton } from '~/kit/buttons/back-button'
import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import type { DialogProps } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'
import * as styles from './profile-sidebar.css'
import { getSettings } from './settings'
import { UserProfileSettings } from './user-profile-settings'

/** The settings, or one of them in a drawer of its own. */
export default observer(function ProfileSidebar({
  resolve: {
    model: { sidebarType, item: user },
  },
}: DialogProps<'userProfileSidebarModal'>) {
  // Passing true keeps the location findable here without asking whether the person may move; the
  // list asks that in UserProfileSettings. A type that getSettings leaves out, such as landingView
  // in the phone app, finds nothing and so shows the list.
  const setting = getSettings(user, true).find(({ type }) => type === sidebarType)
  if (!setting) {
    return (
      <>
        <ModalHeader>{t('PROFILE.SETTINGS.TITLE', 'Settings')}</ModalHeader>
        <ModalBody>
          <UserProfileSettings
            user={user}
            onOpen={(type) => userProfileSidebarHelper.openSidebar({ sidebarType: type, item: user }).catch(() => {})}
          />
        </ModalBody>
      </>
    )
  }
  const { title, Panel } = setting
  return (
    <>
      <ModalHeader
        picture={<BackButton className={styles.back} onClick={userProfileSidebarHelper.closeSidebar} />}
        showCloseButton={false}
      >
        {title}
      </ModalHeader>
      <ModalBody>
        <Panel user={user} title={title} />
      </ModalBody>
    </>
  )
})
