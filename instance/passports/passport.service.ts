/*
 * Handles passports from creation through sign-in to removal, along with who may use them. Most
 * operations on one passport begin with findPassport, which asks for any permission, or toManage,
 * which asks for "w", and answer through showPassport. A new passport waits for authentication:
 * POST opens a sign-in and returns the address of the page for it, and PUT asks completeSignIn for
 * the outcome, which makes the passport active if it succeeded. What is stored and what is shown
 * differ, as showPassport hides secrets and derives the status.
 */
import type { PassportGrant, ServerPassportPermission } from '~/data/passports/passport'
import { listOf, pageOf, type Choice } from '../core/lists'
import { membersOf } from '../core/membership'
import { atOtherOrigin } from '../core/other-origin'
import { pictureOf } from '../core/pictures'
import { Refusal } from '../core/refusal'
import { defineService, type Call } from '../core/service'
import { newRecord, omit } from '../core/table'
import { asAskedHolder } from '../people/holders'
import { applicationOf, applications, isSecret } from './applications'
import { needsOwnPassport } from '../search/connections'
import { type Passport, passportsFor, permissionOnPassport, type ShownPassport } from './passport'
import { completeSignIn, findSignIn, forgetSignIns } from './sign-ins'
import { usagesOf } from './usages'

/** The organisation's sign-ins to applications elsewhere. Owners see all, others their own and those they were granted. */
export const service = defineService({
  operations: {
    'GET /applications': (call) => {
      // Compared as text: "true" gives those that aren't old, "false" the old ones, and no value
      // gives all.
      const { iscreatable } = call.query
      const items = applications
        .filter(({ isOld = false }) => !iscreatable || String(!isOld) === iscreatable)
        .map((application) => omit(application, ['isOld']))
      return { items, start: 0, limit: items.length, size: items.length }
    },

    'GET /passports': (asked) => {
      // Both the selection and the permission shown with each passport follow the call that
      // asAskedHolder returns, not the one that came in.
      const call = asAskedHolder(asked)
      return pageOf(
        passportsFor(call).map((passport) => showPassport(passport, call)),
        call,
        choice,
      )
    },
    'GET /passports/:id': (call) => showPassport(findPassport(call), call),
    'POST /passports': (call) => {
      const { name, applicationName, metadata, visibility } = call.body<NewPassport>()
      // Employees connect only what they search in.
      if (call.me.rights.length === 0 && !needsOwnPassport(applicationName, call)) throw new Refusal(403)
      // Old applications are refused here, though passports that already use them go on.
      const isOffered = applications.some((one) => one.name === applicationName && !one.isOld)
      if (!name || !isOffered) throw new Refusal(400, 'Nobody can sign in there.')
      // It can't be used until a sign-in succeeds. Its maker becomes the owner and so may do
      // everything with it, without a grant.
      const passport: Passport = {
        ...newRecord(),
        name,
        applicationName,
        accountName: '',
        metadata: metadata ?? {},
        status: 'RequireAuthentication',
        ownerId: call.me.id,
        grants: [],
        isHidden: visibility === 'Hidden',
        accountId: call.me.accountId,
      }
      return showPassport(call.data.passports.add(passport), call)
    },
    'PATCH /passports/:id': (call) => {
      const { id } = toManage(call)
      const { name } = call.body<{ name?: string }>()
      // A blank name is refused, while a missing one passes and changes nothing.
      if (name !== undefined && !name.trim()) throw new Refusal(400, { errors: { name: 'It needs a name.' } })
      return showPassport(call.data.passports.change(id, name ? { name } : {}), call)
    },
    'DELETE /passports/:id': (call) => {
      const passport = toManage(call)
      // A usage holds the passport back unless it carries 'AllowDeletePassport'. The first such
      // usage gives its name to the refusal.
      const needing = usagesOf(passport, call.data).find(
        ({ optionTypes }) => !optionTypes?.includes('AllowDeletePassport'),
      )
      if (needing) throw new Refusal(400, `${needing.sourceName} can’t go on without it.`)
      call.data.passports.remove(passport.id)
    },

    'POST /passports/:id/authentication': (call) => {
      const { data, me } = call
      const { id: passportId } = toManage(call)
      // Whoever begins anew gives up the page that was open.
      forgetSignIns(passportId, data)
      // Kept with the sign-in rather than the passport, so that an attempt that fails or is given
      // up leaves the metadata alone. completeSignIn merges them in on success.
      const settings = call.body<Record<string, unknown> | undefined>()
      const { id } = data.signIns.add({ ...newRecord(), passportId, personId: me.id, settings })
      // The address carries the id of the sign-in, not of the passport.
      return { authenticationUrl: atOtherOrigin(`/demo/outside-service/sign-in/${id}`, call) }
    },
    'PUT /passports/:id/authentication': (call) => ({ status: completeSignIn(toManage(call), call.data) }),
    'DELETE /passports/:id/authentication': (call) => {
      // Only the attempt goes. The passport's stored status shows again, since showPassport says
      // 'Authenticating' only while a sign-in is found.
      forgetSignIns(toManage(call).id, call.data)
      return { status: 'canceled' }
    },
    'POST /passports/:id/status': (call) => {
      const { id, isWithdrawn, status } = toManage(call)
      // A passport that still needs a sign-in stays so, whatever the account is like. For others
      // this is where a withdrawn account gets noticed: 'Active' with isWithdrawn turns into
      // 'Invalid'.
      const now = status === 'RequireAuthentication' ? status : isWithdrawn ? 'Invalid' : 'Active'
      return showPassport(call.data.passports.change(id, { status: now }), call)
    },
    'POST /passports/:id/revocation': (call) => {
      const { id } = toManage(call)
      // Name, owner and grants survive, so the same people have it after a new sign-in. The
      // account name must be '' and not undefined, which showPassport would replace with the
      // passport's name.
      call.data.passports.change(id, { accountName: '', status: 'RequireAuthentication', metadata: {} })
      return { result: true }
    },

    'GET /passports/:id/permissions': (call) => {
      // Target objects are sent in any case, so this parameter is taken out before the query
      // reaches pageOf.
      const { includetargetobject: _, ...query } = call.query
      return showGrants(findPassport(call), { ...call, query })
    },
    'POST /passports/:id/permissions': (call) => {
      const { id, grants = [] } = toManage(call)
      const { targets } = call.body<{ targets: PassportGrant[] }>()
      // Keyed by target, so the last of several grants for the same one counts. One that names
      // neither type nor permission is for a user who may read.
      const added = new Map(targets.map((grant) => [grant.targetId, { targetType: 'user', permission: 'r', ...grant }]))
      // A new grant replaces the target's earlier one instead of standing beside it, which also
      // allows going from "rw" down to "r".
      const kept = grants.filter(({ targetId }) => !added.has(targetId))
      const passport = call.data.passports.change(id, { grants: [...kept, ...added.values()] })
      // The request's own query is replaced, and the answer covers all grants, not just the added
      // ones.
      return showGrants(passport, { ...call, query: { limit: '100' } })
    },
    'POST /passports/:id/permissions/delete': (call) => {
      const { id, grants = [] } = toManage(call)
      const { targetIds } = call.body<{ targetIds: string[] }>()
      // Targets without a grant are passed over.
      call.data.passports.change(id, { grants: grants.filter(({ targetId }) => !targetIds.includes(targetId)) })
      return { result: true }
    },
  },
})

