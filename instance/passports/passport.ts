import type { PassportUsage, ServerPassport } from '~/data/passports/passport'
import type { MAITarget } from '~/data/publishing/app-publishing'
import type { Person } from '../core/person'
import { hasRight } from '../core/rights'
import type { Call } from '../core/service'
import type { Stored } from '../core/table'

declare module '../core/data' {
  interface Records {
    passports: Passport
    signIns: SignIn
  }
}

/**
 * A sign-in of the organisation to an application elsewhere, with what its account brings. Subjects that use some add it:
 * declare module '../passports/passport' { interface Passport { calendar?: … } }
 */
export interface Passport extends Stored {
  name: string
  /** In small letters: "house-calendar". Without one, it's a chat. */
  applicationName?: string
  /** Of an application that `applications.ts` doesn't know: "calendar". */
  category?: string
  /** The account there. Usually it is called like the passport. */
  accountName?: string
  /** It works, unless given. */
  status?: 'Active' | 'Invalid' | 'RequireAuthentication'
  /** The application doesn't accept the account any more, whether or not anybody has noticed. */
  isWithdrawn?: boolean
  metadata?: Record<string, unknown>
  /** Who made it. Without anybody, all may use it. */
  ownerId?: string
  grants?: Grant[]
  /** In no list. */
  isHidden?: boolean
  /** Notifications go there. */
  isForNotifications?: boolean
  /** The chats that the account has. */
  chats?: MAITarget[]
  /** Of the intranet that the account reads. */
  intranetVersion?: string
  /** What uses it besides what other subjects know of. */
  usages?: PassportUsage[]
}

/** Somebody who may use it ("r"), or manage it ("rw"). */
export interface Grant {
  targetId: string
  targetType: string
  name: string
  permission: string
}

/** Somebody is signing in at the application's own page. */
export interface SignIn extends Stored {
  passportId: string
  personId: string
  /** What was asked before, for when it works. */
  settings?: Record<string, unknown>
  accountName?: string
  /** Undefined until people are done there. */
  result?: 'successful' | 'failed'
  /** Somebody has heard of the result, and it holds. */
  isOver?: boolean
}

/** What somebody may do with it: "r", "rw", "rwd", or nothing. */
export function permissionOnPassport({ ownerId, grants }: Passport, me: Person): string | undefined {
  if (hasRight(me, 'passports.rwd') || ownerId === me.id) return 'rwd'
  const own = (grants ?? []).filter(({ targetId }) => targetId === me.id || me.groupIds.includes(targetId))
  if (own.length > 0) return own.some(({ permission }) => permission.includes('w')) ? 'rw' : 'r'
  return ownerId ? undefined : 'r'
}

export const passportsFor = ({ data, me }: Pick<Call, 'data' | 'me'>): Passport[] =>
  data.passports.all().filter((one) => one.accountId === me.accountId && !one.isHidden && permissionOnPassport(one, me))

export const isWorking = (passport: Passport | undefined): boolean => (passport?.status ?? 'Active') === 'Active'

/** As clients read it. Some services send it within records of their own. */
export type ShownPassport = ServerPassport & { id: string }
