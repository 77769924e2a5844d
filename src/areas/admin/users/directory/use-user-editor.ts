import { useCurrentStateAndParams } from '@uirouter/react'
import { useEffect, useEffectEvent, useRef } from 'react'
import { consoleFrame } from '~/data/extensions/console-frame'
import { ownProfile } from '~/data/users/own-profile'
import { userUIService } from '~/data/users/user-ui-service'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { router, routerService } from '~/platform/router/router'

const editing = 'users.userlibrary.user'

/**
 * Opens the editor of whom the address names, and answers how to put somebody there. The list stays behind it, and its
 * address comes back with the end of the editor. `onGone` hears whom people have deleted there.
 */
export function useUserEditor(onGone: (id: string) => void): (id: string) => void {
  const { state, params } = useCurrentStateAndParams()
  const userId = state.name === editing ? String(params.userid) : undefined
  const openId = useRef<string>(undefined)

  const open = useEffectEvent(async (id: string) => {
    if (id === openId.current) return
    openId.current = id
    const answer = await userUIService.openUserEditModal({ id }).catch(() => undefined)
    openId.current = undefined
    // Whoever goes elsewhere meanwhile isn't called back.
    if (isOnShow(id) && !routerService.isLeaving()) closeAddress()
    if (answer && 'operation' in answer) onGone(id)
    else if (answer && id === permissionHelper.getCurrentUserId()) showOwnChanges()
  })
  // Only now is the move over, which would close every dialog.
  useEffect(() => {
    if (userId) void open(userId)
  }, [userId])

  return openAddress
}

const openAddress = (userid: string) =>
  void routerService.goTo(
    { state: editing, params: { ...router.globals.params, userid } },
    // The way back leads past it.
    { location: 'replace' },
  )
const closeAddress = () =>
  void routerService.goTo(
    { state: 'users.userlibrary', params: { ...router.globals.params } },
    { location: 'replace', followsDialog: true },
  )
const isOnShow = (id: string) => router.globals.current.name === editing && routerService.getParameter('userid') === id

/** Menu, picture and rights are those of the signed-in person. */
function showOwnChanges(): void {
  ownProfile.refresh().catch(() => {})
  void consoleFrame.reload()
}
