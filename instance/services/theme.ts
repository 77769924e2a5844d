import type { SectionMenuItem } from '~/data/section-menu/section-menu-helper'
import type { AccountTheme } from '~/data/theme/theme'
import { ConsoleEnums } from '~/platform/enums/console-enums'
import { serviceSegments } from '~/platform/requests/service-segments'
import { idOf } from '../core/ids'
import { accountOf } from '../core/accounts'
import { pageOf } from '../core/lists'
import { pictureOf } from '../core/pictures'
import { Refusal } from '../core/refusal'
import { defineService } from '../core/service'

const { Home, Channels, Events, Places, Reservations, Visitors, People, Apps, Videos } = ConsoleEnums.SectionMenu

/** The employee app's menu, the same for everybody. This organisation has no use for its films yet. */
const sections = [Home, Channels, Events, Places, Reservations, Visitors, People, Apps, Videos].map(
  (key): SectionMenuItem => ({
    id: idOf(`section ${key}`),
    key,
    name: key,
    type: ConsoleEnums.SectionMenuType.Module,
    isDisabled: key === Videos,
  }),
)

/** How the organisation has set up its app. */
export const service = defineService(serviceSegments.theme, {
  operations: {
    'GET /accounts/:id': (call): AccountTheme => {
      const account = accountOf(call.me, call.data)
      if (call.params.id !== account.id) throw new Refusal(404)
      const { portal = {}, navigationBarColor } = account
      return { portal, console: { companyLogo: { contentUrl: pictureOf(account, call)?.url }, navigationBarColor } }
    },
    'GET /users/me/section/menus': (call) => pageOf(sections, call),
  },
})
