import { ExternalLink } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import type { AppLink } from '~/data/app-links/app-link'
import { appLinksApiService } from '~/data/app-links/app-links-api-service'
import { BackButton } from '~/kit/buttons/back-button'
import { Button } from '~/kit/buttons/button'
import { Spinner } from '~/kit/feedback/spinner'
import { usePageTitle } from '~/kit/layout/page-title'
import { useLoaded } from '~/kit/layout/use-loaded'
import { AuthoredFrame } from '~/kit/media/authored-frame'
import { text } from '~/kit/styles/text.css'
import { LoadFailure } from '~/parts/screens/load-failure'
import { openTab } from '~/platform/browser/windows'
import { isGone } from '~/platform/requests/request-service'
import { goBack, routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import { translatedText } from '~/platform/texts/variations'
import * as styles from './app-page.css'

/** Another app, shown inside this one. Some refuse that, so there is always a way to open it by itself. */
export default observer(function AppPage() {
  const id = routerService.getParameter('id')
  return <App key={id} id={id} />
})

const App = observer(function App({ id }: { id: string }) {
  const { result: app, hasFailed, failure, reload } = useLoaded(() => readApp(id))
  const name = app ? translatedText(app.link, 'name') : ''
  usePageTitle(name)
  return (
    <div className={styles.page}>
      <header className={styles.top}>
        <BackButton onClick={() => void goBack()} />
        <h1 className={`${text.heading5} ${styles.name}`} dir="auto">
          {name}
        </h1>
        {app && (
          <Button category="blind" size="small" icon={ExternalLink} onClick={() => openTab(app.url)}>
            {t('EMPLOYEEAPP.APPS.ACTIONS.OPEN_IN_TAB', 'Open in a new tab')}
          </Button>
        )}
      </header>
      {app ? (
        <AuthoredFrame url={app.url} title={name} className={styles.frame} />
      ) : hasFailed ? (
        <LoadFailure
          title={t('EMPLOYEEAPP.APPS.ERRORS.NOT_LOADED', 'The app didn’t open')}
          text={
            isGone(failure)
              ? t('EMPLOYEEAPP.APPS.ERRORS.GONE', 'It is no longer there, or isn’t open to you.')
              : t('COMMON.LABELS.CHECK_CONNECTION', 'Check your connection and try again.')
          }
          onTryAgain={reload}
        />
      ) : (
        <Spinner size="large" />
      )}
    </div>
  )
})

interface ShownApp {
  link: AppLink
  url: string
}

/** Only the server may say who somebody is, where the app wants to know. */
async function readApp(id: string): Promise<ShownApp> {
  const link = await appLinksApiService.getAppLink(id)
  if (!link) throw new Error('There is no such app.')
  const isAsked = link.queryParameters.length > 0
  return { link, url: isAsked ? (await appLinksApiService.resolveAppLinkUrl(id)).url : link.url }
}
