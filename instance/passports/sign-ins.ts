import type { Data } from '../core/data'
import { accountContents } from '../outside-service/account-contents'
import { applicationOf } from './applications'
import type { Passport, SignIn } from './passport'

/** Minutes. Whoever takes longer begins anew. */
const patience = 15

/** The one under way, if there is any. */
export const findSignIn = (passportId: string, data: Data): SignIn | undefined =>
  data.signIns
    .all()
    .findLast((one) => one.passportId === passportId && Date.now() - Date.parse(one.createdAt) < patience * 60_000)

/** Takes over what people have done at the application's page: "successful", "failed", or "pending" until then. */
export function completeSignIn(passport: Passport, data: Data): string {
  const signIn = findSignIn(passport.id, data)
  if (!signIn) return passport.status === 'RequireAuthentication' ? 'failed' : 'successful'
  const { id, result, accountName, settings } = signIn
  if (!result) return 'pending'
  data.signIns.remove(id)
  if (result === 'successful') {
    const metadata = { ...passport.metadata, ...settings }
    data.passports.change(passport.id, {
      // What is set up with the account before stays as it is.
      ...accountContents(applicationOf(passport), accountName),
      ...(passport.chats && { chats: passport.chats }),
      ...(passport.calendar && { calendar: passport.calendar }),
      accountName,
      status: 'Active',
      isWithdrawn: false,
      metadata: {
        ...metadata,
        ...(metadata.applicationPermissions !== undefined && {
          scope: metadata.applicationPermissions === 'read' ? 'sites.readonly' : 'sites.readwrite',
        }),
      },
    })
  }
  return result
}
