import { GrantList } from '~/parts/grants/grant-list'
import { useListQuery } from '~/parts/records/use-list-query'
import { modalService } from '~/platform/dialogs'
import { getBroadcastGrants } from './broadcast-grants'

/** Who may send broadcasts, and where. */
export default function BroadcastsSettingsPermissions() {
  const { bar, list } = useListQuery('broadcasts.settings.permissions', [], [])
  return (
    <GrantList
      kind={getBroadcastGrants()}
      bar={bar}
      list={list}
      openGrant={(resolve) =>
        modalService.ask({
          component: 'broadcastsPermissionsModal',
          size: 'broadcasts-permissions',
          resolve,
        })
      }
    />
  )
}
