/*
 * Answers the requests that manage API tokens. Whatever concerns one existing token starts with
 * findToken, which asks the same maySee as the list, so a token that the list hides can't be read,
 * changed, revoked or removed by its id either. Records go out through showToken, which adds the
 * email of the user and a status. Revoking and removing also end the login that is kept under the
 * token's id.
 */
import { randomBytes } from 'node:crypto'
import type { NewApiToken, ServerApiToken } from '~/data/api-tokens/api-token'
import { isOfSameAccount } from '../core/accounts'
import { pageOf } from '../core/lists'
import type { Program } from '../core/program'
import { Refusal } from '../core/refusal'
import { hasRight } from '../core/rights'
import { defineService, type Call } from '../core/service'
import { newRecord, pick } from '../core/table'
import { fromNow } from '../core/times'

/** Owners see all tokens, others their own. Employees have none. */
export const service = defineService({
  operations: {
    'GET /apitokens': (call) => {
      if (call.me.rights.length === 0) throw new Refusal(403)
      return pageOf(
        call.data.apiTokens
          .all()
          .filter((one) => maySee(one, call))
          // So that new ones are among the newest.
          .map((one) => ({ ...showToken(one, call), refreshedAt: one.refreshedAt ?? one.createdAt })),
        call,
        { search: ['applicationName', 'userEmail'] },
      )
    },
    'GET /apitokens/:id': (call) => showToken(findToken(call), call),
    'POST /apitokens': (call) => {
      const { data, me } = call
      const { name, description, userId } = call.body<NewApiToken>()
      // One's own token takes any right at all, one for somebody else takes apitokens.rwd.
      if (me.rights.length === 0 || (userId !== me.id && !isOwner(call))) throw new Refusal(403)
      if (!name?.trim()) throw new Refusal(400, { errors: { name: 'It needs a name.' } })
      // Whoever works in several accounts is at home in one of them.
      if (userId !== me.id && !isOfSameAccount(data.people.get(userId), me)) throw new Refusal(404)
      // The account is that of whoever makes the token, not of the person it is for, because
      // maySee compares it with the caller's.
      const program = data.apiTokens.add({
        ...newRecord(),
        applicationName: name,
        description: description ?? undefined,
        userId,
        refreshToken: newKey(),
        apiKey: newKey(),
        createdBy: me.displayName,
        expiredAt: fromNow({ days: 365 }),
        accountId: me.accountId,
      })
      return showToken(program, call)
    },
    'PATCH /apitokens/:id': (call) => {
      const { id } = findToken(call)
      // A userId, accountId or isRevoked in the body is not among these names and changes nothing.
      const changes = pick(call.body<Partial<Program>>(), ['applicationName', 'description', 'isApiKeyEnabled'])
      return showToken(call.data.apiTokens.change(id, changes), call)
    },
    'POST /apitokens/:id/revoke': (call) => {
      const { id } = findToken(call)
      call.data.apiTokens.change(id, { isRevoked: true })
      endLogin(id, call)
    },
    'DELETE /apitokens/:id': (call) => {
      const { id } = findToken(call)
      // Logins lie in a table of their own, so removing the token alone would leave its login
      // going.
      endLogin(id, call)
      call.data.apiTokens.remove(id)
    },
  },
})

/**
 * 24 bytes make 32 characters, without padding.
 */
const newKey = () => randomBytes(24).toString('base64url')

const isOwner = ({ me }: Call) => hasRight(me, 'apitokens.rwd')

/**
 * The account has to match for owners too, so their right ends at their own account.
 */
const maySee = ({ accountId, userId }: Program, call: Call) =>
  accountId === call.me.accountId && (userId === call.me.id || isOwner(call))

function findToken(call: Call<'/:id'>): Program {
  const program = call.data.apiTokens.get(call.params.id)
  if (!maySee(program, call)) throw new Refusal(404)
  return program
}

/** Also what the program has got with its token meanwhile is no good any more. */
function endLogin(id: string, { data }: Call): void {
  if (data.logins.find(id)) data.logins.change(id, { hasEnded: true })
}

const showToken = (program: Program, { data }: Call): ServerApiToken => ({
  ...program,
  userEmail: data.people.find(program.userId)?.email,
  status: program.isRevoked ? 'Revoked' : 'Enabled',
})
