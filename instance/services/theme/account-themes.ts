/*
 * Shows and changes the look and the properties of the account that somebody works in. Reading
 * goes through ownAccount, which refuses another account's id; changing goes through toChange,
 * which asks for the right first and then does the same. Both give back the account's record, and
 * changes are assigned straight to it.
 */
import type { AccountProperty, AccountThemeUpdate } from '~/data/theme/theme'
import type { ServerAccountTheme } from '~/data/theme/theme-mapper'
import { accountOf, isOfSameAccount } from '../../core/accounts'
import { pageOf } from '../../core/lists'
import { pictureOf } from '../../core/pictures'
import { Refusal } from '../../core/refusal'
import { administers } from '../../core/rights'
import type { Call } from '../../core/service'
import type { Account } from '../../organisation/account'
import { keepPictures } from './pictures'

export const accountOperations = {
  'GET /accounts/:id': (call: Call<'/:id'>) => showTheme(ownAccount(call), call),
  'PUT /accounts/:id': (call: Call<'/:id'>) => {
    const account = toChange(call)
    // The sent portal takes the place of the old one, unlike in POST /global/accounts/me, which
    // merges the two.
    account.portal = keepPictures(call.body<AccountThemeUpdate>().portal, call)
    return { result: showTheme(account, call) }
  },
  'POST /global/accounts/me': (call: Call) => {
    // This path has no id, but toChange compares one, so that of the own account is put in.
    const account = toChange({ ...call, params: { id: accountOf(call.me, call.data).id } })
    account.portal = { ...account.portal, ...keepPictures(call.body<Account['portal']>(), call) }
  },

  'GET /:id/properties': (call: Call<'/:id'>) => pageOf(ownAccount(call).properties ?? [], call),
  'PUT /:id/properties': (call: Call<'/:id'>) => {
    const account = toChange(call)
    const { properties } = call.body<{ properties: AccountProperty[] }>()
    // Sent properties replace those with the same key and go to the end: a and b stored, b and c
    // sent, gives a, b, c.
    const others = account.properties?.filter(({ key }) => !properties.some((sent) => sent.key === key)) ?? []
    account.properties = [...others, ...properties]
    return { result: account.properties }
  },
  'DELETE /:id/properties': (call: Call<'/:id'>) => {
    const account = toChange(call)
    const { properties = [] } = account
    account.properties = properties.filter(({ key }) => key !== call.query.key)
    // True if the key was there, false if nothing has gone.
    return account.properties.length < properties.length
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
  const { me, data } = call
  const top = data.locations.all().find((location) => !location.parentId && isOfSameAccount(location, me, data))
  // Comes before the look at the id, so whoever lacks the right gets 403 for a foreign account
  // too, not 404.
  if (!administers(me, top?.id ?? '', data)) throw new Refusal(403)
  return ownAccount(call)
}

function showTheme(account: Account, call: Call): ServerAccountTheme {
  const { portal = {}, navigationBarColor } = account
  return { portal, console: { companyLogo: { contentUrl: pictureOf(account, call)?.url }, navigationBarColor } }
}
