import { ConsoleEnums } from '~/platform/enums/console-enums'
import { t } from '~/platform/texts/texts'
import type { SectionMenuEntry } from './section-menu'

/** Chats and other programs that frame the app on a phone leave no room for its search field. */
export const searchEntry = (): SectionMenuEntry => ({
  id: 'search',
  key: 'search',
  name: 'search',
  variations: [],
  type: ConsoleEnums.SectionMenuType.Module,
  get label() {
    return t('EMPLOYEEAPP.SECTIONS.SEARCH', 'Search')
  },
  icon: 'icon-menu-search-line',
  iconSelected: 'icon-menu-search-filled',
  state: 'browse.search',
})
