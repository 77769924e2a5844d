import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { consoleFrame } from '~/data/extensions/console-frame'
import { extensionService } from '~/data/extensions/extension-service'
import { Spinner } from '~/kit/feedback/spinner'
import { MenuButtonContext } from '~/kit/layout/menu-button'
import { usePageTitle } from '~/kit/layout/page-title'
import { ScreenView } from '~/kit/layout/screen-view'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { ErrorBoundary } from '~/kit/overlays/error-boundary'
import { useRegisteredComponent } from '~/kit/overlays/use-registered-component'
import { mediaQueries } from '~/kit/styles/tokens'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { mobileAppHelper } from '~/platform/phone/mobile-app-helper'
import { router } from '~/platform/router/router'
import { isUnauthenticatedAccessEnabled } from '~/platform/session/open-pages'
import { isInIframe } from '~/platform/session/surroundings'
import { t } from '~/platform/texts/texts'
import { CompanyLogo } from './company-logo'
import * as styles from './console-base.css'
import { loadSidebar } from './load-sidebar'
import { getTheme } from './console-theme'
import { buildMenu, countEntries } from './menu'
import { ConsoleButton, MenuButton } from './menu-button'
import { NavbarUserProfile } from './navbar-user-profile'

/** What stands around every screen of the console. */
export const ConsoleBase = observer(function ConsoleBase() {
  useEffect(() => void getTheme(), [])
  usePageTitle(extensionService.getCurrentExtension()?.name, 'area')
  const isWide = useMediaQuery(mediaQueries.tabletLandscape)
  const { hasNavbar, hasSidebar, hasMenu, hasConsole } = findParts()
  const isBeside = isWide && hasSidebar
  const { Component: Sidebar } = useRegisteredComponent(loadSidebar, isBeside)
  const wayToMenu = hasMenu ? <MenuButton /> : <NavbarUserProfile isCompact />

  return (
    <div className={isBeside ? styles.withSidebar : ''}>
      {isBeside && (
        <aside aria-label={t('FRAME.NAME', 'Console')} className={styles.sidebar}>
          <ErrorBoundary>
            {Sidebar && (
              <Sidebar
                header={
                  <div className={styles.company}>
                    <CompanyLogo />
                  </div>
                }
              />
            )}
          </ErrorBoundary>
        </aside>
      )}
      <main className={hasNavbar && !isBeside ? styles.withNavbar : styles.besideMenu}>
        {hasNavbar && !isBeside && (
          <header className={styles.navbar}>
            {hasMenu && <MenuButton />}
            <CompanyLogo />
            <div className={styles.person}>
              <NavbarUserProfile isCompact />
            </div>
          </header>
        )}
        <MenuButtonContext value={hasConsole ? <ConsoleButton /> : hasNavbar && !isWide ? wayToMenu : null}>
          {!consoleFrame.isReloading() && <ScreenView />}
        </MenuButtonContext>
      </main>
      {consoleFrame.isLoading() && (
        <div className={styles.veil} role="status">
          <Spinner size="large" a11ytext={t('COMMON.LABELS.LOADING', 'Loading')} />
        </div>
      )}
    </div>
  )
})

/**
 * By the area on show, and by what the menu holds: one of a single entry is none. On the way between the console and the
 * employee app, the old page keeps its own frame.
 */
function findParts() {
  const extension = extensionService.getShownExtension()
  // On a phone the app shows the employee app, which has a frame of its own.
  const isEmployeeApp = mobileAppHelper.isApp()
  const isAlone = !extension || isUnauthenticatedAccessEnabled() || isEmployeeApp || isInIframe()
  if (isAlone) return { hasNavbar: false, hasSidebar: false, hasMenu: false, hasConsole: false }

  const { id, navbar = true, sidebar = true } = extension
  const { top, placed } = countEntries(buildMenu(extensionService.getLoadedExtensions()))
  return {
    // The employee app brings a bar of its own, in which those who look after something find their way to it.
    hasConsole: id === RAZEnums.Extension.Browse && top > 0 && !permissionHelper.isBasicUser(),
    // The first screen may bring a bar of its own, so none stands there before it.
    hasNavbar: navbar && router.globals.current.name !== '',
    hasSidebar: sidebar && top > 1,
    hasMenu: sidebar && (top > 1 || placed > 1),
  }
}
