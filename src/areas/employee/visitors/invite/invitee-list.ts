import { compareStructural, computed, observable } from 'mobx'
import { eaVisitorsService } from '~/data/visitors/ea-visitors-service'
import { eaVisitorsTypesHelper } from '~/data/visitors/ea-visitors-types-helper'
import { describeImportError, type VisitorImport } from '~/data/visitors/visitor-import'
import type { ChosenVisitor } from '~/data/visitors/visitor-lookup'
import { visitorsHelper } from '~/data/visitors/visitors-helper'
import { change } from '~/platform/records'
import { latest } from '~/platform/requests/task'
import type { InviteForm } from './invite-form'
import { asInvitee, emailOf, type Invitee, isBlank, isKnown } from './invitee'

export type InviteeList = ReturnType<typeof createInviteeList>

/** Who comes. Several people are gathered in a step of their own, which people can leave without its changes. */
export function createInviteeList({ form, isImport }: InviteForm) {
  const state = observable(
    {
      /** As the step was opened; nothing while it is closed. */
      previousAttendees: null as readonly Invitee[] | null,
      /** The one whose form is open. */
      editedKey: undefined as string | undefined,
      /** Whoever asks for the form that is open already has lost sight of it. */
      timesOpened: 0,
      /** Shows at once what is missing, where it didn't come from people's own typing. */
      isStrict: isImport,
      get editingAttendees(): boolean {
        return this.previousAttendees !== null
      },
      /** Where in the list somebody has to be put right, or can't come. */
      get errorIndexes(): readonly number[] {
        return form.attendees.flatMap(({ key, isWatchlistMatch }, index) =>
          form.faults.has(key) || isWatchlistMatch ? [index] : [],
        )
      },
      /** Where the next tap on the banner leads: below the one whose form is open, and from the last to the first. */
      get nextIndex(): number | undefined {
        const editedIndex = form.attendees.findIndex(({ key }) => key === this.editedKey)
        return this.errorIndexes.find((index) => index > editedIndex) ?? this.errorIndexes[0]
      },
      /** The same list as long as nobody comes or goes. */
      get keys(): readonly string[] {
        return form.attendees.map(({ key }) => key)
      },
      get disableNext(): boolean {
        return form.faults.size > 0 || !form.isValidCapacity
      },
      get disableAddAnother(): boolean {
        return form.headCount >= form.capacity
      },
    },
    { keys: computed({ equals: compareStructural }) },
    { deep: false },
  )
  const lookUps = new Map<string, ReturnType<typeof createLookUp>>()

  function onPartyAttendeesChange(attendees: readonly Invitee[]): void {
    // The watchlist has named somebody by their address, or nobody knows whom it means. Then every change may help.
    const isSomebodyLeft = attendees.some(({ isWatchlistMatch }) => isWatchlistMatch)
    change(form, { attendees, watchlistMatches: isSomebodyLeft ? form.watchlistMatches : [], notice: null })
  }

  function update(key: string, write: (invitee: Invitee) => Invitee): void {
    onPartyAttendeesChange(form.attendees.map((invitee) => (invitee.key === key ? withType(write(invitee)) : invitee)))
  }

  function openStep(editedKey?: string): void {
    const { previousAttendees, timesOpened } = state
    change(state, {
      previousAttendees: previousAttendees ?? form.attendees,
      editedKey,
      timesOpened: timesOpened + 1,
    })
  }

  function addAnother(): void {
    const blank = form.attendees.find(isBlank) ?? asInvitee()
    openStep(blank.key)
    if (!form.attendees.includes(blank)) onPartyAttendeesChange([...form.attendees, blank])
  }

  function add({ isValid, visitors }: VisitorImport): void {
    if (!isValid) {
      change(form, { notice: describeImportError() })
      return
    }
    onPartyAttendeesChange([...form.attendees.filter((invitee) => !isBlank(invitee)), ...visitors.map(asInvitee)])
    change(state, { isStrict: true })
    if (form.faults.size > 0) openStep()
    else change(state, { previousAttendees: null, editedKey: undefined })
  }

  if (isImport && form.faults.size > 0) openStep()

  return {
    state,
    addAnother,
    /** Opens the list, with the form of one of them where it is named. */
    addEditAttendees: openStep,
    edit: (editedKey: string | undefined) => change(state, { editedKey }),

    /** A name or a type that was typed. */
    onAttendeeDetailsChange: (
      key: string,
      typed: Partial<Pick<Invitee, 'firstName' | 'lastName' | 'visitorType'>>,
    ): void => update(key, (invitee) => ({ ...invitee, ...typed, isWatchlistMatch: false })),

    /** Somebody from the directory, an address, or nobody. What was typed about a new visitor stays. */
    onVisitorChange(key: string, choice: ChosenVisitor | null): void {
      const lookUp = lookUps.get(key) ?? createLookUp()
      lookUps.set(key, lookUp)
      lookUp.cancel()
      update(key, (invitee) => {
        const email = choice && 'value' in choice ? choice.value?.trim() : undefined
        // Whoever had none gets this one.
        const isSamePerson = !isKnown(invitee) || (email && !emailOf(invitee))
        const { firstName, lastName, visitorType } = isSamePerson ? invitee : {}
        return { key, firstName, lastName, visitorType, user: email ? { email } : null }
      })
      lookUp(choice, !eaVisitorsService.isFeatureHostPrivacyEnabled()).then(
        (found) => {
          if (found?.validatedAttendee) update(key, () => ({ ...found.validatedAttendee, key }))
        },
        (error: unknown) => console.error('Error populating attendee in onVisitorChange', error),
      )
    },

    remove(key: string): void {
      const others = form.attendees.filter((invitee) => invitee.key !== key)
      onPartyAttendeesChange(others.length > 0 ? others : [asInvitee()])
    },

    async importAttendees(): Promise<void> {
      // People have been told when the file is of another kind.
      const found = await visitorsHelper.openImportFileBrowser().catch(() => undefined)
      if (found) add(found)
    },

    onNextClick(): void {
      const guests = form.guests.length > 0 ? form.guests : [asInvitee()]
      change(form, { attendees: guests })
      change(state, { previousAttendees: null, editedKey: undefined })
    },

    back(): void {
      if (state.previousAttendees) onPartyAttendeesChange(state.previousAttendees)
      change(state, { previousAttendees: null, editedKey: undefined })
    },

    /** Opens the next one who has to be put right. */
    showNextError(): void {
      const invitee = form.attendees[state.nextIndex ?? -1]
      if (!invitee) return
      change(state, { isStrict: true })
      openStep(invitee.key)
    },
  }
}

const createLookUp = () => latest(visitorsHelper.populateAttendeeFromDirectory)

/** Most come as the first type. What is known of somebody is never guessed. */
function withType(invitee: Invitee): Invitee {
  if (invitee.visitorType || isBlank(invitee) || isKnown(invitee)) return invitee
  return { ...invitee, visitorType: eaVisitorsTypesHelper.getVisitorTypes()[0]?.value }
}
