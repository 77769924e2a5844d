import { findMenubarEntry } from '~/data/navigation/menubar-entries'
import type { SectionMenuEntry } from '~/data/navigation/section-menu'
import { BrowseSectionMenu } from '~/parts/navigation/section-menu'
import { router, routerService } from '~/platform/router/router'

/** The sections for accounts on an older server. Three stand side by side, however wide the bar is. */
export const BrowseMenubar = ({ menuItems }: { menuItems: readonly SectionMenuEntry[] }) => (
  <BrowseSectionMenu menuItems={menuItems} maxPrimaryItems={3} findActive={findActiveItem} />
)

const findActiveItem = (entries: readonly SectionMenuEntry[]) =>
  findMenubarEntry(entries, router.globals.current.name ?? '', String(routerService.stateParams.id))
