import { Search } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { use, useEffect, useId } from 'react'
import { BackButton } from '~/kit/buttons/back-button'
import { IconButton } from '~/kit/buttons/icon-button'
import { Pressable } from '~/kit/buttons/pressable'
import { OrganisationMark } from '~/parts/theme/organisation-mark'
import { addLayer } from '~/platform/layers'
import { t } from '~/platform/texts/texts'
import { CalendarPluginUserProfile } from './calendar-plugin-user-profile'
import * as styles from './pane-bar.css'
import { paneViews } from './pane-views'
import { PluginTheme } from './plugins'

/** The ways through the pane. Without `hasViews` there is only the way out. */
export const PaneBar = observer(function PaneBar({ hasViews }: { hasViews: boolean }) {
  const theme = use(PluginTheme)
  const hasBack = hasViews && paneViews.hasBack()
  useBrowsersBack(hasBack)
  return (
    <header className={styles.bar}>
      {hasBack && <BackButton onClick={paneViews.goBack} />}
      <Pressable
        className={styles.logo}
        aria-label={t('PLUGIN.CALENDAR.ACTIONS.BEGINNING', 'To the beginning')}
        disabled={!hasViews}
        onClick={paneViews.onLogoClick}
      >
        <OrganisationMark theme={theme} isCompact />
      </Pressable>
      {hasViews && (
        <IconButton
          category="iconNeutral"
          size="small"
          icon={Search}
          iconA11yMessage={t('PLUGIN.CALENDAR.ACTIONS.FIND_PLACE', 'Find a place')}
          disabled={paneViews.isOnShow('search')}
          onClick={paneViews.gotoListView}
        />
      )}
      <CalendarPluginUserProfile />
    </header>
  )
})

/** Views have no address, so for the browser and the phone each lies over the one before. */
function useBrowsersBack(hasBack: boolean): void {
  const id = useId()
  useEffect(
    () => (hasBack ? addLayer(id, (way) => way === 'back' && paneViews.goBack(), true) : undefined),
    [hasBack, id],
  )
}
