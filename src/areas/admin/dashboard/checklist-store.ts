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
import { allTasks, latest, type Task } from '~/platform/requests/task'
import { routerService } from '~/platform/router/router'
import { askAgain, isLineBad } from '~/platform/session/ask-again'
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

/** With these, people know what the platform is for. */
const beginnings: readonly TaskName[] = ['createChannel', 'registerDevice']

/** What the owner of a new account does first, until something of theirs plays on a display. */
export function createChecklist() {
  const isOver = userPreferencesService.getPreference(preference) === 'complete' || !isAboutDisplays()
  const isWanted = permissionHelper.isAccountOwner() && !isOver

  const checklist = observable({
    isLoaded: !isWanted,
    hasFailed: false,
    completed: undefined as readonly TaskName[] | undefined,
    /** Nobody can publish anything at the moment: the channel is being looked up, or there is none. */
    isPublishingHeld: false,

    get isHidden(): boolean {
      return !isWanted || this.completed?.length === taskNames.length
    },
    get percentage(): number {
      return Math.round(((this.completed?.length ?? 0) / taskNames.length) * 100)
    },
    /** Whether the account has channels and displays. Undefined until that is known. */
    get isInUse(): boolean | undefined {
      return isOver || this.hasFailed || (this.completed && beginnings.every(this.isCompleted))
    },
    isCompleted: (name: TaskName): boolean => checklist.completed?.includes(name) ?? false,
    get tasks(): ChecklistTask[] {
      const next = taskNames.find((name) => !this.isCompleted(name))
      return taskNames.map((name) => ({
        name,
        isCompleted: this.isCompleted(name),
        isNext: name === next,
        isDisabled: name === 'publishChannel' && !this.mayPublish,
        start: actions[name],
      }))
    },
    get mayPublish(): boolean {
      return beginnings.every(this.isCompleted) && !this.isPublishingHeld
    },

    /** Counts anew what there is. */
    async check(): Promise<void> {
      if (isOver) return
      const count = () => findCompleted(isWanted ? taskNames : beginnings)
      const take = (completed: readonly TaskName[]) => {
        if (completed.length === taskNames.length) userPreferencesService.setPreference(preference, 'complete')
        change(checklist, { completed, hasFailed: false, isLoaded: true })
      }
      try {
        take(await count())
      } catch (failure) {
        change(checklist, { hasFailed: true, isLoaded: true })
        if (isLineBad(failure)) askAgain(failure, count, () => checklist.hasFailed).then(take, () => {})
        else console.error('The checklist could not be read')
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

/** Whoever only runs a topic or a community may not ask for displays, and finds people at work here already. */
const isAboutDisplays = (): boolean =>
  permissionHelper.isNetworkAdmin('*') ||
  permissionHelper.isChannelManagerAdmin('*') ||
  permissionHelper.isChannelEditor() ||
  permissionHelper.hasLibraryAccess() ||
  permissionHelper.isBroadcastEditor()

const findCompleted = latest((names: readonly TaskName[]) =>
  allTasks(names.map((name) => counts[name]())).map((found) =>
    names.filter((_, index) => (found[index]?.size ?? 0) > 0),
  ),
)

const counts: Record<TaskName, () => Task<{ size: number }>> = {
  createCard: () => libraryService.getContents({ maxResults: 0, filters: [{ key: 'type', value: 'card' }] }),
  createChannel: () => channelService.getChannels({ maxResults: 0 }),
  registerDevice: () =>
    networkService.getDevices({
      maxResults: 0,
      filters: [
        { key: 'networkid', value: sessionService.getUserSession().currentNetworkId },
        { key: 'includesubnetwork', value: 'true' },
      ],
    }),
  publishChannel: () =>
    publishingService.getPublishedSources({
      maxResults: 0,
      filters: [{ key: 'targettypes', value: 'Device,DeviceGroup,Network' }],
    }),
}

/** By what `translateChannelType` calls them. */
const publishingStates: Record<string, `channels.edit.${'playlist' | 'live' | 'sign'}.publish`> = {
  Playlist: 'channels.edit.playlist.publish',
  Live: 'channels.edit.live.publish',
  Sign: 'channels.edit.sign.publish',
}
