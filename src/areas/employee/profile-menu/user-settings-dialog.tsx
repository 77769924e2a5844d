/*
 * Shows the settings as tabs, with the picture first, in two wrappings: one opened through the
 * dialog service, one for pages that hold show themselves. Both lead to OwnSettings, which draws a
 * skeleton until there is a user and then SettingsTabs. If no user is found, the wrapping's own
 * way of closing is called.
 */
import { observer } from 'mobx-react-lite'
import { useEffect, useEffectEvent, useState } from 'react'
import { userPreferenceHelper } from '~/data/preferences/user-preference-helper'
import { ownProfile } from '~/data/users/own-profile'
import type { User } from '~/data/users/user'
import { Tab, TabList, TabPanel, TabPanels, Tabs } from '~/kit/navigation/tabs'
import { DialogSkeleton } from '~/kit/overlays/dialog-loading'
import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import { Modal } from '~/kit/overlays/modal'
import type { Screens } from '~/parts/screens/screen-registry'
import type { DialogProps } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'
import { OwnPicture } from './own-picture'
import { getSettings } from './settings'
import * as styles from './user-settings-dialog.css'
import { useMayMove } from './user-profile-settings'

/** The settings all at once, for whoever sends people to a certain one. */
export default function UserSettingsDialog({ resolve, dismiss }: DialogProps<'browseUserSettingsModal'>) {
  return <OwnSettings initialTab={resolve.model.initialTab} onFailure={() => void dismiss('cancel')} />
}

/** The same for pages that say themselves whether it is open. */
export const UserSettingsModal = ({ show, initialTab, onClose }: Screens['userSettingsModal']) => (
  <Modal show={show} onClose={onClose}>
    <OwnSettings initialTab={initialTab} onFailure={onClose} />
  </Modal>
)

interface Props {
  initialTab?: string
  /** Nobody's settings could be read. */
  onFailure(): void
}

const OwnSettings = observer(function OwnSettings({ initialTab, onFailure }: Props) {
  const user = userPreferenceHelper.getCurrentUser()
  // Lets the effect below run once and still call the onFailure of the latest drawing.
  const giveUp = useEffectEvent(onFailure)
  // The found user isn't taken from here: the drawing reads it from getCurrentUser, and only an
  // empty answer leads to giveUp.
  useEffect(() => void ownProfile.getUser().then((found) => found ?? giveUp()), [])
  return user ? <SettingsTabs user={user} initialTab={initialTab} /> : <DialogSkeleton />
})

const SettingsTabs = observer(function SettingsTabs({ user, initialTab }: { user: User; initialTab?: string }) {
  const settings = getSettings(user, useMayMove())
  // Holds the type rather than the index, because the location can join the front of the list
  // later and shift the others. With "location" as initialTab, findIndex first gives -1, so tab 0,
  // the picture, shows; once the location is there it gives 0, and tab 1 shows. Pressing the
  // picture reads settings[-1], which is undefined and leads to tab 0 again.
  const [chosen, setChosen] = useState(initialTab)
  const title = t('PROFILE.SETTINGS.TITLE', 'Settings')
  return (
    <Tabs
      index={settings.findIndex(({ type }) => type === chosen) + 1}
      onChange={(index) => setChosen(settings[index - 1]?.type)}
    >
      <ModalHeader>{title}</ModalHeader>
      <ModalBody className={styles.tabs}>
        <TabList aria-label={title}>
          <Tab>{t('PROFILE.SETTINGS.PICTURE', 'Picture')}</Tab>
          {settings.map(({ type, title }) => (
            <Tab key={type}>{title}</Tab>
          ))}
        </TabList>
        <TabPanels>
          <TabPanel>
            <OwnPicture user={user} />
          </TabPanel>
          {settings.map(({ type, title, Panel }) => (
            <TabPanel key={type}>
              <Panel user={user} title={title} />
            </TabPanel>
          ))}
        </TabPanels>
      </ModalBody>
    </Tabs>
  )
})
