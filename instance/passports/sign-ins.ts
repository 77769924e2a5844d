import type { Data } from '../core/data'
import { accountContents } from '../outside-service/account-contents'
import { applicationOf } from './applications'
import type { Passport, SignIn } from './passport'

/** Minutes. Whoever takes longer begins anew. */
const patience = 15

/** The one under way, if there is any. */
export const findSignIn = (passportId: string, data: Data): SignIn | undefined => {
  const newest = findNewest(passportId, data)
  const isLate = newest && Date.now() - Date.parse(newest.createdAt) >= patience * 60_000
  return isLate || newest?.isOver ? undefined : newest
}

const findNewest = (passportId: string, data: Data) =>
  data.signIns.all().findLast((one) => one.passportId === passportId)

export const forgetSignIns = (passportId: string, data: Data): void =>
  data.signIns
    .all()
    .filter((one) => one.passportId === passportId)
    .forEach(({ id }) => data.signIns.remove(id))

/** Takes over what people have done at the application's page: "successful", "failed", or "pending" until then. */
export function completeSignIn(passport: Passport, data: Data): string {
  const signIn = findSignIn(passport.id, data)
  // Several may ask, and all hear the same.
  if (!signIn) return findNewest(passport.id, data)?.result ?? 'failed'
  const { id, result, accountName, settings } = signIn
  if (!result) return 'pending'
  data.signIns.change(id, { isOver: true })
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
