import { validateEmail } from '~/platform/texts/typed-texts'
import type { InviteAttendee } from './invite-attendee'
import type { Visitor } from './visitor'
import { visitorClient } from './visitor-client'

interface FoundVisitor extends Visitor {
  /** Among the signed-in person's own; the others belong to another host. */
  isExistingVisitor: boolean
}

/** What a field for visitors hands over: somebody from the directory, or what was typed. */
export type ChosenVisitor = Visitor | { id?: undefined; value?: string }

type KnownVisitor = { validatedAttendee: InviteAttendee; emailDoesNotExist?: undefined }
type UnknownVisitor = { validatedAttendee?: undefined; emailDoesNotExist: true }

/** Who is behind an address. */
export const visitorLookup = {
  /** Null when nobody has it. What can't be asked counts as nobody, so whoever waits goes on. */
  async getAttendeeFromVisitorDirectory(email: string): Promise<FoundVisitor | null> {
    const own = await findAmong(
      // Directories also answer with addresses that only hold this one: joann@ for ann@.
      () => visitorClient.getVisitors({ keywords: email, limit: 10, filters: [{ key: 'pagecount', value: 1 }] }),
      email,
      'Error checking email from current host',
    )
    if (own) return { ...own, isExistingVisitor: true }
    const other = await findAmong(
      () => visitorClient.searchVisitors({ emails: [email] }),
      email,
      'Error checking email from other host',
    )
    return other && { ...other, isExistingVisitor: false }
  },

  /** Without host privacy, typed addresses aren't looked up. Ask in `latest`: an older answer may come last. */
  async populateAttendeeFromDirectory(
    choice: ChosenVisitor | null | undefined,
    skipDirectoryChecking = false,
  ): Promise<KnownVisitor | UnknownVisitor | undefined> {
    if (!choice) return undefined
    if (isVisitor(choice)) return { validatedAttendee: asAttendee(choice) }
    const email = choice.value?.trim() ?? ''
    if (skipDirectoryChecking || !validateEmail(email)) return { emailDoesNotExist: true }
    const found = await visitorLookup.getAttendeeFromVisitorDirectory(email)
    if (!found) return { emailDoesNotExist: true }
    return { validatedAttendee: { ...asAttendee(found), showHostPrivacyBanner: !found.isExistingVisitor } }
  },
}

async function findAmong(
  load: () => PromiseLike<{ items: Visitor[] }>,
  email: string,
  complaint: string,
): Promise<Visitor | null> {
  try {
    const { items } = await load()
    return items.find((visitor) => visitor.email?.toLowerCase() === email.toLowerCase()) ?? null
  } catch {
    console.error(complaint)
    return null
  }
}

const isVisitor = (choice: ChosenVisitor): choice is Visitor => choice.id !== undefined

const asAttendee = (visitor: Visitor): InviteAttendee => ({
  firstName: visitor.firstName,
  lastName: visitor.lastName,
  visitorType: visitor.visitorType,
  visitorId: visitor.id,
  user: visitor,
  thumbnail: visitor.thumbnail,
})
