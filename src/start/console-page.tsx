import { UIRouter } from '@uirouter/react'
import { observer } from 'mobx-react-lite'
import { lazy, Suspense, useState } from 'react'
import { I18nProvider } from 'react-aria-components/I18nProvider'
import { ConsoleBase } from '~/areas/frame/console-base'
import { ToastHost } from '~/kit/feedback/toast-host'
import { HalcyraTranslationsProvider } from '~/kit/translations'
import { openDialogs } from '~/platform/dialogs'
import { openPanes } from '~/platform/panes'
import { router } from '~/platform/router/router'
import { translateKitText } from '~/platform/texts/kit-texts'
import { getLanguage } from '~/platform/texts/texts'
import { consoleState } from '~/platform/console-state'
import { deviceClasses } from './device'
import { Splash } from './splash'

const DialogHost = lazy(() => import('~/kit/overlays/dialog-host'))
const PaneHost = lazy(() => import('~/kit/overlays/pane-host'))

/** Everything that the page can show. Dialogs and panes load with the first one that opens. */
export const ConsolePage = observer(function ConsolePage({ onTryAgain }: { onTryAgain(): void }) {
  // They stay once they are there: what closes last still has to slide out.
  const hasPanes = useEver(openPanes.length > 0)
  const hasDialogs = useEver(openDialogs.length > 0)
  const splash = <Splash onTryAgain={onTryAgain} />
  return (
    <I18nProvider locale={getLanguage()}>
      <HalcyraTranslationsProvider translate={translateKitText}>
        {consoleState.isConsoleReady ? (
          // Stays during a handshake, since a router can only start once.
          <UIRouter router={router}>
            {consoleState.isPerformingSessionHandshake ? (
              splash
            ) : (
              <div id="ov-body-inner-scroll" className={deviceClasses.join(' ')}>
                <ConsoleBase />
              </div>
            )}
          </UIRouter>
        ) : (
          splash
        )}
        <Suspense>
          {hasPanes && <PaneHost />}
          {hasDialogs && <DialogHost />}
        </Suspense>
        <ToastHost />
      </HalcyraTranslationsProvider>
    </I18nProvider>
  )
})

/** Whether something has been true since the page loaded. */
function useEver(isTrue: boolean): boolean {
  const [hasBeen, setHasBeen] = useState(isTrue)
  if (isTrue && !hasBeen) setHasBeen(true)
  return hasBeen || isTrue
}
