import { GrantList } from '~/parts/grants/grant-list'
import { useListQuery } from '~/parts/records/use-list-query'
import { modalService } from '~/platform/dialogs'
import { getFacilitatorGrants } from './facilitator-grants'

/** Who looks after other hosts' visitors, and where. */
export default function VisitorsSettingsGatekeepers() {
  const { bar, list } = useListQuery('visitors.settings.gatekeepers', [], [])
  return (
    <GrantList
      kind={getFacilitatorGrants()}
      bar={bar}
      list={list}
      openGrant={(resolve) =>
        modalService.ask({
          component: 'visitorsGatekeeperModal',
          size: 'visitors-gatekeeper',
          resolve,
        })
      }
    />
  )
}
