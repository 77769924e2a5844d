/*
 * Draws the list of settings: the picture, a row for each entry of getSettings, and a line with
 * the instance's host and, where the phone app gives one, its version. It opens nothing itself but
 * hands the type of the pressed row to onOpen.
 */
import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { mayChangeHomeLocation } from '~/data/users/home-location'
import type { User } from '~/data/users/user'
import { CardRow } from '~/kit/layout/card'
import { mobileAppHelper } from '~/platform/phone/mobile-app-helper'
import { configurationService } from '~/platform/requests/configuration-service'
import { t } from '~/platform/texts/texts'
import { OwnPicture } from './own-picture'
import { getSettings, type Setting } from './settings'
import * as styles from './user-profile-settings.css'

interface Props {
  user: User
  onOpen(setting: Setting['type']): void
}

/** What the person has set up for themselves, with a way to each. */
export const UserProfileSettings = observer(function UserProfileSettings({ user, onOpen }: Props) {
  const mayMove = useMayMove()
  const version = mobileAppHelper.getApi()?.info.version
  return (
    <>
      <OwnPicture user={user} />
      <ul>
        {getSettings(user, mayMove).map(({ type, title, value }) => (
          <CardRow key={type} title={title} subtitle={value} onClick={() => onOpen(type)} />
        ))}
      </ul>
      <p className={styles.about}>
        {new URL(configurationService.getInstanceBaseUrl()).host}
        {version && <span>{t('PROFILE.SETTINGS.VERSION', 'Version {{version}}', { version })}</span>}
      </p>
    </>
  )
})

/** Whether the person may choose where they work, among several places. */
export function useMayMove(): boolean {
  // False until the answer comes, so the location is missing at first and then joins the front of
  // the list.
  const [mayMove, setMayMove] = useState(false)
  // Asks once per mount. The void drops the promise, because an effect may return only a cleanup
  // function or nothing.
  useEffect(() => void mayChangeHomeLocation().then(setMayMove), [])
  return mayMove
}
