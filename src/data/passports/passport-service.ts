import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { address, withQuery } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import type { Criteria } from '~/platform/requests/criteria'
import { addressOfPage, mapListPage, readPage, type ListPage } from '~/platform/requests/list-page'
import { createOnce, deleteOnce } from '~/platform/requests/lost-answers'
import { sendHttpRequest, type HttpRequest } from '~/platform/requests/request-service'
import { createTask, type Task } from '~/platform/requests/task'
import type {
  Application,
  Passport,
  PassportCategory,
  PassportGrant,
  PassportPermission,
  ServerApplication,
  ServerPassport,
  ServerPassportPermission,
} from './passport'
import { announcingPassport } from './passport-events'
import { generateCategories, passportMapper } from './passport-mapper'
import { generateNewPassportName } from './passport-names'

const { PassportCreate, PassportDelete, PassportUpdate } = ConsoleEventEnums.Passports
const { mapApplication, mapPassport, mapPermission } = passportMapper

/** The organisation's sign-ins to applications elsewhere. Whoever shows some listens to `passportEvents`. */
export const passportService = {
  /** Where people can sign in. With `isCreatable`, only where a new passport can be made, or only where none can. */
  getApplications: (isCreatable?: boolean): Task<ListPage<Application>> =>
    readPage<ServerApplication, Application | undefined>(
      isCreatable === undefined
        ? address`${base()}/applications`
        : address`${base()}/applications?iscreatable=${isCreatable}`,
      undefined,
      mapApplication,
    ).map(({ items, ...page }) => ({ ...page, items: present(items).filter(({ isSupported }) => isSupported) })),
  getCategories: async (): Promise<PassportCategory[]> => generateCategories(),

  /** Takes the filters "statuses", "applicationNames" and "categoryTypes". The `size` also counts what nobody can use. */
  getPassports: (criteria?: Criteria): Task<ListPage<Passport>> =>
    readPage<ServerPassport, Passport | undefined>(address`${base()}/passports`, criteria, mapPassport).map(
      ({ items, ...page }) => ({ ...page, items: present(items) }),
    ),
  getPassport: (id: string): Task<Passport> =>
    ofPassport(id, () => sendForPassport({ url: address`${base()}/passports/${id}` })),
  /** Nobody has signed in with it yet. Made once, even when its answer is lost and people try again. */
  createPassport: (application: NewPassport): Task<Passport> =>
    application.name ? createOneOf(application) : refuse('Application is not provided.'),
  updatePassport: (id: string, changes: { name?: string }): Task<Passport> =>
    Object.keys(changes).length === 0
      ? refuse('changes is null or empty.')
      : ofPassport(id, () =>
          sendForPassport({ url: address`${base()}/passports/${id}`, method: 'PATCH', data: changes }).map(
            announcingPassport(PassportUpdate, id),
          ),
        ),
  deletePassport: (id: string): Task<true> =>
    ofPassport(id, () =>
      deleteOnce(sendHttpRequest({ url: address`${base()}/passports/${id}`, method: 'DELETE' }), () =>
        passportService.getPassport(id),
      ).map(announcingPassport(PassportDelete, id)),
    ),

  /** Begins a sign-in, or begins it anew. Answers where people sign in. */
  generateAuthenticationInfo: (id: string, settings?: object): Task<{ authenticationUrl: string }> =>
    ofPassport(id, () =>
      sendHttpRequest<{ authenticationUrl: string }>({
        url: address`${base()}/passports/${id}/authentication`,
        method: 'POST',
        data: settings,
      }).map(announcingPassport(PassportUpdate, id)),
    ),
  /** Asks the application how far people are. Anything but "successful" and "failed" means that they aren't done. */
  updateAuthenticationStatus: (id: string): Task<{ status?: string }> =>
    ofPassport(id, () =>
      sendHttpRequest<{ status?: string }>({
        url: address`${base()}/passports/${id}/authentication`,
        method: 'PUT',
      }).map((answer) =>
        ['successful', 'failed'].includes(answer.status ?? '')
          ? announcingPassport(PassportUpdate, id)(answer)
          : answer,
      ),
    ),
  cancelAuthentication: (id: string): Task<unknown> =>
    ofPassport(id, () =>
      sendHttpRequest({ url: address`${base()}/passports/${id}/authentication`, method: 'DELETE' }).map(
        announcingPassport(PassportUpdate, id),
      ),
    ),
  /** Has the server try the account again. */
  updateStatus: (id: string): Task<Passport> =>
    ofPassport(id, () =>
      sendForPassport({ url: address`${base()}/passports/${id}/status`, method: 'POST' }).map(
        announcingPassport(PassportUpdate, id),
      ),
    ),
  /**
   * Takes the account away, and its name with it. When only the new name fails, this rejects although the account is gone:
   * `passportEvents` have said so.
   */
  revokeAuthentication: (id: string, applicationDisplayName = ''): Task<unknown> =>
    ofPassport(id, () =>
      sendHttpRequest({ url: address`${base()}/passports/${id}/revocation`, method: 'POST' })
        .map(announcingPassport(PassportUpdate, id))
        .map(async (answer) => {
          const name = await generateNewPassportName(applicationDisplayName, passportService.getPassports, id)
          await passportService.updatePassport(id, { name })
          return answer
        }),
    ),

  /** Who may use it, and who may manage it. */
  getPermissions: (id: string, criteria?: Criteria): Task<ListPage<PassportPermission>> =>
    ofPassport(id, () =>
      sendHttpRequest<ListPage<ServerPassportPermission>>({
        url: withQuery(
          addressOfPage(address`${base()}/passports/${id}/permissions`, criteria),
          'includeTargetObject=true',
        ),
      }).map(readPermissions),
    ),
  /** A grant for somebody who has one replaces it. */
  addPermissions: (id: string, targets: readonly PassportGrant[]): Task<ListPage<PassportPermission>> =>
    targets.length === 0
      ? refuse('permissions is null or empty.')
      : ofPassport(id, () =>
          sendHttpRequest<ListPage<ServerPassportPermission>>({
            url: address`${base()}/passports/${id}/permissions`,
            method: 'POST',
            data: { targets },
          })
            .map(readPermissions)
            .map(announcingPassport(PassportUpdate, id)),
        ),
  deletePermissions: (id: string, targetIds: readonly string[]): Task<unknown> =>
    targetIds.length === 0
      ? refuse('permissions is null or empty.')
      : ofPassport(id, () =>
          sendHttpRequest({
            url: address`${base()}/passports/${id}/permissions/delete`,
            method: 'POST',
            data: { targetIds },
          }).map(announcingPassport(PassportUpdate, id)),
        ),
}

