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

const { getRun, getTitle, isCritical, isSentAs } = broadcastsHelper

/** More would cover a phone. The next has its turn when people close one. */
const mostToasts = 2

/**
 * Tells people what can't wait until they come to the home page, on whichever screen they are. A toast stays until they
 * close it, which also holds on another day, or until its broadcast is over. Answers how to stop.
 */
export function followNotices(): () => void {
  const shown = new Map<string, Toast>()

  function update(): void {
    const wanted = new Map(findUnread().map((one) => [getRun(one), one]))
    for (const [run, toast] of shown) {
      if (wanted.has(run)) continue
      shown.delete(run)
      toast.api.close()
    }
    for (const [run, broadcast] of wanted) {
      const toast = shown.get(run)
      if (toast) change(toast, { title: getTitle(broadcast), message: summaryOf(broadcast) })
      else shown.set(run, show(broadcast))
    }
  }

  function noteClosed(open: readonly number[]): void {
    const closed = [...shown].filter(([, { id }]) => !open.includes(id)).map(([run]) => run)
    if (closed.length === 0) return
    closed.forEach((run) => shown.delete(run))
    userPreferencesService.setPreference(closedKey, [...readClosed(), ...closed].slice(-mostClosed))
    update()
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

/** Critical ones have precedence, then the newest. The last of them stands nearest to the thumb. */
function findUnread(): ActiveBroadcast[] {
  const closed = readClosed()
  const unread = (activeBroadcasts.items ?? []).filter((one) => isUrgent(one) && !closed.includes(getRun(one)))
  const order = (one: ActiveBroadcast, other: ActiveBroadcast) =>
    Number(isCritical(one)) - Number(isCritical(other)) || one.activatedAt.localeCompare(other.activatedAt)
  return unread.toSorted(order).slice(-mostToasts)
}

const isNotification = isSentAs(BroadcastEnums.DisplayMode.Notification)
const isUrgent = (broadcast: ActiveBroadcast) => isCritical(broadcast) || isNotification(broadcast)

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
