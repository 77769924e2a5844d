import { useCurrentStateAndParams } from '@uirouter/react'
import { useEffect, useEffectEvent, useRef } from 'react'
import { router, routerService } from '~/platform/router/router'
import type { ParameterName, StateName, StateReference } from '~/platform/router/states'

interface Options<Answer> {
  list: StateName
  /** Below the list's state. Its address has the record's id in `parameter`. */
  editing: StateName
  parameter: ParameterName
  /** Opens the record. Rejects when people leave it. */
  open(id: string): PromiseLike<Answer>
  /** By then the list has its own address again. */
  onAnswer?(answer: Answer, id: string): void
}

/**
 * Opens a list's record in a dialog as long as the address names it, also when somebody comes with a link. Answers how to
 * put a record there. The list stays behind it, and its address comes back with the end of the dialog.
 */
export function useDialogAddress<Answer>(options: Options<Answer>): (id: string) => void {
  const { editing, parameter } = options
  const { state, params } = useCurrentStateAndParams()
  const id = state.name === editing ? String(params[parameter]) : undefined
  const openId = useRef<string>(undefined)

  const open = useEffectEvent(async (asked: string) => {
    if (asked === openId.current) return
    openId.current = asked
    const end = await options.open(asked).then(
      (answer) => ({ answer }),
      () => undefined,
    )
    openId.current = undefined
    const isOnShow = router.globals.current.name === editing && routerService.getParameter(parameter) === asked
    // Whoever goes elsewhere meanwhile isn't called back.
    if (isOnShow && !routerService.isLeaving()) closeAddress(options.list)
    if (end) options.onAnswer?.(end.answer, asked)
  })
  // Only now is the move over, which would close every dialog.
  useEffect(() => {
    if (id) void open(id)
  }, [id])

  return (next) =>
    void routerService.goTo(
      inPlace(editing, { [parameter]: next }),
      // The way back leads past it.
      { location: 'replace' },
    )
}

const closeAddress = (list: StateName) =>
  void routerService.goTo(inPlace(list), { location: 'replace', followsDialog: true })

/** Keeps what the list shows. */
const inPlace = (state: StateName, changes?: object) =>
  ({ state, params: { ...router.globals.params, ...changes } }) as StateReference
