/*
 * Takes a display from a typed code to a registered device. The form joins the code check, the
 * placement and the name; `register` sends them through `registerByCode`, clears the code and the
 * name but keeps the placement, and then announces the display. What goes wrong on the way to the
 * server is turned into a message by `explainFailure`, so callers of `register` get only true or
 * false.
 */
import { observable } from 'mobx'
import { deviceRegistrationService, findCodeFault } from '~/data/devices/registration/device-registration-service'
import { readRegistrar } from '~/data/devices/registration/registrar'
import type { Registrar, RegistrationRequest } from '~/data/devices/registration/registration'
import type { Device } from '~/data/devices/device'
import { networkService } from '~/data/locations/network-service'
import { waitBriefly } from '~/platform/promises'
import { change } from '~/platform/records'
import { criteriaHelper, largestPage } from '~/platform/requests/criteria'
import { readFailure } from '~/platform/requests/failure-texts'
import { configurationService } from '~/platform/requests/configuration-service'
import { isRefusal, RequestFailure } from '~/platform/requests/request-service'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { createCodeCheck, explainCode } from './code-check'
import { linkToDevice } from './device-link'
import { createPlacement, isPlaced, type PlacementChoice, readPlacement } from './placement'

export type RegistrationForm = ReturnType<typeof createRegistrationForm>

/** A new display that shows a code, as somebody describes it. */
export function createRegistrationForm(code?: string) {
  const check = createCodeCheck(code)
  const placement = createPlacement()
  const state = observable({ name: '', isRegistering: false })

  return {
    check,
    placement,
    state,
    // Any edit of the code makes it unchecked, and so locks this until the server has said yes
    // again. `register` doesn't test it, so callers have to ask first.
    canRegister: (): boolean =>
      check.state.status === 'valid' && state.name.trim() !== '' && isPlaced(placement) && !state.isRegistering,
    /** A code alone is soon typed again. */
    hasChanges: (): boolean => state.name.trim() !== '',

    /** Answers whether the display is registered. The form is then ready for the next one. */
    async register(): Promise<boolean> {
      const name = state.name.trim()
      change(state, { isRegistering: true })
      try {
        await registerByCode(check.state.code, name, placement, await readRegistrar())
        // Emptying the code through `type` also resets its status, so `canRegister` is false at
        // once. Both entries are cleared only after success; a failure leaves them to be
        // corrected.
        check.type('')
        change(state, { name: '' })
        // Nobody waits for this, so the form is free while the display is looked up. It needs the
        // copy in `name`, as the field is empty by now.
        void announce(name, placement.network?.id)
        return true
      } catch (failure) {
        notificationHelper.showError(explainFailure(failure))
        return false
      } finally {
        change(state, { isRegistering: false })
      }
    },
  }
}

/** The server says only that it is there, so its page has to be found. */
async function announce(name: string, networkid: string | number | undefined): Promise<void> {
  const criteria = { maxResults: largestPage, keywords: name, sortBy: '-updatedAt' }
  let found: Device | undefined
  await waitBriefly(
    networkService.getDevices(criteriaHelper.withFilters(criteria, { networkid })).then(({ items }) => {
      // A search by keyword may also bring similar names: for “Lobby”, a hit called “Lobby 2” is
      // passed over. If several have the same name, the first in the sorted list is taken.
      found = items.find((device) => device.name === name)
    }),
  )
  // The message may hold a link, so it is markup and the name has to be escaped: here if nothing
  // was found, otherwise in `linkToDevice`.
  notificationHelper.showSuccess(
    t('DEVICES.REGISTRATION.DONE', '{{name}} is registered.', {
      name: found ? linkToDevice(found) : escapeHtml(name),
    }),
  )
}

/** Rejects when the server doesn't say yes. */
export async function registerByCode(
  code: string,
  deviceName: string,
  placement: PlacementChoice,
  registrar: Registrar,
): Promise<void> {
  // `channelId` is taken out because the request carries it as `defaultChannelId`, with null for
  // no channel.
  const { channelId, ...wanted } = readPlacement(placement)
  const request: RegistrationRequest & { code: string } = {
    ...registrar,
    ...wanted,
    code,
    deviceName,
    defaultChannelId: channelId ?? null,
    orvanti_core_version: configurationService.getVersion(),
  }
  const isRegistered = await deviceRegistrationService.registerWithCode(request)
  // An answer other than `true` counts as a failure, even if the request itself went through. What
  // is thrown is a text and not an `Error`; `explainFailure` accepts both.
  if (isRegistered !== true) throw explainCode('invalid')
}

/** For people, whatever the server or `registerByCode` has said. */
export function explainFailure(failure: unknown): string {
  // Status 410 has to be tested first, as its reason is about the code, such as expired or
  // claimed. Other refusals and plain texts go to `readFailure`, and whatever has no reason by
  // then gets the general sentence.
  if (failure instanceof RequestFailure && failure.error.status === 410) return explainCode(findCodeFault(failure))
  const reason = typeof failure === 'string' || isRefusal(failure) ? readFailure(failure) : undefined
  return reason ?? t('DEVICES.REGISTRATION.FAILED_TRY_AGAIN', 'The display couldn’t be registered. Please try again.')
}
