import { GrantList } from '~/parts/grants/grant-list'
import { useListQuery } from '~/parts/records/use-list-query'
import { modalService } from '~/platform/dialogs'
import { getConciergeGrants } from './concierge-grants'

/** Who looks after other people's reservations, and where. */
export default function ReservationSettingsConcierge() {
  const { bar, list } = useListQuery('reservations.settings.concierge', [], [])
  return (
    <GrantList
      kind={getConciergeGrants()}
      bar={bar}
      list={list}
      openGrant={(resolve) => modalService.ask({ component: 'reservationConciergeModal', resolve })}
    />
  )
}
