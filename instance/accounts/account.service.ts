import type { Account } from '~/data/accounts/account'
import { accountOf } from '../core/accounts'
import { idOf } from '../core/ids'
import { pageOf } from '../core/lists'
import { Refusal } from '../core/refusal'
import { defineService, type Call } from '../core/service'
import { apiKeyOf } from './account'
import { accountTexts } from './account-texts'

const roles = ['Location Admin', 'Account Owner', 'User', 'Author'].map((name) => ({ id: idOf(`role ${name}`), name }))

export const service = defineService({
  operations: {
    'GET /': (call) => pageOf(listAccounts(call), call),
    'GET /:id': (call) => ofTheAccount(call, showAccount(call)),
    'GET /:id/roles': (call) => ofTheAccount(call, pageOf(roles, call)),
  },
  openOperations: {
    // Everybody may read them, as any other file of a page.
    'GET /texts/:language': ({ data, params }) => {
      const texts = accountTexts(data)[params.language]
      if (!texts) throw new Refusal(404)
      return texts
    },
  },
})

function ofTheAccount<Answer>({ params, me, data }: Call<'/:id'>, answer: Answer): Answer {
  if (params.id !== accountOf(me, data).id) throw new Refusal(404)
  return answer
}

/** All that somebody works in. */
function listAccounts(call: Call): Account[] {
  const person = call.data.people.get(call.me.id)
  const accounts = [person, ...(person.otherAccounts ?? [])]
  return accounts.map((one) => showAccount({ ...call, me: { ...person, ...one } }))
}

/** Whoever may register devices sees the key that they need for it. */
function showAccount({ data, me }: Pick<Call, 'data' | 'me'>): Account {
  const { id, name } = accountOf(me, data)
  const isAdministrator = me.rights.some((right) => right === '#' || right.startsWith('networks.'))
  return { id, name, ...(isAdministrator && { apiKey: apiKeyOf({ id }) }) }
}
