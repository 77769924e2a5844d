import { address } from '~/platform/requests/address'
import type { Criteria } from '~/platform/requests/criteria'
import { readPage, type ListPage } from '~/platform/requests/list-page'
import { sendHttpRequest } from '~/platform/requests/request-service'
import { configurationService } from '~/platform/requests/configuration-service'
import type { Task } from '~/platform/requests/task'
import type { SectionMenuItem } from './section-menu'
import { sectionMenuMapper, type ServerSectionMenuItem } from './section-menu-mapper'

/** The theme service's requests for the employee app's menu. Callers find them on `themeService`. */
export const sectionMenuClient = {
  /**
   * All entries, for administrators. Filters: "locationids", "usergroupids", "viewas", and for how the menu looks to
   * others one of "viewasuser", "viewasusergroup" and "viewaslocation".
   */
  getAdminSectionMenus: (criteria?: Criteria): Task<ListPage<SectionMenuItem>> =>
    readPage(address`${base()}/accounts/me/section/menus`, criteria, mapItem),

  getAdminSectionMenu: (id: string): Task<SectionMenuItem> =>
    sendHttpRequest<ServerSectionMenuItem>({ url: address`${base()}/accounts/me/section/menus/${id}` }).map(mapItem),

  /** What the signed-in person's menu has, whole. An older server refuses with 404: its menu can't be set up. */
  getMySectionMenus: (): Task<ListPage<SectionMenuItem>> =>
    readPage(address`${base()}/users/me/section/menus`, undefined, mapItem),

  /** Changes only the fields that are given. Another `order` moves the others. */
  patchSectionMenu: (menuId: string, changes: Partial<SectionMenuItem>): Task<ServerSectionMenuItem> =>
    sendHttpRequest<{ result: ServerSectionMenuItem }>({
      url: address`${base()}/accounts/me/section/menus/${menuId}`,
      method: 'PATCH',
      data: changes,
    }).map(({ result }) => result),
}

const base = configurationService.getThemeUrl

const mapItem = (sent: ServerSectionMenuItem): SectionMenuItem => sectionMenuMapper.mapAdminSectionMenu(sent)
