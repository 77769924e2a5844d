import { type DialogInstance, type DialogName, type DialogRequest, type Dialogs, modalService } from './dialogs'

/**
 * Drawers that lie on top of each other, each over the one that it came from. A click beside them closes all, from the
 * top down; one that has something to lose asks first, and where people stay, those below it stay too.
 */
export function createDrawerStack<Name extends DialogName>() {
  const open = new Set<DialogInstance<unknown>>()
  const findTop = () => [...open].at(-1)

  return {
    /** `onDismiss` isn't called when the drawer ends with an answer. */
    open<One extends Name>(
      request: Omit<DialogRequest<One>, 'kind'>,
      onDismiss?: () => void,
    ): DialogInstance<Dialogs[One]['result']> {
      const drawer = modalService.open({ ...request, kind: 'drawer' })
      open.add(drawer)
      drawer.result.then(
        () => open.delete(drawer),
        () => {
          open.delete(drawer)
          onDismiss?.()
          const way = drawer.findWayOut()
          if (way === 'backdrop click' || way === 'closeAll') void findTop()?.dismiss(way)
        },
      )
      return drawer
    },

    /** Closes the top one, unless it asks and people stay. False when none is open. */
    closeTop(): boolean {
      const top = findTop()
      void top?.dismiss('cancel')
      return top !== undefined
    },

    closeAll(): void {
      void findTop()?.dismiss('closeAll')
    },
  }
}
