import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { address } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import { criteriaHelper, type Criteria, type Filters } from '~/platform/requests/criteria'
import { readPage, type ListPage } from '~/platform/requests/list-page'
import { createOnce, deleteOnce } from '~/platform/requests/lost-answers'
import { sendHttpRequest } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import { ask } from '~/platform/session/direct-requests'
import type { CollabProvider, SupportedProvider } from './chat'
import { announcingChat } from './chat-events'

const { ProviderUpdate } = ConsoleEventEnums.Chats

/** The organisation's accounts with chat tools, and the tools that there are. */
export const collabProviderService = {
  getProviders: (criteria?: Criteria): Task<ListPage<CollabProvider>> =>
    readPage<CollabProvider>(address`${base()}/providers`, criteria),
  getProvider: (providerid: string): Task<CollabProvider | null> => findFirst({ providerid }),
  /** The account of one of the tool's organisations. */
  getOrganizationProvider: (organizationid: string, type: string): Task<CollabProvider | null> =>
    findFirst({ organizationid, type }),
  /** Linked once, even when its answer is lost and people try again. */
  addProvider: (provider: NewProvider): Task<CollabProvider> =>
    linkOnce(provider).map((added) => announcingChat(ProviderUpdate, added.id)(added)),
  /** Replaces the whole record. */
  updateProvider: (provider: Partial<CollabProvider> & { id: string }): Task<unknown> =>
    sendHttpRequest({ url: address`${base()}/providers/${provider.id}`, method: 'PUT', data: provider }).map(
      announcingChat(ProviderUpdate, provider.id),
    ),
  removeProvider: (id: string): Task<unknown> =>
    deleteOnce(sendHttpRequest({ url: address`${base()}/providers/${id}`, method: 'DELETE' }), () =>
      collabProviderService.getProvider(id),
    ).map(announcingChat(ProviderUpdate, id)),

  /**
   * Begins to connect a workspace at Slack. Its page follows in place of this one, and leads back to the list of accounts.
   * The server knows people there only by their older session token.
   */
  async setUpSlack(): Promise<{ redirectUrl?: string }> {
    const { accessToken: token = '' } = permissionHelper.getCurrentUser()
    return (await ask<{ redirectUrl?: string }>({ url: address`${base()}/setup/slack`, headers: { token } })).data
  },

  /** Nothing for a tool that nobody here knows. */
  getSupportedProvider: (type: string | undefined): SupportedProvider | undefined =>
    supportedProviders.find(({ id }) => id === type),
  getAllSupportedProviders: (): readonly SupportedProvider[] => supportedProviders,
}

type NewProvider = Pick<CollabProvider, 'type' | 'organizationId' | 'name' | 'config'>

const base = configurationService.getCollabUrl

const findFirst = (filters: Filters) =>
  collabProviderService.getProviders(criteriaHelper.withFilters({}, filters)).map(({ items }) => items[0] ?? null)

const linkOnce = createOnce(
  (data: NewProvider) => sendHttpRequest<CollabProvider>({ url: address`${base()}/providers`, method: 'POST', data }),
  async ({ organizationId = '', type }, isNew) => {
    const found = await collabProviderService.getOrganizationProvider(organizationId, type)
    return found && isNew(found) ? found : undefined
  },
)

const supported = (picture: string, name: string, bgColor: string): SupportedProvider => ({
  id: picture.replace(/\.\w+$/, ''),
  name,
  logoUrl: `images/collab/providers/${picture}`,
  bgColor,
})

const supportedProviders = [
  supported('slack.svg', 'Slack', '#f4ede4'),
  supported('msteams.png', 'Microsoft Teams', '#e8e8f7'),
  supported('webex-teams.svg', 'Webex Teams', '#e3f4ee'),
  supported('webex-meetings.svg', 'Webex Meetings', '#e3f4ee'),
  supported('cisco-spark.svg', 'Cisco Spark', '#e6f1fa'),
  supported('workplace.png', 'Workplace', '#e9eef8'),
  supported('google-meet.png', 'Google Meet', '#e5f3ea'),
  supported('zoom.svg', 'Zoom', '#e4effc'),
  supported('skype.svg', 'Skype', '#e2f4fb'),
  supported('hipchat.svg', 'HipChat', '#e5ecf6'),
]
