import { permissionHelper } from '~/platform/permissions/permission-helper'
import { address } from '~/platform/requests/address'
import type { ListPage } from '~/platform/requests/list-page'
import { sendHttpRequest } from '~/platform/requests/request-service'
import { configurationService } from '~/platform/requests/service-addresses'

/** An entry of the employee app's menu, as the account has set it up. */
export interface SectionMenuItem {
  id: string
  /** Of a section one of `ConsoleEnums.SectionMenu`, of a link to another app its id. */
  key: string
  name: string
  /** See `ConsoleEnums.SectionMenuType`. */
  type: string
  isDisabled?: boolean
}

let known: { userId?: string; menu: Promise<SectionMenuItem[]> } | undefined

/** What the account offers the signed-in person in the employee app. */
export const sectionMenuHelper = {
  /** Rejects when the menu can't be loaded. */
  hasAccessToSection: async (key: string): Promise<boolean> => (await getMenu()).some((item) => item.key === key),
}

function getMenu(): Promise<SectionMenuItem[]> {
  const userId = permissionHelper.getCurrentUserId()
  if (known && known.userId === userId) return known.menu
  const menu = loadMenu()
  known = { userId, menu }
  menu.catch(() => (known = undefined))
  return menu
}

async function loadMenu(): Promise<SectionMenuItem[]> {
  const { items } = await sendHttpRequest<ListPage<SectionMenuItem>>({
    url: address`${configurationService.getThemeUrl()}/users/me/section/menus`,
  })
  return items.filter(({ isDisabled }) => !isDisabled)
}
