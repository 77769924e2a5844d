import { observable } from 'mobx'
import { translateChannelType } from '~/data/channels/labels'
import { channelService } from '~/data/channels/channel-service'
import { clmLibraryService } from '~/data/library/clm-library-service'
import { libraryService } from '~/data/library/library-service'
import { networkService } from '~/data/locations/network-service'
import { publishingService } from '~/data/publishing/publishing-service'
import { quickActionsService } from '~/data/quick-actions-service'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { change } from '~/platform/records'
import { allTasks, latest } from '~/platform/requests/task'
import { routerService } from '~/platform/router/router'
import { sessionService } from '~/platform/session/session-service'
import { userPreferencesService } from '~/platform/storage/user-preferences-service'
import { notificationHelper } from '~/platform/toasts'

/** In the order in which they are best done. */
const taskNames = ['createCard', 'createChannel', 'registerDevice', 'publishChannel'] as const
export type TaskName = (typeof taskNames)[number]

export interface ChecklistTask {
  name: TaskName
  isCompleted: boolean
  /** The one to do now. */
  isNext: boolean
  /** Something else has to be done before. */
  isDisabled: boolean
  start(): unknown
}

export type Checklist = ReturnType<typeof createChecklist>

const preference = 'console.ftu.checklist'

/** What the owner of a new account does first, until something of theirs plays on a display. */
export function createChecklist() {
  const isWanted = permissionHelper.isAccountOwner() && userPreferencesService.getPreference(preference) !== 'complete'

  const checklist = observable({
    isLoaded: !isWanted,
    hasFailed: false,
    completed: [] as TaskName[],
    /** Nobody can publish anything at the moment: the channel is being looked up, or there is none. */
    isPublishingHeld: false,

    get isHidden(): boolean {
      return !isWanted || this.completed.length === taskNames.length
    },
    get percentage(): number {
      return Math.round((this.completed.length / taskNames.length) * 100)
    },
    get tasks(): ChecklistTask[] {
      const next = taskNames.find((name) => !this.completed.includes(name))
      return taskNames.map((name) => ({
        name,
        isCompleted: this.completed.includes(name),
        isNext: name === next,
        isDisabled: name === 'publishChannel' && !this.mayPublish,
        start: actions[name],
      }))
    },
    get mayPublish(): boolean {
      const isReady = this.completed.includes('createChannel') && this.completed.includes('registerDevice')
      return isReady && !this.isPublishingHeld
    },

    /** Counts anew what there is. */
    async check(): Promise<void> {
      if (!isWanted) return
      try {
        const completed = await findCompleted()
        if (completed.length === taskNames.length) userPreferencesService.setPreference(preference, 'complete')
        change(checklist, { completed, hasFailed: false, isLoaded: true })
      } catch {
        console.error('The checklist could not be read')
        change(checklist, { hasFailed: true, isLoaded: true })
      }
    },
  })

  const actions: Record<TaskName, ChecklistTask['start']> = {
    createCard: () => thenCheck(clmLibraryService.createCard()),
    createChannel: () => thenCheck(quickActionsService.createChannel()),
    registerDevice: quickActionsService.registerDevice,
    publishChannel: publishLatestChannel,
  }

  async function thenCheck(creation: Promise<unknown>): Promise<void> {
    if (await creation) await checklist.check()
  }

  async function publishLatestChannel(): Promise<void> {
    const hold = (isHeld: boolean) => change(checklist, { isPublishingHeld: isHeld })
    hold(true)
    try {
      // Wherever it is: the only channel may belong to another location.
      const { items } = await channelService.getChannels({ maxResults: 1, sortBy: '-updatedAt' })
      const [channel] = items
      const state = channel && publishingStates[translateChannelType(channel.type)]
      if (state) await routerService.navigate(state, { id: channel.id })
    } catch {
      hold(false)
      notificationHelper.showError()
    }
  }

  return checklist
}

const findCompleted = latest(() =>
  allTasks([
    libraryService.getContents({ maxResults: 0, filters: [{ key: 'type', value: 'card' }] }),
    channelService.getChannels({ maxResults: 0 }),
    networkService.getDevices({
      maxResults: 0,
      filters: [
        { key: 'networkid', value: sessionService.getUserSession().currentNetworkId },
        { key: 'includesubnetwork', value: 'true' },
      ],
    }),
    publishingService.getPublishedSources({
      maxResults: 0,
      filters: [{ key: 'targettypes', value: 'Device,DeviceGroup,Network' }],
    }),
  ]).map((counts) => taskNames.filter((_, index) => (counts[index]?.size ?? 0) > 0)),
)

/** By what `translateChannelType` calls them. */
const publishingStates: Record<string, `channels.edit.${'playlist' | 'live' | 'sign'}.publish`> = {
  Playlist: 'channels.edit.playlist.publish',
  Live: 'channels.edit.live.publish',
  Sign: 'channels.edit.sign.publish',
}
