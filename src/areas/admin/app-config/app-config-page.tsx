import { ScreenView } from '~/kit/layout/screen-view'
import { useLoaded } from '~/kit/layout/use-loaded'
import { SettingsPage } from '~/parts/editing/settings-page'
import { t } from '~/platform/texts/texts'
import { findAppConfigPages } from './pages'

/**
 * How the organisation sets up its employee app. Each page is drawn inside: its one thing to do is an `EditorAction`, and
 * what it saves has a `DraftSaveBar`.
 */
export default function AppConfigPage() {
  const { result: pages = [] } = useLoaded(findAppConfigPages)
  return (
    <SettingsPage title={t('APPCONFIG.TITLE', 'App Config')} sections={pages}>
      <ScreenView />
    </SettingsPage>
  )
}
