import type { AccountProperty, AccountThemeUpdate } from '~/data/theme/theme'
import type { ServerAccountTheme } from '~/data/theme/theme-mapper'
import { accountOf } from '../core/accounts'
import { pageOf } from '../core/lists'
import { pictureOf } from '../core/pictures'
import { Refusal } from '../core/refusal'
import { administersEverything } from '../locations/location-tree'
import type { Call } from '../core/service'
import type { Account } from '../core/accounts'
import { keepPictures } from './pictures'

declare module '../core/accounts' {
  interface Account {
    navigationBarColor?: string
    portal?: ServerAccountTheme['portal']
    properties?: AccountProperty[]
    /** Its server is too old for home pages, and for a menu that can be set up. */
    hasOlderTheme?: boolean
  }
}

export const accountOperations = {
  'GET /accounts/:id': (call: Call<'/:id'>) => showTheme(ownAccount(call), call),
  'PUT /accounts/:id': (call: Call<'/:id'>) => {
    const portal = keepPictures(call.body<AccountThemeUpdate>().portal, call)
    return { result: showTheme(call.data.accounts.change(toChange(call).id, { portal }), call) }
  },
  'POST /global/accounts/me': (call: Call) => {
    const account = toChange({ ...call, params: { id: accountOf(call.me, call.data).id } })
    const portal = { ...account.portal, ...keepPictures(call.body<Account['portal']>(), call) }
    call.data.accounts.change(account.id, { portal })
  },

  'GET /:id/properties': (call: Call<'/:id'>) => pageOf(ownAccount(call).properties ?? [], call),
  'PUT /:id/properties': (call: Call<'/:id'>) => {
    const { id, properties: kept = [] } = toChange(call)
    const { properties } = call.body<{ properties: AccountProperty[] }>()
    const others = kept.filter(({ key }) => !properties.some((sent) => sent.key === key))
    return { result: call.data.accounts.change(id, { properties: [...others, ...properties] }).properties }
  },
  'DELETE /:id/properties': (call: Call<'/:id'>) => {
    const { id, properties = [] } = toChange(call)
    const others = properties.filter(({ key }) => key !== call.query.key)
    call.data.accounts.change(id, { properties: others })
    return others.length < properties.length
  },
}

/** The one that somebody works in; of others they know nothing. */
function ownAccount({ me, data, params }: Call<'/:id'>): Account {
  const account = accountOf(me, data)
  if (params.id !== account.id) throw new Refusal(404)
  return account
}

/** Only for those who administer all of it. */
function toChange(call: Call<'/:id'>): Account {
  if (!administersEverything(call.me, call.data)) throw new Refusal(403)
  return ownAccount(call)
}

function showTheme(account: Account, call: Call): ServerAccountTheme {
  const { portal = {}, navigationBarColor } = account
  return { portal, console: { companyLogo: { contentUrl: pictureOf(account, call)?.url }, navigationBarColor } }
}
