import { UIRouterContext } from '@uirouter/react'
import { observer } from 'mobx-react-lite'
import { type ComponentType, useEffect, useEffectEvent, useState } from 'react'
import { I18nProvider } from 'react-aria-components/I18nProvider'
import { ConsoleBase } from '~/areas/frame/console-base'
import { ToastHost } from '~/kit/feedback/toast-host'
import { ErrorBoundary } from '~/kit/overlays/error-boundary'
import { HalcyraTranslationsProvider } from '~/kit/translations'
import { modalService, openDialogs } from '~/platform/dialogs'
import { integrationHelper } from '~/platform/hosts/integration-helper'
import { openPanes } from '~/platform/panes'
import { router } from '~/platform/router/router'
import { isSessionHandedOver } from '~/platform/session/sign-out'
import { translateKitText } from '~/platform/texts/kit-texts'
import { getLocale, t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { consoleState } from '~/platform/console-state'
import { BrokenPage } from './broken-page'
import { deviceClasses } from './device'
import { OnTheWay } from './on-the-way'
import { Splash } from './splash'
import { behindSplash } from './splash.css'

/** Everything that the page can show. */
export const ConsolePage = observer(function ConsolePage({ onTryAgain }: { onTryAgain(): void }) {
  const PaneHost = useHost(openPanes.length > 0, loadPaneHost, closePanes)
  const DialogHost = useHost(openDialogs.length > 0, loadDialogHost, modalService.dismissAll)
  const { isConsoleReady, isPerformingSessionHandshake, isScreenDrawn } = consoleState
  // The pane beside a calendar says so itself.
  const isOver = isSessionHandedOver(integrationHelper)
  const hasScreen = isConsoleReady && !isPerformingSessionHandshake && isScreenDrawn && !isOver
  useEffect(() => {
    // The places of the home page are for the first screen alone.
    if (hasScreen) delete document.documentElement.dataset.opens
  }, [hasScreen])
  useEffect(() => {
    if (isConsoleReady) router.start()
  }, [isConsoleReady])
  return (
    <I18nProvider locale={getLocale()}>
      <HalcyraTranslationsProvider translate={translateKitText}>
        <ErrorBoundary Fallback={BrokenPage}>
          {isConsoleReady && (
            <UIRouterContext value={router}>
              {/* It gets ready behind the splash, which the first screen then replaces at once. */}
              <div
                id="ov-body-inner-scroll"
                className={[...deviceClasses, !hasScreen && behindSplash].filter(Boolean).join(' ')}
              >
                <ConsoleBase />
              </div>
            </UIRouterContext>
          )}
          {!hasScreen && <Splash onTryAgain={onTryAgain} />}
          <OnTheWay isDialogComing={(openPanes.length > 0 && !PaneHost) || (openDialogs.length > 0 && !DialogHost)} />
          {PaneHost && <PaneHost />}
          {DialogHost && <DialogHost />}
          <ToastHost />
        </ErrorBoundary>
      </HalcyraTranslationsProvider>
    </I18nProvider>
  )
})

const loadPaneHost = () => import('~/kit/overlays/pane-host')
const loadDialogHost = () => import('~/kit/overlays/dialog-host')

const closePanes = () => openPanes.slice().forEach((pane) => pane.props.close())

/**
 * What draws the dialogs, or the panes. Its code comes with the first that opens. When it doesn't arrive, that one
 * closes, and the next tries again.
 */
function useHost(isNeeded: boolean, load: () => Promise<{ default: ComponentType }>, closeAll: () => unknown) {
  const [Host, setHost] = useState<ComponentType>()
  const giveUp = useEffectEvent(() => {
    notificationHelper.showError(
      t('COMMON.START.NOT_OPENED', 'This didn’t open. Check your connection, then try again.'),
    )
    closeAll()
  })
  const isMissing = isNeeded && !Host
  useEffect(() => {
    if (isMissing) load().then(({ default: Host }) => setHost(() => Host), giveUp)
  }, [isMissing, load])
  return Host
}
