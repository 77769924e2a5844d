import { useEffect, useState } from 'react'
import { router, routerService } from '~/platform/router/router'
import type { ParameterName, StateName } from '~/platform/router/states'
import { waitForLine } from '~/platform/session/ask-again'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'

interface Page<Item extends { id: string }> {
  /** It needs the quiet parameter `eventid`, and the one for `part`. */
  state: StateName
  /** The parameter that names something in the record. */
  part: ParameterName
  /** Null for one that is gone; nothing where the page itself has no business being open. */
  read: (id: string) => PromiseLike<Item | null | undefined>
  /** Answers the drawer. With a `partId`, a link wanted to show that too. */
  open: (item: Item, partId?: string) => { result: Promise<unknown> }
}

/**
 * Opens records in their drawer, and keeps the open one in the page's address: such a link opens it again, also while the
 * page is on show.
 */
export function useRecordLink<Item extends { id: string }>(page: Page<Item>): { open: (item: Item) => void } {
  const [link] = useState(() => createRecordLink(page))
  useEffect(() => {
    void link.follow()
    const stop = router.transitionService.onSuccess({ to: page.state }, () => void link.follow())
    return () => void stop()
  }, [link, page.state])
  return link
}

function createRecordLink<Item extends { id: string }>({ state, part, read, open }: Page<Item>) {
  /** The one that is open, or on its way. */
  let current: string | undefined

  function show(item: Item, partId?: string): void {
    current = item.id
    const isInAddress = routerService.getParameter('eventid') === item.id && !routerService.getParameter(part)
    if (!isInAddress) void write(item.id)
    const end = () => forget(item.id)
    open(item, partId).result.then(end, end)
  }

  async function follow(): Promise<void> {
    const id = routerService.getParameter('eventid')
    const partId = routerService.getParameter(part)
    if (!id || id === current) return undefined
    current = id
    // On a bad line the record isn't gone: it opens as soon as it comes.
    const item = await waitForLine(() => read(id)).catch(() => null)
    // They have gone on meanwhile.
    if (current !== id || !isOnShow(id)) return undefined
    if (item === undefined) return undefined
    if (item) return show(item, partId || undefined)
    notificationHelper.showWarning(
      t('EMPLOYEEAPP.RESERVATIONS.LABELS.RESERVATION_NOT_FOUND', 'Unable to find the reservation.'),
    )
    return forget(id)
  }

  function forget(id: string): void {
    if (current === id) current = undefined
    if (isOnShow(id) && !routerService.isLeaving()) void write(null)
  }

  const isOnShow = (id: string) => router.globals.current.name === state && routerService.getParameter('eventid') === id
  const write = (eventid: string | null) => routerService.changeParameters({ eventid, [part]: null }, 'replace')

  return { open: (item: Item) => show(item), follow }
}
