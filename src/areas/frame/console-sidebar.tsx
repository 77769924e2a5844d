import { observer } from 'mobx-react-lite'
import { type ReactNode, Suspense, lazy } from 'react'
import { extensionService } from '~/data/extensions/extension-service'
import { SkipLink } from '~/kit/layout/skip-link'
import { routerService } from '~/platform/router/router'
import { ConsoleFooter } from './console-footer'
import { ConsoleNavigation } from './console-navigation'
import * as styles from './console-sidebar.css'
import { NavbarUserProfile } from './navbar-user-profile'

interface Props {
  /** Whose console it is. */
  header: ReactNode
  /** People have chosen an entry. Only a drawer has to know. */
  onOpen?(): void
}

/** The main menu with all that belongs to it: beside the page on a desk, in a drawer elsewhere. */
export const ConsoleSidebar = observer(function ConsoleSidebar({ header, onOpen }: Props) {
  const { search, showFooter } = extensionService.getShownExtension() ?? {}
  return (
    <div className={styles.sidebar}>
      {!onOpen && <SkipLink findContent={() => document.querySelector('main')} />}
      {header}
      {search && 'q' in routerService.stateParams && (
        <div className={styles.search}>
          <Suspense>
            <NavbarSearch />
          </Suspense>
        </div>
      )}
      <div className={styles.entries}>
        <ConsoleNavigation onOpen={onOpen} />
        {showFooter !== false && <ConsoleFooter />}
      </div>
      <NavbarUserProfile />
    </div>
  )
})

const NavbarSearch = lazy(async () => {
  const loaded = await import('./navbar-search').catch(() => undefined)
  return { default: loaded?.default ?? (() => null) }
})
