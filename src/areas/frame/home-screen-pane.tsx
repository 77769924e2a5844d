import { Share, Smartphone } from 'lucide-react'
import { Button } from '~/kit/buttons/button'
import { Icon } from '~/kit/icons/icon'
import { ConsoleNotificationPane } from '~/kit/overlays/notification-pane'
import type { PaneProps } from '~/platform/panes'
import { t } from '~/platform/texts/texts'
import * as styles from './home-screen-pane.css'

/** Offers to put the client on the phone's home screen. */
export default function HomeScreenPane({ model: { ask, onClose }, close }: PaneProps<'homeScreenPane'>) {
  const leave = () => {
    onClose()
    close()
  }
  const install = () => {
    void ask?.()
    leave()
  }
  return (
    <ConsoleNotificationPane
      header={t('FRAME.HOME_SCREEN.TITLE', 'Put your workplace on the home screen')}
      options={{ disableExpand: true }}
      onClose={leave}
      buttons={
        ask && (
          <Button size="small" icon={Smartphone} onClick={install}>
            {t('FRAME.HOME_SCREEN.ADD', 'Add to home screen')}
          </Button>
        )
      }
    >
      {!ask && (
        <p className={styles.hint}>
          <Icon path={Share} />
          {t('FRAME.HOME_SCREEN.BY_HAND', 'Tap “Share” in your browser, then “Add to Home Screen”.')}
        </p>
      )}
    </ConsoleNotificationPane>
  )
}
