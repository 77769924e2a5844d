import { useCurrentStateAndParams } from '@uirouter/react'
import { useEffect } from 'react'
import { extensionService } from '~/data/extensions/extension-service'
import { ScreenView } from '~/kit/layout/screen-view'
import { Tab, TabList, Tabs } from '~/kit/navigation/tabs'
import { EditingPage } from '~/parts/editing/editor-page'
import { tabs as tabRow } from '~/parts/editing/editing.css'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import { findReservationTabs, mayLookAfterReservations } from './tabs'

/** Everything about bookings for those who administer a location: the bookings, the places, and what holds for them. */
export default function ReservationsPage() {
  const { name = '' } = useCurrentStateAndParams().state
  const isAllowed = mayLookAfterReservations()
  useEffect(() => {
    if (isAllowed) return
    console.warn('You must be a location admin to access reservations for this network')
    extensionService.gotoDefaultExtension()
  }, [isAllowed])
  if (!isAllowed) return null

  const title = t('RESERVATIONS.TITLE', 'Reservations')
  const tabs = findReservationTabs()
  return (
    <EditingPage title={title}>
      {tabs.length > 1 && (
        <div className={tabRow}>
          <Tabs index={tabs.findIndex(({ state }) => name === state || name.startsWith(`${state}.`))}>
            <TabList aria-label={title}>
              {tabs.map(({ state, label }) => (
                <Tab key={state} href={routerService.getHref(state) ?? undefined}>
                  {label}
                </Tab>
              ))}
            </TabList>
          </Tabs>
        </div>
      )}
      <ScreenView />
    </EditingPage>
  )
}
