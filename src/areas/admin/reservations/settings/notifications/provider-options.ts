/*
 * Keeps the chosen events and saves them on its own, half a second after the last change. A change
 * shows at once and starts the timer anew; `save` ends the wait, and does nothing if no change is
 * waiting. With clicks at 0 and 300 milliseconds, one request leaves at 800 with both.
 */
import { observable, runInAction } from 'mobx'
import { configurationClient } from '~/data/reservations/settings/configuration-client'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { createWishes } from '~/platform/wishes'
import { saveReservationSettings } from '../save-settings'

/** In milliseconds, after the last change. */
const pause = 500

/** Of which events outside calendars tell people too. It saves itself, and nothing else of the page. */
export function createProviderOptions(start: string[]) {
  // Shallow: the list is replaced as a whole, and changing it in place would go unnoticed.
  const state = observable.object({ chosen: start }, {}, { deep: false })
  const wishes = createWishes<string[]>({
    show: (_, chosen) => runInAction(() => void (state.chosen = chosen)),
    settled: (_, isKept) =>
      isKept
        ? notificationHelper.showSuccess()
        : notificationHelper.showError(
            t('RESERVATIONS.NOTIFICATIONS.NOT_SAVED', 'Failed to save notification configurations'),
          ),
  })
  // Moves on after a success alone, so a choice that failed doesn't become the `had` of the next
  // wish.
  let saved = start
  let timer: ReturnType<typeof setTimeout> | undefined

  function save(): void {
    if (timer === undefined) return
    clearTimeout(timer)
    timer = undefined
    const wanted = state.chosen
    wishes.wish('options', { had: saved, wanted, send }).then(
      () => (saved = wanted),
      () => {},
    )
  }
  return {
    get chosen(): readonly string[] {
      return state.chosen
    },
    onProviderChangeAndSubmit(chosen: string[]): void {
      runInAction(() => void (state.chosen = chosen))
      clearTimeout(timer)
      timer = setTimeout(save, pause)
    },
    /** Whoever leaves the page wanted it all the same. */
    save,
  }
}

const send = (chosen: string[]) =>
  saveReservationSettings(
    configurationClient.patchConfigurations({
      notification: {
        providerNotificationConfigurations: chosen.map((notificationOption) => ({ notificationOption })),
      },
    }),
  )
