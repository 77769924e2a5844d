import { observable } from 'mobx'
import type { BroadcastFullItem } from '~/data/broadcasts/broadcast'
import { createBroadcastOnce, saveBroadcast } from '~/data/broadcasts/broadcast-saving'
import { broadcastSettingsClient } from '~/data/broadcasts/broadcast-settings-client'
import { broadcastsApiService } from '~/data/broadcasts/broadcasts-api-service'
import { networkService } from '~/data/locations/network-service'
import { BroadcastEnums } from '~/platform/enums/broadcast-enums'
import { isDeepEqual } from '~/platform/equality'
import { change } from '~/platform/records'
import { readRefusal } from '~/platform/requests/failure-texts'
import { sessionService } from '~/platform/session/session-service'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { settleEndTypes } from './schedule/end-types'
import { findTimeProblems, type TimeProblems } from './schedule/schedule-times'
import { isMessage, initModel, initSession } from './session-mapper'
import { isTargetSectionValid } from './targets/target-choices'

export type EditorStep = 'edit' | 'targets' | 'schedule' | 'summary' | 'history'
type Section = 'edit' | 'targets' | 'schedule'

/** Where a broadcast belongs. "All" are those there and below. */
export interface BroadcastLocation {
  id: string
  /** Empty when nobody could find it out. */
  name: string
}

/** What the editor has to know before it opens. */
interface Opening {
  /** None for a new broadcast. */
  record?: BroadcastFullItem
  location: BroadcastLocation
  /** What the signed-in person may do there: values of `UserPermissionType`. Undefined when nobody could find it out. */
  permissions?: readonly string[]
}

/** Rejects when the broadcast can't be read: nobody may save over what they haven't seen. */
export async function readOpening(id: string | undefined, listed?: { id?: string; name?: string }): Promise<Opening> {
  const record = id ? await broadcastsApiService.getBroadcast(id, true) : undefined
  const { currentNetworkId = '', currentNetworkName } = sessionService.getUserSession()
  const current = { id: String(currentNetworkId), name: currentNetworkName }
  const locationId = record?.networkId ?? listed?.id ?? current.id
  const known = [listed, current].find((one) => one?.id === locationId)?.name
  const [permissions, name = ''] = await Promise.all([
    readPermissions(locationId),
    known ??
      networkService.getNetwork(locationId).then(
        (location) => location?.name,
        () => undefined,
      ),
  ])
  return { record, location: { id: locationId, name }, permissions }
}

const readPermissions = (locationId: string): PromiseLike<readonly string[] | undefined> =>
  broadcastSettingsClient.getMyPermissionsAt(locationId).then(
    (permissions) => permissions,
    () => undefined,
  )

export type BroadcastEditor = ReturnType<typeof createBroadcastEditor>

const sections: readonly Section[] = ['edit', 'targets', 'schedule']
const { ContentType, TriggerType } = BroadcastEnums

/** One opening of the editor: the broadcast as it is now, how far it has come, and the way to the server. */
export function createBroadcastEditor({ record, location, permissions }: Opening, firstStep: EditorStep = 'edit') {
  const session = observable(initSession(record, location.id))
  const state = observable({
    step: firstStep,
    permissions,
    isSaving: false,
    /** Files are still on their way. */
    isProcessing: false,
  })
  const steps: readonly EditorStep[] = [...sections, 'summary', ...(record ? ['history' as const] : [])]
  const write = () => initModel(session, record, location.id)
  const before = write()
  const create = createBroadcastOnce()

  const findProblems = (): TimeProblems => {
    const { type, schedule, immediateEnd } = write()
    const isStored = record && isDeepEqual({ type, schedule, immediateEnd }, timeBefore)
    // What is over can still get another text.
    return isStored ? {} : findTimeProblems(session.schedule, !record)
  }
  const timeBefore = { type: before.type, schedule: before.schedule, immediateEnd: before.immediateEnd }

  const isEditSectionValid = () => {
    const { contentType, title, message, contents, channel } = session.edit
    if (!title.trim() || state.isProcessing) return false
    if (contentType === ContentType.Media) return contents.length > 0
    return contentType === ContentType.Channel ? channel !== null : isMessage(message)
  }
  const isScheduleSectionValid = () => {
    const { isPasscodeRequired, passcode } = session.schedule.apiTriggers
    const { start, end } = findProblems()
    return !start && !end && (!isPasscodeRequired || passcode.trim() !== '')
  }
  const isSectionValid = (section: Section): boolean => {
    if (section === 'edit') return isEditSectionValid()
    return section === 'targets' ? isTargetSectionValid(session.targets) : isScheduleSectionValid()
  }
  /** The first section up to this step in which something is missing. */
  const findGap = (step: EditorStep): Section | undefined =>
    sections.slice(0, steps.indexOf(step) + 1).find((section) => !isSectionValid(section))

  const editor = {
    session,
    state,
    record,
    location,
    steps,
    findProblems,
    isSectionValid,
    findGap,

    isDirty: () => state.isProcessing || !isDeepEqual(write(), before),
    /** A new broadcast is made step by step. Files on their way would be lost with theirs. */
    isTabEnabled(step: EditorStep): boolean {
      if (state.isProcessing) return step === state.step
      const earlier = steps[steps.indexOf(step) - 1]
      return record !== undefined || earlier === undefined || findGap(earlier) === undefined
    },
    goTo(step: EditorStep): void {
      settleEndTypes(session)
      change(state, { step })
    },

    /** Whether saving it sends it. */
    isSentAtOnce: () => !record && session.schedule.triggerType === TriggerType.Immediate,
    mayDo: (permission: string): boolean => state.permissions?.includes(permission) ?? false,
    async readPermissionsAgain(): Promise<void> {
      const permissions = await readPermissions(location.id)
      if (permissions) change(state, { permissions })
      else
        notificationHelper.showError(
          t('BROADCASTS.EDITOR.RIGHTS_UNKNOWN', 'We still can’t find out what you may do here.'),
        )
    },

    /** Answers whether it is saved. People are told why it isn't. */
    async save(): Promise<boolean> {
      // Time passes while people write.
      const gap = findGap('summary')
      if (gap) {
        editor.goTo(gap)
        return false
      }
      change(state, { isSaving: true })
      try {
        const after = write()
        await (record ? saveBroadcast(record.id, { before, after }) : create(after))
        return true
      } catch (failure) {
        const text = record
          ? t('BROADCASTS.EDITOR.NOT_UPDATED', 'Error updating the broadcast. Please try again.')
          : t('BROADCASTS.EDITOR.NOT_CREATED', 'Error creating the broadcast. Please try again.')
        const reason = readRefusal(failure, 'title')
        notificationHelper.showError(reason ? escapeHtml(reason) : text)
        change(state, { isSaving: false })
        return false
      }
    },
  }
  return editor
}
