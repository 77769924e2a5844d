import { SystemEnums } from '~/platform/enums/system-enums'
import type { ListedUser, StoredUser } from '~/platform/phone/mobile-app'
import { mobileAppHelper } from '~/platform/phone/mobile-app-helper'
import { routerService } from '~/platform/router/router'

const { LoginType } = SystemEnums

/** The people who take turns on this phone. Nobody in a browser. */
export const phonePeople = {
  /** Without whoever uses it now, also in another account: for that nobody has to sign in. */
  getOthers(): ListedUser[] {
    const users = mobileAppHelper.getUsers()
    const current = users.find(({ isSelected }) => isSelected)
    return users.filter(({ id, serverUrl }) => id !== current?.id || serverUrl !== current.serverUrl)
  },

  /** Signs them in, with the tokens of their last time where these still do. */
  switchTo: (user: StoredUser) => routerService.navigate('login', { type: LoginType.LoginByUser, user }),

  /** Whoever is here now stays on the list. */
  addSomebody: () => routerService.navigate('login', { type: LoginType.AddNewUser }),
}

/** What people call the place where they sign in; its address for somebody who has never been inside. */
export const getOrganisationName = ({
  accountName,
  serverUrl = '',
}: Pick<StoredUser, 'accountName' | 'serverUrl'>): string =>
  accountName || (URL.canParse(serverUrl) ? new URL(serverUrl).host : serverUrl)