interface NewPassport extends Pick<Passport, 'name' | 'applicationName' | 'metadata'> {
  visibility?: string
}

/**
 * The filters look at passports as shown, so 'Authenticating' can be asked for although it is
 * never stored.
 */
const choice: Choice<ShownPassport> = {
  search: ['name', 'accountName'],
  filters: {
    statuses: ({ status }, wanted) => isAmong(status, wanted),
    applicationNames: ({ application }, wanted) => isAmong(application?.name, wanted),
    categoryTypes: ({ application }, wanted) => isAmong(application?.categoryType, wanted),
  },
}

/**
 * Each wanted entry may itself be a list, hence the inner loop. Case is ignored, and an undefined
 * value matches nothing.
 */
const isAmong = (value: string | undefined, wanted: string[]) =>
  wanted.some((one) => listOf(one).some((name) => name.toLowerCase() === value?.toLowerCase()))

/**
 * Without permission the answer is 404, as 403 would tell that the passport exists. Hidden
 * passports are found here, since only passportsFor leaves them out.
 */
function findPassport(call: Call<'/:id'>): Passport {
  const passport = call.data.passports.get(call.params.id)
  if (passport.accountId !== call.me.accountId || !permissionOnPassport(passport, call.me)) throw new Refusal(404)
  return passport
}

/**
 * Both "rw" and "rwd" pass. Somebody who may only read gets 403, having been allowed to see it
 * anyway.
 */
function toManage(call: Call<'/:id'>): Passport {
  const passport = findPassport(call)
  if (!permissionOnPassport(passport, call.me)?.includes('w')) throw new Refusal(403)
  return passport
}

function showPassport(passport: Passport, call: Call): ShownPassport {
  // Defaults apply to undefined only: a passport without an account name shows its own name, but
  // one with '' after a revocation shows '', and then no email either.
  const { id, name, createdAt, accountName = name, grants = [], metadata = {}, status = 'Active' } = passport
  const application = omit(applicationOf(passport), ['isOld'])
  return {
    id,
    name,
    createdAt,
    accountName,
    accountEmail: accountName && `${application.name}@pellandry.example`,
    status: findSignIn(id, call.data) ? 'Authenticating' : status,
    permission: permissionOnPassport(passport, call.me),
    metadata: Object.fromEntries(Object.entries(metadata).filter(([field]) => !isSecret(field, application))),
    usages: usagesOf(passport, call.data),
    accessControlPermissions: grants,
    application,
  }
}

const showGrants = ({ grants = [] }: Passport, call: Call) =>
  pageOf(
    grants.map((grant): ServerPassportPermission => ({ ...grant, targetObject: findHolder(grant.targetId, call) })),
    call,
  )

/**
 * A target's id may belong to a person or a group, so people are tried first. If it is neither,
 * the grant is still listed, without a target object.
 */
function findHolder(id: string, call: Call): ServerPassportPermission['targetObject'] {
  const person = call.data.people.find(id)
  if (person) return { email: person.email, avatar: pictureOf(person, call) ?? undefined }
  return call.data.userGroups.find(id) && { userCount: membersOf(id, call.data).length }
}
