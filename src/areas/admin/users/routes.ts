import { builtInExtensions } from '~/data/extensions/built-in-extensions'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { defineRoutes } from '~/platform/router/route-table'
import type { StateName, StateReference } from '~/platform/router/states'
import { sessionService } from '~/platform/session/session-service'
import { t } from '~/platform/texts/texts'
import { mayChooseSignInMethods } from './settings/sign-in-methods/may-choose-methods'

declare module '~/platform/router/states' {
  interface States {
    users: object
    /** The group, or "all", "pending", "suspended" or "requests". It also begins with a location, words or filters. */
    'users.userlibrary': {
      ugid?: string
      location?: string
      search?: string
      sort?: string
      statuses?: string
      roles?: string
      /** Two moments with a "/" between them. */
      enrollmentDateRange?: string
    }
    /** The same list, with somebody's editor above it. */
    'users.userlibrary.user': { userid: string }
    'users.settings': object
    'users.settings.general': object
    'users.settings.userprofile': object
    'users.settings.signinsettings': object
    'users.settings.accountauthentication': object
    'users.settings.userprovisioning': object
  }
}

const mayLookAfterPeople = () => builtInExtensions.initNewUserExt().show
const unlessAdministrator = async (): Promise<StateReference | undefined> =>
  mayLookAfterPeople()
    ? undefined
    : {
        state: 'error',
        params: {
          code: RAZEnums.ErrorType.Unauthorized,
          heading: t('USERS.FORBIDDEN', "Sorry, you don't have access to the Users extension."),
        },
      }

/** How people come in and sign in concerns the whole account. */
const mayChangeSettings = () => permissionHelper.isAccountOwner() || permissionHelper.isAccountsAdmin()

const unlessMethodsAreFixed = async (): Promise<StateName | undefined> =>
  mayChooseSignInMethods() ? undefined : 'users'

defineRoutes([
  {
    name: 'users',
    url: '/users',
    redirectTo: 'users.userlibrary',
    waitsFor: sessionService.performSessionHandshake,
    isAllowed: mayLookAfterPeople,
  },
  {
    name: 'users.userlibrary',
    url: '/userlibrary?ugid&location&search&sort&statuses&roles&enrollmentDateRange',
    hasQuietQuery: true,
    redirectTo: unlessAdministrator,
    component: () => import('./directory/user-library'),
  },
  { name: 'users.userlibrary.user', url: '/user/{userid}' },
  {
    name: 'users.settings',
    url: '/settings',
    redirectTo: 'users.settings.general',
    isAllowed: mayChangeSettings,
    component: () => import('./settings/user-settings'),
  },
  { name: 'users.settings.general', url: '/general', component: () => import('./settings/general-settings') },
  {
    name: 'users.settings.userprofile',
    url: '/userprofile',
    component: () => import('./settings/attributes/profile-settings'),
  },
  {
    name: 'users.settings.signinsettings',
    url: '/signinsettings',
    redirectTo: unlessMethodsAreFixed,
    component: () => import('./settings/sign-in-methods/sign-in-methods'),
  },
  {
    name: 'users.settings.accountauthentication',
    url: '/accountauthentication',
    component: () => import('./settings/single-sign-on/account-authentication'),
  },
  {
    name: 'users.settings.userprovisioning',
    url: '/userprovisioning',
    component: () => import('./settings/provisioning/user-provisioning'),
  },
])