/** "Hidden" ones are for what makes them, and in no list. */
type NewPassport = Pick<Application, 'name' | 'metadata'> & { displayName?: string; visibility?: 'Hidden' }

const base = configurationService.getPassportUrl

/** Without an id, the address would be that of all passports. */
const ofPassport = <Answer>(id: string, ask: () => Task<Answer>): Task<Answer> =>
  id ? ask() : refuse('id is not provided.')

const refuse = (reason: string): Task<never> => createTask(({ reject }) => reject(new Error(reason)))

const sendForPassport = (request: HttpRequest): Task<Passport> =>
  sendHttpRequest<ServerPassport>(request).map(
    (sent) => mapPassport(sent) ?? Promise.reject(new Error('Invalid data.')),
  )

const present = <Item>(items: (Item | undefined)[]): Item[] => items.filter((item) => item !== undefined)

function readPermissions(page: ListPage<ServerPassportPermission>): ListPage<PassportPermission> {
  const { items, ...position } = mapListPage(page, mapPermission)
  return { ...position, items: present(items) }
}

/** The names that were sent and whose answers got lost, by application. At the next try the next number would be free. */
const sentNames = new Map<string, string>()

const createOneOf = createOnce(
  ({ name: applicationName, displayName, metadata, visibility }: NewPassport) =>
    createTask<Passport>(({ resolve }) => {
      const name = sentNames.get(applicationName)
      const naming = name ? Promise.resolve(name) : generateNewPassportName(displayName, passportService.getPassports)
      resolve(
        naming.then(async (newName) => {
          sentNames.set(applicationName, newName)
          const passport = await sendForPassport({
            url: address`${base()}/passports`,
            method: 'POST',
            data: { name: newName, applicationName, metadata, visibility },
          })
          sentNames.delete(applicationName)
          return announcingPassport(PassportCreate, passport.id)(passport)
        }),
      )
    }),
  async ({ name: applicationName }, isNew) => {
    const { items } = await passportService.getPassports({ start: 0, limit: 20, sortBy: '-createdAt' })
    const name = sentNames.get(applicationName)
    const found = items.find((one) => one.applicationName === applicationName && one.name === name && isNew(one))
    if (found) sentNames.delete(applicationName)
    return found
  },
)
