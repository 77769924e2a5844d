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

  const tabs = [
    { label: t('SAMPLES.LAYOUTS.EDIT', 'Edit'), state: 'samplelayouts.layout1' },
    { label: t('SAMPLES.LAYOUTS.PREVIEW', 'Preview'), state: 'samplelayouts.layout1.preview' },
    { label: t('SAMPLES.LAYOUTS.PUBLISH', 'Publish'), state: 'samplelayouts.layout2' },
  ] as const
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
              {tabs.map(({ label, state }) => (
                <Tab key={state} href={routerService.getHref(state) ?? ''}>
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
