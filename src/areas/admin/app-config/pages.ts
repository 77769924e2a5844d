import { AppWindow, House, Image, ListTree, Palette, Search, Sparkles } from 'lucide-react'
import { hasFederatedSearch } from '~/data/search/federated-search-feature'
import { themeService } from '~/data/theme/theme-service'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { isNotFound } from '~/platform/requests/request-service'
import { t } from '~/platform/texts/texts'

/** Whether the signed-in person administers the top place. What holds for the whole organisation is theirs. */
export function administersEverything(): boolean {
  const { rootNetworkId } = permissionHelper.getCurrentUser()
  return permissionHelper.isAccountOwner() || Boolean(rootNetworkId && permissionHelper.isNetworkAdmin(rootNetworkId))
}

/** Older servers refuse all home pages. Whoever doesn't answer isn't taken for one. */
export function isOlderServer(): Promise<boolean> {
  age ??= themeService.getHomepages({ limit: 0 }).then(
    () => false,
    (failure: unknown) => {
      if (isNotFound(failure)) return true
      age = undefined
      return false
    },
  )
  return age
}
let age: Promise<boolean> | undefined

/** The pages of the section that are there for the signed-in person. */
export async function findAppConfigPages() {
  const isOlder = await isOlderServer()
  const isForAll = administersEverything()
  const pages = [
    { state: 'appconfig.homepages', label: t('APPCONFIG.HOMEPAGES', 'Home pages'), icon: House, isOffered: !isOlder },
    { state: 'appconfig.apps', label: t('APPCONFIG.APPS', 'Apps'), icon: AppWindow, isOffered: true },
    { state: 'appconfig.menu', label: t('APPCONFIG.MENU', 'Menu'), icon: ListTree, isOffered: !isOlder },
    { state: 'appconfig.brand', label: t('APPCONFIG.BRAND', 'Brand'), icon: Palette, isOffered: isForAll },
    {
      state: 'appconfig.banner',
      label: t('APPCONFIG.BANNER', 'Banner'),
      icon: Image,
      isOffered: isForAll && isOlder,
    },
    { state: 'appconfig.ai', label: t('APPCONFIG.AI', 'AI'), icon: Sparkles, isOffered: isForAll },
    {
      state: 'appconfig.search',
      label: t('APPCONFIG.SEARCH', 'Outside search'),
      icon: Search,
      isOffered: isForAll && hasFederatedSearch(),
    },
  ] as const
  return pages.filter(({ isOffered }) => isOffered)
}
