import { observable } from 'mobx'
import { providerClient } from '~/data/reservations/outside-calendars/provider-client'
import type {
  PassportProvider,
  ProviderChanges,
  ProviderMapping,
  ReservationProvider,
} from '~/data/reservations/outside-calendars/reservation-provider'
import { modalService } from '~/platform/dialogs'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { isEmpty } from '~/platform/guids'
import { change } from '~/platform/records'
import { readFailure } from '~/platform/requests/failure-texts'
import { tellFailure } from '~/platform/requests/tell-outcome'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { mayConnect, nameAccount, readProvidersOf } from './accounts'
import { createProviderDraft, isOnlyCalendar, type ProviderDraft } from './provider-draft'

export type SetupStep = 'account' | 'places' | 'rooms' | 'bookings'
export type ProviderSetupStore = ReturnType<typeof createProviderSetup>

const { SyncType } = ReservationEnums

/** How somebody sets up a calendar, step by step. An `existing` one has its account. */
export function createProviderSetup(existing?: ReservationProvider) {
  /** By account and kind. Whoever goes back and chooses the same again finds what they did. */
  const drafts = new Map<string, ProviderDraft>()
  const firstDraft = existing && createProviderDraft(existing)
  const state = observable(
    {
      step: (!existing ? 'account' : isOnlyCalendar(existing) ? 'bookings' : 'places') as SetupStep,
      passport: undefined as PassportProvider | undefined,
      /** What people have chosen. Some accounts offer only one. */
      providerSyncType: SyncType.Resource as string,
      draft: firstDraft,
      /** Outside calendars answer slowly, so it says what people wait for. */
      waitsFor: undefined as string | undefined,
    },
    {},
    { deep: false },
  )
  const getSyncType = () =>
    existing?.syncType ??
    (state.passport && isOnlyCalendar(state.passport) ? SyncType.Calendar : state.providerSyncType)
  const listSteps = (): SetupStep[] =>
    getSyncType() === SyncType.Calendar ? ['account', 'bookings'] : ['account', 'places', 'rooms', 'bookings']
  const move = (by: number) => {
    const steps = listSteps()
    change(state, { step: steps[steps.indexOf(state.step) + by] ?? state.step })
  }

  /** A provider keeps its account and its kind, so another choice makes another one. */
  async function connect(): Promise<ProviderDraft | undefined> {
    const { passport } = state
    if (!passport) return undefined
    const syncType = getSyncType()
    const key = `${passport.id} ${syncType}`
    const kept = drafts.get(key)
    if (kept) return kept
    change(state, {
      waitsFor: t('RESERVATIONS.CALENDARS.CONNECTING', 'Connecting to {{name}} …', { name: nameAccount(passport) }),
    })
    try {
      const earlier = await readProvidersOf(passport, syncType)
      if (!(await mayConnect(passport, earlier))) return undefined
      const unfinished = earlier.find(({ isSetupRequired }) => isSetupRequired)
      const provider = unfinished ?? (await providerClient.createProvider({ passportId: passport.id, syncType }))
      if (!provider) throw new Error('The server made no provider.')
      const draft = createProviderDraft(provider, { isNew: true })
      drafts.set(key, draft)
      return draft
    } catch (reason) {
      console.error('Failed to create a provider', reason)
      notificationHelper.showError(
        escapeHtml(readFailure(reason) ?? t('RESERVATIONS.CALENDARS.NOT_CREATED', 'Failed to create provider')),
      )
      return undefined
    } finally {
      change(state, { waitsFor: undefined })
    }
  }

  return {
    state,
    listSteps,
    getSyncType,
    isEditing: existing !== undefined,
    isDirty: () => state.draft?.isDirty() ?? false,
    isLast: () => state.step === 'bookings',
    canGoBack: () => listSteps().indexOf(state.step) > (existing ? listSteps().indexOf(firstStepOf(existing)) : 0),
    previous: () => move(-1),
    /** Whether there is something to go on with. Of a calendar that is here already, nothing may be left. */
    canGoOn(): boolean {
      const { step, passport, draft } = state
      if (step === 'account') return passport !== undefined
      if (step !== 'places' || existing) return true
      return draft?.mapping.hasImports() ?? false
    },
    async next(): Promise<void> {
      if (state.waitsFor) return
      if (state.step === 'account') {
        const draft = await connect()
        if (!draft) return
        change(state, { draft })
      }
      if (state.step === 'places' && !state.draft?.mapping.check()) return
      move(1)
    },
    /** Answers the provider once it is saved; nothing when people change their mind, or when it failed. */
    async importClick(): Promise<ReservationProvider | undefined> {
      const { draft } = state
      if (!draft || state.waitsFor) return undefined
      const wait = (waitsFor: string) => change(state, { waitsFor })
      try {
        return await importFrom(draft, existing !== undefined, wait)
      } catch (reason) {
        console.error('Failed to save a provider', reason)
        tellFailure(reason)
        return undefined
      } finally {
        change(state, { waitsFor: undefined })
      }
    },
  }
}

