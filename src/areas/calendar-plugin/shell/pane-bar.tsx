import { Search } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useEffect, useId } from 'react'
import { BackButton } from '~/kit/buttons/back-button'
import { IconButton } from '~/kit/buttons/icon-button'
import { addLayer } from '~/platform/layers'
import { t } from '~/platform/texts/texts'
import * as styles from './pane-bar.css'
import { paneViews } from './pane-views'

/** The ways through the pane. */
export const PaneBar = observer(function PaneBar() {
  const visits = paneViews.getVisits()
  const hasBack = visits.length > 1
  useBrowsersBack(hasBack)
  return (
    <header className={styles.bar}>
      {hasBack && <BackButton onClick={paneViews.goBack} />}
      <div className={styles.end}>
        {visits.at(-1)?.view.name !== 'search' && (
          <IconButton
            category="iconNeutral"
            size="small"
            icon={Search}
            iconA11yMessage={t('PLUGIN.CALENDAR.ACTIONS.FIND_PLACE', 'Find a place')}
            onClick={paneViews.gotoListView}
          />
        )}
      </div>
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
