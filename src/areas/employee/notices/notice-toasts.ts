import { reaction } from 'mobx'
import { activeBroadcasts } from '~/data/broadcasts/active-broadcasts'
import type { ActiveBroadcast } from '~/data/broadcasts/broadcast'
import { broadcastsHelper } from '~/data/broadcasts/broadcasts-helper'
import { followActiveBroadcasts } from '~/data/broadcasts/follow-active-broadcasts'
import { htmlToExcerpt } from '~/data/posts/captions'
import { BroadcastEnums } from '~/platform/enums/broadcast-enums'
import { change } from '~/platform/records'
import { userPreferencesService } from '~/platform/storage/user-preferences-service'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { notificationHelper, type Toast, toasts } from '~/platform/toasts'

const { getRun, getTitle, isCritical } = broadcastsHelper

/**
 * Tells people what can't wait until they come to the home page, on whichever screen they are. A toast stays until they
 * close it, also on another day, or until its broadcast is over. Answers how to stop.
 */
export function followNotices(): () => void {
  const shown = new Map<string, Toast>()

  function update(broadcasts: readonly ActiveBroadcast[] = []): void {
    const urgent = new Map(broadcasts.filter(isUrgent).map((one) => [getRun(one), one]))
    for (const [run, toast] of shown) {
      if (urgent.has(run)) continue
      shown.delete(run)
      toast.api.close()
    }
    const closed = readClosed()
    for (const [run, broadcast] of urgent) {
      const toast = shown.get(run)
      if (toast) change(toast, { title: getTitle(broadcast), message: summaryOf(broadcast) })
      else if (!closed.includes(run)) shown.set(run, show(broadcast))
    }
  }

  function noteClosed(open: readonly number[]): void {
    for (const [run, { id }] of shown) {
      if (open.includes(id)) continue
      shown.delete(run)
      userPreferencesService.setPreference(closedKey, [...readClosed(), run].slice(-mostClosed))
    }
  }

  const stops = [
    reaction(() => toasts.map(({ id }) => id), noteClosed),
    reaction(() => activeBroadcasts.items, update, { fireImmediately: true }),
    followActiveBroadcasts(),
  ]
  return () => {
    stops.forEach((stop) => stop())
    shown.forEach(({ api }) => api.close())
  }
}

const isUrgent = (broadcast: ActiveBroadcast) =>
  isCritical(broadcast) || broadcast.displayMode === BroadcastEnums.DisplayMode.Notification

function show(broadcast: ActiveBroadcast): Toast {
  const { id } = broadcast
  const tell = isCritical(broadcast) ? notificationHelper.showWarning : notificationHelper.showInfo
  return tell(summaryOf(broadcast), 0, getTitle(broadcast), {
    text: t('EMPLOYEEAPP.BROADCASTS.ACTIONS.READ', 'Read'),
    run: () => void broadcastsHelper.openBroadcast(activeBroadcasts.items ?? [broadcast], id),
  })
}

const summaryOf = ({ content }: ActiveBroadcast) => escapeHtml(htmlToExcerpt(content?.message ?? '', 100))

const closedKey = 'notices.closed'
/** By then the first are long over. */
const mostClosed = 50

function readClosed(): string[] {
  const closed = userPreferencesService.getPreference(closedKey)
  return Array.isArray(closed) ? closed : []
}
