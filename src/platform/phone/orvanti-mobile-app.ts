/*
 * Starts the listeners and storage of the phone side and hands back one object merged from its
 * sibling modules. Where two of them share a name, the one spread later wins.
 */
import { appInfo, readAppInfo } from './app-info'
import { appStorage, openAppStorage } from './app-storage'
import { cloudLogins } from './cloud-login'
import { device, followDevice } from './device'
import { files } from './files'
import { followIntents, intents } from './intents'
import { links, onClickEvent } from './links'
import type { MobileApp } from './mobile-app'
import { followNetwork, network } from './network'
import { followBadge, pushMessages } from './push-messages'
import { storedUsers } from './stored-users'

/** Everything that `mobileAppHelper` can do inside the phone app. Only the app loads this. */
export async function openMobileApp(): Promise<MobileApp> {
  document.addEventListener('click', onClickEvent)
  // These start together, so none may count on another having finished. A single rejection makes
  // the whole opening reject.
  await Promise.all([openAppStorage(), readAppInfo(), followNetwork(), followIntents(), followDevice(), followBadge()])
  return {
    isApp: () => true,
    ...appStorage,
    ...appInfo,
    ...network,
    ...intents,
    ...device,
    ...links,
    ...files,
    ...pushMessages,
    ...storedUsers,
    ...cloudLogins,
  }
}
