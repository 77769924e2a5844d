import { observer } from 'mobx-react-lite'
import { useEffect, useEffectEvent, useState } from 'react'
import { userPreferenceHelper } from '~/data/preferences/user-preference-helper'
import { ownProfile } from '~/data/users/own-profile'
import type { User } from '~/data/users/user'
import { Tab, TabList, TabPanel, TabPanels, Tabs } from '~/kit/navigation/tabs'
import { DialogSkeleton } from '~/kit/overlays/dialog-loading'
import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import type { DialogProps } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'
import { OwnPicture } from './own-picture'
import { getSettings } from './settings'
import * as styles from './user-settings-dialog.css'
import { useMayMove } from './user-profile-settings'

/** The settings all at once, for whoever sends people to a certain one. */
export default observer(function UserSettingsDialog({ resolve, dismiss }: DialogProps<'browseUserSettingsModal'>) {
  const user = userPreferenceHelper.getCurrentUser()
  const giveUp = useEffectEvent(() => void dismiss('cancel'))
  useEffect(() => void ownProfile.getUser().then((user) => user ?? giveUp()), [])
  return user ? <SettingsTabs user={user} initialTab={resolve.model.initialTab} /> : <DialogSkeleton />
})

const SettingsTabs = observer(function SettingsTabs({ user, initialTab }: { user: User; initialTab?: string }) {
  const settings = getSettings(user, useMayMove())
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
