import { UIView, useCurrentStateAndParams } from '@uirouter/react'
import { AdminPage } from '~/kit/layout/admin-page'
import { Tab, TabList, Tabs } from '~/kit/navigation/tabs'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import * as styles from './layouts.css'

/** How pages with tabs are laid out. The other samples are pages of their own. */
export default function LayoutSamplesControler() {
  const { state } = useCurrentStateAndParams()
  if (!state?.name?.startsWith('samplelayouts.layout')) return <UIView />

  // Tabs whose page isn't there aren't either.
  const tabs = [
    { label: t('SAMPLES.LAYOUTS.EDIT', 'Edit'), state: 'samplelayouts.layout1' },
    { label: t('SAMPLES.LAYOUTS.PREVIEW', 'Preview'), state: 'samplelayouts.layout1.preview' },
    { label: t('SAMPLES.LAYOUTS.PUBLISH', 'Publish'), state: 'samplelayouts.layout2' },
    { label: t('SAMPLES.LAYOUTS.ANALYTICS', 'Analytics'), state: 'raz.channel.playlist.analytics' },
    { label: t('SAMPLES.LAYOUTS.SETTINGS', 'Settings'), state: 'raz.channel.playlist.settings.overview' },
  ].flatMap(({ label, state }) => {
    const href = routerService.getHref(state)
    return href ? [{ label, href }] : []
  })
  return (
    <AdminPage
      title={t('SAMPLES.LAYOUTS.TITLE', 'Layouts')}
      backHref={routerService.getHref('samplelayouts.kit') ?? undefined}
    >
      <div className={styles.page}>
        {/* The first layout brings the same tabs, with pages of its own behind them. */}
        {state.name === 'samplelayouts.layout2' && (
          <Tabs index={2}>
            <TabList aria-label={t('SAMPLES.LAYOUTS.TITLE', 'Layouts')}>
              {tabs.map(({ label, href }) => (
                <Tab key={label} href={href}>
                  {label}
                </Tab>
              ))}
            </TabList>
          </Tabs>
        )}
        <UIView />
      </div>
    </AdminPage>
  )
}