const firstStepOf = (provider: ReservationProvider): SetupStep => (isOnlyCalendar(provider) ? 'bookings' : 'places')

async function importFrom(
  draft: ProviderDraft,
  isEditing: boolean,
  wait: (text: string) => void,
): Promise<ReservationProvider | undefined> {
  const saving = t('RESERVATIONS.CALENDARS.SAVING', 'Saving …')
  wait(saving)
  const setup = await draft.prepare()
  const name = escapeHtml(draft.provider.name)
  let done = draft.isCalendarOnly ? saySaved(name) : sayRoomsFollow(name)
  if (isEditing && !draft.isCalendarOnly) {
    wait(t('RESERVATIONS.CALENDARS.WORKING_OUT', 'Working out which rooms come and go …'))
    const changes = await draft.calculateProviderResourceImportDelta(setup).then(undefined, rejectDelta)
    const { removed, added, changed } = changes
    const isListed = Boolean(removed ?? added ?? changed)
    const isAsked = isListed ? hasAny(removed, added, changed) : draft.mayChangeRooms()
    if (isAsked && !(await askToImport(changes, !setup.mappings.some(hasTarget)))) return undefined
    if (!isAsked || !isListed) done = saySaved(name)
    else if (!hasAny(added, changed)) done = sayRoomsGo(name)
    wait(saving)
  }
  const saved = await draft.save(setup)
  notificationHelper.showSuccess(done)
  return saved
}

const saySaved = (name: string) => t('RESERVATIONS.CALENDARS.SAVED', '{{name}} is saved.', { name })
const sayRoomsFollow = (name: string) =>
  t('RESERVATIONS.CALENDARS.ROOMS_FOLLOW', '{{name}} is saved. Its rooms follow within 15 minutes.', { name })
const sayRoomsGo = (name: string) =>
  t('RESERVATIONS.CALENDARS.ROOMS_GO', '{{name}} is saved. The rooms go within 15 minutes.', { name })

/** Nobody agrees to what they haven't seen. */
const rejectDelta = (reason: unknown) =>
  Promise.reject(
    readFailure(reason) ??
      t(
        'RESERVATIONS.CALENDARS.NO_DELTA',
        'Nobody could work out what would change, so nothing was saved. Please try again.',
      ),
  )

/** Some servers leave out what is empty. */
const hasAny = (...changes: ProviderChanges['added'][]) => changes.some((rooms) => (rooms?.size ?? 0) > 0)

/** Buildings that aren't imported may stand among the others. */
const hasTarget = ({ providerResourceType, targetId }: ProviderMapping) =>
  providerResourceType === 'Building' && !isEmpty(targetId)

const askToImport = (model: ProviderChanges, isEmptied: boolean) =>
  modalService.ask({
    component: 'reservationChangesConfirmationModal',
    size: 'md',
    resolve: { model, isEmptied },
  })
